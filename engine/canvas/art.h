#pragma once

class QQmlEngine;

// Gives templates the app's fonts, its icons in any colour ("image://icon/NAME/AARRGGBB") and the pictures that code holds.
void installArt(QQmlEngine& engine);
