#pragma once
#include <algorithm>
#include "engine/device/device_profile.h"

// The width that content keeps to, in canvas units: all of an upright phone's, up to the stoutest that is made (3 by 5).
inline double columnWidth(const DeviceProfile& device) {
    return device.HasTabletScreen() || device.IsLandscape() ? 1125 : std::min(device.CanvasSize().width(), 1462.);
}
