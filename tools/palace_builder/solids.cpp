/*
 * Gathers geometry of two kinds: surfaces, which are flat outlines with a paint and a frame of
 * their own, and facets, which are single triangles with a fixed colour. Boxes become surfaces,
 * while lathes and models become facets. Add copies another collection through a frame, and
 * Triangles brings both kinds into one list, from which Extent measures.
 */
#include "tools/palace_builder/solids.h"

namespace tools {
// A fan around the first corner, so five corners give three triangles and fewer than three give
// none. It fits convex outlines.
std::vector<Triangle> Surface::Triangles() const {
    std::vector<Triangle> all;
    for (const Outline& outline : outlines)
        for (size_t i = 2; i < outline.size(); ++i) all.push_back({{outline[0], outline[i - 1], outline[i]}});
    return all;
}

void Solids::AddBox(const Frame& frame, Vec size, const Paint& sides, const Paint& top, const Paint& front) {
    const auto add = [&](float heading, float tilt, float width, float height, float depth, const Paint& paint) {
        // Starts at the middle of the box, turns towards the side, goes out to it and then to its
        // lower left corner, where the rectangle begins.
        const Frame side = frame.Moved({0, size.y / 2, 0}).Turned(heading, tilt).Moved({-width / 2, -height / 2, depth / 2});
        // A scale in the frame moves into the rectangle, so that a surface is measured in real
        // lengths: a width of 1.5 under a scale of 2 becomes 3.
        const Frame unscaled{side.origin, side.x.Unit(), side.y.Unit(), side.z.Unit()};
        surfaces.push_back({unscaled, {rectangle(0, 0, width * side.x.Length(), height * side.y.Length())}, paint});
    };
    add(0, 0, size.x, size.y, size.z, front);
    add(180, 0, size.x, size.y, size.z, sides);
    // After a quarter turn a side is as wide as the box is deep, and lies half the box's width
    // from the middle, so x and z change places.
    for (float heading : {-90, 90}) add(heading, 0, size.z, size.y, size.x, sides);
    add(0, -90, size.x, size.z, size.y, top);
    add(0, 90, size.x, size.z, size.y, sides);
}

// A ring is a radius and a height. Each pair of neighbouring rings is joined by a band, and the
// bands take the paint's colours in turn, of which there must be at least one.
void Solids::AddLathe(const Frame& frame, const std::vector<Numbers>& rings, int sides, const Paint& paint) {
    const auto at = [&](size_t ring, int side) {
        // Half a step of turn puts flats, not edges, towards the axes when there are four sides.
        // The remainder makes the last corner exactly the first, so the band closes without a
        // crack.
        return frame.Turned(360.f * (side % sides + 0.5f) / sides)({0, numberOf(rings[ring], 1), numberOf(rings[ring], 0)});
    };
    for (size_t ring = 1; ring < rings.size(); ++ring) {
        const Vec color = Paint(paint.colors[(ring - 1) % paint.colors.size()]).Color();
        for (int side = 0; side < sides; ++side) {
            const Vec a = at(ring - 1, side), b = at(ring - 1, side + 1), c = at(ring, side + 1), d = at(ring, side);
            for (const Triangle& triangle : {Triangle{{a, b, c}}, Triangle{{a, c, d}}})
                if (triangle.Normal().Length() > 1e-9f) facets.push_back({triangle, color, float(paint.glows)});
        }
    }
}

// Reads the lines of an OBJ file that name a material, a corner or a face, and skips the rest.
// Corners have to come before the faces that use them.
void Solids::AddModel(const Frame& frame, const QString& file, const std::vector<QString>& paints) {
    std::vector<Vec> corners;
    Facet facet;
    size_t part = 0;
    for (const QByteArray& line : readFile(file).split('\n')) {
        const QByteArrayList words = line.split(' ');
        if (words[0] == "usemtl") {
            // Paints go by the order of the materials in the file. Where one is missing or empty,
            // the material's own name is read as the paint.
            const Paint paint(part < paints.size() && !paints[part].isEmpty() ? paints[part] : QString(words.value(1)));
            facet.color = paint.Color(), facet.glows = paint.glows;
            ++part;
        } else if (words[0] == "v") {
            corners.push_back(frame({words.value(1).toFloat(), words.value(2).toFloat(), words.value(3).toFloat()}));
        } else if (words[0] == "f") {
            // Numbers in the file start at 1. Only three plain numbers are read, so faces have to
            // be triangles, and a form such as 1/1/1 is read as 0 and makes at() throw.
            for (int i = 0; i < 3; ++i) facet.at[i] = corners.at(words.value(i + 1).toInt() - 1);
            facets.push_back(facet);
        }
    }
}

void Solids::Add(const Solids& other, const Frame& frame) {
    // A surface stays in its own coordinates and only its frame is changed, whereas the corners of
    // facets are moved themselves.
    for (const Surface& surface : other.surfaces) surfaces.emplace_back(surface).frame = frame * surface.frame;
    for (const Facet& facet : other.facets)
        for (Vec& corner : facets.emplace_back(facet).at) corner = frame(corner);
    for (const Lamp& lamp : other.lamps) lamps.push_back({frame(lamp.at), lamp.color});
}

std::vector<Triangle> Solids::Triangles(bool withGlowing) const {
    std::vector<Triangle> all;
    for (const Surface& surface : surfaces)
        if (withGlowing || !surface.paint.glows)
            for (const auto& [at] : surface.Triangles())
                all.push_back({{surface.frame(at[0]), surface.frame(at[1]), surface.frame(at[2])}});
    for (const Facet& facet : facets)
        if (withGlowing || !facet.glows) all.push_back(facet);
    return all;
}

// Stays empty when there are no triangles, by which callers tell that a locus has no holder or a
// thing no body.
Bounds Solids::Extent() const {
    Bounds bounds;
    for (const Triangle& triangle : Triangles())
        for (Vec corner : triangle.at) bounds.Take(corner);
    return bounds;
}
}
