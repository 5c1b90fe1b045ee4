#pragma once
#include "framework/commands/command.h"
#include "framework/engine_layer/async_resolver.h"

// Holds its binding for some seconds.
class DelayCommand final : public Command<double> {
    Inject<IAsyncResolver> AsyncResolver{this};
    void Execute(double seconds) override {
        if (seconds > 0) AsyncResolver->DelayedCall({this, [run = Retain()] { run.Release(); }}, seconds);
    }
};
