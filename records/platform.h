#pragma once

namespace records {
// Which of a pair of members, one for each kind of phone, is meant.
enum class Platform { Android, Ios, Desktop };

// On a desktop, too, the app runs as an Android phone.
inline constexpr Platform BuildPlatform = Platform::Android;

// Throws std::runtime_error for a platform that is neither.
bool isAndroidNotIos(Platform platform);

template <class T> const T& forPlatform(Platform platform, const T& android, const T& ios) {
    return isAndroidNotIos(platform) ? android : ios;
}
}
