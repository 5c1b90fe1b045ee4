/*
 * Turns a kind of vibration into a fixed pattern for the current device; Nope and Fail share one,
 * and a value without a case does nothing.
 */
#include "services/utils/vibrations.h"
#include "engine/device/device.h"

namespace services {

void Vibrations::Vibrate(VibrationType type) {
    switch (type) {
        case VibrationType::Success:
            return Device::Now().Vibrate({500});
        case VibrationType::SuccessMajor:
            return Device::Now().Vibrate({800});
        case VibrationType::Nope:
        case VibrationType::Fail:
            return Device::Now().Vibrate({50, 50, 50, 50, 50});
    }
}
}
