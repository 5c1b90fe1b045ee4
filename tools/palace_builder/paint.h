#pragma once
#include <QSizeF>
#include <QStringList>
#include "tools/palace_builder/geometry.h"

class QPainter;

namespace tools {
// "[glowing] [PATTERN] [NUMBER] #RRGGBB ...". As a light, it is its first colour times its number.
struct Paint {
    Paint(const QString& text = "#FFFFFF");
    Vec Color() const; // the first
    Vec AsLight() const { return Color() * number; }
    // Over a surface of that size in metres, with y up.
    void Draw(QPainter& painter, QSizeF size, unsigned seed) const;

    QString text, pattern;
    bool glows = false;
    float number = 1;
    QStringList colors;
};

float linearOf(int level);
int levelOf(float linear);
}
