/*
 * Runs the splash from its first fade to its last. Enabling the view schedules two delayed calls,
 * one for the spinner and one for the hint, with timeouts from the configuration. Hiding cancels
 * both before fading the parts out, so neither can appear on a screen that is leaving.
 */
#include "onboarding/start_screens/view/splash_screen_view.h"
#include "onboarding/start_screens/splash_screen_event.h"

namespace onboarding {
namespace {
constexpr double splashHintSeconds = 0.25;
constexpr double splashLogoLeavesSeconds = 0.5;
// Slightly longer than the logo's 0.5 s, so the logo is gone 0.05 s before the background starts
// to fade.
constexpr double splashBackgroundStaysSeconds = 0.55;

Tween splashFade(Panel& part, double to, double seconds) { return part.Fade(to, seconds).Ease(QEasingCurve::InSine); }
}

void SplashScreenView::PostConstruct() {
    EventMap->Map(SplashScreenEvent::Message, this, &SplashScreenView::OnMessage);
    logo->SetAlpha(0);
    smallLoadingAnimation->SetAlpha(0);
    // Inactive rather than just transparent: PlayHideTween reads this state to tell whether the
    // hint was ever shown.
    labelVPN->SetActive(false);
}

void SplashScreenView::OnViewEnable() {
    const auto& features = ConfigController->Config().Features;
    loadingAnimationCall =
        AsyncResolver->DelayedCall({this, &SplashScreenView::ShowLoadingAnimation}, features.SplashScreenLoadingAnimationTimeout);
    vpnMessageCall = AsyncResolver->DelayedCall({this, &SplashScreenView::ShowVpnMessage}, features.SplashScreenVpnMessageTimeout);
}

void SplashScreenView::CancelPendingCalls() {
    AsyncResolver->CancelCall(loadingAnimationCall);
    AsyncResolver->CancelCall(vpnMessageCall);
}

void SplashScreenView::ShowLoadingAnimation() { splashFade(*smallLoadingAnimation, 1, splashHintSeconds); }

void SplashScreenView::ShowVpnMessage() {
    labelVPN->SetText(ConfigController->Config().Features.SplashScreenMessage);
    // Made transparent before it is activated, so it does not flash up at full strength.
    labelVPN->SetAlpha(0);
    labelVPN->SetActive(true);
    splashFade(*labelVPN, 1, splashHintSeconds);
}

Tween SplashScreenView::PlayShowTween(ui::Transition) {
    const Callback<> announce(this, [this] { EventMap->Dispatch(SplashScreenEvent::Shown); });
    // The delay equals the fade, so the logo starts when the background is done. With a duration
    // of 0.3 s it starts at 0.3 and Shown goes out at 0.6, while the returned background tween
    // ends at 0.3.
    splashFade(*logo, 1, showTransitionDurationSeconds).Delay(showTransitionDurationSeconds).OnComplete(announce);
    background->SetAlpha(0);
    return splashFade(*background, 1, showTransitionDurationSeconds);
}

Tween SplashScreenView::PlayHideTween(ui::Transition) {
    CancelPendingCalls();
    splashFade(*smallLoadingAnimation, 0, hideTransitionDurationSeconds);
    if (labelVPN->IsActiveSelf()) splashFade(*labelVPN, 0, hideTransitionDurationSeconds);
    splashFade(*logo, 0, splashLogoLeavesSeconds); // begun later, it wins over a fade-in that still runs
    return splashFade(*background, 0, hideTransitionDurationSeconds).Delay(splashBackgroundStaysSeconds);
}
}
