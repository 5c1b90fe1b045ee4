/*
 * Names the three choices of theme; Auto comes first, so a value-initialised ThemeSetting is Auto.
 */
#pragma once

namespace records {
enum class ThemeSetting { Auto, Light, Dark };
}
