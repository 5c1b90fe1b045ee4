/*
 * Tests how dispatched events become runs of commands: small commands write letters into a global
 * journal, and each step compares its text. Commands that stay open put their handle into the
 * global list waiting, and End finishes one by its start number. The fixture wires up a
 * dispatcher, a binder and a listener that journals done, broken or failed, so one string shows
 * the order of commands and outcomes. Go, End and Journal empty the journal when they read it, so
 * an expectation sees what was written since the last reading.
 */
#include <gmock/gmock.h>
#include "framework/commands/event_dispatcher_with_command_processing.h"
#include "framework/commands/wait_commands.h"

namespace commands_test {
std::vector<std::string> journal;
std::vector<RunHandle> waiting; // the commands under way, in the order they started

struct WorkEvent {
    inline static constexpr Event<> Go{type<WorkEvent>, "Go"};
    inline static constexpr Event<> Too{type<WorkEvent>, "Too"};
    inline static constexpr Event<std::string, int> Named{type<WorkEvent>, "Named"};
    inline static constexpr Event<bool> Flag{type<WorkEvent>, "Flag"};
    inline static constexpr Event<std::string, int, bool> Three{type<WorkEvent>, "Three"};
    inline static constexpr Event<> Done{type<WorkEvent>, "Done"};
    inline static constexpr Event<std::string> DoneName{type<WorkEvent>, "DoneName"};
    inline static constexpr Event<> Broken{type<WorkEvent>, "Broken"};
    inline static constexpr Event<std::exception_ptr> Failed{type<WorkEvent>, "Failed"};
};

struct WorkError : std::runtime_error {
    using runtime_error::runtime_error;
};

template <char Name> struct Now final : Command<> {
    void Execute() override { journal.push_back({Name}); }
};

// Stays under way after Execute, because the handle from Retain lives on in waiting until a test
// ends it.
template <char Name> struct Later final : Command<> {
    void Execute() override {
        journal.push_back({Name});
        waiting.push_back(Retain());
    }
};

struct Throws final : Command<> {
    void Execute() override { throw WorkError("threw"); }
};

struct Breaks final : Command<> {
    void Execute() override { Break(); }
};

// Nobody binds WorkError, so building this command fails and Execute is not reached.
struct Unbuildable final : Command<> {
    Inject<WorkError> Nobody{this};
    void Execute() override {}
};

// The handle dies when Execute returns. With nobody left to end the command, it counts as
// abandoned.
struct Forgets final : Command<> {
    void Execute() override { auto run = Retain(); }
};

// A null error is still a failure; the run reports CommandFailedWithoutError in its place.
struct FailsMutely final : Command<> {
    void Execute() override { Fail(std::exception_ptr()); }
};

// Break already resolves the command, so Release throws. The run must then end as failed, not as
// broken.
struct EndsTwice final : Command<> {
    void Execute() override {
        Break();
        Release();
    }
};

// Does what the test gives it, and goes on until the test ends it.
struct Does final : Command<std::function<void()>> {
    void Execute(const std::function<void()>& work) override {
        // Retained before the work starts, so the command has its number in waiting even if the
        // work breaks the run or throws.
        waiting.push_back(Retain());
        work();
    }
};

// Writes its values without separators, a bool as 1 or 0: the values e, 4 and true give e41.
template <class... Ts> struct Takes final : Command<Ts...> {
    void Execute(Arg<Ts>... ts) override {
        std::ostringstream text;
        (text << ... << ts);
        journal.push_back(text.str());
    }
};

struct Says final : Command<std::string, int> {
    void Execute(const std::string& s, int n) override { journal.push_back(s + std::to_string(n)); }
};

struct Counts final : Command<int> {
    void Execute(int n) override { journal.push_back(std::to_string(n)); }
};

class Hearer : public Object {
public:
    void Done() { journal.push_back("done"); }
    void DoneName(const std::string& s) { journal.push_back("done " + s); }
    void Broken() { journal.push_back("broken"); }
    void Failed(std::exception_ptr e) { journal.push_back("failed " + errorText(e)); }
};

struct Commands : testing::Test {
    IInjectionBinder injection;
    std::shared_ptr<EventDispatcherWithCommandProcessing> dispatcher = std::make_shared<EventDispatcherWithCommandProcessing>();
    // Built from injection and dispatcher, so it has to be declared after both. The inner
    // assignment also gives the dispatcher this binder, so that its events reach the bindings.
    std::shared_ptr<ICommandBinder> binder = dispatcher->binder = std::make_shared<ICommandBinder>(injection, *dispatcher);
    std::shared_ptr<Hearer> hearer = Make<Hearer>();

    Commands() {
        journal.clear();
        // Commands that inject IEventDispatcher, such as Straggler and Asks below, get this
        // dispatcher.
        injection.BindValue<IEventDispatcher>(dispatcher);
        dispatcher->AddListener(WorkEvent::Done, {hearer.get(), &Hearer::Done});
        dispatcher->AddListener(WorkEvent::DoneName, {hearer.get(), &Hearer::DoneName});
        dispatcher->AddListener(WorkEvent::Broken, {hearer.get(), &Hearer::Broken});
        dispatcher->AddListener(WorkEvent::Failed, {hearer.get(), &Hearer::Failed});
    }

    ~Commands() override {
        // Ends all runs silently before their handles are dropped. The list is global, so handles
        // left in it would pass into the next test and shift its numbers.
        binder->UnbindAll();
        waiting.clear();
    }

    // The returned binding shares its plan with the binder, so a test can go on changing it
    // between runs.
    CommandBinding<> Bind(const Event<>& e = WorkEvent::Go) {
        return binder->Bind(e).OnComplete(WorkEvent::Done).OnBreak(WorkEvent::Broken).OnFail(WorkEvent::Failed);
    }

    // If the dispatch throws, the journal is not read, and a later call of Journal still finds
    // what was written.
    std::string Go(const Event<>& e = WorkEvent::Go) {
        dispatcher->Dispatch(e);
        return Journal();
    }

    std::string Journal() {
        std::string all;
        for (auto& j : std::exchange(journal, {})) all += (all.empty() ? "" : " ") + j;
        return all;
    }

    // Ends the command that started as number i.
    std::string End(std::size_t i, CommandEnd how = CommandEnd::Release) {
        // A copy, not a reference: ending a command may start the next one, whose handle is pushed
        // into waiting and may move the elements.
        auto run = waiting.at(i);
        if (how == CommandEnd::Release) run.Release();
        if (how == CommandEnd::Break) run.Break();
        if (how == CommandEnd::Fail) run.Fail(WorkError("late"));
        return Journal();
    }
};

// In sequence, a holds back b and c; ending a lets b run through and c start, so c is number 1 in
// waiting.
TEST_F(Commands, ASequenceWaitsAndParallelCommandsDoNot) {
    auto binding = Bind().To<Later<'a'>>().To<Now<'b'>>().To<Later<'c'>>().InSequence();
    EXPECT_EQ(Go(), "a");
    EXPECT_TRUE(binding.IsExecuting());
    EXPECT_THAT([&] { Go(); }, testing::ThrowsMessage<CommandBinderException>("BindingAlreadyExecuting [" + WorkEvent::Go.Format() + "]"));
    EXPECT_EQ(End(0), "b c");
    EXPECT_THROW(End(0), CommandException) << "a command ends once";
    EXPECT_EQ(End(1), "done");
    EXPECT_FALSE(binding.IsExecuting());

    waiting.clear();
    // Changes the plan already bound, so the next run of the same binding is parallel.
    binding.InParallel();
    EXPECT_EQ(Go(), "a b c");
    // Number 1 is c again. The run is not done while a, number 0, is still under way.
    EXPECT_EQ(End(1), "");
    EXPECT_EQ(End(0), "done");
}

// EndsFirst ends a while the run is still starting its commands. That end must neither start c a
// second time nor report done before c has run.
TEST_F(Commands, InParallelEachCommandStartsOnceWhenOneEndsMeanwhile) {
    struct EndsFirst final : Command<> {
        void Execute() override {
            journal.push_back("ends");
            waiting.at(0).Release();
        }
    };
    Bind().To<Later<'a'>>().To<EndsFirst>().To<Now<'c'>>();
    EXPECT_EQ(Go(), "a ends c done");
}

TEST_F(Commands, FailuresOfEveryKindEndTheRunOnce) {
    auto check = [&]<class C>(TypeTag<C>, const std::string& error) {
        auto binding = Bind().To<Now<'a'>>().To<C>().template To<Now<'z'>>();
        // In parallel z still starts after the failure; in sequence the failure stops the run
        // before z. Either way failed is reported once, at the end.
        EXPECT_EQ(Go(), "a z failed " + error);
        binding.InSequence();
        EXPECT_EQ(Go(), "a failed " + error);
        // Without this, the next check would dispatch the same event to this binding as well.
        binder->Unbind(binding);
    };
    check(type<Throws>, "threw");
    check(type<Forgets>, "CommandAbandoned [commands_test::Forgets]");
    check(type<FailsMutely>, "CommandFailedWithoutError [commands_test::FailsMutely]");
    check(type<EndsTwice>, "AttemptToReleaseResolvedCommand");
    check(type<Unbuildable>, "BindingIsMissing [Binding: commands_test::WorkError] [Injection target: commands_test::Unbuildable]");

    Bind(WorkEvent::Too).To<Later<'a'>>().To<Throws>();
    EXPECT_EQ(Go(WorkEvent::Too), "a");
    // Throws failed first with threw, but a was still open. Ending a with late finishes the run,
    // which reports the earlier error.
    EXPECT_EQ(End(0, CommandEnd::Fail), "failed threw") << "the first failure, after the last command";
}

// The error comes out of whichever call ends the run: Dispatch for a command that throws at once,
// the handle's Fail for one that fails later.
TEST_F(Commands, WithoutAFailEventTheSameErrorIsRaisedAgain) {
    binder->Bind(WorkEvent::Go).To<Throws>();
    EXPECT_THROW(Go(), WorkError);
    binder->Bind(WorkEvent::Too).To<Later<'a'>>();
    Go(WorkEvent::Too);
    EXPECT_THROW(End(0, CommandEnd::Fail), WorkError);
}

TEST_F(Commands, ABreakEndsTheRunWithoutItsFurtherCommands) {
    Bind().To<Now<'a'>>().To<Breaks>().To<Now<'c'>>().InSequence();
    EXPECT_EQ(Go(), "a broken");
    // Breaks acts before d has started, so the run ends at once without waiting for a, and d is
    // left out.
    Bind(WorkEvent::Too).To<Later<'a'>>().To<Throws>().To<Breaks>().To<Now<'d'>>();
    EXPECT_EQ(Go(WorkEvent::Too), "a broken") << "failures of a broken run are dropped";
    EXPECT_EQ(End(0), "") << "what such a run left behind ends in silence";

    auto waits = Bind(WorkEvent::Too).To<Later<'w'>>().To<Now<'x'>>().InSequence();
    waiting.clear();
    // No run of Go is under way here, so this must change nothing.
    binder->BreakAll(WorkEvent::Go);
    Go(WorkEvent::Too);
    binder->Break(waits);
    // The first binding of Too runs again and its a takes number 0, so w is number 1. Breaking let
    // w finish, but x no longer starts.
    EXPECT_EQ(End(1), "broken");
}

// Here the break comes from inside a running command. The run reports broken when that command
// ends, and z does not start, in sequence or in parallel.
TEST_F(Commands, ABreakInterruptsNoCommand) {
    auto breakOwnRun = [&] { binder->BreakAll(WorkEvent::Go); };
    auto binding = Bind().To1<Does>(breakOwnRun).To<Now<'z'>>().InSequence();
    EXPECT_EQ(Go(), "");
    EXPECT_EQ(End(0), "broken");
    binding.InParallel();
    EXPECT_EQ(Go(), "");
    EXPECT_EQ(End(1), "broken");

    Bind(WorkEvent::Too).To<Later<'a'>>().To<Later<'b'>>();
    EXPECT_EQ(Go(WorkEvent::Too), "a b");
    // The two runs of Does took numbers 0 and 1, so a is 2 and b is 3.
    EXPECT_EQ(End(2, CommandEnd::Break), "") << "when all have started, the run waits for all";
    // The run is already broken, so the failure of b is dropped and broken is reported.
    EXPECT_EQ(End(3, CommandEnd::Fail), "broken");
}

// The listener holds the handle, so the command outlives its broken run and survives EndFrame. Two
// runs leave two stragglers; Too fails both, and their late errors reach nobody.
TEST_F(Commands, AStragglerDoesItsWorkAndIsGivenBackSilently) {
    struct Straggler final : Command<> {
        Inject<IEventDispatcher> Dispatcher{this};

        void Execute() override {
            auto run = Retain();
            Dispatcher->AddListenerOnce(WorkEvent::Too, {this, [run] { run.Fail(WorkError("late")); }});
        }

        void PreDestroy() override { journal.push_back("given back"); }
    };
    Bind().To<Straggler>().To<Breaks>().To<Now<'z'>>();
    EXPECT_EQ(Go(), "broken");
    binder->EndFrame();
    EXPECT_EQ(Go(), "broken");
    EXPECT_EQ(Go(WorkEvent::Too), "given back given back");
}

TEST_F(Commands, AnEndBelongsToOneRun) {
    Bind().To<Later<'a'>>();
    Go();
    EXPECT_EQ(End(0), "done");
    // A break after the end gives the same message as a release; a failure has its own.
    EXPECT_THAT([&] { End(0, CommandEnd::Break); },
                testing::ThrowsMessage<CommandException>(testing::StrEq("AttemptToReleaseResolvedCommand")));
    EXPECT_THAT([&] { End(0, CommandEnd::Fail); },
                testing::ThrowsMessage<CommandException>(testing::StrEq("AttemptToFailResolvedCommand")));
    Go();
    // The binding is running again under handle 1. Handle 0 must not end that run, and it no
    // longer throws either.
    EXPECT_EQ(End(0), "") << "left over from an earlier run";
    EXPECT_EQ(End(1), "done");
}

// The command listens on a second dispatcher, so Too on the main one leaves it waiting. EndFrame
// leaves it alone too, as long as that dispatcher can still call it.
TEST_F(Commands, ALostCallbackFailsItsCommandAtTheEndOfTheFrame) {
    auto view = std::make_unique<IEventDispatcher>();
    Bind().To2<WaitDispatcherEventCommand>(view.get(), WorkEvent::Too);
    Go();
    EXPECT_EQ(Go(WorkEvent::Too), "") << "another dispatcher's event";
    binder->EndFrame();
    view->Dispatch(WorkEvent::Too);
    EXPECT_EQ(Journal(), "done");

    Go();
    // Destroying the dispatcher drops its listener, and with it the last way to end the command.
    // The failure is reported by the next EndFrame.
    view = nullptr;
    EXPECT_EQ(Journal(), "") << "nothing runs inside a destructor";
    binder->EndFrame();
    EXPECT_EQ(Journal(), "failed CommandAbandoned [WaitDispatcherEventCommand]");
}

// Two objects serve four uses. The second command of the sequence reuses the first object, Too
// needs another because that one is busy, and the last Go finds a free one. UnbindAll frees both,
// even though they are in use.
TEST_F(Commands, APooledCommandIsMadeOnceForAllWhoComeOneAfterTheOther) {
    struct Pooled final : Command<>, Poolable {
        ~Pooled() override { journal.push_back("freed"); }
        void PostConstruct() override { journal.push_back("made"); }
        void Execute() override { waiting.push_back(Retain()); }
    };
    Bind().To<Pooled>().To<Pooled>().InSequence();
    Bind(WorkEvent::Too).To<Pooled>();
    EXPECT_EQ(Go(), "made");
    EXPECT_EQ(End(0), "");
    EXPECT_THROW(End(0), CommandException) << "an old handle does not end the next use";
    EXPECT_EQ(Go(WorkEvent::Too), "made") << "the first is in use";
    EXPECT_EQ(End(1), "done");
    binder->EndFrame();
    EXPECT_EQ(Go(), "");
    binder->UnbindAll();
    EXPECT_EQ(Journal(), "freed freed");
}

TEST_F(Commands, AnEndedCommandKeepsItsFieldsUntilTheEndOfTheFrame) {
    // Static because a local class cannot use the automatic variables of the function around it.
    static std::function<void()> answer;
    struct Asks final : Command<> {
        Inject<IEventDispatcher> Dispatcher{this};
        RunHandle kept;

        ~Asks() override { journal.push_back("freed"); }

        void Execute() override {
            kept = Retain();
            answer = [this] {
                // Release ends the run and journals done, yet the next line still reads the
                // Dispatcher field. This works because the command is freed in EndFrame, not on
                // release.
                kept.Release();
                Dispatcher->Dispatch(WorkEvent::Broken);
            };
        }
    };
    Bind().To<Asks>();
    Go();
    answer();
    EXPECT_EQ(Journal(), "done broken");
    binder->EndFrame();
    EXPECT_EQ(Journal(), "freed");
}

TEST_F(Commands, TriggersAreAskedFirstAndInOrder) {
    auto asks = [](const char* name, int least) {
        return [=](const std::string&, int n) {
            journal.push_back(name);
            return n >= least;
        };
    };
    auto binding = binder->Bind(WorkEvent::Named).TriggerCondition(asks("p", 2)).TriggerCondition(asks("q", 3)).To0<Later<'a'>>();
    // With 1, p refuses and q is not asked; with 2, p passes and q refuses; with 3 both pass and a
    // starts, which gives p, p q, p q a.
    for (int n : {1, 2, 3}) dispatcher->Dispatch(WorkEvent::Named, "n", n);
    EXPECT_EQ(Journal(), "p p q p q a");

    // The second call replaces the expected values, while tests given as functions add up. So 4 is
    // refused before p and q are asked, and 5 passes everything and meets the run still in
    // progress.
    binding.TriggerCondition("n", 4).TriggerCondition("n", 5);
    EXPECT_NO_THROW(dispatcher->Dispatch(WorkEvent::Named, "n", 4)) << "though it is executing";
    EXPECT_EQ(Journal(), "") << "values come before tests";
    EXPECT_THROW(dispatcher->Dispatch(WorkEvent::Named, "n", 5), CommandBinderException);
}

// The binding of Too has no commands, so each dispatch completes at once. It is still there for
// the second one because unbinding waits until Go has ended, and it goes although Go ends by
// throwing.
TEST_F(Commands, OnceRulesWaitForTheOutermostEventEvenIfThatThrows) {
    Bind(WorkEvent::Too).Once();
    auto inside = [&] {
        dispatcher->Dispatch(WorkEvent::Too);
        dispatcher->Dispatch(WorkEvent::Too);
        throw WorkError("threw");
    };
    binder->Bind(WorkEvent::Go).To1<Does>(inside);
    EXPECT_THROW(Go(), WorkError);
    EXPECT_EQ(Journal(), "done done");
    EXPECT_TRUE(binder->GetBindings(WorkEvent::Too).empty());
}

// The run in progress keeps its own list, so 7 still follows. The binding with x is gone before
// its turn, and the new one with n first answers the next dispatch.
TEST_F(Commands, ACommandMayBindAndUnbindItsOwnEvent) {
    auto rebind = [&] {
        binder->UnbindAll(WorkEvent::Go);
        binder->Bind(WorkEvent::Go).To<Now<'n'>>();
    };
    Bind().To1<Does>(rebind).To1<Counts>(7);
    Bind().To<Now<'x'>>();
    EXPECT_EQ(Go(), "7");
    EXPECT_EQ(End(0), "done");
    EXPECT_EQ(Go(), "n");
}

TEST_F(Commands, OnceRulesSayWhatSurvives) {
    struct Case {
        int once;
        const char* afterFailure;
        const char* afterTriggerFail;
    };
    // Each case lists the journal of a second dispatch, after a failure or after a refused
    // trigger. An empty text means that the binding has gone.
    for (auto& [once, afterFailure, afterTriggerFail] :
         {Case{0, "failed threw", "1"}, {UnbindOnComplete, "failed threw", "1"}, {Anyway, "", ""}, {UnbindOnFail, "", "1"}}) {
        auto fails = Bind().To<Throws>().Once(once);
        Go();
        EXPECT_EQ(Go(), afterFailure) << once;
        auto picky = binder->Bind(WorkEvent::Flag).TriggerCondition(true).To1<Counts>(1).Once(once);
        dispatcher->Dispatch(WorkEvent::Flag, false);
        dispatcher->Dispatch(WorkEvent::Flag, true);
        EXPECT_EQ(Journal(), afterTriggerFail) << once;
        // Bindings that survived their case would otherwise answer in the next one.
        binder->Unbind(fails);
        binder->Unbind(picky);
    }
}

TEST_F(Commands, ValuesComeFromTheEventThenFromTheBinding) {
    // The getter reads this variable when its command starts, so it gives 4, the value set after
    // binding, not 3.
    int now = 3;
    binder->Bind(WorkEvent::Named)
        .To<Says>()                       // both from the event
        .To2<Says>(8)                     // the name from the event
        .To2<Says>(std::string("own"), 9) // a text does not fit the number, so both are the given ones
        .To1<Counts>(5)
        .To1<Counts>([&] { return now; })
        .OnComplete(WorkEvent::DoneName);
    now = 4;
    dispatcher->Dispatch(WorkEvent::Named, "n", 1);
    EXPECT_EQ(Journal(), "n1 n8 own9 5 4 done n");
}

TEST_F(Commands, TheEventWinsOverAGivenValueOnlyWhereItsTypeFits) {
    using Text = std::string;
    binder->Bind(WorkEvent::Three)
        .To<Takes<Text, int, bool>>()
        .To1<Takes<Text>>("unused")
        .To2<Takes<Text, Text>>("first", "unused")
        .To2<Takes<Text, bool>>("own", false)
        .To3<Takes<Text, int, double>>(0.5)
        .To3<Takes<Text, bool, int>>(false, 7)
        .To3<Takes<Text, int, Text>>("first", 8, "unused")
        .To3<Takes<int, int, int>>(1, 2, 3)
        .To1<Takes<bool>>([] { return false; });
    // For Text and Text with two given values, e takes the first place, first the second, and the
    // last given value is dropped. For Text and bool, e would push own into the bool's place,
    // which does not fit, so both given values are used.
    dispatcher->Dispatch(WorkEvent::Three, "e", 4, true);
    EXPECT_EQ(Journal(), "e41 e efirst own0 e40.5 e07 e4first 123 0");

    struct WithPointer final : Command<Object*> {
        void Execute(Object* object) override { journal.push_back(className(typeid(*object))); }
    };
    // A Hearer pointer fits an Object pointer, being derived from it. It does not count as a bool,
    // although the language would convert it, so the given false is used.
    binder->Flow<Hearer*>().To<WithPointer>().To<Takes<bool>>(false).Execute(hearer.get());
    EXPECT_EQ(Journal(), "commands_test::Hearer 0");
}

TEST_F(Commands, ARunKeepsItsValuesAndAsksGettersWhenTheirCommandsStart) {
    int now = 1;
    binder->Bind(WorkEvent::Named).To0<Later<'a'>>().To<Says>().To1<Counts>([&] { return now++; }).InSequence();
    // The long text is a temporary that is gone when Dispatch returns. Says starts later, from
    // End, and reads the copy kept by the run.
    dispatcher->Dispatch(WorkEvent::Named, std::string(40, 'n'), 1);
    now = 5;
    EXPECT_EQ(End(0), "a " + std::string(40, 'n') + "1 5");
    // Started at 5 and raised once: the getter is asked a single time.
    EXPECT_EQ(now, 6);
}

// The command a was added before Too joined, so Too gets just b; b and the complete event reach
// both.
TEST_F(Commands, OneChainServesSeveralEventsJoinedBeforeTheCall) {
    ICommandBinding both = binder->Bind(WorkEvent::Go).To<Now<'a'>>().And(WorkEvent::Too).To<Now<'b'>>().OnComplete(WorkEvent::Done);
    EXPECT_EQ(Go(), "a b done");
    EXPECT_EQ(Go(WorkEvent::Too), "b done");

    int count = 0;
    binder->ForEachBinding([&](const ICommandBinding&) { ++count; });
    EXPECT_EQ(count, 2);
    // This binding holds the plan of Go alone, so Too keeps working.
    binder->Unbind(binder->GetBindings(WorkEvent::Go).at(0));
    EXPECT_EQ(Go(WorkEvent::Too), "b done");
    binder->Unbind(both);
    EXPECT_EQ(Go() + Go(WorkEvent::Too), "");
}

// UnbindOnQuit removes the binding while a is open. The run still goes on to 7, but the next Go
// starts nothing.
TEST_F(Commands, UnbindingTakesNothingFromARunInProgress) {
    auto binding = binder->Bind(WorkEvent::Go).To<Later<'a'>>().To1<Counts>(7).InSequence().UnbindOnQuit();
    Go();
    binder->UnbindOnQuit();
    EXPECT_EQ(End(0), "7");
    EXPECT_EQ(Go(), "");
}

TEST_F(Commands, AFlowRunsOnDemandAndOutlivesItsCreator) {
    binder->Flow<std::string, int>().To<Says>().OnComplete(WorkEvent::DoneName).Execute("f", 1);
    EXPECT_EQ(Journal(), "f1 done f");
    // The flow object is a temporary and is gone before a ends; the run still goes on to b. The a
    // was not read yet, so it shows up together with b.
    binder->Flow().To<Later<'a'>>().To<Now<'b'>>().InSequence().Execute();
    EXPECT_EQ(End(0), "a b");
    auto flow = binder->Flow().To<Later<'c'>>().OnBreak(WorkEvent::Broken);
    EXPECT_FALSE(flow.Break());
    flow.Execute();
    EXPECT_THROW(flow.Execute(), CommandBinderException);
    EXPECT_TRUE(flow.Break());
    EXPECT_EQ(End(1), "c broken");
}

// The wait ends through a listener, which is called before the commands bound to the same event.
// It listens once, so the second Too brings just t.
TEST_F(Commands, AWaitingCommandGoesOnWithItsEvent) {
    Bind().To1<WaitEventCommand>(WorkEvent::Too).To<Now<'b'>>().InSequence();
    Bind(WorkEvent::Too).To<Now<'t'>>();
    EXPECT_EQ(Go(), "");
    EXPECT_EQ(Go(WorkEvent::Too), "b done t done") << "before the event's own commands";
    EXPECT_EQ(Go(WorkEvent::Too), "t done");
}
}
