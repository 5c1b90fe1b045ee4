#include "learning/curriculum/view/micro_lessons_screen.h"
#include "learning/curriculum/view/module_regular.h"
#include "ui/reuse_children.h"

namespace learning {

// Each card that comes may move the list. Until it stands where it stays it waits far outside, where it is drawn already: the
// first picture of it takes a while.
void MicroLessonsScreenView::PostConstruct() { microLessonsContainer->SetOffset({0, 10000}); }

void MicroLessonsScreenView::BeginCards() {
    for (auto& [type, kind] : cardKinds) kind.used = 0;
}

void MicroLessonsScreenView::LayOutCard(const records::ModuleInfo& module, int position) {
    auto& [templateName, cards, used] = cardKinds.at(module.ModuleType);
    if (used == cards.size()) cards.push_back(ui::makeChild(*contentContainer, templateName).GetAwake<ModuleViewBase>());
    auto& card = *cards[used++];
    if (auto* regular = dynamic_cast<ModuleRegularView*>(&card)) regular->SetNumber(int(used));
    card.Activate();
    card.SetModuleInfo(module);
    card.Card().MoveTo(*contentContainer, position);
}

void MicroLessonsScreenView::HideOtherCards() {
    for (auto& [type, kind] : cardKinds)
        for (auto i = kind.used; i < kind.cards.size(); ++i) kind.cards[i]->Deactivate();
    microLessonsContainer->SetOffset({});
}

void MicroLessonsScreenView::ShowLesson(const records::ModuleInfo& module, int lessonId, const records::ModuleInfo& first) {
    ModuleRegularView* shown = nullptr;
    const ModuleViewBase* top = nullptr;
    for (auto* child : contentContainer->Children()) {
        if (const auto* any = child->Get<ModuleViewBase>(); any && any->ModuleInfo() == &first) top = any;
        auto* card = child->Get<ModuleRegularView>();
        if (!card) continue;
        card->SetOpen(card->ModuleInfo() == &module);
        if (card->ModuleInfo() == &module) shown = card;
    }
    if (!shown) return;
    auto& list = *microLessonsContainer;
    list.LayOut();
    list.SetScrollPosition(shown->Number() > 1 ? list.Extent() : 0); // the first stays under the list's title
    list.SetScrollPosition(list.PositionToShow(top ? top->Card() : shown->Card()));
    if (const auto* item = shown->ItemOf(lessonId)) list.SetScrollPosition(list.PositionToShow(*item, 42));
    if (list.ScrollPosition() < list.Extent()) list.SetOffset({}); // at its end it would move on with the next card
}

void MicroLessonsScreenMediator::OnViewStart() {
    EventMap->Map(LessonsStatesEvent::Updated, this, &MicroLessonsScreenMediator::Redraw);
    for (const auto* module : ModulesController->GetListedModules()) moduleIds.push_back(module->id);
    Redraw();
}

void MicroLessonsScreenMediator::Redraw() {
    Routines::Now().StopAll(*this);
    Routines::Now().Start(*this, [this] { return LayOutCards(); });
}

// New ones take a while, and so does opening one. There is time while the page slides in, and once the list is seen, but nobody
// looks at an empty page. The modules are looked up anew each time: the user may have left meanwhile.
Routine MicroLessonsScreenMediator::LayOutCards() {
    const auto hasTime = [this] { return View->ShowsList() || !ScreensController->CheckScreenIsOnTop(*View); };
    View->BeginCards();
    if (!hasCards && hasTime()) co_await NextFrame(); // this one has made the screen
    int position = 0;
    for (const int id : moduleIds) {
        if (const auto* module = ModulesController->GetModuleInfo(id)) View->LayOutCard(*module, position++);
        if (hasCards) continue;
        if (hasTime()) co_await SpareTime();
        ShowNextLesson();
        if (hasTime()) co_await SpareTime();
    }
    View->HideOtherCards();
    hasCards = true;
    ShowNextLesson();
}

// Whenever it is another one than before. Until then the list stays as the user has left it.
void MicroLessonsScreenMediator::ShowNextLesson() {
    const auto* module = ModulesController->TryGetNextAvailableModule();
    if (!module) { // what is left waits for a test
        const auto active = ModulesController->GetActiveModules();
        const auto left = std::ranges::find_if(active, [this](const auto* one) {
            return one->ModuleType == records::ModuleType::REGULAR && !ModulesController->CheckModuleCompleted(*one);
        });
        if (left != active.end()) module = *left;
    }
    const auto* lesson = module ? ModulesController->GetModuleFirstUncompletedLesson(*module) : nullptr;
    if (!lesson || lesson->Id == shownLessonId) return;
    View->ShowLesson(*module, lesson->Id, WaitingTestOr(*module));
    if (hasCards) shownLessonId = lesson->Id;
}

// A test that has opened right before the next module would lie out of sight above it.
const records::ModuleInfo& MicroLessonsScreenMediator::WaitingTestOr(const records::ModuleInfo& next) const {
    const auto open = ModulesController->GetAvailableModules();
    const auto place = std::ranges::lower_bound(open, &next); // or where it would stand, if it waits for that test
    if (place == open.begin()) return next;
    const auto& before = **std::prev(place);
    const bool waits = before.ModuleType == records::ModuleType::TEST && !ModulesController->IsPreTest(before) &&
                       !ModulesController->CheckModuleCompleted(before);
    return waits ? before : next;
}
}
