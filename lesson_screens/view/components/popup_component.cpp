/*
 * Slides a sheet in and out with stock or given texts; a Show while it is already up changes the
 * texts without sliding it again.
 */
#include "lesson_screens/view/components/popup_component.h"

namespace lesson_screens {

void PopupComponent::Show(PopupType type, const QString& buttonText) {
    const bool positive = type == PopupType::Positive;
    SetType(type);
    Show(positive ? HeaderPositive : HeaderNegative, positive ? contentPositive : contentNegative, buttonText);
}

void PopupComponent::Show(const QString& title, const QString& text, const QString& buttonText) {
    SetTexts(title, text, buttonText);
    Show();
}

void PopupComponent::Show() {
    if (!IsShown()) Slide(true, ShowTime);
}

void PopupComponent::Hide() {
    if (IsShown()) Slide(false, ShowTime);
}
}
