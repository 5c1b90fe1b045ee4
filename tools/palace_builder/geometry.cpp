/*
 * Tests points against convex outlines and cuts holes into them, always leaving convex parts.
 */
#include "tools/palace_builder/geometry.h"

namespace tools {
namespace {
float leftOf(Vec a, Vec b, Vec p) { return (b - a).Cross(p - a).z; }

// Clips to one side of a line. Values of 1 and -3 put the new corner a quarter of the way from p
// to q; a corner on the line is kept once.
Outline partLeftOf(Vec a, Vec b, const Outline& outline) {
    Outline part;
    for (size_t i = 0; i < outline.size(); ++i) {
        const Vec p = outline[i], q = outline[(i + 1) % outline.size()];
        const float atP = leftOf(a, b, p), atQ = leftOf(a, b, q);
        if (atP >= 0) part.push_back(p);
        if (atP * atQ < 0) part.push_back(p + (q - p) * (atP / (atP - atQ)));
    }
    return part;
}
}

bool holds(const std::vector<Outline>& outlines, Vec p) {
    return std::ranges::any_of(outlines, [p](const Outline& outline) {
        for (size_t i = 0; i < outline.size(); ++i)
            if (leftOf(outline[i], outline[(i + 1) % outline.size()], p) < -1e-6f) return false;
        return true;
    });
}

std::vector<Outline> without(const std::vector<Outline>& outlines, const Outline& hole) {
    std::vector<Outline> parts;
    for (Outline rest : outlines)
        for (size_t i = 0; i < hole.size(); ++i) {
            // Each edge of the hole slices off what lies outside it, and the last rest, the hole
            // itself, is dropped. A 2 by 2 hole amid a 4 by 4 square leaves areas of 4, 3, 3 and
            // 2.
            const Vec a = hole[i], b = hole[(i + 1) % hole.size()];
            const Outline outside = partLeftOf(b, a, rest);
            const Vec size = boundsOf({outside}).Size();
            if (size.x > 1e-3f && size.y > 1e-3f) parts.push_back(outside);
            rest = partLeftOf(a, b, rest);
        }
    return parts;
}
}
