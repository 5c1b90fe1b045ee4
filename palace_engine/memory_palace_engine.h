#pragma once
#include "engine/sound/audio_clip.h"
#include "engine/space/space.h"
#include "palace_engine/compass_behaviour.h"
#include "palace_engine/memory_palace_engine_event.h"

namespace palace_engine {

// The app's only handle on palaces. Rooms are named by their aliases. Without a palace or a player, questions get null,
// nothing or zero.
class IMemoryPalaceEngine {
public:
    virtual ~IMemoryPalaceEngine() = default;
    virtual const MemoryPalaceInfo* CurrentPalaceInfo() const = 0; // from EnterPalace until the palace has been left
    virtual MemoryPalaceMode CurrentMode() const = 0;
    virtual bool IsInMemoryPalace() const = 0; // while its scene stands
    virtual bool PlayerExists() const = 0;
    virtual int TotalItemsCount() const = 0;
    virtual int InventoryItemsCount() const = 0;
    virtual IItemData::Ptr SelectedItem() const = 0;

    virtual SpaceCamera* GetPlayerCamera() const = 0;
    virtual Vector3 GetFirstRoomPosition() const = 0; // of the first that can be recalled
    virtual Quaternion GetPlayerRotation() const = 0; // these two are the eye's
    virtual Vector3 GetPlayerPosition() const = 0;
    virtual SpaceNode* GetCompassParent() const = 0;
    virtual QString GetCurrentRoomAlias() const = 0;
    virtual bool CheckCurrentRoomCanBeRecreated() const = 0;
    virtual std::vector<IItemData::Ptr> GetInventoryItems() const = 0;
    virtual QString GetActiveRecreateRoomAlias() const = 0;
    virtual int GetActiveRecreateRoomObservationTime() const = 0; // seconds
    virtual QString GetRoomName(const QString& alias) const = 0;
    virtual int GetRoomLociCount(const QString& alias) const = 0;
    virtual int GetRoomNumber(const QString& alias) const = 0; // from 1; -1 for a room that is not recalled
    virtual QString GetSpotRoom(const IItemSpot::Ptr& spot) const = 0;

    virtual void EnterPalace(MemoryPalaceInfo info) = 0;
    virtual void CancelEntering() = 0;
    virtual void Exit() = 0;
    // Throws, with nothing changed, for a mode that cannot start: see NoRoomToRecallException.
    virtual void SwitchMode(const MemoryPalaceModeInfo& modeInfo) = 0;
    virtual void InstantModeComplete() = 0; // puts the right item on every marker that is shown
    virtual void UnlockRoom(const QString& roomAlias) = 0;

    virtual void SelectItem(const IItemData::Ptr& item) = 0;
    virtual void DeselectItem(const IItemData::Ptr& item) = 0;
    virtual void TryPlaceItemToSpot(const IItemData::Ptr& item, const IItemSpot::Ptr& spot) = 0;
    virtual void CleanSpotAndUpdateInventory(const IItemSpot::Ptr& spot) = 0;
    virtual void SequentialShowItemsInTheNextRoom() = 0;
    virtual void SequentialStartRecreationInTheNextRoom() = 0;

    virtual void SetCaptionsEnabled(bool state, bool immediate) = 0;
    virtual void SetCaptionsMode(CaptionsMode mode, bool immediate) = 0;
    virtual void ForceCaptionSpot(const IItemSpot::Ptr& spot, bool state, bool immediate) = 0;
    virtual void SetMarkerSelected(const IItemSpot::Ptr& spot, bool state) = 0;
    virtual void SetSpotHintsVisible(bool state) = 0;
    virtual void SetCompassInstance(std::shared_ptr<ICompassBehaviour> compass) = 0; // for this visit
    virtual void SetCompassActive(bool active, Vector3 target) = 0;
    virtual void SetNotesEnabled(bool state) = 0;
    virtual void UpdateNotesInfo(const QString& alias, bool isEmpty) = 0;

    // A speed runs from 0, the least, to 1, the most. A new speed also switches turning or walking on.
    virtual void SetCameraRotationEnabled(bool enabled) = 0;
    virtual void SetCameraRotationSpeed(double speed, double speedMin, double speedMax) = 0;
    virtual void SetCameraRotationSpeed(double speed) = 0;
    virtual void SetPlayerMovementEnabled(bool enabled) = 0;
    virtual void SetPlayerMovementSpeed(double speed, double speedMin, double speedMax) = 0;
    virtual void SetPlayerMovementSpeed(double speed) = 0;
    virtual void SetAntiAliasingEnabled(bool enabled) = 0;
    virtual void SetPostProcessingEnabled(bool enabled) = 0;
    virtual void SetAnisotropicTexture(AnisotropicFiltering value) = 0;
    virtual void SetRenderScale(double renderScale) = 0;

    virtual void SetMusicEnabled(bool enabled) = 0;
    virtual void SetSoundEnabled(bool enabled) = 0;
    virtual void SetPuzzleMusic(const AudioClip& clip) = 0; // plays while items wait in the inventory
    virtual void OverrideDefaultVolume(double value01) = 0;
    virtual void ResetDefaultVolume() = 0;
};
}
