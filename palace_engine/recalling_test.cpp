/*
 * Plays the modes of recalling through the engine in a small palace: items go from the inventory
 * back to numbered or sized markers, and the tests watch what is shown and which events are sent.
 * Handlers write the events down as short texts, and Heard() is compared with what came since the
 * last look, so the order of events is tested along with their number. Handlers for events sent
 * during entry must be set before Enter, while the others may follow it. Tests that place by
 * number rely on the markers' numbering, which runs on from room to room.
 */
#include "palace_engine/current_visit.h"
#include "tests/support/palace_fixture.h"

using namespace palace_engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {
// The modes in which items are put back.
using Recalling = SmallPalaceTest;

TEST_F(Recalling, ARoomIsRecalledWithWhatItsItemsCarryAndWrongItemsAreRefused) {
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("study")));
    Note(Events::RecreateSingleRoomComplete, "complete");
    On(Events::WrongItemNotPlaced, [&](const auto& item, const auto&) { heard.push_back("wrong " + item->Alias().toStdString()); });
    On(Events::InventoryItemsDeselected, [&](const auto&, ItemDeselectReason why) { heard.push_back(Format("{0}", why).toStdString()); });
    EXPECT_THAT(Inventory(), UnorderedElementsAre("key", "tray", "cup", "bird"));
    // Marker 3 is missing because it belongs to the holder on the tray, which appears once the
    // tray is placed.
    EXPECT_THAT(Markers("study"), ElementsAre("1", "2", "4"));
    EXPECT_TRUE(Visitor::Find("bird holder > 4"));
    EXPECT_EQ(Engine().GetRoomLociCount("study"), 4);

    PlaceAll(1, {"2"});
    // The spot tapped last is the tray's; it is kept because later taps overwrite it.
    const auto tray = tapped;
    EXPECT_TRUE(Visitor::Find("tray > cup holder > 3"));
    // Spot 1 belongs to the key, so the cup is refused and stays in the inventory, to be selected
    // and placed at 3.
    Place("1", "cup");
    Engine().SelectItem(InInventory("cup"));
    Place("3");
    EXPECT_THAT(Heard(), ElementsAre("wrong cup", "RemovedFromInventory"));

    Engine().CleanSpotAndUpdateInventory(tray);
    // The key and the bird were left in the inventory and come first; what returns is added behind
    // them.
    EXPECT_EQ(Inventory().mid(2), QStringList({"tray", "cup"})) << "what stood in a holder on it comes back too";
    PlaceAll(1, {"1", "2", "3"});
    EXPECT_THAT(Heard(), IsEmpty());
    Place("4");
    EXPECT_THAT(Heard(), ElementsAre("complete study"));
    EXPECT_EQ(Engine().GetSpotRoom(tapped), "study");
    const auto visit = Get<ICurrentVisit>();
    EXPECT_EQ(Format("{0} {1} {2}", visit->PalaceId(), visit->Mode(), visit->ActiveRecreateRoomAlias()), "1 SingleRoom study");
}

TEST_F(Recalling, RoomsFollowEachOtherAndOneUnlockedMeanwhileJoinsAtTheEnd) {
    Note(Events::RecreateSequentialNextRoomWithItemsReady, "look");
    Note(Events::RecreateSequentialNextRoomRecreationReady, "recall");
    // The active room is read inside the handler, which shows that the engine has already moved on
    // when it tells of the finished room. After the last one it stays where it was.
    On(Events::RecreateSequentialActiveRoomComplete, [&](const QString& room, bool isLast) {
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

    // Unlocked after the sequence began, so it must come last, after the den.
    Engine().UnlockRoom("attic");
    for (int room = 1; const auto& markers : {QStringList{"1", "2", "3", "4"}, {"5", "6"}, {"7"}}) {
        Engine().SequentialShowItemsInTheNextRoom(); // in the first room out of turn
        Engine().SequentialStartRecreationInTheNextRoom();
        // The second call must do nothing: the log below has one "recall" per room.
        Engine().SequentialStartRecreationInTheNextRoom();
        EXPECT_EQ(Engine().InventoryItemsCount(), markers.size());
        EXPECT_THAT(Captions(), IsEmpty());
        PlaceAll(room++, markers);
    }
    EXPECT_THAT(Heard(), ElementsAre("look", "recall", "study False, now den", "look", "recall", "den False, now attic", "look", "recall",
                                     "attic True, now attic", "study+den+attic"));
}

TEST_F(Recalling, ASequenceWithoutAnOpenRoomChangesNothingAndFailsAnEntry) {
    Enter(Small(ModeInfo(Mode::SingleRoom).SetStartRoom("study")));
    // The attic is still locked, so no room is left to recall. The refusal must come before
    // anything is changed, as the mode and the inventory of four show.
    EXPECT_THROW(Engine().SwitchMode(ModeInfo(Mode::Sequential).SetSpecificSequentialRooms({"attic"})), NoRoomToRecallException);
    EXPECT_EQ(Engine().CurrentMode(), Mode::SingleRoom);
    EXPECT_EQ(Engine().InventoryItemsCount(), 4);
    Leave();

    NoteVisits();
    Enter(Small(ModeInfo(Mode::Sequential), {"shed"}));
    EXPECT_THAT(Heard(), ElementsAre(HasSubstr("no open room"), "leaving", "left"));
}

TEST_F(Recalling, TheEntirePalaceCountsEachRoomOnceAndTakesTheAppsOrder) {
    // The order of these infos decides the rooms' numbers, so the den becomes 1 and the study 2.
    // The numbers of the loci stay as they were: the den still has 5 and 6.
    Enter(Small(ModeInfo(Mode::EntirePalace), {"shed"}).SetRoomsOverloadInfos({{"den", "Lair", true}, {"study", "Office", true}}));
    Note(Events::RecreateEntirePalaceRoomComplete, "room");
    Note(Events::RecreateEntirePalaceComplete, "all");
    EXPECT_EQ(Engine().GetRoomNumber("study"), 2);
    EXPECT_TRUE(Visitor::Find("1. Lair"));
    EXPECT_THAT(printed, Contains(HasSubstr("no info about a room with the alias: attic")));
    EXPECT_THAT(printed, testing::Not(Contains(HasSubstr("alias: hall")))) << "the app is not expected to know it";
    EXPECT_EQ(Engine().InventoryItemsCount(), 6);

    PlaceAll(2, {"5", "6"});
    // Taking an item out of a finished room and putting it back completes the room again, yet the
    // event must be heard once.
    Engine().CleanSpotAndUpdateInventory(tapped);
    Place("6");
    EXPECT_THAT(Heard(), ElementsAre("room den False"));
    PlaceAll(1, {"2"});
    Engine().InstantModeComplete();
    EXPECT_THAT(Heard(), ElementsAre("room study True", "all"));
}

TEST_F(Recalling, CreationTakesAnyItemThatFitsWithItsHolderAndEndsWithAllInTheirPlaces) {
    Enter(Small(ModeInfo(Mode::Creation), {"study"}));
    Note(Events::RecreateCreationComplete, "complete");
    On(Events::TooBigItemNotPlaced, [&](const auto&, const auto&) { heard.push_back("too big"); });
    IItemSpot::Ptr placedOn;
    On(Events::ItemPlaced, [&](const auto&, const auto& spot) { placedOn = spot; });
    visitor.WalkTo({0, 0, 3.2});
    EXPECT_THAT(Markers("study"), ElementsAre("S", "L", "M"));
    EXPECT_FALSE(Visitor::Find("bird holder"));

    // The bird is too big for the small spot and stays in the inventory; the large one then takes
    // it together with its holder.
    Place("S", "bird");
    Place("L", "bird");
    EXPECT_TRUE(Visitor::Find("tray spot > bird holder > bird"));
    Engine().CleanSpotAndUpdateInventory(placedOn);
    EXPECT_FALSE(Visitor::Find("bird holder"));
    // The wrong places are deliberate: the mode ends when everything is placed somewhere it fits.
    Place("L", "tray");
    Place("tray > S", "key");
    Place("S", "cup");
    Place("M", "bird");
    EXPECT_THAT(Heard(), ElementsAre("too big", "complete"));

    // Exploring again must bring the items to their own spots and leave no holder behind where one
    // was put during creation.
    Engine().SwitchMode(ModeInfo(Mode::Exploration));
    EXPECT_TRUE(Visitor::Find("key spot > key"));
    EXPECT_TRUE(Visitor::Find("tray spot > tray > cup holder > cup"));
    EXPECT_FALSE(Visitor::Find("key spot > cup holder"));
}

TEST_F(Recalling, HintsGrowWithTheDistanceAndAVisitStartsWithoutThem) {
    // The second visit shows that hints switched on in the first are not carried over.
    for (int visit = 0; visit < 2; ++visit) {
        Enter(Small(ModeInfo(Mode::EntirePalace)));
        EXPECT_FALSE(Visitor::Find("Hint"));
        Engine().SetSpotHintsVisible(true);
        const auto& hint = Visitor::Get("key spot > Hint");
        EXPECT_NEAR(hint.localScale.x, 2.6, 0.05);
        visitor.WalkTo({0, 0, 4.9});
        // Close by, the scale is exactly 1, so a hint does not shrink below its own size here.
        EXPECT_EQ(hint.localScale.x, 1);
        Leave();
    }
}
}
