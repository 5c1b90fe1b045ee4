#pragma once
#include <QByteArray>
#include <array>
#include <vector>

namespace records::scene {
// Triangles with colours at their corners. Seen from the front, a triangle's corners run against the clock.
// In a file: "QVM1", the numbers of corners and of indices, the corners, the indices; all little-endian.
struct Mesh {
    struct Corner {
        std::array<float, 3> at{};
        std::array<float, 3> color{1, 1, 1}; // linear, from 0 to `brightest`
        std::array<float, 2> uv{};           // in the model's picture, from its top left (0, 0) to (1, 1)
    };
    static constexpr float brightest = 4;

    std::vector<Corner> corners;
    std::vector<quint32> indices; // three for a triangle

    // Throws RecordException unless there are triangles, every index names a corner, and every corner has a place.
    static Mesh Read(const QByteArray& file);
    QByteArray Write() const;
};
}
