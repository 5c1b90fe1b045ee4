#pragma once
#include "framework/core/context.h"
#include "framework/core/event_map.h"

class ICommandBinder;

struct ContextEvent {
    inline static constexpr Event<> Started{type<ContextEvent>, "Started"};
    inline static constexpr Event<> Stopped{type<ContextEvent>, "Stopped"}; // everything is still alive
};

// Makes a context a container of services, events, commands and mediators. Every context has it as its first extension.
class MVCSExtension final : public Extension {
public:
    std::shared_ptr<IEventDispatcher> EventDispatcher;
    std::shared_ptr<IEventBus> EventBus;
    std::shared_ptr<IInjectionBinder> InjectionBinder;
    std::shared_ptr<ICommandBinder> CommandBinder;
    std::shared_ptr<IMediationBinder> MediationBinder;

private:
    void Initialize() override;
    void OnModuleConstructing(Module& module) override;
    void OnStarting() override;
    void OnStarted() override;
    void OnQuitting() override;
    void OnStopped() override;
    void OnModuleDisposing(Module& module) override;
    void Dispose() override;
};
