#pragma once
#include "framework/commands/command_binder.h"

// The context's dispatcher: first the event's listeners, then the commands bound to it.
class EventDispatcherWithCommandProcessing final : public IEventDispatcher {
public:
    void DispatchValues(EventBase e, Values v) override {
        auto kept = binder;
        IEventDispatcher::DispatchValues(e, v);
        if (kept) kept->ProcessEvent(e, v);
    }
    std::shared_ptr<ICommandBinder> binder;
};
