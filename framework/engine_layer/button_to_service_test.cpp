/*
 * Runs a small hearts feature through the framework and checks the order of its life-cycle steps.
 * A button press leaves the view as OnPressed, the mediator turns it into Refill, and the command
 * bound to Refill sets the count on the service. The service then dispatches Changed, and the
 * mediator writes the new count to the label. The classes log to one shared journal, which the
 * tests compare and empty. The last test covers delayed calls and update subscriptions instead.
 */
#include "framework/core/corvane.h"
#include "framework/engine_layer/async_resolver.h"
#include "framework/engine_layer/delay_command.h"
#include "framework/engine_layer/torvik_app_extension.h"
#include "framework/engine_layer/update_controller.h"
#include "framework/module.h"
#include "tests/support/stage_fixture.h"

using testing::ElementsAre;

namespace button_to_service {
// The fixture empties this before a test, and Journal() hands over the entries and leaves it
// empty, so an expectation sees only what happened since the previous Journal() call.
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
    // The assignment is evaluated as the argument, so the count is stored before a listener hears
    // of it: after Set(5), a listener that calls Count() gets 5.
    void Set(int n) override { EventMap->Dispatch(HeartsEvent::Changed, count = n); }
    void PreDestroy() override { journal.push_back("service leaves"); }
    int count = 0;
};
class HeartsRefillCommand final : public Command<int> {
    Inject<IHeartsController> HeartsController{this};
    // The 5 given to To1 in HeartsModule arrives here as hearts.
    void Execute(int hearts) override { HeartsController->Set(hearts); }
};
class HeartsBarView final : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> OnPressed{type<HeartsBarView>, "OnPressed"};
    void SetCount(int n) { label->SetText(QString::number(n)); }

private:
    Widget<Button> button{this, "button"};
    Widget<Label> label{this, "label"};
    void OnViewEnable() override {
        journal.push_back("view enable");
        // Passes the button's signal on as the view's own event, so the mediator needs to know
        // only the view. OnViewDisable undoes it, otherwise the next enable would bind a second
        // time.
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
    void OnViewEnable() override {
        journal.push_back("mediator enable");
        EventMap->Map(HeartsEvent::Changed, this, &HeartsBarMediator::OnChanged);
        EventMap->Map(*View, HeartsBarView::OnPressed, this, &HeartsBarMediator::OnPressed);
        // Changed tells only of later changes, so the label has to fetch the present count on
        // enabling, including a change missed while the mediator was unmapped.
        View->SetCount(HeartsController->Count());
    }
    void OnViewStart() override { journal.push_back("mediator start"); }
    void OnViewDisable() override {
        journal.push_back("mediator disable");
        EventMap->UnmapAll();
    }
    // Reading the service here shows that the injected field is still filled and the service still
    // usable when the mediator leaves.
    void PreDestroy() override { journal.push_back("mediator leaves, " + std::to_string(HeartsController->Count()) + " hearts"); }
    void OnChanged(int hearts) { View->SetCount(hearts); }
    void OnPressed() { EventMap->Dispatch(HeartsEvent::Refill); }
};
class HeartsModule final : public Module {
    void PostConstruct() override {
        InjectionBinder->Bind<IHeartsController, HeartsController>();
        // The view is registered under its full type name, and the template's view property must
        // spell exactly that, namespace included.
        MediationBinder->Bind<HeartsBarView>().To<HeartsBarMediator>();
        CommandBinder->Bind(HeartsEvent::Refill).To1<HeartsRefillCommand>(5);
    }
};
// The names of the two child nodes must match those the view gives to its Widget fields.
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
    // After a test that stops the context itself this is a second Stop, so stopping has to bear
    // repetition.
    ~ButtonToService() override { context->Stop(); }
    std::vector<std::string> Journal() { return std::exchange(journal, {}); }
};

TEST_F(ButtonToService, APressReachesTheServiceAndComesBack) {
    auto& node = templates.Make(Template(bar), *stage.Top());
    // Enabling happens inside Make, while the start step waits for a frame.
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
    auto gone = node.Weak();
    node.Destroy();
    // The node is hidden from lookups right after Destroy, before a frame has run; its release is
    // checked after the frames below.
    EXPECT_FALSE(stage.Top()->Find("button")) << "a leaving node is not found again";
    Frames();
    EXPECT_TRUE(gone.expired());
    EXPECT_THAT(Journal(), ElementsAre("view disable", "mediator disable", "mediator leaves, 5 hearts", "view leaves"));
    EXPECT_THAT(errors, ElementsAre());
}

TEST_F(ButtonToService, AStopTakesTheSceneBeforeTheServices) {
    templates.Make(Template(bar), *stage.Top());
    Journal();
    context->Stop();
    // No frame runs between Stop and this check, so the removal must be complete when Stop
    // returns. The count is 0 because the button was never pressed.
    EXPECT_THAT(Journal(), ElementsAre("view disable", "mediator disable", "mediator leaves, 0 hearts", "view leaves", "service leaves"));
    auto& waiting = templates; // a view that is there before its context joins the next one
    EXPECT_THROW(waiting.Make(Template(bar), *stage.Top()), TemplateException) << "nobody knows its name yet";
}

TEST_F(ButtonToService, AWrongTemplateSaysWhatIsMissing) {
    auto& node = templates.Make(
        Template(R"(Panel { view: "button_to_service::HeartsBarView"; Button { name: "button" } Panel { name: "label" } })"), *stage.Top());
    // A node called "label" exists but has the wrong type. The error goes to the reported errors
    // and is not thrown, so Make still returns a node.
    EXPECT_THAT(errors, ElementsAre("awake: T1.qml: button_to_service::HeartsBarView wants a Label called \"label\", that is a Panel"));
    node.Destroy();
}

struct Later final : Object {
    void Call() { journal.push_back("call"); }
    void Update(double) { journal.push_back("update"); }
};
TEST_F(ButtonToService, CallsForLaterKeepTheirTime) {
    auto resolver = Corvane::Get<IAsyncResolver>();
    auto updates = Corvane::Get<IUpdateController>();
    auto later = Make<Later>();
    resolver->Resolve({later.get(), &Later::Call}, true);
    // Equal to the callback already waiting and marked unique, so it is dropped and the next frame
    // logs a single "call".
    resolver->Resolve({later.get(), &Later::Call}, true);
    EXPECT_THAT(Journal(), ElementsAre());
    Frames();
    EXPECT_THAT(Journal(), ElementsAre("call"));
    auto once = resolver->DelayedCall({later.get(), &Later::Call}, 86400);
    auto often = resolver->IntervalCall({later.get(), &Later::Call}, 10);
    Frames(3, 10);
    // The interval of 10 comes due in each of the three frames, at 10, 20 and 30; the delayed call
    // at 86400 is still far off.
    EXPECT_EQ(Journal().size(), 3u);
    EXPECT_TRUE(resolver->CancelCall(often));
    // The first cancel set the id back to DefaultCallId, which names no call.
    EXPECT_FALSE(resolver->CancelCall(often));
    Frames(1, 86400);
    EXPECT_EQ(Journal().size(), 1u);
    // The delayed call has fired and left the list, so nothing is left to cancel.
    EXPECT_FALSE(resolver->CancelCall(once));
    updates->SubscribeForUpdate({later.get(), &Later::Update});
    Frames(2);
    later = nullptr; // silent from here on
    Frames(2);
    // Two entries for four frames: the subscription fell silent with its owner, without an
    // Unsubscribe.
    EXPECT_THAT(Journal(), ElementsAre("update", "update"));
}
}
