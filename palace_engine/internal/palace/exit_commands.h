/*
 * Undoes what entering has built, one command per part. LeavingCommand runs each Leave inside Try,
 * so an exception is logged and the steps after it still get their turn. The steps share the info
 * held by the palace controller: those that abort or unload the bundle read it, so they must come
 * before MemoryPalaceDisposeCommand clears it, and MemoryPalaceEndLeavingCommand must follow them.
 */
#pragma once
#include "engine_layer/assets_controller.h"
#include "framework/commands/command_binder.h"
#include "palace_engine/internal/audio/audio_controller.h"
#include "palace_engine/internal/compass/compass_controller.h"
#include "palace_engine/internal/doors/doors.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/internal/mode/mode.h"
#include "palace_engine/internal/palace/memory_palace.h"
#include "palace_engine/internal/player/player.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/internal/spawn_points/spawn_points.h"

namespace palace_engine {

// The steps of cancelling and of leaving. Each accepts that entering never got as far as its work.

// What fails is logged, and leaving goes on: otherwise no palace could be entered again.
class LeavingCommand : public Command<> {
protected:
    virtual void Leave() = 0;

    template <class F> void Try(F step) {
        try {
            step();
        } catch (...) { Log.Error(std::current_exception()); }
    }

    // The fold runs left to right with a Try of its own for each controller: if the second of four
    // throws, the third and fourth are still disposed.
    template <class... Controllers> void DisposeEach(Controllers&... controllers) {
        (Try([&] { controllers->Dispose(); }), ...);
    }

    Logger Log{this, LogLevel::Warning};
    Inject<IMemoryPalaceController> MemoryPalaceController{this};

private:
    // Final, so that no step can leave out the Try.
    void Execute() final {
        Try([this] { Leave(); });
    }
};

// Stops the commands bound to PalaceEnterStart, the event that Enter dispatches to begin the
// chain.
class MemoryPalaceBreakEnteringCommand final : public LeavingCommand {
    Inject<ICommandBinder> CommandBinder{this};
    void Leave() override { CommandBinder->BreakAll(MemoryPalaceEngineEvent::PalaceEnterStart); }
};

class MemoryPalaceAssetBundleAbortCommand final : public LeavingCommand {
    Inject<IAssetsController> AssetsController{this};
    void Leave() override {
        const auto* info = MemoryPalaceController->CurrentPalaceInfo();
        // Acts on a download in progress; a finished bundle is left to
        // MemoryPalaceAssetBundleUnloadCommand.
        if (info && info->assetBundleInfo->IsLoading) AssetsController->AbortBundleLoading(info->assetBundleInfo);
    }
};

// Not a LeavingCommand: what Exit throws goes on to the caller instead of being logged here.
class MemoryPalaceExitCommand final : public Command<> {
    Inject<IMemoryPalaceController> MemoryPalaceController{this};
    void Execute() override { MemoryPalaceController->Exit(); }
};

template <class Controller> class DisposeCommand final : public LeavingCommand {
    Inject<Controller> Disposed{this};
    void Leave() override { Disposed->Dispose(); }
};

using DisposeModeControllerCommand = DisposeCommand<IModeController>;
using DisposeCompassCommand = DisposeCommand<ICompassController>;
using DisposePlayerCommand = DisposeCommand<IPlayerController>;
using DisposeSpawnPointsCommand = DisposeCommand<ISpawnPointsController>;
using DisposeDoorsCommand = DisposeCommand<IDoorsController>;
using DisposeAudioCommand = DisposeCommand<IAudioController>;
using MemoryPalaceDisposeCommand = DisposeCommand<IMemoryPalaceController>;

class DisposeItemsCommand final : public LeavingCommand {
    Inject<IItemsController> Items{this};
    Inject<IItemsDataController> ItemsData{this};
    Inject<IItemsCaptionsController> Captions{this};
    Inject<IItemsMarkersHintsController> Hints{this};
    Inject<IItemsInventoryController> Inventory{this};

    void Leave() override {
        DisposeEach(Items, ItemsData, Captions, Hints);
        // Reached even if a Dispose above has thrown, since DisposeEach keeps that to itself. The
        // inventory is emptied, not disposed.
        Inventory->RemoveAll(true);
    }
};

class DisposeRoomsCommand final : public LeavingCommand {
    Inject<IRoomsController> Rooms{this};
    Inject<IRoomsLockController> Locks{this};
    Inject<IRoomsSignsController> Signs{this};
    void Leave() override { DisposeEach(Rooms, Locks, Signs); }
};

class MemoryPalaceDestroyInstanceCommand final : public LeavingCommand {
    void Leave() override;
};

class MemoryPalaceAssetBundleUnloadCommand final : public LeavingCommand {
    Inject<IAssetsController> AssetsController{this};
    void Leave() override;
};

// Lets another palace be entered, so it belongs at the very end: earlier, a new palace could meet
// controllers not yet disposed.
class MemoryPalaceEndLeavingCommand final : public LeavingCommand {
    void Leave() override { MemoryPalaceController->EndLeaving(); }
};
}
