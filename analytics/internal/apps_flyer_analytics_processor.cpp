#include "analytics/internal/apps_flyer_analytics_processor.h"
#include "analytics/internal/event_sender.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "services/app_event.h"

namespace analytics {

void AppsFlyerAnalyticsProcessorBase::PostConstruct() {
    agent = AgentsController->Create<AppsFlyerAgent>();
    On(accounts::CustomerIdEvent::Updated, [this] { UpdateCustomerId(); });
    On(services::NotificationsEvent::TokenAdded, [this](services::NotificationsTokenType type, const QString& token) {
        collectionEnabled ? OnDeviceToken(type, token) : Log.Debug("Device token processing blocked");
    });
    On(services::AppEvent::LoadComplete, [this] {
        if (const auto* user = AuthController->User()) SendEvent(user->IsNewUser ? "af_complete_registration" : "af_login");
    });
    On(onboarding::AppOnboardingEvent::Finished, [this] { SendEvent("af_tutorial_completion"); });
}

void AppsFlyerAnalyticsProcessorBase::Start(bool enabled) {
    Log.Debug("Starting...");
    collectionEnabled = enabled;
    const bool isSandbox = DevelopersController->IsSandboxBuild();
    Attribution->Initialize(qEnvironmentVariable("QUORVIA_ATTRIBUTION_KEY"), AppId(), agent);
    Attribution->SetDebugMode(isSandbox);
    Attribution->RequestConversionData();
    UpdateCustomerId();
    OnStart(enabled);
    if (enabled) StartService("Starting AppsFlyer SDK...", "AppsFlyer SDK started");
    Log.Debug(isSandbox ? "Started in sandbox mode" : "Started in production mode");
}

void AppsFlyerAnalyticsProcessorBase::OnCollectionEnabledChanged(bool enabled) {
    collectionEnabled = enabled;
    Log.Debug("OnCollectionEnabledChanged: {0}", enabled);
    if (appsFlyerStarted) {
        Attribution->Stop(!enabled);
        Log.Debug(enabled ? "AppsFlyer resumed" : "AppsFlyer stopped");
    } else if (enabled) {
        StartService("Starting AppsFlyer...", "Started");
    }
}

// A guest's empty list also takes the place of the last user's address.
void AppsFlyerAnalyticsProcessorBase::OnUserLogin(const Login& login) {
    Log.Debug("Setting UserId and Email: {0} {1}", login.user.UserId, login.user.Email);
    Attribution->SetUserEmails(login.user.Email.isEmpty() ? QStringList() : QStringList{login.user.Email});
}

void AppsFlyerAnalyticsProcessorBase::StartService(const char* before, const char* after) {
    Log.Debug(before);
    Attribution->Start();
    appsFlyerStarted = true;
    Log.Debug(after);
}

void AppsFlyerAnalyticsProcessorBase::UpdateCustomerId() {
    const QString id = CustomerIdController->CustomerId();
    if (id.trimmed().isEmpty()) return Log.Warn("CustomerId is null or empty");
    Attribution->SetCustomerUserId(id);
}

void AppsFlyerAnalyticsProcessorBase::SendEvent(const QString& name) {
    if (!collectionEnabled) return Log.Debug("Event not sent: {0}", name);
    Log.Debug(EventSender::OpeningLine);
    Log.Debug("Event: {0}", name);
    Attribution->SendEvent(name);
    Log.Debug(EventSender::ClosingLine);
}

void AppsflyerAnalyticsProcessorAndroid::OnDeviceToken(services::NotificationsTokenType type, const QString& token) {
    if (type != services::NotificationsTokenType::MessagingDeviceToken) return;
    Attribution->SetUninstallToken(token);
    Log.Debug("Uninstall token updated");
}
}
