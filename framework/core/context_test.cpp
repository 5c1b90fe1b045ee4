/*
 * Drives whole contexts through their life and compares what the parts wrote into one shared
 * journal. Modules, services and commands write there as they are constructed, executed and
 * destroyed; Journal() hands the entries over and empties it, so an expectation covers only what
 * came since the last call. The fixture makes an unstarted context for each test and frees what is
 * left afterwards, since Corvane keeps its state in statics.
 */
#include <gmock/gmock.h>
#include "framework/core/corvane.h"
#include "framework/core/mvcs_extension.h"
#include "framework/module.h"

namespace context_test {
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StrEq;
using testing::ThrowsMessage;

std::vector<std::string> journal;

template <class E = ContextException> auto raises(const char* message) { return ThrowsMessage<E>(StrEq(message)); }

struct TestEvent {
    inline static constexpr Event<> Go{type<TestEvent>, "Go"};
    inline static constexpr Event<> Later{type<TestEvent>, "Later"};
};

// Writes down its two moments, and adds further modules.
template <char Name, class... Further> class Noted final : public Module {
    // The own entry comes before the further modules are added, so the journal shows when those
    // are really made.
    void PostConstruct() override {
        journal.push_back({Name});
        (AddModule<Further>(), ...);
    }

    void PreDestroy() override { journal.push_back({'~', Name}); }
};

class Service final : public Object {
    void PostConstruct() override { journal.push_back("service"); }
    void PreDestroy() override { journal.push_back("~service"); }
};

class Says final : public Command<std::string> {
    void Execute(const std::string& text) override { journal.push_back(text); }
};

// Keeps its run and never releases it, so it is still waiting when the context ends and is
// destroyed only then.
class Waits final : public Command<> {
    Inject<ICommandBinder> CommandBinder{this};
    RunHandle run;

    void Execute() override { run = Retain(); }
    void PreDestroy() override { journal.push_back("~command"); }
};

class App final : public Module {
    void PostConstruct() override {
        InjectionBinder->Bind<Service>().ConstructOnStart();
        // The waiting command has an event for failure, yet no expected journal holds "later":
        // being cut off by the end must not be heard as a failure.
        CommandBinder->Bind(ContextEvent::Started).To1<Says>("started").To<Waits>().OnFail(TestEvent::Later);
        CommandBinder->Bind(ContextEvent::Stopped).To1<Says>("stopped");
        CommandBinder->Bind(TestEvent::Later).To1<Says>("later").UnbindOnQuit();
    }

    void PreDestroy() override { journal.push_back("~app"); }
};

struct Contexts : testing::Test {
    Contexts() { journal.clear(); }
    // Runs before the members go, so context and hearer still live while the leftovers are
    // disposed.
    ~Contexts() override { Corvane::Free(); }
    static std::vector<std::string> Journal() { return std::exchange(journal, {}); }

    std::shared_ptr<IContext> context = Corvane::Context();
    // Listeners are added in its name; the signals of Corvane are static and outlast the test.
    std::shared_ptr<Object> hearer = Make<Object>();
};

TEST_F(Contexts, ModulesAreMadeInThreePassesAndGoInTheSameOrder) {
    struct Adder final : Extension {
        void Initialize() override { AddModule<Noted<'x', Noted<'z'>>>().AddModule<Noted<'y'>>(); }
        void Dispose() override { journal.push_back("~adder"); }
    };
    // The second Adder is ignored, so only one "~adder" is expected.
    context->AddModule<Noted<'a', Noted<'c', Noted<'d'>>>>().AddModule<Noted<'b'>>().AddExtension<Adder>().AddExtension<Adder>().Start();
    // The extension's modules come first, and z lands behind y because x adds it while being made.
    // Then come a and b, then c, which adds d.
    EXPECT_THAT(Journal(), ElementsAre("x", "y", "z", "a", "b", "c", "d"));
    context->Stop();
    EXPECT_THAT(Journal(), ElementsAre("~x", "~y", "~z", "~a", "~b", "~c", "~d", "~adder"));
}

TEST_F(Contexts, EveryMomentComesInItsOrder) {
    auto follow = [&](Signal<IContext*>& moment, std::string name) {
        // Plus stands for started, minus for not, and the exclamation mark for stopping.
        auto note = [name](IContext* c) { journal.push_back(name + (c->IsStarted() ? " +" : " -") + (c->IsStopping() ? "!" : "")); };
        moment.Add({hearer.get(), note});
    };
    follow(context->OnStarting, "own starting");
    follow(Corvane::OnContextStarting, "starting");
    follow(Corvane::OnContextStarted, "started");
    follow(Corvane::OnContextQuitting, "quitting");
    follow(context->OnStopping, "own stopping");
    follow(Corvane::OnContextStopped, "stopped");
    context->AddModule<App>().Start();
    // The service is made before anyone hears of starting. The command says "started" before
    // Corvane's listener notes it, as the listeners of Corvane hear last.
    EXPECT_THAT(Journal(), ElementsAre("service", "own starting -", "starting -", "started", "started +"));

    context->SetQuitting();
    // The second call does nothing, and Later has lost its binding, which leaves a single entry.
    context->SetQuitting();
    Corvane::Get<IEventDispatcher>()->Dispatch(TestEvent::Later);
    EXPECT_THAT(Journal(), ElementsAre("quitting +"));

    // Stopping again from inside returns at once. During OnStopped the context is no longer the
    // running one, yet its services are still found through the latest context.
    auto again = [](IContext* c) {
        c->Stop();
        EXPECT_TRUE(Corvane::Get<Service>()) << "everything is still alive";
    };
    context->OnStopping.Add({hearer.get(), again});
    context->OnStopped.Add({hearer.get(), again});
    context->Stop();
    EXPECT_THAT(Journal(), ElementsAre("own stopping +!", "stopped", "stopped -", "~app", "~command", "~service"));
    EXPECT_FALSE(Corvane::IsRunning());
}

TEST_F(Contexts, AfterQuittingEverythingGoesWithoutAStop) {
    context->AddModule<App>().Start().SetQuitting();
    Journal();
    // With the test's own hold gone, Free must let go of the last one.
    std::weak_ptr<IContext> gone = std::exchange(context, nullptr);
    Corvane::Free();
    EXPECT_THAT(Journal(), ElementsAre("~app", "~command", "~service"));
    EXPECT_TRUE(gone.expired());
}

struct Plain final : Extension {};

struct Needy final : Extension {
    void Initialize() override {
        EXPECT_TRUE(GetDependentExtension<MVCSExtension>().InjectionBinder);
        GetDependentExtension<Extension>(); // only exact classes count
    }
};

TEST_F(Contexts, SaysWhatIsWrong) {
    EXPECT_THAT([] { Corvane::Context(); }, raises("ContextAlreadyStarted"));
    // Not started yet, so the extension with the container isn't made; the same call after the
    // stop says ContextNotStarted.
    EXPECT_THAT([] { Corvane::Get<IContext>(); }, raises("ExtensionInstanceNotFound"));
    EXPECT_THAT([&] { context->SetQuitting(); }, raises("ContextNotStarted"));
    auto given = Make<Plain>();
    context->AddModule<App>().AddExtension(given);
    EXPECT_THAT([&] { context->AddModule<App>(); }, raises("ModuleAlreadyAdded [context_test::App]"));
    EXPECT_THAT([&] { context->AddExtension(Make<Plain>()); }, raises("ExtensionInstanceAlreadyExists"));

    context->Start();
    EXPECT_EQ(&context->GetExtension<Plain>(), given.get());
    EXPECT_THAT([&] { context->Start(); }, raises("ContextAlreadyStarted"));
    EXPECT_THAT([&] { context->AddExtension<Needy>(); }, raises("ExtensionInstallationAttemptAfterContextStart [context_test::Needy]"));

    Corvane::Stop();
    EXPECT_THAT([] { Corvane::Stop(); }, raises("ContextNotStarted"));
    EXPECT_THAT([] { Corvane::Get<IContext>(); }, raises("ContextNotStarted"));
    // The start throws and leaves its context in place, not started; the Stop below then takes the
    // path of Dispose.
    EXPECT_THAT([] { Corvane::Context()->AddExtension<Needy>().Start(); },
                raises<ExtensionException>("DependentExtensionNotFound [Extension]"));
    Corvane::Stop();
    EXPECT_FALSE(Corvane::IsRunning()) << "a start that failed blocks no other";
}

TEST_F(Contexts, AStopFinishesEveryStepAndRaisesTheFirstError) {
    struct Bad final : Extension {
        void OnStopping() override { throw std::runtime_error("first"); }
        void OnModuleDisposing(Module&) override { throw std::runtime_error("second"); }
    };
    context->AddModule<App>().AddExtension<Bad>().Start();
    Journal();
    auto earlier = std::exchange(reportError, [](std::exception_ptr error, std::string_view) { journal.push_back(errorText(error)); });
    EXPECT_THAT([&] { context->Stop(); }, raises<std::runtime_error>("first"));
    reportError = earlier;
    // Dispose raises "second" only when everything is gone; Stop already holds "first", so the
    // other is reported, last of all.
    EXPECT_THAT(Journal(), ElementsAre("stopped", "~app", "~command", "~service", "second"));
}

// Stops the context, of which nothing else is kept, and starts the next.
void restart() {
    Corvane::Stop();
    Corvane::Context()->Start();
    journal.push_back("restarted");
}

class Restarts final : public Command<> {
    Inject<IEventMap> EventMap{this};

    void Execute() override {
        auto run = Retain();
        // Afterwards this command belongs to a context that has ended: its dispatch must reach no
        // one and its release must not run the next command.
        restart();
        EventMap->Dispatch(TestEvent::Later);
        run.Release();
    }
};

TEST_F(Contexts, MayRestartInsideTheirOwnDispatch) {
    context->Start();
    // Leaves Corvane as the only holder, so the restart drops the context in the middle of its
    // dispatch.
    context = nullptr;
    // Four rounds: the restart comes from a listener or a command, reached directly or by the bus.
    // Each later round works on the context that the round before started.
    for (bool inCommand : {false, true})
        for (bool byBus : {false, true}) {
            // Taken from the old context and run after its end, where it must say nothing.
            auto flow = Corvane::Get<ICommandBinder>()->Flow().To1<Says>("flow");
            auto binding = Corvane::Get<ICommandBinder>()->Bind(TestEvent::Go).OnComplete(TestEvent::Later);
            auto& dispatcher = *Corvane::Get<IEventDispatcher>();
            auto& bus = *Corvane::Get<IEventBus>();
            if (inCommand)
                binding.To<Restarts>();
            else
                dispatcher.AddListener(TestEvent::Go, {hearer.get(), [] { restart(); }});
            binding.To1<Says>("next command");
            Corvane::Get<ICommandBinder>()->Bind(TestEvent::Go).And(TestEvent::Later).To1<Says>("next binding");

            // By the bus, Go restarts while Later is still queued; closing the old bus drops it.
            bus.Add(TestEvent::Go);
            bus.Add(TestEvent::Later);
            if (byBus)
                bus.Dispatch();
            else
                dispatcher.Dispatch(TestEvent::Go);
            flow.Execute();
            EXPECT_THAT(Journal(), ElementsAre("restarted")) << inCommand << byBus;
        }
}

TEST_F(Contexts, MayRestartInsideTheirOwnStart) {
    struct Impatient final : Module {
        // The next context has no such module, so the restart happens only once.
        void PostConstruct() override { CommandBinder->Bind(ContextEvent::Started).To<Restarts>(); }
    };
    // Only the second context is heard here. The first ends during its own OnStarted, before the
    // turn of Corvane's listeners, and Announce then skips them.
    Corvane::OnContextStarted.Add(
        {hearer.get(), [](IContext* c) { journal.push_back(c->IsStarted() ? "a living one" : "a stopped one"); }});
    auto& first = context->AddModule<Impatient>();
    context = nullptr;
    first.Start();
    EXPECT_THAT(Journal(), ElementsAre("a living one", "restarted"));
}

struct Absent {};
struct ScreenData {};

// One field that App's Service fills and one that nothing fills: a check must name the second
// alone.
template <class Base> class Lacking : public Base {
    Inject<Service> Bound{this};
    Inject<Absent> Unbound{this};
};

class LackingService final : public Lacking<Object> {};

class LackingView final : public Lacking<Object> {
    Inject<ScreenData> Data{this};
};

class LackingMediator final : public Lacking<Mediator> {
    Inject<LackingView> View{this};

    void PostConstruct() override { ADD_FAILURE() << "a check constructs no mediator"; }
};

class LackingCommand final : public Lacking<Command<>> {
    void Execute() override {}
};

TEST_F(Contexts, ACheckFindsEveryFieldThatNothingIsBoundFor) {
    struct Incomplete final : Module {
        void PostConstruct() override {
            // Not constructed on start, so the missing binding doesn't stop Start; the check makes
            // it.
            InjectionBinder->Bind<LackingService>();
            MediationBinder->Bind<LackingView>().To<LackingMediator>();
            // Bound twice, yet reported once.
            CommandBinder->Bind(TestEvent::Go).To<LackingCommand>().To<LackingCommand>();
        }
    };
    context->AddModule<App>().AddModule<Incomplete>().Start();
    auto lacks = [](std::string who) {
        return testing::EndsWith("BindingIsMissing [Binding: context_test::Absent] [Injection target: context_test::" + who + "]");
    };
    // Services come first, then commands, then views and mediators, as Corvane::Check asks the
    // binders. ScreenData is declared as bound later, so LackingView isn't named for it.
    EXPECT_THAT(Corvane::Check({&typeInfo<ScreenData>}),
                ElementsAre(lacks("LackingService"), lacks("LackingCommand"), lacks("LackingView"), lacks("LackingMediator")));

    Corvane::Get<IInjectionBinder>()->BindValue(std::make_shared<Absent>());
    EXPECT_THAT(Corvane::Check({&typeInfo<ScreenData>}), IsEmpty());
    // Without that declaration the view's Data is the one gap left.
    EXPECT_THAT(Corvane::Check(), ElementsAre(testing::HasSubstr("ScreenData")));
}
}
