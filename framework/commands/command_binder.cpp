#include "framework/commands/command_binder.h"
#include <algorithm>
#include "framework/core/enum_name.h"
#include "framework/core/event_table.h"

CommandException::CommandException(CommandExceptionType t, std::string_view d) : runtime_error(describeError(t, d)) {}
CommandBinderException::CommandBinderException(CommandBinderExceptionType t, std::string_view d) : runtime_error(describeError(t, d)) {}

// One run of a plan: which commands are open, which comes next, what failed first.
class CommandRun : public std::enable_shared_from_this<CommandRun> {
public:
    CommandRun(ICommandBinder& b, std::shared_ptr<CommandPlan> p, Values v) : binder(b), plan(std::move(p)) {
        if (plan->copy) held = plan->copy(v, values);
    }
    void Advance();
    void Ended(CommandBase& command);
    void Drop();
    bool breaking = false;

private:
    void Start(const CommandStep& step);
    void Close(CommandBase& command);
    void Finish();
    ICommandBinder& binder;
    std::shared_ptr<CommandPlan> plan;
    const void* values[4] = {};
    std::shared_ptr<void> held;
    std::vector<std::shared_ptr<CommandBase>> open;
    std::exception_ptr failure;
    std::size_t next = 0;
    bool starting = false, finished = false;
};

struct ICommandBinder::Inside {
    using Bindings = std::vector<std::shared_ptr<CommandPlan>>;
    IInjectionBinder& injection;
    IEventDispatcher& dispatcher;
    EventTable<std::shared_ptr<const Bindings>> table; // lists are replaced, never changed
    std::vector<std::shared_ptr<CommandRun>> runs;
    std::vector<std::shared_ptr<CommandPlan>> unbindLater;
    std::vector<std::shared_ptr<CommandBase>> ended;
    int depth = 0;
};

struct RunHandle::Token {
    std::shared_ptr<CommandBase> command; // until it has ended
    bool byItself = false;                // it ended the command, so a second end is a mistake
    ~Token() {
        if (!command || command->resolved) return;
        try {
            command->Fail(CommandException(CommandExceptionType::CommandAbandoned, className(typeid(*command))));
        } catch (...) { reportError(std::current_exception(), "command"); }
    }
};
static CommandException alreadyEnded(CommandEnd how) {
    return CommandException(how == CommandEnd::Fail ? CommandExceptionType::AttemptToFailResolvedCommand
                                                    : CommandExceptionType::AttemptToReleaseResolvedCommand);
}
void RunHandle::End(CommandEnd how, std::exception_ptr error) const {
    if (!token) return;
    if (auto command = token->command)
        command->Resolve(how, std::move(error));
    else if (token->byItself)
        throw alreadyEnded(how);
}

CommandBase::~CommandBase() = default;
RunHandle CommandBase::Retain() {
    if (resolved) throw CommandException(CommandExceptionType::AttemptToRetainResolvedCommand);
    retained = true;
    auto t = token.lock();
    if (!t) {
        token = t = std::make_shared<RunHandle::Token>();
        t->command = std::static_pointer_cast<CommandBase>(shared_from_this());
    }
    return RunHandle(t);
}
void CommandBase::Resolve(CommandEnd how, std::exception_ptr error) {
    if (resolved) throw alreadyEnded(how);
    resolved = true;
    breaks = how == CommandEnd::Break;
    failure = std::move(error);
    if (executing) return; // the run looks when Execute has returned
    if (auto r = run.lock()) r->Ended(*this);
}

void CommandRun::Advance() {
    if (starting || finished) return;
    auto kept = shared_from_this();
    auto mayGoOn = [&] { return next < plan->steps.size() && !finished && !breaking && !(plan->sequence && failure); };
    starting = true;
    while (mayGoOn() && !(plan->sequence && !open.empty())) Start(*plan->steps[next++]);
    starting = false;
    if (finished) return;
    // A break does not wait for the others while some had still to start.
    if (breaking ? open.empty() || next < plan->steps.size() : open.empty() && !mayGoOn()) Finish();
}
void CommandRun::Start(const CommandStep& step) {
    std::shared_ptr<CommandBase> c;
    try {
        c = step.make();
        c->run = weak_from_this();
        open.push_back(c);
        binder.in->injection.Construct(*c);
        c->executing = true;
        step.execute(*c, values);
    } catch (...) {
        if (!failure) failure = std::current_exception();
        if (!c) return;
        c->retained = false;
    }
    c->executing = false;
    if ((!c->retained || c->resolved) && !finished) Close(*c);
}
void CommandRun::Ended(CommandBase& c) {
    if (finished) return;
    auto kept = c.weak_from_this().lock();
    Close(c);
    Advance();
}
void CommandRun::Close(CommandBase& c) {
    auto at = std::find_if(open.begin(), open.end(), [&](auto& o) { return o.get() == &c; });
    auto command = std::move(*at);
    open.erase(at);
    if (c.breaks) breaking = true;
    if (c.failure && !failure) failure = c.failure;
    if (auto t = c.token.lock()) {
        t->byItself = c.resolved;
        t->command = nullptr;
        binder.in->ended.push_back(command);
    }
    c.resolved = true;
    try {
        IInjectionBinder::Destroy(c);
    } catch (...) { reportError(std::current_exception(), "command"); }
}
void CommandRun::Drop() {
    finished = true;
    plan->run = nullptr;
    while (!open.empty()) Close(*open.back());
    std::erase_if(binder.in->runs, [&](auto& r) { return r.get() == this; });
}
void CommandRun::Finish() {
    Drop();
    auto& dispatcher = binder.in->dispatcher;
    binder.UnbindOnce(*plan, breaking ? UnbindOnBreak : failure ? UnbindOnFail : UnbindOnComplete);
    if (breaking) {
        if (plan->broken) dispatcher.DispatchValues(plan->broken, values);
    } else if (!failure) {
        if (plan->complete) dispatcher.DispatchValues(plan->complete, values);
    } else if (!plan->fail) {
        std::rethrow_exception(failure);
    } else {
        const void* error[] = {&failure, nullptr};
        dispatcher.DispatchValues(plan->fail, error);
    }
}

ICommandBinder::ICommandBinder(IInjectionBinder& i, IEventDispatcher& d) : in(new Inside{i, d, {}, {}, {}, {}}) {}
ICommandBinder::~ICommandBinder() { UnbindAll(); }

void ICommandBinder::Add(std::shared_ptr<CommandPlan> plan) {
    plan->bound = true;
    auto& list = in->table[plan->event];
    auto next = list ? std::make_shared<Inside::Bindings>(*list) : std::make_shared<Inside::Bindings>();
    next->push_back(std::move(plan));
    list = std::move(next);
}
void ICommandBinder::Unbind(CommandPlan& plan) {
    if (!std::exchange(plan.bound, false)) return;
    auto& list = in->table[plan.event];
    auto next = std::make_shared<Inside::Bindings>(*list);
    std::erase_if(*next, [&](auto& p) { return p.get() == &plan; });
    list = next->empty() ? nullptr : std::move(next);
}
void ICommandBinder::UnbindAll(EventBase e) {
    auto* found = in->table.Find(e);
    if (!found || !*found) return;
    auto list = std::exchange(*found, nullptr);
    for (auto& p : *list) p->bound = false;
}
void ICommandBinder::UnbindAll() {
    while (!in->runs.empty()) {
        auto run = in->runs.back();
        run->Drop();
    }
    in->table.ForEach([&](EventBase e, auto&) { UnbindAll(e); });
    EndFrame();
}
void ICommandBinder::UnbindOnQuit() {
    std::vector<std::shared_ptr<CommandPlan>> leaving = std::exchange(in->unbindLater, {});
    in->table.ForEach([&](EventBase, auto& list) {
        if (!list) return;
        for (auto& p : *list)
            if (p->unbindOnQuit) leaving.push_back(p);
    });
    for (auto& p : leaving) Unbind(*p);
}
// While events are processed, a binding that goes by its once-rule stays until the outermost one is done.
void ICommandBinder::UnbindOnce(CommandPlan& plan, OnceBehavior outcome) {
    if (!(plan.once & outcome) || !plan.bound) return;
    if (!in->depth) return Unbind(plan);
    for (auto& p : *in->table[plan.event])
        if (p.get() == &plan) in->unbindLater.push_back(p);
}
bool ICommandBinder::Break(CommandPlan& plan) { return plan.run && (plan.run->breaking = true); }
void ICommandBinder::BreakAll(EventBase e) {
    if (auto* found = in->table.Find(e); found && *found)
        for (auto& p : **found) Break(*p);
}

void ICommandBinder::ProcessEvent(EventBase e, Values v) {
    auto* found = in->table.Find(e);
    if (!found || !*found) return;
    struct Depth {
        Inside& in;
        ICommandBinder& binder;
        ~Depth() {
            if (!--in.depth)
                for (auto& p : std::exchange(in.unbindLater, {})) binder.Unbind(*p);
        }
    } depth{*in, *this};
    ++in->depth;
    for (auto list = *found; auto& plan : *list) {
        if (!plan->bound) continue;
        bool passes = !plan->triggerValues || plan->triggerValues(v);
        for (std::size_t i = 0; passes && i < plan->triggers.size(); ++i) passes = plan->triggers[i](v);
        if (!passes)
            UnbindOnce(*plan, UnbindOnTriggerFail);
        else if (plan->run)
            throw CommandBinderException(CommandBinderExceptionType::BindingAlreadyExecuting, e.Format());
        else
            Run(plan, v);
    }
}
void ICommandBinder::Run(const std::shared_ptr<CommandPlan>& plan, Values v) {
    auto run = std::make_shared<CommandRun>(*this, plan, v);
    plan->run = run.get();
    in->runs.push_back(run);
    run->Advance();
}
void ICommandBinder::RunFlow(const std::shared_ptr<CommandPlan>& plan, Values v) {
    if (plan->run) throw CommandBinderException(CommandBinderExceptionType::FlowAlreadyExecuting);
    Run(plan, v);
}
void ICommandBinder::EndFrame() { auto ended = std::exchange(in->ended, {}); }

std::vector<std::string> ICommandBinder::Check() {
    std::vector<std::string> wrong;
    in->table.ForEach([&](EventBase e, auto& list) {
        if (!list) return;
        for (auto& plan : *list)
            for (auto& step : plan->steps) try {
                    auto command = step->make();
                    in->injection.Construct(*command);
                    IInjectionBinder::Destroy(*command);
                } catch (const std::exception& error) { wrong.push_back(e.ToString() + ": " + error.what()); }
    });
    return wrong;
}
