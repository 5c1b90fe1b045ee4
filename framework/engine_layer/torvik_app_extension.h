#pragma once
#include "framework/core/mvcs_extension.h"
#include "framework/engine_layer/view.h"

// Places a context inside the engine: its services, its modules, and the views that join it.
class TorvikAppExtension final : public Extension {
public:
    // Of the context that views find by themselves: the one without a name.
    static TorvikAppExtension* Current() { return current; }
    IMediationBinder& Mediation() const { return *mvcs->MediationBinder; }
    ~TorvikAppExtension() override;

private:
    friend class TorvikView;
    void Initialize() override;
    void Setup() override;
    void OnStopped() override;
    void Dispose() override;
    static inline TorvikAppExtension* current = nullptr;
    MVCSExtension* mvcs = nullptr;
    std::vector<TorvikView*> views;
    SignalBindings frame;
};
