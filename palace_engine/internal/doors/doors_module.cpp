/*
 * Connects doors to what happens in the palace. When a room is unlocked, its alias leads to the
 * room and its doors, and each is offered to the passages to be opened. When the player is moved
 * to a spawn point, the log of approached doors is cleared.
 */
#include "palace_engine/internal/doors/doors_module.h"
#include "palace_engine/internal/doors/doors_controller.h"
#include "palace_engine/internal/doors/space_palace_elevator_component.h"
#include "palace_engine/internal/mode/room_passages.h"

namespace palace_engine {

namespace {
class OpenDoorsToUnlockedRoomsCommand final : public Command<QString> {
    Inject<IRoomsController> RoomsController{this};
    Inject<IDoorsController> DoorsController{this};
    Inject<RoomPassages> Passages{this};
    void Execute(const QString& alias) override {
        for (auto door : DoorsController->GetRoomDoors(RoomsController->GetRoomByAlias(alias)))
            Passages->TryOpenDoorBetweenUnlockedRooms(door, false);
    }
};

class ResetDoorsLogCommand final : public Command<> {
    Inject<IDoorsController> DoorsController{this};
    void Execute() override { DoorsController->ResetDoorsLog(); }
};
}

void DoorsModule::PostConstruct() {
    InjectionBinder->Bind<IDoorsController, DoorsController>();
    MediationBinder->Bind<SpacePalaceElevatorComponent>();
    CommandBinder->Bind(MemoryPalaceEngineEvent::RoomUnlocked).To<OpenDoorsToUnlockedRoomsCommand>();
    CommandBinder->Bind(PlayerEvent::MovedToSpawnPoint).To<ResetDoorsLogCommand>();
}
}
