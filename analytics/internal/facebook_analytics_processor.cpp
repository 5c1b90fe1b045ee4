/*
 * Starts the social SDK, sets its consent switches once it is ready, and signals an activation
 * then and at later returns from pause.
 */
#include "analytics/internal/facebook_analytics_processor.h"
#include "engine_layer/app_controller.h"

namespace analytics {

void FacebookAnalyticsProcessor::PostConstruct() {
    On(::AppEvent::Pause, [this](bool paused) {
        // A return from pause during initialization is skipped, as OnInitialized sends the
        // activation itself.
        if (!paused && Social->IsInitialized()) Activate("unpause");
    });
}

void FacebookAnalyticsProcessor::Start(bool enabled) {
    Log.Debug("Starting...");
    // Stored before Initialize, because the callback takes the consent from this member.
    collectionEnabled = enabled;
    Social->Initialize({this, &FacebookAnalyticsProcessor::OnInitialized});
}

void FacebookAnalyticsProcessor::OnInitialized() {
    Log.Debug("Started");
    SetSwitches();
    Activate("init");
}

void FacebookAnalyticsProcessor::OnCollectionEnabledChanged(bool enabled) {
    Log.Debug("OnCollectionEnabledChanged: {0}", enabled);
    collectionEnabled = enabled;
    // Consent given later sets the switches but sends no activation; the next return from pause
    // does.
    SetSwitches();
}

void FacebookAnalyticsProcessor::SetSwitches() {
    Social->SetAdvertiserTrackingEnabled(collectionEnabled);
    Social->SetAdvertiserIdCollectionEnabled(collectionEnabled);
    Social->SetAutoLogAppEventsEnabled(collectionEnabled);
}

void FacebookAnalyticsProcessor::Activate(const char* moment) {
    if (collectionEnabled) Social->ActivateApp();
    Log.Debug("App activated on {0}", moment);
}
}
