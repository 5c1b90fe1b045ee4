/*
 * Converts colours between text and four doubles; parts outside 0 to 1 are clamped only when
 * written as text.
 */
#include "engine/canvas/color.h"
#include <QColor>
#include <algorithm>

Color Color::FromName(const QString& name) {
    QColor color(name);
    return {color.redF(), color.greenF(), color.blueF(), color.alphaF()};
}

QString Color::Name() const {
    auto fit = [](double part) { return float(std::clamp(part, 0., 1.)); };
    return QColor::fromRgbF(fit(r), fit(g), fit(b), fit(a)).name(QColor::HexArgb);
}
