/*
 * Drives the widgets with simulated fingers and keys and checks what they report and show. A test
 * opens a snippet of QML, has Note write a word for each event, acts as the user, and compares the
 * words. Heard also empties the list, so each check covers only what came since the last one. Many
 * expectations fix the order of events, which handlers may rely on.
 */
#include "engine/canvas/widgets.h"
#include "engine/canvas/input.h"
#include "tests/support/kit_fixture.h"
#include "ui/reuse_children.h"

using testing::ElementsAre;

namespace widgets_test {
using Widgets = KitTest;

TEST_F(Widgets, ATouchComesInOneOrderAndEndsWhenItsItemIsHidden) {
    Open("TouchArea { name: 'area'; anchors.fill: parent }");
    auto& area = Get<TouchArea>("area");
    Note(area.OnPointerDown, "down");
    Note(area.OnBeginDrag, "begin drag");
    Note(area.OnPointerUp, "up");
    Note(area.OnPointerClick, "click");
    Note(area.OnEndDrag, "end drag");
    Note(area.OnPointerExit, "exit");
    // Nothing here takes the drag over, so the release still counts as a click, between "up" and
    // "end drag".
    user.Drag("area", {0, 300});
    EXPECT_THAT(Heard(), ElementsAre("down", "begin drag", "up", "click", "end drag", "exit"));

    // Sent straight to the window, as the area has to be hidden between the move and the release.
    QTest::mousePress(&window.Surface(), Qt::LeftButton, {}, {100, 100});
    QTest::mouseMove(&window.Surface(), {100, 200});
    // Hiding ends the touch by itself: "up", "end drag" and "exit" come, but no click, and the
    // later release adds nothing.
    area.SetActive(false);
    QTest::mouseRelease(&window.Surface(), Qt::LeftButton, {}, {100, 200});
    EXPECT_THAT(Heard(), ElementsAre("down", "begin drag", "up", "end drag", "exit"));
}

// The dragged item stays under the finger, yet what lies beneath it must hear of the finger. Text
// inside "passed" does not get in the way, while the MouseArea over "covered" does, so that one
// stays silent.
TEST_F(Widgets, WhatAFingerMovesOverIsEnteredAndLeft) {
    Open(R"(TouchArea { name: "passed"; y: 400; width: 300; height: 300; Txt { anchors.fill: parent } }
            TouchArea { name: "covered"; y: 800; width: 300; height: 300 }
            MouseArea { y: 800; width: 300; height: 300 }
            TouchArea { name: "goal"; y: 1200; width: 300; height: 300 }
            TouchArea { name: "item"; width: 300; height: 300 })");
    auto& item = Get<TouchArea>("item");
    for (auto* name : {"passed", "covered", "goal"}) {
        Note(Get<TouchArea>(name).OnPointerEnter, std::string("enter ") + name);
        Note(Get<TouchArea>(name).OnPointerExit, std::string("exit ") + name);
    }
    double moved = 0;
    item.OnDrag.Add({owner.get(), [&](const TouchArea::Touch& touch) { moved += touch.delta.y(); }});
    Note(item.OnEndDrag, "drop");
    // A start anywhere on the item, at 0 to 300, ends 1200 lower and so within the goal at 1200 to
    // 1500.
    user.Drag("item", {0, 1200});
    // The drop comes before the goal is left, so a handler of the drop can still tell where it
    // happened.
    EXPECT_THAT(Heard(), ElementsAre("enter passed", "exit passed", "enter goal", "drop", "exit goal"));
    // The deltas must add up to the whole way, including the stretch before the drag was
    // recognised.
    EXPECT_NEAR(moved, 1200, 5);
}

TEST_F(Widgets, ARowKeepsItsDragFromAScrollViewOnceItSaysSo) {
    Open(
        "ScrollView { name: 'list'; anchors.fill: parent; TouchArea { name: 'row'; width: 900; height: 2000 } Item { width: 1; height: "
        "3000 } }");
    auto& row = Get<TouchArea>("row");
    bool held = true;
    // The claim is made as the finger comes down, before there is any movement the scroll view
    // could take.
    row.OnPointerDown.Add({owner.get(), [&](const TouchArea::Touch&) {
                               if (held) row.KeepDrag();
                           }});
    Note(row.OnBeginDrag, "begin");
    Note(row.OnEndDrag, "end");
    user.Drag("row", {0, -600});
    EXPECT_EQ(Get<ScrollView>("list").ScrollPosition(), 0);
    EXPECT_THAT(Heard(), ElementsAre("begin", "end"));
    // The same drag without the claim: now the list scrolls, which shows that KeepDrag made the
    // difference.
    held = false;
    user.Drag("row", {0, -600});
    EXPECT_GT(Get<ScrollView>("list").ScrollPosition(), 300);
}

// The two buttons lie on top of each other. One that is off still swallows the press, so "under"
// hears nothing.
TEST_F(Widgets, NoClickWhileInputIsBlockedOrThroughAButtonThatIsOff) {
    Open("Button { name: 'under' } Button { name: 'over'; interactable: false }");
    Note(Get<Button>("under").OnClick, "under");
    Note(Get<Button>("over").OnClick, "over");
    user.Press("over");
    // Switched on again, so that only the block on input can stop the next press.
    Get<Button>("over").SetInteractable(true);
    Input::SetBlocked(true);
    user.Press("over");
    Input::SetBlocked(false);
    EXPECT_THAT(Heard(), ElementsAre());
    // The same press gets through once the block is lifted, so the silence before was not a miss.
    user.Press("over");
    EXPECT_THAT(Heard(), ElementsAre("over"));
}

// The release reaches the button that was pressed, but a click also needs that button to be
// uncovered at that moment.
TEST_F(Widgets, NoClickThroughAVeilThatCameWhileTheFingerWasDown) {
    Open("Button { name: 'button' } TouchArea { name: 'veil'; active: false; anchors.fill: parent }");
    Note(Get<Button>("button").OnPointerUp, "up");
    Note(Get<Button>("button").OnClick, "click");
    user.FingerDown("button");
    Get<TouchArea>("veil").SetActive(true);
    user.FingerUp();
    EXPECT_THAT(Heard(), ElementsAre("up"));
}

TEST_F(Widgets, AFieldReportsWhatTheUserDoesAndShowsWhatCodeSets) {
    Open("Body { Field { name: 'word'; characterLimit: 3 } }");
    auto& field = Get<InputField>("word");
    Note(field.OnBeginEdit, "begin");
    Note(field.OnValueChanged, "change");
    Note(field.OnBackspaceWhenEmpty, "nothing to erase");
    field.OnEndEdit.Add({owner.get(), [&](const QString& text, EndEditReason reason) {
                             heard.push_back(text.toStdString() + (reason == EndEditReason::Submitted ? " submitted" : " left"));
                         }});
    user.Press("word");
    user.Key(Qt::Key_Backspace);
    // Four letters against a limit of three: "s", "ü" and "ß" each report a change, the "e" is
    // dropped without one.
    user.Type("word", "süße");
    user.Key(Qt::Key_Return);
    EXPECT_THAT(Heard(), ElementsAre("begin", "nothing to erase", "change", "change", "change", "süß submitted"));

    // Set by code, so no "change" may show up in the next check.
    field.SetTextSilent("fox");
    field.SetMasked(true);
    EXPECT_THAT(user.Texts(), ElementsAre("•••"));
    field.Select();
    // Hiding the page ends the edit as "left", and the handler gets the real text, not the dots of
    // the mask.
    page->SetActive(false);
    EXPECT_THAT(Heard(), ElementsAre("begin", "fox left"));
}

TEST_F(Widgets, AScrollViewTakesOverADragAndFollowsCode) {
    Open(R"(ScrollView {
        name: "list"; anchors.fill: parent; spacing: 0; after: 0
        Button { name: "first"; height: 2000 }
        Button { name: "second"; height: 2000 }
        Field { name: "last" }
    })");
    auto& list = Get<ScrollView>("list");
    Note(Get<Button>("first").OnClick, "click");
    // The list takes the drag from the button, which therefore does not click. Only half of the
    // 600 is asked for, as part of the way may go into recognising the drag.
    user.Drag("first", {0, -600});
    EXPECT_GT(list.ScrollPosition(), 300);
    EXPECT_THAT(Heard(), ElementsAre());

    list.SetScrollPosition(1000);
    // With no spacing the second button starts at 2000, so scrolling by 1000 puts it at 1000.
    EXPECT_NEAR(Get<Button>("second").CanvasRect().top(), 1000, 1);
    Get<InputField>("last").Select();
    Frames();
    // The field is the last item with nothing after it, so bringing it into sight means scrolling
    // to the very end.
    EXPECT_NEAR(list.ScrollPosition(), list.Extent(), 1) << "what has the keyboard is in sight";
}

TEST_F(Widgets, ASliderKeepsToItsEndsAndItsSilentSetterSaysNothing) {
    Open("Body { Slider { name: 'volume'; width: parent.width } }");
    auto& slider = Get<Slider>("volume");
    Note(slider.OnValueChanged, "change");
    // Far out of range: the value is held at 1, and no change is reported.
    slider.SetValueSilent(99);
    EXPECT_EQ(slider.Value(), 1);
    // A press in the middle sets the middle value and is the one change heard.
    user.Press("volume");
    EXPECT_NEAR(slider.Value(), 0.5, 0.01);
    EXPECT_THAT(Heard(), ElementsAre("change"));
}

TEST_F(Widgets, APictureShowsTheImageItIsGiven) {
    Open("Picture { name: 'picture'; anchors.fill: parent; art: 'fox' }");
    QImage green(8, 8, QImage::Format_RGB32);
    green.fill(Qt::green);
    // Bytes that are no picture give an empty result instead of an exception.
    EXPECT_FALSE(Image::Decode("no picture"));
    // PNG loses nothing, so the colour can be compared exactly after the round trip.
    Get<Picture>("picture").SetImage(Image::Decode(Image(green).EncodeToPng()));
    auto shown = window.Surface().grabWindow();
    EXPECT_EQ(shown.pixelColor(shown.rect().center()), QColor(Qt::green));
}

// The template's width hangs on its parent, a binding that could raise an error while both are
// torn down. None may be logged.
TEST_F(Widgets, ATemplateGoesQuietlyWithThePlainPanelThatHoldsIt) {
    auto& layer = Panel::New(*stage.Top(), "layer");
    templates.Make(Template("Panel { width: parent.width }"), layer);
    layer.Destroy();
    Frames();
    EXPECT_THAT(errors, ElementsAre());
}

TEST_F(Widgets, WhatLiesInTheDarkItemIsDarkAndNothingBesideIt) {
    Open(R"(Label { name: "beside" }
            Panel {
                name: "screen"
                onStateChanged: Look.darkItem = this
                Item { Label { name: "inside" } Button { name: "button"; kind: "light" } }
            })");
    // Compares colour names as text: an opaque "#f2f2f2" sorts after "#8" and counts as light,
    // "#202020" sorts before it.
    const auto isLight = [&](const char* name, const char* color) { return Get<Panel>(name).Property(color).toString() > "#8"; };
    EXPECT_FALSE(isLight("inside", "color"));
    Get<Panel>("screen").SetState("dark");
    // Made after the switch to dark, so items that arrive later are covered as well.
    templates.Make(Template("import Kit\nLabel { name: 'later' }"), Get<Panel>("screen"));
    EXPECT_TRUE(isLight("inside", "color"));
    EXPECT_TRUE(isLight("later", "color"));
    EXPECT_TRUE(isLight("button", "ink"));
    EXPECT_FALSE(isLight("beside", "color"));
    // The dark item goes while Look still refers to it; the frames let the effects of that come
    // out within this test.
    Get<Panel>("screen").Destroy();
    Frames();
}

TEST_F(Widgets, AListKeepsItsChildrenAndHidesTheSurplus) {
    Open("Stack { name: 'list'; Label { text: 'one' } Label { text: 'two' } Label { text: 'three' } }");
    auto& list = Get<Panel>("list");
    // One label is asked for: the first stays and the other two are hidden, not destroyed.
    EXPECT_EQ(ui::reuseChildren<Label>(list, "None", 1).size(), 1u);
    EXPECT_THAT(user.Texts(), ElementsAre("one"));
    ui::reuseChildren<Label>(list, "None", 2)[0]->Destroy();
    // With "one" destroyed, the hidden labels are brought back in order, so the second of the two
    // is "three".
    EXPECT_EQ(ui::reuseChildren<Label>(list, "None", 2)[1]->Text(), "three");
    // A label cannot serve as a button, so the call throws.
    EXPECT_THROW(ui::reuseChildren<Button>(list, "None", 1), TemplateException);
}
}
