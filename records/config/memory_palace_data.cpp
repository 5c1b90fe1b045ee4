/*
 * Binds palaces, rooms and their items to the short keys under which they travel, and picks a
 * palace's asset bundle for a platform. No key of a room carries its palace's id: the palace hands
 * it down, once after reading and again when a copy gets a new id. The bundle getters take the
 * developer's variant if asked to and if there is one, and otherwise the usual one.
 */
#include "records/config/memory_palace_data.h"

namespace records {
void MemoryPalaceItem::Members(Fields& f) {
    f("i", Id);
    f("n", Index);
    f("a", Alias);
    f("t", Title);
    f("d", Description);
    f("c", IconUrl);
}

void MemoryPalaceRoom::Members(Fields& f) {
    f("i", Id);
    f("n", Index);
    f("a", Alias);
    f("t", Title);
    f("p", PreviewUrl);
    f("b", BlockedByRoomId);
    f("s", UnlockedByDefault);
    f("e", Items);
}

void MemoryPalaceData::Members(Fields& f) {
    f("i", Id);
    f("a", Alias);
    f("t", Title);
    f("c", IconUrl);
    f("u", PreviewUrl);
    f("iu", IosBundleUrl);
    f("iv", IosBundleVersion);
    f("iud", IosBundleUrlDev);
    f("ivd", IosBundleVersionDev);
    f("au", AndroidBundleUrl);
    f("av", AndroidBundleVersion);
    f("aud", AndroidBundleUrlDev);
    f("avd", AndroidBundleVersionDev);
    f("l", UseLocalBundle);
    f("b", LocalBundleId);
    f("s", Status);
    f("r", Rooms);
}

void MemoryPalaceData::Complete() {
    for (MemoryPalaceRoom& room : Rooms) room.SetPalaceId(Id);
}

MemoryPalaceData& MemoryPalaceData::PrepareCopy(int id) {
    Id = id;
    Alias = QString();
    Title += " (Copy)";
    // The copied rooms still hold the old palace's id, so this has to follow the change of Id.
    Complete();
    return *this;
}

QString MemoryPalaceData::GetAssetBundleUrl(bool devModeEnabled, Platform platform) const {
    const QString& dev = forPlatform(platform, AndroidBundleUrlDev, IosBundleUrlDev);
    return devModeEnabled && !dev.isNull() ? dev : forPlatform(platform, AndroidBundleUrl, IosBundleUrl);
}

int MemoryPalaceData::GetAssetBundleVersion(bool devModeEnabled, Platform platform) const {
    const int dev = forPlatform(platform, AndroidBundleVersionDev, IosBundleVersionDev);
    // URL and version fall back separately: a developer's URL with version 0 goes with the usual
    // version.
    return devModeEnabled && dev != 0 ? dev : forPlatform(platform, AndroidBundleVersion, IosBundleVersion);
}

bool MemoryPalaceData::CheckDevVersion(Platform platform) const {
    const QString dev = GetAssetBundleUrl(true, platform);
    const QString usual = GetAssetBundleUrl(false, platform);
    // QString counts null and empty as equal, so the second test is needed to tell a developer's
    // URL of "" from a usual one that is missing.
    return dev != usual || dev.isNull() != usual.isNull();
}

void MemoryPalaces::Members(Fields& f) {
    f("count", Count);
    f("rows", Rows);
}
}
