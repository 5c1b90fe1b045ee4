/*
 * Connects a context to the running stage: it binds the engine services, drives the event bus and
 * the command binder from stage signals, and lets templates make views by name. Initialize must
 * come before Setup, whose callbacks use the extension it looks up.
 */
#include "framework/engine_layer/torvik_app_extension.h"
#include "engine/templates.h"
#include "framework/commands/command_binder.h"
#include "framework/engine_layer/internal/async_resolver.h"
#include "framework/engine_layer/internal/update_controller.h"

void TorvikAppExtension::Initialize() {
    mvcs = &Context().GetExtension<MVCSExtension>();
    auto& injection = *mvcs->InjectionBinder;
    injection.Bind<IAsyncResolver, AsyncResolver>().ConstructOnStart();
    injection.Bind<IUpdateController, UpdateController>();
}
void TorvikAppExtension::Setup() {
    auto& stage = Stage::Now();
    frame.Add(stage.OnQueuedCalls, {this, [this] { mvcs->EventBus->Dispatch(); }});
    frame.Add(stage.OnFrameEnd, {this, [this] { mvcs->CommandBinder->EndFrame(); }});
    Templates::Now().SetViewMaker(
        [this](const QString& name) { return std::static_pointer_cast<Behaviour>(mvcs->MediationBinder->MakeView(name.toStdString())); });
    if (Context().Name().empty()) current = this;
}
// The scene goes first, while every service is still there.
void TorvikAppExtension::OnStopped() {
    current = nullptr;
    while (!views.empty()) {
        auto* view = views.back();
        // Holds the view through Destroy, which may drop its last other owner, so that Leave still
        // has an object to work on. Views go from the back of the list.
        auto kept = view->weak_from_this().lock();
        view->Destroy();
        view->Leave();
    }
}
void TorvikAppExtension::Dispose() {
    frame.RemoveAll();
    Templates::Now().SetViewMaker(nullptr);
}
TorvikAppExtension::~TorvikAppExtension() {
    // Another context may have become current since, and its pointer must stay.
    if (current == this) current = nullptr;
}
