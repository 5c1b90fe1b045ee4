/*
 * Holds what the platforms share in reporting to an attribution service, and leaves them three
 * virtual hooks: the app id, a step between set-up and start, and the arrival of a device token.
 * Commands go to the injected service, while a separate agent object is kept here for as long as
 * the processor lives.
 */
#pragma once
#include "accounts/customer_id/customer_id_controller.h"
#include "accounts/developers/developers_controller.h"
#include "analytics/internal/analytics_processor_base.h"
#include "analytics/internal/apps_flyer_agent.h"
#include "analytics/internal/listener.h"
#include "engine_layer/agents_controller.h"
#include "services/notifications/notifications_controller.h"

namespace analytics {

// Tells the attribution service who has registered, logged in and gone through the onboarding.
class AppsFlyerAnalyticsProcessorBase : public Listener<AnalyticsProcessorBase> {
protected:
    Inject<IAttribution> Attribution{this};

    virtual QString AppId() const = 0;
    virtual void OnStart(bool /*collectionEnabled*/) {} // the service is set up, and not yet started
    virtual void OnDeviceToken(services::NotificationsTokenType, const QString&) {}

private:
    Inject<IAgentsController> AgentsController{this};
    Inject<accounts::IAuthController> AuthController{this};
    Inject<accounts::ICustomerIdController> CustomerIdController{this};
    Inject<accounts::IDevelopersController> DevelopersController{this};

    void PostConstruct() override;
    // The agent is ended through the controller; dropping the shared pointer alone would bypass
    // Destroy.
    void PreDestroy() override { AgentsController->Destroy(agent); }
    void Start(bool enabled) override;
    void OnCollectionEnabledChanged(bool enabled) override;
    void OnAppUpdate() override { Attribution->SetIsUpdate(true); }
    void OnUserLogin(const Login& login) override;
    // Exceptions handed to this processor go no further; FirebaseAnalyticsProcessor records them
    // in its own override.
    void ReportException(const std::exception_ptr&) override {}
    void StartService(const char* before, const char* after);
    void UpdateCustomerId();
    void SendEvent(const QString& name);

    std::shared_ptr<AppsFlyerAgent> agent;
    // Both begin false, so nothing counts as allowed or started until a method sets them.
    bool collectionEnabled = false, appsFlyerStarted = false;
};

class AppsflyerAnalyticsProcessorAndroid final : public AppsFlyerAnalyticsProcessorBase {
    QString AppId() const override { return {}; }
    void OnDeviceToken(services::NotificationsTokenType type, const QString& token) override;
};
}
