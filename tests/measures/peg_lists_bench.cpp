/*
 * Measures the screen of peg lists: opening it on the longest list and on a shorter one, and
 * flinging through the longest. PegScreen starts the app, chooses the list in the settings and
 * keeps one screen open. Its constructor opens the screen once, uncounted, so each measured
 * opening replaces an earlier one.
 */
#include <QTemporaryDir>
#include "tests/support/lessons_list_samples.h"
#include "tests/support/measured_frames.h"

namespace start::peg_lists {
namespace {
using services::PegList;

class PegScreen {
public:
    explicit PegScreen(PegList list) {
        runtime.window.Show();
        lessons_list::startWithSettings(files.path());
        // Set before the screen is made, so that it opens on this list.
        Corvane::Get<services::ISettingsController>()->Set(services::Settings::PegListTab, list);
        Open();
    }

    ~PegScreen() { Corvane::Stop(); }

    double Frame(const std::function<void()>& before) { return secondsOfAFrame(runtime, before); }

    double Open() {
        // The old screen goes in a frame of its own, whose time is dropped. Only the frame that
        // makes the new one is returned. On the first call there is nothing to destroy.
        if (screen) Frame([&] { screen->Destroy(); });
        auto& layer = Corvane::Get<ui::IUILayersController>()->GetLayerView(ui::RootLayer::CanvasScreens00);
        return Frame([&] { screen = &runtime.templates.Make(template_samples::pathOf("PegListScreen"), layer); });
    }

    // The reference holds until the next Open, which destroys the screen it belongs to.
    ScrollView& Thousand() const { return dynamic_cast<ScrollView&>(*screen->Find("inputsSystem000")->Find("scroller")); }

private:
    QTemporaryDir files;
    Runtime runtime{DeviceProfile::Phone()};
    SceneNode* screen = nullptr;
};

void openPegList(benchmark::State& state, PegList list) {
    PegScreen screen(list);
    for (auto _ : state) state.SetIterationTime(screen.Open());
}

void movePegList(benchmark::State& state, double unitsPerFrame) {
    PegScreen screen(PegList::_000_999);
    auto& list = screen.Thousand();
    // Each round goes on from where the last one stopped: 770 rounds of 200 units ask for 154,000
    // in all.
    for (auto _ : state) state.SetIterationTime(screen.Frame([&] { list.SetScrollPosition(list.ScrollPosition() + unitsPerFrame); }));
}

// Value is deduced from the function and from the argument, and both must agree. That is why the
// speed is written as 200. and not as 200.
template <class Value> void measurePegs(const char* name, void (*measure)(benchmark::State&, Value), Value value, int times) {
    benchmark::RegisterBenchmark(name, measure, value)->UseManualTime()->Iterations(times)->Unit(benchmark::kMillisecond);
}

const bool pegMeasuresAreRegistered = [] {
    measurePegs("peg lists: opening the thousand/ours", openPegList, PegList::_000_999, 20);
    measurePegs("peg lists: opening the thousand/the hundred", openPegList, PegList::_00_99, 20);
    measurePegs("peg lists: a frame of a fling through 1,000 rows/ours", movePegList, 200., 770); // as fast as a flick gets
    benchmark::RegisterBenchmark("peg lists: a frame of a fling through 1,000 rows/a frame", sixtiethOfASecond)->Apply(measureOnce);
    return true;
}();
}
}
