/*
 * Ties a card to its module and draws the parts that cards have in common. SetModuleInfo has to
 * come before DrawFrame, which follows the stored pointer without a check for null.
 */
#include "learning/curriculum/view/module_view_base.h"
#include "engine/format.h"
#include "framework/core/enum_name.h"

namespace learning {

void ModuleViewBase::SetModuleInfo(const records::ModuleInfo& module) {
    // Only the address is kept, so the record must live as long as the card uses it.
    moduleInfo = &module;
    Card().SetProperty("name", Format("{0}: {1} ({2})", enumName<records::ModuleType, 4>(module.ModuleType), module.title, module.id));
    Dispatch(OnModuleInfoSet);
}

void ModuleViewBase::DrawFrame(bool isDevMode) {
    using enum records::ModuleStatus;
    Card().SetProperty("title", moduleInfo->userTitle);
    Card().SetProperty("devMode", isDevMode && moduleInfo->ModuleStatus != ACTIVE);
    // An INACTIVE module has a card in developer mode only, and there it also bears the mark set
    // above.
    Node().SetActive(isDevMode || moduleInfo->ModuleStatus != INACTIVE);
}
}
