#pragma once
#include "engine_layer/view.h"
#include "framework/core/mvcs_extension.h"

// Places a context inside the engine: its services, its modules, and the views that join it.
class TorvikAppExtension final : public Extension {
public:
    // Of the context that runs: views join it by themselves.
    static TorvikAppExtension* Current() { return current; }
    IMediationBinder& Mediation() const { return *mvcs->MediationBinder; }
    static constexpr const char* RootObjectName = "[Corvane]";

private:
    friend class TorvikView;
    void Initialize() override;
    void Setup() override;
    void OnStopped() override;
    void Dispose() override;
    void MakeContextNode();
    void DrainBus();
    static inline TorvikAppExtension* current = nullptr;
    MVCSExtension* mvcs = nullptr;
    std::vector<TorvikView*> views;
    std::weak_ptr<SceneNode> contextNode;
    SignalBindings bindings;
};
