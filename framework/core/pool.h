#pragma once
#include <concepts>
#include <typeindex>
#include <unordered_map>
#include <vector>
#include "framework/core/object.h"

// Instances of T and its subclasses for use over and over, kept apart by their exact class; the last one returned is the
// next one taken. It neither sets them up nor clears them, and allocates only for a new one.
template <class T> class Pool {
public:
    template <std::derived_from<T> Instance = T> std::shared_ptr<Instance> Take(bool* isNewInstance = nullptr) {
        return std::static_pointer_cast<Instance>(Take(typeid(Instance), &Instantiate<Instance>, isNewInstance));
    }

    // For a class that is known only at run time; `make` gives a new one of it.
    template <std::invocable F> std::shared_ptr<T> Take(const std::type_info& instanceType, F make, bool* isNewInstance = nullptr) {
        auto& shelf = shelves[instanceType];
        if (isNewInstance) *isNewInstance = shelf.available.empty();
        if (shelf.available.empty()) shelf.available.push_back(make());
        auto taken = std::move(shelf.available.back());
        shelf.available.pop_back();
        shelf.isInUse[taken] = true;
        return taken;
    }

    // One that is not out of this pool is ignored.
    void Return(const std::shared_ptr<T>& instance) {
        auto shelf = instance ? shelves.find(typeid(*instance)) : shelves.end();
        if (shelf == shelves.end()) return;
        auto& [available, isInUse] = shelf->second;
        if (auto own = isInUse.find(instance); own != isInUse.end() && std::exchange(own->second, false)) available.push_back(instance);
    }

    // A new one that the pool knows nothing of.
    template <class Instance = T> static std::shared_ptr<Instance> Instantiate() {
        if constexpr (std::derived_from<Instance, Object>)
            return Make<Instance>();
        else
            return std::make_shared<Instance>();
    }

    template <class Instance = T> std::size_t GetAvailableInstancesCount(const std::type_info& instanceType = typeid(Instance)) const {
        auto shelf = shelves.find(instanceType);
        return shelf == shelves.end() ? 0 : shelf->second.available.size();
    }

    template <class Instance = T> std::size_t GetUsedInstancesCount(const std::type_info& instanceType = typeid(Instance)) const {
        auto shelf = shelves.find(instanceType);
        return shelf == shelves.end() ? 0 : shelf->second.isInUse.size() - shelf->second.available.size();
    }

private:
    struct Shelf {
        std::vector<std::shared_ptr<T>> available;
        std::unordered_map<std::shared_ptr<T>, bool> isInUse; // of every one that was made
    };

    std::unordered_map<std::type_index, Shelf> shelves;
};
