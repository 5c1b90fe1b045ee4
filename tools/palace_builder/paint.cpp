/*
 * Turns a paint's text into a pattern, a number and colours, and draws it in metres with y up.
 * Paint's constructor sorts the words; Draw lays the first colour over the surface and then lets a
 * Brush draw the pattern found in `patterns` on top. Brush's pattern methods build on a few
 * helpers for shapes, grids and chance, and its random numbers come from the seed alone, so the
 * same paint, size and seed give the same picture. The two functions at the end convert between
 * 8-bit colour levels and linear light.
 */
#include "tools/palace_builder/paint.h"
#include <QPainter>
#include <QPainterPath>
#include <random>
#include "tools/palace_builder/plan.h"

namespace tools {
namespace {
// Draws the patterns. `step` is the paint's number: the size of what repeats, or the height of a view's horizon as a share.
class Brush {
public:
    Brush(QPainter& painter, const Paint& paint, QSizeF size, unsigned seed) :
        painter(painter), colors(paint.colors), step(paint.number), width(size.width()), height(size.height()), random(seed + 77) {
        // The first numbers of such a simple generator lie close together for neighbouring seeds,
        // so a few are thrown away.
        random.discard(3);
    }

    void Stripes() {
        for (int i = 0; i * step < width; ++i) Fill({i * step, 0, step, height}, Color(i % colors.size()));
    }
    void Bands() {
        for (int i = 0; i * step < height; ++i) Fill({0, i * step, width, step}, Color(i % colors.size()));
    }
    void Checks() {
        // Uses two colours at most. With a single one, Color(1) falls back to it and the checks
        // cannot be seen.
        Grid(step, step, false, [&](QRectF cell, int i, int j) { Fill(cell, Color((i + j) % 2)); });
    }
    void Diamonds() {
        // The inner corners at step / √8 lie exactly on the line between two outer points at step
        // / 2, so the star of four points has straight sides and is a diamond.
        Grid(step, step, false, [&](QRectF cell, int, int) { Star(cell.center(), step / 2, step / std::sqrt(8), 4, Color(1)); });
    }
    // The first colour is that of the joints.
    void Tiles() { Masonry(step, step, false); }
    void Bricks() { Masonry(step * 2.4, step, true); }
    void Planks() {
        for (double x = 0; x < width; x += step)
            for (double y = -Between(0, 2), length; y < height; y += length) Board({x, y, step, length = Between(1.6, 2.8)});
    }
    void Boards() {
        for (double y = 0; y < height; y += step)
            for (double x = -Between(0, 2), length; x < width; x += length) Board({x, y, length = Between(2, 3.5), step});
    }
    void Parquet() {
        Grid(step * 3, step, false, [&](QRectF cell, int i, int) {
            // Pieces climb or fall by three steps over a width of three, so they lie at 45
            // degrees. An even column ends on its right at cell.y(), just where the odd one beside
            // it begins, which makes the zigzag. The tenth added to the thickness closes the seams
            // between rows.
            const double slant = (i % 2 ? -3 : 3) * step, y = cell.y() - (i % 2 ? 0 : 3 * step);
            const double left = cell.left(), right = cell.right();
            Shape({{left, y}, {right, y + slant}, {right, y + slant + step * 1.1}, {left, y + step * 1.1}}, Varied(AnyColor(0), 0.09));
        });
    }
    void Panels() {
        // Rounds to a whole number of panels: a width of 5 with a step of 0.9 gives 6 panels of
        // about 0.83. There is at least one, even where the step is wider than the wall.
        const double each = width / std::max(1., std::round(width / step)), margin = std::min({0.09, each / 6, height / 6});
        // The 0.01 keeps a rounding error in the sum from adding one more panel at the end.
        for (double x = 0; x < width - 0.01; x += each) {
            const QRectF panel = Inset({x, 0, each, height}, margin).adjusted(0, height > 0.7 ? 0.1 : 0, 0, 0);
            // Three layers make the panel look sunk: the dark one stays visible on the left and
            // upper edges, the light one on the right and lower edges, and the field covers the
            // rest.
            Fill(panel, Color(0).darker(135));
            Fill(panel.adjusted(0.015, 0, 0, -0.015), Color(0).lighter(118));
            Fill(Inset(panel, 0.018), Color(1));
        }
    }
    void Stars() {
        Grid(step, step, true, [&](QRectF cell, int, int j) { Star(cell.center(), step / (j % 2 ? 7 : 11), step / 22, 5, Color(1)); });
    }
    void Flowers() {
        Grid(step, step, true, [&](QRectF cell, int, int) {
            for (QPointF way : {QPointF(1, 0), {-1, 0}, {0, 1.3}, {0, -1.3}}) Disc(cell.center() + way * step / 9, step / 12, Color(1));
            Disc(cell.center(), step / 20, Color(2));
        });
    }
    void Rug() {
        QRectF field(0, 0, width, height);
        // Each colour fills what the next then covers but for its border. That leaves 5 cm of the
        // ground, 16 cm of colour 1, 3 cm of colour 2, and a field of colour 0. The stars below
        // sit at 0.13, the middle of the wide band.
        for (auto [band, color] : {std::pair(0.05, 1), {0.16, 2}, {0.03, 0}}) Fill(field = Inset(field, band), Color(color));
        const int across = std::lround((width - 0.26) / 0.2), along = std::lround((height - 0.26) / 0.2);
        for (int i = 0; i <= across; ++i)
            for (int j = 0; j <= along; ++j) {
                const QPointF at(0.13 + i * (width - 0.26) / across, 0.13 + j * (height - 0.26) / along);
                if (i % across == 0 || j % along == 0) Star(at, 0.06, 0.03, 4, Color(2));
            }
        // As many as the rug is times longer than wide: 1.5 by 3 gets two.
        const int medallions = std::max(1., std::round(height / width));
        for (int i = 0; i < medallions; ++i)
            for (auto [share, color] : {std::pair(0.42, 1), {0.3, 2}, {0.22, 0}, {0.1, 1}}) {
                const double radius = share * std::min(field.width(), field.height());
                Star({width / 2, field.y() + field.height() * (i + 0.5) / medallions}, radius, radius * 0.72, 8, Color(color));
            }
    }
    void Books() {
        // About one book in seventeen is followed by a gap of 12 cm, the others by 5 mm. `thick`
        // is set in the body before the step reads it.
        for (double x = 0.01, thick; x < width - 0.08; x += thick + (Between(0, 1) < 0.06 ? 0.12 : 0.005)) {
            const QRectF spine(x, 0, thick = Between(0.04, 0.085), height * Between(0.62, 0.93));
            Fill(spine, Varied(AnyColor(1), 0.15));
            for (double share : {0.2, 0.75}) Fill({x, spine.height() * share, thick, 0.014}, QColor(240, 205, 120, 190));
        }
    }

    // Views. Their colours: the sky above and at the horizon, then the land from far to near.
    void Hills() {
        Sky();
        for (int layer = 2; layer < colors.size(); ++layer) {
            const double level = Level(layer), phase = Between(0, 6);
            const auto ground = [&](double x) { return level + height * 0.05 * std::sin(phase + x * 3.5 / height); };
            Land(0.04, ground, Color(layer));
            for (double x = Between(0, 0.3) * height; x < width; x += Between(0.1, 0.55) * height) {
                // Trees grow with the layer, so that those on nearer land are larger.
                const double radius = height * Between(0.018, 0.03) * (layer - 1);
                Fill({x - radius / 6, ground(x) - radius, radius / 3, radius * 2}, Color(layer).darker(190));
                for (QPointF way : {QPointF(-0.6, 1.2), {0.6, 1.2}, {0, 1.9}})
                    Disc(QPointF(x, ground(x)) + way * radius, radius * 0.85, Color(layer).darker(way.x() ? 128 : 116));
            }
        }
    }
    void Peaks() {
        Sky();
        for (int layer = 2; layer < colors.size(); ++layer) {
            bool up = layer % 2;
            // Ignores x and flips `up` at each call, so the corners alternate between valley and
            // peak. This relies on Land asking once for each corner, in order.
            const auto ridge = [&](double) { return Level(layer) + height * ((up = !up) ? Between(0.25, 0.5) : 0) / layer; };
            Land(height * 0.55 / layer, ridge, Color(layer));
        }
    }
    void Town() {
        Sky();
        for (int layer = 2; layer < colors.size(); ++layer)
            for (double x = -Between(0, 0.2), wide; x < width; x += wide + 0.02) {
                const QRectF house(x, 0, wide = height * Between(0.16, 0.24), Level(layer) + height * Between(-0.06, 0.08));
                const QColor color = Varied(Color(layer), 0.1);
                Fill(house, color);
                Shape({house.bottomLeft(), house.bottomRight(), {x + wide / 2, house.height() + wide * 0.55}}, color.darker(125));
                // Rows of windows go down from the eaves. Their alpha is 80 on layer 2 and 150 on
                // layer 3, so those farther off are fainter.
                for (double y = house.height() - wide * 0.35; y > 0; y -= wide * 0.4)
                    for (double share : {0.2, 0.6})
                        if (Between(0, 1) < 0.7) Fill({x + wide * share, y, wide / 5, wide / 4}, QColor(255, 240, 190, 70 * layer - 60));
            }
    }
    void Sea() {
        Sky();
        Fade({0, 0, width, height * step}, Color(3), Color(2));
        for (int i = 0; i < 45 * width / height; ++i) {
            const double near = Between(0, 1);
            // `near` runs from 0 at the horizon to 1 at the lower edge. Squaring it crowds the
            // glints towards the horizon, where they are also shorter: at 0.5 one lies at three
            // quarters of the horizon's height and is 0.09 of the view's height long.
            Fill({Between(-0.1, width), height * step * (1 - near * near), height * (0.03 + 0.12 * near), 0.012}, Veiled(Color(1), 130));
        }
        const QPointF boat(Between(0.1, 0.9) * width, height * step * 0.8);
        const double mast = height * 0.11;
        Shape({boat + QPointF(-0.4, 0.15) * mast, boat + QPointF(0.45, 0.15) * mast, boat + QPointF(0.1, 1) * mast}, "#FFF8EC");
        Fill({boat.x() - mast * 0.4, boat.y() - mast * 0.05, mast * 0.85, mast * 0.14}, "#B5432F");
    }
    // A horizon at 0 gives the whole surface to the sky, whatever number the paint has.
    void Clouds() { step = 0, Sky(); }

private:
    // An index past the end gives the last colour, so a pattern may ask for more colours than the
    // paint has.
    QColor Color(int index) const { return QColor(colors[std::min<int>(index, colors.size() - 1)]); }
    // The maximum avoids a remainder by 0 when no colour is left from `first` on; Color then falls
    // back to the last.
    QColor AnyColor(int first) { return Color(first + random() % std::max<int>(1, colors.size() - first)); }
    // For QColor::darker 100 changes nothing and less than 100 lightens, so 0.15 gives factors
    // from 85 to 115.
    QColor Varied(QColor color, double by) { return color.darker(std::lround(100 * (1 + Between(-by, by)))); }
    static QColor Veiled(QColor color, int alpha) { return color.setAlpha(alpha), color; }
    double Between(double low, double high) { return low + (high - low) * random() / random.max(); }
    // Layer 2 lies at the horizon and later ones lower. With a height of 3, a step of 0.5 and five
    // colours, layers 2 to 4 lie at 1.5, 1.1 and 0.7. The callers start at layer 2 and stop at the
    // last colour, so the divisor is at least 1.
    double Level(int layer) const { return height * step * (1 - 0.8 * (layer - 2) / (colors.size() - 2)); }
    static QRectF Inset(QRectF area, double by) { return area.adjusted(by, by, -by, -by); }

    // Sets only the brush; any outline comes from the pen that the caller left in the painter.
    void Fill(QRectF area, QColor color) { painter.setBrush(color), painter.drawRect(area); }
    void Disc(QPointF at, double radius, QColor color) { painter.setBrush(color), painter.drawEllipse(at, radius, radius); }
    void Shape(const QList<QPointF>& corners, QColor color) { painter.setBrush(color), painter.drawPolygon(corners); }
    void Fade(QRectF area, QColor below, QColor above) {
        // With y up, the rectangle's "top" is its lower edge, hence `below` at stop 0.
        QLinearGradient fade(area.topLeft(), area.bottomLeft());
        fade.setStops({{0, below}, {1, above}});
        painter.fillRect(area, fade);
    }
    void Star(QPointF at, double outer, double inner, int points, QColor color) {
        QList<QPointF> corners;
        for (int i = 0; i < 2 * points; ++i) {
            const double angle = radians(180.f * i / points);
            corners << at + QPointF(std::sin(angle), std::cos(angle)) * (i % 2 ? inner : outer);
        }
        Shape(corners, color);
    }
    template <class Draw> void Grid(double wide, double high, bool staggered, Draw draw) {
        // Goes beyond the surface on purpose: one more column because staggered rows are shifted
        // left by half a cell, and more rows because Parquet's pieces start up to three rows
        // lower.
        for (int j = 0; (j - 4) * high < height; ++j)
            for (int i = 0; (i - 1) * wide < width; ++i) draw({(i - (staggered ? j % 2 * 0.5 : 0)) * wide, j * high, wide, high}, i, j);
    }
    void Masonry(double wide, double high, bool staggered) {
        Grid(wide, high, staggered, [&](QRectF cell, int, int) { Fill(Inset(cell, 0.006), Varied(AnyColor(1), 0.05)); });
    }
    void Board(QRectF board) {
        const QColor color = Varied(AnyColor(0), 0.06);
        Fill(board, color.darker(135));
        Fill(Inset(board, 0.004), color);
    }
    template <class Ground> void Land(double every, Ground ground, QColor color) {
        // Starts with the two lower corners, outside the surface on both sides, so that only the
        // ground line shows.
        QList<QPointF> corners{{width + every, -1}, {-every, -1}};
        for (double x = -Between(0, every); x < width + every; x += every) corners << QPointF(x, ground(x));
        Shape(corners, color);
    }
    void Sky() {
        Fill({0, 0, width, height}, Color(1));
        Fade({0, height * step, width, height * (1 - step)}, Color(1), Color(0));
        const auto somewhere = [&] { return QPointF{Between(0, width), height * Between(step + 0.15, 1)}; };
        // A dark first colour means night, with stars instead of clouds.
        if (Color(0).lightnessF() < 0.3) {
            for (int i = 0; i < 22 * width * height; ++i) {
                const QPointF at = somewhere();
                Disc(at, Between(0.005, 0.013), "#FFF6D8");
            }
            return;
        }
        const double puff = std::min(height * 0.05, 0.2);
        for (int i = 0; i < std::max(1., width * height / 3); ++i) {
            const QPointF at = somewhere();
            QPainterPath cloud;
            // Under the default rule the places where the parts overlap would be holes. One path
            // for the whole cloud also keeps its translucent parts from adding up.
            cloud.setFillRule(Qt::WindingFill);
            cloud.addRoundedRect(at.x() - 2.6 * puff, at.y() - puff, 5.2 * puff, puff * 1.2, puff * 0.6, puff * 0.6);
            cloud.addEllipse(at + QPointF(-0.7, 0.3) * puff, puff * 1.1, puff * 1.1);
            cloud.addEllipse(at + QPointF(0.9, 0.05) * puff, puff * 0.85, puff * 0.85);
            painter.fillPath(cloud, Veiled(Color(1).lighter(125), 200));
        }
    }

    QPainter& painter;
    QStringList colors;
    double step, width, height;
    std::minstd_rand random;
};

// The words that a paint's text may use. Paint's constructor and Draw both look here, so a new
// pattern needs just its method and an entry.
const std::map<QString, void (Brush::*)()> patterns{
    {"stripes", &Brush::Stripes}, {"bands", &Brush::Bands},   {"checks", &Brush::Checks}, {"diamonds", &Brush::Diamonds},
    {"tiles", &Brush::Tiles},     {"bricks", &Brush::Bricks}, {"planks", &Brush::Planks}, {"boards", &Brush::Boards},
    {"parquet", &Brush::Parquet}, {"panels", &Brush::Panels}, {"stars", &Brush::Stars},   {"flowers", &Brush::Flowers},
    {"rug", &Brush::Rug},         {"books", &Brush::Books},   {"hills", &Brush::Hills},   {"peaks", &Brush::Peaks},
    {"town", &Brush::Town},       {"sea", &Brush::Sea},       {"clouds", &Brush::Clouds}};
}

Paint::Paint(const QString& text) : text(text) {
    for (const QString& word : text.split(' ', Qt::SkipEmptyParts)) {
        if (word == "glowing") {
            glows = true;
        } else if (patterns.contains(word)) {
            pattern = word;
        } else if (word.startsWith('#') && QColor(word).isValid()) {
            colors << word;
        } else {
            // toFloat gives 0 for what is no number, so the check refuses unknown words along with
            // numbers that are too small. It also keeps Brush's step above 0, without which its
            // loops would not end.
            number = word.toFloat();
            demand(number >= 0.01f, "a paint does not know \"" + word + '"');
        }
    }
    demand(!colors.isEmpty(), "the paint \"" + text + "\" has no colour");
}

Vec Paint::Color() const {
    const QColor color(colors.first());
    return {linearOf(color.red()), linearOf(color.green()), linearOf(color.blue())};
}

void Paint::Draw(QPainter& painter, QSizeF size, unsigned seed) const {
    // The patterns count on this ground: it shows as the joints of tiles, between books and around
    // stars.
    painter.fillRect(QRectF(-1, -1, size.width() + 2, size.height() + 1), QColor(colors.first()));
    if (pattern.isEmpty()) return;
    Brush brush(painter, *this, size, seed);
    (brush.*patterns.at(pattern))();
}

float linearOf(int level) {
    // Filled once, at the first call. `level` is an index and must be from 0 to 255; 128 gives
    // about 0.22.
    static const auto table = [] {
        std::array<float, 256> all;
        for (int i = 0; i < 256; ++i) all[i] = std::pow(i / 255.f, 2.2f);
        return all;
    }();
    return table[level];
}

// The way back from linearOf: 0.22 gives 128. Light beyond 1 is cut to 255.
int levelOf(float linear) { return std::lround(255 * std::pow(std::clamp(linear, 0.f, 1.f), 1 / 2.2f)); }
}
