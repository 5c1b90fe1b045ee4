#pragma once
#include <algorithm>
#include <memory>
#include <typeindex>
#include <unordered_map>
#include <unordered_set>
#include <vector>

namespace services {

// Instances of T and its subclasses for use over and over, kept apart by their exact type.
template <class T> class Pool {
public:
    template <std::derived_from<T> Instance = T> std::shared_ptr<Instance> Take(bool* isNew = nullptr) {
        auto& shelf = shelves[typeid(Instance)];
        if (isNew) *isNew = shelf.available.empty();
        if (shelf.available.empty()) shelf.available.push_back(Instantiate<Instance>());
        auto taken = std::static_pointer_cast<Instance>(shelf.available.back());
        shelf.available.pop_back();
        shelf.used.insert(taken);
        return taken;
    }

    // One that is not out of this pool is ignored.
    void Return(const std::shared_ptr<T>& instance) {
        if (!instance) return;
        auto& shelf = shelves[typeid(*instance)];
        if (shelf.used.erase(instance)) shelf.available.push_back(instance);
    }

    // A new one that the pool knows nothing of.
    template <class Instance = T> static std::shared_ptr<Instance> Instantiate() { return std::make_shared<Instance>(); }

    template <class Instance = T> std::size_t GetAvailableInstancesCount() { return shelves[typeid(Instance)].available.size(); }
    template <class Instance = T> std::size_t GetUsedInstancesCount() { return shelves[typeid(Instance)].used.size(); }

private:
    struct Shelf {
        std::vector<std::shared_ptr<T>> available;
        std::unordered_set<std::shared_ptr<T>> used;
    };
    std::unordered_map<std::type_index, Shelf> shelves;
};
}
