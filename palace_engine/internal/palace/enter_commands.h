#pragma once
#include "engine_layer/assets_controller.h"
#include "engine_layer/coroutine_provider.h"
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event_map.h"
#include "palace_engine/internal/audio/audio_controller.h"
#include "palace_engine/internal/doors/doors.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/internal/mode/mode.h"
#include "palace_engine/internal/palace/memory_palace_controller.h"
#include "palace_engine/internal/player/player.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/internal/scene/scene_loader.h"

namespace palace_engine {

// The steps of entering, in their order.

class EnteringCommand : public Command<> {
protected:
    const MemoryPalaceInfo& Info() const { return *MemoryPalaceController->CurrentPalaceInfo(); }
    PalaceComponent& Palace() const { return *MemoryPalaceController->CurrentPalaceInstance(); }
    Inject<IMemoryPalaceController> MemoryPalaceController{this};
};

// One that waits. It ends as soon as the palace is left, and its work with it.
class LoadingCommand : public EnteringCommand {
protected:
    virtual void Load() = 0;

    void FailWith(const std::exception_ptr& error) {
        Log.Error(error);
        run.Fail(error);
    }

    Logger Log{this, LogLevel::Warning};
    Inject<IAssetsController> AssetsController{this};
    RunHandle run;

private:
    void Execute() final {
        Log.Debug("Execute");
        if (MemoryPalaceController->IsLeaving()) return Break(); // whoever heard of the start has cancelled it
        run = Retain();
        EventMap->Map(MemoryPalaceEngineEvent::PalaceExitStart, this, [this] { run.Break(); });
        Load();
    }

    Inject<IEventMap> EventMap{this};
};

class MemoryPalaceAssetBundleLoadCommand final : public LoadingCommand {
    void Load() override {
        auto onLoaded = [this](const AssetBundleInfo::Ptr& bundle) {
            Log.Debug("OnLoaded: {0}", bundle);
            run.Release();
        };
        auto onError = [this](const AssetsException& error) { FailWith(std::make_exception_ptr(error)); };
        AssetsController->LoadBundle(Info().assetBundleInfo, {this, onLoaded}, {this, onError});
    }
};

class MemoryPalaceInstantiateCommand final : public LoadingCommand {
    void Load() override {
        CoroutineProvider->StartCoroutine(this, [this] { return InstantiateInNextFrame(); });
    }

    // The end of the download is shown first. From here to the started mode nothing waits for a frame: whoever saw the
    // palace in between would find neither mode nor player.
    Routine InstantiateInNextFrame() {
        co_await NextFrame();
        if (IsDestroyed()) co_return;
        std::exception_ptr error;
        try {
            Instantiate();
        } catch (...) { error = std::current_exception(); }
        error ? FailWith(error) : run.Release();
    }

    void Instantiate() {
        const auto bundle = AssetsController->GetBundle(Info().assetBundleInfo->BundleId);
        const auto paths = bundle->GetAllScenePaths();
        if (paths.isEmpty()) throw std::runtime_error("Mind Palace scene not found");
        const auto& top = loadScene(bundle->Bundle, paths.first());
        if (top.Name() != "Palace" || !top.IsActive()) throw std::runtime_error("Palace game object not found on the scene");
        auto* palace = top.GetAwake<PalaceComponent>();
        if (!palace) throw std::runtime_error("PalaceData not found on palace game object");
        Log.Debug("OnMindPalaceSceneLoadSuccess");
        MemoryPalaceController->SetPalaceInstance(*palace);
    }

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
    void Execute() override {
        ItemsController->Initialize(Palace().Node(), Info().PalaceIndexingOverride,
                                    Info().ItemSpotMarkersOverload.value_or(Palace().ItemSpotMarkersOverload));
        ItemsDataController->Initialize(Palace().Items, Palace().Rooms, Info().RandomizeItemsBySize);
        ItemsCaptionsController->Initialize(Info().NotesByAlias);
    }
};

class InitializeRoomsCommand final : public EnteringCommand {
    Inject<IRoomsController> RoomsController{this};
    Inject<IRoomsLockController> RoomsLockController{this};
    Inject<IRoomsSignsController> RoomsSignsController{this};
    void Execute() override {
        RoomsController->Initialize(Palace().Rooms);
        RoomsLockController->Initialize(Palace().Rooms, Info().unlockedRoomsAliases, Info().AllRoomsUnlocked);
        RoomsSignsController->Initialize(Palace().RoomSigns);
    }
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
    void Execute() override {
        AudioController->Initialize(Palace().MixerMusic, Palace().MixerSound);
        AudioController->SetMusicEnabled(Info().MusicEnabled);
        AudioController->SetSoundEnabled(Info().SoundEnabled);
    }
};

class OverloadDataCommand final : public EnteringCommand {
    Inject<IRoomsController> RoomsController{this};
    Inject<IRoomsLockController> RoomsLockController{this};
    Inject<IModeController> ModeController{this};
    Inject<IItemsDataController> ItemsDataController{this};
    void Execute() override {
        if (const auto& rooms = Info().RoomsOverloadInfos) {
            RoomsController->OverloadRoomsInfo(*rooms);
            RoomsLockController->OverloadUnlockByDefault(*rooms);
            ModeController->OverloadRoomNumbers(*rooms);
        }
        if (const auto& items = Info().ItemsOverloadInfos) ItemsDataController->OverloadItemsInfo(*items);
    }
};

class SetRoomSignsCommand final : public Command<> {
    Inject<IRoomsSignsController> RoomsSignsController{this};
    void Execute() override { RoomsSignsController->SetSigns(); }
};

class InstantiatePlayerCommand final : public EnteringCommand {
    Inject<ISpawnPointsController> SpawnPointsController{this};
    Inject<IPlayerController> PlayerController{this};
    void Execute() override {
        if (!Palace().Player()) Palace().SetPlayer(PlayerComponent::AddTo(SpaceNode::New(&Space::Now()->Node(), {})));
        const auto player = Palace().Player();
        player->Node().SetName("Player");
        player->MoveToSpawnPoint(SpawnPointsController->InitialSpawnPoint());
        PlayerController->Initialize(player);
    }
};

class StartModeCommand final : public Command<MemoryPalaceModeInfo> {
    Inject<IModeController> ModeController{this};
    void Execute(const MemoryPalaceModeInfo& info) override { ModeController->StartMode(info); }
};
}
