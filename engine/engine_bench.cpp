/*
 * Measures with Google Benchmark what the engine's nodes cost beside bare Qt Quick items: making a
 * template, stepping a frame, and making and destroying many nodes. Each function sets up its own
 * Workbench, a runtime with a temporary folder for QML text, before the timed loop. The part of a
 * name before the slash is the task, and the part after it the variant to compare.
 */
#include <benchmark/benchmark.h>
#include <malloc.h>
#include <QCoreApplication>
#include <QQmlComponent>
#include <QQuickItem>
#include <QTemporaryDir>
#include "engine/canvas/panel.h"
#include "engine/files/storage.h"
#include "engine/runtime.h"

namespace engine_bench {
struct Workbench : Runtime {
    Workbench() : Runtime(DeviceProfile::Phone()) {}
    QString Write(const QByteArray& text) {
        Storage::Write(files.filePath("Measured.qml"), "import QtQuick\n" + text);
        return files.filePath("Measured.qml");
    }
    QTemporaryDir files;
};

void templateOurs(benchmark::State& state, const QByteArray& module) {
    Workbench bench;
    // Three widgets a row, ten rows: the 30 of the name, without the Panel around them.
    auto path = bench.Write("import " + module + "\nPanel {\n" +
                            QByteArray("Button { text: 'Go' } Label { text: 'Word' } Panel {}\n").repeated(10) + "}");
    bench.templates.Prepare(path);
    for (auto _ : state) {
        auto& node = bench.templates.Make(path, *bench.stage.Top());
        // Only Make is timed; destroying the node and the step after it fall into the pause.
        state.PauseTiming();
        node.Destroy();
        bench.stage.Step(0);
        state.ResumeTiming();
    }
}

void templateQt(benchmark::State& state) {
    Workbench bench;
    // The same three things a row, but five items, as the first holds two more: 50 in ten rows.
    QByteArray row = "Rectangle { Text { text: 'Go' } MouseArea {} } Text { text: 'Word' } Item {}\n";
    QQmlComponent component(&bench.window.Engine(), bench.Write("Item {\n" + row.repeated(10) + "}"));
    for (auto _ : state) {
        auto* made = component.create();
        state.PauseTiming();
        delete made;
        state.ResumeTiming();
    }
}
BENCHMARK_CAPTURE(templateOurs, , "Engine")->Name("a template with 30 widgets without looks")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(templateOurs, , "Kit")->Name("a template with 30 widgets/ours")->Unit(benchmark::kMillisecond);
BENCHMARK(templateQt)->Name("a template with 30 widgets/bare Qt Quick items")->Unit(benchmark::kMillisecond);

void frameWith(benchmark::State& state, int nodes) {
    Workbench bench;
    for (int i = 0; i < nodes; ++i) Panel::New(*bench.stage.Top(), "idle").Add<Behaviour>();
    for (auto _ : state) bench.stage.Step(1. / 60);
}
BENCHMARK_CAPTURE(frameWith, , 1000)->Name("a frame with 1,000 idle nodes/ours");
// With no nodes the same step shows the fixed cost of a frame, to be taken off the result above.
BENCHMARK_CAPTURE(frameWith, , 0)->Name("a frame with 1,000 idle nodes/an empty frame");

constexpr int groups = 100, nodesInGroup = 100;

void nodesOurs(benchmark::State& state) {
    Workbench bench;
    auto makeAndDestroy = [&] {
        for (int group = 0; group < groups; ++group) {
            auto& parent = Panel::New(*bench.stage.Top(), "group");
            // Counts from 1 because the parent is the group's first node: 100 groups of 1 + 99
            // make 10,000.
            for (int i = 1; i < nodesInGroup; ++i) Panel::New(parent, "node").Add<Behaviour>();
            parent.Destroy();
        }
        bench.stage.Step(0);
        QCoreApplication::processEvents();
    };
    // A round before the first reading, so that memory taken once and kept does not count as
    // growth. If 50 timed rounds then leave 5,000 bytes more in use, the counter says 100.
    makeAndDestroy();
    auto before = double(mallinfo2().uordblks);
    for (auto _ : state) makeAndDestroy();
    state.counters["heap growth in bytes a round"] = (double(mallinfo2().uordblks) - before) / double(state.iterations());
}

void nodesQt(benchmark::State& state) {
    Workbench bench;
    auto& canvas = dynamic_cast<QQuickItem&>(*bench.stage.Top());
    for (auto _ : state) {
        for (int group = 0; group < groups; ++group) {
            // On the stack, so the end of each turn deletes the parent and, with it, its 99
            // children.
            QQuickItem parent(&canvas);
            for (int i = 1; i < nodesInGroup; ++i) new QQuickItem(&parent);
        }
    }
}
BENCHMARK(nodesOurs)->Name("10,000 nodes made and destroyed/ours")->Unit(benchmark::kMillisecond);
BENCHMARK(nodesQt)->Name("10,000 nodes made and destroyed/bare Qt Quick items")->Unit(benchmark::kMillisecond);
}
