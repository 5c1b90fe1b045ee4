/*
 * Replaces the node's look with a new text card, keeping its earlier tint.
 */
#include "palace_engine/internal/scene/text_label.h"

namespace palace_engine {

void TextLabel::SetText(const QString& text) {
    if (!HasNode()) return;
    const auto tint = Node().look.tint;
    Node().look = Cards::Text(text, style);
    Node().look.tint = tint;
}
}
