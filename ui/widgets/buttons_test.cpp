#include "tests/support/kit_fixture.h"
#include "ui/widgets/button_with_loading_state.h"
#include "ui/widgets/lesson_button_component.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace ui {
using Buttons = KitTest;

TEST_F(Buttons, ALoadingButtonIgnoresClicksUntilItIsNormalAgain) {
    Open("ButtonWithLoadingState { name: 'send'; text: 'Send' }");
    auto& button = Get<ButtonWithLoadingState>("send");
    Note(button.onClick, "click");
    Note(button.onClickWithButton, "with button");
    button.SetLoadingState();
    button.SetActive(false);
    button.SetActive(true);
    user.Press("send");
    EXPECT_THAT(user.Texts(), IsEmpty());

    button.SetNormalState();
    button.Disable();
    user.Press("Send");
    EXPECT_THAT(Heard(), IsEmpty());
    button.Enable();
    user.Press("Send");
    EXPECT_THAT(Heard(), ElementsAre("click", "with button"));
    EXPECT_THROW(button.SetState(ButtonState(2)), std::out_of_range);
}

TEST_F(Buttons, ALessonButtonSaysItsKindAndHasAnArrowWhileItCanBePressed) {
    Open("LessonButtonComponent { name: 'main' }");
    auto& button = Get<LessonButtonComponent>("main");
    Note(button.onClick, "click");
    user.Press("Check");
    button.SetKind(LessonButtonKind::GoToLessons, "not this");
    EXPECT_EQ(button.Item().Property("trailingIcon"), "arrow-right");
    button.Disable();
    user.Press("Go to lessons");
    EXPECT_THAT(Heard(), ElementsAre("click"));
    EXPECT_EQ(button.Item().Property("trailingIcon"), "");

    button.SetKind(LessonButtonKind::Custom, "Again");
    button.SetKind(LessonButtonKind::Loading);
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
    user.Press("b");
    EXPECT_THAT(Heard(), ElementsAre("a false", "b true"));

    b.SetGroup(ToggleGroup(true));
    user.Press("a");
    user.Press("b");
    EXPECT_THAT(Heard(), ElementsAre("a true", "b false"));
}
}
