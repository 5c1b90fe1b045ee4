/*
 * Turns device notices into app events and restarts the scene on request. Pause and focus are
 * passed on only when they change, and quitting calls off a pending reload before it is announced.
 */
#include "engine_layer/internal/app_controller.h"
#include <QCoreApplication>
#include <QScopeGuard>
#include "engine/device/device.h"
#include "engine/scene/stage.h"
#include "engine_layer/platform_utils.h"

void AppController::PostConstruct() {
    dataPath = PathUtil::GetPersistentDataPath();
    auto& device = Device::Now();
    notices.Add(device.OnPause, {this, &AppController::OnPause});
    notices.Add(device.OnFocus, {this, &AppController::OnFocus});
    notices.Add(device.OnQuit, {this, &AppController::OnQuit});
    Log.Debug("MainScene: \"Root\"");
}

QString AppController::Version() const { return QCoreApplication::applicationVersion(); }

void AppController::Restart() {
    // The flag is set before Restarting goes out, so a listener that calls Restart again returns
    // here.
    if (Context->IsQuitting() || std::exchange(isRestarting, true)) return;
    auto undo = qScopeGuard([this] { isRestarting = false; }); // a listener that throws calls it off
    Dispatcher->Dispatch(AppEvent::Restarting);
    undo.dismiss();
    // A listener may have begun to quit, so this is asked again. Stop is handed over as a callback
    // for the reload.
    if (!Context->IsQuitting()) Stage::Now().ReloadScene(Callback<>(&*Context, &IContext::Stop));
}

void AppController::OnQuit() {
    Stage::Now().CancelReload();
    Dispatcher->Dispatch(AppEvent::Quitting);
}

void AppController::OnPause(bool paused) {
    // Stores the new state and compares the old one, so a repeated notice ends here.
    if (std::exchange(isPaused, paused) == paused) return;
    Log.Debug("OnPause({0})", paused);
    Dispatcher->Dispatch(AppEvent::Pause, paused);
}

void AppController::OnFocus(bool focused) {
    if (std::exchange(isFocused, focused) == focused) return;
    Log.Debug("OnFocus({0})", focused);
    Dispatcher->Dispatch(AppEvent::Focus, focused);
}
