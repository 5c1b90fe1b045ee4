/*
 * Passes text, colours and mood on to the label as they come and keeps no copy; each setter here
 * returns the component, so calls can be chained.
 */
#include "ui/widgets/tag_component.h"

namespace ui {

TagComponent& TagComponent::SetText(const QString& text) {
    Item().SetText(text);
    return *this;
}

TagComponent& TagComponent::SetTextColor(Color color) {
    Item().SetColor("color", color);
    return *this;
}

TagComponent& TagComponent::SetBackgroundColor(Color color) {
    Item().SetColor("background", color);
    return *this;
}

TagComponent& TagComponent::SetMood(const QString& mood) {
    Item().SetProperty("mood", mood);
    return *this;
}
}
