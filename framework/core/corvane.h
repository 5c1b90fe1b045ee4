#pragma once
#include "framework/core/context.h"

// The way into the framework: makes the one context there is, and reaches its services where nothing can be injected.
class Corvane {
public:
    // Raised for every context, after its own listeners heard the same.
    inline static Signal<IContext*> OnContextStarting, OnContextStarted, OnContextQuitting, OnContextStopping, OnContextStopped;

    // From Context() until that context stops.
    static bool IsRunning();
    // With the MVCSExtension, and not yet started.
    static std::shared_ptr<IContext> Context(ContextParams params = {});
    // Also ends a context that never started.
    static void Stop();
    // After quitting, once the scene is gone: modules and services go without announcing a stop. Errors are reported.
    static void Free();

    // The context's container, from its start to the end of its stop.
    template <class T> static std::shared_ptr<T> Get() { return Binder().Get<T>(); }
    template <class T> static std::shared_ptr<T> GetInstance() { return Get<T>(); }
    template <class T> static std::shared_ptr<T> Construct(bool triggerPostConstructors = true) {
        return Binder().Construct<T>(triggerPostConstructors);
    }
    static void Construct(Object& object, bool triggerPostConstructors = true);
    static void Destroy(Object& object, bool triggerPreDestroys = true);

    // For a test of the whole app: makes every service, builds every bound command, view and mediator, and says what could
    // not be injected. `boundLater` are the types that are bound only for a while, such as the data of a screen.
    static std::vector<std::string> Check(const std::vector<TypeKey>& boundLater = {});

private:
    friend class IContext;
    static void Forget(IContext& context);
    static IInjectionBinder& Binder();
};
