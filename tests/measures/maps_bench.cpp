/*
 * Measures drawing on the map and picture screens: a map of Asia while it zooms, a plain picture
 * of the same size for comparison, and a grid of cells that is made and outlined. MapBench runs
 * the app and keeps one sample screen open at a time. A measure opens a screen, changes its widget
 * and draws, which grabs the window and so waits until the frame is finished.
 */
#include <benchmark/benchmark.h>
#include <QQuickWindow>
#include <QTemporaryDir>
#include "engine/canvas/drawings.h"
#include "engine/files/storage.h"
#include "engine/runtime.h"
#include "engine/scene/background.h"
#include "records/steps/atlas.h"
#include "tests/support/template_samples.h"

namespace start::template_samples {
namespace {

// A step's screen in a window. Each round of a measure ends in a frame, drawn without a graphics processor.
struct MapBench {
    MapBench() {
        startIdleRoot();
        runtime.window.Show();
    }
    ~MapBench() {
        // The screen has to go before the app stops. Left to the member's own destruction, it
        // would go after.
        sample = nullptr;
        Corvane::Stop();
    }

    // Replaces the screen opened before, so a widget returned by an earlier call must not be used
    // again. The layout is done at once, which lets the caller read sizes straight away.
    template <class W> W& Open(const QString& screen, const char* widget) {
        sample = std::make_unique<Sample>(screen);
        sample->Show();
        dynamic_cast<Panel&>(sample->node).LayOut();
        return dynamic_cast<W&>(*sample->node.Find(widget));
    }
    void Draw() { runtime.window.Surface().grabWindow(); }
    // Also what is painted beside the main thread.
    void DrawAll() {
        // The first drawing can set off painting in the background. Once that has finished, a step
        // of no length lets the stage run without moving time, and the second drawing shows the
        // result.
        Draw();
        Background::Finish();
        runtime.stage.Step(0);
        Draw();
    }

    QTemporaryDir data;
    // A member only for the sake of order: members are initialized from top to bottom, so the
    // folder is set after it exists and before the runtime starts.
    bool hasFolder = (Storage::SetFolders({.data = data.path()}), true);
    Runtime runtime{DeviceProfile::Phone()};
    std::unique_ptr<Sample> sample;
};

void zoomAsia(benchmark::State& state, bool afresh) {
    MapBench bench;
    auto& map = bench.Open<ShapeMap>("LessonGeographyScreen", "map");
    std::vector<ShapeMap::Shape> shapes;
    for (const auto& outline : records::fromJsonText<std::vector<records::AtlasOutline>>(*Storage::ReadResource("maps/ASIA.json")))
        shapes.push_back({outline.Points(), "Default"});
    map.SetShapes({2700, 2300}, shapes);
    map.MoveSheet({1350, 1150}, 1);
    // The first complete painting is done before the loop and does not count.
    bench.DrawAll();
    int frame = 0;
    for (auto _ : state) {
        // The scale changes with every frame: 1 + 1/18 at frame 1, 1 + 17/18 at frame 17, and back
        // to 1 at frame 18.
        map.MoveSheet({1350, 1150}, 1 + ++frame % 18 / 18.);
        if (afresh) map.DrawAfresh();
        afresh ? bench.DrawAll() : bench.Draw();
    }
}
BENCHMARK_CAPTURE(zoomAsia, , false)->Name("a frame of Asia while it zooms/ours")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(zoomAsia, , true)->Name("a frame of Asia while it zooms/the last, drawn afresh")->Unit(benchmark::kMillisecond);

void zoomPicture(benchmark::State& state) {
    MapBench bench;
    // The size is copied, because the next Open destroys this map.
    const QSizeF size = bench.Open<ShapeMap>("LessonGeographyScreen", "map").Size();
    auto& picture = bench.Open<Picture>("LessonImageMapScreen", "image");
    QImage pixels(size.toSize(), QImage::Format_RGB32);
    pixels.fill(Qt::darkCyan);
    picture.SetImage(Image(pixels));
    bench.Draw();
    int frame = 0;
    for (auto _ : state) {
        // A tenth of the map's zoom: frame 1 gives 1 + 1/180, frame 17 about 1.094, and frame 18
        // gives 1 again.
        picture.SetScale(1 + ++frame % 18 / 180.);
        bench.Draw();
    }
}
BENCHMARK(zoomPicture)->Name("a frame of Asia while it zooms/one picture of its size")->Unit(benchmark::kMillisecond);

// The screen is made, and an object that covers every cell is outlined under a finger.
void makeAndTapImageMap(benchmark::State& state, int side) {
    MapBench bench;
    CellGrid::Outline all{.look = "Selected"};
    // Cells count from 1 in both directions. With a side of 3, cell 0 becomes (1, 1) and cell 5
    // becomes (2, 3).
    for (int cell = 0; cell < side * side; ++cell) all.cells.emplace_back(cell / side + 1, cell % side + 1);
    for (auto _ : state) {
        auto& grid = bench.Open<CellGrid>("LessonImageMapScreen", "grid");
        grid.SetGrid(side, 4.5);
        // Looks for the touched cell among all those of the object, and count goes through the
        // whole list: 2,500 cells for a side of 50, 9 for a side of 3.
        if (std::ranges::count(all.cells, grid.CellAt({500, 500}))) grid.SetOutlines({all});
        bench.runtime.stage.Step(1. / 60);
        bench.Draw();
    }
}
BENCHMARK_CAPTURE(makeAndTapImageMap, , 50)->Name("an image map made and tapped/50 by 50")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(makeAndTapImageMap, , 3)->Name("an image map made and tapped/3 by 3")->Unit(benchmark::kMillisecond);
}
}
