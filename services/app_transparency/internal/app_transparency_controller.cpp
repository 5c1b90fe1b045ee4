/*
 * Keeps the consent status and the flags for the initialisation and the open prompt. Initialize
 * reads the status and either finishes at once or hands over to RequestAuthorization; the
 * initialisation then stays open until OnCompleteAuthorization brings the answer. Both ways meet
 * in CompleteInitialization, which dispatches Initialized.
 */
#include "services/app_transparency/internal/app_transparency_controller.h"

namespace services {

void AppTransparencyControllerBase::Initialize(AppTransparencySettings settings) {
    if (initialized) return Log.Warn("Already initialized");
    if (initializing) return Log.Warn("Initialization is in progress");
    initializing = true;
    // GetAuthorizationStatus is asked only where a prompt is supported, as an override may throw
    // otherwise.
    status = GetAuthorizationSupported() ? GetAuthorizationStatus() : AppTransparencyStatus::Authorized;
    if (status == AppTransparencyStatus::NotDetermined) {
        Log.Debug("Initializing...");
        // Returns with initializing still true; the answer to the prompt ends the initialisation.
        if (settings == AppTransparencySettings::RequestAuthorization) return RequestAuthorization();
    }
    CompleteInitialization();
}

void AppTransparencyControllerBase::CompleteInitialization() {
    // The answer to a delayed prompt also comes here, and must not dispatch Initialized a second
    // time.
    if (!std::exchange(initializing, false)) return;
    Log.Debug("Initialized. Status: {0}", status);
    initialized = true;
    Dispatcher->Dispatch(AppTransparencyEvent::Initialized);
}

void AppTransparencyControllerBase::RequestAuthorization() {
    // Before Initialize the status is Unknown, so a request is rejected then too.
    if (status != AppTransparencyStatus::NotDetermined)
        return Log.Error("Authorization request rejected. User already allowed or denied data tracking.");
    if (autorizing) return Log.Error("Authorization already in progress");
    Log.Debug("Requesting authorization...");
    Dispatcher->Dispatch(AppTransparencyEvent::AuthorizationRequesting);
    // Set before the prompt is shown, since an answer that came within that call would be ignored
    // while this is false.
    autorizing = true;
    OnAuthorizationRequest();
}

void AppTransparencyControllerBase::OnCompleteAuthorization(AppTransparencyStatus answer) {
    if (!autorizing) return;
    Log.Debug("Authorization complete. Status: {0}", answer);
    // Stores the answer and compares it with the old status: Denied after NotDetermined is
    // announced, an unchanged status is not.
    if (std::exchange(status, answer) != answer) {
        Log.Debug("Authorization status updated: {0}", answer);
        Dispatcher->Dispatch(AppTransparencyEvent::AuthorizationStatusChanged, answer);
    }
    autorizing = false;
    CompleteInitialization();
}
}
