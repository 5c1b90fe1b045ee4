#pragma once
#include "framework/commands/command_binder.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/visit/internal/commands/hud_command.h"
#include "ui/popups/popup_controller.h"

namespace palace {

// One aspect of the HUD, which lives as long as its mediator. It maps its events in OnEnable.
class HUDProcessorBase : public Object {
public:
    virtual void OnEnable() {}
    virtual void OnDisable() { EventMap->UnmapAll(); }

    // Their runs end with the command that they are at.
    void BreakSequences();
    void UnbindSequences(); // and all other chains

protected:
    // A chain that goes with the HUD.
    template <class... Ts> CommandBinding<Ts...> On(const Event<Ts...>& event) {
        auto binding = CommandBinder->Bind(event).InSequence();
        bindingsToUnbind.push_back(binding);
        return binding;
    }
    template <class... Ts> auto On(const HUDSequence<Ts...>& sequence) {
        auto binding = On(static_cast<const Event<MindPalaceHUDView*, Ts...>&>(sequence));
        sequences.push_back(binding);
        return binding;
    }

    const HUDSwitches& Switches() const { return Mediator->Switches(); }
    const MemoryPalaceRoom* FindRoom(const QString& alias) const { return Catalogue->TryGetRoom(Catalogue->GetCurrentPalace().Id, alias); }

    Logger Log{this, LogLevel::Warning};
    Inject<MindPalaceHUDView> View{this};
    Inject<IHUDMediatorBehaviour> Mediator{this};
    Inject<IEventMap> EventMap{this};
    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
    Inject<IMemoryPalacesController> Catalogue{this};
    Inject<ui::IPopupController> PopupController{this};

private:
    Inject<ICommandBinder> CommandBinder{this};
    std::vector<ICommandBinding> bindingsToUnbind, sequences;
};
}
