/*
 * Makes a run wait for the tour's pictures and for the tour itself. Each command retains its run,
 * maps one event for the awaited end and one for an unload that breaks it, and removes both before
 * ending the run. The tour's last button then decides whether the run goes on or gives way to
 * another screen.
 */
#include "onboarding/guided_tour/guided_tour_commands.h"
#include "services/app_event.h"

namespace onboarding {

void GuidedTourAssetsWaitCommand::Execute() {
    // Returns without retaining, so a preload that never began or is already answered holds
    // nothing up.
    if (!GuidedTourController->AssetsPreloading()) return Log.Debug("Guided Tour assets already preloaded or not preloading");
    const RunHandle run = Retain();
    EventMap->Map(GuidedTourEvent::AssetsPreloaded, this, [this, run] {
        Log.Debug("Guided Tour assets preloaded");
        // Both mappings go together, so that a later unload cannot end the same run again.
        EventMap->UnmapAll();
        run.Release();
    });
    EventMap->Map(services::AppEvent::UnloadStart, this, [this, run] {
        EventMap->UnmapAll();
        run.Break();
    });
}

void TutorialTryShowGuidedTourCommand::Execute() {
    const records::ConfigGuidedTour& tour = ConfigController->Config().GuidedTour;
    if (!tour.Enabled || tour.Steps.empty()) return Log.Debug("Guided Tour is disabled");
    if (TutorialsController->CheckCompleteOrSkipped(learning::TutorialId::GuidedTour))
        return Log.Debug("Guided Tour tutorial already complete");

    Log.Debug("Starting Guided Tour tutorial...");
    const RunHandle run = Retain();
    EventMap->Map(learning::TutorialEvent::Finished, this, [this, run](learning::TutorialId id) {
        if (id == learning::TutorialId::GuidedTour) OnTutorialFinished(run);
    });
    // The session may end meanwhile, and the next user needs this binding.
    EventMap->Map(services::AppEvent::UnloadStart, this, [this, run] {
        EventMap->UnmapAll();
        run.Break();
    });
    // Comes last, so that both handlers are in place even if the tutorial ends at once.
    TutorialsController->Start(learning::TutorialId::GuidedTour);
}

void TutorialTryShowGuidedTourCommand::OnTutorialFinished(const RunHandle& run) {
    using enum records::GuidedTourButtonAction;
    EventMap->UnmapAll();
    // If the intro lesson starts, the run is broken; if it is missing or refused, the user lands
    // on the memory palaces screen instead. An action not named here releases the run.
    switch (GuidedTourController->FinishedAction()) {
        case FinishAndStartMemoryPalacesIntroLesson:
            Log.Debug("OnTutorialFinished: redirect to memory palaces intro lesson");
            if (TryStartIntroLesson()) return run.Break();
            [[fallthrough]];
        case FinishAndGoToMemoryPalaces:
            Log.Debug("OnTutorialFinished: redirect to memory palaces");
            ScreensController->Show(ui::Screens::MemoryPalaces, ui::Transition::RightToLeft);
            return run.Break();
        default:
            Log.Debug("OnTutorialFinished");
            run.Release();
    }
}

// It may also be refused, as to a user without hearts.
bool TutorialTryShowGuidedTourCommand::TryStartIntroLesson() {
    const records::Lesson* lesson = LessonController->GetLessonMemoryPalacesIntro();
    if (!lesson) {
        Log.Error("Memory Palaces intro lesson not configured while Guided Tour is. Redirecting to the Memory Palaces List.");
        return false;
    }
    LessonController->Start(lesson, learning::LessonStartContext::GuidedTour);
    // The outcome is read from whether a lesson is now running, so the lesson has to begin within
    // Start to count.
    return LessonController->IsInLesson();
}
}
