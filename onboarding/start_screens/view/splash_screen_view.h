/*
 * Declares a view that works without a mediator: it takes status messages from the event map,
 * times its own hints and supplies its own tweens. The two call ids link OnViewEnable, which sets
 * them, to CancelPendingCalls, which uses them.
 */
#pragma once
#include "engine_layer/async_resolver.h"
#include "services/config/config_controller.h"
#include "ui/screens/screen_view.h"

namespace onboarding {

// The first screen of every run. When the start takes long it shows a spinner, and later a hint.
class SplashScreenView final : public ui::ScreenViewCanvas {
    void PostConstruct() override;
    void OnViewEnable() override;
    // Also covers a view that is disabled without its hide tween having run.
    void OnViewDisable() override { CancelPendingCalls(); }
    // Offers a tween for every transition, so the fades below can be used.
    bool CheckTweenAvailable(ui::Transition, ui::TransitionKind) const override { return true; }
    Tween PlayShowTween(ui::Transition) override;
    Tween PlayHideTween(ui::Transition) override;

    void ShowLoadingAnimation();
    void ShowVpnMessage();
    void OnMessage(const QString& message) { loadingInfo->SetText(message); }
    void CancelPendingCalls();

    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<services::IConfigController> ConfigController{this};
    Widget<Panel> background{this, "background"};
    Widget<Panel> logo{this, "logo"};
    Widget<Panel> smallLoadingAnimation{this, "smallLoadingAnimation"};
    Widget<Label> labelVPN{this, "labelVPN"};
    Widget<Label> loadingInfo{this, "loadingInfo"};
    // Holds the default id until OnViewEnable schedules the call.
    IAsyncResolver::CallId loadingAnimationCall = IAsyncResolver::DefaultCallId;
    IAsyncResolver::CallId vpnMessageCall = IAsyncResolver::DefaultCallId;
};
}
