/*
 * Hands two attribution ids to the accounts code, asking the service anew at each call and turning
 * a blank answer into a null string.
 */
#pragma once
#include "accounts/attribution/apps_flyer_controller.h"
#include "engine/telemetry/telemetry.h"
#include "engine_layer/logger.h"
#include "framework/core/injection.h"

namespace analytics {

class AppsFlyerController final : public Object, public accounts::IAppsFlyerController {
    Logger Log{this, LogLevel::Debug};
    Inject<IAttribution> Attribution{this};

    QString GetAppsFlyerId() const override { return NullIfBlank("AppsFlyerID", Attribution->DeviceId()); }
    QString GeMetaAttributionId() const override { return NullIfBlank("Facebook attribution id", Attribution->SocialAttributionId()); }

    /* Trimming serves the test alone: an id of two spaces gives a null QString, while " a1 " comes
       back with its spaces. */
    QString NullIfBlank(const QString& what, const QString& id) const {
        const bool isBlank = id.trimmed().isEmpty();
        Log.Debug(isBlank ? "{0} is empty" : "{0} received: '{1}'", what, id);
        return isBlank ? QString() : id;
    }
};
}
