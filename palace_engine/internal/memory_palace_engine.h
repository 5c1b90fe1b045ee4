/*
 * Forwards the app's calls to the controllers that do the work. Questions are answered from the
 * controllers' present state at each call, so nothing here has to be kept in step when a palace is
 * entered or left. Rooms cross this border as aliases and are turned into a RoomId, or back, on
 * the way. Answers about the player have a fallback for when there is none, while SwitchMode
 * throws without a palace.
 */
#pragma once
#include "palace_engine/internal/audio/audio_controller.h"
#include "palace_engine/internal/compass/compass_controller.h"
#include "palace_engine/internal/items/items.h"
#include "palace_engine/internal/mode/items_placement.h"
#include "palace_engine/internal/mode/mode.h"
#include "palace_engine/internal/palace/memory_palace.h"
#include "palace_engine/internal/player/player.h"
#include "palace_engine/internal/rooms/rooms.h"
#include "palace_engine/memory_palace_engine.h"

namespace palace_engine {

// Holds nothing: each operation is a controller's.
class MemoryPalaceEngine final : public Object, public IMemoryPalaceEngine {
public:
    const MemoryPalaceInfo* CurrentPalaceInfo() const override { return Palaces->CurrentPalaceInfo(); }
    // Gives mode None without a palace, since CurrentInfo then returns a default
    // MemoryPalaceModeInfo.
    MemoryPalaceMode CurrentMode() const override { return Modes->CurrentInfo().mode; }
    bool IsInMemoryPalace() const override { return Palaces->CurrentPalaceInstance(); }
    bool PlayerExists() const override { return Players->PlayerExists(); }
    // The guard is needed because outside a palace there is no instance to count in, and a null
    // pointer would be dereferenced.
    int TotalItemsCount() const override { return IsInMemoryPalace() ? int(Palaces->CurrentPalaceInstance()->Items.size()) : 0; }
    int InventoryItemsCount() const override { return Inventory->ItemsCount(); }
    IItemData::Ptr SelectedItem() const override { return Inventory->SelectedItem(); }

    // Null without a player. The camera is reached through the player, so ask again rather than
    // keep the pointer.
    SpaceCamera* GetPlayerCamera() const override { return Player() ? &Player()->Camera() : nullptr; }
    Vector3 GetFirstRoomPosition() const override;
    Quaternion GetPlayerRotation() const override { return Player() ? Player()->GetPlayerRotation() : Quaternion(); }
    // The default vector stands for no player as well as for a player who is at that very place;
    // PlayerExists tells the two apart.
    Vector3 GetPlayerPosition() const override { return Player() ? Player()->GetPlayerPosition() : Vector3(); }
    SpaceNode* GetCompassParent() const override { return Player() ? &Player()->CompassParent() : nullptr; }
    QString GetCurrentRoomAlias() const override { return Rooms->GetAlias(Rooms->CurrentRoomId()); }
    // CanBeRecreated looks the room up among those that Initialize registered, so the answer is
    // also false for a room without a RoomRecreationModeInfoComponent.
    bool CheckCurrentRoomCanBeRecreated() const override { return Modes->CanBeRecreated(Rooms->CurrentRoomId()); }
    std::vector<IItemData::Ptr> GetInventoryItems() const override { return Inventory->Items(); }
    QString GetActiveRecreateRoomAlias() const override { return Rooms->GetAlias(Modes->GetActiveRecreateRoom()); }
    int GetActiveRecreateRoomObservationTime() const override;
    QString GetRoomName(const QString& alias) const override { return Rooms->GetName(Rooms->GetRoomByAlias(alias)); }
    int GetRoomLociCount(const QString& alias) const override { return ItemsData->GetRoomItemsCount(Rooms->GetRoomByAlias(alias)); }
    // Counts from 1 in the order in which the rooms were registered, unless OverloadRoomNumbers
    // has set another; -1 for a room that cannot be recreated.
    int GetRoomNumber(const QString& alias) const override { return Modes->GetRoomNumber(Rooms->GetRoomByAlias(alias)); }
    QString GetSpotRoom(const IItemSpot::Ptr& spot) const override;
    void EnterPalace(MemoryPalaceInfo info) override { Palaces->Enter(std::move(info)); }
    void CancelEntering() override { Palaces->CancelEntering(); }
    void Exit() override { Palaces->Exit(); }
    // Throws std::logic_error outside a palace, and std::out_of_range for a mode that has no
    // processor, such as None, in which case the running mode goes on.
    void SwitchMode(const MemoryPalaceModeInfo& modeInfo) override { Modes->StartMode(modeInfo); }
    // Does nothing unless placing is enabled, as ItemsPlacement stops its loop while it has no
    // callback.
    void InstantModeComplete() override { Placement->InstantModeComplete(); }
    void UnlockRoom(const QString& roomAlias) override { Locks->UnlockRoom(roomAlias); }

    void SelectItem(const IItemData::Ptr& item) override { Inventory->SelectItem(item); }
    void DeselectItem(const IItemData::Ptr& item) override { Inventory->DeselectItem(item); }
    // Passes on the flag that the running mode gave to ItemsPlacement; it is false while placing
    // is disabled.
    void TryPlaceItemToSpot(const IItemData::Ptr& item, const IItemSpot::Ptr& spot) override;
    void CleanSpotAndUpdateInventory(const IItemSpot::Ptr& spot) override;
    // Sent as an event, so this class needs no pointer to the processor that runs the mode.
    void SequentialShowItemsInTheNextRoom() override { Dispatcher->Dispatch(ModesEvent::SequentialShowItemsInTheNextRoom); }
    void SequentialStartRecreationInTheNextRoom() override { Dispatcher->Dispatch(ModesEvent::SequentialStartRecreationInTheNextRoom); }

    void SetCaptionsEnabled(bool state, bool immediate) override { Captions->SetCaptionsEnabled(state, immediate); }
    void SetCaptionsMode(CaptionsMode mode, bool immediate) override { Captions->SetMode(mode, immediate); }
    void ForceCaptionSpot(const IItemSpot::Ptr& spot, bool state, bool immediate) override;
    void SetMarkerSelected(const IItemSpot::Ptr& spot, bool state) override;
    void SetSpotHintsVisible(bool state) override { Hints->SetHintsEnabled(state); }
    void SetCompassInstance(std::shared_ptr<ICompassBehaviour> compass) override { Compass->SetInstance(std::move(compass)); }
    // The target counts only when active is true.
    void SetCompassActive(bool active, Vector3 target) override { active ? Compass->EnableCompass(target) : Compass->DisableCompass(); }
    void SetNotesEnabled(bool state) override { Captions->SetNotesEnabled(state); }
    void UpdateNotesInfo(const QString& alias, bool isEmpty) override { Captions->UpdateNoteInfo(alias, isEmpty); }

    void SetCameraRotationEnabled(bool enabled) override { Players->SetRotationEnabled(enabled); }
    void SetCameraRotationSpeed(double speed, double min, double max) override { Players->SetCameraRotationSpeed(speed, min, max); }
    void SetCameraRotationSpeed(double speed) override { Players->SetCameraRotationSpeed(speed); }
    void SetPlayerMovementEnabled(bool enabled) override { Players->SetMovementEnabled(enabled); }
    void SetPlayerMovementSpeed(double speed, double min, double max) override { Players->SetMovementSpeed(speed, min, max); }
    void SetPlayerMovementSpeed(double speed) override { Players->SetMovementSpeed(speed); }
    void SetAntiAliasingEnabled(bool enabled) override { Players->SetAntiAliasingEnabled(enabled); }
    void SetPostProcessingEnabled(bool enabled) override { Players->SetPostProcessingEnabled(enabled); }
    // This and the render scale go to shared settings rather than through a controller, so setting
    // them takes neither a palace nor a player.
    void SetAnisotropicTexture(AnisotropicFiltering value) override { SpaceQuality::anisotropicFiltering = value; }
    void SetRenderScale(double renderScale) override { SpaceQuality::renderScale = renderScale; }

    void SetMusicEnabled(bool enabled) override { Sounds->SetMusicEnabled(enabled); }
    void SetSoundEnabled(bool enabled) override { Sounds->SetSoundEnabled(enabled); }
    void SetPuzzleMusic(const AudioClip& clip) override { Sounds->SetPuzzleMusic(clip); }
    void OverrideDefaultVolume(double value01) override { Sounds->OverrideDefaultVolume(value01); }
    void ResetDefaultVolume() override { Sounds->ResetDefaultVolume(); }

private:
    // Looked up on each call, because the player can be gone by the next one; callers check for
    // null.
    PlayerComponent* Player() const { return Players->CurrentPlayerInstance(); }
    ItemSpotComponent* Live(const IItemSpot::Ptr& spot) const;

    Logger Log{this, LogLevel::Warning};
    Inject<IMemoryPalaceController> Palaces{this};
    Inject<IPlayerController> Players{this};
    Inject<IRoomsController> Rooms{this};
    Inject<IRoomsLockController> Locks{this};
    Inject<IItemsController> Items{this};
    Inject<IItemsDataController> ItemsData{this};
    Inject<IItemsInventoryController> Inventory{this};
    Inject<IItemsCaptionsController> Captions{this};
    Inject<IItemsMarkersHintsController> Hints{this};
    Inject<ICompassController> Compass{this};
    Inject<IModeController> Modes{this};
    Inject<ItemsPlacement> Placement{this};
    Inject<IAudioController> Sounds{this};
    Inject<IEventDispatcher> Dispatcher{this};
};
}
