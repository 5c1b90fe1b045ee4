/*
 * Plays whole visits to a palace through keys, mouse and fingers and checks where the player ends
 * up, what is shown and which events are raised. Most tests alter the data in palace, have Small
 * write it out as a bundle and then enter it; what is altered after that call does not reach the
 * visit. Note and On gather events as text in heard, and Heard gives what has come since it was
 * last read, so one check covers just the stretch after the one before. The last two tests enter
 * palaces that the build has made.
 */
#include "engine/files/preferences.h"
#include "engine/sound/audio_source.h"
#include "engine/space/physics.h"
#include "engine/space/space_camera.h"
#include "engine/space/space_picture.h"
#include "palace_engine/controls/joystick.h"
#include "palace_engine/controls/swipe_zone.h"
#include "palace_engine/current_visit.h"
#include "palace_engine/internal/doors/doors.h"
#include "tests/support/on_own_display.h"
#include "tests/support/palace_fixture.h"
#include "tests/support/small_palace.h"
#include "tests/support/stub_server.h"

using namespace palace_engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {
struct WalkAndRecall : PalaceTest {
    // Writes palace anew at each call, into the same folder as the call before. The hall is open
    // without being named in unlocked; by default the attic and the shed stay locked.
    Info Small(ModeInfo mode = ModeInfo(Mode::Exploration), QStringList unlocked = {"study", "den"}) {
        palace.Write(Storage::BundleFolder() + "/small");
        return {"1", "Small", AssetBundleInfo::FromId("small"), unlocked, mode};
    }

    void NoteVisits() {
        Note(Events::PalaceEnterComplete, "entered");
        Note(Events::PalaceEnterFail, "failed:");
        Note(Events::PalaceExitStart, "leaving");
        Note(Events::PalaceExitComplete, "left");
    }

    // The rooms stand in a row along z, pitch apart: 0 is the hall, 1 the study, 2 the den, 3 the
    // attic and 4 the shed. With a pitch of 4.2 the den's middle is at z 8.4.
    static Vector3 Middle(int room) { return {0, 0, room * SmallPalace::pitch}; }
    static Vector3 Feet() { return Visitor::Get("Player").Position(); }
    // Brought into -180 to 180, so that 350 reads as -10. A turn to the left counts up, one to the
    // right counts down.
    static double Heading() { return std::remainder(Engine().GetPlayerRotation().Euler().y, 360); }
    static QStringList Markers(const QString& room) { return Visitor::Texts(room + " > Contents"); }
    static QStringList Captions() { return Visitor::Texts("PoolCaptions"); }
    // The length of the clip that a thing plays; 0 while it is silent.
    static double Sounding(const QString& thing) {
        const auto& source = *Visitor::Get(thing).Get<AudioSource>();
        return source.IsPlaying() ? source.Clip().Length() : 0;
    }
    static QStringList Inventory() {
        QStringList aliases;
        for (const auto& item : Engine().GetInventoryItems()) aliases += item->Alias();
        return aliases;
    }

    void Hold(Qt::Key key, double seconds) {
        user.KeyDown(key);
        Pass(seconds);
        user.KeyUp(key);
        Pass(0.1);
    }

    // Through walls, as a fault of the physics would.
    void PutAt(Vector3 point) {
        Visitor::Get("Player").Get<CharacterBody>()->SetPosition(point);
        Pass(0.08);
    }

    // Stands 1 short of the room's middle, at z 3.2 for the study, and places in the order given.
    // The order matters where one item stands on another: marker 3 is there only once the tray has
    // been placed on 2.
    void PlaceAll(int room, const QStringList& markers) {
        visitor.WalkTo(Middle(room) - Vector3{0, 0, 1});
        for (const auto& marker : markers) Place("Contents > " + marker);
    }

    SmallPalace palace;
};

TEST_F(WalkAndRecall, KeysWalkAlongWallsAndThroughOpenDoorsButNotThroughLockedOnes) {
    Enter(Small(ModeInfo(Mode::Exploration), {"study"}));
    Note(Events::RoomChanged, "in");
    Note(Events::UnlockRoomAvailable, "may unlock");
    Note(Events::UnlockRoomUnavailable, "may not unlock");
    EXPECT_EQ(Engine().GetCurrentRoomAlias(), "hall");
    EXPECT_TRUE(Get<ui::IPalacePresence>()->IsInMemoryPalace());
    EXPECT_EQ(Visitor::Texts("hall"), QStringList{"HALL"});
    EXPECT_EQ(Visitor::Texts("den"), QStringList{"2. DEN"});

    // Four seconds are more than the way needs, so the player ends up leaning on the door, 0.3
    // before its face at z 6.2.
    Hold(Qt::Key_W, 4);
    EXPECT_NEAR(Feet().z, 6.2 - 0.3, 0.05) << "at the shut door";
    EXPECT_NEAR(Feet().y, 0, 0.01);
    EXPECT_THAT(Heard(), ElementsAre("in study", "may unlock den"));
    EXPECT_FALSE(Visitor::Find("apple"));

    Engine().UnlockRoom("den");
    EXPECT_TRUE(Visitor::Find("apple"));
    Pass(0.6);
    EXPECT_NEAR(Visitor::Get("Leaf 1002").localRotation.Euler().y, 90, 0.01);
    visitor.WalkTo(Middle(2));
    EXPECT_THAT(Heard(), ElementsAre("may not unlock den", "in den"));
    EXPECT_FALSE(Visitor::Find("hall > Contents")) << "what is out of sight is switched off";

    // Both keys are down for the 2 seconds. Looking along z, the right hand is towards lower x, so
    // back and right lead from the den's middle at z 8.4 to x -1.7 and z 6.7, each 1.7 away.
    user.KeyDown(Qt::Key_D);
    Hold(Qt::Key_S, 2);
    user.KeyUp(Qt::Key_D);
    EXPECT_LT(Feet().DistanceTo({-1.7, 0, 6.7}), 0.06) << "it has slid into the corner behind its right hand";
}

TEST_F(WalkAndRecall, KeysRestWhileInputIsBlockedOrAFieldHasTheFocusOrWalkingIsOff) {
    Enter(Small());
    auto walked = [&] {
        const auto from = Feet();
        Hold(Qt::Key_Up, 0.2);
        return Feet().DistanceTo(from);
    };
    Input::SetBlocked(true);
    EXPECT_EQ(walked(), 0);
    // Each hindrance is taken away before the next is tried, so that a zero can only come from the
    // one under test.
    Input::SetBlocked(false);

    auto& field = templates.Make(Template("Panel { TextInput { Component.onCompleted: forceActiveFocus() } }"), *stage.Top());
    EXPECT_EQ(walked(), 0);
    field.Destroy();
    Frames();

    Engine().SetPlayerMovementEnabled(false);
    EXPECT_EQ(walked(), 0);
    // The 0.5 is not the speed itself: the 0.7 expected in 0.2 seconds makes 3.5 a second.
    Engine().SetPlayerMovementSpeed(0.5);
    EXPECT_NEAR(walked(), 3.5 * 0.2, 0.08) << "a new speed switches walking on";
}

TEST_F(WalkAndRecall, KeysDoOnlyWhatAFingerCouldDoOnTheControls) {
    Enter(Small());
    auto& controls = ShowControls();
    // Tries W and then the left arrow and names what they did: "walkturn", "walk", "turn" or
    // nothing.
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

TEST_F(WalkAndRecall, OneFingerWalksWhileAnotherTurnsAndAThirdPressesAButton) {
    Enter(Small());
    auto& controls = ShowControls();
    int pauses = 0;
    static_cast<Button*>(controls.Find("pause"))->OnClick.Add({owner.get(), [&] { ++pauses; }});

    const auto stick = user.PointOf("stick"), swipe = user.PointOf("swipe");
    user.TouchDown(1, stick);
    user.TouchTo(1, stick - QPoint(0, 100));
    Pass(0.2);
    EXPECT_GT(Feet().z, 0.3);
    EXPECT_EQ(Heading(), 0);

    user.TouchDown(2, swipe);
    user.TouchTo(2, swipe + QPoint(60, 0));
    Pass(0.2);
    // Finger 2 does not move again, so the second 0.2 seconds add the same angle as the first and
    // the heading comes to twice turned. Meanwhile finger 3 presses the button and finger 1 goes
    // on walking, now off to the right, towards lower x.
    const double turned = Heading();
    user.TouchDown(3, user.PointOf("pause"));
    user.TouchUp(3);
    Pass(0.2);
    EXPECT_EQ(pauses, 1);
    EXPECT_LT(turned, -5) << "to the right";
    EXPECT_NEAR(Heading(), 2 * turned, 0.01) << "a resting finger goes on turning";
    EXPECT_LT(Feet().x, -0.05);

    user.TouchUp(2);
    // Finger 2 is lifted first, so the heading stays at twice turned to the end. The veil stops
    // the walk though finger 1 stays down, and once it is destroyed the walk goes on without a new
    // touch.
    auto& veil = templates.Make(Template("TouchArea { anchors.fill: parent }"), *stage.Top());
    Pass(0.1);
    const auto veiled = Feet();
    Pass(0.2);
    EXPECT_EQ(Feet(), veiled) << "the thumb is still on the stick";
    veil.Destroy();
    Pass(0.1);
    EXPECT_NE(Feet(), veiled);

    controls.SetActive(false); // under the first finger
    Pass(0.1);
    const auto feet = Feet();
    Pass(0.2);
    EXPECT_EQ(Feet(), feet);
    EXPECT_NEAR(Heading(), 2 * turned, 0.01);
    user.TouchUp(1);
}

TEST_F(WalkAndRecall, AMouseTurnsAndTapsThroughTheControlsAndTheStickRemembersItsPlace) {
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("study")));
    // A pointer, since the controls are destroyed and made anew below; whatever was got from the
    // old ones, such as stick, must then be got again.
    auto* controls = &ShowControls();
    visitor.WalkTo(Middle(1));
    visitor.Tap("1");
    EXPECT_TRUE(std::exchange(tapped, nullptr));

    auto& move = static_cast<Panel&>(*controls->Find("move"));
    const auto usualHome = move.Property("home");
    // Moves the stick right over the marker. The home is in canvas units, so the point in device
    // pixels is divided by the scale.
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
    // Presses at a point, checks that the stick has come there, and draws it up by way. With 0 it
    // is a mere tap.
    const auto press = [&](QPoint at, int way) { // gives the point
        user.FingerDown("move", at);
        const auto point = user.Finger();
        EXPECT_EQ(user.PointOf("stick"), point);
        if (way) user.FingerTo(point - QPoint(0, way));
        user.FingerUp();
        return point;
    };
    auto* stick = controls->Find("move")->Get<Joystick>();
    // The first flag lets the stick come to the finger, the second has it stay where it was last
    // used. With the second off it goes home on release; with both on, a drag moves its place,
    // even for controls made later, and a tap does not.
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
    EXPECT_EQ(user.PointOf("stick"), place);

    press({5, 1120}, 60);
    const auto lowerLeftOf = [&](const QString& name) {
        return user.PointOf(name, QPoint(0, int(static_cast<Panel&>(*controls->Find(name)).Size().height())));
    };
    EXPECT_EQ(lowerLeftOf("stick"), lowerLeftOf("move")) << "in a corner it is still seen whole";
    device.Resize({device.Profile().size.width(), device.Profile().size.height() * 3 / 2});
    Frames();
    EXPECT_EQ(lowerLeftOf("stick"), lowerLeftOf("move"));
}

TEST_F(WalkAndRecall, WhoeverGetsOutOrWhereNoDoorLeadsIsSetBack) {
    Enter(Small());
    Pass(0.5);
    visitor.WalkTo({1.5, 0, 0});
    visitor.TurnTo({9, 0, 0});
    Hold(Qt::Key_W, 0.4);
    Pass(0.3);
    EXPECT_LT(Feet().DistanceTo(Middle(0)), 0.01) << "out through the gap, with no door used";

    // The walk into the study makes its door the last one used, wherever the player then goes
    // astray. It is set back on the hall's side of that door, 1.1 from the middle, and the hall is
    // current.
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

TEST_F(WalkAndRecall, ARoomDoesNotStayCurrentAfterAPlacementInIt) {
    // The den is entered from the study, so the player starts in front of the den's door and the
    // study is current, not the start room.
    Enter(Small(ModeInfo(Mode::Exploration).SetStartRoom("den")));
    EXPECT_EQ(Engine().GetCurrentRoomAlias(), "study");
    Engine().SwitchMode(ModeInfo(Mode::EntirePalace));
    visitor.WalkTo(Middle(1));
    visitor.WalkTo(Middle(2));
    visitor.WalkTo(Middle(1));
    EXPECT_EQ(Engine().GetCurrentRoomAlias(), "study");
}

TEST_F(WalkAndRecall, TheEntranceIsFromTheHallElseFromThePreviousRoomElseInside) {
    Enter(Small(ModeInfo(Mode::Exploration), {"study", "attic", "shed"}));
    // The player stands 1.1 from a room's middle: 1.1 is in the hall, 13.7 in the attic (12.6 +
    // 1.1) looking on to the shed, and 15.7 in the shed (16.8 - 1.1) looking back to the attic,
    // since the den before the attic is locked.
    const struct {
        const char* room;
        double z, heading;
    } cases[] = {{"study", 1.1, 0}, {"shed", 13.7, 0}, {"attic", 15.7, 180}};
    for (const auto& [room, z, heading] : cases) {
        Engine().SwitchMode(ModeInfo(Mode::Exploration).SetStartRoom(room));
        EXPECT_NEAR(Feet().z, z, 0.01) << room;
        EXPECT_NEAR(std::abs(Heading()), heading, 0.01) << room;
    }
    Leave();
    // Neither the study nor the attic is open to come from, so the player starts inside the den:
    // 8.4 - 1.1 gives 7.3.
    Enter(Small(ModeInfo(Mode::Exploration).SetStartRoom("den"), {"den"}));
    EXPECT_NEAR(Feet().z, 7.3, 0.01);
    EXPECT_NEAR(Heading(), 0, 0.01) << "with its back to the locked door";
}

TEST_F(WalkAndRecall, ExploringShowsNearCaptionsWithTheirNotesAndOffersTheRoom) {
    Engine().SetNotesEnabled(true);
    // A note's flag is true when it is empty: FilledNote appears only when the bird's turns false.
    // Of the key's two numbers the last, 7, shows in the caption and takes the place of its usual
    // 1.
    Enter(Small(ModeInfo(Mode::Exploration), {"study"})
              .SetNotesInfo({{"key", true}, {"tray", true}, {"cup", true}, {"bird", true}})
              .SetItemsOverloadInfos({{"key", "Old key", 9, 7}}));
    Note(Events::RecreateSingleRoomAvailable, "may recall");
    Note(Events::RecreateSingleRoomUnavailable, "may not recall");
    On(Events::CaptionClicked, [&](const IItemData::Ptr& item) { heard.push_back(item->Alias().toStdString()); });
    Pass(1);
    EXPECT_THAT(Captions(), IsEmpty());

    visitor.WalkTo({0, 0, 3.2});
    Pass(0.6);
    EXPECT_THAT(Captions(), UnorderedElementsAre("7. Old key", "2. TRAY", "3. CUP", "4. BIRD"));
    visitor.Tap("4. BIRD");
    EXPECT_FALSE(Visitor::Find("FilledNote"));
    Engine().UpdateNotesInfo("bird", false);
    Frames();
    EXPECT_TRUE(Visitor::Find("FilledNote"));
    visitor.WalkTo(Middle(0));
    Pass(0.3);
    EXPECT_THAT(Captions(), IsEmpty());
    EXPECT_THAT(Heard(), ElementsAre("may recall study", "bird", "may not recall study"));

    Engine().SwitchMode(ModeInfo(Mode::Exploration).SetStartRoom("study"));
    Engine().SwitchMode(ModeInfo(Mode::EntirePalace).SetMovePlayerOnModeSwitch(false));
    visitor.WalkTo(Middle(1));
    Pass(1);
    EXPECT_THAT(Heard(), IsEmpty()) << "an offer does not outlive its mode";
}

TEST_F(WalkAndRecall, ATapCountsWhenItIsShortUnhinderedAndNotRightAfterAnother) {
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("study")));
    visitor.WalkTo({1.4, 0, 1});
    visitor.Tap("1");
    EXPECT_FALSE(tapped) << "through the wall beside the door";

    // Goes round by the hall's middle: from x 1.4 the straight way into the study leads to the
    // wall beside the door.
    visitor.WalkTo(Middle(0));
    visitor.WalkTo(Middle(1));
    visitor.TurnTo(Visitor::Get("1").Position());
    // Touches marker 1 after pause seconds, holds for held seconds, slips and lets go. The calls
    // close in on the limits: 0.75 seconds still count and 0.85 do not; 0.2 after the last touch
    // is enough and 0.07 too soon. The last call repeats a plain tap, so the refusals before it
    // leave no mark.
    auto counts = [&](double pause, double held, QPoint slip = {}) {
        tapped = nullptr;
        Pass(pause);
        user.TouchDown(1, visitor.PointOf(Visitor::Get("1")));
        Pass(held);
        user.TouchTo(1, user.Touch(1) + slip);
        user.TouchUp(1);
        return !!tapped;
    };
    EXPECT_TRUE(counts(0.2, 0.75));
    EXPECT_FALSE(counts(0.07, 0));
    EXPECT_FALSE(counts(0.2, 0.85));
    EXPECT_FALSE(counts(0.2, 0, {-200, 0}));
    EXPECT_FALSE(counts(0.2, 0, {15, 0})) << "it is a drag, though the number is still under the finger";
    EXPECT_TRUE(counts(0.2, 0));
}

TEST_F(WalkAndRecall, AHeldItemReportsHowLongAndWhyItEnded) {
    Enter(Small());
    visitor.WalkTo(Middle(1));
    visitor.TurnTo(Visitor::Get("bird").Position());
    IItemSpot::Ptr held;
    On(Events::ItemHoldStart, [&](const IItemSpot::Ptr& spot) { held = spot; });
    On(Events::ItemHoldCancelled, [&](const IItemSpot::Ptr&, double seconds, HoldCancelReason why) {
        heard.push_back(Format("{0} {1:F1}", why, seconds).toStdString());
    });
    // One way to end a hold for each reason, in the order of the list expected below: doing
    // nothing leaves it to TouchUp, then the finger moves off the item, the spot cancels, and the
    // mode change takes the item away. The mode change must be last, for after it there is no bird
    // to touch.
    const std::function<void()> ends[] = {[] {},
                                          [&] {
                                              user.TouchTo(1, {5, 5}), Frames();
                                          },
                                          [&] { held->CancelItemHold(); }, [&] { Engine().SwitchMode(ModeInfo(Mode::Creation)); }};
    for (const auto& end : ends) {
        Pass(0.2);
        user.TouchDown(1, visitor.PointOf(Visitor::Get("bird")));
        Pass(0.39);
        end();
        user.TouchUp(1);
    }
    EXPECT_THAT(Heard(), ElementsAre("Release 0.4", "MoveOut 0.4", "Manual 0.4", "NoItem 0.4"));
}

TEST_F(WalkAndRecall, ARoomIsRecalledWithWhatItsItemsCarryAndWrongItemsAreRefused) {
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("study")));
    Note(Events::RecreateSingleRoomComplete, "complete");
    On(Events::WrongItemNotPlaced, [&](const auto& item, const auto&) { heard.push_back("wrong " + item->Alias().toStdString()); });
    On(Events::InventoryItemsDeselected, [&](const auto&, ItemDeselectReason why) { heard.push_back(Format("{0}", why).toStdString()); });
    EXPECT_THAT(Inventory(), UnorderedElementsAre("key", "tray", "cup", "bird"));
    // Three markers for four places: 3 belongs on the tray, which is still to be placed, yet the
    // room's count has it already.
    EXPECT_THAT(Markers("study"), ElementsAre("1", "2", "4"));
    EXPECT_TRUE(Visitor::Find("bird holder > 4"));
    EXPECT_EQ(Engine().GetRoomLociCount("study"), 4);

    PlaceAll(1, {"2"});
    const auto tray = tapped;
    EXPECT_TRUE(Visitor::Find("tray > cup holder > 3"));
    // The key belongs on 1, so the cup is refused there and stays in the inventory. On 3 it is
    // right, and its selection ends because it has left the inventory.
    Place("1", "cup");
    Engine().SelectItem(InInventory("cup"));
    Place("3");
    EXPECT_THAT(Heard(), ElementsAre("wrong cup", "RemovedFromInventory"));

    // The cup stands on the tray, so cleaning the tray's spot returns both. They join at the end,
    // behind the key and the bird, which mid(2) skips.
    Engine().CleanSpotAndUpdateInventory(tray);
    EXPECT_EQ(Inventory().mid(2), QStringList({"tray", "cup"})) << "what stood in a holder on it comes back too";
    PlaceAll(1, {"1", "2", "3"});
    EXPECT_THAT(Heard(), IsEmpty());
    Place("4");
    EXPECT_THAT(Heard(), ElementsAre("complete study"));
    EXPECT_EQ(Engine().GetSpotRoom(tapped), "study");
    const auto visit = Get<ICurrentVisit>();
    EXPECT_EQ(Format("{0} {1} {2}", visit->PalaceId(), visit->Mode(), visit->ActiveRecreateRoomAlias()), "1 SingleRoom study");
}

TEST_F(WalkAndRecall, RoomsFollowEachOtherAndOneUnlockedMeanwhileJoinsAtTheEnd) {
    Note(Events::RecreateSequentialNextRoomWithItemsReady, "look");
    Note(Events::RecreateSequentialNextRoomRecreationReady, "recall");
    On(Events::RecreateSequentialActiveRoomComplete, [&](const QString& room, bool isLast) {
        // When the event comes, the next room is already the active one, hence "study False, now
        // den"; after the last room the attic stays active.
        heard.push_back(Format("{0} {1}, now {2}", room, isLast, Engine().GetActiveRecreateRoomAlias()).toStdString());
    });
    On(Events::RecreateSequentialComplete, [&](const QStringList& rooms) { heard.push_back(rooms.join('+').toStdString()); });
    int seenInRoom = 0;
    On(Events::RecreateSequentialPlayerIsInActiveRoom, [&] { ++seenInRoom; });
    Enter(Small(ModeInfo(Mode::Sequential).SetObservationTimeScaleFactor(1.5), {"study", "den", "shed"}));
    EXPECT_EQ(Engine().GetActiveRecreateRoomObservationTime(), 4);
    EXPECT_THAT(Captions(), UnorderedElementsAre("1. KEY", "2. TRAY", "3. CUP", "4. BIRD"));
    Pass(1);
    EXPECT_EQ(seenInRoom, 0);
    visitor.WalkTo(Middle(1));
    Pass(1);
    EXPECT_GT(seenInRoom, 0);
    EXPECT_FALSE(Visitor::Find("apple"));

    // Not among the rooms given on entry, so it joins the order at the end. The shed is given on
    // entry, yet takes no part in the sequence.
    Engine().UnlockRoom("attic");
    for (int room = 1; const auto& markers : {QStringList{"1", "2", "3", "4"}, {"5", "6"}, {"7"}}) {
        // In the first round the items are already on show and this call adds no second "look"; in
        // the later rounds it brings the room's items up. The recall is then started twice and
        // must be heard once.
        Engine().SequentialShowItemsInTheNextRoom(); // in the first room out of turn
        Engine().SequentialStartRecreationInTheNextRoom();
        Engine().SequentialStartRecreationInTheNextRoom();
        EXPECT_EQ(Engine().InventoryItemsCount(), markers.size());
        EXPECT_THAT(Captions(), IsEmpty());
        PlaceAll(room++, markers);
    }
    EXPECT_THAT(Heard(), ElementsAre("look", "recall", "study False, now den", "look", "recall", "den False, now attic", "look", "recall",
                                     "attic True, now attic", "study+den+attic"));
}

TEST_F(WalkAndRecall, ASequenceWithoutAnOpenRoomChangesNothingAndFailsAnEntry) {
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("study")));
    EXPECT_THROW(Engine().SwitchMode(ModeInfo(Mode::Sequential).SetSpecificSequentialRooms({"attic"})), NoRoomToRecallException);
    EXPECT_EQ(Engine().CurrentMode(), Mode::SingleRoom);
    EXPECT_EQ(Engine().InventoryItemsCount(), 4);
    Leave();

    NoteVisits();
    // An entry has no earlier mode to fall back on, so the lack that only threw above now fails
    // the whole visit.
    Enter(Small(ModeInfo(Mode::Sequential), {"shed"}));
    EXPECT_THAT(Heard(), ElementsAre(HasSubstr("no open room"), "leaving", "left"));
}

TEST_F(WalkAndRecall, TheEntirePalaceCountsEachRoomOnceAndTakesTheAppsOrder) {
    // The list's order replaces the palace's: the den comes first and so becomes "1. Lair", and
    // the study is 2. Both are open by their true flag though only the shed is among the unlocked,
    // and their 2 and 4 items make the 6 below.
    Enter(Small(ModeInfo(Mode::EntirePalace), {"shed"}).SetRoomsOverloadInfos({{"den", "Lair", true}, {"study", "Office", true}}));
    Note(Events::RecreateEntirePalaceRoomComplete, "room");
    Note(Events::RecreateEntirePalaceComplete, "all");
    EXPECT_EQ(Engine().GetRoomNumber("study"), 2);
    EXPECT_TRUE(Visitor::Find("1. Lair"));
    EXPECT_THAT(printed, Contains(HasSubstr("no info about a room with the alias: attic")));
    EXPECT_THAT(printed, testing::Not(Contains(HasSubstr("alias: hall")))) << "the app is not expected to know it";
    EXPECT_EQ(Engine().InventoryItemsCount(), 6);

    PlaceAll(2, {"5", "6"});
    // Placing 6 again completes the den a second time, which must not be reported again.
    Engine().CleanSpotAndUpdateInventory(tapped);
    Place("6");
    EXPECT_THAT(Heard(), ElementsAre("room den False"));
    PlaceAll(1, {"2"});
    Engine().InstantModeComplete();
    EXPECT_THAT(Heard(), ElementsAre("room study True", "all"));
}

TEST_F(WalkAndRecall, CreationTakesAnyItemThatFitsWithItsHolderAndEndsWithAllInTheirPlaces) {
    Enter(Small(ModeInfo(Mode::Creation), {"study"}));
    Note(Events::RecreateCreationComplete, "complete");
    On(Events::TooBigItemNotPlaced, [&](const auto&, const auto&) { heard.push_back("too big"); });
    IItemSpot::Ptr placedOn;
    On(Events::ItemPlaced, [&](const auto&, const auto& spot) { placedOn = spot; });
    visitor.WalkTo({0, 0, 3.2});
    EXPECT_THAT(Markers("study"), ElementsAre("S", "L", "M"));
    EXPECT_FALSE(Visitor::Find("bird holder"));

    Place("S", "bird");
    Place("L", "bird");
    EXPECT_TRUE(Visitor::Find("tray spot > bird holder > bird"));
    Engine().CleanSpotAndUpdateInventory(placedOn);
    EXPECT_FALSE(Visitor::Find("bird holder"));
    // The tray brings a spot S of its own. The key and the cup end up in each other's places, yet
    // with all four items placed the mode is complete; the exploration afterwards shows them back
    // at their own.
    Place("L", "tray");
    Place("tray > S", "key");
    Place("S", "cup");
    Place("M", "bird");
    EXPECT_THAT(Heard(), ElementsAre("too big", "complete"));

    Engine().SwitchMode(ModeInfo(Mode::Exploration));
    EXPECT_TRUE(Visitor::Find("key spot > key"));
    EXPECT_TRUE(Visitor::Find("tray spot > tray > cup holder > cup"));
    EXPECT_FALSE(Visitor::Find("key spot > cup holder"));
}

TEST_F(WalkAndRecall, RandomizingSwapsItemsOfOneSizeAndASecondSpotGetsACopy) {
    palace.Named("hat spot").itemSpot->originalItem = 10101; // a second tray
    std::set<QString> onKeySpot;
    // The draw is random, so visits are repeated, 40 at most, until two different items have stood
    // on the key's spot. The bird must keep its own spot in each of them.
    for (int visit = 0; visit < 40 && onKeySpot.size() < 2; ++visit) {
        Enter(Small().RandomizeItems());
        for (const auto* item : {"key", "apple", "pear"})
            if (Visitor::Find(QString("key spot > ") + item)) onKeySpot.insert(item);
        EXPECT_TRUE(Visitor::Find("bird spot > bird"));
        Leave();
    }
    EXPECT_EQ(onKeySpot.size(), 2);

    Enter(Small().SetAllRoomsUnlocked());
    visitor.WalkTo(Middle(2));
    EXPECT_TRUE(Visitor::Find("study > tray > cup holder > cup"));
    EXPECT_TRUE(Visitor::Find("attic > tray > cup holder > cup > Picture"));
}

TEST_F(WalkAndRecall, HintsGrowWithTheDistanceAndAVisitStartsWithoutThem) {
    // The second round proves that hints switched on in the first are not carried over.
    for (int visit = 0; visit < 2; ++visit) {
        Enter(Small(ModeInfo(Mode::EntirePalace)));
        EXPECT_FALSE(Visitor::Find("Hint"));
        Engine().SetSpotHintsVisible(true);
        const auto& hint = Visitor::Get("key spot > Hint");
        EXPECT_NEAR(hint.localScale.x, 2.6, 0.05);
        visitor.WalkTo({0, 0, 4.9});
        EXPECT_EQ(hint.localScale.x, 1);
        Leave();
    }
}

TEST_F(WalkAndRecall, OtherMusicPlaysWhileItemsWaitThroughThePalacesOwnMixer) {
    const AudioClip puzzle(std::vector<qint16>(800, 2), 1, 8000);
    Engine().SetPuzzleMusic(puzzle);
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("den")).SetAudioSettings(true, false));
    const auto& music = *Visitor::Get("Music").Get<AudioSource>();
    Pass(1.1);
    EXPECT_EQ(music.Clip(), puzzle);
    EXPECT_EQ(music.AudibleVolume(), 1);

    Engine().InstantModeComplete();
    Pass(0.3);
    EXPECT_LT(music.Volume(), 0.5);
    Pass(0.9);
    EXPECT_EQ(music.Clip().Length(), 1);
    Engine().OverrideDefaultVolume(0.5);
    EXPECT_NEAR(music.AudibleVolume(), 0.01, 1e-6);
    // Resetting the volume must not bring back music that is switched off.
    Engine().SetMusicEnabled(false);
    Engine().ResetDefaultVolume();
    EXPECT_EQ(music.AudibleVolume(), 0);
}

TEST_F(WalkAndRecall, TheCompassFollowsItsTargetUntilTheVisitEnds) {
    struct Compass final : ICompassBehaviour {
        void UpdateDirection(Vector3 target) override { calls += QString::number(target.z); }
        void Activate(bool state) override { calls += state ? "on" : "off"; }
        void Dispose() override { calls += "gone"; }
        QStringList calls;
    };
    const auto compass = std::make_shared<Compass>();
    Enter(Small());
    Engine().SetCompassInstance(compass);
    // Without a target no direction is given. The second call sets one, but the compass is on
    // already and is not activated again, so the list has one "on". Leaving disposes of it without
    // an "off" first.
    Engine().SetCompassActive(true, {});
    Engine().SetCompassActive(true, Engine().GetFirstRoomPosition());
    Frames();
    Leave();
    EXPECT_THAT(compass->calls, ElementsAre("on", "4.2", "gone"));
}

TEST_F(WalkAndRecall, TheLiftCarriesThePlayerAndNeverLeavesItWithoutAWay) {
    Enter(Small());
    const auto& platform = Visitor::Get("Platform");
    // Standing on the platform is enough to start it, and within 2.5 seconds the player is 3 up.
    // The platform's position lies 0.05 below the feet on it: 2.95 for feet at 3, 0.05 for feet at
    // 0.1.
    visitor.WalkTo(platform.Position());
    Pass(2.5);
    EXPECT_NEAR(Feet().y, 3, 0.02);
    visitor.WalkTo({0.5, 3, -1.4});
    Pass(1);
    EXPECT_NEAR(Feet().y, 3, 0.02);
    visitor.WalkTo(platform.Position());
    Pass(2.5);
    EXPECT_NEAR(Feet().y, 0.1, 0.02);

    PutAt({0.5, 3, -1.4});
    Pass(2);
    EXPECT_NEAR(platform.Position().y, 2.95, 1e-6) << "it comes to the player's floor";
    visitor.WalkTo(platform.Position());
    // Without a move of the player the mode change must leave the lift where it is. Further below
    // the same change does move the player, and the lift is at the bottom at once.
    Engine().SwitchMode(ModeInfo(Mode::EntirePalace).SetMovePlayerOnModeSwitch(false));
    Pass(0.3);
    EXPECT_GT(Feet().y, 2.9) << "and stays under the player";
    PutAt({0.5, 3, -1.4});
    Engine().SwitchMode(ModeInfo(Mode::EntirePalace));
    EXPECT_NEAR(platform.Position().y, 0.05, 1e-6);
}

TEST_F(WalkAndRecall, AClickPlaysWhatTheSceneHasWiredToIt) {
    Enter(Small());
    visitor.Tap("Bell");
    // The checks follow one timeline from the tap: at 0.2 seconds the particle is out and the bell
    // is lifted, at 0.6 the particle is gone and the card half transparent, and by 1.2 the ghost
    // has appeared and the bell is back at 1.4.
    Pass(0.2);
    EXPECT_TRUE(Visitor::Find("Bell > Particle"));
    EXPECT_GT(Visitor::Get("Bell").localPosition.y, 1.45);
    Pass(0.4);
    EXPECT_FALSE(Visitor::Find("Bell > Particle"));
    EXPECT_FALSE(Visitor::Find("Ghost"));
    EXPECT_EQ(Visitor::Get("Bell > Card").look.tint.a, 0.5);
    Pass(0.6);
    EXPECT_TRUE(Visitor::Find("Ghost"));
    EXPECT_NEAR(Visitor::Get("Bell").localPosition.y, 1.4, 1e-6);
}

TEST_F(WalkAndRecall, ADoorSoundsWhenItSwingsOpenAndAnItemWhenItIsPlaced) {
    for (int id = 100; const auto* name : {"Door to study", "Door to den", "key"}) {
        auto& node = palace.Named(name);
        node.id = id++;
        node.audioSource = {.clip = "ding.wav"};
        (node.item ? node.item->audioSourceItemPlaced : node.doorAnimation->openDoorSoundSource) = node.id;
    }
    Enter(Small(ModeInfo(Mode::Exploration).SetStartRoom("study"), {"study"}));
    // Neither length can be below 0, so a sum of 0 means that both are silent.
    EXPECT_EQ(Sounding("Door to study") + Sounding("key"), 0) << "one stood open from the start, the other is only on show";
    Engine().UnlockRoom("den");
    EXPECT_EQ(Sounding("Door to den"), 0.25);

    Engine().SwitchMode(ModeInfo(Mode::SingleRoom).SetStartRoom("study"));
    PlaceAll(1, {"1"});
    EXPECT_EQ(Sounding("key"), 0.25);
}

TEST_F(WalkAndRecall, AThingSoundsItsClipsInTurnWhenItIsTouchedAndAClickPlaysADoorsSounds) {
    using records::scene::Action;
    auto chimes = SmallPalace::Volume("Chimes", {1, 0, -1}, {0.2f, 2, 0.2f});
    chimes.id = 100;
    chimes.audioSource.emplace();
    chimes.itemSound = {100, {"ding.wav", "music.wav"}};
    auto knocker = SmallPalace::Volume("Knocker", {-0.9f, 1.4f, 1.7f}, {0.3f, 0.3f, 0.3f}, records::scene::InteractableLayer);
    // The click on the knocker is aimed at 5, and 5 is the number in the bell's doorSound. So the
    // sound comes from the bell, and a tap on the knocker takes the bell from ding.wav to
    // music.wav.
    knocker.clickable.emplace().onClick.push_back({5, Action::PlayCloseSound});
    auto& bell = palace.Named("Bell");
    bell.audioSource.emplace();
    bell.doorSound = {5, "ding.wav", "music.wav"};
    bell.clickable->onClick[0].action = Action::PlayOpenSound;
    // The reference bell points into palace, so it is altered before the children grow, which may
    // move the nodes.
    palace.top.children.insert(palace.top.children.end(), {chimes, knocker});
    Enter(Small());

    visitor.Tap("Bell");
    EXPECT_EQ(Sounding("Bell"), 0.25);
    visitor.Tap("Knocker");
    EXPECT_EQ(Sounding("Bell"), 1);

    std::vector<double> sounded;
    // Each PutAt lets 0.08 seconds pass, so from touch to touch it is 0.16 plus the pause: 0.46
    // outlasts the 0.25 of ding.wav, 0.16 falls within the 1 second of music.wav, and a further
    // 1.16 is past its end, where the row of clips begins anew.
    for (const double pause : {0., 0.3, 0., 1.}) {
        PutAt(Middle(0));
        Pass(pause);
        PutAt({1, 0, -1});
        sounded.push_back(Sounding("Chimes"));
    }
    EXPECT_THAT(sounded, ElementsAre(0.25, 1, 1, 0.25)) << "a touch while it sounds counts for nothing";
}

TEST_F(WalkAndRecall, AnItemInTheMiddleOfTheViewIsAnnouncedAndShowsItsCaption) {
    palace.Named("key spot").position.y = 1.4f;
    Enter(Small());
    // In this mode nearness alone shows nothing: the caption needs the item in the middle of the
    // view. The hover events carry the id of the item on show, 10100 for the key.
    Engine().SetCaptionsMode(CaptionsMode::Hover, true);
    visitor.WalkTo(Middle(1));
    On(Events::ItemHover, [&](const auto& spot) { heard.push_back(Format("on {0}", spot->VisibleItemId()).toStdString()); });
    On(Events::ItemHoverOut, [&](const auto& spot) { heard.push_back(Format("off {0}", spot->VisibleItemId()).toStdString()); });
    EXPECT_THAT(Captions(), IsEmpty());

    visitor.TurnTo(Visitor::Get("key").Position());
    Pass(0.6);
    EXPECT_THAT(Captions(), ElementsAre("1. KEY"));
    visitor.TurnTo(Middle(0));
    Pass(0.3);
    EXPECT_THAT(Captions(), IsEmpty());
    EXPECT_THAT(Heard(), ElementsAre("on 10100", "off 10100"));
}

TEST_F(WalkAndRecall, ASceneBringsItsOwnPlayerMarkersAndUprightSigns) {
    auto marker = SmallPalace::Volume("Flag", {}, {0.4f, 0.4f, 0.4f}, records::scene::InteractableLayer);
    marker.id = 100;
    marker.active = false;
    // The three numbers are the ids of the children below: the number's text, the cloth that takes
    // the colour, and the streamer that shows with the hints. The second colour is the cloth's
    // while the marker is selected.
    marker.spotMarker = {101, 102, 103, "#FFFFFF", "#FF0000", true};
    marker.children = {{.name = "Number", .id = 101, .label = {{.color = "#000000"}}},
                       {.name = "Cloth", .id = 102, .sprite = {{"picture.png", 0.3f, 0.3f}}},
                       {.name = "Streamer", .id = 103}};
    palace.top.children.push_back(marker);
    // The hero's own turn does not count: on entry the heading is 0 in spite of the 90 here, and
    // the cape is found on the player.
    palace.top.children.push_back(
        {.name = "Hero", .id = 104, .position = {1, 0, 1}, .rotation = {0, 90, 0}, .children = {{.name = "Cape"}}});
    palace.top.palace->spotMarkerSurface = 100;
    palace.top.palace->player = 104;
    palace.Named("pear spot").itemSpot->spotType = int(ItemSpotType::Wall);
    palace.Named("den").children.back().roomSign->isVertical = true;
    Note(Events::RecreateSingleRoomComplete, "complete");

    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("den")));
    EXPECT_TRUE(Visitor::Find("Player > Cape"));
    EXPECT_NEAR(Heading(), 0, 0.01);
    // The number, an empty line and one line for each letter make five lines, hence a height over
    // four times that of the study's level sign.
    EXPECT_EQ(Visitor::Get("den > Sign").look.text, "2\n \nD\nE\nN");
    EXPECT_GT(Visitor::Get("den > Sign").look.size.height(), 4 * Visitor::Get("study > Sign").look.size.height());
    EXPECT_TRUE(Visitor::Find("pear spot > Marker")) << "for walls it has none of its own";
    EXPECT_FALSE(Visitor::Find("Streamer"));
    Engine().SetSpotHintsVisible(true);
    EXPECT_TRUE(Visitor::Find("apple spot > Flag > Streamer"));

    visitor.WalkTo(Middle(2));
    visitor.Tap("apple spot > Flag");
    Engine().SetMarkerSelected(tapped, true);
    EXPECT_EQ(Visitor::Get("Flag > Cloth > Card").look.tint, Color::FromRgb(0xFF0000));
    EXPECT_THAT(Markers("den"), ElementsAre("1", "2"));
    Place("apple spot > Flag");
    Place("pear spot > Circle");
    EXPECT_THAT(Heard(), ElementsAre("complete den"));
}

TEST_F(WalkAndRecall, TheSixDoorsLastApproachedAreRememberedUntilAPlacement) {
    Enter(Small());
    const auto& log = Get<IDoorsController>()->DoorsLog();
    auto& door = *Visitor::Get("Door to study").Get<DoorComponent>();
    using enum DoorId;
    // The newest stands first and a seventh pushes out the oldest, Door01. Approached again,
    // Door04 moves to the front instead of standing twice, and Door02, the oldest of the full
    // list, goes as well: five are left.
    for (const auto id : {Door01, Door02, Door03, Door04, Door05, Door06, Door07}) door.OnApproach(id, RoomId::Room00, RoomId::Room01);
    EXPECT_THAT(log, ElementsAre(Door07, Door06, Door05, Door04, Door03, Door02));
    door.OnApproach(Door04, RoomId::Room00, RoomId::Room01);
    EXPECT_THAT(log, ElementsAre(Door04, Door07, Door06, Door05, Door03));
    Engine().SwitchMode(ModeInfo(Mode::EntirePalace));
    EXPECT_THAT(log, IsEmpty());
}

TEST_F(WalkAndRecall, ADamagedPalaceFailsWithItsCauseAndTheNextOneIsEntered) {
    NoteVisits();
    // Each case has a text to be found in the reported cause and a change that brings it about.
    // The changes act on palace one at a time, since it is made whole again after each; otherwise
    // an earlier damage could hide a later one.
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"Palace game object not found", [&] { palace.top.name = "House"; }},
        {"PalaceData not found", [&] { palace.top.palace.reset(); }},
        {"lacks gone.png", [&] { palace.Named("hat").item->iconSprite = "gone.png"; }},
        {"music.wav is damaged", [&] { palace.Named("hat").item->iconSprite = "music.wav"; }},
        {"one id or alias", [&] { palace.Named("den").room->alias = "study"; }},
        {"ItemData not found by id: 7", [&] { palace.Named("hat spot").itemSpot->originalItem = 7; }},
    };
    for (const auto& [cause, damage] : cases) {
        damage();
        Enter(Small());
        EXPECT_THAT(Heard(), ElementsAre(HasSubstr(cause), "leaving", "left"));
        EXPECT_FALSE(Space::Now());
        palace = {};
    }
    Enter(Small());
    EXPECT_THAT(Heard(), ElementsAre("entered"));
}

TEST_F(WalkAndRecall, ACancelOrAnExitAtAnyMomentOfEnteringLeavesOnce) {
    NoteVisits();
    // An even number exits and an odd one cancels, after half as many frames: 6 exits after 3, 7
    // cancels after 3. So each moment from 0 to 4 frames is tried in both ways.
    for (int frames = 0; frames < 10; ++frames) {
        SCOPED_TRACE(frames);
        Engine().EnterPalace(Small());
        Frames(frames / 2, frame);
        Await([&] {
            frames % 2 ? Engine().CancelEntering() : Engine().Exit();
            Engine().Exit();
            Engine().EnterPalace(Small()); // too early
        });
        Pass(0.3);
        EXPECT_THAT(Heard(), ElementsAre("leaving", "left"));
        EXPECT_FALSE(Space::Now());
        EXPECT_FALSE(Get<IAssetsController>()->CheckBundleLoadedOrLoading("small"));
    }
}

TEST_F(WalkAndRecall, ADownloadIsCancelledAndEnteredAgain) {
    StubServer server;
    auto info = Small();
    const auto packed = Bundle::Pack(Storage::BundleFolder() + "/small");
    // The server stops at half the body, which keeps the download under way for as long as the
    // cancel needs. With -1 it sends everything.
    server.answers["/small"] = {.body = packed, .sends = packed.size() / 2};
    info.assetBundleInfo = AssetBundleInfo::FromUrlCached(server.Url("/small"), 1);
    NoteVisits();
    double progress = 0;
    On(Events::PalaceEnterProgress, [&](const AssetBundleInfo::Ptr& bundle) { progress = bundle->LoadingProgress; });

    Engine().EnterPalace(info);
    FramesUntil([&] { return progress > 0; });
    Await([] { Engine().CancelEntering(); });
    EXPECT_EQ(Web::InFlight(), 0);
    server.answers["/small"].sends = -1;
    Enter(info);
    EXPECT_THAT(Heard(), ElementsAre("leaving", "left", "entered"));
}

TEST_F(WalkAndRecall, AFailureWhileLeavingDoesNotKeepThePalace) {
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("study")));
    bool fails = true;
    auto fail = [&] {
        if (fails) throw std::runtime_error("a listener's fault");
    };
    // Each of these listeners throws when its event comes. The den is on offer by the time of
    // Leave, so withdrawing the offer is among the steps that can fail; the visit has to end all
    // the same, and the fault is printed.
    On(Events::InventoryChanged, fail);
    On(Events::PlayerDeactivated, fail);
    On(Events::RecreateSingleRoomUnavailable, [&](const QString&) { fail(); });
    visitor.WalkTo(Middle(2)); // which is offered
    Pass(1.1);
    Leave();
    EXPECT_THAT(printed, Contains(HasSubstr("a listener's fault")));
    fails = false;
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("den")));
    EXPECT_THAT(Inventory(), UnorderedElementsAre("apple", "pear"));
    Note(Events::RecreateSingleRoomComplete, "recalled");
    PlaceAll(2, {"1", "2"});
    EXPECT_THAT(Heard(), ElementsAre("recalled den"));
}

TEST_F(WalkAndRecall, AFailureWhileAnEntryIsAnnouncedLeadsOutAndTheNextSucceeds) {
    bool fails = true;
    On(Events::PalaceEnterStart, [&](const ModeInfo&) {
        if (fails) throw std::runtime_error("a listener's fault");
    });
    NoteVisits();
    Enter(Small());
    EXPECT_THAT(Heard(), ElementsAre(HasSubstr("a listener's fault"), "leaving", "left"));
    fails = false;
    Enter(Small());
    EXPECT_THAT(Heard(), ElementsAre("entered"));
}

TEST_F(WalkAndRecall, FiftyVisitsAndARestartInTheMiddleOfOneLeaveNothingBehind) {
    // Counts what a visit could leave running: routines, tweens, update listeners and the children
    // of the top. The short pass lets what is just ending come to its end.
    auto whatRuns = [&] {
        Pass(0.1);
        return std::vector{stage.routines.Count(), stage.tweens.Count(), stage.OnUpdate.Count(), stage.OnFixedUpdate.Count(),
                           stage.Top()->Children().size()};
    };
    Enter(Small());
    Leave();
    // The first visit prepares things that stay, so the measure for the others is taken after it,
    // once fewer than two routines run.
    FramesUntil([&] { return stage.routines.Count() < 2; }); // the templates are prepared
    const auto atRest = whatRuns();
    for (int visit = 0; visit < 50; ++visit) {
        // The shift binds last: 2 << (visit % 5) gives 2, 4, 8, 16 and 32 in turn, one mode after
        // another.
        Enter(Small(ModeInfo(Mode(2 << visit % 5)).SetStartRoom("study")));
        Engine().SetSpotHintsVisible(true);
        // Weak pointers do not keep the objects alive; if one has not expired after Leave,
        // something still holds a part of the old visit.
        const auto player = Visitor::Get("Player").Weak();
        const std::weak_ptr<Object> spot = Visitor::Get("key spot").Get<Behaviour>()->shared_from_this();
        Leave();
        ASSERT_EQ(whatRuns(), atRest) << visit;
        ASSERT_TRUE(player.expired() && spot.expired()) << visit;
    }

    Enter(Small(ModeInfo(Mode::EntirePalace)));
    PlaceAll(1, {"1"});
    // The item is held past the end of its visit. The engine has to pass over it and its spot in
    // the new one: the inventory stays at 0, while the item itself can still tell its name.
    const auto item = InInventory("cup");
    stage.ReloadScene([&] { Stop(); });
    Frames();
    EXPECT_FALSE(Space::Now());
    StartEngine();
    Enter(Small());
    Engine().TryPlaceItemToSpot(item, tapped); // both are of the visit that is over
    Engine().CleanSpotAndUpdateInventory(tapped);
    EXPECT_EQ(item->GetName(), "CUP");
    EXPECT_EQ(Engine().InventoryItemsCount(), 0);
}

TEST_F(WalkAndRecall, ASourceOfSoundKeepsTheStagesTimeAndWaitsDuringAPause) {
    const auto source = Make<AudioSource>();
    source->OnEnd.Add({owner.get(), [&] { heard.push_back("end"); }});
    source->Play(AudioClip(std::vector<qint16>(8000), 1, 8000));
    Frames(1, 0.25);
    audio.SetPaused(true);
    Frames(1, 5);
    EXPECT_EQ(source->AudibleVolume(), 0);
    audio.SetPaused(false);
    source->SetLoop(true);
    Frames(1, 1.25);
    EXPECT_EQ(source->Position(), 0.5);
    source->SetLoop(false);
    // From 0.5 the first of the three frames reaches the end at 1; the two after it must not
    // report it again.
    Frames(3, 0.5);
    EXPECT_THAT(Heard(), ElementsAre("end"));
    EXPECT_FALSE(source->IsPlaying());
}

// The app's own palaces, as the build has made them.
struct WalkAndRecallOurPalaces : WalkAndRecall {
    static QString Built(const QString& path) { return QCoreApplication::applicationDirPath() + '/' + path; }

    // A link lets the built bundle be found by its id without a copy. If one is already there,
    // QFile::link fails and the old one serves.
    static Info TownHouse(ModeInfo mode) {
        QFile::link(Built("bundles/town-house"), Storage::BundleFolder() + "/town-house");
        return {"1", "The town house", AssetBundleInfo::FromId("town-house"), {"cloakroom"}, mode};
    }

    // One finger holds the stick forward, the other steers.
    void SteerTo(Vector3 point) {
        const auto stick = user.PointOf("stick"), swipe = user.PointOf("swipe");
        auto way = [&] { return point - Feet(); };
        user.TouchDown(1, stick);
        user.TouchDown(2, swipe);
        user.TouchTo(1, stick - QPoint(0, 25));
        // 60 rounds of 0.12 seconds make 7.2 seconds at most. If the point is not within 0.4 by
        // then, the loop ends silently, and it is for the caller to check where the player has got
        // to.
        for (int turns = 0; turns < 60 && way().Length() > 0.4; ++turns) {
            // The angle to the point by the shorter way round, left being positive. It moves the
            // finger 8 pixels for each degree: 10 degrees to the left put it 80 to the left, and
            // beyond about 31 degrees it stays at 250. So the turn grows gentler as the heading
            // comes right.
            const double left = std::remainder(Quaternion::Facing(way()).Euler().y - Heading(), 360);
            user.TouchTo(2, swipe - QPoint(std::clamp(int(left * 8), -250, 250), 0));
            Pass(0.12);
        }
        user.TouchUp(1);
        user.TouchUp(2);
        Pass(0.1);
    }

    // Takes the markers from 1 upwards until nothing waits in the inventory, so they have to be
    // within reach of where the player stands. The loop ends only by the inventory shrinking with
    // the placements.
    void RecallFromHere() {
        for (int number = 1; Engine().InventoryItemsCount() > 0; ++number) Place(QString::number(number));
    }
};

TEST_F(WalkAndRecallOurPalaces, FromTheTownHouseToTheLighthouse) {
    Enter(TownHouse(ModeInfo(Mode::Exploration)));
    Note(Events::RoomChanged, "in");
    Note(Events::UnlockRoomAvailable, "may unlock");
    Note(Events::RecreateSingleRoomComplete, "recalled");
    ShowControls();
    // Two legs, so that the player first lines up with the cloakroom at z 3.2 and then goes in
    // along x.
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
    EXPECT_THAT(Heard(), ElementsAre("recalled cloakroom", "in hall", "may unlock kitchen"));
    Leave();

    StubServer server;
    const auto packed = Storage::Read(Built("content/palaces/lighthouse.bundle")).value();
    server.answers["/lighthouse"] = {.body = packed, .sends = packed.size() / 2};
    // The cabin is the start room but is entered from the boathouse, by the lift. So "in
    // boathouse" is heard during the entry, before "entered", and the ride brings "in
    // keepers-cabin".
    const Info lighthouse("2", "The lighthouse", AssetBundleInfo::FromUrlCached(server.Url("/lighthouse"), 1),
                          {"boathouse", "keepers-cabin"}, ModeInfo(Mode::Exploration).SetStartRoom("keepers-cabin"));
    NoteVisits();
    Engine().EnterPalace(lighthouse);
    FramesUntil([&] { return lighthouse.assetBundleInfo->LoadingProgress > 0; });
    Await([] { Engine().CancelEntering(); });
    server.answers["/lighthouse"].sends = -1;
    Enter(lighthouse);
    visitor.WalkTo(Visitor::Get("Lift to keepers-cabin > Platform").Position());
    Pass(8);
    EXPECT_THAT(Heard(), ElementsAre("leaving", "left", "in boathouse", "entered", "in keepers-cabin"));
}

TEST_F(WalkAndRecallOurPalaces, CaptionsMarkersAndControlsAreDrawn) {
    if (ranOnOwnDisplay()) return;
    auto info = TownHouse(ModeInfo(Mode::Exploration).SetStartRoom("cloakroom"));
    Engine().SetNotesEnabled(true);
    Enter(info.SetNotesInfo({{"umbrella", false}, {"coat", true}, {"mirror", true}, {"key", true}, {"penguin", true}}));
    ShowControls();
    user.Picture("walk-and-recall/door");
    visitor.WalkTo({-4.2, 0, 3.2});
    visitor.TurnTo(Visitor::Get("mirror").Position());
    Pass(0.6);
    user.Picture("walk-and-recall/captions");

    Engine().SwitchMode(ModeInfo(Mode::SingleRoom).SetStartRoom("cloakroom").SetMovePlayerOnModeSwitch(false));
    Engine().SetSpotHintsVisible(true);
    visitor.Tap("3");
    // Runs a frame first, or the still could show the state before the change.
    auto seen = [&] {
        Frames();
        return SpacePicture::Still();
    };
    const auto unselected = seen();
    Engine().SetMarkerSelected(tapped, true);
    EXPECT_NE(seen().Pixels(), unselected.Pixels());
    user.Picture("walk-and-recall/markers");
}
}
