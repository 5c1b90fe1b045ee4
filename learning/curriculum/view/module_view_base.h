#pragma once
#include "engine_layer/view.h"
#include "records/lessons/curriculum.h"

namespace learning {

// A card of the lessons list. Its template is a ModuleCard.
class ModuleViewBase : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> OnModuleInfoSet{type<ModuleViewBase>, "OnModuleInfoSet"};

    const records::ModuleInfo* ModuleInfo() const { return moduleInfo; }
    void SetModuleInfo(const records::ModuleInfo& module);
    void Activate() { Node().SetActive(true); }
    void Deactivate() { Node().SetActive(false); }
    Panel& Card() const { return dynamic_cast<Panel&>(Node()); }

protected:
    // The title, the developers' mark, and whether the card is there at all.
    void DrawFrame(bool isDevMode);
    bool IsComingSoon() const { return moduleInfo->ModuleStatus == records::ModuleStatus::COMING_SOON; }

private:
    const records::ModuleInfo* moduleInfo = nullptr;
};
}
