/*
 * Wires the item controllers to their interfaces and ties two events to commands. An unlocked room
 * is filled with its correct items, and a newly shown marker gets the current hint state. The
 * captions controller needs no command here, as it maps its own item events while captions are on.
 */
#include "palace_engine/internal/items/items_module.h"
#include "palace_engine/internal/items/items_captions_controller.h"
#include "palace_engine/internal/items/items_controller.h"
#include "palace_engine/internal/items/items_data_controller.h"
#include "palace_engine/internal/items/items_inventory_controller.h"
#include "palace_engine/internal/items/items_markers_hints_controller.h"

namespace palace_engine {

namespace {
class ShowItemsInARoomCommand final : public Command<QString> {
    Inject<IItemsController> ItemsController{this};
    Inject<IRoomsController> RoomsController{this};
    // ShowCorrectItems strips the room before filling it, so whatever its spots showed until then
    // is replaced.
    void Execute(const QString& alias) override { ItemsController->ShowCorrectItems(RoomsController->GetRoomByAlias(alias)); }
};

class UpdateMarkerHintCommand final : public Command<ItemSpotComponent*> {
    Inject<IItemsMarkersHintsController> HintsController{this};
    // The pointer is the one ItemsController dispatches with MarkerShown, the address of a live
    // spot, so it is dereferenced without a check.
    void Execute(ItemSpotComponent* spot) override { HintsController->UpdateMarkerHint(*spot); }
};
}

void ItemsModule::PostConstruct() {
    InjectionBinder->Bind<IItemsController, ItemsController>();
    InjectionBinder->Bind<IItemsCaptionsController, ItemsCaptionsController>();
    InjectionBinder->Bind<IItemsDataController, ItemsDataController>();
    InjectionBinder->Bind<IItemsInventoryController, ItemsInventoryController>();
    InjectionBinder->Bind<IItemsMarkersHintsController, ItemsMarkersHintsController>();
    // The command's type argument has to fit what the event carries: a room alias here, a spot
    // pointer for MarkerShown.
    CommandBinder->Bind(MemoryPalaceEngineEvent::RoomUnlocked).To<ShowItemsInARoomCommand>();
    CommandBinder->Bind(ItemsEvent::MarkerShown).To<UpdateMarkerHintCommand>();
}
}
