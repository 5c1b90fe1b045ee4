#pragma once
#include "framework/core/context.h"

// The way into the framework: makes the one context there is, and reaches its services where nothing can be injected.
class Corvane {
public:
    // Raised for every context, after its own extensions heard the same.
    inline static Signal<IContext*> OnContextStarting, OnContextStarted, OnContextQuitting, OnContextStopping, OnContextStopped;
    static bool IsRunning() { return !!root; }
    static std::shared_ptr<IContext> Context(ContextParams params = {});
    static void Stop();
    static void Free(); // after quitting: the context goes without announcing a stop
    template <class T> static std::shared_ptr<T> Get() { return Binder().Get<T>(); }

private:
    friend class IContext;
    static void Forget(IContext& context);
    static IInjectionBinder& Binder();
    static std::shared_ptr<IContext> root;
};
