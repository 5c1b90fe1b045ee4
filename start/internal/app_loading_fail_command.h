#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "ui/popups/popup_controller.h"

namespace start {

// What the user is told of a failed start.
struct LoadingFailure {
    QString title;
    QString message;
    bool isToBeReported = false;

    // By the error's exact class.
    static LoadingFailure Of(const std::exception_ptr& error, bool isSandboxBuild);
};

// Holds its binding while its popup is open. "Try Again" dispatches the event, a frame later.
class AppLoadingFailCommand final : public Command<std::exception_ptr, Event<>> {
    Logger Log{this, LogLevel::Warning};
    Inject<IEventMap> EventMap{this};
    Inject<ui::IPopupController> PopupController{this};
    void Execute(const std::exception_ptr& error, const Event<>& retry) override;
};
}
