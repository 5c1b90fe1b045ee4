/*
 * Keeps the one running context for the whole program and passes static calls on to the binders of
 * its MVCSExtension. rootContext owns the context until Forget clears it; latestContext only
 * watches it, so that services can still be reached while it is being disposed. The container
 * answers only after Context and then the context's Start.
 */
#include "framework/core/corvane.h"
#include "framework/commands/command_binder.h"
#include "framework/core/errors.h"
#include "framework/core/mvcs_extension.h"

namespace {
std::shared_ptr<IContext> rootContext;
std::weak_ptr<IContext> latestContext; // also while it stops

MVCSExtension& latestExtension() {
    auto context = latestContext.lock();
    // Without a root, a missing extension means disposed; with one, it means not yet started, and
    // GetExtension below raises its own error.
    bool isDisposed = !context || (!rootContext && !context->TryGetExtension<MVCSExtension>());
    if (isDisposed) throw ContextException(ContextExceptionType::ContextNotStarted);
    return context->GetExtension<MVCSExtension>();
}
}

bool Corvane::IsRunning() { return rootContext != nullptr; }

std::shared_ptr<IContext> Corvane::Context(ContextParams params) {
    if (rootContext) throw ContextException(ContextExceptionType::ContextAlreadyStarted);
    rootContext = Make<IContext>(std::move(params));
    rootContext->AddExtension<MVCSExtension>();
    latestContext = rootContext;
    return rootContext;
}

void Corvane::Stop() {
    // Holds the context, since ending it clears rootContext.
    auto context = rootContext;
    if (!context) throw ContextException(ContextExceptionType::ContextNotStarted);
    if (context->IsStarted())
        context->Stop();
    else
        context->Dispose();
}

void Corvane::Free() {
    if (auto context = rootContext) reportingErrors("leaving context", [&] { context->Dispose(); });
}

void Corvane::Forget(IContext& context) {
    // Called twice in a stop: by the second time a listener may have made a new root, which must
    // stay.
    if (rootContext.get() == &context) rootContext = nullptr;
}

IInjectionBinder& Corvane::Binder() { return *latestExtension().InjectionBinder; }

void Corvane::Construct(Object& object, bool triggerPostConstructors) { Binder().Construct(object, triggerPostConstructors); }

void Corvane::Destroy(Object& object, bool triggerPreDestroys) { IInjectionBinder::Destroy(object, triggerPreDestroys); }

std::vector<std::string> Corvane::Check(const std::vector<TypeKey>& boundLater) {
    auto& mvcs = latestExtension();
    auto problems = mvcs.InjectionBinder->Check(); // first, because a service may bind more
    for (auto& problem : mvcs.CommandBinder->Check(boundLater)) problems.push_back(problem);
    for (auto& problem : mvcs.MediationBinder->Check(boundLater)) problems.push_back(problem);
    return problems;
}
