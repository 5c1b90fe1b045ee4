/*
 * Sets the button's text, kind and loading flag together.
 */
#include "ui/widgets/lesson_button_component.h"

namespace ui {

void LessonButtonComponent::SetKind(LessonButtonKind to, const QString& customLabel) {
    const QString& unchanged = Item().Text();
    // In the order of LessonButtonKind, whose value is the index; Loading keeps the present text.
    const std::array<QString, 7> labels{"Check", "Continue", "Next", "Submit", "Go to lessons", unchanged, customLabel};
    Item().SetText(labels.at(std::size_t(to)));
    kind = to;
    Item().SetProperty("loading", kind == LessonButtonKind::Loading);
}
}
