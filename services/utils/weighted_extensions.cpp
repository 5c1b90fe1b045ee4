/*
 * Picks an index at random, in proportion to integer weights.
 */
#include "services/utils/weighted_extensions.h"
#include "engine/device/chance.h"

namespace services {

int WeightedExtensions::RandomIndexByWeights(std::span<const int> weights) {
    if (weights.empty()) return -1;
    std::vector<int> shares;
    // A negative weight counts as 0: {-5, 3} becomes {0, 3}.
    for (int weight : weights) shares.push_back(std::max(weight, 0));
    if (std::ranges::max(shares) == 0) return 0;
    return Chance::ByWeight(shares);
}
}
