#pragma once
#include <deque>
#include "framework/commands/command_binding.h"

// What a flow, or the binding of one event, was told. Its runs share it: unbinding takes nothing away from one in progress.
struct CommandPlan {
    EventBase event;
    EventBase completeEvent;
    EventBase breakEvent;
    EventBase failEvent;
    std::shared_ptr<void> (*copyValues)(Values from, const void** to) = nullptr;

    // Deques, because a command or a test may add to them while it runs.
    std::deque<CommandStep> steps;
    std::deque<std::function<bool(Values)>> triggers;
    std::function<bool(Values)> triggerValues;

    int once = 0;
    bool isSequence = false;
    bool isUnbindOnQuit = false;
    bool isBound = false;

    CommandRun* run = nullptr; // while it runs
    std::size_t runsStarted = 0;
};
