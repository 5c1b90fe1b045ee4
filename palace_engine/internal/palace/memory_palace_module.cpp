/*
 * Wires the palace part into the app and answers questions about the visit. CurrentVisit keeps no
 * state: each answer is read afresh from the palace, mode and rooms controllers. It serves two
 * interfaces, one for the HUD and one for everyone else.
 */
#include "palace_engine/internal/palace/memory_palace_module.h"
#include "palace_engine/current_visit.h"
#include "palace_engine/internal/mode/mode.h"
#include "palace_engine/internal/palace/memory_palace_controller.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "ui/hud/hud_commands.h"

namespace palace_engine {

namespace {
class CurrentVisit final : public Object, public ICurrentVisit {
    // Goes by the scene instance, not by the info, so PalaceId can name a palace while this is
    // still false.
    bool IsInMemoryPalace() const override { return Palaces->CurrentPalaceInstance(); }
    QString PalaceId() const override { return Palaces->CurrentPalaceInfo() ? Palaces->CurrentPalaceInfo()->id : QString(); }
    MemoryPalaceMode Mode() const override { return Modes->CurrentInfo().mode; }
    QString ActiveRecreateRoomAlias() const override { return Rooms->GetAlias(Modes->GetActiveRecreateRoom()); }

    Inject<IMemoryPalaceController> Palaces{this};
    Inject<IModeController> Modes{this};
    Inject<IRoomsController> Rooms{this};
};
}

void MemoryPalaceModule::PostConstruct() {
    InjectionBinder->Bind<IMemoryPalaceController, MemoryPalaceController>();
    // A presence bound earlier has to give way to CurrentVisit; the check spares Unbind a missing
    // binding.
    if (InjectionBinder->IsBound<ui::IPalacePresence>()) InjectionBinder->Unbind<ui::IPalacePresence>();
    InjectionBinder->Bind<ui::IPalacePresence, CurrentVisit>();
    InjectionBinder->Bind<ICurrentVisit, CurrentVisit>();
    // Entering and leaving both refresh the HUD through one command.
    CommandBinder->Bind(MemoryPalaceEngineEvent::PalaceEnterComplete)
        .And(MemoryPalaceEngineEvent::PalaceExitComplete)
        .To<ui::UpdateHUDCommand>();
}
}
