/*
 * Types, taps, pastes and composes into the input widgets as a user would, and checks the text,
 * the caret, the signals and the place on the screen. Callbacks push short words into a shared
 * list, and Heard() returns and empties it, so each check covers only what happened since the one
 * before. Focus and layout settle in frames, which is why many steps run Frames or Pass before
 * they look.
 */
#include <QAccessible>
#include <cmath>
#include "engine_layer/android.h"
#include "framework/core/event_dispatcher.h"
#include "tests/support/kit_fixture.h"
#include "ui/widgets/drop_down_component.h"
#include "ui/widgets/input_field_with_error.h"
#include "ui/widgets/input_field_with_outline_validation_component.h"
#include "ui/widgets/note_input_field.h"
#include "ui/widgets/screen_keyboard_offset_component.h"

using testing::ElementsAre;

namespace ui {
using Fields = KitTest;

TEST_F(Fields, APasswordIsMaskedUntilItsEyeIsOnAndShowsItsError) {
    Open("Body { InputFieldWithError { id: field; name: 'password'; PasswordToggleComponent { name: 'eye'; field: field } } }");
    auto& field = Get<InputFieldWithError>("password");
    // Asks the accessibility state of whatever has the focus, so it only speaks of the password
    // while the field is selected. Pressing the eye must therefore leave the focus in the field.
    const auto isSecret = [] { return QAccessible::queryAccessibleInterface(QGuiApplication::focusObject())->state().passwordEdit; };
    user.Type("password", "fox");
    EXPECT_TRUE(isSecret());
    field.ShowError("Too short");
    EXPECT_THAT(user.Texts(), ElementsAre("•••", "Too short"));
    user.Press("eye");
    field.HideError();
    EXPECT_THAT(user.Texts(), ElementsAre("fox"));
    EXPECT_FALSE(isSecret());
    EXPECT_TRUE(field.Item().IsSelected());
    EXPECT_TRUE(Get<Toggle>("eye").IsOn()) << "the piece keeps no names to itself";
}

TEST_F(Fields, WhatIsPastedIntoOneLineHasNoLineBreaks) {
    Open("Body { Field { name: 'password' } }");
    const auto paste = [&](const QString& text) {
        device.SetClipboardText(text);
        // Typing an empty text selects the field and empties it; otherwise the second result would
        // begin with "secret".
        user.Type("password", "");
        QTest::keyClick(&window.Surface(), Qt::Key_V, Qt::ControlModifier);
        return Get<InputField>("password").Text();
    };
    EXPECT_EQ(paste("secret\n"), "secret");
    // A line break between words becomes one space, even when it is the pair \r\n, while one at
    // the end is dropped.
    EXPECT_EQ(paste("New\r\nYork"), "New York");
}

TEST_F(Fields, ALetterThatIsStillBeingComposedIsKeptWhenTheTypingEnds) {
    device.Change([](DeviceProfile& p) { p.keyboardHeight = 900; }); // a tap beside the field puts it away
    for (const char* kind : {"Field", "TextBox"}) {
        Open(QString("Body { %1 { name: 'word' } }").arg(kind));
        auto& field = Get<InputField>("word");
        field.OnEndEdit.Add({owner.get(), [this](const QString& text, EndEditReason) { heard.push_back(text.toStdString()); }});
        // The field is left once through Deselect and once by a tap beside it. Either way the
        // syllable still being composed must be committed, and the end of the edit told once.
        for (const bool byCode : {true, false}) {
            user.Type("word", "고양");
            user.Compose("이");
            byCode ? field.Deselect() : QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, {20, 600});
            Frames();
            EXPECT_FALSE(field.IsSelected()) << kind << byCode;
            // This key comes after the field was left, so it must not change the text.
            user.Key(Qt::Key_B);
            EXPECT_THAT(Heard(), ElementsAre("고양이")) << kind << byCode;
            EXPECT_EQ(field.Text(), "고양이") << kind << byCode;
        }
        // Both kinds use the name "word", so the first page goes before the next one opens.
        page->Destroy();
        Frames();
    }
}

TEST_F(Fields, AButtonActsOnTheLetterThatIsStillBeingComposed) {
    Open("Body { Field { name: 'word' } Button { name: 'save'; y: 300; interactable: false } }");
    auto& field = Get<InputField>("word");
    auto& save = Get<Button>("save");
    // The button starts out disabled, and only this callback enables it. So the press below works
    // only if a letter still being composed already counts as a change of the value.
    field.OnValueChanged.Add({owner.get(), [&](const QString& text) { save.SetInteractable(!text.isEmpty()); }});
    save.OnClick.Add({owner.get(), [&] { heard.push_back(field.Text().toStdString()); }});
    user.Type("word", "");
    user.Compose("이");
    user.Press("save");
    // The click reads the text while the letter is being composed: it must be there already, and
    // the field keeps the caret.
    EXPECT_THAT(Heard(), ElementsAre("이"));
    EXPECT_TRUE(field.IsSelected());
}

TEST_F(Fields, AJudgedFieldGivesItsTrimmedTextAndCanBeBlocked) {
    Open("Body { InputFieldWithOutlineValidationComponent { name: 'day' } }");
    auto& field = Get<InputFieldWithOutlineValidationComponent>("day");
    Note(field.OnEditEnd, "end");
    user.Type("day", " 1 4 ");
    // From here on typing has no effect: "15" does not replace the text, and no second "end" is
    // heard. Judging still works on a blocked field and sets its mood. The trimming takes the
    // outer spaces only, so " 1 4 " gives "1 4".
    field.BlockInput(true);
    field.Validate(false);
    user.Type("day", "15");
    EXPECT_EQ(field.GetText(), "1 4");
    EXPECT_THAT(Heard(), ElementsAre("end"));
    EXPECT_EQ(field.Item().Property("mood"), "wrong");
}

TEST_F(Fields, AFormGivesTheCaretToWhatIsWrongOrElseToWhatIsEmpty) {
    templates.Make(Template("import Kit\nPage {}"), *stage.Top()); // under it, and without a claim to the keys
    Open(
        "isForm: true; Body { Column { width: 900; Field { name: 'name'; text: 'Ada' } InputFieldWithError { name: 'mail' } "
        "InputFieldWithError { name: 'password' } } } PopupFrame { name: 'popup'; active: false }");
    // The form places the caret in the course of a frame, so one has to pass before the question.
    const auto inUse = [&](const char* name) {
        Frames();
        return Get<InputField>(name).IsSelected();
    };
    EXPECT_TRUE(inUse("mail"));
    user.Type("mail", "ada@example.org");
    Get<Panel>("popup").SetActive(true);
    EXPECT_FALSE(inUse("mail") || inUse("password"));
    // At this point mail is filled and password is empty. If the caret comes back to mail once the
    // popup has closed, it is the error that brought it there, ahead of the empty field.
    Get<InputFieldWithError>("mail").ShowError("Unknown");
    Get<Panel>("popup").SetActive(false);
    EXPECT_TRUE(inUse("mail"));
    Get<InputFieldWithError>("mail").HideError();
    user.Key(Qt::Key_Return);
    EXPECT_TRUE(inUse("password"));

    page->Destroy();
    Open("isForm: true; Field { name: 'name'; text: 'Ada' }");
    EXPECT_TRUE(inUse("name")) << "there is nothing else to fill in";
}

TEST_F(Fields, ATextBoxGrowsWithItsLinesUpToItsLimit) {
    Open("Body { TextBox { name: 'comment'; lines: 2; characterLimit: 5 } }");
    auto& box = Get<InputField>("comment");
    double height = box.Size().height();
    user.Type("comment", "a");
    // Two lines are what the box has room for from the start, so the second one must not change
    // its height.
    for (auto key : {Qt::Key_Return, Qt::Key_B}) user.Key(key);
    EXPECT_NEAR(box.Size().height(), height, 2);
    // The limit counts line breaks too: "a\nb\nc" is five characters, so the D is refused. The
    // third line is what makes the box grow.
    for (auto key : {Qt::Key_Return, Qt::Key_C, Qt::Key_D}) user.Key(key);
    EXPECT_EQ(box.Text(), "a\nb\nc");
    EXPECT_THAT(user.Texts(), ElementsAre("a\nb\nc"));
    EXPECT_GT(box.Size().height(), height + 50);
}

TEST_F(Fields, ATextBoxTakesNothingMoreOnceItIsFull) {
    Open("Body { TextBox { name: 'comment'; characterLimit: 5 } }");
    auto& box = Get<InputField>("comment");
    // The fox takes two UTF-16 units, which would make six with a limit of five. It is refused as
    // a whole, since keeping its first half would leave a broken character.
    user.Type("comment", "abcd\U0001F98A");
    EXPECT_EQ(box.Text(), "abcd") << "half an emoji is none";
    // The limit holds for typing, not for SetText: a longer text set by code stays whole, and the
    // next key neither adds to it nor cuts it.
    box.SetText("a longer one from elsewhere");
    user.Key(Qt::Key_B);
    EXPECT_EQ(box.Text(), "a longer one from elsewhere");
}

TEST_F(Fields, ThePageFollowsTheCaretOfALongTextAndStandsStillWhileItIsInSight) {
    Open(R"(ScrollView {
        name: "page"; width: parent.width; height: 700
        Item { width: 9; height: 500 } TextBox { name: "comment"; text: "1\n2\n3\n4" } Item { width: 9; height: 500 }
    })");
    auto& scroll = Get<ScrollView>("page");
    // Gives the caret's rectangle in the coordinates of the page, so that it can be compared with
    // the visible part. The frames before it let the page finish following the caret.
    const auto caretInPage = [&] {
        Frames(2);
        const auto* editor = window.Surface().activeFocusItem();
        return editor->mapRectToItem(&user.Get("page"), editor->property("cursorRectangle").toRectF());
    };
    // A tap with a tremble of two pixels. The frames between press and move give the page time to
    // scroll, which puts other text under the same point; that must not count as dragging a
    // selection.
    const auto selectedByUnsteadyTap = [&](QPointF inPage) {
        const QPoint at = user.Get("page").mapToScene(inPage).toPoint();
        QTest::mousePress(&window.Surface(), Qt::LeftButton, {}, at);
        Frames(2);
        QTest::mouseMove(&window.Surface(), at + QPoint(2, 2));
        QTest::mouseRelease(&window.Surface(), Qt::LeftButton, {}, at + QPoint(2, 2));
        Frames(2);
        return window.Surface().activeFocusItem()->property("selectedText").toString();
    };
    const QRectF sight({}, scroll.Size());
    EXPECT_EQ(selectedByUnsteadyTap({200, 620}), "") << "the page has moved under the finger";
    EXPECT_TRUE(user.HasInSight("comment"));

    user.Type("comment", "a");
    for (int line = 0; line < 20; ++line) {
        user.Key(Qt::Key_Return);
        EXPECT_TRUE(sight.contains(caretInPage())) << line;
    }
    const double end = scroll.ScrollPosition();
    // Three lines up from the last one the caret is still in sight, so the page has no reason to
    // scroll.
    for (int line = 0; line < 3; ++line) user.Key(Qt::Key_Up);
    const QRectF fourthToLast = caretInPage();
    EXPECT_EQ(scroll.ScrollPosition(), end);

    Get<InputField>("comment").Deselect();
    // Tapping where the caret just was must bring it back to the same rectangle without moving the
    // page.
    QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, user.Get("page").mapToScene(fourthToLast.center()).toPoint());
    EXPECT_EQ(caretInPage(), fourthToLast);
    EXPECT_EQ(scroll.ScrollPosition(), end);

    // Lines repeat at every line height, so the remainder is the middle of the topmost line whose
    // middle is in sight. With a middle of 610 and a height of 50 that is 10, a line whose top is
    // cut off, so the page may have to move under the tap.
    const double firstLine = std::fmod(fourthToLast.center().y(), fourthToLast.height());
    EXPECT_EQ(selectedByUnsteadyTap({fourthToLast.x(), firstLine}), "");

    // Scrolling by hand may take the caret out of sight; the next key has to bring it back.
    scroll.SetScrollPosition(0);
    user.Key(Qt::Key_B);
    EXPECT_TRUE(sight.contains(caretInPage()));
}

TEST_F(Fields, ANoteIsTidiedAndMaskedOnlyWhileItIsNotEdited) {
    Open("Body { NoteInputField { name: 'note' } }");
    auto& note = Get<NoteInputField>("note");
    NoteValue(note.OnNoteChanged, "note");
    EXPECT_THAT(user.Texts(), ElementsAre("no note here yet..."));
    user.Type("note", "foxy");
    user.Key(Qt::Key_Backspace);
    for (int i = 0; i < 5; ++i) user.Key(Qt::Key_Space);
    // Hiding has no effect on the text while it is edited; the stars come with Return. Of the five
    // spaces typed two are shown, and none reaches the listener, which hears "fox". The mask has
    // five stars for these three letters.
    note.SetNoteHidden(true);
    EXPECT_THAT(user.Texts(), ElementsAre("fox  "));
    user.Key(Qt::Key_Return);
    EXPECT_THAT(user.Texts(), ElementsAre("*****"));
    EXPECT_THAT(Heard(), ElementsAre("note fox"));

    user.Press("note");
    EXPECT_THAT(user.Texts(), ElementsAre("fox"));
    // Without this wait the press on "clear" could pass for the second half of a double tap on the
    // note, which is ignored.
    Pass(0.4);
    user.Press("clear");
    user.Key(Qt::Key_Space);
    note.Item().Deselect();
    // A note of nothing but a space counts as no note: it reads as null, and the listener gets an
    // empty text.
    EXPECT_TRUE(note.Note().isNull());
    EXPECT_THAT(Heard(), ElementsAre("note "));
}

TEST_F(Fields, ADoubleClickOnItsPencilDoesNotClearANote) {
    Open("Body { NoteInputField { name: 'note' } }");
    auto& note = Get<NoteInputField>("note");
    note.Initialize("fox");
    // This first visit only finds out where "clear" appears. The field is then left and the time
    // allowed to pass, so that the two clicks below start afresh.
    user.Press("note");
    const QPoint pencil = user.PointOf("clear"); // where that has come
    note.Item().Deselect();
    Pass(0.4);
    QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, pencil);
    Frames();
    // One frame of a third of a second must not use up the protection: the second click still
    // belongs to the first. The note stays open for editing with its text intact.
    Frames(1, 1. / 3); // a slow device
    QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, pencil);
    EXPECT_TRUE(user.Find("clear"));
    user.Key(Qt::Key_Return);
    EXPECT_EQ(note.Note(), "fox");
}

TEST_F(Fields, ANoteTellsOnlyWhatTheUserHasEdited) {
    Open("Body { NoteInputField { name: 'note' } }");
    auto& note = Get<NoteInputField>("note");
    NoteValue(note.OnNoteChanged, "note");
    note.Initialize("fox");
    user.Press("note");
    // The user has opened the note but changed nothing, so the value from outside wins and leaving
    // the field reports nothing. Further down "owl" has been typed before "hen" arrives, so there
    // the user's text wins and is reported.
    note.Initialize("heron"); // as another device has written it
    user.Key(Qt::Key_Return);
    EXPECT_THAT(user.Texts(), ElementsAre("heron"));
    EXPECT_THAT(Heard(), ElementsAre());

    user.Type("note", "owl");
    note.Initialize("hen");
    user.Key(Qt::Key_Return);
    EXPECT_THAT(user.Texts(), ElementsAre("owl"));
    EXPECT_THAT(Heard(), ElementsAre("note owl"));
}

TEST_F(Fields, ADropDownOpensAboveEverythingAndWhereThereIsRoom) {
    Open("DropDownComponent { id: month; name: 'month'; y: 300 } Button { name: 'under'; y: 500 }");
    auto& month = Get<DropDownComponent>("month");
    NoteValue(month.OnValueChanged, "month");
    Note(Get<Button>("under").OnClick, "under");
    month.SetContent("Month", {"May", "June", "July"});
    EXPECT_EQ(month.GetIndex(), -1);
    // The second tap must not close the list again, or "May" could not be found below.
    for (int i = 0; i < 2; ++i) user.Press("month"); // a double tap
    const QPoint may = user.PointOf("May");
    // The first click picks May and closes the list. The second falls where the list was and must
    // not reach the button under it, so "month 0" is all that is heard; SetValue adds nothing
    // either.
    for (int i = 0; i < 2; ++i) QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, may);
    EXPECT_FALSE(month.Item().IsOpen());
    month.SetValue(2);
    Frames();
    EXPECT_THAT(Heard(), ElementsAre("month 0"));
    EXPECT_THAT(user.Texts(), ElementsAre("Month", "July"));

    // So far down there is no room below, so the list has to open upwards, with June higher than
    // the field itself.
    month.Item().SetPosition({0, 2000});
    user.Press("month");
    Frames();
    EXPECT_LT(user.Get("June").mapToScene({}).y(), user.Get("month").mapToScene({}).y());
    // A tap outside only closes the list; the button under the finger does not get it.
    user.Press("under");
    EXPECT_FALSE(month.Item().IsOpen());
    EXPECT_THAT(Heard(), ElementsAre());

    user.Press("month");
    // The open list must go along with its page and leave no text behind.
    page->Destroy();
    Frames(2);
    EXPECT_THAT(user.Texts(), ElementsAre());
}

TEST_F(Fields, TheBackKeyClosesAnOpenListBeforeTheAppHearsOfIt) {
    Open("DropDown { name: 'month'; y: 300; options: ['May'] }");
    Corvane::Get<IEventDispatcher>()->AddListener(AndroidEvent::Back, {owner.get(), [this] { heard.push_back("back"); }});
    user.Press("month");
    // An ASSERT, because with a closed list the first press of Back would prove nothing.
    ASSERT_TRUE(Get<DropDown>("month").IsOpen());
    device.PressBack();
    EXPECT_FALSE(Get<DropDown>("month").IsOpen());
    EXPECT_THAT(Heard(), ElementsAre());
    device.PressBack();
    EXPECT_THAT(Heard(), ElementsAre("back"));
}

TEST_F(Fields, TheEditedFieldStaysAboveTheKeyboard) {
    Open(R"(ScreenKeyboardOffsetComponent {
        name: "lift"; offsetY: 30
        Field { name: "high"; y: 300 } Field { name: "low"; y: 1800 } Field { name: "lower"; y: 2100 }
    })");
    auto& lift = Get<ScreenKeyboardOffsetComponent>("lift").Item();
    auto edit = [&](const char* name, double keyboard) {
        Get<InputField>(name).Select();
        device.Change([&](DeviceProfile& p) { p.keyboardHeight = keyboard; });
        Pass(0.2);
        return Get<InputField>(name).CanvasRect().bottom();
    };
    // The high field is clear of the keyboard and stays where it is, its bottom at 456. The others
    // are lifted until their bottom is offsetY above the keyboard: 2436 - 900 - 30 = 1506.
    EXPECT_NEAR(edit("high", 900), 456, 1);
    EXPECT_NEAR(edit("low", 900), 2436 - 930, 1);
    EXPECT_NEAR(edit("lower", 900), 2436 - 930, 1);
    // With the keyboard gone the lift returns to zero, though the field is still the one selected.
    edit("lower", 0);
    EXPECT_EQ(lift.Offset(), QPointF());
}

TEST_F(Fields, ANoteIsLiftedToTheMiddleOfTheRoomAboveTheKeyboard) {
    Open("NoteKeyboardOffsetComponent { name: 'note'; y: 1500; width: 900; height: 400 }");
    // With the keyboard up the room reaches from 132 to 2436 - 900 = 1536, and its middle is 834.
    // Without it the note rests in its own place, 1500 + 400 / 2 = 1700.
    for (auto [keyboard, middle] : {std::pair(900, (132 + 2436 - 900) / 2), {0, 1700}}) {
        device.Change([&](DeviceProfile& p) { p.keyboardHeight = keyboard; });
        Pass(0.2);
        EXPECT_NEAR(Get<Panel>("note").CanvasRect().center().y(), middle, 1);
    }
}
}
