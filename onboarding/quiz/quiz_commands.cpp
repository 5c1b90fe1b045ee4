/*
 * Fits the quiz into command chains: preloading its pictures, waiting for them, showing it before
 * login or after the intro lesson, and using the name typed into it. A command with nothing to do
 * logs and returns. One that must wait takes a run handle with Retain, and its event handlers
 * later release or break it. Handlers are mapped before the quiz starts, so that no event is
 * missed.
 */
#include "onboarding/quiz/quiz_commands.h"
#include "services/app_event.h"
#include "services/validation/validation_controller.h"

namespace onboarding {

void QuizAssetsPreloadCommand::Execute() {
    if (ConfigController->Config().Quiz.AppearanceMoment == records::QuizAppearanceMoment::None) return Log.Debug("Quiz is disabled");
    if (QuizController->AssetsPreloaded() || QuizController->AssetsPreloading())
        return Log.Debug("Quiz assets already preloaded or preloading currently");
    QuizController->PreloadAssets();
}

void QuizAssetsWaitCommand::Execute() {
    // Who will see no quiz now does not wait for its pictures.
    if (!IsDue()) return Log.Debug("Quiz unavailable");
    // Without this check a finished preload would leave the command waiting for an event that has
    // already gone by.
    if (!QuizController->AssetsPreloading()) return Log.Debug("Quiz assets already preloaded or not preloading");
    EventMap->MapOnce(QuizEvent::AssetsPreloaded, this, [this, run = Retain()] {
        Log.Debug("Quiz assets preloaded");
        run.Release();
    });
}

void QuizTryShowBeforeLoginCommand::Execute() {
    if (!IsDue()) return Log.Debug("Quiz unavailable");
    Log.Debug("Execute: Starting Quiz...");
    const RunHandle run = Retain();
    EventMap->Map(QuizEvent::Finished, this, [this, run] {
        Log.Debug("OnQuizFinished");
        EventMap->UnmapAll();
        run.Release();
    });
    EventMap->Map(QuizEvent::Cancelled, this, [this, run](QuizCancelReason reason) {
        Log.Debug("OnQuizCancelled: {0}", reason);
        EventMap->UnmapAll();
        // Any other reason lets the chain go on, just as finishing does.
        reason == QuizCancelReason::BackFromFirstStep ? run.Break() : run.Release();
    });
    QuizController->Start(ui::ScreenBehavior::Replace);
}

void QuizTryShowAfterIntroLessonCommand::Execute() {
    if (!QuizController->Available(records::QuizAppearanceMoment::AfterIntroLesson)) return Log.Debug("Quiz unavailable");
    Log.Debug("Execute: Starting Quiz...");
    // Finishing or cancelling only hides the screen here; the run is held until that screen is
    // destroyed.
    EventMap->Map(QuizEvent::Finished, this, [this] {
        Log.Debug("OnQuizFinished");
        ScreensController->Hide(ui::Screens::QuizScreen);
    });
    EventMap->Map(QuizEvent::Cancelled, this, [this](QuizCancelReason reason) {
        Log.Debug("OnQuizCancelled: {0}", reason);
        ScreensController->Hide(ui::Screens::QuizScreen);
    });
    const RunHandle run = Retain();
    EventMap->Map(ui::ScreenEvent::Destroyed, this, [this, run](const ui::ScreenBase* screen) {
        // The event comes for other screens too, and they are told apart by address.
        if (screen != &ui::Screens::QuizScreen) return;
        Log.Debug("OnScreenDestroyed: {0}", screen->name);
        // Also drops the UnloadStart handler, so the run is either released or broken, not both.
        EventMap->UnmapAll();
        run.Release();
    });
    // The session may end meanwhile, and the steps that follow need a user.
    EventMap->Map(services::AppEvent::UnloadStart, this, [this, run] {
        EventMap->UnmapAll();
        run.Break();
    });
    QuizController->Start(ui::ScreenBehavior::OpenOnTop);
}

void TrySetUserNameFromQuizCommand::Execute() {
    const accounts::AuthUser* user = AuthController->User();
    if (!user || !user->IsNewUser) return Log.Debug("Execute: not a new user.");
    // A name that is already there is kept, except after Google sign-in, where the one from the
    // quiz replaces it.
    if (!user->DisplayName.trimmed().isEmpty() && AuthController->Method() != &accounts::AuthMethod::GoogleSignIn)
        return Log.Debug("Execute: display name is not empty.");
    const std::optional<QString> name = QuizController->TryGetName();
    if (!name) return Log.Debug("Execute: Quiz doesn't provide a name.");
    auto reason = services::ValidationFailReason::None;
    // A refused name is only logged, and the command ends normally.
    if (!AuthController->TryChangeProfileName(*name, true, reason))
        Log.Warn("Execute: Failed to set a name from quiz. The reason is `{0}`", reason);
}
}
