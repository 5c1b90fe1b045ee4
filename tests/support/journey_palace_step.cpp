/*
 * Walks through the town house and plays the memory palace step in it. TownHouseWalk moves, places
 * objects on numbered spots and closes the popups that follow; playPalace uses it for either the
 * introduction or a recall room by room. Both bring back the loci that the reward popups showed,
 * and playPalace adds the expected share, score and hearts. Spots count from 1 in the order of
 * ObjectsOf, so that order decides what is a right answer.
 */
#include "tests/support/journey_palace_step.h"
#include <QJsonArray>
#include "records/steps/palace_step.h"

void TownHouseWalk::OpenItsPage() {
    // The list of palaces may be open already, and then the tab is not pressed.
    if (!journey.Sees("MemoryPalacesScreen")) journey.Press("buttonMindPalaces");
    journey.Press("The town house");
    journey.WaitFor("Kitchen");
}

void TownHouseWalk::Enter() {
    OpenItsPage();
    journey.Press("MemoryPalaceDetailsScreen > explore");
    WaitForTheControls();
    journey.Settle();
}

// Checks first and lets a tenth of a second pass after each check that fails, so waiting itself
// moves the app's time on. A condition that is met at once costs no time.
void TownHouseWalk::Until(const QString& what, const std::function<bool()>& isMet) {
    const auto isMetOrPass = [&] {
        if (isMet()) return true;
        journey.Ask("pass", {}, 0.1);
        return false;
    };
    journey.WaitUntil(what, isMetOrPass, 1);
}

void TownHouseWalk::WaitForTheControls() {
    // Both are needed: the controls can be in sight while the blocker still lies over them.
    Until("the controls", [&] { return journey.Sees("MindPalaceHUD > controls") && !journey.Sees("MindPalaceHUD > blocker"); });
}

void TownHouseWalk::WalkTo(double x, double z) { journey.Ask("walk-to", {}, QJsonArray{x, z}); }

void TownHouseWalk::WalkInto(const QString& room) {
    if (room == "living-room") {
        WalkTo(0, -5);
        WalkTo(0, -7);
        return WalkTo(-1, -7); // from where even the spots on the floor are in sight
    }
    // A room other than the cloakroom or the living room gets the door at -3.
    const double door = room == "cloakroom" ? 3.2 : -3;
    // First level with the door, then straight through it with z unchanged: for the cloakroom to
    // (-2.4, 3.2) and on to (-5.2, 3.2).
    WalkTo(-2.4, door);
    WalkTo(room == "cloakroom" ? -5.2 : -4.4, door);
}

// The place in the list is the spot less one: in the cloakroom, spot 3 takes the Mirror. An
// unknown name gets the last list.
QStringList TownHouseWalk::ObjectsOf(const QString& room) {
    if (room == "cloakroom") return {"Umbrella", "Coat", "Mirror", "Key", "Penguin"};
    if (room == "living-room")
        return {"Plant", "Teddy", "Radio", "Trumpet", "Crocodile", "Candle", "Television", "Top hat", "Drum", "Kangaroo"};
    return {"Basket", "Bread", "Pan", "Teapot", "Octopus"};
}

void TownHouseWalk::Place(int spot, const QString& object) {
    WaitForTheControls();
    journey.TapThing(QString::number(spot));
    journey.Press("InventoryPopup > " + object);
}

void TownHouseWalk::Recall(const QString& room, int fromSpot) {
    const auto objects = ObjectsOf(room);
    // Starting later goes on with a recall that has been begun: from spot 4 in the cloakroom, Key
    // and Penguin are left.
    for (int spot = fromSpot; spot <= objects.size(); ++spot) Place(spot, objects[spot - 1]);
}

int TownHouseWalk::ClosePopups() {
    int loci = 0;
    journey.Ask("pass", {}, 0.3);
    // The message has to be gone before the popups are looked for, with a little time after it for
    // them to come up.
    Until("the message's end", [&] { return !journey.Sees("MindPalaceHUD > messageCenter"); });
    journey.Ask("pass", {}, 0.3);
    // Settles once, then goes back after each round that still found a popup, so several in a row
    // are closed one by one. The amount is read before Back takes its popup away.
    for (journey.Settle();; journey.Back()) {
        if (journey.Sees("MemoryPalaceTransferRewardPopup > amount"))
            loci += journey.Text("MemoryPalaceTransferRewardPopup > amount").toInt();
        const QStringList popups{"MemoryPalaceHeartsTutorialPopup", "StreakExtendedInPalacePopup", "MemoryPalaceTransferRewardPopup"};
        if (std::ranges::none_of(popups, [&](const QString& popup) { return journey.Sees(popup); })) return loci;
    }
}

namespace journey_palace_step {

int takeTheIntroduction(LessonJourney& journey, TownHouseWalk& walk) {
    journey.WaitFor("Swipe the screen to look around");
    journey.TouchDown(1, "swipe");
    journey.TouchBy(1, {-120, 0});
    // Frames go by between the move and the lift, so that the app meets the swipe while the finger
    // is still down.
    journey.Frames(3);
    journey.TouchUp(1);
    journey.WaitFor("move");
    walk.WalkTo(-1, 4);
    journey.WaitFor("Welcome to your first memory palace.");
    journey.Pictures("palace-visit/voice");
    journey.Press("skipVoice");
    journey.Pictures("palace-visit/arrow");
    walk.WalkInto("cloakroom");
    journey.Press("skipVoice");
    journey.Pass(std::chrono::seconds(8));
    journey.Press("recreate");
    walk.Until("the hint", [&] { return journey.Sees("Tap on a spot and select the correct object to place"); });
    journey.Settle();
    walk.Recall("cloakroom");
    const int loci = walk.ClosePopups();
    journey.Press("skipVoice");
    return loci;
}

int recallRoomByRoom(LessonJourney& journey, TownHouseWalk& walk, const QStringList& rooms, bool errs) {
    int loci = 0;
    for (const auto& room : rooms) {
        // The way to the first room needs no skip; the button is pressed between rooms.
        if (room != rooms.first()) journey.Press("skip");
        walk.Until("the room",
                   [&] { return journey.Sees("I'm ready") || journey.Sees("Enter the room, look around and memorize the objects"); });
        walk.WalkInto(room);
        journey.Press("I'm ready");
        journey.WaitFor("inventory");
        // The exchange clears the flag, so the mistake is made in the first room and not again in
        // the others.
        if (std::exchange(errs, false)) {
            // The last object does not belong on spot 1: in the cloakroom this puts the Penguin
            // where the Umbrella goes. The recall below then starts at spot 1 again.
            walk.Place(1, walk.ObjectsOf(room).last());
            walk.ClosePopups();
        }
        walk.Recall(room);
        loci += walk.ClosePopups();
    }
    return loci;
}

// Wrongly is with one mistake, which costs a heart at once and another at the end.
PlayedStep playPalace(LessonJourney& journey, const records::LessonStep& step, Answer answer) {
    const auto data = records::fromJson<records::LessonStepDataMemoryPalace>(step.data);
    const bool isIntroduction = data.Mode == records::MemoryPalaceStepMode::INTRO_TUTORIAL;
    // The introduction is played without a mistake, even when a wrong answer is asked for.
    const bool errs = answer == Answer::Wrong && !isIntroduction;
    TownHouseWalk walk(journey);
    // The walk runs at 15 frames a second, and 60 come back once the statement's button is there.
    journey.SetFrameRate(15);
    walk.Until("the palace", [&] { return !journey.Sees("LessonMemoryPalace > info"); });
    const int loci = isIntroduction ? takeTheIntroduction(journey, walk) : recallRoomByRoom(journey, walk, data.roomsAliases, errs);
    journey.WaitFor("statement > button");
    journey.SetFrameRate(60);
    journey.Settle();
    double objects = 0;
    for (const auto& room : data.roomsAliases) objects += double(TownHouseWalk::ObjectsOf(room).size());
    // The flag counts as one object. With all three rooms there are 20, so a mistake leaves 0.95,
    // and a maxScore of 20 gives 19.
    const double share = (objects - errs) / objects;
    return {.answer = share, .score = qRound(step.maxScore * share), .heartsLost = errs ? 2 : 0, .lociEarned = loci, .hasGoneOn = true};
}

const StepPlayers players{{records::LessonStepType::MEMORY_PALACE, playPalace}};
}
