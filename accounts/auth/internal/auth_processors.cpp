/*
 * Finds the processor for a sign-in method and ties the processors' injection and teardown to its
 * own life. Methods are told apart by address, not by id.
 */
#include "accounts/auth/internal/auth_processors.h"

namespace accounts {

void AuthProcessors::Serve(const AuthMethodBase& method, const std::shared_ptr<AuthProcessorBase>& processor) {
    InjectionBinder->Construct(*processor);
    methods.push_back(&method);
    processors[&method] = processor;
}

AuthProcessorBase& AuthProcessors::Of(const AuthMethodBase* method) {
    // Null is not a key, so it gets the refusing processor as well.
    if (Serves(method)) return *processors[method];
    Log.Error("Authentication method not supported: {0}", method);
    return *refusing;
}

void AuthProcessors::PreDestroy() {
    for (auto& [method, processor] : processors) IInjectionBinder::Destroy(*processor);
    IInjectionBinder::Destroy(*refusing);
}
}
