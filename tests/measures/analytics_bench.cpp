/*
 * Measures two costs on a phone's profile: reporting an event compared with writing a log line,
 * and the slowest frame while a log of 5 MB is open, growing or not. Each benchmark starts the
 * app's services on a temporary folder and stops them before the runtime and the folder go. The
 * flag given by BENCHMARK_CAPTURE picks the variant, so both sides of a pair share their whole
 * setup.
 */
#include <QTemporaryDir>
#include "analytics/analytics_controller.h"
#include "engine_layer/log_controller.h"
#include "engine_layer/logger.h"
#include "learning/streaks/streak_event.h"
#include "tests/support/lessons_list_samples.h"
#include "tests/support/measured_frames.h"

namespace analytics {
namespace {

// From the app's event to the recorder, its share of the writing included.
void reportOrLog(benchmark::State& state, bool reports) {
    const QTemporaryDir files;
    Runtime runtime(DeviceProfile::Phone());
    start::lessons_list::startWithSettings(files.path());
    // Printing is off so that the console costs nothing. Saving with a threshold stays on, which
    // spreads the writing over the measured calls.
    Logging = {.Print = false, .Record = true, .RecordLevel = LogLevel::Warning, .SaveToFile = true, .FlushThreshold = 32};
    Corvane::Get<IAnalyticsController>()->Start();
    const auto dispatcher = Corvane::Get<IEventDispatcher>();
    const Logger log("Measure", LogLevel::Warning);
    for (auto _ : state) reports ? dispatcher->Dispatch(learning::StreakEvent::LoseSuccess, 12) : log.Warn("Streak lost on day {0}", 12);
    Corvane::Stop();
}

// The slowest frame of ten seconds.
void framesOfAnOpenLog(benchmark::State& state, bool grows) {
    const QTemporaryDir files;
    Runtime runtime(DeviceProfile::Phone());
    runtime.window.Show();
    start::lessons_list::startWithSettings(files.path());
    const LogFile file{files.filePath("measured.log")};
    const QByteArray line = "LessonController: the step 60103 of the lesson 601 is shown\n";
    // Whole lines only: the division rounds down, so the file is at most one line short of
    // 5,000,000 bytes.
    Storage::Write(file.path, line.repeated(5'000'000 / line.size()));
    // Bound before the screen is made, so that the screen finds this file when it asks for the
    // log.
    Corvane::Get<IInjectionBinder>()->BindValue(std::make_shared<LogFile>(file));
    auto& layer = Corvane::Get<ui::IUILayersController>()->GetLayerView(ui::RootLayer::CanvasScreens02Expand);
    const auto open = [&] { runtime.templates.Make(start::template_samples::pathOf("DevelopersMenuLogTextScreen"), layer); };
    // Opening is timed apart and happens once, before the loop, so it does not count among the
    // frames.
    state.counters["opening, ms"] = secondsOfAFrame(runtime, open) * 1000;
    for (auto _ : state) {
        double slowest = 0;
        for (int frame = 0; frame < 100; ++frame) {
            if (grows) Storage::Append(file.path, line.repeated(5));
            // Each frame advances the clock by 0.1 s, so 100 of them make the ten seconds. The
            // appending stays outside the measured call; only what the screen does about it is
            // timed.
            slowest = std::max(slowest, secondsOfAFrame(
                                            runtime, [] {}, 0.1));
        }
        state.SetIterationTime(slowest);
    }
    Corvane::Stop();
}

BENCHMARK_CAPTURE(reportOrLog, ours, true)->Name("analytics: reporting an event with a user property/ours");
BENCHMARK_CAPTURE(reportOrLog, log, false)->Name("analytics: reporting an event with a user property/a log line");
BENCHMARK_CAPTURE(framesOfAnOpenLog, ours, true)->Name("developers' menu: an open log of 5 MB grows/ours")->Apply(measureOnce);
BENCHMARK_CAPTURE(framesOfAnOpenLog, still, false)->Name("developers' menu: an open log of 5 MB grows/standing still")->Apply(measureOnce);
}
}
