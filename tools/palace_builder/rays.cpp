/*
 * Finds the nearest triangle on a ray, or whether there is one at all, through a tree of boxes.
 * Split reorders the entries in place, so that a leaf is a run of neighbouring entries, while an
 * inner branch has a count of zero and points to two adjacent branches. Cast walks this tree for
 * both questions and differs only in whether it stops at the first hit it comes upon. It changes
 * nothing in the object, so threads may share one.
 */
#include "tools/palace_builder/rays.h"

namespace tools {
namespace {
constexpr int deepestBranch = 60;

// Half the real surface, which is enough for comparing costs. An empty box has no meaningful size
// and counts as 0.
float surfaceOf(const Bounds& bounds) {
    const Vec d = bounds.Size();
    return bounds.IsEmpty() ? 0 : d.x * d.y + d.y * d.z + d.z * d.x;
}
}

Rays::Rays(const std::vector<Triangle>& triangles) : branches(1) {
    for (const auto& [at] : triangles) {
        Bounds bounds;
        // The margin gives thickness to the box of a triangle that lies flat along an axis.
        for (Vec p : at) bounds.Take(p + Vec{1e-4f, 1e-4f, 1e-4f}), bounds.Take(p - Vec{1e-4f, 1e-4f, 1e-4f});
        // The index remembers the place in the caller's list, which Split's reordering would
        // otherwise lose.
        entries.push_back({at[0], at[1] - at[0], at[2] - at[0], bounds, int(entries.size())});
    }
    Split(0, 0, entries.size(), 0);
}

// Of some cuts along each axis, takes the one whose halves have the least surface for their triangles.
void Rays::Split(int branch, int first, int count, int depth) {
    const auto begin = entries.begin() + first, end = begin + count;
    Bounds all, middles;
    for (auto entry = begin; entry != end; ++entry) all.Take(entry->bounds), middles.Take(entry->bounds.Middle());
    // A leaf until a cut is found, and it stays one if none is.
    branches[branch] = {all, first, count};
    if (count <= 3 || depth == deepestBranch) return;

    constexpr int bins = 16;
    const auto binOf = [&](const Entry& entry, int axis) {
        // The tiny addend avoids dividing by zero when all middles agree on an axis. The highest
        // middle can come out at 16 and is put into bin 15.
        return std::min(bins - 1, int((entry.bounds.Middle() - middles.low)[axis] / (middles.Size()[axis] + 1e-9f) * bins));
    };
    float least = HUGE_VALF;
    int bestAxis = -1, bestCut = 0;
    for (int axis = 0; axis < 3; ++axis) {
        Branch binned[bins];
        for (auto entry = begin; entry != end; ++entry) {
            Branch& bin = binned[binOf(*entry, axis)];
            bin.bounds.Take(entry->bounds), ++bin.count;
        }
        for (int cut = 1; cut < bins; ++cut) {
            Branch halves[2];
            for (int i = 0; i < bins; ++i) halves[i >= cut].bounds.Take(binned[i].bounds), halves[i >= cut].count += binned[i].count;
            const float cost = surfaceOf(halves[0].bounds) * halves[0].count + surfaceOf(halves[1].bounds) * halves[1].count;
            if (halves[0].count && halves[1].count && cost < least) least = cost, bestAxis = axis, bestCut = cut;
        }
    }
    // No cut had entries on both sides, as when all middles coincide. The branch stays a leaf,
    // however many entries it has.
    if (bestAxis < 0) return;

    // The same bins as in the counting decide here, so neither side comes out empty.
    const int left = std::partition(begin, end, [&](const Entry& entry) { return binOf(entry, bestAxis) < bestCut; }) - begin;
    const int child = branches.size();
    // Resizing may move the branches, so they are reached by number and no reference is held
    // across it.
    branches.resize(child + 2);
    branches[branch] = {all, child, 0};
    Split(child, first, left, depth + 1);
    Split(child + 1, first + left, count - left, depth + 1);
}

template <bool any> Rays::Hit Rays::Cast(Vec from, Vec way, float reach) const {
    const Vec inverse{1 / (way.x + 1e-12f), 1 / (way.y + 1e-12f), 1 / (way.z + 1e-12f)};
    Hit hit{.distance = reach};
    // Going down a level takes one branch off and puts two on, so at level 60 at most 61 wait.
    int waiting[deepestBranch + 2];
    waiting[0] = 0;
    // Without entries the root has a count of zero and would pass for an inner branch, so the walk
    // does not begin.
    for (int top = !entries.empty(); top > 0;) {
        const Branch& branch = branches[waiting[--top]];
        const Vec a = (branch.bounds.low - from) * inverse, b = (branch.bounds.high - from) * inverse, in = a.Least(b), out = a.Most(b);
        // The ray is inside the box from its last entry to its first exit. As hit.distance shrinks
        // with each nearer hit, boxes beyond it are skipped.
        if (std::max(std::max(in.x, in.y), std::max(in.z, 0.f)) > std::min(std::min(out.x, out.y), std::min(out.z, hit.distance))) continue;
        if (!branch.count) waiting[top++] = branch.first, waiting[top++] = branch.first + 1;
        for (int i = 0; i < branch.count; ++i) {
            const Entry& entry = entries[branch.first + i];
            const Vec s = from - entry.corner, p = way.Cross(entry.edge2), q = s.Cross(entry.edge1);
            const float f = 1 / entry.edge1.Dot(p), u = f * s.Dot(p), v = f * way.Dot(q), distance = f * entry.edge2.Dot(q);
            // Written as a negation so that NaN, which a ray parallel to the triangle can give, is
            // rejected too. The slack on u and v closes cracks along shared edges, and the least
            // distance keeps a ray from meeting the surface it starts on.
            if (!(u >= -1e-5f && v >= -1e-5f && u + v <= 1.00001f && distance > 0.002f && distance < hit.distance)) continue;
            hit = {entry.index, distance, u, v};
            if (any) return hit;
        }
    }
    return hit;
}

bool Rays::AreStopped(Vec from, Vec way, float reach) const { return Cast<true>(from, way, reach).triangle >= 0; }

std::optional<Rays::Hit> Rays::First(Vec from, Vec way, float reach) const {
    const Hit hit = Cast<false>(from, way, reach);
    return hit.triangle < 0 ? std::nullopt : std::optional(hit);
}
}
