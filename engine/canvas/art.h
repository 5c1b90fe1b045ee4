#pragma once

class QQmlEngine;

// Gives templates the app's fonts, its pictures ("image://art/NAME"), its icons in any colour ("image://icon/NAME/AARRGGBB")
// and the pictures that code holds.
// The fonts come with the stage's first step: the first picture has no text, and need not wait for them.
void installArt(QQmlEngine& engine);
void installFonts(); // for whoever shows text before that
