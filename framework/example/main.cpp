// The framework without an engine: two modules that know only each other's events. A wrong answer costs a heart.
#include <iostream>
#include "framework/core/corvane.h"
#include "framework/core/mvcs_extension.h"
#include "framework/module.h"

namespace example {

// Carries whether the answer was right, so false stands for a wrong one.
struct QuizEvent {
    inline static constexpr Event<bool> Answered{type<QuizEvent>, "Answered"};
};

struct HeartsEvent {
    inline static constexpr Event<int> Changed{type<HeartsEvent>, "Changed"};
    inline static constexpr Event<> Saved{type<HeartsEvent>, "Saved"};
};

class IHeartsController {
public:
    virtual ~IHeartsController() = default;
    virtual void Spend(int hearts) = 0;
};

class HeartsController final : public Object, public IHeartsController {
    Inject<IEventMap> EventMap{this};
    int count = 3;

    void Spend(int hearts) override {
        count -= hearts;
        EventMap->Dispatch(HeartsEvent::Changed, count);
    }

    void PreDestroy() override { std::cout << "leaving with " << count << " heart\n"; }
};

// The amount comes from the binding, the 1 in To<HeartsSpendCommand>(1), and not from the event,
// whose payload is a bool.
class HeartsSpendCommand final : public Command<int> {
    Inject<IHeartsController> HeartsController{this};

    void Execute(int hearts) override { HeartsController->Spend(hearts); }
};

// Goes on in the next frame, as one that asks a server would.
class HeartsSaveCommand final : public Command<> {
    Inject<IEventMap> EventMap{this};

    void Execute() override {
        // The retained run keeps the command open until Saved arrives. It is mapped for one time,
        // so the handler of an earlier save does not release its run again at the next.
        EventMap->MapOnce(HeartsEvent::Saved, this, [run = Retain()] { run.Release(); });
        EventMap->DispatchLater(HeartsEvent::Saved);
    }
};

class SayCommand final : public Command<std::string> {
    void Execute(const std::string& text) override { std::cout << text << "\n"; }
};

class HeartsModule final : public Module {
    void PostConstruct() override {
        InjectionBinder->Bind<IHeartsController, HeartsController>();
        // A false payload starts the chain. InSequence makes "saved" wait until the retained save
        // is released.
        CommandBinder->Bind(QuizEvent::Answered)
            .TriggerCondition(false)
            .To<HeartsSpendCommand>(1)
            .To<HeartsSaveCommand>()
            .To<SayCommand>("saved")
            .InSequence();
    }
};

class QuizModule final : public Module {
    void PostConstruct() override {
        CommandBinder->Bind(ContextEvent::Started).To<SayCommand>("welcome");
        // From 3 hearts the two wrong answers lead to 2 and then 1, so this speaks at the second
        // of them.
        CommandBinder->Bind(HeartsEvent::Changed).TriggerCondition([](int hearts) { return hearts == 1; }).To<SayCommand>("last heart");
        CommandBinder->Bind(ContextEvent::Stopped).To<SayCommand>("goodbye");
    }
};

// Plays the engine's part: delivers the events put off until later, such as Saved, then closes the
// frame for the commands.
void nextFrame() {
    Corvane::Get<IEventBus>()->Dispatch();
    Corvane::Get<ICommandBinder>()->EndFrame();
}
}

int main() {
    Corvane::Context()->AddModule<example::HeartsModule>().AddModule<example::QuizModule>().Start();
    // A frame comes before each answer, so the save begun in the second turn ends at the top of
    // the third.
    for (bool isRight : {true, false, false}) {
        example::nextFrame();
        Corvane::Get<IEventDispatcher>()->Dispatch(example::QuizEvent::Answered, isRight);
    }
    Corvane::Stop(); // the second save is still under way
}
