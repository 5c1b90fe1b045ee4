/*
 * Draws the card of a module with one lesson and launches that lesson on a tap. The mediator works
 * out from the module's totals whether it is complete, and the view turns this and the module's
 * status into properties.
 */
#include "learning/curriculum/view/module_single_lesson.h"

namespace learning {

constexpr auto singleLessonKind = "Single lesson";

void ModuleSingleLessonView::Draw(bool isComplete, bool isDevMode) {
    // Developers can press it whatever the status is; for others the module must be active.
    buttonSingleLesson->SetInteractable(isDevMode || ModuleInfo()->ModuleStatus == records::ModuleStatus::ACTIVE);
    Card().SetProperty("comingSoon", IsComingSoon());
    Card().SetProperty("filledStar", isComplete);
    DrawFrame(isDevMode);
}

void ModuleSingleLessonMediator::PostConstruct() {
    Watch(*View);
    EventMap->Map(*View, ModuleSingleLessonView::OnLessonStart, this, &ModuleSingleLessonMediator::OnLessonStart);
}

void ModuleSingleLessonMediator::Draw() {
    const bool isDevMode = ModulesController->IsDevMode();
    // The total is checked first, or 0 of 0 lessons would fill the star.
    View->Draw(State().lessonsTotal > 0 && State().lessonsComplete == State().lessonsTotal, isDevMode);
    // Hides the card only if it has no single lesson, its state counts none, and the user is no
    // developer. OnlyLesson stands first, so its warning is logged even when the card stays.
    if (!OnlyLesson(singleLessonKind) && State().lessonsTotal == 0 && !isDevMode) View->Deactivate();
}

void ModuleSingleLessonMediator::OnLessonStart() {
    // A card without exactly one lesson can still be on show, so this is checked again at the tap.
    const auto* lesson = OnlyLesson(singleLessonKind);
    if (!lesson) return;
    Log.Debug("OnSingleLesson: {0}", lesson->Id);
    Launcher->Launch(*lesson);
}
}
