#pragma once
#include "framework/module.h"
#include "palace_engine/controls/joystick.h"
#include "palace_engine/controls/swipe_zone.h"
#include "palace_engine/internal/player/player_controller.h"

namespace palace_engine {

class PlayerModule final : public Module {
    void PostConstruct() override {
        InjectionBinder->Bind<IPlayerController, PlayerController>();
        MediationBinder->Bind<Joystick>();
        MediationBinder->Bind<SwipeZone>();
    }
};
}
