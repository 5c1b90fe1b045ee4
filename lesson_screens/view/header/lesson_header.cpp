/*
 * Ties a lesson step's hearts, menu button and way back to the state of the lesson. The view turns
 * clicks into events; the mediator maps them in OnViewEnable, together with the changes of hearts
 * and step state, and then fills the view with the current values, since the events tell of later
 * changes alone. ShowMenu and GoBack both do nothing unless IsScreenAtRest agrees.
 */
#include "lesson_screens/view/header/lesson_header.h"
#include "engine_layer/android.h"
#include "lesson_screens/view/shell/lesson_step_screen_view.h"
#include "ui/widgets/tween_animation.h"

namespace lesson_screens {

void LessonHeaderView::PostConstruct() {
    BindTorvikEvent(buttonMenu->OnClick, OnMenu);
    BindTorvikEvent(heartsComponent->onClick, OnHearts);
}

void LessonHeaderView::ShowHeartLost() { ui::shake(heartsComponent->Item()); }

const LessonStepScreenView* LessonHeaderView::Screen() const {
    // The climb starts at the parent and ends at the nearest node that carries a step screen. A
    // header outside such a screen gets null, which IsScreenAtRest tests for.
    for (auto* above = Node().Parent(); above; above = above->Parent())
        if (auto* screen = above->Get<LessonStepScreenView>()) return screen;
    return nullptr;
}

void LessonHeaderMediator::PostConstruct() {
    stepRuntime = LessonController->CurrentStepRuntime();
    if (!stepRuntime) throw std::logic_error("Lesson not started");
}

void LessonHeaderMediator::OnViewEnable() {
    EventMap->Map(Header(), LessonHeaderView::OnMenu, this, &LessonHeaderMediator::OnMenu);
    EventMap->Map(AndroidEvent::Back, this, [this] {
        // IsScreenAtRest comes first because it also rules out a null Screen(). When GoBackWithin
        // returns true, the lesson stays on this step. GoBack tests for rest once more, so a busy
        // screen ignores the key.
        if (!IsScreenAtRest() || !Header().Screen()->GoBackWithin()) GoBack();
    });
    EventMap->Map(learning::HeartsEvent::Changed, this, &LessonHeaderMediator::OnHeartsChanged);
    EventMap->Map(learning::HeartsEvent::Tick, this, &LessonHeaderMediator::OnHeartsTick);
    EventMap->Map(learning::LessonEvent::StepStateChanged, this, [this](const records::LessonStep* step, records::LessonStepState) {
        // Steps are compared by address, so the event has to carry the very object that
        // stepRuntime holds.
        if (step == &stepRuntime->Step) UpdateButtons();
    });
    OnHeartsTick(HeartsController->HeartSecondsLeft());
    Header().UpdateHearts(HeartsController->Hearts(), HeartsController->IsMaxHearts());
    Header().UpdateHeartsVisibility(stepRuntime->HeartsVisible());
    UpdateButtons();
}

void LessonHeaderMediator::UpdateButtons() { Header().SetMenuEnabled(LessonController->CheckMenuAvailable()); }

void LessonHeaderMediator::OnHeartsChanged(int hearts, int delta) {
    Header().UpdateHearts(hearts, HeartsController->IsMaxHearts());
    // Gained hearts change the amount without the shake.
    if (delta < 0) Header().ShowHeartLost();
}

void LessonHeaderMediator::OnHeartsTick(qint64 secondsLeft) {
    Header().UpdateHeartsTimer(secondsLeft, ConfigController->Config().Resources.HeartRegenerationSeconds);
}

void LessonHeaderMediator::ShowMenu() {
    if (IsScreenAtRest()) ScreensController->Show(ui::Screens::LessonMenu, ui::Transition::RightToLeft);
}

void LessonHeaderMediator::GoBack() {
    if (IsScreenAtRest() && LessonController->CheckPrevStepAvailable()) LessonController->PrevStep();
}

// A screen that was left while it waits for the server would never hear the verdict.
bool LessonHeaderMediator::IsScreenAtRest() const {
    const auto* screen = Header().Screen();
    return screen && ScreensController->CheckScreenIsOnTop(*screen) && !screen->IsInLoadingState() && !PopupController->HasOpenPopups();
}
}
