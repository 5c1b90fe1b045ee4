#pragma once
#include "analytics/internal/analytics_processor_base.h"
#include "analytics/internal/listener.h"
#include "engine/telemetry/telemetry.h"

namespace analytics {

// Tells the social network each time the app comes to the front, and nothing of the user.
class FacebookAnalyticsProcessor final : public Listener<AnalyticsProcessorBase> {
    Inject<ISocialAppEvents> Social{this};

    void PostConstruct() override;
    void Start(bool enabled) override;
    void OnCollectionEnabledChanged(bool enabled) override;
    void ReportException(const std::exception_ptr&) override {}
    void OnInitialized();
    void SetSwitches();
    void Activate(const char* moment);

    bool collectionEnabled = false;
};
}
