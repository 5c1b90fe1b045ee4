#include "records/platform.h"
#include <stdexcept>
#include "records/enum_names.h"

namespace records {
bool isAndroidNotIos(Platform platform) {
    if (platform != Platform::Android && platform != Platform::Ios)
        throw std::runtime_error("Unsupported platform: " + nameOf(platform).toStdString());
    return platform == Platform::Android;
}
}
