/*
 * Gathers the picture addresses that the palace list waits for: each palace's icon, inactive ones
 * included, then the tutorial room's preview if there is such a room.
 */
#pragma once
#include "palace/catalogue/memory_palaces_controller.h"

namespace palace {

inline QStringList palacesListPictures(const IMemoryPalacesController& catalogue) {
    QStringList urls;
    for (const auto& palace : catalogue.Palaces()) urls << palace.IconUrl;
    if (const auto* room = catalogue.TryGetTutorialRoom()) urls << room->PreviewUrl;
    return urls;
}
}
