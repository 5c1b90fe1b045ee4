#pragma once
#include "framework/module.h"

namespace analytics {

class AnalyticsModule final : public Module {
    void PostConstruct() override;
};
}
