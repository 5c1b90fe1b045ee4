#pragma once
#include <QImage>
#include <functional>
#include "records/palace_scene/mesh.h"
#include "tools/palace_builder/house.h"

namespace tools {
using records::scene::Mesh;

struct BakedRoom {
    Mesh shell, furniture;
    QImage picture; // the shell's
};

// The same solids give the same bytes, on any number of threads.
BakedRoom bake(const Room& room);
// For what moves, and so belongs to no room's light.
Mesh shaded(const Solids& solids);

void inParallel(size_t count, const std::function<void(size_t)>& work);
}
