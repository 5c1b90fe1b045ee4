/*
 * Declares the processor that serves two services from one set of lifecycle calls. Events go
 * through the EventSender, which applies the collection switch, while user ids go to the product
 * analytics and the crash reporter directly.
 */
#pragma once
#include "accounts/customer_id/customer_id_controller.h"
#include "analytics/internal/analytics_processor_base.h"
#include "analytics/internal/event_sender.h"
#include "analytics/internal/listener.h"
#include "services/config/config_controller.h"
#include "services/session/session_controller.h"

namespace analytics {

// Serves the product analytics and the crash reports. What is reported of each feature stands in reports/.
class FirebaseAnalyticsProcessor final : public Listener<AnalyticsProcessorBase> {
    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<IProductAnalytics> Product{this};
    Inject<ICrashReports> Crashes{this};
    Inject<EventSender> Sender{this};
    Inject<accounts::ICustomerIdController> CustomerIdController{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::ISessionController> SessionController{this};

    void PostConstruct() override;
    void PreDestroy() override;
    void Start(bool enabled) override;
    void OnCollectionEnabledChanged(bool enabled) override;
    void OnUserLogin(const Login& login) override;
    void OnUserLogout() override { Sender->SendEvent("logout"); }
    // No switch is tested here; Start and OnCollectionEnabledChanged pass it to the crash service
    // itself.
    void ReportException(const std::exception_ptr& error) override { Crashes->RecordException(error); }
    void UpdateCustomerId();

    // Keeps the report objects alive. They are held as plain Objects because nothing is called on
    // them between construction and Destroy.
    std::vector<std::shared_ptr<Object>> reports;
};
}
