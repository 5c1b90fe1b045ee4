/*
 * A colour as four doubles, opaque white unless set; FromRgb(0xFF8000) gives r 1, g 128/255 and b
 * 0.
 */
#pragma once
#include <QString>

struct Color {
    double r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;
    // As templates write it: "#RRGGBB" or "#AARRGGBB".
    static Color FromName(const QString& name);
    QString Name() const;
    static Color FromRgb(unsigned rgb, double alpha = 1) {
        return {(rgb >> 16 & 255) / 255., (rgb >> 8 & 255) / 255., (rgb & 255) / 255., alpha};
    }
};
