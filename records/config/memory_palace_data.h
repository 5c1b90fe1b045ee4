#pragma once
#include "records/platform.h"
#include "records/record.h"

namespace records {
enum class MemoryPalaceStatus { ACTIVE, INACTIVE, COMING_SOON };

// One locus.
struct MemoryPalaceItem {
    int Id = 0;
    int Index = 0;
    QString Alias; // the name of its spot in the palace's scene
    QString Title;
    QString Description;
    QString IconUrl;

    static MemoryPalaceItem New(int id, const QString& title) { return {.Id = id, .Title = title}; }

    void Members(Fields& f);
};

struct MemoryPalaceRoom {
    int Id = 0; // unique within its palace
    int Index = 0;
    QString Alias; // the name of the room in the palace's scene
    QString Title;
    QString PreviewUrl;
    int BlockedByRoomId = 0; // the room to unlock first; below 1: none
    bool UnlockedByDefault = false;
    std::vector<MemoryPalaceItem> Items;
    int PalaceId = 0; // set by the palace after reading

    static MemoryPalaceRoom New(int id, const QString& title) { return {.Id = id, .Title = title}; }
    void SetPalaceId(int id) { PalaceId = id; }
    int Price() const { return int(Items.size()); }

    void Members(Fields& f);
};

struct MemoryPalaceData {
    int Id = 0;
    QString Alias;
    QString Title;
    QString IconUrl;
    QString PreviewUrl;
    QString IosBundleUrl;
    int IosBundleVersion = 0;
    QString IosBundleUrlDev;
    int IosBundleVersionDev = 0;
    QString AndroidBundleUrl;
    int AndroidBundleVersion = 0;
    QString AndroidBundleUrlDev;
    int AndroidBundleVersionDev = 0;
    bool UseLocalBundle = false; // the scene ships with the app, as the bundle LocalBundleId
    QString LocalBundleId;
    MemoryPalaceStatus Status{};
    std::vector<MemoryPalaceRoom> Rooms;

    static MemoryPalaceData New(int id, const QString& title, MemoryPalaceStatus status) {
        return {.Id = id, .Title = title, .Status = status};
    }
    MemoryPalaceData& PrepareCopy(int id);

    // In developer mode the developer's variant where it is set: a URL that is present, even empty; a version other than 0.
    QString GetAssetBundleUrl(bool devModeEnabled, Platform platform = BuildPlatform) const;
    int GetAssetBundleVersion(bool devModeEnabled, Platform platform = BuildPlatform) const;
    // Whether the palace has a developer's bundle of its own.
    bool CheckDevVersion(Platform platform = BuildPlatform) const;

    void Members(Fields& f);
    void Complete();
};

struct MemoryPalaces {
    int Count = 0;
    std::vector<MemoryPalaceData> Rows;

    void Members(Fields& f);
};
}
