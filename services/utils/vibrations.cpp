#include "app/utils/vibrations.h"
#include "engine/device.h"

namespace app {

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
