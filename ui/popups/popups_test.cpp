/*
 * Tests the popup controller, views and mediators together, on small templates made here and then
 * on the app's own message popup. What happens is written to one list, by Note for events and
 * directly by callbacks, and the tests compare its order. Heard also empties that list, so each
 * check covers only what came since the one before. Settle lets animations end and waiting popups
 * open, while Frames goes on by single frames for what must be seen in between.
 */
#include "tests/support/ui_fixture.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/popups/popup_commands.h"
#include "ui/popups/popup_mediator.h"

namespace ui::popups_test {
using testing::ElementsAre;
using testing::IsEmpty;
using Answer = GenericPopupButton;

constexpr auto Layer = RootLayer::CanvasPopups00Expand;
constexpr auto OnTop = PopupBehavior::OpenOnTop;
// One template for three popups: it is the object that counts, so A and C can be open together.
const Popup<> A{"A", {"Growing", Layer}};
const Popup<> B{"B", {"Growing", Layer}};
const Popup<> C{"C", {"Growing", Layer}};
const Popup<> Form{"Form", {"Form", Layer}};
const Popup<> Sheet{"Sheet", {"Sliding", Layer}};
const Popup<PopupCallback> Caller{"Caller", {"Calling", Layer}};
const Popup<PopupCallback> Callee{"Callee", {"Calling", Layer}};
// Two ways to fail: this one's template names no view, the next one's has a view but not the
// content and blocker that PopupView looks for.
const Popup<> Viewless{"Viewless", {"Viewless", Layer}};
const Popup<PopupCallback> Frameless{"Frameless", {"Frameless", Layer}};

struct Told {
    static constexpr Event<QString> That{type<Told>, "That"};
};

template <class V> struct TellingMediator : PopupMediator<V> {
    void OnViewEnable() override {
        this->EventMap->Map(*this->View, PopupView::OnShown, this, [this] { this->EventMap->Dispatch(Told::That, "shown"); });
        this->EventMap->Map(*this->View, PopupView::OnHidden, this, [this] { this->EventMap->Dispatch(Told::That, "hidden"); });
    }
};
struct GrowingView final : PopupView {};
struct SlidingView final : PopupView {
    SlidingView() { animationObject = std::make_unique<PopupAnimationSlideBottom>(); }
};
struct CallingView final : PopupView {
    // With no animation Play calls Shown or Hidden at once, so such a popup opens or closes within
    // the call.
    CallingView() { animationObject = nullptr; }
};
struct CallingMediator final : TellingMediator<CallingView> {
    Inject<PopupCallback> Data{this};
    void OnViewEnable() override {
        // Mapped before the callback runs, since that may close this popup at once and "hidden"
        // would go unheard.
        TellingMediator::OnViewEnable();
        (*Data)();
    }
};

struct Views final : Module {
    void PostConstruct() override {
        MediationBinder->Bind<GrowingView>().To<TellingMediator<GrowingView>>();
        MediationBinder->Bind<CallingView>().To<CallingMediator>();
        MediationBinder->Bind<SlidingView>();
    }
};

struct PopupQueue : UiTest {
    void SetUp() override {
        for (auto* name : {"Growing", "Sliding", "Calling"})
            AddTemplate(name, QString("PopupFrame { view: 'ui::popups_test::%1View' }").arg(name));
        AddTemplate("Form", "PopupFrame { view: 'ui::popups_test::GrowingView'; Field { name: 'word' } Button { name: 'send' } }");
        AddTemplate("Viewless", "PopupFrame {}");
        AddTemplate("Frameless", "Panel { view: 'ui::popups_test::CallingView' }");
        Start<Views>();
        popups = Get<IPopupController>();
    }

    void NotePopups() {
        Note(PopupEvent::Open, "Open");
        Note(PopupEvent::Closed, "Closed");
    }
    void Back() {
        Device::Now().PressBack();
        Settle();
    }
    // The popup must be open and have the part; one that is no Panel throws std::bad_cast.
    Panel& Part(const PopupBase& popup, const char* name) { return dynamic_cast<Panel&>(*Instance(popup)->Find(name)); }

    std::shared_ptr<IPopupController> popups;
};

TEST_F(PopupQueue, OpensOneAtATimeAndTheNextInTheFrameAfter) {
    NotePopups();
    popups->Open(A);
    popups->Open(B);
    // B waits since A is open, and C passes it by going on top. Once C has closed, A still holds B
    // back.
    popups->Open(C, OnTop);
    EXPECT_THAT(Heard(), ElementsAre("Open A", "Open C"));
    Settle();
    Back();
    EXPECT_THAT(Heard(), ElementsAre("Closed C"));
    popups->Close(A, true);
    EXPECT_THAT(Heard(), ElementsAre("Closed A"));
    EXPECT_FALSE(Instance(A));
    Frames();
    EXPECT_THAT(Heard(), ElementsAre("Open B"));
    EXPECT_THROW(popups->Open(A, PopupBehavior(3)), std::invalid_argument);
}

TEST_F(PopupQueue, LeavesNoPictureWithoutAPopupBetweenTwo) {
    popups->Open(A);
    popups->Open(B);
    Settle();
    popups->Close(A);
    // Checked frame by frame: A, though hidden, counts as open until the frame that opens B,
    // because Hidden posts its final close instead of making it at once.
    while (!popups->CheckPopupOpen(B)) {
        Frames();
        ASSERT_TRUE(popups->HasOpenPopups());
    }
}

TEST_F(PopupQueue, TakesNoInputWhileItMoves) {
    Note(Told::That, "");
    popups->Open(A);
    EXPECT_EQ(Part(A, "content").Scale(), 0.75);
    EXPECT_TRUE(Part(A, "blocker").IsActive());
    // Dropped, as the popup is still moving: the list gets "shown" and no "hidden".
    Back();
    EXPECT_THAT(Heard(), ElementsAre("shown"));
    EXPECT_EQ(Part(A, "content").Scale(), 1);
    EXPECT_FALSE(Part(A, "blocker").IsActive());

    popups->Close(A);
    popups->Close(A);
    EXPECT_TRUE(Part(A, "blocker").IsActive());
    Settle();
    EXPECT_THAT(Heard(), ElementsAre("hidden"));
    EXPECT_FALSE(popups->HasOpenPopups());
}

TEST_F(PopupQueue, ClosesOnceItIsShownWhenToldSoBefore) {
    Note(Told::That, "");
    popups->Open(A);
    // While the popup is being shown, Close only arranges for a close at the animation's end;
    // asking twice must not double either event.
    for (int i = 0; i < 2; ++i) popups->Close(A);
    EXPECT_TRUE(popups->CheckPopupOpen(A));
    Settle();
    EXPECT_THAT(Heard(), ElementsAre("shown", "hidden"));
    EXPECT_FALSE(popups->HasOpenPopups());
}

TEST_F(PopupQueue, ASheetSlidesInByItsOwnHeight) {
    popups->Open(Sheet);
    auto& content = Part(Sheet, "content");
    EXPECT_GT(content.Offset().y(), 5000);
    Frames(2, 0.1);
    EXPECT_NEAR(content.Offset().y(), content.Size().height(), 1);
    Settle();
    EXPECT_EQ(content.Offset(), QPointF());
}

TEST_F(PopupQueue, AForcedCloseClosesOnceWhateverIsUnderWay) {
    popups->Open(A);
    Settle();
    popups->Close(A);
    popups->Open(B, OnTop);
    NotePopups();
    Note(Told::That, "");
    // A is being hidden and B shown. Both go at once, the top one first, without "shown" or
    // "hidden"; the second command then finds A closed and does nothing.
    Get<ICommandBinder>()->Flow().To<PopupCloseAllImmediateCommand>().To<PopupTryCloseCommand>(&A).Execute();
    popups->Close(A, true);
    Settle();
    EXPECT_THAT(Heard(), ElementsAre("Closed B", "Closed A"));
}

TEST_F(PopupQueue, AChainOnClosedCanWaitForTheLastPopup) {
    static constexpr Event<> Clear{type<Told>, "Clear"};
    // The Closed of B finds A still open and breaks the chain, so Clear is sent once, after that
    // of A.
    Get<ICommandBinder>()->Bind(PopupEvent::Closed).To<BreakIfHasOpenPopupsCommand>().OnComplete(Clear);
    popups->Open(A);
    popups->Open(B, OnTop);
    Settle();
    NotePopups();
    Note(Clear, "clear");
    popups->CloseAll();
    Settle();
    EXPECT_THAT(Heard(), ElementsAre("Closed B", "Closed A", "clear"));
}

TEST_F(PopupQueue, APopupThatFailsToOpenHoldsUpNoOther) {
    EXPECT_ANY_THROW(popups->Open(Viewless));
    EXPECT_ANY_THROW(popups->Open(Frameless, [] {}));
    EXPECT_FALSE(popups->HasOpenPopups());
    // The failed opening leaves no binding of its data behind.
    EXPECT_FALSE(Get<IInjectionBinder>()->IsBound<PopupCallback>());
    EXPECT_FALSE(Instance(Viewless) || Instance(Frameless));
    errors.clear();

    popups->Open(A);
    // This one has to wait, so it fails in a later frame with no caller to throw to: the error
    // lands in errors and B opens instead.
    popups->Open(Viewless);
    popups->Open(B);
    popups->Close(A, true);
    Settle();
    EXPECT_TRUE(popups->CheckPopupOpen(B));
    EXPECT_EQ(std::exchange(errors, {}).size(), 1);
}

TEST_F(PopupQueue, APopupMayOpenAnotherWithTheSameTypeOfDataOrCloseItselfWhileItIsMade) {
    NotePopups();
    Note(Told::That, "");
    popups->Open(Caller, [&] {
        // Callee closes itself while it is being enabled and so never sends Open; Caller finishes
        // after it, and its Open comes last.
        popups->Open(
            Callee, [&] { popups->Close(Callee); }, OnTop);
    });
    EXPECT_THAT(Heard(), ElementsAre("hidden", "Closed Callee", "shown", "Open Caller"));
    EXPECT_FALSE(Get<IInjectionBinder>()->IsBound<PopupCallback>());
}

struct MessagePopup : PopupQueue {
    GenericPopupData Message(const QString& title, const QString& message = {}) {
        // Gives the title and the button's number: Yes 1, No 2, Cancel 4, and 0 for a close by no
        // button.
        auto note = [=, this](Answer answer) { heard.push_back(Format("{0} {1}", title, int(answer)).toStdString()); };
        return GenericPopupData::New(title, message).OnClose({owner.get(), note});
    }
    void Open(const GenericPopupData& data, PopupBehavior behavior = PopupBehavior::Default) {
        popups->Open(Popups::Generic, data, behavior);
        Settle();
    }
};

TEST_F(MessagePopup, WhatWaitsWhenAllIsClearedEndsUnseen) {
    popups->Open(A);
    popups->Open(B);
    popups->Open(Popups::Generic, Message("answer"));
    NotePopups();
    // B and the message were never shown and send no Open, yet both send Closed and the message's
    // callback gets 0, so that whoever waits for it can go on.
    popups->Clear();
    Settle();
    EXPECT_THAT(Heard(), ElementsAre("Closed A", "Closed B", "answer 0", "Closed GenericPopup"));
}

TEST_F(MessagePopup, ShowsWhatItHasAndReportsTheButton) {
    auto data = Message("Leave the lesson?", "Your answers so far are kept, and you can come back to it at any time.");
    data.SetButtons(Answer::Yes | Answer::No | Answer::Cancel).SetYesLabel("Keep learning").SetNoLabel("Leave");
    data.OnOpen({owner.get(), [&] { heard.push_back("opened"); }});
    for (auto [label, answer] : {std::pair{"Keep learning", "1"}, {"Leave", "2"}, {"Cancel", "4"}}) {
        Open(data);
        user.Picture("message-popup");
        user.Press(label);
        Settle();
        EXPECT_THAT(Heard(), ElementsAre("opened", std::string("Leave the lesson? ") + answer));
    }
    // A blank title is left out, the label of a button that is not there has no effect, and tags
    // appear as text.
    Open(Message(" ", "<b>as typed</b>").SetNoLabel("unseen"));
    EXPECT_THAT(user.Texts(), ElementsAre("<b>as typed</b>", "Ok"));
}

TEST_F(MessagePopup, TheBackKeyAnswersCancelElseNoElseYes) {
    const std::pair<Answer, const char*> cases[] = {
        {Answer::Yes | Answer::No | Answer::Cancel, "m 4"}, {Answer::Yes | Answer::No, "m 2"}, {Answer::Yes, "m 1"}};
    for (auto [buttons, answer] : cases) {
        Open(Message("m").SetButtons(buttons));
        Back();
        EXPECT_THAT(Heard(), ElementsAre(answer));
    }
    // Without buttons the back key has no answer to give and the message stays; an animated close
    // then reports 0, a forced one, as below, nothing.
    Open(Message("m").SetNoButtons());
    Back();
    EXPECT_THAT(Heard(), IsEmpty());
    popups->CloseAll();
    Settle();
    EXPECT_THAT(Heard(), ElementsAre("m 0"));

    Open(Message("forced"));
    popups->CloseAll(true);
    Settle();
    EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(MessagePopup, ASecondMessageOnTopComesAfterTheFirstAndWaitsForNothingBelow) {
    popups->Open(A);
    Open(Message("queued"));
    // All are the same popup, so each waits for the one before it to close. They overtake
    // "queued", which waits until A has closed too.
    for (auto* title : {"first", "second", "third"}) Open(Message(title), OnTop);
    for (int i = 0; i < 3; ++i) Back();
    EXPECT_THAT(Heard(), ElementsAre("first 1", "second 1", "third 1"));
    EXPECT_TRUE(popups->CheckPopupOpen(A));
    Back();
    EXPECT_TRUE(user.Find("queued"));
}

TEST_F(MessagePopup, EnterIsForTheForemostAlsoOnceAnotherHasClosedOrAFieldIsSubmitted) {
    popups->Open(Form);
    Settle();
    dynamic_cast<Button&>(Part(Form, "send")).OnClick.Add({owner.get(), [this] { heard.push_back("sent"); }});
    const auto enter = [this] {
        user.Key(Qt::Key_Return);
        Settle();
        return Heard();
    };
    EXPECT_THAT(enter(), ElementsAre("sent"));
    Open(Message("question"), OnTop);
    EXPECT_THAT(enter(), ElementsAre("question 1"));
    EXPECT_THAT(enter(), ElementsAre("sent"));
    user.Type("word", "fox");
    // This Enter submits the field and goes no further; the next one reaches the button again.
    EXPECT_THAT(enter(), IsEmpty());
    EXPECT_THAT(enter(), ElementsAre("sent"));
}

TEST_F(MessagePopup, TheSecondTapOrEnterOfADoubleOneDoesNotAnswerTheNext) {
    for (const bool byKey : {false, true}) {
        for (auto* title : {"first", "second"}) popups->Open(Popups::Generic, Message(title));
        Settle();
        // The point is taken once, since the second tap of a double one lands where the first did,
        // whatever is there by then.
        const auto press = [&, ok = user.PointOf("Ok")] {
            byKey ? user.Key(Qt::Key_Return) : QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, ok);
        };
        press();
        Frames(14);
        ASSERT_TRUE(user.Find("second"));
        // The second message is open by now, but this press still counts as part of the first.
        press();
        Settle();
        EXPECT_THAT(Heard(), ElementsAre("first 1"));
        press();
        Settle();
        EXPECT_THAT(Heard(), ElementsAre("second 1"));
    }
}

TEST_F(MessagePopup, ItsCallbackRunsBeforeTheQueueGoesOnAndOnlyForALivingOwner) {
    NotePopups();
    auto openAnother = [&](Answer) {
        heard.push_back("answer");
        popups->Open(B);
    };
    Open(GenericPopupData::New("m", "").OnClose({owner.get(), openAnother}));
    popups->Open(A);
    Back();
    // The callback comes after Closed and before the queue moves. A was waiting first, so the B
    // that the callback opens has to wait behind it.
    EXPECT_THAT(Heard(), ElementsAre("Open GenericPopup", "Closed GenericPopup", "answer", "Open A"));

    auto leaving = Make<Object>();
    Open(GenericPopupData::New("m", "").OnClose({leaving.get(), openAnother}), OnTop);
    // The callback is bound to its owner's life: once that is gone, the answer runs nothing.
    leaving = nullptr;
    Back();
    EXPECT_THAT(Heard(), testing::Not(testing::Contains("answer")));
}

TEST_F(MessagePopup, HidesTheCardBehindItAndKeepsToThePagesWidth) {
    Device::Now().Resize({900, 1000});
    popups->Open(A);
    Open(Message("No Internet Connection", ""), OnTop);
    EXPECT_EQ(Instance(A)->Alpha(), 0);
    EXPECT_LT(Part(Popups::Generic, "content").CanvasRect().width(), 1125 - 2 * 54);
    Back();
    EXPECT_EQ(Instance(A)->Alpha(), 1);
}

TEST_F(MessagePopup, GrowsWithAnUprightScreenAndPutsItsLayerBack) {
    Device::Now().Resize({450, 812});
    Frames();
    auto& layer = Get<IUILayersController>()->GetLayerView(RootLayer::CanvasPopups00);
    auto whole = layer.CanvasRect().toRect();
    Open(Message("Leave the palace?", "Your progress in this room will be lost.").SetButtons(Answer::Yes | Answer::No | Answer::Cancel));
    // The layer is now 1125 units wide and scaled up to cover the same area as before; in
    // landscape, and once the message has closed, its scale is 1.
    EXPECT_NEAR(layer.Size().width(), 1125, 0.01);
    EXPECT_EQ(layer.CanvasRect().toRect(), whole);

    Device::Now().Resize({812, 450});
    Frames(2);
    EXPECT_EQ(layer.Scale(), 1);
    user.Picture("message-popup-landscape");
    Device::Now().Resize({450, 812});
    Frames(2);
    EXPECT_GT(layer.Scale(), 1);
    Back();
    EXPECT_EQ(layer.Scale(), 1);
    EXPECT_EQ(layer.CanvasRect().toRect(), whole);
}
}
