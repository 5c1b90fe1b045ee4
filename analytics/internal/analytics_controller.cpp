#include "analytics/internal/analytics_controller.h"
#include "accounts/auth/auth_event.h"
#include "accounts/devices/devices_controller.h"
#include "accounts/user/user_controller.h"
#include "analytics/internal/apps_flyer_analytics_processor.h"
#include "analytics/internal/facebook_analytics_processor.h"
#include "analytics/internal/firebase_analytics_processor.h"
#include "services/loading_failure_event.h"

namespace analytics {

void AnalyticsController::PostConstruct() {
    EventMap->Map(accounts::UserEvent::LogInSuccess, this, &AnalyticsController::OnLogIn);
    EventMap->Map(accounts::AuthEvent::LogOutSuccess, this, &AnalyticsController::OnLogOut);
    // An address makes a developer only once it is verified.
    EventMap->Map(accounts::AuthEvent::UserVerifiedRefreshSuccess, this, [this](bool) { UpdateCollectionEnabled(); });
    EventMap->Map(accounts::DevicesEvent::AppVersionUpdateDetected, this,
                  [this] { Track("App update", &AnalyticsProcessorBase::TrackAppUpdate); });
    EventMap->Map(services::LoadingFailureEvent::Unexpected, this, &AnalyticsController::ReportException);
}

void AnalyticsController::PreDestroy() {
    EventMap->UnmapAll();
    TellAll([](auto& processor) { IInjectionBinder::Destroy(processor); });
}

template <class Processor> void AnalyticsController::AddProcessor() {
    try {
        processors.push_back(InjectionBinder->Construct<Processor>());
    } catch (...) { Log.Error(std::current_exception()); }
}

void AnalyticsController::Start() {
    if (started) return;
    collectionEnabled = IsCollectionAllowed();
    Log.Debug("Starting... Collection enabled: {0}", collectionEnabled);
    AddProcessor<FacebookAnalyticsProcessor>();
    AddProcessor<FirebaseAnalyticsProcessor>();
    AddProcessor<AppsflyerAnalyticsProcessorAndroid>();
    TellAll([this](auto& processor) { processor.Start(collectionEnabled); });
    started = true;
    Log.Debug("Started");
}

void AnalyticsController::ReportException(const std::exception_ptr& error) {
    if (CheckStarted()) TellAll([&](auto& processor) { processor.ReportException(error); });
}

bool AnalyticsController::CheckStarted() const {
    if (!started) Log.Error("Analytics not started");
    return started;
}

bool AnalyticsController::IsCollectionAllowed() const {
    const auto* developer = DevelopersController->GetCurrentDeveloperInfo();
    return !developer || developer->AnalyticsEnabled;
}

void AnalyticsController::UpdateCollectionEnabled() {
    if (IsCollectionAllowed() == collectionEnabled) return Log.Debug("Collection enabled not changed");
    collectionEnabled = !collectionEnabled;
    Log.Debug("Collection enabled changed: {0}", collectionEnabled);
    Log.Debug("Updating processors...");
    TellAll([this](auto& processor) { processor.SetCollectionEnabled(collectionEnabled); });
    Log.Debug("Processors updated");
}

void AnalyticsController::OnLogIn() {
    UpdateCollectionEnabled();
    if (!AuthController->IsAuthenticated()) return; // signed out while the server was asked
    const AnalyticsProcessorBase::Login login{*AuthController->User(), *AuthController->Method(), AuthController->Type(),
                                              DevelopersController->GetCurrentDeveloperInfo()};
    Track("User login", [&](auto& processor) { processor.TrackUserLogin(login); });
}

void AnalyticsController::OnLogOut() {
    Track("User logout", &AnalyticsProcessorBase::TrackUserLogout);
    UpdateCollectionEnabled();
}

void AnalyticsController::Track(const QString& what, const Call& call) {
    if (!CheckStarted()) return;
    Log.Debug("Tracking {0}...", what.toLower());
    TellAll(call);
    Log.Debug("{0} tracked", what);
}

void AnalyticsController::TellAll(const Call& call) {
    for (const auto& processor : processors) {
        try {
            call(*processor);
        } catch (...) { Log.Error(std::current_exception()); }
    }
}
}
