#include "learning/curriculum/view/micro_lessons_screen.h"
#include <QDeadlineTimer>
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
        return *nodes[used++]->GetAwake<Card>();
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

int MicroLessonsScreenView::LayOutCards(const ModuleInfos& modules, int from) {
    const QDeadlineTimer shareOfAFrame(std::chrono::milliseconds(4), Qt::PreciseTimer);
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

    const auto cardsBefore = contentContainer->Children().size();
    const auto mustRest = [&] { return contentContainer->Children().size() > cardsBefore && shareOfAFrame.hasExpired(); };
    int position = 0;
    for (; position < std::ssize(modules) && !mustRest(); ++position) {
        const auto& module = *modules[position];
        auto& card = takeCard(module.ModuleType);
        if (position < from) continue;
        card.Activate();
        card.SetModuleInfo(module);
        card.Card().MoveTo(*contentContainer, position);
    }
    tests.HideTheRest();
    regulars.HideTheRest();
    singles.HideTheRest();
    return position;
}

void MicroLessonsScreenView::ShowLesson(const records::ModuleInfo& module, int lessonId) {
    ModuleRegularView* shown = nullptr;
    for (auto* child : contentContainer->Children()) {
        auto* card = child->Get<ModuleRegularView>();
        if (!card) continue;
        card->SetOpen(card->ModuleInfo() == &module);
        if (card->ModuleInfo() == &module) shown = card;
    }
    if (!shown) return;
    auto& list = *microLessonsContainer;
    list.LayOut();
    list.SetScrollPosition(shown->Number() > 1 ? list.Extent() : 0); // the first stays under the list's title
    list.SetScrollPosition(list.PositionToShow(shown->Card()));
    if (const auto* item = shown->ItemOf(lessonId)) list.SetScrollPosition(list.PositionToShow(*item, 42));
}

void MicroLessonsScreenMediator::OnViewStart() {
    EventMap->Map(LessonsStatesEvent::Updated, this, &MicroLessonsScreenMediator::Redraw);
    for (const auto* module : ModulesController->GetListedModules()) moduleIds.push_back(module->id);
    Redraw();
}

void MicroLessonsScreenMediator::Redraw() {
    laidOut = 0;
    if (hasCards) return LayOutMore();
    AsyncResolver->Resolve({this, &MicroLessonsScreenMediator::LayOutMore}, true); // this frame has made the screen
}

// The modules are looked up anew: the user may have left meanwhile.
void MicroLessonsScreenMediator::LayOutMore() {
    const auto modules = ModulesController->GetModuleInfos(moduleIds);
    laidOut = View->LayOutCards(modules, laidOut);
    hasCards = laidOut == std::ssize(modules);
    if (!hasCards) AsyncResolver->Resolve({this, &MicroLessonsScreenMediator::LayOutMore}, true);
    ShowNextLesson();
}

// Whenever it is another one than before. Until then the list stays as the user has left it.
void MicroLessonsScreenMediator::ShowNextLesson() {
    const auto* module = ModulesController->TryGetNextAvailableModule();
    const auto* lesson = module ? ModulesController->GetModuleFirstUncompletedLesson(*module) : nullptr;
    if (!lesson || lesson->Id == shownLessonId) return;
    View->ShowLesson(*module, lesson->Id);
    if (hasCards) shownLessonId = lesson->Id;
}
}
