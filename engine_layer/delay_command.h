/*
 * Retains its run until a timed call releases it, while zero or negative seconds let it finish at
 * once.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "framework/commands/command.h"

// Holds its binding for some seconds.
class DelayCommand final : public Command<double>, public Poolable {
    Inject<IAsyncResolver> AsyncResolver{this};
    void Execute(double seconds) override {
        if (seconds > 0) AsyncResolver->DelayedCall({this, [run = Retain()] { run.Release(); }}, seconds);
    }
};
