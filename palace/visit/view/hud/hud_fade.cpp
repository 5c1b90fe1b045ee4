/*
 * Fades the chosen elements and the black screen in one tween and reports its end.
 */
#include "palace/visit/view/hud/hud_fade.h"

namespace palace {

void HUDFade::In() {
    using enum HUDViewFadeElements;
    // The choice is used up here, so the next In shows only what has been added since.
    const auto shown = std::exchange(pending, None);
    messageCenter->SetActive(hasFlag(shown, MessageCenter) && !messageCenter->Text().isEmpty());
    messageTop->SetActive(hasFlag(shown, MessageTop) && !messageTop->Text().isEmpty());
    timerTop->SetActive(hasFlag(shown, TimerTop));
    hintSwipe->SetActive(hasFlag(shown, HintSwipe));
    // Without the BlackScreen flag the black keeps its present alpha.
    FadeTo(1, hasFlag(shown, BlackScreen) ? 1 : blackScreen->Alpha());
}

void HUDFade::Clear() {
    elements->SetAlpha(0);
    blackScreen->SetAlpha(0);
}

void HUDFade::FadeTo(double elementsAlpha, double blackAlpha) {
    fade.Kill();
    fade =
        Tween::Sequence(Node()).Append(elements->Fade(elementsAlpha, HUDFadeSeconds)).Join(blackScreen->Fade(blackAlpha, HUDFadeSeconds));
    fade.OnComplete([this, elementsAlpha] {
        Log.Debug(elementsAlpha > 0 ? "OnFadeInEnd" : "OnFadeOutEnd");
        // Emptied before the signal, so that a listener may start the next fade.
        fade = {};
        OnEnd();
    });
}
}
