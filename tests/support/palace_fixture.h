#pragma once
#include "engine/canvas/input.h"
#include "palace_engine/memory_palace_engine.h"
#include "tests/support/small_palace.h"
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

    PalaceTest();
    ~PalaceTest() override;
    void StartEngine();

    static palace_engine::IMemoryPalaceEngine& Engine();
    template <class... Ts, class F> void On(const Event<Ts...>& event, F listener) {
        Get<IEventDispatcher>()->AddListener(event, {owner.get(), listener});
    }
    void NoteVisits();

    void Pass(double seconds) { Frames(int(std::ceil(seconds / frame)), frame); }
    void Hold(Qt::Key key, double seconds);

    void Enter(Info info); // until it is entered, or left again after a failure
    void Leave();
    void Await(const std::function<void()>& enteringOrLeaving);

    // A stick on the left, a swipe zone everywhere else, and a button.
    SceneNode& ShowControls() { return templates.Make(PathOfControls("Controls"), *stage.Top()); }

    static Vector3 Feet() { return Visitor::Feet(); }
    static double Heading() { return std::remainder(Engine().GetPlayerRotation().Euler().y, 360); }
    static palace_engine::IItemData::Ptr InInventory(const QString& alias);

    // Taps a marker and offers it an item: by default the one that belongs there.
    void Place(const QString& marker, const QString& alias = {});

    Visitor visitor{user, [this] { Frames(1, frame); }};
    palace_engine::IItemSpot::Ptr tapped; // the last marker's

private:
    QString PathOfControls(const QString& name) const { return files.filePath("controls/" + name + ".qml"); }
    bool isUnderWay = false;
};

// The same in the small palace. What a test changes in it counts from the next Small() on.
class SmallPalaceTest : public PalaceTest {
protected:
    Info Small(ModeInfo mode = ModeInfo(Mode::Exploration), QStringList unlocked = {"study", "den"});

    static Vector3 Middle(int room) { return {0, 0, room * SmallPalace::pitch}; }
    static QStringList Markers(const QString& room) { return Visitor::Texts(room + " > Contents"); }
    static QStringList Captions() { return Visitor::Texts("PoolCaptions"); }
    static QStringList Inventory();

    void PutAt(Vector3 point); // through walls, as a fault of the physics would
    void PlaceAll(int room, const QStringList& markers);

    SmallPalace palace;
};
