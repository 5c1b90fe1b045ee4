/*
 * Drives the palace engine from a test, frame by frame. Listeners that StartEngine registers put
 * the engine's events into two members: the spot tapped last, and whether a visit is still being
 * entered or left. Enter and Leave start something and play frames until the second one clears,
 * while Place taps a marker and reads the first to learn which spot was meant.
 */
#include "tests/support/palace_fixture.h"
#include "engine/space/physics.h"
#include "palace_engine/memory_palace_engine_module.h"

PalaceTest::PalaceTest() {
    device.Resize(device.Profile().size.transposed());
    // The two controls are copied next to Controls.qml because QML finds types in a file's own
    // folder without an import.
    Storage::Write(PathOfControls("Joystick"), Storage::Read(":/bundles/ui/Joystick.qml").value());
    Storage::Write(PathOfControls("SwipeZone"), Storage::Read(":/bundles/ui/SwipeZone.qml").value());
    // The swipe zone stands first and so lies beneath: the stick and the button, which come later,
    // get the touches on their own areas.
    Storage::Write(PathOfControls("Controls"), R"(import Kit
        Panel {
            anchors.fill: parent
            SwipeZone { name: "swipe"; anchors.fill: parent }
            Joystick { name: "move"; width: parent.width / 3; height: parent.height }
            Button { name: "pause"; text: "Pause"; anchors.right: parent.right; width: 300 }
        })");
    StartEngine();
}

PalaceTest::~PalaceTest() = default;

void PalaceTest::StartEngine() {
    Start<palace_engine::MemoryPalaceEngineModule>();
    Input::SetMultiTouchEnabled(true);
    On(Events::SpotClicked, [this](const auto& spot) { tapped = spot; });
    On(Events::PalaceEnterComplete, [this] { isUnderWay = false; });
    // This also ends the wait of an Enter that fails, as the failure event itself does not clear
    // the flag.
    On(Events::PalaceExitComplete, [this] { isUnderWay = false; });
}

palace_engine::IMemoryPalaceEngine& PalaceTest::Engine() { return *Get<palace_engine::IMemoryPalaceEngine>(); }

void PalaceTest::NoteVisits() {
    Note(Events::PalaceEnterComplete, "entered");
    Note(Events::PalaceEnterFail, "failed:");
    Note(Events::PalaceExitStart, "leaving");
    Note(Events::PalaceExitComplete, "left");
}

// Times are rounded up to whole frames of 0.04 seconds: 0.5 seconds hold the key for 13 frames,
// and the 0.1 after its release are 3 more.
void PalaceTest::Hold(Qt::Key key, double seconds) {
    user.KeyDown(key);
    Pass(seconds);
    user.KeyUp(key);
    Pass(0.1);
}

void PalaceTest::Enter(Info info) {
    // Moving out of the captured info is fine because Await calls the function exactly once.
    Await([&] { Engine().EnterPalace(std::move(info)); });
}

void PalaceTest::Leave() {
    Await([] { Engine().Exit(); });
}

void PalaceTest::Await(const std::function<void()>& enteringOrLeaving) {
    // Set before the call, as the engine may report completion during it. Set afterwards, the flag
    // would wipe out that report and the wait would go on for an event that has already passed.
    isUnderWay = true;
    waitingFrame = frame;
    enteringOrLeaving();
    FramesUntil([&] { return !isUnderWay; });
}

palace_engine::IItemData::Ptr PalaceTest::InInventory(const QString& alias) {
    for (const auto& item : Engine().GetInventoryItems())
        if (item->Alias() == alias) return item;
    throw std::runtime_error(alias.toStdString() + " is not in the inventory");
}

void PalaceTest::Place(const QString& marker, const QString& alias) {
    // Forgets the spot of an earlier tap, which would otherwise pass for this one if the tap
    // reached nothing.
    tapped = nullptr;
    visitor.Tap(marker);
    if (!tapped) throw std::runtime_error("the tap on " + marker.toStdString() + " was not heard");
    for (const auto& item : Engine().GetInventoryItems())
        if (alias.isEmpty() ? item->Id() == tapped->ConfiguredItemId() : item->Alias() == alias)
            return Engine().TryPlaceItemToSpot(item, tapped);
    throw std::runtime_error("the inventory has nothing for " + marker.toStdString());
}

PalaceTest::Info SmallPalaceTest::Small(ModeInfo mode, QStringList unlocked) {
    palace.Write(Storage::BundleFolder() + "/small");
    return {"1", "Small", AssetBundleInfo::FromId("small"), unlocked, mode};
}

QStringList SmallPalaceTest::Inventory() {
    QStringList aliases;
    for (const auto& item : Engine().GetInventoryItems()) aliases += item->Alias();
    return aliases;
}

void SmallPalaceTest::PutAt(Vector3 point) {
    Visitor::Get("Player").Get<CharacterBody>()->SetPosition(point);
    // Two frames.
    Pass(0.08);
}

void SmallPalaceTest::PlaceAll(int room, const QStringList& markers) {
    // Stops one unit short of the room's middle along z. Each marker then gets its own item, since
    // Place is called without an alias.
    visitor.WalkTo(Middle(room) - Vector3{0, 0, 1});
    for (const auto& marker : markers) Place("Contents > " + marker);
}
