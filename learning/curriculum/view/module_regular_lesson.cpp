/*
 * Shows one lesson in its row and launches it on a click. SetLessonInfo stores the lesson and
 * dispatches OnInfoSet; the mediator answers by looking up the lesson's state, listening to it and
 * calling the view's Draw. A click travels the other way, from the button through OnLessonStart to
 * the launcher.
 */
#include "learning/curriculum/view/module_regular_lesson.h"

namespace learning {

void ModuleRegularLessonView::PostConstruct() {
    // The id is read at the click and not at binding, when the row has no lesson yet; a reused row
    // thus sends its present one.
    BindTorvikEvent(Item().OnClick, OnLessonStart, [this] { return LessonId(); });
}

void ModuleRegularLessonView::SetLessonInfo(const records::Lesson& shown, int orderIndex) {
    lesson = &shown;
    OrderIndex = orderIndex;
    // Dispatched last, because the mediator reads LessonId and may call Draw, which needs both
    // fields, while handling it.
    Dispatch(OnInfoSet);
}

// Dereferences `lesson`, so SetLessonInfo must have run before.
void ModuleRegularLessonView::Draw(const LessonState& state) {
    Item().SetText(lesson->UserTitle);
    Item().SetProperty("number", OrderIndex);
    Item().SetProperty("loci", lesson->LociBonus);
    Item().SetProperty("comingSoon", lesson->LessonStatus == records::LessonStatus::COMING_SOON);
    Item().SetProperty("complete", state.isComplete);
    Item().SetProperty("nearest", state.isNearestAvailable);
    Item().SetProperty("locked", !state.isActive);
    progressBar->SetValue(state.progress01);
}

void ModuleRegularLessonMediator::PostConstruct() {
    EventMap->Map(*View, ModuleRegularLessonView::OnInfoSet, this, &ModuleRegularLessonMediator::OnInfoSet);
    EventMap->Map(*View, ModuleRegularLessonView::OnLessonStart, this, &ModuleRegularLessonMediator::OnLessonStart);
}

// Items are reused by position, so it may be another lesson than before.
void ModuleRegularLessonMediator::OnInfoSet() {
    updates.RemoveAll();
    state = StatesController->TryGetLessonState(View->LessonId());
    if (!state) return Log.Error("Lesson note not found. LessonID: {0}", View->LessonId());
    // The lambda reads the `state` member when it runs, so the binding to a former state has to be
    // gone by then, as RemoveAll sees to.
    updates.Add(state->OnUpdate, {this, [this] { View->Draw(*state); }});
    View->Draw(*state);
}

void ModuleRegularLessonMediator::OnLessonStart(int) {
    // The event's id is not needed, since the view holds the whole lesson; it is null until the
    // first SetLessonInfo.
    if (View->Lesson()) Launcher->Launch(*View->Lesson());
}
}
