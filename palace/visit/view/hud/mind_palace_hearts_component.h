#pragma once
#include "palace/visit/view/hud/hud_fade.h"

namespace palace {

// A heart for each up to the maximum, of which the next one fills as it grows back; beyond it, one heart and the number.
class MindPalaceHeartsComponent final : public ui::WidgetView<Panel> {
public:
    void Configure(int maxHeartsOnScreen, int heartsRegenerationSeconds) {
        Item().SetProperty("maximum", maxHeartsOnScreen);
        regenerationSeconds = heartsRegenerationSeconds;
    }
    void SetAmount(int count) { Item().SetProperty("count", count); }
    void UpdateTimer(qint64 secondsLeft) {
        const bool grows = regenerationSeconds > 0 && secondsLeft >= 0;
        Item().SetProperty("refill", grows ? 1 - double(secondsLeft) / regenerationSeconds : 0.);
    }
    void UpdateTimerVisible(bool visible) { Item().SetProperty("refills", visible); }
    void SetShown(bool shown, bool immediate) {
        fade.Kill();
        if (immediate) return Item().SetAlpha(shown);
        fade = Item().Fade(shown, HUDFadeSeconds);
    }

private:
    int regenerationSeconds = 0;
    Tween fade;
};
}
