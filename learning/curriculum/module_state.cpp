/*
 * Stores a module's new totals before it signals, so listeners read the new values, and equal data
 * signals nothing.
 */
#include "learning/curriculum/module_state.h"

namespace learning {

void ModuleState::UpdateModuleData(const ModuleData& data) {
    if (data == *this) return;
    UpdateModuleDataWithoutNotify(data);
    OnUpdate();
}
}
