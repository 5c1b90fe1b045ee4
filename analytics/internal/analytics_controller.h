#pragma once
#include "accounts/developers/developers_controller.h"
#include "analytics/analytics_controller.h"
#include "analytics/internal/analytics_processor_base.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"

namespace analytics {

// What a processor throws is logged, and stops neither the others nor the app.
class AnalyticsController final : public Object, public IAnalyticsController {
public:
    bool Started() const override { return started; }
    void Start() override;
    void ReportException(const std::exception_ptr& error) override;

private:
    using Call = std::function<void(AnalyticsProcessorBase&)>;

    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<accounts::IAuthController> AuthController{this};
    Inject<accounts::IDevelopersController> DevelopersController{this};

    void PostConstruct() override;
    void PreDestroy() override;
    template <class Processor> void AddProcessor();
    bool CheckStarted() const;
    bool IsCollectionAllowed() const;
    void UpdateCollectionEnabled();
    void OnLogIn();
    void OnLogOut();
    void Track(const QString& what, const Call& call);
    void TellAll(const Call& call);

    std::vector<std::shared_ptr<AnalyticsProcessorBase>> processors;
    bool started = false, collectionEnabled = false;
};
}
