/*
 * Keeps the application's data path and its paused and focused flags as plain fields, so that
 * asking for them is a mere field read.
 */
#pragma once
#include "engine_layer/app_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/context.h"
#include "framework/core/event_dispatcher.h"

class AppController final : public Object, public IAppController {
    void PostConstruct() override;
    /* The reference leads into this object, so whoever may outlive it has to copy the string. */
    const QString& PersistentDataPath() const override { return dataPath; }
    QString Version() const override;
    bool IsPaused() const override { return isPaused; }
    bool IsFocused() const override { return isFocused; }
    void Restart() override;
    void OnPause(bool paused);
    void OnFocus(bool focused);
    void OnQuit();

    Logger Log{this, LogLevel::Warning};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<IContext> Context{this};
    SignalBindings notices;
    QString dataPath;
    bool isPaused = false, isFocused = false, isRestarting = false;
};
