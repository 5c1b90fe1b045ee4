/*
 * Feeds the product analytics and the crash reporter. PostConstruct builds the report objects,
 * which subscribe to the features' events themselves; this class handles the start, the login and
 * the customer id. Start must set collection before it sends anything, since the sender drops
 * events until it is switched on.
 */
#include "analytics/internal/firebase_analytics_processor.h"
#include "analytics/internal/reports/app_reports.h"
#include "analytics/internal/reports/lesson_reports.h"
#include "analytics/internal/reports/palace_reports.h"

namespace analytics {

void FirebaseAnalyticsProcessor::PostConstruct() {
    reports = {InjectionBinder->Construct<AppReports>(), InjectionBinder->Construct<LessonReports>(),
               InjectionBinder->Construct<PalaceReports>()};
    // The id may change after the start, so it is set again at each update as well as in Start.
    On(accounts::CustomerIdEvent::Updated, [this] { UpdateCustomerId(); });
}

void FirebaseAnalyticsProcessor::PreDestroy() {
    // The reports were built by hand through the binder and are torn down the same way; their
    // event handlers hold a raw pointer to them.
    for (const auto& area : reports) IInjectionBinder::Destroy(*area);
}

void FirebaseAnalyticsProcessor::Start(bool enabled) {
    Log.Debug("Starting...");
    Crashes->SetCollectionEnabled(enabled);
    Crashes->SetUncaughtExceptionsFatal(true);
    Sender->SetCollectionEnabled(enabled);
    UpdateCustomerId();
    if (SessionController->IsFirstSessionOnTheDevice()) Sender->SendEvent("first_start");
    Sender->SendEvent(IProductAnalytics::EventAppOpen);
    if (ConfigController->IsFallbackConfig()) {
        // The exception is recorded and not thrown, so the start goes on with the fallback config.
        constexpr auto message = "Fallback config used";
        Crashes->Log(message);
        Crashes->RecordException(std::make_exception_ptr(std::runtime_error(message)));
    }
    Log.Debug("Started");
}

void FirebaseAnalyticsProcessor::OnCollectionEnabledChanged(bool enabled) {
    Log.Debug("OnCollectionEnabledChanged: {0}", enabled);
    Crashes->SetCollectionEnabled(enabled);
    Sender->SetCollectionEnabled(enabled);
}

void FirebaseAnalyticsProcessor::OnUserLogin(const Login& login) {
    Log.Debug("Setting UserId and Email: {0} {1}", login.user.UserId, login.user.Email);
    Product->StartConversionMeasurement(login.user.Email);
    // Applies only when a developer record exists and has analytics off; without a record nothing
    // is reset.
    if (login.developer && !login.developer->AnalyticsEnabled) Product->ResetAnalyticsData();
    const Parameters method{{IProductAnalytics::ParameterMethod, login.method.analyticsName}};
    // A new user gives two events, sign-up and then login, with the same method; a returning one
    // gives login alone.
    if (login.user.IsNewUser) Sender->SendEvent(IProductAnalytics::EventSignUp, method);
    Sender->SendEvent(IProductAnalytics::EventLogin, method);
}

void FirebaseAnalyticsProcessor::UpdateCustomerId() {
    const QString id = CustomerIdController->CustomerId();
    // A blank id is not passed on, so both services keep the id they were last given.
    if (id.trimmed().isEmpty()) return Log.Warn("CustomerId is null or empty");
    Crashes->SetUserId(id);
    Product->SetUserId(id);
    Log.Debug("CustomerId updated: {0}", id);
}
}
