/*
 * Checks what the lessons list shows and refuses to a guest who has just begun, and how it fares
 * without pictures and across a change of tabs. The content is extended with a lesson and a module
 * that are not out yet, so that all reasons for a locked entry occur in one list. The tests press
 * entries by their texts and read the answer from the popup or from what appears or disappears.
 */
#include <QJsonArray>
#include "tests/support/journey.h"
#include "tests/support/own_content.h"

using testing::ElementsAre;
using testing::IsSupersetOf;

// OwnContent comes first among the bases, because Journey is constructed with its Folder().
struct LessonsList : OwnContent, Journey {
    LessonsList() : OwnContent(AddWhatComesSoon), Journey(Folder()) {}

    static void AddWhatComesSoon(Modules& modules, QJsonObject&) {
        const auto lesson = [](int id, int moduleId, const QString& title) {
            auto made = Parse(R"({"priority": 99, "lessonType": "Regular", "lessonStatus": "COMING_SOON",
                "steps": [{"id": 1, "stepType": "MESSAGE", "data": {"messageTitle": "Soon", "messageText": "Very soon."}}]})");
            made["id"] = id;
            made["moduleId"] = moduleId;
            made["userTitle"] = title;
            return made;
        };
        // toArray() returns a copy, so the longer array has to be assigned back.
        modules[2]["lessons"] = modules[2]["lessons"].toArray() << lesson(299, 2, "Not out yet");
        modules[99] =
            Parse(R"({"id": 99, "userTitle": "Far ahead", "priority": 99, "moduleType": "REGULAR", "moduleStatus": "COMING_SOON"})");
        // The module needs a lesson: its title is what would appear if the module opened.
        modules[99]["lessons"] = QJsonArray{lesson(9901, 99, "Further still")};
    }

    // The button of the current tab is the one that cannot be pressed.
    bool IsSelected(const QString& tab) { return !Property(tab, "interactable").toBool(); }

    const QString first = "REGULAR: pictures-and-stories (1)";
    const QString second = "REGULAR: numbers-into-pictures (2)";
};

TEST_F(LessonsList, ShowsWhatToLearnNextAndWhyTheRestMustWait) {
    StartAsGuest();
    EXPECT_THAT(Texts(first), IsSupersetOf({"Pictures and stories", "0/5", "0/45", "Think in pictures", "Ten words, one story"}));
    // An exact match, unlike the one above: a waiting module shows no counters, just its name and
    // what it waits for.
    EXPECT_THAT(Texts(second), ElementsAre("Numbers into pictures", "After Pictures and stories"));
    EXPECT_NE(Property(second + " > imageMain", "given").toString(), "");
    EXPECT_FALSE(Sees("Your first palace"));
    Pictures("lessons");

    Press("Link two things");
    EXPECT_TRUE(Sees("Finish the previous lesson to start this one."));
    Back();
    // A press on the title of an open module folds it, and its lessons go out of sight.
    Press(first + " > Pictures and stories");
    EXPECT_FALSE(Sees("Think in pictures"));
    Press("Take Test");
    EXPECT_TRUE(Sees("Finish-up Pictures and stories first"));
    Back();
    Pictures("lessons-closed");

    Press("Far ahead");
    EXPECT_FALSE(Sees("Further still")) << "what comes soon does not open";
    Press("Numbers into pictures");
    // The lesson sits in a module that is itself blocked, yet its own status decides the message.
    // "Sounds for 0 to 4" below, in the same module, gets the other one.
    Press("Not out yet");
    EXPECT_TRUE(Sees("GenericPopup > Coming soon"));
    Back();
    Pictures("lessons-blocked");
    Press("Sounds for 0 to 4");
    EXPECT_TRUE(Sees("Module is blocked"));
}

TEST_F(LessonsList, DoesWithoutItsPicturesAndTheTabsMove) {
    // Set before the start, so that not even the first pictures arrive.
    Switch({.failing = {"/media"}});
    StartAsGuest();
    EXPECT_EQ(Property(second + " > imageMain", "given").toString(), "");
    EXPECT_TRUE(IsSelected("buttonMicroLessons"));
    EXPECT_TRUE(Sees("Re-recall"));
    // Opened here so that the last check can tell whether the list kept its state.
    Press("Numbers into pictures");

    Press("buttonMindPalaces");
    EXPECT_TRUE(IsSelected("buttonMindPalaces"));
    EXPECT_FALSE(Sees("MicroLessonsScreen"));
    Pictures("palaces-without-pictures");

    Press("buttonProfile");
    EXPECT_TRUE(Sees("buttonSettings"));
    Pictures("tab-profile");
    EXPECT_TRUE(IsSelected("buttonProfile")) << "also after the device has been a tablet";

    Press("buttonMicroLessons");
    EXPECT_TRUE(Sees("Sounds for 0 to 4")) << "the list is as it was left";
}
