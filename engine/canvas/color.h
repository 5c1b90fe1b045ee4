#pragma once
#include <QString>

struct Color {
    double r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;
    friend Color operator+(Color x, Color y) { return {x.r + y.r, x.g + y.g, x.b + y.b, x.a + y.a}; }
    friend Color operator-(Color x, Color y) { return {x.r - y.r, x.g - y.g, x.b - y.b, x.a - y.a}; }
    friend Color operator*(Color x, double f) { return {x.r * f, x.g * f, x.b * f, x.a * f}; }
    // As templates write it: "#RRGGBB" or "#AARRGGBB".
    static Color FromName(const QString& name);
    QString Name() const;
    static Color FromRgb(unsigned rgb, double alpha = 1) {
        return {(rgb >> 16 & 255) / 255., (rgb >> 8 & 255) / 255., (rgb & 255) / 255., alpha};
    }
};
