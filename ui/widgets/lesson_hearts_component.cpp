/*
 * Shows the hearts' number and growth.
 */
#include "ui/widgets/lesson_hearts_component.h"
#include <algorithm>

namespace ui {

void LessonHeartsComponent::SetAmount(int amount, bool isMaxHearts) {
    if (isMaxHearts) Item().SetProperty("fill", 1);
    Item().SetText(QString::number(amount));
}

void LessonHeartsComponent::UpdateTimer(qint64 secondsLeft, int secondsPerHeart) {
    // With 90 of 360 seconds left the heart is 0.75 full; -1 comes out above 1 and is cut to 1.
    Item().SetProperty("fill", std::clamp(1 - double(secondsLeft) / std::max(secondsPerHeart, 1), 0., 1.));
}
}
