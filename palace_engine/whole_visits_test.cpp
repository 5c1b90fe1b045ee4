/*
 * Goes through finished palace bundles with touches, keys and walks, and checks the events heard,
 * the positions reached and the pictures drawn. The first test moves from a bundle linked into the
 * storage folder to one that a stub server delivers, cancelling that download once on the way. The
 * second draws captions and markers. The steps build on one another, since a walk starts where the
 * last one ended.
 */
#include "engine/space/space_picture.h"
#include "tests/support/on_own_display.h"
#include "tests/support/palace_fixture.h"
#include "tests/support/stub_server.h"

using namespace palace_engine;
using testing::ElementsAre;

namespace {
// The app's own palaces, as the build has made them.
struct WholeVisits : PalaceTest {
    static QString Built(const QString& path) { return QCoreApplication::applicationDirPath() + '/' + path; }

    static Info TownHouse(ModeInfo mode) {
        QFile::link(Built("bundles/town-house"), Storage::BundleFolder() + "/town-house");
        return {"1", "The town house", AssetBundleInfo::FromId("town-house"), {"cloakroom"}, mode};
    }

    // One finger holds the stick forward, the other steers.
    void SteerTo(Vector3 point) {
        // Both points are read once, so that the later touches are offsets from where each finger
        // went down.
        const auto stick = user.PointOf("stick"), swipe = user.PointOf("swipe");
        auto way = [&] { return point - Feet(); };
        user.TouchDown(1, stick);
        user.TouchDown(2, swipe);
        user.TouchTo(1, stick - QPoint(0, 25));
        // At most 60 turns, and fewer once the way left is 0.4 or shorter. A point that is not
        // reached ends the loop without a failure, so the checks after the call have to show it.
        for (int turns = 0; turns < 60 && way().Length() > 0.4; ++turns) {
            // The remainder gives the shorter way round, between -180 and 180: facing 350 from a
            // heading of 10 gives -20, not 340.
            const double left = std::remainder(Quaternion::Facing(way()).Euler().y - Heading(), 360);
            // Eight pixels a degree: -20 puts the finger 160 to the right of its start. From about
            // 31 degrees on the offset stays at 250.
            user.TouchTo(2, swipe - QPoint(std::clamp(int(left * 8), -250, 250), 0));
            Pass(0.12);
        }
        user.TouchUp(1);
        user.TouchUp(2);
        Pass(0.1);
    }

    void RecallFromHere() {
        // The loop ends when the inventory is empty, so each Place has to take something out of
        // it.
        for (int number = 1; Engine().InventoryItemsCount() > 0; ++number) Place(QString::number(number));
    }
};

TEST_F(WholeVisits, FromTheTownHouseToTheLighthouse) {
    Enter(TownHouse(ModeInfo(Mode::Exploration)));
    Note(Events::RoomChanged, "in");
    Note(Events::UnlockRoomAvailable, "may unlock");
    Note(Events::RecreateSingleRoomComplete, "recalled");
    ShowControls();
    SteerTo({-1.5, 0, 3.2});
    SteerTo({-4.4, 0, 3.2});
    EXPECT_THAT(Heard(), ElementsAre("in cloakroom"));

    Engine().SwitchMode(ModeInfo(Mode::SingleRoom).SetStartRoom("cloakroom").SetMovePlayerOnModeSwitch(false));
    visitor.WalkTo({-5.2, 0, 3.2});
    RecallFromHere();
    for (const Vector3 point : {Vector3{-2, 0, 3.2}, {-2, 0, -3}}) visitor.WalkTo(point);
    visitor.TurnTo({-9, 0, -3});
    Hold(Qt::Key_W, 2);
    EXPECT_GT(Feet().x, -3.25);
    // "in cloakroom" is not expected again: the list holds what was heard since the last check.
    EXPECT_THAT(Heard(), ElementsAre("recalled cloakroom", "in hall", "may unlock kitchen"));
    Leave();

    StubServer server;
    const auto packed = Storage::Read(Built("content/palaces/lighthouse.bundle")).value();
    // Half of the body lets the loading begin but not finish, so there is something to cancel.
    server.answers["/lighthouse"] = {.body = packed, .sends = packed.size() / 2};
    const Info lighthouse("2", "The lighthouse", AssetBundleInfo::FromUrlCached(server.Url("/lighthouse"), 1),
                          {"boathouse", "keepers-cabin"}, ModeInfo(Mode::Exploration).SetStartRoom("keepers-cabin"));
    NoteVisits();
    Engine().EnterPalace(lighthouse);
    // Without this wait the cancelling could come before the first byte.
    FramesUntil([&] { return lighthouse.assetBundleInfo->LoadingProgress > 0; });
    Await([] { Engine().CancelEntering(); });
    server.answers["/lighthouse"].sends = -1;
    Enter(lighthouse);
    visitor.WalkTo(Visitor::Get("Lift to keepers-cabin > Platform").Position());
    Pass(8);
    EXPECT_THAT(Heard(), ElementsAre("leaving", "left", "in boathouse", "entered", "in keepers-cabin"));
}

TEST_F(WholeVisits, CaptionsMarkersAndControlsAreDrawn) {
    if (ranOnOwnDisplay()) return;
    auto info = TownHouse(ModeInfo(Mode::Exploration).SetStartRoom("cloakroom"));
    Engine().SetNotesEnabled(true);
    Enter(info.SetNotesInfo({{"umbrella", false}, {"coat", true}, {"mirror", true}, {"key", true}, {"penguin", true}}));
    ShowControls();
    user.Picture("whole-visits/door");
    visitor.WalkTo({-4.2, 0, 3.2});
    visitor.TurnTo(Visitor::Get("mirror").Position());
    Pass(0.6);
    user.Picture("whole-visits/captions");

    Engine().SwitchMode(ModeInfo(Mode::SingleRoom).SetStartRoom("cloakroom").SetMovePlayerOnModeSwitch(false));
    Engine().SetSpotHintsVisible(true);
    visitor.Tap("3");
    auto seen = [&] {
        Frames();
        return SpacePicture::Still();
    };
    const auto unselected = seen();
    // Both pictures come from the same place and view, so a difference in pixels is put down to
    // the selection.
    Engine().SetMarkerSelected(tapped, true);
    EXPECT_NE(seen().Pixels(), unselected.Pixels());
    user.Picture("whole-visits/markers");
}
}
