#pragma once
#include <list>
#include "framework/commands/internal/command_run.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/event_table.h"
#include "framework/core/pool.h"

// A binder's bindings and runs. Whatever is at work keeps it, so a command may end its own binder.
class CommandRegistry : public std::enable_shared_from_this<CommandRegistry> {
public:
    using Plans = std::vector<std::shared_ptr<CommandPlan>>;

    CommandRegistry(IInjectionBinder& container, IEventDispatcher& to) : injection(container), dispatcher(to) {}

    void Bind(const std::shared_ptr<CommandPlan>& plan);
    void Unbind(const std::shared_ptr<CommandPlan>& plan);
    // While events are processed, it stays until the outermost one is done.
    void UnbindIfOnce(const std::shared_ptr<CommandPlan>& plan, OnceBehavior outcome);
    void UnbindScheduled();
    Plans PlansOf(const EventBase& event) const;
    Plans AllPlans() const;

    bool HasPlans(const EventBase& event) const {
        auto* plans = table.Find(event);
        return plans && !plans->empty();
    }

    void Process(const EventBase& event, Values values);
    void Run(const std::shared_ptr<CommandPlan>& plan, Values values);
    void Announce(const EventBase& outcome, Values values);
    void Forget(const CommandRun& run);
    std::shared_ptr<CommandBase> GetCommand(const CommandStep& step);
    void ReturnCommand(const std::shared_ptr<CommandBase>& ended, const CommandProgress& progress);
    void EndFrame();
    // From here on it touches neither container nor dispatcher, which may go.
    void Close();

    IInjectionBinder& injection;

private:
    void ProcessPlan(const std::shared_ptr<CommandPlan>& plan, Values values);
    void EndPass();

    IEventDispatcher& dispatcher;
    EventTable<Plans> table;
    Plans scheduled;
    std::vector<std::shared_ptr<CommandRun>> runs;
    std::list<Object::Pin> endedThisFrame;
    Pool<CommandBase> pool;
    int passes = 0; // events being processed, one inside the other
    bool isClosed = false;
};
