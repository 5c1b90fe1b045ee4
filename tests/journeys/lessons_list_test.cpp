#include "tests/support/journey.h"

using testing::ElementsAre;
using testing::IsSupersetOf;

struct LessonsList : Journey {
    void EnterAsGuest() {
        Start();
        Press("Play as a guest");
        WaitFor("MicroLessonsScreen > Starting test");
    }

    bool IsSelected(const QString& tab) { return !Property(tab, "interactable").toBool(); }

    const QString first = "REGULAR: pictures-and-stories (1)";
    const QString second = "REGULAR: numbers-into-pictures (2)";
};

TEST_F(LessonsList, ShowsWhatToLearnNextAndWhyTheRestMustWait) {
    EnterAsGuest();
    EXPECT_THAT(Texts(first), IsSupersetOf({"Pictures and stories", "0/5", "0/45", "Think in pictures", "Ten words, one story"}));
    EXPECT_THAT(Texts(second), ElementsAre("Numbers into pictures", "After Pictures and stories"));
    EXPECT_NE(Property(second + " > imageMain", "given").toString(), "");
    EXPECT_FALSE(Sees("Your first palace"));
    Pictures("lessons");

    Press("Link two things");
    EXPECT_TRUE(Sees("Finish the previous lesson to start this one."));
    Back();
    Press(first + " > Pictures and stories");
    EXPECT_FALSE(Sees("Think in pictures"));
    Press("Take Test");
    EXPECT_TRUE(Sees("Finish-up Pictures and stories first"));
    Back();
    Pictures("lessons-closed");

    Press("Speed and places");
    EXPECT_FALSE(Sees("A list at speed")) << "what comes soon does not open";
    Press("Numbers into pictures");
    Press("Ones and zeros");
    EXPECT_TRUE(Sees("GenericPopup > Coming soon"));
    Back();
    Pictures("lessons-blocked");
    Press("Sounds for 0 to 4");
    EXPECT_TRUE(Sees("Module is blocked"));
}

TEST_F(LessonsList, DoesWithoutItsPicturesAndTheTabsMove) {
    Switch({.failing = {"/media"}});
    EnterAsGuest();
    EXPECT_EQ(Property(second + " > imageMain", "given").toString(), "");
    EXPECT_TRUE(IsSelected("buttonMicroLessons"));
    EXPECT_FALSE(Sees("Re-recall"));
    Press("Numbers into pictures");

    Press("buttonMindPalaces");
    EXPECT_TRUE(IsSelected("buttonMindPalaces"));
    EXPECT_FALSE(Sees("MicroLessonsScreen"));
    Pictures("tab-not-built");

    Press("buttonProfile");
    EXPECT_TRUE(Sees("Log out"));
    Pictures("tab-profile");
    EXPECT_TRUE(IsSelected("buttonProfile")) << "also after the device has been a tablet";

    Press("buttonMicroLessons");
    EXPECT_TRUE(Sees("Sounds for 0 to 4")) << "the list is as it was left";
}
