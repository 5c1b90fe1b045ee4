/*
 * Binds the room interfaces to their controllers and lets a move of the player to a spawn point
 * reset the current room. The event brings the SpawnPointData from which the command takes the
 * room.
 */
#include "palace_engine/internal/rooms/rooms_module.h"
#include "palace_engine/internal/player/player.h"
#include "palace_engine/internal/rooms/rooms_controller.h"
#include "palace_engine/internal/rooms/rooms_lock_controller.h"
#include "palace_engine/internal/rooms/rooms_signs_controller.h"

namespace palace_engine {

namespace {
class ResetCurrentRoomCommand final : public Command<SpawnPointData> {
    Inject<IRoomsController> RoomsController{this};
    void Execute(const SpawnPointData& point) override { RoomsController->ResetCurrentRoom(point.roomId); }
};
}

void RoomsModule::PostConstruct() {
    InjectionBinder->Bind<IRoomsController, RoomsController>();
    InjectionBinder->Bind<IRoomsLockController, RoomsLockController>();
    InjectionBinder->Bind<IRoomsSignsController, RoomsSignsController>();
    // The command has IRoomsController injected, so it depends on the first binding above.
    CommandBinder->Bind(PlayerEvent::MovedToSpawnPoint).To<ResetCurrentRoomCommand>();
}
}
