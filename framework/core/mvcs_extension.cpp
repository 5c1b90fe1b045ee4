#include "framework/core/mvcs_extension.h"
#include "framework/commands/event_dispatcher_with_command_processing.h"
#include "framework/module.h"

void MVCSExtension::Initialize() {
    auto dispatcher = std::make_shared<EventDispatcherWithCommandProcessing>();
    EventDispatcher = dispatcher;
    EventBus = std::make_shared<IEventBus>(*dispatcher);
    InjectionBinder = std::make_shared<IInjectionBinder>();
    CommandBinder = dispatcher->binder = std::make_shared<ICommandBinder>(*InjectionBinder, *dispatcher);
    MediationBinder = std::make_shared<IMediationBinder>(Context().Params().mediationParams, *InjectionBinder);

    auto notOwned = std::shared_ptr<void>(); // these two outlive what the container holds
    InjectionBinder->BindValue(std::shared_ptr<IContext>(notOwned, &Context()));
    InjectionBinder->BindValue(std::shared_ptr<IInjectionBinder>(notOwned, InjectionBinder.get()));
    InjectionBinder->BindValue(EventDispatcher);
    InjectionBinder->BindValue(CommandBinder);
    InjectionBinder->BindValue(MediationBinder);
    InjectionBinder->BindValue(EventBus);
    InjectionBinder->BindProvider<IEventMap>([d = EventDispatcher, b = EventBus](Object&) { return std::make_shared<IEventMap>(d, b); });
}
void MVCSExtension::OnModuleConstructing(Module& module) { InjectionBinder->Construct(module); }
void MVCSExtension::OnStarting() { InjectionBinder->ConstructMarked(); }
void MVCSExtension::OnStarted() { EventDispatcher->Dispatch(ContextEvent::Started); }
void MVCSExtension::OnQuitting() { CommandBinder->UnbindOnQuit(); }
void MVCSExtension::OnStopped() { EventDispatcher->Dispatch(ContextEvent::Stopped); }
void MVCSExtension::OnModuleDisposing(Module& module) { InjectionBinder->Destroy(module); }
void MVCSExtension::Dispose() {
    CommandBinder->UnbindAll();
    InjectionBinder->UnbindAll();
}
MVCSExtension::~MVCSExtension() {
    if (CommandBinder) Dispose(); // quitting frees a context without stopping it
}
