#include <gmock/gmock.h>
#include "framework/commands/event_dispatcher_with_command_processing.h"
#include "framework/commands/wait_commands.h"

using testing::ElementsAre;

namespace commands_test {
std::vector<std::string> journal;
std::vector<RunHandle> waiting; // the commands under way, in the order they started

struct WorkEvent {
    inline static constexpr Event<> Go{type<WorkEvent>, "Go"};
    inline static constexpr Event<> Too{type<WorkEvent>, "Too"};
    inline static constexpr Event<std::string, int> Named{type<WorkEvent>, "Named"};
    inline static constexpr Event<bool> Flag{type<WorkEvent>, "Flag"};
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
struct Unbuildable final : Command<> {
    Inject<WorkError> Nobody{this};
    void Execute() override {}
};
struct Forgets final : Command<> {
    void Execute() override { auto run = Retain(); }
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
    std::shared_ptr<ICommandBinder> binder = dispatcher->binder = std::make_shared<ICommandBinder>(injection, *dispatcher);
    std::shared_ptr<Hearer> hearer = Make<Hearer>();
    Commands() {
        journal.clear();
        injection.BindValue<IEventDispatcher>(dispatcher);
        dispatcher->AddListener(WorkEvent::Done, {hearer.get(), &Hearer::Done});
        dispatcher->AddListener(WorkEvent::DoneName, {hearer.get(), &Hearer::DoneName});
        dispatcher->AddListener(WorkEvent::Broken, {hearer.get(), &Hearer::Broken});
        dispatcher->AddListener(WorkEvent::Failed, {hearer.get(), &Hearer::Failed});
    }
    ~Commands() override {
        binder->UnbindAll();
        waiting.clear();
        dispatcher->binder = nullptr;
        injection.UnbindAll();
    }
    CommandBinding<> Bind(const Event<>& e = WorkEvent::Go) {
        return binder->Bind(e).OnComplete(WorkEvent::Done).OnBreak(WorkEvent::Broken).OnFail(WorkEvent::Failed);
    }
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
        auto run = waiting.at(i);
        how == CommandEnd::Release ? run.Release() : how == CommandEnd::Break ? run.Break() : run.Fail(WorkError("late"));
        return Journal();
    }
};

TEST_F(Commands, ASequenceWaitsAndParallelCommandsDoNot) {
    auto binding = Bind().To<Later<'a'>>().To<Now<'b'>>().To<Later<'c'>>().InSequence();
    EXPECT_EQ(Go(), "a");
    EXPECT_TRUE(binding.IsExecuting());
    EXPECT_THROW(Go(), CommandBinderException);
    EXPECT_EQ(End(0), "b c");
    EXPECT_THROW(End(0), CommandException) << "a command ends once";
    EXPECT_EQ(End(1), "done");
    EXPECT_FALSE(binding.IsExecuting());

    waiting.clear();
    binding.InParallel();
    EXPECT_EQ(Go(), "a b c");
    EXPECT_EQ(End(1), "");
    EXPECT_EQ(End(0), "done");
}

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
    auto check = [&](auto bind, const char* inSequence, const char* inParallel) {
        for (bool sequence : {true, false}) {
            auto binding = Bind().template To<Now<'a'>>();
            bind(binding);
            binding.template To<Now<'z'>>();
            if (sequence) binding.InSequence();
            EXPECT_EQ(Go(), sequence ? inSequence : inParallel);
            EXPECT_FALSE(binding.IsExecuting());
            binder->Unbind(binding);
        }
    };
    check([](auto& b) { b.template To<Throws>(); }, "a failed threw", "a z failed threw");
    check([](auto& b) { b.template To<Forgets>(); }, "a failed CommandAbandoned [commands_test::Forgets]",
          "a z failed CommandAbandoned [commands_test::Forgets]");
    const char* missing = "BindingIsMissing [Binding: commands_test::WorkError] [Injection target: commands_test::Unbuildable]";
    check([](auto& b) { b.template To<Unbuildable>(); }, (std::string("a failed ") + missing).c_str(),
          (std::string("a z failed ") + missing).c_str());

    Bind(WorkEvent::Too).To<Later<'a'>>().To<Throws>();
    EXPECT_EQ(Go(WorkEvent::Too), "a");
    EXPECT_EQ(End(0, CommandEnd::Fail), "failed threw") << "the first failure, after the last command";
}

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
    Bind(WorkEvent::Too).To<Later<'a'>>().To<Throws>().To<Breaks>().To<Now<'d'>>();
    EXPECT_EQ(Go(WorkEvent::Too), "a broken") << "failures of a broken run are dropped";
    EXPECT_EQ(End(0), "") << "what such a run left behind ends in silence";

    auto waits = Bind(WorkEvent::Too).To<Later<'w'>>().To<Now<'x'>>().InSequence();
    waiting.clear();
    binder->BreakAll(WorkEvent::Go);
    Go(WorkEvent::Too);
    binder->Break(waits);
    EXPECT_EQ(End(1), "broken");
}

TEST_F(Commands, OnceRulesSayWhatSurvives) {
    struct Case {
        int once;
        const char* afterFailure;
        const char* afterTriggerFail;
    };
    for (auto& [once, afterFailure, afterTriggerFail] :
         {Case{0, "failed threw", "1"}, {UnbindOnComplete, "failed threw", "1"}, {Anyway, "", ""}, {UnbindOnFail, "", "1"}}) {
        auto fails = Bind().To<Throws>().Once(once);
        Go();
        EXPECT_EQ(Go(), afterFailure) << once;
        auto picky = binder->Bind(WorkEvent::Flag).TriggerCondition(true).To1<Counts>(1).Once(once);
        dispatcher->Dispatch(WorkEvent::Flag, false);
        dispatcher->Dispatch(WorkEvent::Flag, true);
        EXPECT_EQ(Journal(), afterTriggerFail) << once;
        binder->Unbind(fails), binder->Unbind(picky);
    }
}

TEST_F(Commands, ValuesComeFromTheEventThenFromTheBinding) {
    int now = 3;
    binder->Bind(WorkEvent::Named)
        .To<Says>()                       // both from the event
        .To2<Says>(8)                     // the name from the event
        .To2<Says>(std::string("own"), 9) // the event's name fits, so the given one is not used
        .To1<Counts>(5)
        .To1<Counts>([&] { return now; })
        .OnComplete(WorkEvent::DoneName);
    now = 4;
    dispatcher->Dispatch(WorkEvent::Named, "n", 1);
    EXPECT_EQ(Journal(), "n1 n8 own9 5 4 done n");
}

TEST_F(Commands, OneChainServesSeveralEventsJoinedBeforeTheCall) {
    binder->Bind(WorkEvent::Go).To<Now<'a'>>().And(WorkEvent::Too).To<Now<'b'>>().OnComplete(WorkEvent::Done);
    EXPECT_EQ(Go(), "a b done");
    EXPECT_EQ(Go(WorkEvent::Too), "b done");
}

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
    binder->Flow().To<Later<'a'>>().To<Now<'b'>>().InSequence().Execute();
    EXPECT_EQ(End(0), "a b");
    auto flow = binder->Flow().To<Later<'c'>>().OnBreak(WorkEvent::Broken);
    EXPECT_FALSE(flow.Break());
    flow.Execute();
    EXPECT_THROW(flow.Execute(), CommandBinderException);
    EXPECT_TRUE(flow.Break());
    EXPECT_EQ(End(1), "c broken");
}

TEST_F(Commands, AWaitingCommandGoesOnWithItsEvent) {
    Bind().To1<WaitEventCommand>(WorkEvent::Too).To<Now<'b'>>().InSequence();
    Bind(WorkEvent::Too).To<Now<'t'>>();
    EXPECT_EQ(Go(), "");
    EXPECT_EQ(Go(WorkEvent::Too), "b done t done") << "before the event's own commands";
    EXPECT_EQ(Go(WorkEvent::Too), "t done");
}
}
