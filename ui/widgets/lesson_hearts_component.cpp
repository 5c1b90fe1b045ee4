#include "ui/widgets/lesson_hearts_component.h"
#include <algorithm>

namespace ui {

void LessonHeartsComponent::SetAmount(int amount, bool isMaxHearts) {
    if (isMaxHearts) UpdateTimer(-1);
    Item().SetText(QString::number(amount));
}

void LessonHeartsComponent::UpdateTimer(qint64 secondsLeft) {
    constexpr double secondsPerHeart = 3600;
    Item().SetProperty("fill", std::clamp(1 - double(secondsLeft) / secondsPerHeart, 0., 1.));
}
}
