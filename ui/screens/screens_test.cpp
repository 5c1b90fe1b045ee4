/*
 * Drives the screens controller on a live scene and checks two things: the order in which events
 * are heard, and which nodes stand on the layer, in what order and whether active. The fixture
 * supplies small templates, views and mediators. A test then issues requests, which begin at once
 * if nothing is under way and otherwise queue, and advances time with Frames or Settle. Reading
 * Heard() empties it, so each check sees only what came since the last. Expected errors are
 * likewise taken out with std::exchange.
 */
#include "engine/sound/audio_listener.h"
#include "tests/support/ui_fixture.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/screens/screen_commands.h"
#include "ui/screens/screen_mediator.h"

namespace ui::screens_test {
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using enum Transition;

// Repeats the private constant of AllScreens, which cannot be reached from here, so the two have
// to be kept in step.
constexpr auto Passing = UIBehavior::SingleInstance | UIBehavior::DestroyOnDeactivation;
// One layer for all of them, so that Scene() can show their order.
constexpr auto Layer = RootLayer::CanvasScreens00;
// Kept when left, so it stays in the scene as "(A)", whereas B and C disappear.
const Screen<> A{"A", UIBehavior::SingleInstance, {{"Sliding", Layer}}};
const Screen<> B{"B", Passing, {{"Sliding", Layer}}};
const Screen<> C{"C", Passing, {{"Sliding", Layer}}};
// Each show makes another instance, as with the lesson pages.
const Screen<> Step{"Step", UIBehavior::None, {{"Sliding", Layer}}};
const Screen<> Still{"Still", Passing, {{"Still", Layer}}};
const Screen<> Touched{"Touched", Passing, {{"Touched", Layer}}};
const Screen<> Slow{"Slow", Passing, {{"Slow", Layer}}};
const Screen<> Stumbling{"Stumbling", Passing, {{"Stumbling", Layer}}};
// This screen and the next are broken on purpose: one template has no view, the other names a view
// type that does not exist.
const Screen<> Viewless{"Viewless", Passing, {{"Viewless", Layer}}};
const Screen<> Misspelt{"Misspelt", Passing, {{"Misspelt", Layer}}};
const Screen<> Greedy{"Greedy", Passing, {{"Greeting", Layer}}}; // its mediator wants data that nobody gives
const Screen<QString> Greeting{"Greeting", Passing, {{"Greeting", Layer}}};

// Carries what the test mediators report; tests also hang their own events for flows on this type.
struct Told {
    static constexpr Event<QString> That{type<Told>, "That"};
};

// The listener is there for the test that checks which screen's one is enabled.
struct SlidingView : ScreenViewCanvas {
    void PostConstruct() override { Node().Add<AudioListener>(); }
};
// A, B, C and Step share this mediator, so the node's name in the message tells which of them got
// the back key.
struct SlidingMediator final : ScreenMediator<SlidingView> {
    void OnBack() override { EventMap->Dispatch(Told::That, "back on " + View->Node().Name()); }
};
struct StillView final : ScreenViewCanvasNoAnimation {};
// Starts 100 units away instead of a full page width, and is still moving when a sliding screen
// has finished.
struct SlowView final : ScreenViewScene {
    SlowView() { offsetForXAnimation = 100; }
};
// Covers both odd cases of a tween: showing throws, and hiding returns an empty tween, which ends
// at once.
struct StumblingView final : ScreenViewCanvas {
    Tween PlayShowTween(Transition) override { throw std::runtime_error("no tween"); }
    Tween PlayHideTween(Transition) override { return {}; }
};
struct GreetingView final : ScreenViewCanvasNoAnimation {};
// Reports at the moment the view is enabled. The suffix " again" would reveal that the history had
// already gained a previous screen by then.
struct GreetingMediator final : ScreenMediator<GreetingView> {
    Inject<QString> Data{this};
    void OnViewEnable() override { EventMap->Dispatch(Told::That, *Data + (ScreensController->CheckHasPreviousScreen() ? " again" : "")); }
};

// The last three views are bound without a mediator.
struct Views final : Module {
    void PostConstruct() override {
        MediationBinder->Bind<SlidingView>().To<SlidingMediator>();
        MediationBinder->Bind<GreetingView>().To<GreetingMediator>();
        MediationBinder->Bind<StillView>();
        MediationBinder->Bind<SlowView>();
        MediationBinder->Bind<StumblingView>();
    }
};

struct Navigation : UiTest {
    void SetUp() override {
        // For "Sliding" this yields the view ui::screens_test::SlidingView, so each name here
        // needs a view called after it.
        for (auto* name : {"Sliding", "Still", "Slow", "Stumbling", "Greeting"})
            AddTemplate(name, QString("Page { view: 'ui::screens_test::%1View' }").arg(name));
        AddTemplate("Touched", "Page { view: 'ui::screens_test::StillView'; TouchArea { name: 'middle'; anchors.fill: parent } }");
        AddTemplate("Viewless", "Page {}");
        AddTemplate("Misspelt", "Page { view: 'SlidnigView' }");
        Start<Views>();
        screens = Get<IScreensController>();
        Note(Told::That, "");
    }

    // Usually called after the opening visits, so that only the steps under test are recorded.
    // Transition events carry no screen and are heard as a bare "start" or "end".
    void NoteScreens() {
        Note(ScreenEvent::Created, "Created");
        Note(ScreenEvent::Showing, "Showing");
        Note(ScreenEvent::Shown, "Shown");
        Note(ScreenEvent::Hiding, "Hiding");
        Note(ScreenEvent::Hidden, "Hidden");
        Note(ScreenEvent::Destroyed, "Destroyed");
        Note(ScreenEvent::TransitionStart, "start");
        Note(ScreenEvent::TransitionEnd, "end");
    }

    // Queues the whole path at once and then lets it run out, so the later screens also pass
    // through the queue.
    void Visit(std::initializer_list<const Screen<>*> path, ScreenBehavior behavior = ScreenBehavior::Replace) {
        for (auto* screen : path) screens->Show(*screen, RightToLeft, behavior);
        Settle();
    }

    // From the back to the front; hidden ones in brackets.
    std::string Scene() {
        QStringList names;
        for (auto* node : Get<IUILayersController>()->GetLayerView(Layer).Children())
            names << (node->IsActive() ? node->Name() : '(' + node->Name() + ')');
        return names.join(' ').toStdString();
    }

    std::shared_ptr<IScreensController> screens;
};

TEST_F(Navigation, AReplacingShowTellsEachStepAndTheNextOneWaits) {
    Visit({&B});
    NoteScreens();
    screens->Show(A, RightToLeft);
    screens->Show(Still, NoAnimation);
    // One start is for A coming in, the other for B going out. Still is not even created yet.
    EXPECT_THAT(Heard(), ElementsAre("Created A", "start", "start", "Showing A", "Hiding B"));
    EXPECT_TRUE(screens->CheckScreenIsActive(A));
    EXPECT_FALSE(screens->CheckScreenIsActive(Still));
    Settle();
    // B is destroyed before it is told as hidden. The unanimated change to Still brings no start,
    // Showing or Hiding.
    EXPECT_THAT(Heard(), ElementsAre("end", "end", "Destroyed B", "Hidden B", "Shown A", "Created Still", "Hidden A", "Shown Still"));
    EXPECT_EQ(Scene(), "(A) Still");
}

TEST_F(Navigation, ScreensSlideTheWayTheTransitionSays) {
    Visit({&A});
    auto size = Instance(A)->Size();
    // Where the new screen starts: a full page away, on the side it comes from.
    const std::pair<Transition, QPointF> starts[] = {{RightToLeft, {size.width(), 0}},
                                                     {LeftToRight, {-size.width(), 0}},
                                                     {BottomToTop, {0, size.height()}},
                                                     {TopToBottom, {0, -size.height()}}};
    for (auto [transition, start] : starts) {
        screens->Show(B, transition);
        EXPECT_EQ(Instance(B)->Offset(), start);
        Frames(2, 0.125);
        EXPECT_EQ(Instance(B)->Offset().toPoint(), (start / 2).toPoint()) << int(transition);
        // The old screen moves the opposite way by the same amount: on a page 800 wide, B at 400
        // means A at -400. One unit is allowed for rounding.
        EXPECT_NEAR((Instance(A)->Offset() + start / 2).manhattanLength(), 0, 1);
        Frames(1, 0.125);
        EXPECT_EQ(Scene(), "(A) B");

        screens->Hide(B); // the way it came
        // With no transition given, the hide reverses the show, so A returns from the side to
        // which it had left.
        EXPECT_EQ(Instance(A)->Offset(), -start);
        Settle();
        EXPECT_EQ(Scene(), "A");
        EXPECT_EQ(Instance(A)->Offset(), QPointF());
    }
}

TEST_F(Navigation, TheSecondTapOfADoubleOneIsNotForTheScreenThatHasCome) {
    Visit({&B});
    // The first tap, on the old screen. The press on "middle" right after the change counts as its
    // second half and must not click; after Settle it does.
    user.Press("B");
    screens->Show(Touched, NoAnimation);
    auto& middle = dynamic_cast<TouchArea&>(*Instance(Touched)->Find("middle"));
    middle.OnPointerClick.Add({owner.get(), [this](const TouchArea::Touch&) { heard.push_back("click"); }});
    user.Press("middle");
    EXPECT_THAT(Heard(), IsEmpty());
    Settle();
    user.Press("middle");
    EXPECT_THAT(Heard(), ElementsAre("click"));
}

TEST_F(Navigation, AScreenThatHasLeftDoesNotFlashWhileTheOtherStillMoves) {
    Visit({&A});
    screens->Show(Slow, RightToLeft);
    EXPECT_EQ(Instance(Slow)->Offset().x(), 100);
    Frames(10, 0.1);
    EXPECT_EQ(Scene(), "A Slow");
    // A has finished but stays active, parked a page away. Moving it back to zero before it is
    // hidden would make it visible for a moment.
    EXPECT_EQ(Instance(A)->Offset().x(), -Instance(A)->Size().width());
    Settle();
    EXPECT_EQ(Scene(), "(A) Slow");
    EXPECT_EQ(Instance(A)->Offset(), QPointF());
}

TEST_F(Navigation, AQueuedShowKeepsItsStartWhenItFollowsTheSameScreensEnd) {
    Visit({&A});
    screens->Show(B, RightToLeft);
    // When B has arrived, A is hidden and its offset reset, and the queued show places it again at
    // once. A reset that came later would wipe out that start.
    screens->Show(A, LeftToRight);
    Frames(2, 0.25);
    EXPECT_EQ(Instance(A)->Offset().x(), -Instance(A)->Size().width());
}

TEST_F(Navigation, GoesBackTheWayItCameEveryTime) {
    Visit({&A});
    // The second round shows that going back neither uses up nor flips the remembered direction.
    for (int round = 0; round < 2; ++round) {
        Visit({&B});
        EXPECT_TRUE(screens->CheckHasPreviousScreen());
        screens->ShowPrevious();
        Frames(5);
        EXPECT_LT(Instance(A)->Offset().x(), 0) << round;
        EXPECT_GT(Instance(B)->Offset().x(), 0) << round;
        Settle();
        EXPECT_EQ(Scene(), "A");
        EXPECT_FALSE(screens->CheckHasPreviousScreen());
    }
    screens->ShowPrevious(); // there is none
    Visit({&B, &C});
    screens->ShowPrevious();
    // Clears the history while the return to B is still under way. B arrives all the same, but A
    // no longer counts as previous.
    screens->ClearHistory();
    Settle();
    EXPECT_EQ(Scene(), "(A) B");
    EXPECT_FALSE(screens->CheckHasPreviousScreen());
}

TEST_F(Navigation, AScreenOnTopLeavesTheOneBelowActiveAndStill) {
    Visit({&A});
    NoteScreens();
    Visit({&B}, ScreenBehavior::OpenOnTop);
    // Only B moves, so there is one start. A is told as hidden although its node stays active.
    EXPECT_THAT(Heard(), ElementsAre("Created B", "start", "Showing B", "Hiding A", "end", "Hidden A", "Shown B"));
    EXPECT_EQ(Scene(), "A B");

    Visit({&C}, ScreenBehavior::OpenOnTop);
    screens->ShowPrevious();
    Settle();
    EXPECT_EQ(Scene(), "A B");

    Heard();
    screens->Hide(B);
    Settle();
    EXPECT_THAT(Heard(), ElementsAre("start", "Showing A", "Hiding B", "end", "Destroyed B", "Hidden B", "Shown A"));
}

TEST_F(Navigation, AScreenInTheBackgroundStaysOutOfTheHistory) {
    NoteScreens();
    Visit({&B, &C}, ScreenBehavior::OpenInBackground);
    EXPECT_THAT(Heard(), ElementsAre("Created B", "Created C"));
    Visit({&A}); // with no screen to hide
    // Each background screen goes behind those already there, so C, opened last, is at the very
    // back.
    EXPECT_EQ(Scene(), "C B A");
    EXPECT_EQ(screens->ScreensOnSceneCount(), 3);
    EXPECT_FALSE(screens->CheckHasPreviousScreen());
}

TEST_F(Navigation, AScreenThatIsUpIsKept) {
    Visit({&B});
    NoteScreens();
    Visit({&B});
    // No new instance and no transition, but Shown is still sent.
    EXPECT_THAT(Heard(), ElementsAre("Shown B"));
    EXPECT_EQ(Scene(), "B");
    EXPECT_FALSE(screens->CheckHasPreviousScreen());
}

TEST_F(Navigation, HidingRevealsTheLastScreenThatIsStillThere) {
    Visit({&A, &B, &C});
    screens->Hide(B); // not up
    // B was destroyed when C replaced it, so the screen revealed is A.
    screens->Hide(C);
    Settle();
    EXPECT_EQ(Scene(), "A");
    screens->Hide(A);
    Settle();
    EXPECT_EQ(Scene(), "(A)");
}

TEST_F(Navigation, StepsBetweenKeptScreensAndDestroysThem) {
    Visit({&A, &Step, &Step});
    screens->Next(); // there is none
    EXPECT_TRUE(screens->CheckIsOnTheLastScreen());
    screens->Prev();
    // Prev brings the earlier page in from the left.
    EXPECT_LT(Instance(Step)->Offset().x(), 0);
    Settle();
    EXPECT_EQ(Scene(), "(A) Step (Step)");
    EXPECT_FALSE(screens->CheckIsOnTheLastScreen());
    screens->Next();
    Settle();
    EXPECT_EQ(Scene(), "(A) (Step) Step");

    NoteScreens();
    screens->DestroyAll(Step);
    // Both go at once, without Settle, including the one that is up.
    EXPECT_THAT(Heard(), ElementsAre("Destroyed Step", "Destroyed Step"));
    Visit({&Step, &Step});
    screens->DestroyAllExcept(Step);
    EXPECT_EQ(Scene(), "(Step) Step");
    screens->DestroyAllInactive();
    EXPECT_EQ(Scene(), "Step");
    screens->DestroyAll();
    EXPECT_EQ(screens->ScreensOnSceneCount(), 0);
}

TEST_F(Navigation, APageMayBeMadeAheadAndIsFreedAfterItHasGone) {
    Visit({&Step});
    // Asking for an instance outside a show makes one in advance. Asking again returns the same
    // one, and the next show uses it.
    const auto next = [] { return &Get<UIControlsController>()->GetInstance(Step); };
    const auto* ahead = next();
    EXPECT_EQ(next(), ahead);
    Visit({&Step});
    EXPECT_EQ(Scene(), "(Step) Step");
    EXPECT_TRUE(ahead->IsActive());

    // Weak pointers, so the test itself does not keep the pages alive.
    const std::weak_ptr<SceneNode> pages[] = {Instance(Step)->Weak(), ahead->Weak()};
    const auto left = [&] { return std::ranges::count_if(pages, [](auto& page) { return !page.expired(); }); };
    screens->DestroyAll();
    EXPECT_EQ(Scene(), "");
    Frames(1);
    // The pages have left the layer but still exist for a frame; they are freed over the following
    // ones.
    EXPECT_EQ(left(), 2);
    Frames(2); // one at least in each
    EXPECT_EQ(left(), 0);
}

TEST_F(Navigation, DataReachTheMediatorBeforeItsScreenEntersTheHistory) {
    Visit({&A});
    screens->Show(Greeting, "hello", NoAnimation);
    EXPECT_THAT(Heard(), ElementsAre("hello"));
    // The binding for the data lasts only for the show, so a later mediator cannot pick up the old
    // value.
    EXPECT_FALSE(Get<IInjectionBinder>()->IsBound<QString>());
}

TEST_F(Navigation, AShowThatFailsFailsItsCommandAndTheQueueGoesOn) {
    static constexpr Event<> Failed{type<Told>, "Failed"};
    Note(Failed, "failed");
    // Three ways to fail: no view, an unknown view, and data that are missing. In each round A
    // before and B after must still arrive.
    for (auto* broken : {&Viewless, &Misspelt, &Greedy}) {
        screens->Show(A, RightToLeft);
        Get<ICommandBinder>()->Flow().To<ScreenShowCommand>(broken, RightToLeft).OnFail(Failed).Execute();
        Visit({&B});
        EXPECT_THAT(Heard(), ElementsAre("failed")) << broken->name;
        EXPECT_THAT(std::exchange(errors, {}), testing::Contains(HasSubstr(broken->name)));
        EXPECT_EQ(Scene(), "(A) B");
    }
}

TEST_F(Navigation, AListenerThatFailsLeavesTheScreensInOrder) {
    Get<IEventDispatcher>()->AddListener(ScreenEvent::Hidden, {owner.get(), [](auto*) { throw std::runtime_error("deaf"); }});
    Visit({&A, &B, &C});
    EXPECT_EQ(Scene(), "(A) C");
    // One error for A and one for B, the two screens that were hidden.
    EXPECT_EQ(std::exchange(errors, {}).size(), 2);
}

TEST_F(Navigation, EveryTransitionThatStartsEnds) {
    NoteScreens();
    screens->Show(Stumbling, RightToLeft);
    // The failed tween is reported, its transition is closed with an end, and the screen is shown
    // without moving.
    EXPECT_THAT(Heard(), ElementsAre("Created Stumbling", "start", "end", "Shown Stumbling"));
    EXPECT_THAT(std::exchange(errors, {}), ElementsAre(HasSubstr("no tween")));

    screens->Show(A, RightToLeft); // the old screen's transition ends inside the call that starts it
    EXPECT_THAT(Heard(), ElementsAre("Created A", "start", "end", "start", "Showing A", "Hiding Stumbling"));
    // Deactivating the moving screen from outside must end its transition, or the queue would wait
    // for ever. Destroying it, as with B below, must do the same.
    Instance(A)->SetActive(false);
    EXPECT_THAT(Heard(), ElementsAre("end", "Destroyed Stumbling", "Hidden Stumbling", "Shown A"));

    screens->Show(B, RightToLeft);
    Heard();
    Instance(B)->Destroy();
    EXPECT_THAT(Heard(), testing::Contains("end"));
    Visit({&C});
    EXPECT_EQ(Scene(), "(A) C");
}

TEST_F(Navigation, AChainWaitsForItsScreenOnly) {
    static constexpr Event<> Done{type<Told>, "Done"};
    Note(Done, "done");
    Note(ScreenEvent::Shown, "Shown");
    auto flow = Get<ICommandBinder>()->Flow().To<ScreenHideCommand>(&C, RightToLeft).To<ScreenShowCommand>(&B, RightToLeft);
    flow.InSequence().OnComplete(Done);
    screens->Show(A, RightToLeft);
    flow.Execute();
    Settle();
    // The flow waits behind A. Hiding C, which is not up, does nothing, and the flow goes on to B.
    EXPECT_THAT(Heard(), ElementsAre("Shown A", "Shown B", "done"));
    flow.Execute();
    // With C absent and B already up there is nothing to do, so the flow completes within Execute.
    EXPECT_THAT(Heard(), ElementsAre("done"));
}

TEST_F(Navigation, TheAudioListenerGoesWithTheScreenInFront) {
    Visit({&A});
    screens->Show(B, NoAnimation);
    EXPECT_FALSE(AudioListener::Below(*Instance(A))->IsEnabled());
    EXPECT_TRUE(AudioListener::Below(*Instance(B))->IsEnabled());
    screens->Hide(B);
    EXPECT_TRUE(AudioListener::Below(*Instance(A))->IsEnabled());
}

TEST_F(Navigation, TheBackKeyReachesOnlyTheTopScreenAtRest) {
    Visit({&A});
    screens->Show(B, BottomToTop, ScreenBehavior::OpenOnTop);
    // Comes while B is still moving and is ignored. The next press meets an open popup, and only
    // the third reaches B; A below hears none.
    Device::Now().PressBack();
    Settle();
    Get<IPopupController>()->Open(Popups::Generic, GenericPopupData::New("Wait", ""));
    Settle();
    Device::Now().PressBack();
    Settle();
    EXPECT_THAT(Heard(), IsEmpty());
    Device::Now().PressBack();
    Frames();
    EXPECT_THAT(Heard(), ElementsAre("back on B"));
}

TEST_F(Navigation, StoppingInTheMiddleOfATransitionShowsNothingMore) {
    screens->Show(A, RightToLeft);
    screens->Show(B, RightToLeft);
    // Noted only now, so what is checked is that neither A's end nor the waiting B is announced.
    NoteScreens();
    Stop();
    EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(Navigation, QuittingInTheMiddleOfATransitionShowsNothingMore) {
    screens->Show(A, RightToLeft);
    screens->Show(B, RightToLeft);
    Frames(2);
    NoteScreens();
    device.Quit();
    // Destroying a moving node normally ends its transition; after quitting, that must not start
    // the queued B.
    stage.Clear();
    EXPECT_THAT(Heard(), IsEmpty());
}
}
