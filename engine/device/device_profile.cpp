/*
 * Works out names, sizes and scales from a device's plain figures. FromEnvironment picks a phone
 * or a tablet and adjusts it by the environment's words and the system's language. The measuring
 * methods compute from the current fields and cache nothing, so a changed size or turn shows at
 * once.
 */
#include "engine/device/device_profile.h"
#include <QLocale>
#include <bit>
#include <cmath>

QString ToString(DevicePlatform platform) {
    static constexpr const char* byBit[] = {"Unknown", "Any",     "iOS", "Android", "WebGL",  "OSX", "Windows",
                                            "Linux",   "XboxOne", "PS4", "PS5",     "Switch", "tvOS"};
    // The width in bits is the index: Android is 4, of width 3. From 4096 on, past the table, the
    // bare number is printed.
    auto bit = std::bit_width(unsigned(platform));
    return bit < std::size(byBit) ? byBit[bit] : QString::number(int(platform));
}

DeviceProfile DeviceProfile::Tablet() {
    return {.model = "Generic Tablet",
            .size = {768, 1024},
            .pixelsPerPoint = 2,
            .dpi = 264,
            .portraitSafeArea = {0, 60, 0, 48},
            .landscapeSafeArea = {0, 60, 0, 48}};
}

DeviceProfile DeviceProfile::FromEnvironment() {
    auto words = qEnvironmentVariable("QUORVIA_DEVICE");
    auto profile = words.contains("tablet") ? Tablet() : Phone();
    if (words.contains("landscape")) profile.orientation = DeviceOrientation::LandscapeLeft;
    profile.darkMode = words.contains("dark");
    if (auto language = QLocale::system().language(); language != QLocale::C) profile.language = QLocale::languageToCode(language);
    return profile;
}

double DeviceProfile::Diagonal() const { return dpi > 0 ? std::hypot(Pixels().width(), Pixels().height()) / dpi : HUGE_VAL; }

double DeviceProfile::AspectRatio() const { return double(std::max(size.width(), size.height())) / std::min(size.width(), size.height()); }

bool DeviceProfile::IsLandscape() const {
    return screenOrientation == DeviceScreenOrientation::LandscapeLeft || screenOrientation == DeviceScreenOrientation::LandscapeRight;
}

// The smaller ratio wins, so that the whole 1125 by 2436 fits: at 768 by 1024 it is 1024 / 2436,
// about 0.42, and the canvas becomes 1827 units wide.
double DeviceProfile::CanvasScale() const {
    QSizeF visible = IsLandscape() ? QSizeF(2436, 1125) : QSizeF(1125, 2436);
    return std::min(size.width() / visible.width(), size.height() / visible.height());
}
