#pragma once
#include "framework/commands/command_binder.h"

// The context's dispatcher: first the event's listeners, then the commands bound to it.
class EventDispatcherWithCommandProcessing final : public IEventDispatcher {
public:
    void DispatchValues(const EventBase& e, Values values) override {
        auto event = e; // a listener may end whoever holds this copy of the key
        if (CallListeners(event, values) && binder) binder->ProcessEvent(event, values);
    }

    std::shared_ptr<ICommandBinder> binder;
};
