/*
 * Works out the light in a room and stores it, in a picture for the flat surfaces and in corner
 * colours for the furniture. Lamps, windows, sun and ambient light are gathered once from the
 * room; rays against its solids then tell how much reaches a point. Surfaces are cut into patches,
 * packed into one picture, lit row by row, smoothed and painted, while furniture triangles are
 * split until their corners lie close enough to carry the light. Work is spread over threads that
 * write to separate places, and each stage ends before the next one reads its results. A second,
 * cheaper way shades solids by direction and height alone, without rays.
 */
#include "tools/palace_builder/bake.h"
#include <QPainter>
#include <atomic>
#include <thread>
#include "tools/palace_builder/rays.h"

namespace tools {
namespace {
constexpr float lightStep = 0.04f; // metres between two points whose light is sought

// Bends bright light down gently before the cap: 0.1 becomes about 0.11, 1 becomes about 0.9, and
// from about 1.15 on the result is 1.
Vec toned(Vec light) {
    const auto tone = [](float value) { return std::min(value * 1.12f / (1 + 0.25f * value), 1.f); };
    return {tone(light.x), tone(light.y), tone(light.z)};
}

float fraction(float value) { return value - std::floor(value); }

class Lighting {
public:
    explicit Lighting(const Room& room) :
        rays(room.solids.Triangles(false)), ambient(Paint(room.plan->ambient).AsLight()), sun(vecOf(room.plan->sun).Unit()) {
        if (!room.plan->sunlight.isEmpty()) sunlight = Paint(room.plan->sunlight).AsLight();
        // A lamp is a small slanted patch about its place, so that its shadows get soft edges.
        for (const Lamp& lamp : room.solids.lamps) sources.push_back({lamp.at, {0.3f, 0.1f, 0}, {0, 0.1f, 0.3f}, {}, lamp.color});
        for (const Surface& surface : room.solids.surfaces)
            if (surface.isOpening) AddOpening(surface, Paint(room.plan->daylight).AsLight());
        // Direct keeps its running sums in an array of this fixed size.
        demand(sources.size() <= mostSources, "has too many lamps and windows");
    }

    // `shift`, from 0 to 1, turns the rays: neighbours look elsewhere, and their mean is smooth.
    Vec Soft(Vec p, Vec normal, float shift) const { return ambient * Openness(p, normal, shift) + Direct(p, normal, shift); }

    Vec Sun(Vec p, Vec normal) const {
        const float facing = normal.Dot(sun);
        if (facing <= 0) return {};
        for (const Surface* opening : openings) {
            // How far along the sun's way the opening's plane lies: 2 m in front of it, with a dot
            // product of -0.5, gives 4 m. A way parallel to the plane divides by zero, and the
            // result fails the range check below.
            const float distance = -opening->frame.Inside(p).z / opening->frame.z.Dot(sun);
            if (distance > 0 && distance < 100 && holds(opening->outlines, opening->frame.Inside(p + sun * distance)))
                return rays.AreStopped(p, sun, distance) ? Vec() : sunlight * facing;
        }
        return {};
    }

private:
    static constexpr size_t mostSources = 96;
    struct Source {
        Vec middle, across, up, facing, color; // a lamp faces nowhere
    };

    void AddOpening(const Surface& surface, Vec daylight) {
        openings.push_back(&surface);
        const Bounds bounds = boundsOf(surface.outlines);
        // Large openings are cut into cells of at most 2.5 m a side. One of 3 by 2 m gives two
        // cells of 1.5 by 2 m.
        const int across = std::ceil(bounds.Size().x / 2.5f), up = std::ceil(bounds.Size().y / 2.5f);
        const Vec cell = bounds.Size() * Vec{1.f / across, 1.f / up, 0};
        // Each cell shines by its area, so the cutting leaves the sum unchanged. Its middle sits
        // 12 cm out along the surface's own z.
        for (int i = 0; i < across * up; ++i)
            sources.push_back({surface.frame(bounds.low + cell * Vec{i % across + 0.5f, i / across + 0.5f} + Vec{0, 0, 0.12f}),
                               surface.frame.x * cell.x, surface.frame.y * cell.y, surface.frame.z, daylight * (cell.x * cell.y)});
    }

    float Openness(Vec p, Vec normal, float shift) const {
        constexpr int count = 14;
        // The helper axis changes for a nearly upright normal, because the cross product with a
        // parallel axis has no direction.
        const Vec side = normal.Cross(std::abs(normal.y) > 0.9f ? Vec{1, 0, 0} : Vec{0, 1, 0}).Unit(), up = normal.Cross(side);
        int open = 0;
        for (int i = 0; i < count; ++i) {
            // The constant angle step spreads the rays around the normal, and the square roots
            // below make them denser near it, so counting rays already weighs them by their slope.
            const float angle = radians(shift * 360 + i * 137.508f), share = (i + fraction(shift * 4 + 0.4f)) / count;
            const Vec way = (side * std::cos(angle) + up * std::sin(angle)) * std::sqrt(share) + normal * std::sqrt(1 - share);
            // Rays reach between 0.25 and 1.15 m, so only nearby solids darken a point, and
            // without a hard limit.
            open += !rays.AreStopped(p, way, 0.25f + 0.9f * fraction(i * 0.618f + shift * 3));
        }
        // Never below 0.28, so corners keep some ambient light. With 7 of 14 rays open it is 0.64.
        return 0.28f + 0.72f * open / count;
    }

    // What would come from all sources is summed; a few rays, spread by the sources' shares, tell how much of it arrives.
    Vec Direct(Vec p, Vec normal, float shift) const {
        constexpr int count = 10;
        float strength[mostSources], total = 0;
        Vec sum;
        for (size_t i = 0; i < sources.size(); ++i) {
            const Source& source = sources[i];
            const Vec way = source.middle - p, unit = way.Unit();
            // A lamp sends alike in all directions. A window sends 1 straight ahead, 0.15 sideways
            // and nothing backwards.
            const float sent = source.facing.Dot(source.facing) > 0 ? std::max(0.f, 0.15f - 0.85f * source.facing.Dot(unit)) : 1;
            // The added 1 keeps the light finite for a point right at the source.
            const Vec light = source.color * (sent * std::max(0.f, normal.Dot(unit)) / (way.Dot(way) + 1));
            // `strength` holds running totals, not single shares; the choice of sources below
            // depends on their rising order.
            sum += light, strength[i] = total += light.x + light.y + light.z;
        }
        if (total == 0) return {};
        int arrived = 0;
        // Rays step evenly through the total, so a source gets them by its share. With sources of
        // 70 and 30 and a shift of 0.5 the steps are 5, 15 up to 95: seven rays go to the first,
        // three to the second.
        for (size_t i = 0, chosen = 0; i < count; ++i) {
            while (chosen + 1 < sources.size() && strength[chosen] <= total * (i + shift) / count) ++chosen;
            const Source& source = sources[chosen];
            const Vec way = source.middle + source.across * (fraction(i * 0.755f + shift * 3) - 0.5f) +
                            source.up * (fraction(i * 0.57f + shift * 7) - 0.5f) - p;
            // Stops 10 cm short, so that solids right around the source do not count as being in
            // the way.
            arrived += !rays.AreStopped(p, way.Unit(), way.Length() - 0.1f);
        }
        return sum * (float(arrived) / count);
    }

    Rays rays;
    Vec ambient, sun, sunlight;
    std::vector<Source> sources;
    // Points into the room's own surfaces, so the room has to outlive this object.
    std::vector<const Surface*> openings;
};

// A surface's share of the picture. Its outermost pixels lie on the surface's edges.
struct Patch {
    const Surface* surface;
    Bounds bounds;
    int across, up, fine; // steps of light, and pixels to a step
    QPoint corner;
    std::vector<Vec> soft, sun;
    std::vector<float> known; // 0 for points beside the surface

    explicit Patch(const Surface& surface) : surface(&surface), bounds(boundsOf(surface.outlines)) {
        // One point more than steps: 1.02 m gives 26 steps and 27 points, and at 3 pixels a step
        // 79 pixels.
        across = std::ceil(bounds.Size().x / lightStep), up = std::ceil(bounds.Size().y / lightStep);
        // Patterns and dados need finer pixels than the light does; a plain colour does not.
        fine = !surface.paint.pattern.isEmpty() || surface.dado ? 3 : 1;
        soft.resize((across + 1) * (up + 1)), sun.resize(soft.size()), known.resize(soft.size());
    }
    QSize Size() const { return {across * fine + 1, up * fine + 1}; }

    void LightRow(int j, const Lighting& lighting) {
        // Neighbours within a block of four by four points get sixteen different turns, from 0.03
        // to 0.97. Smooth relies on this period of four.
        constexpr int order[16] = {0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5};
        // Points are pulled up to 12 mm in from the bounds and lifted 4 mm off the surface, so
        // that rays do not start inside an adjoining solid or on the surface itself.
        const Vec inset = Vec{0.012f, 0.012f}.Least(bounds.Size() * 0.5f);
        const auto point = [&](float x, float y) {
            const Vec on = bounds.low + bounds.Size() * Vec{x / across, y / up};
            return on.Most(bounds.low + inset).Least(bounds.high - inset) + Vec{0, 0, 0.004f};
        };
        for (int i = 0, n = j * (across + 1); i <= across; ++i, ++n) {
            // Points beside the outline stay at zero and unknown; Smooth fills those near the
            // edge.
            if (!holds(surface->outlines, point(i, j))) continue;
            const Frame& frame = surface->frame;
            known[n] = 1;
            soft[n] = lighting.Soft(frame(point(i, j)), frame.z, (order[j % 4 * 4 + i % 4] + 0.5f) / 16);
            // Four places around the point, a quarter each, so the sun's edge falls in steps
            // instead of a jump from full to none.
            for (Vec off : {Vec{-0.4f, -0.15f}, {0.15f, -0.4f}, {0.4f, 0.15f}, {-0.15f, 0.4f}})
                sun[n] += lighting.Sun(frame(point(i + off.x, j + off.y)), frame.z) * 0.25f;
        }
    }

    // Weighs the sixteen turns of the rays alike, and carries light a little beyond the surface's edge.
    void Smooth() {
        // First along the rows, then along the columns. Each pass reads copies, because it
        // overwrites the values its neighbours still need.
        for (const auto& [di, dj] : {std::pair(1, 0), {0, 1}}) {
            const std::vector<Vec> light = soft;
            const std::vector<float> was = known;
            for (int n = 0; n < int(soft.size()); ++n) {
                Vec sum;
                float weight = 0;
                for (int k = -2; k <= 2; ++k) {
                    const int i = n % (across + 1) + k * di, j = n / (across + 1) + k * dj, at = j * (across + 1) + i;
                    if (i < 0 || i > across || j < 0 || j > up) continue;
                    // Five points with weights 0.5, 1, 1, 1, 0.5: the two ends lie four apart and
                    // have the same turn, so together the four turns count alike.
                    const float share = was[at] * (std::abs(k) == 2 ? 0.5f : 1);
                    sum += light[at] * share, weight += share;
                }
                // A point with any known neighbour becomes known itself. The tiny addend keeps one
                // without any at zero instead of dividing by zero.
                soft[n] = sum * (1 / (weight + 1e-9f)), known[n] = weight > 0;
            }
        }
    }

    Vec LightAt(int x, int y) const {
        // The last pixel has no step after it, so it uses the last one with a share of 1. With 26
        // steps of 3 pixels, pixel 78 falls in step 25 with u = 1.
        const int i = std::min(x / fine, across - 1), j = std::min(y / fine, up - 1);
        const float u = float(x) / fine - i, v = float(y) / fine - j;
        const auto at = [&](int n) { return soft[j * (across + 1) + i + n] + sun[j * (across + 1) + i + n]; };
        return (at(0) * (1 - u) + at(1) * u) * (1 - v) + (at(across + 1) * (1 - u) + at(across + 2) * u) * v;
    }

    QImage Painted() const {
        QImage image(Size(), QImage::Format_RGB32);
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.setPen(Qt::NoPen);
        // Half a pixel in, so the surface's edges run through the middles of the outermost pixels,
        // where LightAt and the texture coordinates expect them.
        painter.translate(0.5, 0.5);
        painter.scale(across * fine / bounds.Size().x, up * fine / bounds.Size().y);
        // Derived from the surface's place, so the same room is painted alike each time.
        const unsigned seed = std::lround(1000 * std::abs(surface->frame.origin.Dot({3, 5, 7})));
        // The base colour also lies under the outer halves of the edge pixels, which the drawing
        // does not cover.
        image.fill(QColor(surface->paint.colors.first()));
        surface->paint.Draw(painter, {bounds.Size().x, bounds.Size().y}, seed);
        if (surface->dado) {
            // Reaches beyond the surface on three sides, so the edge pixels are not cut; the
            // dado's height is the one real limit.
            painter.setClipRect(QRectF(-1, -1, bounds.Size().x + 2, surface->dadoHeight + 1));
            surface->dado->Draw(painter, {bounds.Size().x, surface->dadoHeight}, seed);
        }
        return image;
    }

    void Print(QRgb* picture, int width) const {
        const QImage paint = Painted();
        for (int y = 0; y < paint.height(); ++y)
            for (int x = 0; x < paint.width(); ++x) {
                QRgb pixel = paint.pixel(x, y);
                if (!surface->paint.glows) {
                    // Light is multiplied in linear values and turned back into levels afterwards.
                    // Glowing paint skips this and keeps its own colour.
                    const Vec lit = toned(Vec{linearOf(qRed(pixel)), linearOf(qGreen(pixel)), linearOf(qBlue(pixel))} * LightAt(x, y));
                    pixel = qRgb(levelOf(lit.x), levelOf(lit.y), levelOf(lit.z));
                }
                picture[(corner.y() + y) * width + corner.x() + x] = pixel;
            }
    }
};

// In shelves, the highest first.
QSize arrange(std::vector<Patch>& patches) {
    // With falling heights, whatever joins an existing shelf is no higher than the patch that
    // opened it.
    std::ranges::stable_sort(patches, std::greater(), [](const Patch& patch) { return patch.Size().height(); });
    int width = 1280;
    for (const Patch& patch : patches) width = std::max(width, patch.Size().width());
    std::vector<QRect> shelves; // what is left of each
    int height = 0;
    for (Patch& patch : patches) {
        auto shelf = std::ranges::find_if(shelves, [&](QRect left) { return left.width() >= patch.Size().width(); });
        // With a width of 1280, sizes 800 by 300, 600 by 200 and 400 by 100 go to (0, 0), (0, 300)
        // and (800, 0), and the height ends at 500.
        if (shelf == shelves.end()) shelf = shelves.insert(shelf, {0, height, width, 1}), height += patch.Size().height();
        patch.corner = shelf->topLeft();
        shelf->setLeft(shelf->left() + patch.Size().width());
    }
    return {width, height};
}

void bakeSurfaces(const std::vector<Surface>& surfaces, const Lighting& lighting, BakedRoom& baked) {
    std::vector<Patch> patches(surfaces.begin(), surfaces.end());
    const QSize size = arrange(patches);
    // Pointers are taken only now, because arrange sorts the patches and would leave them on the
    // wrong ones.
    std::vector<std::pair<Patch*, int>> rows;
    for (Patch& patch : patches)
        for (int j = 0; j <= patch.up && !patch.surface->paint.glows; ++j) rows.emplace_back(&patch, j);
    // All rows must be finished before the smoothing, which reads across them.
    inParallel(rows.size(), [&](size_t i) { rows[i].first->LightRow(rows[i].second, lighting); });

    baked.picture = QImage(size, QImage::Format_RGB32);
    baked.picture.fill(Qt::gray);
    // Taken once before the threads start, since bits() may detach the image. Four bytes a pixel
    // leave no padding, so the width serves as the row length.
    auto* pixels = reinterpret_cast<QRgb*>(baked.picture.bits());
    inParallel(patches.size(), [&](size_t i) { patches[i].Smooth(), patches[i].Print(pixels, size.width()); });

    for (const Patch& patch : patches)
        for (const Outline& outline : patch.surface->outlines) {
            const quint32 first = baked.shell.corners.size();
            for (Vec p : outline) {
                const Vec at = patch.surface->frame(p), in = p - patch.bounds.low, whole = patch.bounds.Size();
                // The same half pixel as in Painted, so a corner of the bounds meets the middle of
                // its pixel.
                const float x = patch.corner.x() + 0.5f + in.x / whole.x * patch.across * patch.fine;
                const float y = patch.corner.y() + 0.5f + in.y / whole.y * patch.up * patch.fine;
                baked.shell.corners.push_back({{at.x, at.y, at.z}, {1, 1, 1}, {x / size.width(), y / size.height()}});
            }
            // A fan from the first corner: four corners give 0 1 2 and 0 2 3. It suits outlines
            // that can be seen whole from that corner.
            for (quint32 i = 2; i < outline.size(); ++i)
                baked.shell.indices.insert(baked.shell.indices.end(), {first, first + i - 1, first + i});
        }
}

// Light has only corners to sit on, so no large triangle stays whole.
void addSplit(const Facet& facet, std::vector<Facet>& to) {
    const auto length = [&](int i) { return (facet.at[i] - facet.at[(i + 1) % 3]).Length(); };
    const int longest = std::ranges::max({0, 1, 2}, {}, length);
    // Glowing facets have the same light everywhere and need no splitting. Small and very thin
    // ones stop here, which ends the recursion.
    if (facet.glows || length(longest) < 0.35f || facet.Normal().Length() < 0.05f) return to.push_back(facet);
    // Halving the longest side keeps the pieces from growing ever thinner.
    const Vec a = facet.at[longest], b = facet.at[(longest + 1) % 3], c = facet.at[(longest + 2) % 3];
    addSplit({{{a, (a + b) * 0.5f, c}}, facet.color}, to);
    addSplit({{{(a + b) * 0.5f, b, c}}, facet.color}, to);
}

// Triangles share a corner where they meet at less than 50 degrees. Its light is taken a little inside each of them: the
// corner itself often lies hidden in a neighbouring part, and would blacken a whole face.
template <class Light> Mesh lightCorners(const std::vector<Facet>& facets, Light lightAt) {
    std::vector<Vec> light(facets.size() * 3);
    inParallel(facets.size(), [&](size_t i) {
        const Facet& facet = facets[i];
        // With 0.55 of a corner added below, the point lies 45 percent of the way to the
        // triangle's middle, and 8 mm off its face.
        const Vec normal = facet.Normal().Unit(), middle = (facet.at[0] + facet.at[1] + facet.at[2]) * 0.15f + normal * 0.008f;
        for (size_t n = 3 * i; n < 3 * i + 3; ++n)
            light[n] =
                facet.glows ? Vec{1.15f, 1.15f, 1.15f} : lightAt(facet.at[n % 3] * 0.55f + middle, normal, fraction(n % 987 * 0.618034f));
    });

    struct Shared {
        Vec at, color, normal, light;
        float weight = 0;
    };
    Mesh mesh;
    std::vector<Shared> corners;
    // Corners are looked up by exact place and a mix of the colour, so that parts of different
    // colours do not blend where they touch.
    std::map<std::array<float, 4>, std::vector<quint32>> known;
    for (size_t n = 0; n < light.size(); ++n) {
        const Facet& facet = facets[n / 3];
        const Vec p = facet.at[n % 3], normal = facet.Normal().Unit();
        auto& here = known[{p.x, p.y, p.z, facet.color.Dot({1, 3, 9})}];
        // 0.64 is the cosine of about 50 degrees. The comparison is with the normal of the
        // triangle that opened the corner, not with a mean.
        auto found = std::ranges::find_if(here, [&](quint32 i) { return corners[i].normal.Dot(normal) > 0.64f; });
        if (found == here.end()) found = here.insert(found, corners.size()), corners.push_back({p, facet.color, normal});
        // Larger triangles count more, but by the root only. The addend keeps the weight of one
        // without area above zero.
        const float weight = std::sqrt(facet.Normal().Length()) + 1e-6f;
        corners[*found].light += light[n] * weight, corners[*found].weight += weight;
        mesh.indices.push_back(*found);
    }
    // The mean can be taken only once all triangles have added their light.
    for (const Shared& corner : corners) {
        const Vec lit = toned(corner.color * corner.light * (1 / corner.weight));
        mesh.corners.push_back({{corner.at.x, corner.at.y, corner.at.z}, {lit.x, lit.y, lit.z}});
    }
    return mesh;
}
}

// Runs `work` once for each index below `count`, in no fixed order, and returns when all are done,
// as the threads join on leaving. Calls run at the same time, so each may write only to its own
// place, and none may throw, since an exception leaving a thread ends the program.
void inParallel(size_t count, const std::function<void(size_t)>& work) {
    std::atomic<size_t> next = 0;
    // hardware_concurrency() may answer 0, hence at least one thread. Declared after `next`, so
    // the threads are joined before the counter goes.
    std::vector<std::jthread> threads(std::clamp(std::thread::hardware_concurrency(), 1u, 8u));
    for (std::jthread& thread : threads)
        thread = std::jthread([&] {
            for (size_t i; (i = next++) < count;) work(i);
        });
}

BakedRoom bake(const Room& room) {
    const Lighting lighting(room);
    BakedRoom baked;
    bakeSurfaces(room.solids.surfaces, lighting, baked);
    std::vector<Facet> facets;
    for (const Facet& facet : room.solids.facets) addSplit(facet, facets);
    baked.furniture = lightCorners(facets, [&](Vec p, Vec normal, float shift) {
        // Light from above gives form to what the room lights evenly.
        return lighting.Soft(p, normal, shift) * (1.05f + 0.2f * normal.y) + lighting.Sun(p, normal) * 0.6f;
    });
    return baked;
}

// Rays are left out and surfaces become plain triangles in their paint's colour. At height 0 a
// face looking up gets 0.8, one along z 0.7 and one along x 0.5, so adjoining sides of a box stay
// distinct.
Mesh shaded(const Solids& solids) {
    std::vector<Facet> facets = solids.facets;
    for (const Surface& surface : solids.surfaces)
        for (const auto& [at] : surface.Triangles())
            facets.push_back({{{surface.frame(at[0]), surface.frame(at[1]), surface.frame(at[2])}}, surface.paint.Color()});
    return lightCorners(facets, [](Vec p, Vec normal, float) {
        return Vec{1, 0.97f, 0.92f} * (0.5f + 0.3f * normal.y + 0.2f * std::abs(normal.z) + 0.08f * p.y);
    });
}
}
