/*
 * Shows the version and a description of the app, and opens its website from a button. The
 * mediator reads the texts each time the view is enabled and hands them over in one call, while
 * the view only reports clicks.
 */
#pragma once
#include "engine_layer/app_controller.h"
#include "engine_layer/platform_utils.h"
#include "services/config/config_controller.h"
#include "ui/screens/screen_mediator.h"

namespace profile {

class AboutScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnQuorvia{type<AboutScreenView>, "OnQuorvia"};

    void SetAbout(const QString& version, const QString& about) {
        textVersion->SetText("Version " + version);
        textAbout->SetText(about);
    }

private:
    Widget<Button> buttonBack{this, "back"}, buttonQuorvia{this, "buttonQuorvia"};
    Widget<Label> textVersion{this, "textVersion"}, textAbout{this, "textAbout"};

    void PostConstruct() override {
        BindTorvikEvent(buttonBack->OnClick, OnBack);
        BindTorvikEvent(buttonQuorvia->OnClick, OnQuorvia);
    }
};

class AboutScreenMediator final : public ui::ScreenMediator<AboutScreenView> {
    Inject<IAppController> AppController{this};
    Inject<services::IConfigController> ConfigController{this};

    void OnViewEnable() override {
        /* The link is read at the click, not when the handler is mapped, so it is the one the
           configuration holds at that time. */
        EventMap->Map(*View, AboutScreenView::OnQuorvia, this, [this] { URLUtil::Open(ConfigController->Config().AppInfo.WebsiteLink); });
        const QString description = ConfigController->Config().AppInfo.GetVersionDescription();
        /* Trimming serves the test alone: a description of blanks or line breaks gives way to the
           placeholder, any other is shown unchanged. */
        View->SetAbout(AppController->Version(), description.trimmed().isEmpty() ? "Coming soon..." : description);
    }

    void OnBack() override { ScreensController->ShowPrevious(); }
};
}
