/*
 * Binds the mode controller to its interface, and the helpers that the modes share each under its
 * own type.
 */
#include "palace_engine/internal/mode/mode_module.h"
#include "palace_engine/internal/mode/mode_controller.h"
#include "palace_engine/internal/mode/single_room_offer.h"

namespace palace_engine {

void ModeModule::PostConstruct() {
    InjectionBinder->Bind<IModeController, ModeController>();
    InjectionBinder->Bind<ItemsPlacement>();
    InjectionBinder->Bind<RoomPassages>();
    InjectionBinder->Bind<SingleRoomOffer>();
}
}
