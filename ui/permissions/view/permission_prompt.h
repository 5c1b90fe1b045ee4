#pragma once
#include "engine/device/device_profile.h"
#include "ui/popups/popup_mediator.h"

namespace ui {

inline const Popup<> PermissionPrompt{"PermissionPrompt", {"PermissionPrompt", RootLayer::CanvasPopups00}};

// Stands in for the system's own question whether the app may post notifications. A touch beside it dismisses it.
class PermissionPromptView final : public PopupView {
public:
    inline static constexpr Event<PermissionStatus> OnAnswer{type<PermissionPromptView>, "OnAnswer"};

private:
    void OnViewEnable() override;
    void OnViewDisable() override;

    Widget<Button> buttonAllow{this, "systemAllow"}, buttonDeny{this, "systemDeny"};
    Widget<TouchArea> overlay{this, "overlay"};
};

// The system hears the answer when the dialogue has gone, in whatever way.
class PermissionPromptMediator final : public PopupMediator<PermissionPromptView> {
    void OnViewEnable() override;
    void OnViewDisable() override;

    std::optional<PermissionStatus> answer;
};

class PermissionPromptOpener final : public Object {
    void PostConstruct() override;
    void PreDestroy() override;

    Inject<IPopupController> PopupController{this};
};
}
