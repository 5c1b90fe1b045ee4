#include <benchmark/benchmark.h>
#include <QElapsedTimer>
#include <QQuickWindow>
#include <QTemporaryDir>
#include "analytics/analytics_controller.h"
#include "engine/runtime.h"
#include "engine_layer/log_controller.h"
#include "engine_layer/logger.h"
#include "learning/streaks/streak_event.h"
#include "tests/support/lessons_list_samples.h"

namespace analytics {
namespace {

// From the app's event to the recorder, its share of the writing included.
void reportOrLog(benchmark::State& state, bool reports) {
    const QTemporaryDir files;
    Runtime runtime(DeviceProfile::Phone());
    start::lessons_list::startWithSettings(files.path());
    Logging = {.Print = false, .Record = true, .RecordLevel = LogLevel::Warning, .SaveToFile = true, .FlushThreshold = 32};
    Corvane::Get<IAnalyticsController>()->Start();
    const auto dispatcher = Corvane::Get<IEventDispatcher>();
    const Logger log("Measure", LogLevel::Warning);
    for (auto _ : state) reports ? dispatcher->Dispatch(learning::StreakEvent::LoseSuccess, 12) : log.Warn("Streak lost on day {0}", 12);
    Corvane::Stop();
}

// The slowest frame of ten seconds. A frame's work is the stage's step, the layout, and drawing without a GPU.
void framesOfAnOpenLog(benchmark::State& state, bool grows) {
    const QTemporaryDir files;
    Runtime runtime(DeviceProfile::Phone());
    runtime.window.Show();
    start::lessons_list::startWithSettings(files.path());
    const LogFile file{files.filePath("measured.log")};
    const QByteArray line = "LessonController: the step 60103 of the lesson 601 is shown\n";
    Storage::Write(file.path, line.repeated(5'000'000 / line.size()));
    Corvane::Get<IInjectionBinder>()->BindValue(std::make_shared<LogFile>(file));
    auto& layer = Corvane::Get<ui::IUILayersController>()->GetLayerView(ui::RootLayer::CanvasScreens02Expand);
    QElapsedTimer timer;
    timer.start();
    runtime.templates.Make(start::template_samples::pathOf("DevelopersMenuLogTextScreen"), layer);
    runtime.window.Surface().grabWindow();
    state.counters["opening, ms"] = double(timer.elapsed());
    for (auto _ : state) {
        qint64 slowest = 0;
        for (int frame = 0; frame < 100; ++frame) {
            if (grows) Storage::Append(file.path, line.repeated(5));
            timer.start();
            runtime.stage.Step(0.1);
            runtime.window.Surface().grabWindow();
            slowest = std::max(slowest, timer.nsecsElapsed());
        }
        state.SetIterationTime(double(slowest) / 1e9);
    }
    Corvane::Stop();
}

void timedByHand(benchmark::internal::Benchmark* measure) { measure->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond); }

BENCHMARK_CAPTURE(reportOrLog, ours, true)->Name("analytics: reporting an event with a user property/ours");
BENCHMARK_CAPTURE(reportOrLog, log, false)->Name("analytics: reporting an event with a user property/a log line");
BENCHMARK_CAPTURE(framesOfAnOpenLog, ours, true)->Name("developers' menu: an open log of 5 MB grows/ours")->Apply(timedByHand);
BENCHMARK_CAPTURE(framesOfAnOpenLog, still, false)->Name("developers' menu: an open log of 5 MB grows/standing still")->Apply(timedByHand);
}
}
