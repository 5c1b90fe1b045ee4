/*
 * Puts the newest step on screen, and at the SCORE step leads to the results instead; a second
 * command goes back to a list after a quit. When a streak day is due, ExtendStreak holds the chain
 * with a retained run until StreakController reports back. Success passes through ShowStreak and
 * its close callback to ShowResult, failure goes to ShowResult directly, and both release the run
 * afterwards.
 */
#include "learning/lessons/internal/show_commands.h"
#include "engine/scene/stage.h"
#include "learning/lessons/internal/step_screens.h"
#include "learning/lessons/lesson_complete_screen_data.h"
#include "learning/lessons/test_complete_screen_data.h"
#include "learning/streaks/streak_screen_data.h"

namespace learning {
namespace {

// Throws std::out_of_range for a value outside the cases. GuidedTour, for example, leads to
// MemoryPalaces, and LessonComplete to MicroLessons.
const ui::Screen<>& screenAfterQuit(LessonStartContext startContext) {
    using enum LessonStartContext;
    switch (startContext) {
        case None:
        case AppEntering:
        case MicroLessonsList:
        case LessonComplete:
        case ModuleComplete:
            return ui::Screens::MicroLessons;
        case MemoryPalacesList:
        case GuidedTour:
            return ui::Screens::MemoryPalaces;
    }
    throw std::out_of_range("startContext " + std::to_string(int(startContext)));
}
}

void LessonShowCurrentStepCommand::Execute() {
    const auto* step = LessonController->CurrentStep();
    if (!step) throw std::logic_error("Lesson not started");
    if (step->StepType == records::LessonStepType::SCORE) return IsStreakDue() ? ExtendStreak() : ShowResult();
    const auto& screen = GetStepScreen(step->StepType);
    // Comes before the screen is shown, because StepPlayer ignores a Shown event for a screen that
    // it does not await yet.
    LessonController->SetCurrentStepScreenShowing(screen);
    ShowAndWait(screen, ui::Transition::RightToLeft);
}

// "Extended" may be yesterday's news when the app stayed open. Otherwise the stats are left as they are, so that a lesson
// that ends just after midnight counts for the day on which it began.
bool LessonShowCurrentStepCommand::IsStreakDue() {
    if (!StreakController->Enabled() || !Rewards->IsStreakDayDue()) return false;
    // The flag is read again below, since the update may have cleared it.
    if (StreakController->CurrentStreakDayExtended()) StreakController->ForceUpdateStats();
    return !StreakController->CurrentStreakDayExtended() && !StreakController->CurrentStreakDayIsLost();
}

void LessonShowCurrentStepCommand::ExtendStreak() {
    const auto run = Retain();
    // Both handlers are mapped before Extend is called, so that even an immediate reply is heard.
    // Whichever comes first unmaps both.
    EventMap->Map(StreakEvent::ExtendSuccess, this, [this, run](auto&) {
        Log.Debug("OnExtendSuccess");
        EventMap->UnmapAll();
        Stage::Guard("the streak's page", [&] { Controls->GetInstance(ui::Screens::Streak); }); // a frame before it is shown
        Stage::Post(Callback<>(this, [this, run] { ShowStreak(run); }));
    });
    EventMap->Map(StreakEvent::ExtendFail, this, [this, run](ExtendFailReason reason) {
        Log.Error("OnExtendFail: {0}", reason);
        EventMap->UnmapAll();
        ShowResult();
        run.Release();
    });
    StreakController->Extend(accounts::StreakAction::LessonComplete); // in the frame of the bonus: a save between them would lose the day
}

void LessonShowCurrentStepCommand::ShowStreak(const RunHandle& run) {
    const Callback<> onClose{this, [this, run] {
                                 // ShowResult sets the flag. Without this check a second press
                                 // would show the results twice and release the run twice.
                                 if (isResultShown) return; // a second press
                                 ShowResult();
                                 run.Release();
                             }};
    ScreensController->Show(ui::Screens::Streak, {StreakScreenContext::LessonComplete, onClose}, ui::Transition::RightToLeft);
}

void LessonShowCurrentStepCommand::ShowResult() {
    isResultShown = true;
    // Holds the lesson by value and shares the attempt, so the page can still read them after the
    // run has ended.
    const LessonCompleteScreenData result{*LessonController->CurrentLesson(), LessonController->CurrentLessonAttempt(),
                                          LessonController->CurrentLessonStartContext()};
    // The addresses tell the screens apart. Each takes its own kind of data, so one common Show
    // call would not do.
    if (&GetResultScreen(ModulesController->GetModuleInfo(result.lesson.ModuleId)) == &ui::Screens::TestComplete)
        return ScreensController->Show(ui::Screens::TestComplete, {result.lesson, result.attempt}, ui::Transition::RightToLeft);
    ScreensController->Show(ui::Screens::LessonComplete, result, ui::Transition::RightToLeft);
}

void ShowScreenOnLessonQuitCommand::Execute(const records::Lesson&, LessonStartContext startContext) {
    const auto& screen = screenAfterQuit(startContext);
    // When that screen is already active nothing is shown and nothing is waited for.
    if (!ScreensController->CheckScreenIsActive(screen)) ShowAndWait(screen, ui::Transition::RightToLeft);
}
}
