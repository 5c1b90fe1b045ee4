/*
 * Narrows a text's width as far as it keeps its number of lines, by laying it out again and again.
 */
#include "engine/canvas/items/label_item.h"
#include <QTextLayout>

static int linesAt(double width, QTextLayout& layout) {
    int lines = 0;
    layout.beginLayout();
    for (auto line = layout.createLine(); line.isValid(); line = layout.createLine(), ++lines) line.setLineWidth(width);
    layout.endLayout();
    return lines;
}

double LabelItem::leastWidth(const QString& text, const QFont& font, double width, int mostLines) const {
    QTextOption asShown;
    asShown.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
    asShown.setUseDesignMetrics(true);
    QTextLayout layout(text, font);
    layout.setTextOption(asShown);
    const int lines = linesAt(width, layout);
    if (lines == 1 || lines > mostLines) return width;
    // From 400 it tries 300; if the lines stay the same, 250 comes next, otherwise 350. Only
    // widths that passed are kept.
    for (double step = width / 4; step > font.pixelSize() / 6.; step /= 2) // a word and its space are wider than the last
        if (linesAt(width - step, layout) == lines) width -= step;
    return width;
}
