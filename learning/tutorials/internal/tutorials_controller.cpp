/*
 * Reads and writes the states of tutorials in the loaded user data and announces starts and
 * endings. Calls for a single tutorial go through NodeFor, which logs them and throws for
 * AppOnboarding before anything is changed. The state is set before the event goes out, so a
 * listener that asks back sees the new one. Resets send no event.
 */
#include "learning/tutorials/internal/tutorials_controller.h"

namespace learning {

bool TutorialsController::CheckCompleteOrSkipped(TutorialId id) const {
    const auto* info = NodeFor("CheckCompleteOrSkipped", id).GetInfo(id);
    // A tutorial without a record counts as None, which is neither complete nor skipped.
    const auto state = info ? info->State : TutorialState::None;
    Log.Debug("State: {0}", state);
    return state == TutorialState::Complete || state == TutorialState::Skipped;
}

std::optional<accounts::UserTutorialInfo> TutorialsController::TryGetTutorialInfo(TutorialId id) const {
    const auto* info = NodeFor("TryGetTutorialInfo", id).GetInfo(id);
    // The caller gets a copy, which later changes of the record do not touch.
    return info ? std::optional(*info) : std::nullopt;
}

void TutorialsController::Start(TutorialId id) {
    NodeFor("Start", id).SetState(id, TutorialState::Started);
    Dispatcher->Dispatch(TutorialEvent::Started, id);
}

void TutorialsController::Skip(TutorialId id) {
    NodeFor("Skip", id).SetState(id, TutorialState::Skipped);
    Dispatcher->Dispatch(TutorialEvent::Skipped, id);
    // Finished follows both Skipped and Complete, for listeners to whom the way it ended does not
    // matter.
    Dispatcher->Dispatch(TutorialEvent::Finished, id);
}

void TutorialsController::Complete(TutorialId id) {
    NodeFor("Complete", id).SetState(id, TutorialState::Complete);
    Dispatcher->Dispatch(TutorialEvent::Complete, id);
    Dispatcher->Dispatch(TutorialEvent::Finished, id);
}

void TutorialsController::ResetAll(bool save) {
    Log.Debug("ResetAll");
    // Goes past NodeFor, since there is no single id to check.
    UserDataController->LoadedData().Tutorials.ResetAll();
    if (save) UserDataController->Save();
}

void TutorialsController::ResetSpecific(TutorialId id) { NodeFor("ResetSpecific", id).ResetState(id); }

accounts::UserTutorials& TutorialsController::NodeFor(const char* operation, TutorialId id) const {
    Log.Debug("{0}: {1}", operation, enumName<TutorialId, 256>(id));
    if (id == TutorialId::AppOnboarding)
        throw std::out_of_range("tutorialId: `TutorialId.AppOnboarding` is managed by the OnboardingController");
    return UserDataController->LoadedData().Tutorials;
}
}
