#include <benchmark/benchmark.h>
#include <QElapsedTimer>
#include <QQuickWindow>
#include <QTemporaryDir>
#include "engine/runtime.h"
#include "tests/support/lessons_list_samples.h"

namespace start::lessons_list {
namespace {

// 40 modules of 10 lessons. A frame's work is the stage's step, the layout, and drawing without a GPU.
class LongList {
public:
    LongList() {
        runtime.window.Show();
        startWithSettings(files.path());
        std::vector<records::ModuleInfo> modules;
        for (int id = 1; id <= 40; ++id) modules.push_back(moduleOf(id, std::vector(10, 10)));
        loadCurriculum(std::move(modules), {completed(101), completed(102)});
    }

    ~LongList() { Corvane::Stop(); }

    // In seconds, with what `before` does.
    double Frame(const std::function<void()>& before = [] {}) {
        QElapsedTimer timer;
        timer.start();
        before();
        runtime.stage.Step(1. / 60);
        runtime.window.Surface().grabWindow();
        return double(timer.nsecsElapsed()) / 1e9;
    }

    double Show() {
        auto& layer = Corvane::Get<ui::IUILayersController>()->GetLayerView(ui::RootLayer::CanvasScreens02Expand);
        const double first = Frame([&] { screen = &runtime.templates.Make(template_samples::pathOf("MicroLessonsScreen"), layer); });
        return first + Frame();
    }

    ScrollView& Scroll() const { return dynamic_cast<ScrollView&>(*screen->Find("microLessonsContainer")); }
    std::vector<SceneNode*> Cards() const { return screen->Find("contentContainer")->Children(); }
    static Toggle& ToggleOf(SceneNode& card) { return dynamic_cast<Toggle&>(*card.Find("expandableToggle")); }

    SceneNode* screen = nullptr;

private:
    QTemporaryDir files;
    Runtime runtime{DeviceProfile::Phone()};
};

// The time that 99 of 100 frames keep to.
void reportSlowFrames(benchmark::State& state, std::vector<double> frames) {
    std::ranges::sort(frames);
    state.SetIterationTime(frames[frames.size() * 99 / 100]);
    state.counters["median, ms"] = frames[frames.size() / 2] * 1000;
    state.counters["slowest, ms"] = frames.back() * 1000;
}

void scrollLessonsList(benchmark::State& state) {
    LongList list;
    list.Show();
    for (auto* card : list.Cards()) list.ToggleOf(*card).SetIsOn(true);
    for (int frame = 0; frame < 20; ++frame) list.Frame();
    for (auto _ : state) {
        std::vector<double> frames;
        for (double to = 0; to < list.Scroll().Extent(); to += 200) // as fast as a flick gets
            frames.push_back(list.Frame([&] { list.Scroll().SetScrollPosition(to); }));
        reportSlowFrames(state, frames);
    }
}

// Each card for the first time, so its lessons are made.
void openLessonsCards(benchmark::State& state) {
    LongList list;
    list.Show();
    for (auto _ : state) {
        std::vector<double> frames;
        for (auto* card : list.Cards()) {
            auto& toggle = list.ToggleOf(*card);
            list.Frame([&] { list.Scroll().SetScrollPosition(dynamic_cast<Panel&>(*card).Position().y()); });
            for (bool open : {true, false}) {
                frames.push_back(list.Frame([&] { toggle.SetIsOn(open); }));
                while (toggle.Property("passing").toDouble() >= 0) frames.push_back(list.Frame());
            }
        }
        reportSlowFrames(state, frames);
    }
}

void showLessonsList(benchmark::State& state) {
    LongList list;
    state.counters["first time, ms"] = list.Show() * 1000;
    for (auto _ : state) {
        list.Frame([&] { list.screen->Destroy(); });
        state.SetIterationTime(list.Show());
    }
    list.Frame([&] { list.screen->SetActive(false); });
    state.counters["coming back, ms"] = list.Frame([&] { list.screen->SetActive(true); }) * 1000;
}

void sixtiethOfASecond(benchmark::State& state) {
    for (auto _ : state) state.SetIterationTime(1. / 60);
}

void measureOnce(benchmark::internal::Benchmark* measure) { measure->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond); }

BENCHMARK(scrollLessonsList)->Name("lessons list: scrolling 400 lessons/ours")->Apply(measureOnce);
BENCHMARK(sixtiethOfASecond)->Name("lessons list: scrolling 400 lessons/a frame")->Apply(measureOnce);
BENCHMARK(openLessonsCards)->Name("lessons list: opening a card/ours")->Apply(measureOnce);
BENCHMARK(sixtiethOfASecond)->Name("lessons list: opening a card/a frame")->Apply(measureOnce);
BENCHMARK(showLessonsList)->Name("lessons list: making 40 cards/ours")->Apply(measureOnce);
}
}
