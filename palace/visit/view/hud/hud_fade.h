#pragma once
#include "engine_layer/logger.h"
#include "palace/visit/hud_event.h"
#include "ui/widgets/widget_view.h"

namespace palace {

inline constexpr double HUDFadeSeconds = 0.3;

// The black screen and the messages, which come and go together.
class HUDFade final : public ui::WidgetView<Panel> {
public:
    void Add(HUDViewFadeElements elements) { pending = pending | elements; }

    void In() {
        using enum HUDViewFadeElements;
        const auto shown = std::exchange(pending, None);
        messageCenter->SetActive(hasFlag(shown, MessageCenter) && !messageCenter->Text().isEmpty());
        messageTop->SetActive(hasFlag(shown, MessageTop) && !messageTop->Text().isEmpty());
        timerTop->SetActive(hasFlag(shown, TimerTop));
        hintSwipe->SetActive(hasFlag(shown, HintSwipe));
        FadeTo(1, hasFlag(shown, BlackScreen) ? 1 : blackScreen->Alpha());
    }
    void Out() { FadeTo(0, 0); }
    bool IsFading() const { return fade.IsActive(); }
    void Stop() { fade.Kill(); } // where it is

    void Clear() {
        elements->SetAlpha(0);
        blackScreen->SetAlpha(0);
    }

    Signal<> OnEnd;
    Widget<Label> messageCenter{this, "messageCenter"}, messageTop{this, "messageTop"}, blackScreenMessage{this, "blackMessage"};

private:
    void FadeTo(double elementsAlpha, double blackAlpha) {
        fade.Kill();
        fade = Tween::Sequence(Node())
                   .Append(elements->Fade(elementsAlpha, HUDFadeSeconds))
                   .Join(blackScreen->Fade(blackAlpha, HUDFadeSeconds));
        fade.OnComplete([this, elementsAlpha] {
            Log.Debug(elementsAlpha > 0 ? "OnFadeInEnd" : "OnFadeOutEnd");
            fade = {};
            OnEnd();
        });
    }

    Logger Log{this, LogLevel::Warning};
    Widget<Panel> blackScreen{this, "black"}, elements{this, "elements"}, timerTop{this, "timer"}, hintSwipe{this, "hintSwipe"};
    HUDViewFadeElements pending{};
    Tween fade;
};
}
