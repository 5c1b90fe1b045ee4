/*
 * Carries out the entering steps: bringing in the bundle and its scene, then handing the scene's
 * data and the caller's settings to the controllers. The loading steps share
 * LoadingCommand::Execute and end through run; the others finish within Execute. Instantiate
 * registers the palace, and the steps that call Palace() depend on it.
 */
#include "palace_engine/internal/palace/enter_commands.h"
#include "palace_engine/internal/scene/scene_loader.h"

namespace palace_engine {

void LoadingCommand::Execute() {
    Log.Debug("Execute");
    if (MemoryPalaceController->IsLeaving()) return Break(); // whoever heard of the start has cancelled it
    // Retained before Load, which may end at once and needs run to report it.
    run = Retain();
    EventMap->Map(MemoryPalaceEngineEvent::PalaceExitStart, this, [this] { run.Break(); });
    Load();
}

void MemoryPalaceAssetBundleLoadCommand::Load() {
    auto onLoaded = [this](const AssetBundleInfo::Ptr& bundle) {
        Log.Debug("OnLoaded: {0}", bundle);
        run.Release();
    };
    auto onError = [this](const AssetsException& error) { FailWith(std::make_exception_ptr(error)); };
    AssetsController->LoadBundle(Info().assetBundleInfo, {this, onLoaded}, {this, onError});
}

// The end of the download is shown first. From here to the started mode nothing waits for a frame: whoever saw the
// palace in between would find neither mode nor player.
Routine MemoryPalaceInstantiateCommand::InstantiateInNextFrame() {
    co_await NextFrame();
    // The command may be gone after the wait; nothing of it may be touched then.
    if (IsDestroyed()) co_return;
    std::exception_ptr error;
    try {
        Instantiate();
    } catch (...) { error = std::current_exception(); }
    // Failure and success both settle run here, so an exception from Instantiate does not leave
    // the chain waiting.
    error ? FailWith(error) : run.Release();
}

void MemoryPalaceInstantiateCommand::Instantiate() {
    const auto bundle = AssetsController->GetBundle(Info().assetBundleInfo->BundleId);
    const auto paths = bundle->GetAllScenePaths();
    if (paths.isEmpty()) throw std::runtime_error("Mind Palace scene not found");
    // Of several scenes the first is taken. Its top node must be active, be named Palace and carry
    // a PalaceComponent; anything else throws and fails the command.
    const auto& top = loadScene(bundle->Bundle, paths.first());
    if (top.Name() != "Palace" || !top.IsActive()) throw std::runtime_error("Palace game object not found on the scene");
    auto* palace = top.GetAwake<PalaceComponent>();
    if (!palace) throw std::runtime_error("PalaceData not found on palace game object");
    Log.Debug("OnMindPalaceSceneLoadSuccess");
    MemoryPalaceController->SetPalaceInstance(*palace);
}

void InitializeItemsCommand::Execute() {
    ItemsController->Initialize(Palace().Node(), Info().PalaceIndexingOverride,
                                Info().ItemSpotMarkersOverload.value_or(Palace().ItemSpotMarkersOverload));
    ItemsDataController->Initialize(Palace().Items, Palace().Rooms, Info().RandomizeItemsBySize);
    ItemsCaptionsController->Initialize(Info().NotesByAlias);
}

void InitializeRoomsCommand::Execute() {
    RoomsController->Initialize(Palace().Rooms);
    RoomsLockController->Initialize(Palace().Rooms, Info().unlockedRoomsAliases, Info().AllRoomsUnlocked);
    RoomsSignsController->Initialize(Palace().RoomSigns);
}

void InitializeAudioCommand::Execute() {
    AudioController->Initialize(Palace().MixerMusic, Palace().MixerSound);
    AudioController->SetMusicEnabled(Info().MusicEnabled);
    AudioController->SetSoundEnabled(Info().SoundEnabled);
}

// Each set of overrides is optional. The one for rooms goes to three controllers, since room data,
// default unlocking and room numbers are kept apart.
void OverloadDataCommand::Execute() {
    if (const auto& rooms = Info().RoomsOverloadInfos) {
        RoomsController->OverloadRoomsInfo(*rooms);
        RoomsLockController->OverloadUnlockByDefault(*rooms);
        ModeController->OverloadRoomNumbers(*rooms);
    }
    if (const auto& items = Info().ItemsOverloadInfos) ItemsDataController->OverloadItemsInfo(*items);
}

void InstantiatePlayerCommand::Execute() {
    // A palace without its own player gets one on a new node under the space's root. The spawn
    // points must be initialized by now, as the player is placed before PlayerController takes
    // over.
    if (!Palace().Player()) Palace().SetPlayer(PlayerComponent::AddTo(SpaceNode::New(&Space::Now()->Node(), {})));
    const auto player = Palace().Player();
    player->Node().SetName("Player");
    player->MoveToSpawnPoint(SpawnPointsController->InitialSpawnPoint());
    PlayerController->Initialize(player);
}
}
