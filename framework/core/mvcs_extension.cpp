/*
 * Builds a context's dispatcher, event bus, injection container and command and mediation binders,
 * connects them, and turns the context's life-cycle calls into work on them. Initialize has to run
 * first, because the other methods use the members it fills.
 */
#include "framework/core/mvcs_extension.h"
#include "framework/commands/event_dispatcher_with_command_processing.h"
#include "framework/module.h"

void MVCSExtension::Initialize() {
    auto dispatcher = std::make_shared<EventDispatcherWithCommandProcessing>();
    EventDispatcher = dispatcher;
    EventBus = std::make_shared<IEventBus>(*dispatcher);
    InjectionBinder = std::make_shared<IInjectionBinder>();
    CommandBinder = std::make_shared<ICommandBinder>(*InjectionBinder, *dispatcher);
    MediationBinder = std::make_shared<IMediationBinder>(Context().Params().mediationParams, *InjectionBinder);
    // The command binder takes the dispatcher by reference, so the dispatcher must exist first and
    // can learn its binder only here.
    dispatcher->binder = CommandBinder;

    // The container holds its context and itself until Dispose.
    InjectionBinder->BindValue(std::static_pointer_cast<IContext>(Context().shared_from_this()));
    InjectionBinder->BindValue(EventDispatcher);
    InjectionBinder->BindValue(InjectionBinder);
    InjectionBinder->BindValue(CommandBinder);
    InjectionBinder->BindValue(MediationBinder);
    InjectionBinder->BindValue(EventBus);
    // Unlike the shared values above, a call of this provider makes a separate event map over the
    // same dispatcher and bus.
    InjectionBinder->BindProvider<IEventMap>([this](Object&) { return std::make_shared<IEventMap>(EventDispatcher, EventBus); });
}

void MVCSExtension::OnModuleConstructing(Module& module) { InjectionBinder->Construct(module); }

void MVCSExtension::OnStarting() { InjectionBinder->ConstructMarked(); }

void MVCSExtension::OnStarted() { EventDispatcher->Dispatch(ContextEvent::Started); }

void MVCSExtension::OnQuitting() { CommandBinder->UnbindOnQuit(); }

void MVCSExtension::OnStopped() { EventDispatcher->Dispatch(ContextEvent::Stopped); }

void MVCSExtension::OnModuleDisposing(Module& module) { IInjectionBinder::Destroy(module); }

void MVCSExtension::Dispose() {
    EventBus->Close();
    CommandBinder->UnbindAll();
    // The container also holds itself; this extension's own pointer keeps it alive while it drops
    // that binding.
    InjectionBinder->UnbindAll();
}
