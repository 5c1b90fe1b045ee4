/*
 * Gathers what the engine needs to open a palace: room and item labels, open rooms, asset bundle,
 * audio settings and notes. The entry methods differ only in the mode and in where the open rooms
 * come from; they all end in Visit, which hands one finished description to the engine. Visit also
 * records the screen the user came from, which can be asked for later.
 */
#include "palace/visit/internal/memory_palace_controller.h"
#include "services/settings/settings.h"

namespace palace {

void MemoryPalaceController::Enter(const MemoryPalaceData& palace, const QString& roomAlias, bool devVersionRequested) {
    ModeInfo mode(palace_engine::MemoryPalaceMode::Exploration);
    // An empty alias is passed on as it is, for callers that name no room.
    mode.SetStartRoom(roomAlias).SetObservationTimeScaleFactor(
        float(ConfigController->Config().MemoryPalaces.DefaultObservationTimeScaleFactor));
    CustomEnter(palace, mode, devVersionRequested);
}

void MemoryPalaceController::CustomEnter(const MemoryPalaceData& palace, const ModeInfo& modeInfo, bool devVersionRequested) {
    QStringList openRooms;
    // Here the user's own unlocked rooms are collected, and Visit additionally opens those
    // unlocked by default.
    for (const auto& room : palace.Rooms)
        if (MemoryPalacesController->CheckRoomUnlocked(room)) openRooms << room.Alias;
    Visit(palace, modeInfo, openRooms, true, devVersionRequested);
}

void MemoryPalaceController::CustomEnter(const MemoryPalaceData& palace, const ModeInfo& modeInfo, const QStringList& unlockedRoomsAliases,
                                         bool devVersionRequested) {
    // The caller's list is final: false keeps rooms that are unlocked by default from being added
    // to it.
    Visit(palace, modeInfo, unlockedRoomsAliases, false, devVersionRequested);
}

void MemoryPalaceController::Visit(const MemoryPalaceData& palace, const ModeInfo& modeInfo, const QStringList& openRooms,
                                   bool opensDefaultRooms, bool dev) {
    using services::Settings;
    // Done before the engine enters the palace, while the screen the user came from can still be
    // found active.
    RememberMainScreen();
    std::vector<palace_engine::RoomOverloadInfo> rooms;
    std::vector<palace_engine::ItemOverloadInfo> items;
    for (const auto& room : palace.Rooms) {
        rooms.push_back({room.Alias, room.Title, opensDefaultRooms && room.UnlockedByDefault});
        // The first number runs through the whole palace, the second is the place within the room.
        // After a room of 3 items, the next room's item with index 0 gets 4 and 1.
        for (const auto& item : room.Items) items.push_back({item.Alias, item.Title, int(items.size()) + 1, item.Index + 1});
    }
    palace_engine::MemoryPalaceInfo info(QString::number(palace.Id), palace.Title, BundleOf(palace, dev), openRooms, modeInfo);
    info.SetRoomsOverloadInfos(std::move(rooms))
        .SetItemsOverloadInfos(std::move(items))
        .SetAudioSettings(SettingsController->Get(Settings::MusicEnabled), SettingsController->Get(Settings::SoundEnabled))
        .SetNotesInfo(NotesOf(palace));
    Engine->EnterPalace(std::move(info));
}

void MemoryPalaceController::RememberMainScreen() {
    // The fallback if none of the screens below is active. If several are, the last one in the
    // list wins.
    enteredFrom = &ui::Screens::MemoryPalaces;
    for (const auto* screen : {&ui::Screens::Transfer, &ui::Screens::MemoryPalaces, &ui::Screens::MicroLessons})
        if (ScreensController->CheckScreenIsActive(*screen)) enteredFrom = screen;
}

AssetBundleInfo::Ptr MemoryPalaceController::BundleOf(const MemoryPalaceData& palace, bool dev) {
    // The id is a bundle id for a local bundle and a url otherwise, and it is also the key for the
    // lookup below.
    const auto id = palace.UseLocalBundle ? palace.LocalBundleId : palace.GetAssetBundleUrl(dev);
    if (palace.UseLocalBundle)
        Log.Warn("Using local asset bundle: {0}", id);
    else
        Log.Debug("Palace Version: {0}", palace.GetAssetBundleVersion(dev));
    // A bundle that is already known is reused before the cache setting is considered, so that
    // setting matters only for new ones.
    if (auto known = AssetsController->TryGetBundle(id)) return known;
    if (palace.UseLocalBundle) return AssetBundleInfo::FromId(id);
    Log.Debug("Creating bundle info");
    if (!SettingsController->Get(services::Settings::PalacesCacheEnabled)) return AssetBundleInfo::FromUrl(id);
    // The version goes in with the url, so that a new version is not served from an older cached
    // copy.
    return AssetBundleInfo::FromUrlCached(id, quint32(palace.GetAssetBundleVersion(dev)), QString::number(palace.Id));
}

palace_engine::NotesInfo MemoryPalaceController::NotesOf(const MemoryPalaceData& palace) {
    palace_engine::NotesInfo isEmpty;
    // Every locus starts as empty, which is also the result for a user without stored data.
    // Aliases must be unique across the whole palace, not just within a room, or the visit fails
    // before the engine is entered.
    for (const auto& room : palace.Rooms)
        for (const auto& item : room.Items)
            if (!isEmpty.emplace(item.Alias, true).second) throw std::runtime_error("Two items are called " + item.Alias.toStdString());
    if (const auto* mine = MemoryPalacesController->GetUserPalaceInfo(palace.Id))
        for (const auto& [alias, note] : mine->Notes) {
            if (!isEmpty.contains(alias))
                Log.Error("OnPalaceExplore: loci aliases mismatch in the configuration and stored on an account: {0}!", alias);
            // True means there is no note. A note of spaces only is trimmed to nothing and counts
            // as empty.
            isEmpty[alias] = note.trimmed().isEmpty();
        }
    return isEmpty;
}
}
