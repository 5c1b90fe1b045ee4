#pragma once
#include "framework/core/listeners.h"

namespace learning {

struct ModuleData {
    int lociGained = 0;
    int lociTotal = 0;
    int lessonsComplete = 0;
    int lessonsTotal = 0;

    bool operator==(const ModuleData&) const = default;
};

// What the list shows of a module.
struct ModuleState : ModuleData {
    mutable Signal<> OnUpdate;

    // The listeners are called only when anything changed.
    void UpdateModuleData(const ModuleData& data);
    void UpdateModuleDataWithoutNotify(const ModuleData& data) { ModuleData::operator=(data); }
};
}
