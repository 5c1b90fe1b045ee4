#pragma once
#include <optional>
#include "tools/palace_builder/geometry.h"

namespace tools {
// Triangles in a tree of boxes, for rays to meet.
class Rays {
public:
    struct Hit {
        int triangle = -1; // as they were given
        float distance = 0, u = 0, v = 0;
    };

    explicit Rays(const std::vector<Triangle>& triangles);
    bool AreStopped(Vec from, Vec way, float reach) const;
    std::optional<Hit> First(Vec from, Vec way, float reach) const;

private:
    struct Entry {
        Vec corner, edge1, edge2;
        Bounds bounds;
        int index;
    };
    struct Branch {
        Bounds bounds;
        int first = 0, count = 0; // its entries, or with none its two branches
    };
    void Split(int branch, int first, int count, int depth);
    template <bool any> Hit Cast(Vec from, Vec way, float reach) const;

    std::vector<Entry> entries;
    std::vector<Branch> branches;
};
}
