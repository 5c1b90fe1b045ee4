/*
 * Binds the player's controller to its interface, and the joystick and swipe zone for mediation.
 */
#include "palace_engine/internal/player/player_module.h"
#include "palace_engine/controls/joystick.h"
#include "palace_engine/controls/swipe_zone.h"
#include "palace_engine/internal/player/player_controller.h"

namespace palace_engine {

void PlayerModule::PostConstruct() {
    InjectionBinder->Bind<IPlayerController, PlayerController>();
    MediationBinder->Bind<Joystick>();
    MediationBinder->Bind<SwipeZone>();
}
}
