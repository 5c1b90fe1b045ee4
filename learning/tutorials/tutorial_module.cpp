/*
 * Wires up the tutorials: the controller, the hearts popup and the commands that events set off.
 * The start of a tutorial and a change of hearts may each bring something onto the screen. The
 * introduction to the memory palaces has no command of its own; its tutorial is started and
 * completed from lesson events, under conditions that look at the current lesson and at the stored
 * attempt.
 */
#include "learning/tutorials/tutorial_module.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/tutorials/internal/tutorial_show_commands.h"
#include "learning/tutorials/internal/tutorials_controller.h"
#include "learning/tutorials/lesson_hearts_tutorial_popup.h"
#include "learning/tutorials/tutorial_commands.h"
#include "services/config/config_controller.h"

namespace learning {

void TutorialModule::PostConstruct() {
    InjectionBinder->Bind<ITutorialsController, TutorialsController>();
    MediationBinder->Bind<LessonHeartsTutorialPopupView>().To<LessonHeartsTutorialPopupMediator>();
    CommandBinder->Bind(TutorialEvent::Started).To<TutorialTryShowCommand>();
    CommandBinder->Bind(HeartsEvent::Changed).To<TutorialTryShowHeartsCommand>();
    CommandBinder->Bind(LessonEvent::StartSuccess)
        .TriggerCondition([this] { return IsInUnfinishedPalaceIntro(); })
        .To<TutorialStartCommand>(TutorialId::MemoryPalacesIntroLesson)
        .InSequence();
    // The condition ignores which attempt was updated and looks up that of the introduction, so
    // any update can complete the tutorial.
    CommandBinder->Bind(LessonEvent::AttemptUpdated)
        .TriggerCondition([this](const auto&) { return HasFinishedPalaceIntroUnseen(); })
        .To<TutorialCompleteCommand>(TutorialId::MemoryPalacesIntroLesson)
        .InSequence();
    // Attempts that have just been loaded may already hold a finished introduction; without this
    // binding the tutorial would stay open until the next update.
    CommandBinder->Bind(LessonEvent::AttemptsLoaded)
        .TriggerCondition([this] { return HasFinishedPalaceIntroUnseen(); })
        .To<TutorialCompleteCommand>(TutorialId::MemoryPalacesIntroLesson)
        .InSequence();
}

// The introduction is known by its module.
bool TutorialModule::IsInUnfinishedPalaceIntro() const {
    const auto& intro = InjectionBinder->Get<services::IConfigController>()->Config().MemoryPalaces.LessonIntro;
    // With the introduction switched off in the configuration its tutorial is not started, and the
    // check below does not complete it either.
    if (!intro.Enabled) return false;
    const auto* lesson = InjectionBinder->Get<ILessonController>()->CurrentLesson();
    // Without a current lesson there is no module to compare, and the answer is no.
    if (!lesson || lesson->ModuleId != intro.ModuleId) return false;
    return !InjectionBinder->Get<ITutorialsController>()->CheckCompleteOrSkipped(TutorialId::MemoryPalacesIntroLesson);
}

// Just now, on another device, or in a run whose last reply was lost.
bool TutorialModule::HasFinishedPalaceIntroUnseen() const {
    if (!InjectionBinder->Get<services::IConfigController>()->Config().MemoryPalaces.LessonIntro.Enabled) return false;
    if (InjectionBinder->Get<ITutorialsController>()->CheckCompleteOrSkipped(TutorialId::MemoryPalacesIntroLesson)) return false;
    const auto lessons = InjectionBinder->Get<ILessonController>();
    const auto* intro = lessons->GetLessonMemoryPalacesIntro();
    // A missing introduction and a missing attempt both end as null, which counts as not finished.
    const auto attempt = intro ? lessons->GetAttempt(*intro) : nullptr;
    // Both conditions must hold: an attempt with CompletedTimes 1 still does not count while
    // IsFinished says no.
    return attempt && attempt->CompletedTimes >= 1 && attempt->IsFinished();
}
}
