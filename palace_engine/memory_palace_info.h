/*
 * Carries what the app decides about a visit: the palace, its bundle, the mode to start and
 * whatever should replace the scene's own names, numbers, markers and notes. MemoryPalaceInfo
 * holds one MemoryPalaceModeInfo, and both are filled by chained setters that write a field and
 * return the same object. Optional fields keep an absent setting apart from one that was given as
 * empty, zero or false.
 */
#pragma once
#include <QStringList>
#include <functional>
#include <map>
#include <optional>
#include <set>
#include "engine/format.h"
#include "engine_layer/asset_bundle_info.h"
#include "palace_engine/ids.h"

// Declared outside the namespace, where the type lives; a reference in a signature needs no full
// definition.
class SpaceNode;

namespace palace_engine {

// Which mode to start, and how.
struct MemoryPalaceModeInfo {
    explicit MemoryPalaceModeInfo(MemoryPalaceMode m = MemoryPalaceMode::None) : mode(m) {}

    MemoryPalaceMode mode;
    QString StartRoomAlias;
    // Being a set, it drops repeats and order: b, a, b becomes a, b. An empty set is present and
    // names no room, unlike an absent one.
    std::optional<std::set<QString>> SpecificSequentialRooms; // absent: all
    bool MovePlayerOnModeSwitch = true;
    float ObservationTimeScaleFactor = 1;
    std::optional<int> ObservationTimeSeconds;  // in place of each room's own
    std::optional<bool> PalaceIndexingOverride; // numbers run through the palace, or start anew in each room

    MemoryPalaceModeInfo& SetStartRoom(const QString& alias) { return With(StartRoomAlias, alias); }
    MemoryPalaceModeInfo& SetSpecificSequentialRooms(const QStringList& aliases) {
        return With(SpecificSequentialRooms, std::set<QString>(aliases.begin(), aliases.end()));
    }
    MemoryPalaceModeInfo& SetObservationTimeScaleFactor(float scaleFactor) { return With(ObservationTimeScaleFactor, scaleFactor); }
    // Zero seconds still counts as given, and differs from never calling this.
    MemoryPalaceModeInfo& SetObservationTime(int seconds) { return With(ObservationTimeSeconds, seconds); }
    MemoryPalaceModeInfo& SetMovePlayerOnModeSwitch(bool value) { return With(MovePlayerOnModeSwitch, value); }
    MemoryPalaceModeInfo& SetPalaceIndexing(bool value) { return With(PalaceIndexingOverride, value); }
    QString ToString() const { return Format("Mode: '{0}'\nStart room: '{1}'", mode, StartRoomAlias); }

private:
    // Takes the value as its own copy and moves it in; assigning a plain value to an optional
    // field makes it present.
    template <class T, class V> MemoryPalaceModeInfo& With(T& field, V value) {
        field = std::move(value);
        return *this;
    }
};

struct RoomOverloadInfo {
    QString alias, name;
    bool unlockedByDefault = false;
};

struct ItemOverloadInfo {
    QString alias, name;
    // 0 lies below the valid range and stays until a number is set.
    int indexPalace = 0, indexRoom = 0; // from 1
};

// Makes one marker under the given node. An empty one stands for the app's own.
using SpotMarkerTemplate = std::function<SpaceNode&(SpaceNode& parent)>;
using SpotMarkerTemplates = std::map<ItemSpotType, SpotMarkerTemplate>;
using NotesInfo = std::map<QString, bool>; // by an item's alias: whether its note is empty

// One visit: which palace, and what the app says of it in place of its scene.
struct MemoryPalaceInfo {
    // Arguments come by value and are moved on, so a caller that passes temporaries pays for no
    // deep copy.
    MemoryPalaceInfo(QString palaceId, QString palaceName, AssetBundleInfo::Ptr bundle, QStringList unlocked,
                     MemoryPalaceModeInfo modeInfo) :
        id(std::move(palaceId)),
        name(std::move(palaceName)),
        assetBundleInfo(std::move(bundle)),
        unlockedRoomsAliases(std::move(unlocked)),
        CurrentModeInfo(std::move(modeInfo)) {}

    QString id, name;
    AssetBundleInfo::Ptr assetBundleInfo;
    QStringList unlockedRoomsAliases;
    MemoryPalaceModeInfo CurrentModeInfo;
    std::optional<std::vector<RoomOverloadInfo>> RoomsOverloadInfos;
    std::optional<std::vector<ItemOverloadInfo>> ItemsOverloadInfos;
    bool AllRoomsUnlocked = false, RandomizeItemsBySize = false, MusicEnabled = false, SoundEnabled = false;
    std::optional<bool> PalaceIndexingOverride; // holds in every mode
    std::optional<SpotMarkerTemplates> ItemSpotMarkersOverload;
    std::optional<NotesInfo> NotesByAlias;

    // The reference returned is to this object, so a chain begun on a temporary must be copied or
    // used before the full expression ends.
    MemoryPalaceInfo& SetMode(MemoryPalaceModeInfo modeInfo) { return With(CurrentModeInfo, std::move(modeInfo)); }
    MemoryPalaceInfo& SetRoomsOverloadInfos(std::vector<RoomOverloadInfo> infos) { return With(RoomsOverloadInfos, std::move(infos)); }
    MemoryPalaceInfo& SetItemsOverloadInfos(std::vector<ItemOverloadInfo> infos) { return With(ItemsOverloadInfos, std::move(infos)); }
    MemoryPalaceInfo& SetAllRoomsUnlocked(bool value = true) { return With(AllRoomsUnlocked, value); }
    MemoryPalaceInfo& SetAudioSettings(bool musicEnabled, bool soundEnabled) {
        return With(MusicEnabled, musicEnabled).With(SoundEnabled, soundEnabled);
    }
    MemoryPalaceInfo& RandomizeItems() { return With(RandomizeItemsBySize, true); }
    // Takes an optional, so passing nullopt withdraws an earlier override; the mode's
    // SetPalaceIndexing takes a bool and cannot.
    MemoryPalaceInfo& SetPalaceIndexingOverride(std::optional<bool> value) { return With(PalaceIndexingOverride, value); }
    MemoryPalaceInfo& SetItemSpotMarkersOverload(SpotMarkerTemplates markers) { return With(ItemSpotMarkersOverload, std::move(markers)); }
    MemoryPalaceInfo& SetNotesInfo(NotesInfo notes) { return With(NotesByAlias, std::move(notes)); }
    // Refers to the stored name, so the result lives no longer than the info.
    const QString& ToString() const { return name; }

private:
    template <class T, class V> MemoryPalaceInfo& With(T& field, V value) {
        field = std::move(value);
        return *this;
    }
};
}
