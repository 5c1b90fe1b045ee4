/*
 * Plays visits to a memory palace the way a user would: entering, walking into rooms, placing
 * objects, losing hearts, unlocking the next room and leaving. PalaceVisit supplies the common
 * beginning and end, and its walker does the moving, while the rest goes through named buttons and
 * texts on the screen. Free visits start from a guest on the ordinary content; PalaceLesson runs
 * the same fixture on altered content, where a recall is one step of a lesson. What a test puts
 * into the environment has to be there before Begin, which starts the app.
 */
#include <QJsonArray>
#include <random>
#include "tests/support/journey_palace_step.h"
#include "tests/support/offers.h"
#include "tests/support/own_content.h"
#include "tests/support/own_display.h"
#include "tests/support/seeds.h"

namespace palace_visit {
using namespace std::chrono_literals;

struct PalaceVisit : LessonJourney {
    using LessonJourney::LessonJourney;

    void Begin() {
        // The display is built inside the fixture, so it lasts as long as the test does. Without
        // the variable it stays empty and the environment is left as it was.
        if (qEnvironmentVariableIsSet("QUORVIA_DRAW_PALACES")) environment = display.emplace().For(environment);
        StartAsGuest();
        SetFrameRate(15);
    }

    // backTo names the screen the visit began on, as the same exit leads to the list of palaces or
    // to the transfer screen. Offers are declined first, so the next step of a test finds that
    // screen uncovered.
    void Leave(const QString& backTo) {
        Press("MindPalaceHUD > menu");
        Press("Exit palace");
        WaitFor(backTo);
        declineOffers(*this);
        EXPECT_FALSE(Sees("MindPalaceHUD"));
    }

    // Also in the middle of an animation, which may have it outside the window.
    void TapAtOnce(const QString& button) { Try("press-now", button, {"outside the window"}); }
    // Lets a tap miss for the reasons named in excuses and for no others: a message that contains
    // none of them is thrown on unchanged, and so is every message when the list is empty.
    void Try(const QString& verb, const QString& what, const QStringList& excuses) {
        try {
            Ask(verb, what);
        } catch (const std::runtime_error& missed) {
            if (std::ranges::none_of(excuses, [&](const QString& excuse) { return QString(missed.what()).contains(excuse); })) throw;
        }
    }

    TownHouseWalk walk{*this};
    std::optional<OwnDisplay> display; // with it the pictures show the rooms
};

TEST_F(PalaceVisit, RecallARoomLoseTheLastHeartOpenTheNextAndComeBack) {
    Begin();
    walk.Enter();
    EXPECT_FALSE(Sees("recreate"));
    Press("mode");
    EXPECT_FALSE(Property("singleRoom", "interactable").toBool());
    Pictures("palace-visit/modes");
    Back();
    walk.WalkInto("cloakroom");
    WaitFor("Cloakroom    5");
    Pictures("palace-visit/room");
    Press("recreate");
    walk.WaitForTheControls();

    Press("inventory");
    Pictures("palace-visit/inventory");
    Press("InventoryPopup > Umbrella");
    WaitFor("Tap on a spot to place the selected object on it");
    Pictures("palace-visit/selected");
    Pass(2s);
    Settle();
    // An empty spot goes by its number alone; once something lies on it, the name follows, as in
    // "1. Umbrella".
    TapThing("1");
    WaitFor("Great! Now you know two ways of placing objects");

    // The penguin does not belong on spot 2, so each of the five rounds costs a heart: 4 are left
    // after the first, 1 after the fourth. The last round leaves none, and there the popup is
    // awaited instead of a count.
    for (int left = 4; left >= 0; --left) {
        walk.Place(2, "Penguin");
        walk.ClosePopups();
        if (left > 0) { EXPECT_EQ(Property("MindPalaceHUD > hearts", "count"), left); }
    }
    WaitFor("Oops, you’ve lost all your hearts");
    Pictures("palace-visit/no-hearts");
    Press("takeABreak");
    WaitFor("Do you want to exit current mode?");
    Pictures("palace-visit/exit-mode");
    // A heart needs 600 seconds, so it comes back while the question about leaving is still open.
    // Cancel must then lead to the room and not to a popup that has lost its reason.
    Pass(601s);
    Press("Cancel");
    EXPECT_FALSE(Sees("MemoryPalaceNotEnoughHeartsPopup")) << "a heart has come back";

    // Spot 1 already holds the umbrella from before the hearts were lost, so the recall goes on
    // from spot 2.
    walk.Recall("cloakroom", 2);
    WaitFor("1 Day Streak!");
    Pictures("palace-visit/streak");
    EXPECT_GT(walk.ClosePopups(), 0);
    WaitFor("MemoryPalaceTransferNextRoomPopup");
    Pictures("palace-visit/next-room");
    Back();
    walk.WaitForTheControls();
    WaitFor("recreate");

    walk.WalkTo(-2.4, 3.2);
    walk.WalkTo(-2.4, -3);
    // The HUD and both popups have a button called unlock, so each press names its owner as well.
    Press("MindPalaceHUD > unlock");
    Pictures("palace-visit/open-room");
    Press("MemoryPalaceOpenRoomPopup > unlock");
    Press("MemoryPalaceRoomUnlockPopup > unlock");
    WaitFor("Congrats! Kitchen was unlocked");
    Back();
    Pass(2s);
    walk.WalkInto("kitchen");
    WaitFor("Kitchen    5");

    Press("MindPalaceHUD > menu");
    Pictures("palace-visit/pause");
    KeyDown(Qt::Key_S); // it would lead out of the room
    // At the 15 frames a second set by Begin the key is held for two seconds, long enough to walk
    // out if the pause let it through. That "recreate" is still offered after Resume shows that
    // the walker stayed in the kitchen.
    Frames(30);
    KeyUp(Qt::Key_S);
    Press("Palace settings");
    Press("secondJoystick");
    Pictures("palace-visit/settings");
    Back();
    Press("Resume");
    // The new setting holds for the visit that is already running: look has taken the place of
    // swipe without the palace being entered again.
    EXPECT_TRUE(Sees("MindPalaceHUD > look"));
    EXPECT_FALSE(Sees("swipe"));
    WaitFor("recreate");
    Leave("MemoryPalacesScreen");
}

TEST_F(PalaceVisit, ADownloadThatFailsIsStoppedOrFindsNoRoomLeadsBackAndOneThatCameIsKept) {
    const auto enter = [&] {
        Press("The lighthouse");
        Tap("MemoryPalaceDetailsScreen > explore");
    };
    // Ends on the list of palaces with the offers declined, so another enter can follow at once.
    const auto failsWith = [&](const QString& message) {
        enter();
        WaitFor(message);
        Pictures("palace-visit/load-failed");
        Press("GenericPopup > yes");
        WaitFor("MemoryPalacesScreen");
        declineOffers(*this);
        TakeErrors();
    };
    const QString bundle = "/media/palaces/lighthouse.bundle";
    const auto place = [&] { return Property("MemoryPalacesScreen > list", "scrollPosition").toDouble(); };
    Begin();
    Press("buttonMindPalaces");
    Press("The lighthouse"); // scrolls to it
    Back();
    // The position has to be above 0 to prove anything: a list that jumped to its top after the
    // failure would otherwise pass the comparison below.
    const double chosenAt = place();
    EXPECT_GT(chosenAt, 0);
    Switch({.failing = {bundle}});
    failsWith("Mind Palace loading failed.\nPlease try again.");
    EXPECT_EQ(place(), chosenAt);

    // The bundle is held back for so long that the loading screen stays up while the question is
    // answered both ways, first to go on and then to stop.
    Switch({.slow = {bundle}, .delay = 10min});
    enter();
    Tap("MindPalaceLoadingScreen > cancel");
    Tap("Continue loading");
    WaitUntilGone("GenericPopup");
    Pictures("palace-visit/loading");
    Tap("MindPalaceLoadingScreen > back");
    Tap("Yes, stop it");
    WaitFor("MemoryPalacesScreen");
    Switch({});
    declineOffers(*this);
    // Stopping was the user's own wish, so no popup may report it as a failure.
    EXPECT_FALSE(Sees("GenericPopup"));

    // A plain file takes the place of the folder for bundles, so nothing can be stored below it
    // although the server answers normally. The folder must go first, since a directory cannot be
    // opened for writing, and the file must go afterwards, or the real download below would fail
    // too.
    QFile inTheWay(dataFolder + "/Bundles");
    QDir(inTheWay.fileName()).removeRecursively();
    ASSERT_TRUE(inTheWay.open(QFile::WriteOnly));
    failsWith("Not enough storage to load a mind palace.");
    inTheWay.remove();

    // The first round downloads the palace, and only then is its bundle taken offline. The second
    // round can therefore succeed only with the copy that was kept.
    for (int visit = 0; visit < 2; ++visit) {
        enter();
        walk.WaitForTheControls();
        Leave("MemoryPalacesScreen");
        Switch({.offline = {bundle}});
    }
}

TEST_F(PalaceVisit, AReRecallLeadsFromItsCardToTheNextRoomAndBack) {
    environment.insert("QUORVIA_DEVICE", "tablet");
    Begin();
    Press("buttonTransfer");
    Press("transferCard#0 > main");
    // Covers the time for memorizing: it ends once the inventory is there, which is when objects
    // can be placed.
    const auto observe = [&](const QString& room) {
        WaitFor("Enter the room, look around and memorize the objects");
        walk.WalkInto(room);
        WaitFor("I'm ready");
        Pictures("palace-visit/upright-" + room);
        Press("I'm ready");
        WaitFor("inventory");
    };
    observe("cloakroom");
    walk.Recall("cloakroom");
    walk.ClosePopups();
    Press("Next room");
    Press("MemoryPalaceRoomUnlockPopup > unlock");
    WaitFor("Congrats! Kitchen was unlocked");
    Back();
    observe("kitchen");
    walk.Place(1, "Basket");
    Press("inventory > 4");
    Pictures("palace-visit/upright-inventory");
    Back();
    Leave("TransferScreen");
}

// Each seed makes one visit of 16 random turns and must then find the way out. The app is started
// once for all seeds, so what an earlier visit left behind can matter to a later one, and
// repeating a failure may take the seeds before it too.
TEST_F(PalaceVisit, WhateverIsTappedItCanBeLeftAndEnteredAgain) {
    const QStringList buttons{"MindPalaceHUD > menu",
                              "mode",
                              "modeMenu",
                              "recreate",
                              "inventory",
                              "selected",
                              "skip",
                              "slot#0",
                              "slot#1",
                              "exploration",
                              "singleRoom",
                              "sequential",
                              "entirePalace",
                              "yes",
                              "cancel",
                              "close",
                              "resume",
                              "settings",
                              "back",
                              "takeABreak",
                              "unlock"};
    const QStringList things{"1", "2", "3", "4", "5", "1. Umbrella", "3. Mirror", "coat", "penguin"};
    const std::array keys{Qt::Key_W, Qt::Key_S, Qt::Key_A, Qt::Key_Left, Qt::Key_Right};
    environment.insert("QUORVIA_DEVICE", "tablet");
    Begin();
    for (int seed = 0; seed < seedCount(); ++seed) {
        SCOPED_TRACE("seed " + std::to_string(seed));
        std::mt19937 random(unsigned{1} + unsigned(seed));
        Pass(1h); // for hearts
        walk.Enter();
        // Even seeds begin where the palace is entered and odd ones in the cloakroom; of these, 1,
        // 5, 9 and so on have the recall already running.
        if (seed % 2) walk.WalkInto("cloakroom");
        if (seed % 4 == 1) {
            Press("recreate");
            walk.WaitForTheControls();
        }
        for (int turn = 0; turn < 16; ++turn) {
            // Of the 16 values, 0 turns the device, 1 presses Escape, 2 pauses and resumes, 3 and
            // 4 walk, and 10 to 15 tap a thing if the controls are in reach. In the other cases a
            // button in sight is tapped, also on top of a turn or a walk.
            const auto chance = random() % 16;
            if (chance == 0) Turn(random() % 2 ? DeviceOrientation::LandscapeLeft : DeviceOrientation::Portrait);
            if (chance == 1) Ask("key", {}, int(Qt::Key_Escape));
            if (chance == 2) {
                SetPaused(true);
                SetPaused(false);
            }
            const auto key = keys[random() % keys.size()];
            const bool walks = chance == 3 || chance == 4,
                       tapsAThing = chance > 9 && Sees("MindPalaceHUD > controls") && !Sees("MindPalacePauseScreen");
            auto inSight = tapsAThing ? things : buttons;
            inSight.removeIf([&](const QString& what) { return tapsAThing ? !SeesThing(what) : !Sees(what); });
            // With nothing in sight the 1 avoids a division by zero, and value() gives an empty
            // string for the missing index, so the turn goes by without a tap.
            const auto chosen = inSight.value(int(random() % std::max(inSight.size(), qsizetype(1))));
            if (!chosen.isEmpty()) tapsAThing ? Try("tap-thing", chosen, {"out of sight", "does not get there"}) : TapAtOnce(chosen);
            if (walks) KeyDown(key);
            // At most 12 frames, less than a second, so the next turn often begins while something
            // still moves.
            Frames(1 + int(random() % 12));
            if (walks) KeyUp(key);
        }
        // Takes one step per round and looks again, because each tap may uncover another screen.
        // Settings are closed before the pause screen is looked for, and the order of the buttons
        // decides which is tried first when several are in sight.
        walk.Until("the way out", [&] {
            Settle();
            if (Sees("MindPalaceSettingsScreen")) Press("MindPalaceSettingsScreen > back");
            if (Sees("MindPalacePauseScreen")) return true;
            for (const auto* button : {"I'm ready", "popupBar > menu", "bar > menu", "MindPalaceHUD > menu"})
                if (Sees(button)) return TapAtOnce(button), false;
            return false;
        });
        Press("Exit palace");
        WaitFor("MemoryPalacesScreen");
        declineOffers(*this);
    }
}

// With blockedBy emptied, a new guest can open these lessons without having played others before.
struct PalaceLessons : OwnContent {
    PalaceLessons() : OwnContent([](Modules& modules, QJsonObject&) { modules.at(11)["blockedBy"] = QJsonArray(); }) {}
};

// The order of the bases matters: PalaceLessons is built first, so Folder() can be handed to
// PalaceVisit.
struct PalaceLesson : PalaceLessons, PalaceVisit {
    PalaceLesson() : PalaceVisit(Folder()) {}
};

TEST_F(PalaceLesson, TheIntroductionLeadsToTheFirstRecallAndAFreeOneToNotes) {
    Begin();
    OpenLesson("First palace");
    PlayStep();
    WaitFor("Turn your phone on its side");
    Pictures("palace-visit/step-loading");
    Enter(Answer::Right);
    Pictures("palace-visit/step-done");
    EXPECT_FALSE(Sees("LessonMemoryPalace > main")) << "it would blink before the sheet";
    // Colours are compared as text: "#f0f0f0" comes after "#8" and passes, "#202020" comes before
    // it and fails.
    EXPECT_GT(Property("header > phoneTitle", "color").toString(), "#8") << "light over the palace's picture, in the light theme too";
    Turn(DeviceOrientation::LandscapeLeft);
    EXPECT_TRUE(Sees("landscapeHeader > First palace"));
    Pictures("palace-visit/step-done-sideways");
    Turn(DeviceOrientation::Portrait);
    Press("statement > button");
    PlayToTheEnd();
    EXPECT_EQ(Stored().score, 1);
    LeaveResult();

    SetFrameRate(15);
    walk.Enter();
    walk.WalkInto("cloakroom");
    Press("recreate");
    walk.Recall("cloakroom");
    WaitFor("Leave yourself notes");
    Pictures("palace-visit/notes-explained");
    Press("Got it");
    walk.WalkTo(-4.2, 3.2);
    Pass(1s);
    Settle();
    TapThing("1. Umbrella");
    Type("NotePopup > note", "Milk");
    Pictures("palace-visit/note");
    Press("NotePopup > close");
    EXPECT_TRUE(SeesThing("FilledNote"));
    Leave("MemoryPalacesScreen");
}

TEST_F(PalaceLesson, ARecallSendsTheScoreOfItsMistakesAndOneThatIsQuitSendsNone) {
    Begin();
    OpenLesson("A room at your own pace");
    PlayStep();
    Turn(DeviceOrientation::LandscapeLeft);
    walk.Until("the palace", [&] { return !Sees("LessonMemoryPalace > info"); });
    walk.WalkInto("cloakroom");
    WaitFor("I'm ready");
    EXPECT_FALSE(Sees("Recreation starts in"));
    Press("MindPalaceHUD > menu");
    Press("Resume");
    Press("MindPalaceHUD > menu");
    Press("Exit lesson");
    if (Sees("GenericPopup")) Press("yes");
    Turn(DeviceOrientation::Portrait);
    ReachLessonsList();
    // This is the step that was just left, so quitting must not have sent anything for it.
    EXPECT_FALSE(Stored().answers.contains(110102));

    PressLesson("A room at your own pace");
    if (Sees("LessonResumePopup")) Press("resumeButton");
    WaitFor("header > steps");
    PlayToTheEnd();
    LeaveResult();

    OpenLesson("Two rooms against the clock");
    PlayStep();
    PlayStep(Answer::Wrong);
    PlayToTheEnd();
    EXPECT_EQ(Stored().score, 9);
}
}
