#pragma once
#include "engine/scene/scene_node.h"
#include "engine/telemetry/telemetry.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"

namespace analytics {

// Writes what the attribution service answers into the log.
class AppsFlyerAgent final : public Behaviour, public IAttribution::IConversionDataReceiver {
    Logger Log{this, LogLevel::Debug};
    Inject<IAttribution> Attribution{this};

    void PostConstruct() override;
    void OnConversionDataSuccess(const QString& data) override { LogData("Conversion", data); }
    void OnConversionDataFail(const QString& error) override { Log.Error("Conversion data fail: {0}", error); }
    void OnAppOpenAttribution(const QString& data) override { LogData("Attribution", data); }
    void OnAppOpenAttributionFailure(const QString& error) override { Log.Error("Open attribution fail: {0}", error); }
    void LogResponses(Signal<IAttribution::Response>& responses, const QString& success, const QString& failure);
    void LogData(const QString& kind, const QString& data) const;

    SignalBindings bindings;
};
}
