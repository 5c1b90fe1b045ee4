/*
 * Converts rotations between angles, directions and quaternions, and combines, applies and blends
 * them. In a product the right-hand rotation comes first, and FromEuler builds on that order.
 * Nothing here rescales a quaternion, so turning vectors holds only for those of length 1.
 */
#include "engine/space/vector.h"
#include <QtMath>

Quaternion Quaternion::FromEuler(Vector3 angles) {
    const auto half = angles * qDegreesToRadians(0.5);
    return Quaternion{0, std::sin(half.y), 0, std::cos(half.y)} * Quaternion{std::sin(half.x), 0, 0, std::cos(half.x)} *
           Quaternion{0, 0, std::sin(half.z), std::cos(half.z)};
}

Quaternion Quaternion::Facing(Vector3 d) {
    return FromEuler(Vector3{std::atan2(-d.y, std::hypot(d.x, d.z)), std::atan2(d.x, d.z), 0} * qRadiansToDegrees(1.));
}

Vector3 Quaternion::Euler() const {
    // atan2 gives -180 to 180, so a look straight up comes in as -90 and leaves as 270.
    auto degrees = [](double radians) { return std::fmod(qRadiansToDegrees(radians) + 360, 360); };
    const auto forward = Forward(), left = *this * Vector3{1, 0, 0}, up = *this * Vector3{0, 1, 0};
    const double level = std::hypot(forward.x, forward.z), pitch = degrees(std::atan2(-forward.y, level));
    if (level < 1e-9) return {pitch, degrees(std::atan2(-left.z, left.x)), 0}; // straight up or down, where roll is yaw
    return {pitch, degrees(std::atan2(forward.x, forward.z)), degrees(std::atan2(left.y, up.y))};
}

Quaternion Quaternion::operator*(Quaternion b) const {
    return {w * b.x + x * b.w + y * b.z - z * b.y, w * b.y - x * b.z + y * b.w + z * b.x, w * b.z + x * b.y - y * b.x + z * b.w,
            w * b.w - x * b.x - y * b.y - z * b.z};
}

Vector3 Quaternion::operator*(Vector3 v) const {
    const Vector3 axis{x, y, z}, twice = axis.Cross(v) * 2;
    return v + twice * w + axis.Cross(twice);
}

Quaternion Quaternion::Towards(Quaternion to, double share) const {
    const auto way = to * Inverse();
    // q and -q are the same rotation; the one whose w is not negative is the shorter way.
    const auto axis = Vector3{way.x, way.y, way.z} * (way.w < 0 ? -1. : 1.);
    // Quaternions hold half the angle: for a turn of 90 degrees and a share of 0.5, 45 becomes
    // 22.5, which turns by 45.
    const double half = std::atan2(axis.Length(), std::abs(way.w)) * share;
    const auto part = axis.Normalized() * std::sin(half);
    return Quaternion{part.x, part.y, part.z, std::cos(half)} * *this;
}
