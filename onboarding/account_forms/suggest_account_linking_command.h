#pragma once
#include "accounts/auth/auth_controller.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "learning/lessons/lesson_controller.h"
#include "services/config/config_controller.h"
#include "ui/popups/popup_controller.h"

namespace onboarding {

// Offers a guest a real sign-in. Breaks when the user goes on to a form, or has linked: that chain makes its own offers.
class SuggestAccountLinkingCommand final : public Command<bool> {
    Inject<IEventMap> EventMap{this};
    Inject<accounts::IAuthController> AuthController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<ui::IPopupController> PopupController{this};
    void Execute(bool dismissIfLastCompleteLessonIsMissing) override;
    inline static bool suggestionShown = false; // in this process, whoever was signed in
};
}
