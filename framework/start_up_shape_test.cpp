// The shape of the app's start: phases that complete into each other, fail into a question and can be tried again,
// with work that answers on a later frame.
#include <gmock/gmock.h>
#include "framework/core/corvane.h"
#include "framework/core/mvcs_extension.h"
#include "framework/module.h"

namespace start_up_shape {
// What happened, in order. The service, the commands and the module all write here, so the test
// has to clear it before it starts.
std::vector<std::string> journal;

struct StartEvent {
    inline static constexpr Event<> Initialize{type<StartEvent>, "Initialize"};
    inline static constexpr Event<> Preload{type<StartEvent>, "Preload"};
    inline static constexpr Event<std::exception_ptr> PreloadFail{type<StartEvent>, "PreloadFail"};
    inline static constexpr Event<> Load{type<StartEvent>, "Load"};
    inline static constexpr Event<> LoadComplete{type<StartEvent>, "LoadComplete"};
    inline static constexpr Event<> LoadBreak{type<StartEvent>, "LoadBreak"};
};

struct UserEvent {
    inline static constexpr Event<std::string> Entered{type<UserEvent>, "Entered"};
};

// Answers when the test says so, never inside the call that asks.
struct IService {
    using Answer = std::function<void(std::exception_ptr)>;
    virtual ~IService() = default;
    virtual void Do(const std::string& what, Answer answer) = 0;
};

class Service final : public Object, public IService {
public:
    void Do(const std::string& what, Answer answer) override {
        journal.push_back(what);
        asked.push_back(std::move(answer));
    }

    void NextFrame(const char* error = nullptr) {
        // The list is emptied before the answers run, because an answer can complete a phase and
        // start the next one, which asks again and appends to it. Those new questions wait for the
        // following call.
        for (auto& answer : std::exchange(asked, {})) answer(error ? std::make_exception_ptr(std::runtime_error(error)) : nullptr);
    }

private:
    std::vector<Answer> asked;
};

class DoCommand final : public Command<std::string> {
    Inject<IService> TheService{this};

    void Execute(const std::string& what) override {
        // The retained run keeps the command open after Execute returns. A null error releases it,
        // and another one fails it.
        TheService->Do(what, [run = Retain()](std::exception_ptr error) { error ? run.Fail(error) : run.Release(); });
    }
};

class CheckVersionCommand final : public Command<> {
    void Execute() override {
        // The flag is lowered as it is read, so one old version breaks one Load and the next
        // passes.
        if (std::exchange(isOld, false)) Break();
    }

public:
    static inline bool isOld = false;
};

// Its two arguments come from two places: the error from the PreloadFail event, and the event to
// repeat from the binding.
class AskCommand final : public Command<std::exception_ptr, Event<>> {
    Inject<IEventBus> Bus{this};

    void Execute(const std::exception_ptr& error, const Event<>& again) override {
        journal.push_back("asks: " + errorText(error));
        // Queued and not dispatched, so the phase starts over at the next bus.Dispatch() and not
        // in the middle of its own failure.
        Bus->Add(again); // "Try Again"
    }
};

class UserModule final : public Module {
    // No text is bound here, so the event's own string reaches the command: "hello" is journalled
    // as "hello".
    void PostConstruct() override { CommandBinder->Bind(UserEvent::Entered).To<DoCommand>(); }
};

class StartModule final : public Module {
    void PostConstruct() override {
        AddModule<UserModule>();
        InjectionBinder->Bind<IService, Service>();
        // With no commands to wait for, this completes at once and turns the start of the context
        // into the first phase.
        CommandBinder->Bind(ContextEvent::Started).OnComplete(StartEvent::Initialize);
        // Not in sequence, so both questions are asked in the same call.
        CommandBinder->Bind(StartEvent::Initialize)
            .To1<DoCommand>("bundle")
            .To1<DoCommand>("configuration")
            .OnComplete(StartEvent::Preload)
            .Once();
        // UnbindOnComplete keeps the binding through a failure, so that "Try Again" still finds
        // it, and removes it after a success.
        CommandBinder->Bind(StartEvent::Preload)
            .To1<DoCommand>("theme")
            .To1<DoCommand>("splash")
            .OnComplete(StartEvent::Load)
            .OnFail(StartEvent::PreloadFail)
            .InSequence()
            .Once(UnbindOnComplete);
        CommandBinder->Bind(StartEvent::PreloadFail).To2<AskCommand>(StartEvent::Preload);
        // The check comes first, so that a break ends the phase before "user" is asked for. There
        // is no Once here, and Load can be dispatched again.
        CommandBinder->Bind(StartEvent::Load)
            .To0<CheckVersionCommand>()
            .To1<DoCommand>("user")
            .InSequence()
            .OnComplete(StartEvent::LoadComplete)
            .OnBreak(StartEvent::LoadBreak);
        CommandBinder->Bind(StartEvent::LoadBreak).To1<DoCommand>("update");
        CommandBinder->Bind(StartEvent::LoadComplete).To1<DoCommand>("main screen");
    }

    void PreDestroy() override { journal.push_back("module leaves"); }
};

TEST(StartUpShape, FailsAsksAndTriesAgain) {
    journal.clear();
    auto context = Corvane::Context();
    context->AddModule<StartModule>().Start();
    // The cast is right because the module binds IService to Service; the test needs NextFrame,
    // which the interface lacks.
    auto& service = static_cast<Service&>(*Corvane::Get<IService>());
    auto& bus = *Corvane::Get<IEventBus>();
    auto& dispatcher = *Corvane::Get<IEventDispatcher>();
    // Hands over the journal and empties it, so each expectation sees what is new since the last
    // one.
    auto steps = [&] { return std::exchange(journal, {}); };
    using testing::ElementsAre;

    EXPECT_THAT(steps(), ElementsAre("bundle", "configuration")) << "in parallel";
    service.NextFrame();
    EXPECT_THAT(steps(), ElementsAre("theme")) << "in sequence";
    service.NextFrame();
    // The frame before answered "theme", which let "splash" be asked. Now "splash" fails, and the
    // phase fails with it.
    service.NextFrame("no network");
    EXPECT_THAT(steps(), ElementsAre("splash", "asks: no network"));
    bus.Dispatch();
    service.NextFrame();
    // Has to be set before the next frame: the answer to "splash" completes Preload and runs Load,
    // with its version check, inside that call.
    CheckVersionCommand::isOld = true;
    service.NextFrame();
    EXPECT_THAT(steps(), ElementsAre("theme", "splash", "update")) << "the whole phase again, then a break";

    dispatcher.Dispatch(StartEvent::Initialize);
    dispatcher.Dispatch(StartEvent::Preload);
    EXPECT_TRUE(steps().empty()) << "a completed phase is gone";
    dispatcher.Dispatch(StartEvent::Load);
    dispatcher.Dispatch(UserEvent::Entered, "hello");
    EXPECT_THAT(steps(), ElementsAre("user", "hello"));
    // Answers "update", "user" and "hello" together, but only "user" has a phase to complete.
    service.NextFrame();
    EXPECT_THAT(steps(), ElementsAre("main screen"));

    context->Stop(); // a command is still waiting
    EXPECT_THAT(steps(), ElementsAre("module leaves"));
    EXPECT_FALSE(Corvane::IsRunning());
}
}
