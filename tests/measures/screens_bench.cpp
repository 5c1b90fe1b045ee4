#include <benchmark/benchmark.h>
#include <QElapsedTimer>
#include <QTemporaryDir>
#include "engine/runtime.h"
#include "tests/support/template_samples.h"

namespace start::template_samples {
namespace {

// The work of the main thread when one screen takes another's place: the new one is made, its views find their widgets,
// it is laid out, and the old one is freed. Each template has been loaded before. A frame has 16.7 ms.
void switchScreens(benchmark::State& state) {
    QTemporaryDir data;
    Storage::SetFolders({.data = data.path()});
    Runtime runtime(DeviceProfile::Phone());
    startIdleRoot();
    const auto names = namesInRegistry<ui::ScreenBase>();

    std::unique_ptr<Sample> shown;
    auto switchTo = [&](const QString& name) {
        QElapsedTimer timer;
        timer.start();
        shown = std::make_unique<Sample>(name);
        shown->Show();
        dynamic_cast<Panel&>(shown->node).LayOut();
        runtime.stage.Step(1. / 60);
        return double(timer.nsecsElapsed()) / 1e6;
    };
    double firstTime = 0;
    for (auto& name : names) firstTime = std::max(firstTime, switchTo(name));

    std::vector<double> totals(names.size());
    for (auto _ : state) {
        double round = 0;
        for (int i = 0; i < names.size(); ++i) {
            double milliseconds = switchTo(names[i]);
            totals[i] += milliseconds;
            round += milliseconds;
        }
        state.SetIterationTime(round / 1000 / double(names.size())); // the mean
    }
    auto slowest = std::ranges::max_element(totals);
    state.counters["templates"] = double(names.size());
    state.counters["slowest, " + names[slowest - totals.begin()].toStdString() + ", ms"] = *slowest / double(state.iterations());
    state.counters["slowest first time, ms"] = firstTime;
    shown = nullptr;
    Corvane::Stop();
}
BENCHMARK(switchScreens)->Name("switching screens/ours")->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);
}
}
