#pragma once
#include "engine/telemetry/telemetry.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"

namespace analytics {

using Parameters = IProductAnalytics::Parameters;

// The one way to the product analytics. Every event is logged; one that is not sent at once is never sent.
class EventSender final : public Object {
public:
    static constexpr auto OpeningLine = "-------------------- Sending Event ---------------------";
    static constexpr auto ClosingLine = "-------------------------------------------------------";

    void SetCollectionEnabled(bool enabled);
    void SendEvent(const QString& name, const Parameters& parameters = {}) const;
    void SetUserProperty(const QString& key, const QString& value) const;

private:
    Logger Log{"FirebaseAnalyticsProcessor", LogLevel::Debug};
    Inject<IProductAnalytics> Product{this};

    bool collectionEnabled = false;
};
}
