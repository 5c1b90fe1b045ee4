/*
 * Measures a memory palace: a frame inside it, entering it, and opening its inventory, each beside
 * a simpler case. Phone runs the app and the engine. It asks the engine for something, then steps
 * the stage until the matching event comes. Frames need a real display, so that measure runs the
 * program a second time, and the second process prints a number that the first one reads. The
 * other measures stay in one process.
 */
#include <benchmark/benchmark.h>
#include <QDirIterator>
#include <QElapsedTimer>
#include <QQuickWindow>
#include <QTemporaryDir>
#include <QTest>
#include <cstdio>
#include "engine/runtime.h"
#include "engine/space/space_camera.h"
#include "engine/space/space_picture.h"
#include "framework/commands/command_binder.h"
#include "palace/visit/popup_data.h"
#include "palace_engine/controls/on_screen_controls.h"
#include "palace_engine/memory_palace_engine.h"
#include "tests/support/data_in_memory.h"
#include "tests/support/own_display.h"
#include "tests/support/template_samples.h"
#include "ui/popups/popup_controller.h"

namespace palace_engine {
namespace {
// The palace's name is also its bundle's id and its folder under the bundled resources.
const QString measuredPalace = "town-house", fullestRoom = "library";

// The idle app in a phone on its side.
struct Phone {
    Phone() {
        auto format = runtime.window.Surface().format();
        // No waiting for the display's refresh, which would hide how long a frame really takes.
        // The format has to be set before the window is first shown.
        format.setSwapInterval(0);
        runtime.window.Surface().setFormat(format);
        runtime.device.Resize({812, 375});
        start::template_samples::startIdleRoot<DataInMemoryModule>(); // a popup's bar shows the user's loci
        // Nobody is signed in, so the app's screens and HUD stay out of it. The engine's own chains are bound last.
        using Events = MemoryPalaceEngineEvent;
        // Bindings are taken off from the front until one is left, so of three the first two go
        // and the last stays.
        auto& binder = *Corvane::Get<ICommandBinder>();
        for (const EventBase* event : std::initializer_list<const EventBase*>{&Events::PalaceEnterStart, &Events::PalaceExitStart})
            while (binder.GetBindings(*event).size() > 1) binder.Unbind(binder.GetBindings(*event).front());
        // Nothing stays bound to the two completing events. StepUntil hears them as a listener
        // with the dispatcher instead.
        binder.UnbindAll(Events::PalaceEnterComplete);
        binder.UnbindAll(Events::PalaceExitComplete);
    }
    ~Phone() { Corvane::Stop(); }

    // Call it right after the request. The listener is added only here, so an event sent during
    // the request itself would be missed, and the wait would end in the exception. Stage time
    // moves a sixtieth of a second per turn as fast as the machine can, while the patience is real
    // time.
    template <class... Ts> void StepUntil(const Event<Ts...>& event) {
        const auto owner = Make<Object>();
        bool came = false;
        Corvane::Get<IEventDispatcher>()->AddListener(event, {owner.get(), [&](Arg<Ts>...) { came = true; }});
        const QDeadlineTimer patience(60'000);
        while (!came) {
            if (patience.hasExpired()) throw std::runtime_error("the palace does not answer");
            runtime.stage.Step(1. / 60);
            QCoreApplication::processEvents();
        }
    }

    void Enter() {
        MemoryPalaceInfo info(measuredPalace, measuredPalace, bundle, {},
                              MemoryPalaceModeInfo(MemoryPalaceMode::Exploration).SetStartRoom(fullestRoom));
        Corvane::Get<IMemoryPalaceEngine>()->EnterPalace(info.SetAllRoomsUnlocked());
        StepUntil(MemoryPalaceEngineEvent::PalaceEnterComplete);
    }

    void StepThroughTheDoor() {
        // The control keeps its value until it is set again. It is cleared once the room has
        // changed, or the walk would go on through the measured frames.
        OnScreenControls::Value(Control::Move) = {0, 1};
        StepUntil(MemoryPalaceEngineEvent::RoomChanged);
        OnScreenControls::Value(Control::Move) = {};
    }

    // The middle one of many, each from the stage's step until it is on the screen, while the view sways.
    double SecondsOfAFrame() {
        auto& window = runtime.window.Surface();
        runtime.window.Show();
        // Qt draws nothing for a window that is not exposed, and without a frame the event loop
        // below would never quit.
        if (!QTest::qWaitForWindowExposed(&window, 60'000)) throw std::runtime_error("the window is not shown");
        QEventLoop drawn;
        // The signal can come from the render thread, and perhaps before exec has begun. Queued,
        // the quit waits for the loop; called directly, it could be lost.
        QObject::connect(&window, &QQuickWindow::frameSwapped, &drawn, &QEventLoop::quit, Qt::QueuedConnection);
        std::vector<double> frames;
        for (int i = 0; i < 240; ++i) {
            QElapsedTimer since;
            since.start();
            // The angle stays between 49 and 51 and differs from one frame to the next (50, then
            // about 50.84), so the view has to be drawn anew.
            Space::Now()->Camera()->fieldOfView = 50 + std::sin(i);
            runtime.stage.Step(1. / 60);
            window.update();
            drawn.exec();
            frames.push_back(since.nsecsElapsed() / 1e9);
        }
        // Without this, a view that draws nothing would pass for a very fast one.
        if (!SpacePicture::Still()) throw std::runtime_error("nothing is drawn");
        std::ranges::sort(frames);
        // Of 240 sorted times this is the one at index 120, so a few slow frames at the start do
        // not shift the result.
        return frames[frames.size() / 2];
    }

    const AssetBundleInfo::Ptr bundle = AssetBundleInfo::FromId(measuredPalace);
    QTemporaryDir data;
    const bool hasFolders = (Storage::SetFolders({.data = data.path()}), true);
    Runtime runtime{DeviceProfile::Phone()};
};

enum class Drawn { EmptyView, Palace, PalaceWithOverlay };

// Drawing needs a display, so a second process measures and tells this one.
void frameOfAPalace(benchmark::State& state, const QString& name, Drawn drawn) {
    // Both processes use this text: one prints it before the number, the other searches for it.
    const QByteArray mark = "seconds of a frame: ";
    for (auto _ : state) {
        // With a display of its own, this is the second process. It prints its result and then
        // skips, since only the first process reports a time.
        if (OwnDisplay::IsHere()) {
            Phone phone;
            const bool furnished = drawn != Drawn::EmptyView;
            std::optional<start::template_samples::Sample> overlay;
            if (furnished) phone.Enter(), phone.StepThroughTheDoor();
            if (drawn == Drawn::PalaceWithOverlay) overlay.emplace("MindPalaceHUD").Show();
            // Without a palace there is no camera yet, and SecondsOfAFrame changes the camera's
            // angle.
            if (!furnished) SpaceNode::New(&Space::Open().Node(), "eye").Add<SpaceCamera>();
            std::printf("%s%g\n", mark.data(), phone.SecondsOfAFrame());
            return state.SkipWithError("told");
        }
        // The pattern has no end mark, because the library adds the iterations and the kind of
        // time to a benchmark's name.
        const QByteArray printed = OwnDisplay::RunAgain({"--benchmark_filter=^" + name}).printed;
        if (!printed.contains(mark)) return state.SkipWithError(printed.right(400).data());
        // Takes what stands between the mark and the end of the line: "seconds of a frame: 0.004"
        // gives 0.004, already in the seconds that are wanted.
        state.SetIterationTime(printed.mid(printed.indexOf(mark) + mark.size()).split('\n').first().toDouble());
    }
}

// Up to the started mode, without the first drawn frame.
void enterAPalace(benchmark::State& state) {
    Phone phone;
    for (auto _ : state) {
        phone.Enter();
        state.PauseTiming();
        Corvane::Get<IMemoryPalaceEngine>()->Exit();
        // The exit has to be complete before the next round enters again. It happens off the
        // clock.
        phone.StepUntil(MemoryPalaceEngineEvent::PalaceExitComplete);
        state.ResumeTiming();
    }
}

void decodeAPalace(benchmark::State& state) {
    for (auto _ : state)
        for (QDirIterator files(":/bundles/" + measuredPalace, QDir::Files, QDirIterator::Subdirectories); files.hasNext();) {
            // next() has to come first, since fileInfo() tells of the file last stepped to. Files
            // of other kinds are read but not decoded.
            const QByteArray bytes = Storage::Read(files.next()).value();
            const QString kind = files.fileInfo().suffix();
            if (kind == "mp3") benchmark::DoNotOptimize(AudioClip::Decode(bytes));
            if (kind == "jpg" || kind == "webp") benchmark::DoNotOptimize(Image::Decode(bytes));
        }
}

// Up to the popup's first picture, with the items of all rooms or of the first.
void openAnInventory(benchmark::State& state, MemoryPalaceMode mode) {
    Phone phone;
    phone.Enter();
    // The mode decides whose items the popup lists, so it is switched once, before the loop.
    Corvane::Get<IMemoryPalaceEngine>()->SwitchMode(MemoryPalaceModeInfo(mode).SetStartRoom("cloakroom"));
    const auto popups = Corvane::Get<ui::IPopupController>();
    phone.runtime.window.Show();
    for (auto _ : state) {
        popups->Open(ui::Popups::Inventory, palace::InventoryPopupData());
        // A whole second of stage time in one step, so the picture is drawn well after the opening
        // without real waiting.
        phone.runtime.stage.Step(1);
        phone.runtime.window.Surface().grabWindow();
        state.PauseTiming();
        popups->CloseAll(true);
        phone.runtime.stage.Step(0);
        state.ResumeTiming();
    }
}

[[maybe_unused]] const bool palaceMeasuresRegistered = [] {
    for (auto [name, mode] : {std::pair("opening an inventory of 50/ours", MemoryPalaceMode::EntirePalace),
                              {"opening an inventory of 50/one of 5", MemoryPalaceMode::SingleRoom}})
        benchmark::RegisterBenchmark(name, openAnInventory, mode)->UseRealTime()->Iterations(10)->Unit(benchmark::kMillisecond);
    // The bare palace is measured under two names, so that each comparison has both its sides. The
    // name is also passed on as the filter for the second process, and one iteration is enough
    // because it is already a median.
    for (auto [name, drawn] : {std::pair("palace frame/ours", Drawn::Palace),
                               {"palace frame/an empty 3D view", Drawn::EmptyView},
                               {"palace overlay/ours", Drawn::PalaceWithOverlay},
                               {"palace overlay/the bare palace", Drawn::Palace}})
        benchmark::RegisterBenchmark(name, frameOfAPalace, QString(name), drawn)
            ->UseManualTime()
            ->Iterations(1)
            ->Unit(benchmark::kMillisecond);
    for (auto [name, measure] :
         {std::pair("entering a palace/ours", &enterAPalace), {"entering a palace/reading its files", &decodeAPalace}})
        benchmark::RegisterBenchmark(name, measure)->UseRealTime()->Iterations(5)->Unit(benchmark::kMillisecond);
    return true;
}();
}
}
