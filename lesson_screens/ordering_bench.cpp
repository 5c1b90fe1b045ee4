/*
 * Measures two costs of the step screens with the real widgets: a frame while a row is dragged
 * through a list of 30, and the making of 200 digit cells. Each is registered beside a yardstick,
 * a bare frame or 200 plain labels, which gives its milliseconds something to be held against.
 * Each benchmark builds its own LonePiece before the timed loop, so starting the runtime is not
 * counted.
 */
#include <QTemporaryDir>
#include "lesson_screens/view/numbers/digits_grid_component.h"
#include "lesson_screens/view/ordering/lesson_reorder_labels_screen.h"
#include "tests/support/measured_frames.h"
#include "tests/support/template_samples.h"

namespace lesson_screens {
namespace {

// One piece of a step, alone on the canvas.
class LonePiece {
public:
    LonePiece() {
        Storage::SetFolders({.data = files.path()});
        runtime.window.Show();
        start::template_samples::startIdleRoot();
    }

    ~LonePiece() { Corvane::Stop(); }

    static Panel& Layer() { return Corvane::Get<ui::IUILayersController>()->GetLayerView(ui::RootLayer::CanvasScreens00); }
    static Panel& Make(const QString& name) { return ui::makeChild(Layer(), name); }

    void Frame() { secondsOfAFrame(runtime); }

private:
    // Declared before runtime and so destroyed after it: the folder is still there while the
    // runtime shuts down.
    QTemporaryDir files;
    Runtime runtime{DeviceProfile::Phone()};
};

void dragARow(benchmark::State& state) {
    LonePiece piece;
    auto& list = piece.Make("ReorderSystem");
    list.SetProperty("height", 1500);
    std::vector<ReorderLabelsItemComponent*> rows;
    for (int i = 0; i < 30; ++i) {
        rows.push_back(&list.GetAwake<ReorderSystemComponent>()->AddRow<ReorderLabelsItemComponent>("ReorderLabelsItem", true));
        rows.back()->SetLabel(QString("Line %1").arg(i));
    }
    auto& receiver = dynamic_cast<TouchArea&>(*rows.front()->Node().Find("receiver"));
    receiver.Press({300, 80});
    // These frames pass before the timed loop, so a hold that has to come before carrying is not
    // measured.
    for (int frame = 0; frame < 20; ++frame) piece.Frame();
    double y = 80;
    for (auto _ : state) {
        // The finger moves down 25 a frame and stops at 1490, just inside the list's height of
        // 1500. From 80 it gets there in the 57th of the 200 frames and then rests.
        receiver.Drag(receiver.FromCanvas(list.ToCanvas({300, y = std::min(y + 25, 1490.)})), nullptr);
        piece.Frame();
    }
}

void makeCells(benchmark::State& state) {
    LonePiece piece;
    for (auto _ : state) {
        auto& grid = piece.Make("DigitsGrid");
        grid.GetAwake<DigitsGridComponent>()->SetContent(QString(200, '7'));
        piece.Frame();
        // Destroyed within the loop, so that each round starts from an empty layer; the time of it
        // counts too.
        grid.Destroy();
    }
}

void makePlainLabels(benchmark::State& state) {
    LonePiece piece;
    const QTemporaryDir folder;
    Storage::Write(folder.filePath("Plain.qml"), "import Kit\nLabel { text: \"7\" }");
    for (auto _ : state) {
        auto& holder = Panel::New(piece.Layer(), "labels");
        for (int i = 0; i < 200; ++i) Templates::Now().Make(folder.filePath("Plain.qml"), holder);
        piece.Frame();
        holder.Destroy();
    }
}

BENCHMARK(dragARow)->Name("a frame while a row is dragged through 30/ours")->Iterations(200)->Unit(benchmark::kMillisecond);
BENCHMARK(sixtiethOfASecond)->Name("a frame while a row is dragged through 30/a frame")->Apply(measureOnce);
BENCHMARK(makeCells)->Name("making 200 cells for digits/ours")->Iterations(10)->Unit(benchmark::kMillisecond);
BENCHMARK(makePlainLabels)->Name("making 200 cells for digits/plain labels")->Iterations(10)->Unit(benchmark::kMillisecond);
}
}
