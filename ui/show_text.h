#pragma once
#include "engine/canvas/widgets.h"

namespace ui {

// These hide what has nothing to read.
void showText(Label& label, const QString& text);
// Aligned as the configuration says, by the flags of records::TextAlignment. Without any it is to the left.
void showText(Label& label, const QString& text, int alignment);
}
