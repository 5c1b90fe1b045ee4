#include "analytics/analytics_module.h"
#include "analytics/internal/analytics_controller.h"
#include "analytics/internal/apps_flyer_controller.h"
#include "analytics/internal/event_sender.h"
#include "engine/telemetry/recorder.h"

namespace analytics {

void AnalyticsModule::PostConstruct() {
    const Telemetry outside = Recorder::Services();
    InjectionBinder->BindValue(outside.product);
    InjectionBinder->BindValue(outside.crashes);
    InjectionBinder->BindValue(outside.attribution);
    InjectionBinder->BindValue(outside.social);

    InjectionBinder->Bind<EventSender>();
    InjectionBinder->Bind<IAnalyticsController, AnalyticsController>().ConstructOnStart();
    InjectionBinder->Bind<accounts::IAppsFlyerController, AppsFlyerController>();
}
}
