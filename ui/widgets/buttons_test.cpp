/*
 * Checks buttons, toggles and keyboard focus the way a user meets them: a template is opened, keys
 * and presses are sent, and the signals noted on the way are compared in order. Heard hands over
 * the notes and empties the list, so each check covers only what came since the one before. Where
 * a widget shows its state with a delay, time is passed to look at it before and after.
 */
#include "framework/core/enum_name.h"
#include "tests/support/kit_fixture.h"
#include "ui/widgets/button_rich.h"
#include "ui/widgets/button_with_loading_state.h"
#include "ui/widgets/expandable_toggle.h"
#include "ui/widgets/lesson_button_component.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace ui {
using Buttons = KitTest;

TEST_F(Buttons, AKeyPressesOnceAndNotThroughAPopup) {
    Open("Button { name: 'button'; y: 300; text: 'Go' } PopupFrame { name: 'popup'; active: false }");
    Note(Get<Button>("button").OnClick, "click");
    auto& button = user.Get("button");
    button.forceActiveFocus();
    user.Key(Qt::Key_Return);
    // The last argument marks the event as the repeat of a held key, which must not click again.
    QKeyEvent held(QEvent::KeyPress, Qt::Key_Return, Qt::NoModifier, {}, true);
    QCoreApplication::sendEvent(&window.Surface(), &held);
    EXPECT_THAT(Heard(), ElementsAre("click"));

    Get<Panel>("popup").SetActive(true);
    // Puts the focus back on the covered button, so that only the popup can be what keeps Enter
    // from it.
    button.forceActiveFocus();
    user.Key(Qt::Key_Return);
    EXPECT_THAT(Heard(), ElementsAre());
}

TEST_F(Buttons, TheRingFollowsTheFingerAndACaretStays) {
    Open("Tile { name: 'left'; width: 300 } Tile { name: 'right'; x: 400; width: 300 } Field { name: 'field'; y: 400 }");
    user.Get("left").forceActiveFocus();
    user.Press("right");
    EXPECT_TRUE(user.Get("right").hasActiveFocus());
    // Once the field has the caret, pressing a tile must not take it away, unlike the focus that
    // moved from tile to tile above.
    user.Press("field");
    user.Press("left");
    EXPECT_TRUE(Get<InputField>("field").IsSelected());
}

TEST_F(Buttons, EnterIsForTheFocusedButtonElseForTheMainOneAndWithoutThatForTheFocusedChoice) {
    // The first placeholder is the root and the second is the kind of the main button.
    const QString content = R"(%1 {
        Tile { name: "tile"; width: 300 } Tile { name: "chosen"; width: 300; on: true } Switch { name: "switch" } DropDown { name: "list"; options: ["one"] } Slider { name: "slider"; width: 300 }
        ExpandableToggle { name: "card"; takesEnter: true } Button { name: "light"; kind: "light" } Button { name: "main"; kind: "%2" }
    })";
    struct Case {
        const char *focused, *pressed, *pressedWithoutMain;
    };
    // Each row holds the focused widget, what Enter presses while the main button is usable, and
    // what it presses otherwise. A tile takes Enter itself until it is chosen, then leaves it to
    // the main button. The slider has nothing to press, so without the main button nothing is
    // heard.
    constexpr Case cases[] = {{"tile", "tile", "tile"}, {"chosen", "main", "chosen"}, {"switch", "main", "switch"}, {"slider", "main", ""},
                              {"card", "card", "card"}, {"light", "light", "light"},   {"list", "list", "list"}};
    // The same rules must hold in a page and in two kinds of frame, each with a main button of
    // another kind.
    for (const auto& [root, kind] : {std::pair("Stack", "main"), {"PopupFrame", "reward"}, {"DropDownFrame", "snow"}}) {
        Open(content.arg(root, kind));
        for (const auto* name : {"tile", "chosen", "switch", "list", "card", "light", "main"}) Note(Get<Button>(name).OnClick, name);
        for (const auto& [focused, pressed, pressedWithoutMain] : cases) {
            for (const bool usable : {true, false}) {
                SCOPED_TRACE(std::string(root) + ", " + focused + (usable ? "" : ", nothing to go on with"));
                // Switches between the two expected columns of the row.
                Get<TouchArea>("main").SetInteractable(usable);
                Pass(0.4); // or this Enter were the second of a double one
                user.Get(focused).forceActiveFocus();
                user.Key(Qt::Key_Return);
                const std::string expected = usable ? pressed : pressedWithoutMain;
                EXPECT_EQ(Heard(), expected.empty() ? std::vector<std::string>() : std::vector{expected});
            }
        }
        Get<DropDown>("list").SetOpen(true);
        Get<TouchArea>("main").SetInteractable(true);
        Pass(0.4);
        user.Key(Qt::Key_Return);
        EXPECT_FALSE(Get<DropDown>("list").IsOpen()) << "it covers the main button";
        // Drops whatever that Enter caused, so that it does not count in the next root's first
        // case.
        heard.clear();
        // The next root brings the same names, so the old page has to go first.
        page->Destroy();
        Frames();
    }
}

TEST_F(Buttons, TheTabKeyReachesWhatIsScrolledAwayButNothingUnderAPopup) {
    Open(R"(Field { name: "near"; y: 100 }
            ScrollView { y: 400; width: parent.width; height: 600; Item { width: 1; height: 5000 } TextBox { name: "far" } }
            Button { name: "footer"; y: 1200 }
            PopupFrame { name: "popup"; active: false; Button { name: "yes" } Button { name: "no" } }
            PopupFrame { name: "wait"; active: false })");
    // Presses the key as often as asked and joins the names of what got the focus. The focus may
    // sit on an unnamed inner item, so the search climbs to the nearest named parent.
    const auto reachedBy = [&](Qt::Key key, int presses) {
        QStringList names;
        while (names.size() < presses) {
            user.Key(key);
            auto* item = window.Surface().activeFocusItem();
            while (item->objectName().isEmpty()) item = item->parentItem();
            names << item->objectName();
        }
        return names.join(' ').toStdString();
    };
    // The field "far" lies below 5000 units of content in a view 600 high and must still be
    // reached. The fourth press wraps around to the first field.
    EXPECT_EQ(reachedBy(Qt::Key_Tab, 4), "near far footer near");

    Get<Panel>("popup").SetActive(true);
    Pass(0.1);
    // The focus circles inside the popup and leaves out the page's fields and footer. From the
    // last "yes", going back wraps to "no" first.
    EXPECT_EQ(reachedBy(Qt::Key_Tab, 3), "yes no yes");
    EXPECT_EQ(reachedBy(Qt::Key_Backtab, 2), "no yes");

    Get<Panel>("wait").SetActive(true);
    // A popup with nothing to focus keeps the focus on itself instead of letting it through to the
    // popup below.
    EXPECT_EQ(reachedBy(Qt::Key_Tab, 2), "wait wait");
}

TEST_F(Buttons, ALoadingButtonIgnoresClicksUntilItIsNormalAgain) {
    Open("ButtonWithLoadingState { name: 'send'; text: 'Send' }");
    auto& button = Get<ButtonWithLoadingState>("send");
    Note(button.onClick, "click");
    Note(button.onClickWithButton, "with button");
    button.SetLoadingState();
    // Hiding and showing the button must not end its loading state.
    button.SetActive(false);
    button.SetActive(true);
    user.Press("send");
    // The text is still there 0.2 seconds after the press and is gone after another 0.2.
    Pass(0.2);
    EXPECT_THAT(user.Texts(), ElementsAre("Send")) << "a short wait does not show";
    Pass(0.2);
    EXPECT_THAT(user.Texts(), IsEmpty());

    button.SetNormalState();
    // Unlike loading, this leaves the text in place, so the press below can find the button by it
    // and still must not click.
    button.Disable();
    user.Press("Send");
    EXPECT_THAT(Heard(), IsEmpty());
    button.Enable();
    user.Press("Send");
    EXPECT_THAT(Heard(), ElementsAre("click", "with button"));
    // The states are 0 and 1, so 2 is the first number outside them.
    EXPECT_THROW(button.SetState(ButtonState(2)), std::out_of_range);
}

TEST_F(Buttons, ALessonButtonSaysItsKindAndHasAnArrowWhileItCanBePressed) {
    Open("LessonButtonComponent { name: 'main' }");
    auto& button = Get<LessonButtonComponent>("main");
    Note(button.onClick, "click");
    user.Press("Check");
    // This kind brings its own text and ignores the one passed, as the press on "Go to lessons"
    // shows.
    button.SetKind(LessonButtonKind::GoToLessons, "not this");
    EXPECT_EQ(button.Item().Property("trailingIcon"), "arrow-right");
    // Takes away both the click and the arrow; the only click heard is the one from "Check".
    button.Disable();
    user.Press("Go to lessons");
    EXPECT_THAT(Heard(), ElementsAre("click"));
    EXPECT_EQ(button.Item().Property("trailingIcon"), "");

    button.SetKind(LessonButtonKind::Custom, "Again");
    // The loading look hides the text from the user, but the item keeps "Again" from the kind
    // before.
    button.SetKind(LessonButtonKind::Loading);
    Pass(0.4);
    EXPECT_THAT(user.Texts(), IsEmpty());
    EXPECT_EQ(button.Item().Text(), "Again");
    EXPECT_THROW(button.SetKind(LessonButtonKind(7)), std::out_of_range);
}

TEST_F(Buttons, OfAGroupOneIsOnAndTheOldOneReportsFirst) {
    Open("Stack { Switch { name: 'a'; on: true } Switch { name: 'b' } }");
    auto &a = Get<Toggle>("a"), &b = Get<Toggle>("b");
    ToggleGroup strict;
    a.SetGroup(strict);
    b.SetGroup(strict);
    NoteValue(a.OnValueChanged, "a");
    NoteValue(b.OnValueChanged, "b");
    user.Press("b");
    // In a group made without an argument the toggle that is on cannot be pressed off, so this
    // second press reports nothing.
    user.Press("b");
    EXPECT_THAT(Heard(), ElementsAre("a false", "b true"));

    // Now b is in a group of its own that allows none to be on. Switching a on therefore leaves b
    // alone, and pressing b turns it off.
    b.SetGroup(ToggleGroup(true));
    user.Press("a");
    user.Press("b");
    EXPECT_THAT(Heard(), ElementsAre("a true", "b false"));
}

TEST_F(Buttons, ARichButtonTellsEachAction) {
    Open("ButtonRich { name: 'rich' }");
    // The note is built inside the handler, because the action is reset as soon as the handlers
    // have run.
    Get<ButtonRich>("rich").onAction.Add({owner.get(), [&](ButtonRich* button) {
                                              heard.push_back(enumName(button->CurrentAction()) +
                                                              (button->IsPointerDownDetected() ? " down" : "") +
                                                              (button->IsPointerOver() ? " over" : ""));
                                          }});
    user.Press("rich");
    // The button already counts as pressed when the pointer enters. On release it is the current
    // action that keeps "down" for the handlers, so the click after it no longer has it. On exit
    // the pointer is no longer over.
    EXPECT_THAT(Heard(),
                ElementsAre("PointerEnter down over", "PointerDown down over", "PointerUp down over", "Click over", "PointerExit"));
    EXPECT_EQ(Get<ButtonRich>("rich").CurrentAction(), ButtonRichAction::None);
}

TEST_F(Buttons, AnExpandableToggleTurnsBackFromWhereItIs) {
    Open("ExpandableToggle { name: 'card'; text: 'More'; scaleDuration: 1; Txt { text: 'Inside' } }");
    auto& card = Get<ExpandableToggle>("card");
    Note(card.OnScaleStart, "start");
    Note(card.OnScaleEnd, "end");
    double closed = card.Item().Size().height();
    // The two taps must count as one: taken singly, the second would turn the card back at once.
    for (int i = 0; i < 2; ++i) user.Press("More"); // a double tap
    Pass(0.31);
    EXPECT_NEAR(card.Item().Property("openness").toDouble(), 0.5, 0.03);
    // Pressed about halfway open, the card must go back from there and not from fully open.
    user.Press("More");
    Pass(0.55);
    // The first start is from the double tap and the second from turning back; the opening that
    // was cut short reports no end.
    EXPECT_THAT(Heard(), ElementsAre("start", "start", "end"));
    EXPECT_EQ(card.Item().Size().height(), closed);
    EXPECT_THAT(user.Texts(), ElementsAre("More"));

    card.Item().SetIsOnSilent(true);
    // Lays out the opened card at once, so that its content has a place where it can be pressed.
    card.Item().LayOut();
    user.Press("Inside");
    EXPECT_TRUE(card.IsOn()) << "only the header switches it";
}

TEST_F(Buttons, ASwitchSlidesUnlessItsScreenIsJustOpening) {
    Open("ToggleSwitch { name: 'sound'; active: false; labelOn: 'On'; labelOff: 'Off' }");
    auto& toggle = Get<Toggle>("sound");
    toggle.SetActive(true);
    // The value changes right after the switch appears, so the new text must stand there after the
    // next frame, without a slide.
    toggle.SetIsOnSilent(true);
    Frames();
    EXPECT_THAT(user.Texts(), ElementsAre("On"));
    user.Press("sound");
    // In the middle of the slide neither text shows; after 0.5 seconds in all the new one does.
    Pass(0.2);
    EXPECT_THAT(user.Texts(), IsEmpty());
    Pass(0.3);
    EXPECT_THAT(user.Texts(), ElementsAre("Off"));
}
}
