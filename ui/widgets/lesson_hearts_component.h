#pragma once
#include "ui/widgets/button_view.h"

namespace ui {

// The hearts of a lesson's header. Its heart fills up while the next one grows back.
class LessonHeartsComponent final : public ButtonView {
public:
    void SetAmount(int amount, bool isMaxHearts);
    void UpdateTimer(qint64 secondsLeft, int secondsPerHeart); // -1: none is on its way
    void SetSelected(bool on) { Item().SetProperty("selected", on); }
};
}
