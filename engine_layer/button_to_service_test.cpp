/*
 * Drives a small hearts feature through the running framework, from a button press to the service
 * and back to the label. The press becomes a view event, the mediator turns it into Refill, a
 * command sets the count, and Changed brings the new number to the mediator. The classes write
 * their life-cycle calls into one shared journal, and the tests compare its order. Reading it
 * through the fixture also empties it, so each expectation covers only what happened since the
 * last reading. Further views bring in nesting, a mediator that cannot be made, and switching or
 * stopping in the middle of a callback.
 */
#include "engine_layer/torvik_app_extension.h"
#include "engine_layer/wait_view_event_command.h"
#include "framework/core/corvane.h"
#include "framework/module.h"
#include "tests/support/stage_fixture.h"

using testing::ElementsAre;

namespace button_to_service {
std::vector<std::string> journal;

struct HeartsEvent {
    inline static constexpr Event<int> Changed{type<HeartsEvent>, "Changed"};
    inline static constexpr Event<> Refill{type<HeartsEvent>, "Refill"};
};
struct IHeartsController {
    virtual ~IHeartsController() = default;
    virtual int Count() const = 0;
    virtual void Set(int count) = 0;
};
class HeartsController final : public Object, public IHeartsController {
    Inject<IEventMap> EventMap{this};
    int Count() const override { return count; }
    // The assignment is part of the argument, so count already holds n when listeners run, and one
    // that calls Count() gets the new number. Setting the same number again still dispatches.
    void Set(int n) override { EventMap->Dispatch(HeartsEvent::Changed, count = n); }
    void PreDestroy() override { journal.push_back("service leaves"); }
    int count = 0;
};
class HeartsRefillCommand final : public Command<int> {
    Inject<IHeartsController> HeartsController{this};
    void Execute(int hearts) override { HeartsController->Set(hearts); }
};
class HeartsBarView final : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> OnPressed{type<HeartsBarView>, "OnPressed"};
    void SetCount(int n) { label->SetText(QString::number(n)); }

private:
    Widget<Button> button{this, "button"};
    Widget<Label> label{this, "label"};
    // Binding here and unbinding in OnViewDisable keeps one click binding per enabled stretch.
    // Without the unbinding, a node switched off and on would send OnPressed twice for one press.
    void OnViewEnable() override {
        journal.push_back("view enable");
        BindTorvikEvent(button->OnClick, OnPressed);
    }
    void OnViewStart() override { journal.push_back("view start"); }
    void OnViewDisable() override {
        journal.push_back("view disable");
        UnbindAllTorvikEvents();
    }
    void PreDestroy() override { journal.push_back("view leaves"); }
};
class HeartsBarMediator final : public Mediator {
    Inject<HeartsBarView> View{this};
    Inject<IEventMap> EventMap{this};
    Inject<IHeartsController> HeartsController{this};
    // The label is filled from the service after mapping, since changes made while the view was
    // disabled were not heard. It also gives the first text, "0", before anything was dispatched.
    void OnViewEnable() override {
        journal.push_back("mediator enable");
        EventMap->Map(HeartsEvent::Changed, this, &HeartsBarMediator::OnChanged);
        // This listens to the view's own events, while the line above listens to those of the
        // context.
        EventMap->Map(*View, HeartsBarView::OnPressed, this, &HeartsBarMediator::OnPressed);
        View->SetCount(HeartsController->Count());
    }
    void OnViewStart() override { journal.push_back("mediator start"); }
    void OnViewDisable() override {
        journal.push_back("mediator disable");
        EventMap->UnmapAll();
    }
    // Reads the service while leaving, so services have to outlive mediators when a context stops.
    void PreDestroy() override { journal.push_back("mediator leaves, " + std::to_string(HeartsController->Count()) + " hearts"); }
    void OnChanged(int hearts) { View->SetCount(hearts); }
    void OnPressed() { EventMap->Dispatch(HeartsEvent::Refill); }
};
// Uses its nested view in its first and its last callback, so the inner label must be there before
// PostConstruct and still be there in PreDestroy, even if the inner node was never active.
class ShelfView final : public TorvikView {
    Widget<HeartsBarView> bar{this, "bar"};
    void PostConstruct() override { bar->SetCount(9); }
    void PreDestroy() override {
        bar->SetCount(0);
        journal.push_back("shelf leaves");
    }
};
class BrokenView final : public TorvikView {
    void OnViewEnable() override { journal.push_back("broken enable"); }
    void PreDestroy() override { journal.push_back("broken leaves"); }
};
// HeartsModule binds no std::string, so this injection cannot be met and making the mediator
// fails.
class BrokenMediator final : public Mediator {
    Inject<std::string> Missing{this};
};
class KeysView final : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> Plain{type<KeysView>, "Plain"};
    inline static constexpr Event<int> Number{type<KeysView>, "Number"};
    using TorvikViewDispatcher::BindTorvikEvent, TorvikViewDispatcher::UnbindTorvikEvent;
    void Note(int n, bool) { journal.push_back("method " + std::to_string(n)); }
};
// A view and a mediator that do what the test says, the first time that a moment comes.
std::map<std::string, std::function<void(TorvikView&)>> script;
// The step is taken out of the map before it runs. A step that switches the node off and on can
// therefore reach the same moment again without calling itself endlessly.
void moment(const std::string& name, TorvikView& view) {
    if (auto step = script.extract(name)) step.mapped()(view);
}
class ScriptedView final : public TorvikView {
public:
    using MediatorType = class ScriptedMediator;

private:
    void PostConstruct() override { moment("view made", *this); }
    void OnViewEnable() override { moment("view enable", *this); }
    void OnViewDisable() override { moment("view disable", *this); }
};
class ScriptedMediator final : public MediatorOf<ScriptedView> {
    void PostConstruct() override { moment("mediator made", *View); }
    void OnViewEnable() override {
        // The step runs before the mapping, so after a step that stops the context the Map call
        // below still follows.
        moment("mediator enable", *View);
        EventMap->Map(HeartsEvent::Changed, this, [](int) { journal.push_back("heard"); });
    }
    void OnViewDisable() override {
        // The step comes before the base class has handled the disabling, so a step that switches
        // the node on again does so in the middle of it.
        moment("mediator disable", *View);
        MediatorOf::OnViewDisable();
    }
};
class HeartsModule final : public Module {
    void PostConstruct() override {
        InjectionBinder->Bind<IHeartsController, HeartsController>();
        MediationBinder->Bind<HeartsBarView>().To<HeartsBarMediator>();
        MediationBinder->Bind<ShelfView>();
        // No mediator is given here because ScriptedView names its own through MediatorType.
        MediationBinder->Bind<ScriptedView>();
        MediationBinder->Bind<BrokenView>().To<BrokenMediator>();
        // The 5 is handed to Execute as hearts, which is why one press turns the label from "0" to
        // "5".
        CommandBinder->Bind(HeartsEvent::Refill).To1<HeartsRefillCommand>(5);
    }
};
// The names "button" and "label" must match those that HeartsBarView gives to its widgets.
const char* bar = R"(Panel {
    view: "button_to_service::HeartsBarView"
    width: 400; height: 200
    Button { name: "button"; width: 200; height: 200 }
    Label { name: "label" }
})";

struct ButtonToService : StageTest {
    std::shared_ptr<IContext> context = Corvane::Context();
    ButtonToService() {
        journal.clear();
        context->AddExtension<TorvikAppExtension>().AddModule<HeartsModule>().Start();
    }
    // Tests that stop the context themselves make this a second Stop, so stopping twice has to be
    // harmless.
    ~ButtonToService() override { context->Stop(); }
    std::vector<std::string> Journal() { return std::exchange(journal, {}); }
};

TEST_F(ButtonToService, APressReachesTheServiceAndComesBack) {
    auto& node = templates.Make(Template(bar), *stage.Top());
    // Enabling happens inside Make, view before mediator, while the start callbacks wait for a
    // frame.
    EXPECT_THAT(Journal(), ElementsAre("view enable", "mediator enable"));
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("view start", "mediator start"));

    auto& button = dynamic_cast<Button&>(*node.Find("button"));
    auto& label = dynamic_cast<Label&>(*node.Find("label"));
    EXPECT_EQ(label.Text(), "0");
    Press(button);
    EXPECT_EQ(label.Text(), "5");

    node.SetActive(false);
    EXPECT_EQ(button.OnClick.Count(), 0u);
    node.SetActive(true);
    EXPECT_THAT(Journal(), ElementsAre("view disable", "mediator disable", "view enable", "mediator enable"));
    // Holding only a weak pointer lets expired() tell whether the node is really gone. Destroy
    // hides it from Find at once, and the check for its end comes after the frames.
    auto gone = node.Weak();
    node.Destroy();
    EXPECT_FALSE(stage.Top()->Find("button")) << "a leaving node is not found again";
    Frames();
    EXPECT_TRUE(gone.expired());
    EXPECT_THAT(Journal(), ElementsAre("view disable", "mediator disable", "mediator leaves, 5 hearts", "view leaves"));
    EXPECT_THAT(errors, ElementsAre());
}

TEST_F(ButtonToService, AStopTakesTheSceneBeforeTheServices) {
    templates.Make(Template(bar), *stage.Top());
    // Drops the entries from making the view, so that the next reading shows the stop alone.
    Journal();
    context->Stop();
    EXPECT_THAT(Journal(), ElementsAre("view disable", "mediator disable", "mediator leaves, 0 hearts", "view leaves", "service leaves"));
    EXPECT_THROW(templates.Make(Template(bar), *stage.Top()), TemplateException) << "nobody knows its name any more";
}

TEST_F(ButtonToService, AWrongTemplateSaysWhatIsMissing) {
    auto& node = templates.Make(
        Template(R"(Panel { view: "button_to_service::HeartsBarView"; Button { name: "button" } Panel { name: "label" } })"), *stage.Top());
    EXPECT_THAT(errors, ElementsAre("awake: T1.qml: button_to_service::HeartsBarView wants a Label called \"label\", that is a Panel"));
    node.Destroy();
}

TEST_F(ButtonToService, ANestedViewCanBeUsedFromFirstToLastEvenWhenInactive) {
    auto shelf = Template(R"(Panel {
        view: "button_to_service::ShelfView"
        Panel { name: "bar"; view: "button_to_service::HeartsBarView"; active: false; Button { name: "button" } Label { name: "label" } }
    })");
    // The order matters: the first round destroys the node in a running context, the second stops
    // the context, and nothing starts it again afterwards.
    for (bool byStop : {false, true}) {
        auto& node = templates.Make(shelf, *stage.Top());
        EXPECT_EQ(dynamic_cast<Label&>(*node.Find("bar")->Find("label")).Text(), "9");
        byStop ? context->Stop() : node.Destroy();
        Frames();
        // Only the presence of these two entries is checked, as the mediator of the inner view
        // writes one as well.
        EXPECT_THAT(Journal(), testing::IsSupersetOf({"shelf leaves", "view leaves"}));
        EXPECT_THAT(errors, ElementsAre());
    }
}

TEST_F(ButtonToService, AViewWhoseMediatorCannotBeMadeSaysSoAndLeavesOnce) {
    auto& node = Panel::New(*stage.Top(), "broken");
    EXPECT_FALSE(node.Add<BrokenView>()->Initialized());
    node.Destroy();
    Frames();
    // There is no "broken enable": a view without its mediator is not enabled, yet it gets its
    // PreDestroy, and just once.
    EXPECT_THAT(Journal(), ElementsAre("broken leaves"));
    EXPECT_THAT(errors, ElementsAre(testing::StartsWith("awake: BindingIsMissing")));
}

TEST_F(ButtonToService, AViewThatIsThereBeforeItsContextJoinsTheNext) {
    auto& node = templates.Make(Template("Panel { Button { name: 'button' } Label { name: 'label' } }"), *stage.Top());
    context->Stop();
    // With no context running the view can only wait, and it stays uninitialized through the
    // frames.
    auto view = node.Add<HeartsBarView>();
    Frames();
    EXPECT_FALSE(view->Initialized());
    context = Corvane::Context();
    context->AddExtension<TorvikAppExtension>().AddModule<HeartsModule>().Start();
    EXPECT_TRUE(view->Initialized());
    // The view has joined, so nothing may be left listening for a further context start.
    EXPECT_EQ(Corvane::OnContextStarted.Count(), 0u);
    node.SetActive(false);
    Journal();
    node.SetActive(true);
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("view enable", "mediator enable")) << "its start has passed";
}

TEST_F(ButtonToService, SignalsAreBoundWithValuesAndUnboundOneByOne) {
    auto view = Panel::New(*stage.Top(), "keys").Add<KeysView>();
    view->AddListener(KeysView::Number, {view.get(), [](int n) { journal.push_back(std::to_string(n)); }});
    Signal<> click;
    Signal<int> slide;
    int current = 2;
    // Three bindings share click: a fixed 1, a function and a method. The returned handle later
    // removes the first alone.
    auto fixed = view->BindTorvikEvent(click, KeysView::Number, 1);
    // The function is asked at each click, so it gives 2 now and 3 after current has changed.
    view->BindTorvikEvent(click, KeysView::Number, [&] { return current; });
    view->BindTorvikEvent(click, &KeysView::Note, 4, true);
    view->BindTorvikEvent(slide, KeysView::Number);
    click();
    EXPECT_THAT(Journal(), ElementsAre("1", "2", "method 4"));
    current = 3;
    view->UnbindTorvikEvent(fixed);
    click();
    // Unbinding by signal removes what is left on click, so the third click writes nothing, while
    // slide is still bound and passes on its own 5.
    view->UnbindTorvikEvent(click);
    click();
    slide(5);
    EXPECT_THAT(Journal(), ElementsAre("3", "method 4", "5"));
}

TEST_F(ButtonToService, ASequenceWaitsForAViewsEvent) {
    static constexpr Event<> Ask{type<KeysView>, "Ask"};
    auto view = Panel::New(*stage.Top(), "keys").Add<KeysView>();
    // The sequence holds the refill back until the view sends Plain, so the count is still 0 right
    // after Ask and becomes 3 later.
    Corvane::Get<ICommandBinder>()
        ->Bind(Ask)
        .To2<WaitViewEventCommand>(view.get(), KeysView::Plain)
        .To1<HeartsRefillCommand>(3)
        .InSequence();
    Corvane::Get<IEventDispatcher>()->Dispatch(Ask);
    EXPECT_EQ(Corvane::Get<IHeartsController>()->Count(), 0);
    view->Dispatch(KeysView::Plain);
    // Sent once more after the sequence has gone on; the count stays at 3.
    view->Dispatch(KeysView::Plain);
    EXPECT_EQ(Corvane::Get<IHeartsController>()->Count(), 3);
}

// Each round switches the node off and on inside another callback and then sets the count once.
// Two "heard" entries would mean a doubled mapping, and none a lost one.
TEST_F(ButtonToService, AViewThatSwitchesItselfOnHearsOnceWheneverItDoes) {
    for (std::string when : {"view made", "mediator made", "view enable", "view disable", "mediator disable"}) {
        script[when] = [](TorvikView& view) {
            view.Node().SetActive(false);
            view.Node().SetActive(true);
        };
        auto& node = Panel::New(*stage.Top(), "scripted");
        node.Add<ScriptedView>();
        // The disable moments do not come by themselves, so the test switches the node off. The
        // step switches it on again from within, which is why the mediator still hears the change.
        if (when.ends_with("disable")) node.SetActive(false);
        Corvane::Get<IHeartsController>()->Set(1);
        EXPECT_THAT(Journal(), ElementsAre("heard")) << when;
        node.Destroy();
    }
}

// The context ends while the mediator is still inside its own OnViewEnable, and the rest of that
// method must run without an error being reported.
TEST_F(ButtonToService, AMediatorMayStopTheContextWhileItIsEnabled) {
    script["mediator enable"] = [&](TorvikView&) { context->Stop(); };
    Panel::New(*stage.Top(), "scripted").Add<ScriptedView>();
    Frames();
    EXPECT_THAT(errors, ElementsAre());
}
}
