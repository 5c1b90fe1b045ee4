/*
 * Declares the HUD's fading layer. Elements are collected with Add, shown together by In and taken
 * away by Out.
 */
#pragma once
#include "engine_layer/logger.h"
#include "palace/visit/hud_event.h"
#include "ui/widgets/widget_view.h"

namespace palace {

// Also sets the pace for the room title, the voiceover's subtitles and the hearts.
inline constexpr double HUDFadeSeconds = 0.3;

// The black screen and the messages, which come and go together.
class HUDFade final : public ui::WidgetView<Panel> {
public:
    void Add(HUDViewFadeElements elements) { pending = pending | elements; }
    void In();
    // Leaves the pending elements alone, so those added before it still wait for the next In.
    void Out() { FadeTo(0, 0); }
    bool IsFading() const { return fade.IsActive(); }
    // The label stays active after fading out, so the alpha must be checked too.
    bool ShowsMessage() const { return messageCenter->IsActive() && (IsFading() || elements->Alpha() > 0); }
    void Stop() { fade.Kill(); } // where it is
    void Clear();

    // Raised after fades in both directions.
    Signal<> OnEnd;
    Widget<Label> messageCenter{this, "messageCenter"}, messageTop{this, "messageTop"}, blackScreenMessage{this, "blackMessage"};

private:
    void FadeTo(double elementsAlpha, double blackAlpha);

    Logger Log{this, LogLevel::Warning};
    Widget<Panel> blackScreen{this, "black"}, elements{this, "elements"}, timerTop{this, "timer"}, hintSwipe{this, "hintSwipe"};
    HUDViewFadeElements pending{};
    Tween fade;
};
}
