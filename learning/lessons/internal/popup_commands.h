#pragma once
#include "engine_layer/device_controller.h"
#include "framework/commands/command.h"
#include "learning/lessons/lesson_controller.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/popups/popup_controller.h"

// They tell the user why a lesson did not start or cannot go on. Those for a failure hold their chain until its popup is closed.
namespace learning {

class LessonHandleCancelCommand final : public Command<LessonStartCancelInfo> {
    Inject<ui::IPopupController> PopupController{this};
    Inject<ILessonController> LessonController{this};

    void Execute(const LessonStartCancelInfo& info) override;
};

class LessonStartHandleFailCommand final : public Command<std::exception_ptr> {
    Inject<ui::IPopupController> PopupController{this};

    void Execute(const std::exception_ptr& error) override;
};

class LessonNextStepHandleCancelCommand final : public Command<LessonNextStepCancelReason> {
    Inject<IDeviceController> DeviceController{this};
    Inject<ui::IPopupController> PopupController{this};

    void Execute(LessonNextStepCancelReason reason) override;
};

// A failure in the middle of a lesson.
class LessonStepFailCommand : public Command<std::exception_ptr> {
protected:
    static ui::GenericPopupData UnknownErrorMessage();
    // Closing the message quits the lesson, unless `retryButton` did it: that sends the step's answer again.
    void Tell(ui::GenericPopupData message, std::optional<ui::GenericPopupButton> retryButton = {});

private:
    Inject<ui::IPopupController> PopupController{this};
    Inject<ILessonController> LessonController{this};
};

class LessonAnswerStepHandleFailCommand final : public LessonStepFailCommand {
    void Execute(const std::exception_ptr& error) override;
};

class LessonNextStepHandleFailCommand final : public LessonStepFailCommand {
    void Execute(const std::exception_ptr& error) override;
};
}
