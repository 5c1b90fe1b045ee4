/*
 * Measures the lessons list with a long curriculum: scrolling it with every card open, opening and
 * closing the cards one by one, and making the screen. LongList starts the app and hands out the
 * screen's parts, while each measure gathers frame times from it. Show has to come first, because
 * the scroll view and the cards are looked up in the screen that it makes. Each measure stands
 * beside a sixtieth of a second under the same name up to the slash.
 */
#include <QTemporaryDir>
#include <numeric>
#include "tests/support/lessons_list_samples.h"
#include "tests/support/measured_frames.h"

namespace start::lessons_list {
namespace {

// 40 modules of 10 lessons.
class LongList {
public:
    LongList() {
        runtime.window.Show();
        startWithSettings(files.path());
        std::vector<records::ModuleInfo> modules;
        // The round brackets matter: they give ten elements of value 10, where braces would give
        // just two elements.
        for (int id = 1; id <= 40; ++id) modules.push_back(moduleOf(id, std::vector(10, 10)));
        loadCurriculum(std::move(modules), {completed(101), completed(102)});
    }

    // Runs before the members go, so the app stops while its runtime and its folder are still
    // there.
    ~LongList() { Corvane::Stop(); }

    double Frame(const std::function<void()>& before = [] {}) { return secondsOfAFrame(runtime, before); }

    // The frames until every card is there.
    std::vector<double> Show() {
        auto& layer = Corvane::Get<ui::IUILayersController>()->GetLayerView(ui::RootLayer::CanvasScreens02Expand);
        // The screen is made inside the first frame, so that frame's time includes the making. The
        // cards may take more frames to come, and each adds its own time.
        std::vector frames{Frame([&] { screen = &runtime.templates.Make(template_samples::pathOf("MicroLessonsScreen"), layer); })};
        while (Cards().size() < 40) frames.push_back(Frame());
        return frames;
    }

    // Looked up anew on each call, and valid only after Show. A node of another type makes the
    // cast throw.
    ScrollView& Scroll() const { return dynamic_cast<ScrollView&>(*screen->Find("microLessonsContainer")); }
    std::vector<SceneNode*> Cards() const { return screen->Find("contentContainer")->Children(); }
    static Toggle& ToggleOf(SceneNode& card) { return dynamic_cast<Toggle&>(*card.Find("expandableToggle")); }

    SceneNode* screen = nullptr;

private:
    QTemporaryDir files;
    Runtime runtime{DeviceProfile::Phone()};
};

void scrollLessonsList(benchmark::State& state) {
    LongList list;
    list.Show();
    for (auto* card : list.Cards()) list.ToggleOf(*card).SetIsOn(true);
    // Uncounted frames after the opening, so that its work does not fall into the scrolling.
    for (int frame = 0; frame < 20; ++frame) list.Frame();
    for (auto _ : state) {
        std::vector<double> frames;
        // The positions start at 0 and stay below the extent: an extent of 500 gives 0, 200 and
        // 400. Each round starts from the top again.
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
            // Bringing the card into view takes a frame of its own, whose time is dropped.
            list.Frame([&] { list.Scroll().SetScrollPosition(dynamic_cast<Panel&>(*card).Position().y()); });
            // Each card is closed again before the next one's position is read. The frames of both
            // movements count, until the toggle's "passing" falls below zero.
            for (bool open : {true, false}) {
                frames.push_back(list.Frame([&] { toggle.SetIsOn(open); }));
                while (toggle.Property("passing").toDouble() >= 0) frames.push_back(list.Frame());
            }
        }
        reportSlowFrames(state, frames);
    }
}

// The longest of its frames, the first time.
void showLessonsList(benchmark::State& state) {
    LongList list;
    // Held in an optional so that the splash can be made in one frame and destroyed in the next,
    // both before the measuring.
    std::optional<template_samples::Sample> splash; // as in the app, it has come before
    list.Frame([&] { splash.emplace("SplashScreen").Show(); });
    list.Frame([&] { splash.reset(); });
    for (auto _ : state) {
        const auto frames = list.Show();
        // The slowest frame is the result, in seconds. The counters beside it are in milliseconds,
        // hence the factor of 1000.
        state.SetIterationTime(std::ranges::max(frames));
        state.counters["frames"] = double(frames.size());
        state.counters["all of them, ms"] = std::reduce(frames.begin(), frames.end()) * 1000;
    }
    // Hiding gets a frame of its own, so that the next one times only the return of a screen
    // already made.
    list.Frame([&] { list.screen->SetActive(false); });
    state.counters["coming back, ms"] = list.Frame([&] { list.screen->SetActive(true); }) * 1000;
}

BENCHMARK(scrollLessonsList)->Name("lessons list: scrolling 400 lessons/ours")->Apply(measureOnce);
BENCHMARK(sixtiethOfASecond)->Name("lessons list: scrolling 400 lessons/a frame")->Apply(measureOnce);
BENCHMARK(openLessonsCards)->Name("lessons list: opening a card/ours")->Apply(measureOnce);
BENCHMARK(sixtiethOfASecond)->Name("lessons list: opening a card/a frame")->Apply(measureOnce);
BENCHMARK(showLessonsList)->Name("lessons list: making 40 cards/ours")->Apply(measureOnce);
BENCHMARK(sixtiethOfASecond)->Name("lessons list: making 40 cards/a frame")->Apply(measureOnce);
}
}
