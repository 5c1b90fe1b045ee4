/*
 * Module whose setup step registers the start screens' views.
 */
#pragma once
#include "framework/module.h"

namespace onboarding {

class StartScreensModule final : public Module {
    void PostConstruct() override;
};
}
