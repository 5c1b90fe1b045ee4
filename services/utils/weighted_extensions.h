#pragma once
#include <span>
#include <vector>

namespace services {

template <class T>
concept IWeighted = requires(const T& item) {
    int{item.Weight};
};

// Random choice in proportion to weights. When all are 0, the first is chosen.
struct WeightedExtensions {
    // -1 when there are none.
    static int RandomIndexByWeights(std::span<const int> weights);

    // Throws std::out_of_range when there are none.
    template <IWeighted T> static T RandomByWeights(const std::vector<T>& items) {
        std::vector<int> weights;
        for (auto& item : items) weights.push_back(item.Weight);
        return items.at(RandomIndexByWeights(weights));
    }
};
}
