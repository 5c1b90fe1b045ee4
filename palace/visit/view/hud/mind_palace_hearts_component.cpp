/*
 * Hands the hearts' numbers to the item as properties and fades the whole display.
 */
#include "palace/visit/view/hud/mind_palace_hearts_component.h"
#include "palace/visit/view/hud/hud_fade.h"

namespace palace {

void MindPalaceHeartsComponent::Configure(int maxHeartsOnScreen, int heartsRegenerationSeconds) {
    Item().SetProperty("maximum", maxHeartsOnScreen);
    regenerationSeconds = heartsRegenerationSeconds;
}

void MindPalaceHeartsComponent::UpdateTimer(qint64 secondsLeft) {
    // With 600 seconds per heart and 150 left, the fill is 1 - 150 / 600 = 0.75. A negative time
    // or no regeneration gives 0.
    const bool grows = regenerationSeconds > 0 && secondsLeft >= 0;
    Item().SetProperty("refill", grows ? 1 - double(secondsLeft) / regenerationSeconds : 0.);
}

void MindPalaceHeartsComponent::SetShown(bool shown, bool immediate) {
    fade.Kill();
    if (immediate) return Item().SetAlpha(shown);
    fade = Item().Fade(shown, HUDFadeSeconds);
}
}
