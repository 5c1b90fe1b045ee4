/*
 * Declares the commands that turn a requested palace into a running one. Most reach shared state
 * through EnteringCommand: the info is there from the start, the scene's component once
 * MemoryPalaceInstantiateCommand has set it. The initializing steps read that component and set up
 * one group of controllers each, before the player is placed and the mode started. The loading
 * steps hold the chain up until their RunHandle is settled.
 */
#pragma once
#include "engine/space/space_picture.h"
#include "engine_layer/assets_controller.h"
#include "engine_layer/coroutine_provider.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "palace_engine/internal/audio/audio_controller.h"
#include "palace_engine/internal/doors/doors.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/internal/mode/mode.h"
#include "palace_engine/internal/palace/memory_palace.h"
#include "palace_engine/internal/player/player.h"
#include "palace_engine/internal/rooms/rooms.h"

namespace palace_engine {

// The steps of entering, in their order.

class EnteringCommand : public Command<> {
protected:
    // Usable from Enter until the controller's Dispose clears the info.
    const MemoryPalaceInfo& Info() const { return *MemoryPalaceController->CurrentPalaceInfo(); }
    // Usable once SetPalaceInstance has run, so not while the bundle is still loading.
    PalaceComponent& Palace() const { return *MemoryPalaceController->CurrentPalaceInstance(); }
    Inject<IMemoryPalaceController> MemoryPalaceController{this};
};

// One that waits. It ends as soon as the palace is left, and its work with it.
class LoadingCommand : public EnteringCommand {
protected:
    // Starts the work and may return before it is done; the work must then settle run, by Release
    // or FailWith, or the chain stays held up.
    virtual void Load() = 0;

    void FailWith(const std::exception_ptr& error) {
        Log.Error(error);
        run.Fail(error);
    }

    Logger Log{this, LogLevel::Warning};
    Inject<IAssetsController> AssetsController{this};
    RunHandle run;

private:
    // Final, so that no loading step can skip the check for leaving or the listener that breaks
    // it.
    void Execute() final;

    Inject<IEventMap> EventMap{this};
};

// Built on plain Command because it reads neither the info nor the scene.
class CheckDrawingCommand final : public Command<> {
    void Execute() override { SpacePicture::Check(); }
};

class MemoryPalaceAssetBundleLoadCommand final : public LoadingCommand {
    void Load() override;
};

class MemoryPalaceInstantiateCommand final : public LoadingCommand {
    void Load() override {
        CoroutineProvider->StartCoroutine(this, [this] { return InstantiateInNextFrame(); });
    }

    // Wraps Instantiate: waits a frame, then turns what it throws into a failed run.
    Routine InstantiateInNextFrame();
    void Instantiate();

    Inject<ICoroutineProvider> CoroutineProvider{this};
};

class InitializeDoorsCommand final : public EnteringCommand {
    Inject<IDoorsController> DoorsController{this};
    void Execute() override { DoorsController->Initialize(Palace().Doors, Palace().Triggers); }
};

class InitializeItemsCommand final : public EnteringCommand {
    Inject<IItemsController> ItemsController{this};
    Inject<IItemsDataController> ItemsDataController{this};
    Inject<IItemsCaptionsController> ItemsCaptionsController{this};
    void Execute() override;
};

class InitializeRoomsCommand final : public EnteringCommand {
    Inject<IRoomsController> RoomsController{this};
    Inject<IRoomsLockController> RoomsLockController{this};
    Inject<IRoomsSignsController> RoomsSignsController{this};
    void Execute() override;
};

class InitializeSpawnPointsCommand final : public EnteringCommand {
    Inject<ISpawnPointsController> SpawnPointsController{this};
    void Execute() override { SpawnPointsController->Initialize(Palace().SpawnPoints, Palace().Rooms); }
};

class InitializeModeControllerCommand final : public EnteringCommand {
    Inject<IModeController> ModeController{this};
    void Execute() override { ModeController->Initialize(Palace().Rooms); }
};

class InitializeAudioCommand final : public EnteringCommand {
    Inject<IAudioController> AudioController{this};
    void Execute() override;
};

// Comes after the initializing steps, as it changes data that they have put into the controllers.
class OverloadDataCommand final : public EnteringCommand {
    Inject<IRoomsController> RoomsController{this};
    Inject<IRoomsLockController> RoomsLockController{this};
    Inject<IModeController> ModeController{this};
    Inject<IItemsDataController> ItemsDataController{this};
    void Execute() override;
};

// InitializeRoomsCommand hands over the signs, and they are set here, after the overrides.
class SetRoomSignsCommand final : public Command<> {
    Inject<IRoomsSignsController> RoomsSignsController{this};
    void Execute() override { RoomsSignsController->SetSigns(); }
};

// Reads the initial spawn point, so InitializeSpawnPointsCommand must have run.
class InstantiatePlayerCommand final : public EnteringCommand {
    Inject<ISpawnPointsController> SpawnPointsController{this};
    Inject<IPlayerController> PlayerController{this};
    void Execute() override;
};

// The mode arrives as the command's argument, so no palace info is read here.
class StartModeCommand final : public Command<MemoryPalaceModeInfo> {
    Inject<IModeController> ModeController{this};
    void Execute(const MemoryPalaceModeInfo& info) override { ModeController->StartMode(info); }
};
}
