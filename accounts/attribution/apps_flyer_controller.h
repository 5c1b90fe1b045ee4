#pragma once
#include <QString>
#include "framework/core/object.h"

namespace accounts {

// What the attribution service calls this device. Each is null while it is unknown.
class IAppsFlyerController {
public:
    virtual ~IAppsFlyerController() = default;
    virtual QString GetAppsFlyerId() const = 0;
    virtual QString GeMetaAttributionId() const = 0;
};

// For a context without analytics.
class NoAttribution final : public Object, public IAppsFlyerController {
    QString GetAppsFlyerId() const override { return {}; }
    QString GeMetaAttributionId() const override { return {}; }
};
}
