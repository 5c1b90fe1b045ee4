/*
 * Small value types for points, boxes, axes and flat outlines. A Frame carries points from its own
 * axes to those around it, and frames chain by multiplication, the inner one acting first. Moved,
 * Scaled and Turned return a new frame and work along the frame's own axes, so their order
 * matters: a move after a turn follows the turned axes. An outline lies in the x and y of some
 * frame.
 */
#pragma once
#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <vector>

namespace tools {
// A point, a direction, or a colour in linear light.
struct Vec {
    float x = 0, y = 0, z = 0;
    float operator[](int axis) const { return axis == 0 ? x : axis == 1 ? y : z; }
    Vec operator+(Vec b) const { return {x + b.x, y + b.y, z + b.z}; }
    Vec operator-(Vec b) const { return {x - b.x, y - b.y, z - b.z}; }
    Vec operator*(Vec b) const { return {x * b.x, y * b.y, z * b.z}; }
    Vec operator*(float f) const { return {x * f, y * f, z * f}; }
    Vec& operator+=(Vec b) { return *this = *this + b; }
    float Dot(Vec b) const { return x * b.x + y * b.y + z * b.z; }
    Vec Cross(Vec b) const { return {y * b.z - z * b.y, z * b.x - x * b.z, x * b.y - y * b.x}; }
    float Length() const { return std::sqrt(Dot(*this)); }
    // The tiny addend lets a zero vector come back as zero instead of dividing by zero.
    Vec Unit() const { return *this * (1 / (Length() + 1e-20f)); }
    Vec Least(Vec b) const { return {std::min(x, b.x), std::min(y, b.y), std::min(z, b.z)}; }
    Vec Most(Vec b) const { return {std::max(x, b.x), std::max(y, b.y), std::max(z, b.z)}; }
};

struct Bounds {
    // Starts inside out, so the first point taken sets both corners and an untouched box counts as
    // empty.
    Vec low{1e9f, 1e9f, 1e9f}, high{-1e9f, -1e9f, -1e9f};
    void Take(Vec p) { low = low.Least(p), high = high.Most(p); }
    void Take(const Bounds& other) { low = low.Least(other.low), high = high.Most(other.high); }
    bool IsEmpty() const { return low.x > high.x; }
    Vec Middle() const { return (low + high) * 0.5f; }
    Vec Size() const { return high - low; }
};

inline float radians(float degrees) { return degrees * std::numbers::pi_v<float> / 180; }

// A place with its own axes.
struct Frame {
    Vec origin, x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1};
    // For directions, which the origin must not shift.
    Vec Way(Vec v) const { return x * v.x + y * v.y + z * v.z; }
    Vec operator()(Vec p) const { return origin + Way(p); }
    Frame operator*(const Frame& inner) const { return {(*this)(inner.origin), Way(inner.x), Way(inner.y), Way(inner.z)}; }
    Vec Inside(Vec p) const { return {x.Dot(p - origin), y.Dot(p - origin), z.Dot(p - origin)}; } // unless it is scaled
    Frame Moved(Vec by) const { return {(*this)(by), x, y, z}; }
    Frame Scaled(Vec by) const { return {origin, x * by.x, y * by.y, z * by.z}; }
    // Heading turns about y, tilt about x and roll about z. The roll acts on a point first and the
    // heading last, so a tilted thing keeps its tilt whichever way it is headed.
    Frame Turned(float heading, float tilt = 0, float roll = 0) const {
        const auto turn = [](float degrees) { return std::pair(std::cos(radians(degrees)), std::sin(radians(degrees))); };
        const auto [ch, sh] = turn(heading);
        const auto [ct, st] = turn(tilt);
        const auto [cr, sr] = turn(roll);
        return *this * Frame{{}, {ch, 0, -sh}, {0, 1, 0}, {sh, 0, ch}} * Frame{{}, {1, 0, 0}, {0, ct, st}, {0, -st, ct}} *
               Frame{{}, {cr, sr, 0}, {-sr, cr, 0}};
    }
    // Read back from where z points, rounded to a hundredth of a degree: z along the outer x gives
    // 90.
    float Heading() const { return std::round(std::atan2(z.x, z.z) / radians(0.01f)) / 100; }
};

struct Triangle {
    std::array<Vec, 3> at;
    Vec Normal() const { return (at[1] - at[0]).Cross(at[2] - at[0]); } // as long as twice its area
};

// Convex, in the plane z = 0, against the clock.
using Outline = std::vector<Vec>;

inline Outline rectangle(float left, float bottom, float right, float top) {
    return {{left, bottom}, {right, bottom}, {right, top}, {left, top}};
}

inline Bounds boundsOf(const std::vector<Outline>& outlines) {
    Bounds bounds;
    for (const Outline& outline : outlines)
        for (Vec p : outline) bounds.Take(p);
    return bounds;
}

bool holds(const std::vector<Outline>& outlines, Vec p);
std::vector<Outline> without(const std::vector<Outline>& outlines, const Outline& hole);
}
