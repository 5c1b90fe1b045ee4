/*
 * Paints texts, rings, icons and an arrow into transparent pictures, and returns each as a Look
 * with its size in metres. The makers hand a key and a paint function to Painted, which paints
 * only when the current space has no picture under that key. A key must therefore name whatever
 * changes the pixels; metres are worked out afterwards and need no part in it.
 */
#include "engine/space/cards.h"
#include <QFontMetrics>
#include <QImageReader>
#include <QPainter>
#include "engine/space/space.h"

static constexpr int signPixels = 128;
static const QRect signRect(2, 2, signPixels - 4, signPixels - 4);

template <class Paint> Image Cards::Painted(const QString& key, QSize size, Paint paint) {
    Image unkept;
    // A reference into the space's map, so the assignment at the end also stores the picture.
    // Without a space it refers to the local, and each call paints anew.
    auto& kept = Space::Now() ? Space::Now()->Node().Get<Cards>()->painted[key] : unkept;
    if (kept) return kept;
    QImage pixels(size, QImage::Format_ARGB32_Premultiplied);
    pixels.fill(Qt::transparent);
    QPainter painter(&pixels);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    paint(painter);
    // The painter must let go of the pixels before they are moved away.
    painter.end();
    return kept = Image(std::move(pixels));
}

Look Cards::Text(const QString& text, const TextStyle& style) {
    // At 4 bytes a pixel, 2048 by 2048 limits a picture to 16 MiB.
    constexpr int largest = 2048; // pixels: texts come from outside
    if (text.isEmpty()) return {};
    QFont font(QStringLiteral("Nunito"));
    font.setPixelSize(56);
    font.setWeight(QFont::ExtraBold);
    const QFontMetrics metrics(font);
    const int line = metrics.height();
    // With a line of 80 pixels a plate adds 60 to the width and 13 to the height, which leaves
    // room for its round ends.
    const auto margins = style.plate.a > 0 ? QSize(line * 3 / 4, line / 6) : QSize(4, 0);
    const auto size = (metrics.size(0, text) + margins).boundedTo({largest, largest});
    // Height and maxWidth are not in the key, because they only scale the metres below.
    const auto picture = Painted("text" + style.plate.Name() + text, size, [&](QPainter& painter) {
        painter.setBrush(QColor(style.plate.Name()));
        painter.drawRoundedRect(QRect({}, size).adjusted(1, 1, -1, -1), line / 2., line / 2.);
        painter.setPen(Qt::white);
        painter.setFont(font);
        painter.drawText(QRect({}, size), Qt::AlignCenter, text);
    });
    // The height is that of a line without margins: at 80 pixels a line and 0.1 m, a picture of
    // 240 by 93 pixels becomes 0.3 by 0.116 m. A maxWidth of 0.15 then halves both sides.
    auto metres = QSizeF(size) * (style.height / line);
    if (style.maxWidth > 0 && metres.width() > style.maxWidth) metres *= style.maxWidth / metres.width();
    return {.size = metres, .picture = picture, .text = text};
}

Look Cards::Ring(double diameter, Color plate) {
    const auto picture = Painted("ring" + plate.Name(), {signPixels, signPixels}, [&](QPainter& painter) {
        painter.setBrush(QColor(plate.Name()));
        painter.setPen(QPen(Qt::white, 10));
        // Half the pen's width of 10 lies outside the ellipse, so 5 pixels less on each side keep
        // the stroke within signRect.
        painter.drawEllipse(signRect.adjusted(5, 5, -5, -5));
    });
    return {.size = {diameter, diameter}, .picture = picture};
}

Look Cards::Icon(const QString& name, double diameter, Color plate) {
    const auto picture = Painted("icon" + plate.Name() + name, {signPixels, signPixels}, [&](QPainter& painter) {
        const auto inner = signRect.adjusted(24, 24, -24, -24);
        QImageReader reader(QStringLiteral(":/icons/%1.svg").arg(name));
        reader.setScaledSize(inner.size());
        painter.drawImage(inner, reader.read());
        // The order matters: SourceIn turns what the icon has painted white and keeps its alpha,
        // and DestinationOver then puts the plate behind it. With the plate painted first, the
        // whole inner square would turn white.
        painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
        painter.fillRect(inner, Qt::white);
        painter.setCompositionMode(QPainter::CompositionMode_DestinationOver);
        painter.setBrush(QColor(plate.Name()));
        painter.drawEllipse(signRect);
    });
    return {.size = {diameter, diameter}, .picture = picture};
}

Look Cards::Arrow(double width) {
    const auto picture = Painted("arrow", {signPixels, signPixels}, [&](QPainter& painter) {
        painter.setBrush(Qt::white);
        painter.setPen(QPen(QColor(60, 60, 60), 7, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        painter.drawPolygon(QPolygon({{44, 10}, {84, 10}, {84, 58}, {114, 58}, {64, 118}, {14, 58}, {44, 58}}));
    });
    return {.size = {width, width}, .picture = picture};
}
