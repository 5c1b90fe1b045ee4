#pragma once

// Whether templates draw themselves light or dark.
struct Appearance {
    static void SetDark(bool dark);
    static bool IsDark();
};
