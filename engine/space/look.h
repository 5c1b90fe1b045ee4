#pragma once
#include <QSizeF>
#include <array>
#include <cstdint>
#include <memory>
#include <vector>
#include "engine/canvas/color.h"
#include "engine/canvas/image.h"

// Triangles in a node's own space.
struct Mesh {
    struct Vertex {
        std::array<float, 3> position{};
        std::array<float, 3> color{1, 1, 1}; // linear; may be above 1
        std::array<float, 2> uv{};           // in the picture, from its top left corner
    };
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices; // three a triangle
};

// What a node shows, unlit: the colours of the corners, times the picture, times the tint, whose alpha is its opacity.
struct Look {
    // Either triangles...
    std::shared_ptr<const Mesh> mesh;
    // ...or a card of this size in metres: a rectangle around the node's origin, whose picture may have clear parts and
    // reads right from the node's +z.
    QSizeF size;
    Image picture;
    Color tint;
    bool turnsToCamera = false; // about the vertical axis, whatever the node's rotation
    bool inFront = false;       // is seen through walls
    QString text;               // what the picture says, when it is a label

    explicit operator bool() const { return mesh || !size.isEmpty(); }
};
