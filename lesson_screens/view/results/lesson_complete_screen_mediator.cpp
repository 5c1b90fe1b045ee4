/*
 * Runs the screen that follows a finished lesson. On enabling it maps the view's events, then
 * works out from the module and the next lesson which kind of ending this is, and fills the view
 * accordingly. Animations wait until the screen is shown, and the end of the progress bar may open
 * the Loci tutorial. The buttons lead to the next lesson, the module's own completion screen or a
 * menu screen chosen by MenuScreen.
 */
#include "lesson_screens/view/results/lesson_complete_screen_mediator.h"
#include "lesson_screens/module_complete_screen_data.h"
#include "lesson_screens/view/results/list_screen.h"

namespace lesson_screens {

void LessonCompleteScreenMediator::OnViewEnable() {
    using Self = LessonCompleteScreenMediator;
    EventMap->Map(*View, LessonCompleteScreenView::OnGoToMenu, this, &Self::OnGoToMenu);
    EventMap->Map(*View, LessonCompleteScreenView::OnContinue, this, &Self::OnContinue);
    EventMap->Map(*View, LessonCompleteScreenView::OnNextLesson, this, &Self::OnNextLesson);
    EventMap->Map(*View, LessonCompleteScreenView::OnProgressBarAnimationFinished, this, &Self::OnProgressBarAnimationFinished);
    EventMap->MapOnce(ui::ScreenEvent::Shown, this, &Self::OnScreenShown);
    // Must be set before UpdateView, which chooses the star and the award by it.
    firstTimeInLesson = Data->attempt->CompletedTimes == 1;
    UpdateView();
}

void LessonCompleteScreenMediator::UpdateView() {
    using enum LessonCompleteScreenType;
    const auto& lesson = Data->lesson;
    const auto* module = ModulesController->GetModuleInfo(lesson.ModuleId);
    if (!module) throw std::logic_error("Cannot find the current module!");
    nextLesson = ModulesController->TryGetNextLessonInModule(lesson);
    // Having no next lesson makes this the module's last, but a single-lesson module overrides
    // either result on the next line.
    screenType = nextLesson ? IntermediateLesson : LastLessonInRegular;
    if (module->ModuleType == records::ModuleType::SINGLE_LESSON) screenType = SingleLessonComplete;

    const auto wasEverComplete = [this](int lessonId) { return LessonController->CheckLessonWasEverComplete(lessonId); };
    // A repeated lesson starts with the star already filled; a first completion leaves it empty
    // for AnimationStar.
    View->Initialize(lesson.UserTitle, screenType, !firstTimeInLesson);
    // The award lesson is null on a repeat, so no Loci are shown as won again.
    View->SetupProgressBar(module->lessons, firstTimeInLesson ? &lesson : nullptr, wasEverComplete, lesson.Index);
    View->SetStatistics(Data->attempt->Score, Data->attempt->ScoreMax, Data->attempt->TimeTotal);
}

void LessonCompleteScreenMediator::OnScreenShown(const ui::ScreenBase* screen) {
    if (screen != &ui::Screens::LessonComplete) return;
    View->AnimationProgressBar();
    if (firstTimeInLesson) View->AnimationStar();
}

// The bar may come to its end while the user is already on the way into the next lesson.
void LessonCompleteScreenMediator::OnProgressBarAnimationFinished() {
    // The tutorial is for a first completion that earned a bonus, and just while this screen is
    // still on top.
    if (!firstTimeInLesson || Data->lesson.LociBonus <= 0 || !ScreensController->CheckScreenIsOnTop(*View)) return;
    if (!TutorialsController->CheckCompleteOrSkipped(accounts::TutorialId::Loci)) PopupController->Open(ui::Popups::LociPalaceTutorial);
}

// The pointer is not null here: the view shows the button with this event just for an intermediate
// lesson, which is the case where a next lesson was found.
void LessonCompleteScreenMediator::OnNextLesson() { LessonController->Start(nextLesson, learning::LessonStartContext::LessonComplete); }

void LessonCompleteScreenMediator::OnContinue() {
    ScreensController->Show(ui::Screens::ModuleComplete, {Data->lesson.ModuleId, Data->context}, ui::Transition::RightToLeft);
}

void LessonCompleteScreenMediator::OnBack() {
    // After a module's last lesson Back does nothing, in line with the hidden menu button: the way
    // on is Continue.
    if (screenType != LessonCompleteScreenType::LastLessonInRegular) OnGoToMenu();
}

void LessonCompleteScreenMediator::OnGoToMenu() { ScreensController->Show(MenuScreen(), ui::Transition::RightToLeft); }

const ui::Screen<>& LessonCompleteScreenMediator::MenuScreen() const {
    const auto& intro = ConfigController->Config().MemoryPalaces.LessonIntro;
    // The intro module has its own configured destination, whatever the context it was started
    // from.
    if (Data->lesson.ModuleId == intro.ModuleId) {
        Log.Debug("OnGoToMenu: it's intro lesson! Applying configuration: {0}", intro.AfterLessonTab);
        if (intro.AfterLessonTab == records::AppTab::Lessons) return ui::Screens::MicroLessons;
        if (intro.AfterLessonTab == records::AppTab::Palaces) return ui::Screens::MemoryPalaces;
        // With the transfer feature off, or for a tab not named here, the choice falls through to
        // the list screen of the context.
        if (intro.AfterLessonTab == records::AppTab::Transfer && TransferController->FeatureEnabled()) return ui::Screens::Transfer;
    }
    return listScreenOf(Data->context);
}
}
