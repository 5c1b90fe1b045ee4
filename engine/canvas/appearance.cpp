/*
 * Holds one dark flag for the whole program and signals the current item only when it flips.
 */
#include "engine/canvas/items/appearance_item.h"

static bool appearanceIsDark = false;

bool Appearance::IsDark() { return appearanceIsDark; }

void Appearance::SetDark(bool dark) {
    if (std::exchange(appearanceIsDark, dark) != dark && AppearanceItem::current) Q_EMIT AppearanceItem::current->changed();
}
