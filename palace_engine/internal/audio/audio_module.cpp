/*
 * Chooses the palace's music from the state of the inventory. The choice is made when entering
 * completes, and again at each inventory change until the exit completes. The module's entered
 * flag, set through commands, opens and closes that period.
 */
#include "palace_engine/internal/audio/audio_module.h"
#include "palace_engine/internal/audio/audio_controller.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/internal/palace/memory_palace.h"

namespace palace_engine {

namespace {
// Other music plays while items wait to be placed.
class AdjustMusicCommand final : public Command<> {
    Inject<IAudioController> AudioController{this};
    Inject<IItemsInventoryController> Inventory{this};
    Inject<IMemoryPalaceController> MemoryPalaceController{this};

    void Execute() override {
        auto* palace = MemoryPalaceController->CurrentPalaceInstance();
        if (!palace) return;
        const auto puzzle = AudioController->TryGetPuzzleMusic();
        puzzle && Inventory->ItemsCount() > 0 ? palace->PlayCustomMusic(puzzle) : palace->PlayBackgroundMusic();
    }
};

// Runs the callback given at binding, which lets the module change its own flag within a command
// sequence.
class ActionCommand final : public Command<Callback<>> {
    void Execute(const Callback<>& action) override { action(); }
};
}

void AudioModule::PostConstruct() {
    InjectionBinder->Bind<IAudioController, AudioController>();
    CommandBinder->Bind(MemoryPalaceEngineEvent::PalaceEnterComplete)
        .To<AdjustMusicCommand>()
        .To<ActionCommand>(SetEntered(true))
        .InSequence();
    CommandBinder->Bind(MemoryPalaceEngineEvent::PalaceExitComplete).To<ActionCommand>(SetEntered(false));
    // Changes before the enter completes are ignored, since AdjustMusicCommand runs then anyway
    // and reads the current count.
    CommandBinder->Bind(MemoryPalaceEngineEvent::InventoryChanged).TriggerCondition([this] { return entered; }).To<AdjustMusicCommand>();
}

Callback<> AudioModule::SetEntered(bool on) {
    return {this, [this, on] { entered = on; }};
}
}
