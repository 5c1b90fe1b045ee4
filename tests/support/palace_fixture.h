#pragma once
#include "engine/canvas/input.h"
#include "palace_engine/memory_palace_engine.h"
#include "palace_engine/memory_palace_engine_module.h"
#include "tests/support/ui_fixture.h"
#include "tests/support/visitor.h"

// The palace engine on a phone that lies on its side, and a visitor. Embedded bundles are read from Storage::BundleFolder().
class PalaceTest : public UiTest {
protected:
    using Events = palace_engine::MemoryPalaceEngineEvent;
    using Mode = palace_engine::MemoryPalaceMode;
    using ModeInfo = palace_engine::MemoryPalaceModeInfo;
    using Info = palace_engine::MemoryPalaceInfo;
    static constexpr double frame = 0.04; // seconds

    PalaceTest() {
        device.Resize(device.Profile().size.transposed());
        Storage::Write(PathOfControls("Joystick"), Storage::Read(":/bundles/ui/Joystick.qml").value());
        Storage::Write(PathOfControls("SwipeZone"), Storage::Read(":/bundles/ui/SwipeZone.qml").value());
        Storage::Write(PathOfControls("Controls"), R"(import Kit
            Panel {
                anchors.fill: parent
                SwipeZone { name: "swipe"; anchors.fill: parent }
                Joystick { name: "move"; width: parent.width / 3; height: parent.height }
                Button { name: "pause"; text: "Pause"; anchors.right: parent.right; width: 300 }
            })");
        StartEngine();
    }

    void StartEngine() {
        Start<palace_engine::MemoryPalaceEngineModule>();
        Input::SetMultiTouchEnabled(true);
        On(Events::SpotClicked, [this](const auto& spot) { tapped = spot; });
        On(Events::PalaceEnterComplete, [this] { isUnderWay = false; });
        On(Events::PalaceExitComplete, [this] { isUnderWay = false; });
    }

    static palace_engine::IMemoryPalaceEngine& Engine() { return *Get<palace_engine::IMemoryPalaceEngine>(); }
    template <class... Ts, class F> void On(const Event<Ts...>& event, F listener) {
        Get<IEventDispatcher>()->AddListener(event, {owner.get(), listener});
    }
    void Pass(double seconds) { Frames(int(std::ceil(seconds / frame)), frame); }

    // Until it is entered, or left again after a failure.
    void Enter(Info info) {
        Await([&] { Engine().EnterPalace(std::move(info)); });
    }

    void Leave() {
        Await([] { Engine().Exit(); });
    }

    void Await(const std::function<void()>& enteringOrLeaving) {
        isUnderWay = true;
        waitingFrame = frame;
        enteringOrLeaving();
        FramesUntil([&] { return !isUnderWay; });
    }

    // A stick on the left, a swipe zone everywhere else, and a button.
    SceneNode& ShowControls() { return templates.Make(PathOfControls("Controls"), *stage.Top()); }

    static palace_engine::IItemData::Ptr InInventory(const QString& alias) {
        for (const auto& item : Engine().GetInventoryItems())
            if (item->Alias() == alias) return item;
        throw std::runtime_error(alias.toStdString() + " is not in the inventory");
    }

    // Taps a marker and offers it an item: by default the one that belongs there.
    void Place(const QString& marker, const QString& alias = {}) {
        tapped = nullptr;
        visitor.Tap(marker);
        if (!tapped) throw std::runtime_error("the tap on " + marker.toStdString() + " was not heard");
        for (const auto& item : Engine().GetInventoryItems())
            if (alias.isEmpty() ? item->Id() == tapped->ConfiguredItemId() : item->Alias() == alias)
                return Engine().TryPlaceItemToSpot(item, tapped);
        throw std::runtime_error("the inventory has nothing for " + marker.toStdString());
    }

    Visitor visitor{user, [this] { Frames(1, frame); }};
    palace_engine::IItemSpot::Ptr tapped; // the last marker's

private:
    QString PathOfControls(const QString& name) const { return files.filePath("controls/" + name + ".qml"); }
    bool isUnderWay = false;
};
