/*
 * Two journeys look at what has to outlast a restart: a bought palace room with the notes written
 * in it, and the answer to the request for notifications. The first spends coins, leaves edits in
 * several ways and reads the notes back after starting again. The second goes through three
 * starts, from a postponed request to a refused one.
 */
#include "tests/support/journey_palace_step.h"

namespace buy_a_room {
using testing::HasSubstr;

struct BuyARoom : LessonJourney {
    void StartAgain() {
        Restart();
        ReachLessonsList();
        TownHouseWalk(*this).OpenItsPage();
    }

    static QString Room(int index) { return QString("roomCard#%1").arg(index); }
    // The index counts the loci on the page that is open, from 0. The first room has five, so the
    // Kitchen's Note(0) is Note(5) under "All loci".
    static QString Note(int index) { return QString("locus#%1 > note").arg(index); }
    QString NoteText(int index) { return Property(Note(index), "text").toString(); }
};

TEST_F(BuyARoom, WriteNotesInItAndFindAllAgain) {
    StartAsGuest();
    SetFrameRate(10);
    Press("buttonTransfer");
    WaitFor("Start Transfer");
    Pictures("re-recall-new");
    Press("buttonMindPalaces");
    WaitFor("5/50");
    EXPECT_TRUE(Sees("Your first palace"));
    Pictures("palaces");
    Press("The town house");
    WaitFor("Unlock Kitchen first");
    // Rooms are sold in order: the third card stays blocked until the Kitchen, card 1, is bought.
    EXPECT_FALSE(Property(Room(2) + " > buy", "interactable").toBool());
    Pictures("palace-details");
    EXPECT_TRUE(Property("buttonMicroLessons", "interactable").toBool()) << "also after the device has been a tablet";

    Press(Room(1) + " > buy");
    EXPECT_TRUE(Sees("Spend my 5 loci coins"));
    Pictures("room-unlock");
    Press("unlock");
    WaitFor("Congrats! Kitchen was unlocked");
    Pictures("room-unlocked");
    Back();
    // The price was 5 and 5 coins are left, while the unlocked loci rise from 5 to 10. The next
    // room costs 10, hence the 5 missing below.
    EXPECT_EQ(Text("lociCounter"), "5");
    EXPECT_TRUE(Sees("10/50"));

    Press(Room(2) + " > buy");
    EXPECT_THAT(Text("missing").toStdString(), HasSubstr("you need 5 more"));
    Pictures("room-too-dear");
    Press("unlock");
    Press("Not now");
    // An unlock that cannot be paid and is then declined must not touch the coins.
    EXPECT_EQ(Text("lociCounter"), "5");
    Pictures("palace-rooms");

    // However an edit is left, its note is kept.
    Press(Room(1) + " > details");
    WaitFor("Basket");
    Type(Note(0), "  a <b>heron</b> inside ");
    Type(Note(1), "by the back key");
    Pictures("room-notes");
    Back();
    Press(Room(1) + " > details");
    Type(Note(2), "by a tab");
    Press("buttonMicroLessons");
    TownHouseWalk(*this).OpenItsPage();
    Press("All loci");
    EXPECT_TRUE(Sees("Unlock all the rooms to access all the loci in The town house."));
    Type(Note(1), "by hiding it");
    Press("hideNotes");
    // Note 1 was just typed and note 5 is the heron from the Kitchen's page, so hiding covers both
    // rooms.
    for (const int written : {1, 5}) EXPECT_EQ(NoteText(written), "*****");
    Pictures("palace-loci");
    Type(Note(8), "by quitting");

    StartAgain();
    EXPECT_EQ(Text("lociCounter"), "5");
    Press(Room(1) + " > details");
    // That the notes are hidden has survived the restart too, so they must be shown before they
    // can be read.
    WaitFor("Show notes");
    Press("hideNotes");
    const QStringList notes{NoteText(0), NoteText(1), NoteText(2), NoteText(3), NoteText(4)};
    // The spaces around the first note are trimmed and its tags stay plain text. "by quitting"
    // went to locus 8 of the palace, which is 8 - 5 = 3 here.
    EXPECT_EQ(notes, QStringList({"a <b>heron</b> inside", "by the back key", "by a tab", "by quitting", ""}));
    EXPECT_EQ(Text("locus#0 > numberInPalace"), "6");
}

struct RemindersPermission : Journey {
    // This is set in the constructor so that it holds before the first Start().
    RemindersPermission() { SetNotificationsPermission(PermissionStatus::NotRequested); }
};

TEST_F(RemindersPermission, IsAskedForAtEachStartUntilItIsDecided) {
    Start();
    Press("Play as a guest");
    WaitFor("NotificationsRequestScreen");
    Pictures("notifications-request");
    Press("Later");
    ReachLessonsList();
    Quit();

    Start();
    Press("Allow notifications");
    WaitFor("PermissionPrompt");
    Pictures("notifications-prompt");
    // Going back from the system's prompt decides nothing, so the app's own request is still there
    // to be pressed.
    Back();
    Press("Allow notifications");
    Press("systemDeny");
    ReachLessonsList();
    Quit();

    // A refusal is a decision as well, so nothing has to be dismissed on the way to the lessons.
    Start();
    ReachLessonsList();
}
}
