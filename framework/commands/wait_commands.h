#pragma once
#include "framework/commands/command.h"
#include "framework/core/event_dispatcher.h"

// Goes on when the event comes, before that event's own commands start.
class WaitEventCommand final : public Command<Event<>>, public Poolable {
    Inject<IEventDispatcher> Dispatcher{this};

    void Execute(const Event<>& event) override {
        Dispatcher->AddListenerOnce(event, {this, [run = Retain()] { run.Release(); }});
    }
};

// The same for the events of another dispatcher, such as a view. Fails when that dispatcher goes first.
class WaitDispatcherEventCommand final : public Command<IEventDispatcher*, Event<>>, public Poolable {
    void Execute(IEventDispatcher* dispatcher, const Event<>& event) override {
        dispatcher->AddListenerOnce(event, {this, [run = Retain()] { run.Release(); }});
    }
};
