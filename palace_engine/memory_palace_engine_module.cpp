/*
 * Wires the whole engine together: it binds the app's interface, adds the part modules and lays
 * down the command sequences for entering and leaving a palace. Entering goes from bundle to scene
 * to controllers to player to mode, and reports completion only after a pause. A cancel or a
 * failure runs the exit command, and leaving takes things down from the mode to the bundle. Two
 * helpers translate internal events, bundle progress and room changes, into the app's own.
 */
#include "palace_engine/memory_palace_engine_module.h"
#include "engine_layer/delay_command.h"
#include "engine_layer/log_commands.h"
#include "palace_engine/internal/audio/audio_module.h"
#include "palace_engine/internal/compass/compass_module.h"
#include "palace_engine/internal/doors/doors_module.h"
#include "palace_engine/internal/items/items_module.h"
#include "palace_engine/internal/memory_palace_engine.h"
#include "palace_engine/internal/mode/mode_module.h"
#include "palace_engine/internal/palace/enter_commands.h"
#include "palace_engine/internal/palace/exit_commands.h"
#include "palace_engine/internal/palace/memory_palace_module.h"
#include "palace_engine/internal/player/player_module.h"
#include "palace_engine/internal/rooms/rooms_module.h"
#include "palace_engine/internal/spawn_points/spawn_points_module.h"

namespace palace_engine {

namespace {
// Both ways wait this long in all: entering as 0.05 + 0.05, leaving in one delay.
constexpr double settlingSeconds = 0.1;

class DispatchPalaceEnterProgressCommand final : public Command<AssetBundleInfo::Ptr> {
    Inject<IMemoryPalaceController> MemoryPalaceController{this};
    Inject<IEventDispatcher> Dispatcher{this};
    void Execute(const AssetBundleInfo::Ptr& bundle) override {
        const auto* info = MemoryPalaceController->CurrentPalaceInfo();
        // No palace means null info, and a report may also belong to another bundle; neither case
        // reaches the app.
        if (info && info->assetBundleInfo == bundle) Dispatcher->Dispatch(MemoryPalaceEngineEvent::PalaceEnterProgress, bundle);
    }
};

// It listens, and is no command: whoever hears of a change may move the player, which is another change.
class RoomChangedRelay final : public Object {
    Inject<IRoomsController> RoomsController{this};
    Inject<IEventMap> EventMap{this};
    void PostConstruct() override {
        EventMap->Map(RoomsEvent::CurrentRoomChanged, this, [this](RoomId room, RoomId) {
            EventMap->Dispatch(MemoryPalaceEngineEvent::RoomChanged, RoomsController->GetAlias(room));
        });
    }
};
}

void MemoryPalaceEngineModule::PostConstruct() {
    InjectionBinder->Bind<IMemoryPalaceEngine, MemoryPalaceEngine>();
    // Code outside this file cannot name the relay and so cannot ask for it; it must be built at
    // start, or its listener would not be registered.
    InjectionBinder->Bind<RoomChangedRelay>().ConstructOnStart();

    AddModule<AudioModule>();
    AddModule<CompassModule>();
    AddModule<DoorsModule>();
    AddModule<ItemsModule>();
    AddModule<MemoryPalaceModule>();
    AddModule<ModeModule>();
    AddModule<PlayerModule>();
    AddModule<RoomsModule>();
    AddModule<SpawnPointsModule>();

    BindEntering();
    BindLeaving();
}

void MemoryPalaceEngineModule::BindEntering() {
    // The order matters: the controllers take components from the scene, so it must be built
    // first, and the player comes after the spawn points, which say where it may stand.
    CommandBinder->Bind(MemoryPalaceEngineEvent::PalaceEnterStart)
        .To<CheckDrawingCommand>()
        .To<MemoryPalaceAssetBundleLoadCommand>()
        .To<MemoryPalaceInstantiateCommand>()
        .To<InitializeDoorsCommand>()
        .To<InitializeItemsCommand>()
        .To<InitializeRoomsCommand>()
        .To<InitializeSpawnPointsCommand>()
        .To<InitializeModeControllerCommand>()
        .To<InitializeAudioCommand>()
        .To<OverloadDataCommand>()
        .To<SetRoomSignsCommand>()
        .To<InstantiatePlayerCommand>()
        .To<StartModeCommand>()
        .To<DelayCommand>(settlingSeconds / 2)
        .To<DelayCommand>(settlingSeconds / 2) // two frames at least: the first picture takes long, and whoever waits sees none of it
        .OnComplete(MemoryPalaceEngineEvent::PalaceEnterComplete)
        .OnFail(MemoryPalaceEngineEvent::PalaceEnterFail)
        .InSequence();
    CommandBinder->Bind(AssetsEvent::BundleLoadingProgress).To<DispatchPalaceEnterProgressCommand>();
    CommandBinder->Bind(MemoryPalaceEngineEvent::PalaceEnterCancel).To<MemoryPalaceExitCommand>();
    CommandBinder->Bind(MemoryPalaceEngineEvent::PalaceEnterFail).To<LogExceptionCommand>().To<MemoryPalaceExitCommand>();
}

void MemoryPalaceEngineModule::BindLeaving() {
    // Controllers let go of their components before the scene instance is destroyed, since records
    // such as the spawn points' still refer to it; the bundle goes only after the scene made from
    // it.
    CommandBinder->Bind(MemoryPalaceEngineEvent::PalaceExitStart)
        .To<MemoryPalaceBreakEnteringCommand>() // an exit may come at any moment, as a cancel does
        .To<MemoryPalaceAssetBundleAbortCommand>()
        .To<DisposeModeControllerCommand>()
        .To<DisposeCompassCommand>()
        .To<DisposePlayerCommand>()
        .To<DisposeItemsCommand>()
        .To<DisposeSpawnPointsCommand>()
        .To<DisposeDoorsCommand>()
        .To<DisposeRoomsCommand>()
        .To<DisposeAudioCommand>()
        .To<MemoryPalaceDestroyInstanceCommand>()
        .To<MemoryPalaceAssetBundleUnloadCommand>()
        .To<MemoryPalaceDisposeCommand>()
        .To<DelayCommand>(settlingSeconds)
        .To<MemoryPalaceEndLeavingCommand>()
        .OnComplete(MemoryPalaceEngineEvent::PalaceExitComplete)
        .InSequence();
}
}
