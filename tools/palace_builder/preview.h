#pragma once
#include "tools/palace_builder/bake.h"

namespace tools {
// The room as it is seen on coming in, with its doors shut. `pictures` are those of its loci, in their order.
QImage preview(const Room& room, const BakedRoom& baked, const Solids& doors, const std::vector<QImage>& pictures);
}
