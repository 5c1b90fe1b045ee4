/*
 * Draws a module's card and makes its lesson rows when it first opens. The mediator's Bind hands
 * over the visible lessons and its Draw fills the header; the view just keeps the lessons until
 * the toggle starts to open, by a press or through SetOpen. From then on wasOpened stays true, and
 * a new list of lessons is laid out at once.
 */
#include "learning/curriculum/view/module_regular.h"
#include "learning/curriculum/view/module_regular_lesson.h"
#include "ui/reuse_children.h"

namespace learning {

void ModuleRegularView::SetLessons(Lessons visible) {
    lessons = std::move(visible);
    // A card that was never opened has no rows to refresh, and OnScaleStart will use the stored
    // list.
    if (wasOpened) LayOutLessons();
}

void ModuleRegularView::DrawHeader(const ModuleState& state, const QString& blockers, bool isDevMode) {
    imageMain->Show(ModuleInfo()->imageUrl);
    Card().SetProperty("comingSoon", IsComingSoon());
    Card().SetProperty("blockers", blockers);
    Card().SetProperty("filledStar", state.lessonsComplete > 0);
    // The second condition keeps a module of 0 out of 0 lessons from counting as finished.
    Card().SetProperty("checkStars", state.lessonsComplete == state.lessonsTotal && state.lessonsTotal > 0);
    Card().SetProperty("checkLoci", state.lociGained == state.lociTotal);
    textProgressStars->SetText(Format("{0}/{1}", state.lessonsComplete, state.lessonsTotal));
    textProgressLoci->SetText(Format("{0}/{1}", state.lociGained, state.lociTotal));
    textProgressLoci->SetActive(state.lociTotal > 0);

    const bool canOpen = !IsComingSoon() || isDevMode;
    expandableToggle->Item().SetInteractable(canOpen);
    // A card that was open when its module stopped being openable is closed too, since its toggle
    // no longer takes presses.
    if (!canOpen) expandableToggle->SetIsOn(false);

    const auto wasEverComplete = [this](int lessonId) { return LessonController->CheckLessonWasEverComplete(lessonId); };
    // The bar gets all of the module's lessons, while the rows below show the visible ones from
    // SetLessons.
    moduleProgressBar->Setup(ModuleInfo()->lessons, wasEverComplete, state.lessonsComplete);
    DrawFrame(isDevMode);
}

void ModuleRegularView::SetOpen(bool open) {
    expandableToggle->SetIsOnAtOnce(open);
    // Should the toggle announce it as well, the second call does nothing, because wasOpened is
    // already set.
    if (open) OnScaleStart(&*expandableToggle); // before its first frame the toggle announces nothing
}

// Null when no row has that lesson, as before the first opening, when the rows are not made yet.
const Panel* ModuleRegularView::ItemOf(int lessonId) const {
    for (auto* child : containersHolder->Children())
        if (child->GetAwake<ModuleRegularLessonView>()->LessonId() == lessonId) return dynamic_cast<Panel*>(child);
    return nullptr;
}

// The template fades the bar's stops in and out with the card.
void ModuleRegularView::OnScaleStart(ui::ExpandableToggle*) {
    // The exchange sets the flag and returns its old value, so the rows and the bar's stops are
    // made on the first opening alone.
    if (std::exchange(wasOpened, true)) return;
    LayOutLessons();
    moduleProgressBar->SetExtraElementsEnabled(true);
}

void ModuleRegularView::LayOutLessons() {
    const auto items = ui::reuseChildren<ModuleRegularLessonView>(*containersHolder, "ModuleRegularLesson", lessons.size());
    // Rows are numbered from 1 while `lessons` counts from 0: the third row shows lessons[2] with
    // number 3.
    for (int i = 0; i < std::ssize(items); ++i) items[i]->SetLessonInfo(*lessons[i], i + 1);
}

void ModuleRegularMediator::Draw() {
    auto blockers = UnfinishedBlockers();
    // UnfinishedBlockers ignores status, so blockers that are not active are dropped here and the
    // header does not name them.
    std::erase_if(blockers, [](const auto* blocker) { return blocker->ModuleStatus != records::ModuleStatus::ACTIVE; });
    View->DrawHeader(State(), JoinTitles(blockers), ModulesController->IsDevMode());
}
}
