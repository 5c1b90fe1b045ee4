#include "learning/curriculum/view/micro_lessons_screen.h"
#include "learning/curriculum/internal/module_pictures.h"
#include "learning/curriculum/view/module_regular.h"
#include "learning/curriculum/view/module_single_lesson.h"
#include "learning/curriculum/view/module_test_card.h"
#include "ui/reuse_children.h"

namespace learning {
namespace {

// Hands out the cards of one kind that lie in the list, in their order, and then new ones.
template <class Card> class ModuleCardPool {
public:
    ModuleCardPool(Panel& container, const char* name) : list(container), templateName(name) {
        for (auto* child : list.Children())
            if (child->Get<Card>()) nodes.push_back(child);
    }

    Card& Take() {
        if (used == nodes.size()) nodes.push_back(&ui::makeChild(list, templateName));
        auto& card = *nodes[used++]->GetAwake<Card>();
        card.Activate();
        return card;
    }

    int Used() const { return int(used); }

    void HideTheRest() {
        for (auto i = used; i < nodes.size(); ++i) nodes[i]->SetActive(false);
    }

private:
    Panel& list;
    const char* templateName;
    std::vector<SceneNode*> nodes;
    std::size_t used = 0;
};
}

void MicroLessonsScreenView::SetLoading(bool isLoading) {
    loadingContainer->SetActive(isLoading);
    microLessonsContainer->SetActive(!isLoading);
}

void MicroLessonsScreenView::LayOutCards(const ModuleInfos& modules, const services::StorageRequestResults<Image>& images) {
    ModuleCardPool<ModuleTestView> tests(*contentContainer, "ModuleTest");
    ModuleCardPool<ModuleRegularView> regulars(*contentContainer, "ModuleRegular");
    ModuleCardPool<ModuleSingleLessonView> singles(*contentContainer, "ModuleSingleLesson");
    const auto takeCard = [&](records::ModuleType kind) -> ModuleViewBase& {
        if (kind == records::ModuleType::TEST) return tests.Take();
        if (kind == records::ModuleType::SINGLE_LESSON) return singles.Take();
        auto& card = regulars.Take();
        card.SetNumber(regulars.Used());
        return card;
    };

    int position = 0;
    for (const auto* module : modules) {
        auto& card = takeCard(module->ModuleType);
        if (const auto image = images.find(module->imageUrl); image != images.end()) card.SetImage(image->second.result);
        card.SetModuleInfo(*module);
        card.Card().MoveTo(*contentContainer, position++);
    }
    tests.HideTheRest();
    regulars.HideTheRest();
    singles.HideTheRest();
}

void MicroLessonsScreenView::Expand(const records::ModuleInfo& module) {
    for (auto* child : contentContainer->Children())
        if (auto* card = child->Get<ModuleRegularView>(); card && card->ModuleInfo() == &module) card->Expand();
}

void MicroLessonsScreenMediator::OnViewStart() {
    EventMap->Map(LessonsStatesEvent::Updated, this, &MicroLessonsScreenMediator::Redraw);
    for (const auto* module : ModulesController->GetListedModules()) moduleIds.push_back(module->id);

    if (ModulesController->IsAssetsLoaded()) return Redraw();
    View->SetLoading(true);
    EventMap->MapOnce(ModulesEvent::AssetsLoaded, this, &MicroLessonsScreenMediator::Redraw);
    if (!ModulesController->IsAssetsLoading()) ModulesController->LoadAssets();
}

void MicroLessonsScreenMediator::Redraw() {
    View->SetLoading(true);
    const auto urls = pictureUrlsOf(ModulesController->GetModuleInfos(moduleIds));
    StorageController->Get<Image>(urls, {this, &MicroLessonsScreenMediator::OnImages});
}

// The modules are looked up anew: the user may have left while the pictures came.
void MicroLessonsScreenMediator::OnImages(const services::StorageRequestResults<Image>& images) {
    View->LayOutCards(ModulesController->GetModuleInfos(moduleIds), images);
    const bool isFirstTime = !std::exchange(hasCards, true);
    if (const auto* next = ModulesController->TryGetNextAvailableModule(); next && isFirstTime) View->Expand(*next);
    View->SetLoading(false);
}
}
