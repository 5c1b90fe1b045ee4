/*
 * Plays a visitor in a small palace by keys, fingers, mouse and direct placement, and checks where
 * the feet, the heading and the current room end up. Each test enters first, since before that
 * there is nobody to move, then acts and lets time run with Hold(), Pass() or Frames() where a
 * result needs it. WalkTo() counts as a way through the doors, while PutAt() drops the player at a
 * point without one, and the tests on setting back and on the lift rest on that difference. Along
 * z the hall comes first, then the study, then the den.
 */
#include "palace_engine/controls/joystick.h"
#include "palace_engine/controls/swipe_zone.h"
#include "palace_engine/internal/doors/doors.h"
#include "tests/support/palace_fixture.h"
#include "ui/hud/palace_presence.h"

using namespace palace_engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// What moves a player, and what holds it: controls, walls, doors, the lift.
using Walking = SmallPalaceTest;

TEST_F(Walking, KeysWalkAlongWallsAndThroughOpenDoorsButNotThroughLockedOnes) {
    Enter(Small(ModeInfo(Mode::Exploration), {"study"}));
    Note(Events::RoomChanged, "in");
    Note(Events::UnlockRoomAvailable, "may unlock");
    Note(Events::UnlockRoomUnavailable, "may not unlock");
    EXPECT_EQ(Engine().GetCurrentRoomAlias(), "hall");
    EXPECT_TRUE(Get<ui::IPalacePresence>()->IsInMemoryPalace());
    EXPECT_EQ(Visitor::Texts("hall"), QStringList{"HALL"});
    EXPECT_EQ(Visitor::Texts("den"), QStringList{"2. DEN"});

    Hold(Qt::Key_W, 4);
    // The shut door is at z 6.2 and the feet stop 0.3 short of it, at 5.9, although the key is
    // held for 4 seconds.
    EXPECT_NEAR(Feet().z, 6.2 - 0.3, 0.05) << "at the shut door";
    EXPECT_NEAR(Feet().y, 0, 0.01);
    EXPECT_THAT(Heard(), ElementsAre("in study", "may unlock den"));
    EXPECT_FALSE(Visitor::Find("apple"));

    Engine().UnlockRoom("den");
    EXPECT_TRUE(Visitor::Find("apple"));
    Pass(0.6);
    EXPECT_NEAR(Visitor::Get("Leaf 1002").localRotation.Euler().y, 90, 0.01);
    visitor.WalkTo(Middle(2));
    // Heard() gives what has come in since it was last asked, so the two events from the study are
    // not listed again.
    EXPECT_THAT(Heard(), ElementsAre("may not unlock den", "in den"));
    EXPECT_FALSE(Visitor::Find("hall > Contents")) << "what is out of sight is switched off";

    // D stays down while S is held, so the push is slanting, backwards and to the right. At
    // heading 0 the right hand is towards negative x, hence the corner at x -1.7, z 6.7.
    user.KeyDown(Qt::Key_D);
    Hold(Qt::Key_S, 2);
    user.KeyUp(Qt::Key_D);
    EXPECT_LT(Feet().DistanceTo({-1.7, 0, 6.7}), 0.06) << "it has slid into the corner behind its right hand";
}

TEST_F(Walking, KeysRestWhileInputIsBlockedOrAFieldHasTheFocusOrWalkingIsOff) {
    Enter(Small());
    auto walked = [&] {
        const auto from = Feet();
        Hold(Qt::Key_Up, 0.2);
        return Feet().DistanceTo(from);
    };
    Input::SetBlocked(true);
    EXPECT_EQ(walked(), 0);
    // The block is lifted before the next hindrance is tried, otherwise it alone could explain the
    // next zero. The text field is destroyed for the same reason.
    Input::SetBlocked(false);

    auto& field = templates.Make(Template("Panel { TextInput { Component.onCompleted: forceActiveFocus() } }"), *stage.Top());
    EXPECT_EQ(walked(), 0);
    field.Destroy();
    Frames();

    Engine().SetPlayerMovementEnabled(false);
    EXPECT_EQ(walked(), 0);
    Engine().SetPlayerMovementSpeed(0.5);
    // At setting 0.5 the walk covers 3.5 a second, so 0.2 seconds give 0.7. Nothing but the new
    // speed has undone the switching off above.
    EXPECT_NEAR(walked(), 3.5 * 0.2, 0.08) << "a new speed switches walking on";
}

TEST_F(Walking, KeysDoOnlyWhatAFingerCouldDoOnTheControls) {
    Enter(Small());
    auto& controls = ShowControls();
    // Names what the two keys achieved: W has to move the feet by more than 0.01, Left has to
    // change the heading at all. With both working the answer is "walkturn"; an empty one means
    // that neither got through.
    auto keysDo = [&] {
        const auto feet = Feet();
        const double heading = Heading();
        Hold(Qt::Key_W, 0.1);
        Hold(Qt::Key_Left, 0.1);
        return std::string(Feet().DistanceTo(feet) > 0.01 ? "walk" : "") + (Heading() != heading ? "turn" : "");
    };
    EXPECT_EQ(keysDo(), "walkturn");
    controls.Find("move")->SetActive(false);
    EXPECT_EQ(keysDo(), "turn");
    controls.Find("move")->SetActive(true);
    controls.Find("swipe")->SetActive(false);
    EXPECT_EQ(keysDo(), "walk");
    controls.Find("swipe")->SetActive(true);
    templates.Make(Template("TouchArea { anchors.fill: parent }"), *stage.Top());
    EXPECT_EQ(keysDo(), "") << "under a veil";
}

TEST_F(Walking, OneFingerWalksWhileAnotherTurnsAndAThirdPressesAButton) {
    Enter(Small());
    auto& controls = ShowControls();
    int pauses = 0;
    static_cast<Button*>(controls.Find("pause"))->OnClick.Add({owner.get(), [&] { ++pauses; }});

    const auto stick = user.PointOf("stick"), swipe = user.PointOf("swipe");
    user.TouchDown(1, stick);
    // Screen y grows downwards, so taking 100 away pushes the stick forward.
    user.TouchTo(1, stick - QPoint(0, 100));
    Pass(0.2);
    EXPECT_GT(Feet().z, 0.3);
    EXPECT_EQ(Heading(), 0);

    user.TouchDown(2, swipe);
    user.TouchTo(2, swipe + QPoint(60, 0));
    Pass(0.2);
    const double turned = Heading();
    user.TouchDown(3, user.PointOf("pause"));
    user.TouchUp(3);
    Pass(0.2);
    EXPECT_EQ(pauses, 1);
    EXPECT_LT(turned, -5) << "to the right";
    // The first 0.2 seconds gave the angle in turned; the finger then rests for as long again and
    // the angle doubles, -8 becoming -16 for example. The press on the button in between must not
    // interrupt it.
    EXPECT_NEAR(Heading(), 2 * turned, 0.01) << "a resting finger goes on turning";
    EXPECT_LT(Feet().x, -0.05);

    // The turning finger goes up first, so that the heading stays put and can still be compared
    // with 2 * turned at the end.
    user.TouchUp(2);
    auto& veil = templates.Make(Template("TouchArea { anchors.fill: parent }"), *stage.Top());
    Pass(0.1);
    // Taken a moment after the veil went up, so that a last step before it took hold is not
    // counted.
    const auto veiled = Feet();
    Pass(0.2);
    EXPECT_EQ(Feet(), veiled) << "the thumb is still on the stick";
    veil.Destroy();
    Pass(0.1);
    // The first finger was neither lifted nor pressed anew: the walk resumes by itself once the
    // veil is gone.
    EXPECT_NE(Feet(), veiled);

    controls.SetActive(false); // under the first finger
    Pass(0.1);
    const auto feet = Feet();
    Pass(0.2);
    EXPECT_EQ(Feet(), feet);
    EXPECT_NEAR(Heading(), 2 * turned, 0.01);
    user.TouchUp(1);
}

TEST_F(Walking, AMouseTurnsAndTapsThroughTheControlsAndTheStickRemembersItsPlace) {
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("study")));
    auto* controls = &ShowControls();
    visitor.WalkTo(Middle(1));
    visitor.Tap("1");
    // Putting tapped back to null makes the second tap prove itself instead of passing on the
    // first one's result.
    EXPECT_TRUE(std::exchange(tapped, nullptr));

    auto& move = static_cast<Panel&>(*controls->Find("move"));
    const auto usualHome = move.Property("home");
    // The stick's home is in canvas units, so the marker's pixel position is divided by the scale:
    // pixel 300 at scale 2 would be 150.
    move.SetProperty("home", QPointF(visitor.PointOf(Visitor::Get("1"))) / device.Profile().CanvasScale());
    visitor.Tap("1");
    EXPECT_TRUE(tapped) << "under the stick itself";
    move.SetProperty("home", usualHome);

    controls->Find("swipe")->Get<SwipeZone>()->SetYInversion(true);
    user.FingerDown("swipe");
    user.FingerTo(user.Finger() + QPoint(0, -60));
    Pass(0.2);
    user.FingerUp();
    EXPECT_LT(Engine().GetPlayerRotation().Forward().y, -0.05);

    const auto home = user.PointOf("stick");
    // Presses inside the move zone, checks that the stick has jumped under the finger, drags up by
    // way and lets go. With way 0 it is a mere tap.
    const auto press = [&](QPoint at, int way) { // gives the point
        user.FingerDown("move", at);
        const auto point = user.Finger();
        EXPECT_EQ(user.PointOf("stick"), point);
        if (way) user.FingerTo(point - QPoint(0, way));
        user.FingerUp();
        return point;
    };
    auto* stick = controls->Find("move")->Get<Joystick>();
    // The first flag lets the stick come to the finger, the second lets it stay where it was last
    // dragged. With the second off it goes home on release.
    stick->SetIsDynamic(true, false);
    press({300, 300}, 60);
    EXPECT_EQ(user.PointOf("stick"), home);
    stick->SetIsDynamic(true, true);
    press({300, 300}, 0);
    EXPECT_EQ(user.PointOf("stick"), home) << "a tap is not meant for it";
    const auto place = press({600, 600}, 60);
    controls->Destroy();
    controls = &ShowControls();
    controls->Find("move")->Get<Joystick>()->SetIsDynamic(true, true);
    // These are new controls, so the place must have outlived the destroyed ones.
    EXPECT_EQ(user.PointOf("stick"), place);

    press({5, 1120}, 60);
    const auto lowerLeftOf = [&](const QString& name) {
        return user.PointOf(name, QPoint(0, int(static_cast<Panel&>(*controls->Find(name)).Size().height())));
    };
    EXPECT_EQ(lowerLeftOf("stick"), lowerLeftOf("move")) << "in a corner it is still seen whole";
    // Only the height changes, by half as much again (1200 would become 1800), so a place kept as
    // a plain distance from the top would no longer be in the corner.
    device.Resize({device.Profile().size.width(), device.Profile().size.height() * 3 / 2});
    Frames();
    EXPECT_EQ(lowerLeftOf("stick"), lowerLeftOf("move"));
}

TEST_F(Walking, WhoeverGetsOutOrWhereNoDoorLeadsIsSetBack) {
    Enter(Small());
    Pass(0.5);
    visitor.WalkTo({1.5, 0, 0});
    visitor.TurnTo({9, 0, 0});
    Hold(Qt::Key_W, 0.4);
    Pass(0.3);
    EXPECT_LT(Feet().DistanceTo(Middle(0)), 0.01) << "out through the gap, with no door used";

    // Each round first walks to the study, which makes the door between hall and study the last
    // one used. The player is then set back on its hall side, at z 1.1.
    for (const Vector3 astray : {Vector3{9, 0, 4}, Middle(3)}) { // outside; in a locked room
        visitor.WalkTo(Middle(1));
        PutAt(astray);
        Pass(0.3);
        EXPECT_LT(Feet().DistanceTo({0, 0, 1.1}), 0.01) << "before the last door";
        EXPECT_EQ(Engine().GetCurrentRoomAlias(), "hall");
        Pass(0.5);
    }
    PutAt(Middle(2));
    Pass(0.1);
    EXPECT_EQ(Engine().GetCurrentRoomAlias(), "study") << "no door joins hall and den: it is put beyond the hall's last door";
}

TEST_F(Walking, ARoomDoesNotStayCurrentAfterAPlacementInIt) {
    Enter(Small(ModeInfo(Mode::Exploration).SetStartRoom("den")));
    EXPECT_EQ(Engine().GetCurrentRoomAlias(), "study");
    Engine().SwitchMode(ModeInfo(Mode::EntirePalace));
    visitor.WalkTo(Middle(1));
    visitor.WalkTo(Middle(2));
    // Ends in the study after a visit to the den, so a den that stuck as the current room from its
    // time as start room would show here.
    visitor.WalkTo(Middle(1));
    EXPECT_EQ(Engine().GetCurrentRoomAlias(), "study");
}

TEST_F(Walking, TheEntranceIsFromTheHallElseFromThePreviousRoomElseInside) {
    Enter(Small(ModeInfo(Mode::Exploration), {"study", "attic", "shed"}));
    const struct {
        const char* room;
        double z, heading;
    } cases[] = {{"study", 1.1, 0}, {"shed", 13.7, 0}, {"attic", 15.7, 180}};
    for (const auto& [room, z, heading] : cases) {
        Engine().SwitchMode(ModeInfo(Mode::Exploration).SetStartRoom(room));
        EXPECT_NEAR(Feet().z, z, 0.01) << room;
        // Half a turn may come out as 180 or -180, which is the same direction, so the sign is
        // dropped.
        EXPECT_NEAR(std::abs(Heading()), heading, 0.01) << room;
    }
    Leave();
    // Only the den is unlocked this time, so there is no open room to enter it from. The player
    // starts inside at 7.3, which is 1.1 beyond the door at 6.2.
    Enter(Small(ModeInfo(Mode::Exploration).SetStartRoom("den"), {"den"}));
    EXPECT_NEAR(Feet().z, 7.3, 0.01);
    EXPECT_NEAR(Heading(), 0, 0.01) << "with its back to the locked door";
}

TEST_F(Walking, TheLiftCarriesThePlayerAndNeverLeavesItWithoutAWay) {
    Enter(Small());
    const auto& platform = Visitor::Get("Platform");
    visitor.WalkTo(platform.Position());
    Pass(2.5);
    // The feet stand 0.05 above the platform's own position: 3 over 2.95 at the top, 0.1 over 0.05
    // at the bottom.
    EXPECT_NEAR(Feet().y, 3, 0.02);
    visitor.WalkTo({0.5, 3, -1.4});
    Pass(1);
    EXPECT_NEAR(Feet().y, 3, 0.02);
    visitor.WalkTo(platform.Position());
    Pass(2.5);
    EXPECT_NEAR(Feet().y, 0.1, 0.02);

    // The lift was left at the bottom, and the player now appears upstairs without having ridden
    // it.
    PutAt({0.5, 3, -1.4});
    Pass(2);
    EXPECT_NEAR(platform.Position().y, 2.95, 1e-6) << "it comes to the player's floor";
    visitor.WalkTo(platform.Position());
    Engine().SwitchMode(ModeInfo(Mode::EntirePalace).SetMovePlayerOnModeSwitch(false));
    Pass(0.3);
    EXPECT_GT(Feet().y, 2.9) << "and stays under the player";
    PutAt({0.5, 3, -1.4});
    Engine().SwitchMode(ModeInfo(Mode::EntirePalace));
    // This switch does place the player, and the lift is back at the bottom at once, with no time
    // passed.
    EXPECT_NEAR(platform.Position().y, 0.05, 1e-6);
}

TEST_F(Walking, TheSixDoorsLastApproachedAreRememberedUntilAPlacement) {
    Enter(Small());
    // Kept as a reference, so the later checks read the log as it stands by then.
    const auto& log = Get<IDoorsController>()->DoorsLog();
    auto& door = *Visitor::Get("Door to study").Get<DoorComponent>();
    using enum DoorId;
    for (const auto id : {Door01, Door02, Door03, Door04, Door05, Door06, Door07}) door.OnApproach(id, RoomId::Room00, RoomId::Room01);
    // The newest comes first, and the seventh approach has pushed out Door01.
    EXPECT_THAT(log, ElementsAre(Door07, Door06, Door05, Door04, Door03, Door02));
    door.OnApproach(Door04, RoomId::Room00, RoomId::Room01);
    // A door approached again moves to the front instead of being listed twice. The full log also
    // gives up its oldest entry, Door02, so five are left.
    EXPECT_THAT(log, ElementsAre(Door04, Door07, Door06, Door05, Door03));
    Engine().SwitchMode(ModeInfo(Mode::EntirePalace));
    EXPECT_THAT(log, IsEmpty());
}

TEST_F(Walking, TheCompassFollowsItsTargetUntilTheVisitEnds) {
    struct Compass final : ICompassBehaviour {
        // QString::number() writes six significant digits, so the small error of a stored 4.2 does
        // not show in the text.
        void UpdateDirection(Vector3 target) override { calls += QString::number(target.z); }
        void Activate(bool state) override { calls += state ? "on" : "off"; }
        void Dispose() override { calls += "gone"; }
        QStringList calls;
    };
    // The test holds its own share, so the calls can still be read after the visit has ended.
    const auto compass = std::make_shared<Compass>();
    Enter(Small());
    Engine().SetCompassInstance(compass);
    Engine().SetCompassActive(true, {});
    Engine().SetCompassActive(true, Engine().GetFirstRoomPosition());
    Frames();
    Leave();
    // The exact list also shows what must not happen: the empty target gives no direction, and
    // switching on twice gives one "on".
    EXPECT_THAT(compass->calls, ElementsAre("on", "4.2", "gone"));
}
}
