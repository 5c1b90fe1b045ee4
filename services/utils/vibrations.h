/*
 * Names four kinds of vibration and declares the static call that takes one.
 */
#pragma once

namespace services {

enum class VibrationType { Success = 1, SuccessMajor = 2, Nope = 3, Fail = 4 };

struct Vibrations {
    static void Vibrate(VibrationType type);
};
}
