#pragma once
#include <cmath>

// A point or a direction, in metres. The axes are right-handed: +y is up, +z is forward, and so +x is to the left.
struct Vector3 {
    double x = 0, y = 0, z = 0;
    bool operator==(const Vector3&) const = default;
    friend Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vector3 operator*(Vector3 a, double f) { return {a.x * f, a.y * f, a.z * f}; }
    friend Vector3 operator*(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    double Dot(Vector3 b) const { return x * b.x + y * b.y + z * b.z; }
    Vector3 Cross(Vector3 b) const { return {y * b.z - z * b.y, z * b.x - x * b.z, x * b.y - y * b.x}; }
    double Length() const { return std::sqrt(Dot(*this)); }
    double DistanceTo(Vector3 b) const { return (b - *this).Length(); }
    Vector3 Normalized() const { return Length() > 1e-5 ? *this * (1 / Length()) : Vector3(); }
};

// A rotation. As angles it is in degrees: roll about z, then pitch about x (positive looks down), then yaw about y
// (positive turns left, from +z to +x).
struct Quaternion {
    double x = 0, y = 0, z = 0, w = 1;
    static Quaternion FromEuler(Vector3 angles);
    static Quaternion Facing(Vector3 direction); // forward along it, without roll
    Vector3 Euler() const;                       // each from 0 to 360

    Quaternion operator*(Quaternion first) const;
    Vector3 operator*(Vector3 v) const;
    Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Vector3 Forward() const { return *this * Vector3{0, 0, 1}; }
    Quaternion Towards(Quaternion to, double share) const; // by the shorter way
};

struct Ray {
    Vector3 origin, direction; // of length 1
};
