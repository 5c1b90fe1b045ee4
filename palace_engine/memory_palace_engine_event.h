/*
 * Names the signals that the engine sends to the app, each as a constant whose template arguments
 * fix what a listener receives. Some are bound to commands by the engine's module: a start runs
 * the entering, a cancel or a failure leads to the exit, and an exit start runs the teardown.
 * Later ones tell of the inventory, the recall modes, the spots and the rooms. One exception type
 * stands beside them for a recall that finds no open room.
 */
#pragma once
#include "framework/core/event.h"
#include "palace_engine/item.h"
#include "palace_engine/memory_palace_info.h"

namespace palace_engine {

// Why a sequential recall cannot start.
struct NoRoomToRecallException : std::runtime_error {
    // The text is fixed, so a catcher tells this case apart by the type, not by the message.
    NoRoomToRecallException() : runtime_error("There is no open room to recall") {}
};

// All that the app hears of the engine. A visit is: PalaceEnterStart, any number of PalaceEnterProgress, PalaceEnterComplete or
// PalaceEnterFail or PalaceEnterCancel, and always at last PalaceExitStart and PalaceExitComplete.
struct MemoryPalaceEngineEvent {
    using Alias = QString; // a room's
    using IsLast = bool;
    using SecondsHeld = double;
    // Must stay above the events: a static member's initialiser sees only names declared before
    // it. The struct is still incomplete here, so its size and later members cannot be used.
    static constexpr auto owner = type<MemoryPalaceEngineEvent>;

    // Carries the mode to start with; its sequence loads the bundle, builds the scene, fills the
    // controllers and starts the mode.
    inline static constexpr Event<MemoryPalaceModeInfo> PalaceEnterStart{owner, "PalaceEnterStart"};
    // Reports of other bundles are filtered out before this is sent.
    inline static constexpr Event<AssetBundleInfo::Ptr> PalaceEnterProgress{owner, "PalaceEnterProgress"};
    inline static constexpr Event<> PalaceEnterCancel{owner, "PalaceEnterCancel"};
    inline static constexpr Event<> PalaceEnterComplete{owner, "PalaceEnterComplete"};
    // Holds the exception that stopped the entering; it is logged, and then the exit command runs.
    inline static constexpr Event<std::exception_ptr> PalaceEnterFail{owner, "PalaceEnterFail"};
    inline static constexpr Event<> PalaceExitStart{owner, "PalaceExitStart"};
    // Comes after the scene is destroyed, the bundle unloaded and a short delay has passed.
    inline static constexpr Event<> PalaceExitComplete{owner, "PalaceExitComplete"};
    inline static constexpr Event<> PlayerActivated{owner, "PlayerActivated"};
    inline static constexpr Event<> PlayerDeactivated{owner, "PlayerDeactivated"};

    inline static constexpr Event<> InventoryChanged{owner, "InventoryChanged"};
    inline static constexpr Event<IItemData::Ptr> InventoryItemsSelected{owner, "InventoryItemsSelected"};
    inline static constexpr Event<IItemData::Ptr, ItemDeselectReason> InventoryItemsDeselected{owner, "InventoryItemsDeselected"};

    inline static constexpr Event<> ModeSwitchComplete{owner, "ModeSwitchComplete"};
    inline static constexpr Event<Alias> RecreateSingleRoomAvailable{owner, "RecreateSingleRoomAvailable"};
    inline static constexpr Event<Alias> RecreateSingleRoomUnavailable{owner, "RecreateSingleRoomUnavailable"};
    inline static constexpr Event<Alias> RecreateSingleRoomComplete{owner, "RecreateSingleRoomComplete"};
    inline static constexpr Event<> RecreateSequentialPlayerIsInActiveRoom{owner, "RecreateSequentialPlayerIsInActiveRoom"};
    inline static constexpr Event<> RecreateSequentialNextRoomWithItemsReady{owner, "RecreateSequentialNextRoomWithItemsReady"};
    inline static constexpr Event<> RecreateSequentialNextRoomRecreationReady{owner, "RecreateSequentialNextRoomRecreationReady"};
    // Alias and IsLast are plain QString and bool to the compiler; the names only tell a reader
    // what each argument means.
    inline static constexpr Event<Alias, IsLast> RecreateSequentialActiveRoomComplete{owner, "RecreateSequentialActiveRoomComplete"};
    inline static constexpr Event<QStringList> RecreateSequentialComplete{owner, "RecreateSequentialComplete"};
    inline static constexpr Event<Alias, IsLast> RecreateEntirePalaceRoomComplete{owner, "RecreateEntirePalaceRoomComplete"};
    inline static constexpr Event<> RecreateEntirePalaceComplete{owner, "RecreateEntirePalaceComplete"};
    inline static constexpr Event<> RecreateCreationComplete{owner, "RecreateCreationComplete"};

    // Items and spots travel as shared pointers, so a listener that stores one keeps the object
    // alive.
    inline static constexpr Event<IItemSpot::Ptr> SpotClicked{owner, "SpotClicked"};
    inline static constexpr Event<IItemData::Ptr> CaptionClicked{owner, "CaptionClicked"};
    inline static constexpr Event<IItemData::Ptr, IItemSpot::Ptr> ItemPlaced{owner, "ItemPlaced"};
    inline static constexpr Event<IItemData::Ptr, IItemSpot::Ptr> ItemPlacedInternal{owner, "ItemPlacedInternal"};
    inline static constexpr Event<IItemData::Ptr, IItemSpot::Ptr> WrongItemNotPlaced{owner, "WrongItemNotPlaced"};
    inline static constexpr Event<IItemData::Ptr, IItemSpot::Ptr> TooBigItemNotPlaced{owner, "TooBigItemNotPlaced"};
    inline static constexpr Event<IItemSpot::Ptr> ItemHover{owner, "ItemHover"};
    inline static constexpr Event<IItemSpot::Ptr> ItemHoverOut{owner, "ItemHoverOut"};
    inline static constexpr Event<IItemSpot::Ptr> ItemHoldStart{owner, "ItemHoldStart"};
    inline static constexpr Event<IItemSpot::Ptr, SecondsHeld> ItemHolding{owner, "ItemHolding"};
    inline static constexpr Event<IItemSpot::Ptr, SecondsHeld, HoldCancelReason> ItemHoldCancelled{owner, "ItemHoldCancelled"};

    inline static constexpr Event<Alias> UnlockRoomAvailable{owner, "UnlockRoomAvailable"};
    inline static constexpr Event<Alias> UnlockRoomUnavailable{owner, "UnlockRoomUnavailable"};
    inline static constexpr Event<Alias> RoomUnlocked{owner, "RoomUnlocked"};
    // Sent by a relay that turns the room's id into its alias before passing it on.
    inline static constexpr Event<Alias> RoomChanged{owner, "RoomChanged"};
};
}
