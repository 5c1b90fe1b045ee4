#pragma once
#include "tools/palace_builder/paint.h"
#include "tools/palace_builder/plan.h"

namespace tools {
// Flat, with its light in a picture. It lies in its frame's x and y and is seen from its +z.
struct Surface {
    Frame frame;
    std::vector<Outline> outlines;
    Paint paint;
    std::optional<Paint> dado; // over the paint, up to its height
    float dadoHeight = 0;
    bool isOpening = false; // daylight and the sun come through it

    std::vector<Triangle> Triangles() const; // in its frame
};

// With its light at its corners.
struct Facet : Triangle {
    Vec color;
    float glows = 0;
};

struct Lamp {
    Vec at, color;
};

// All that there is to see in a room, or of something that moves.
struct Solids {
    std::vector<Surface> surfaces;
    std::vector<Facet> facets;
    std::vector<Lamp> lamps;

    // Each stands on its frame's origin.
    void AddBox(const Frame& frame, Vec size, const Paint& paint) { AddBox(frame, size, paint, paint, paint); }
    void AddBox(const Frame& frame, Vec size, const Paint& sides, const Paint& top, const Paint& front);
    // Radius and height of each ring, from below; the bands between them take the paint's colours in turn.
    void AddLathe(const Frame& frame, const std::vector<Numbers>& rings, int sides, const Paint& paint);
    void AddModel(const Frame& frame, const QString& file, const std::vector<QString>& paints);
    void Add(const Solids& other, const Frame& frame);

    std::vector<Triangle> Triangles(bool withGlowing = true) const;
    Bounds Extent() const;
};
}
