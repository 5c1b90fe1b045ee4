#pragma once
#include "ui/widgets/widget_view.h"

namespace palace {

// A heart for each up to the maximum, of which the next one fills as it grows back; beyond it, one heart and the number.
class MindPalaceHeartsComponent final : public ui::WidgetView<Panel> {
public:
    void Configure(int maxHeartsOnScreen, int heartsRegenerationSeconds);
    void SetAmount(int count) { Item().SetProperty("count", count); }
    void UpdateTimer(qint64 secondsLeft);
    void UpdateTimerVisible(bool visible) { Item().SetProperty("refills", visible); }
    void SetShown(bool shown, bool immediate);

private:
    int regenerationSeconds = 0;
    Tween fade;
};
}
