/*
 * Implements the catalogue on top of the configuration, the user's data, the loci balance and the
 * current visit. It keeps no copy of palaces or unlocks: each query reads the sources afresh, so
 * there is nothing here to refresh when they change.
 */
#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "learning/loci/loci_controller.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace_engine/current_visit.h"
#include "services/config/config_controller.h"

namespace palace {

class MemoryPalacesController final : public Object, public IMemoryPalacesController {
public:
    /* Refers to the configuration's own list; the pointers that the lookups return lead into it. */
    const std::vector<MemoryPalaceData>& Palaces() const override { return ConfigController->Config().MemoryPalaces.Palaces; }
    const MemoryPalaceData* TryGetPalace(int palaceId) const override;
    const MemoryPalaceRoom* TryGetRoom(int palaceId, const QString& alias) const override;
    const MemoryPalaceRoom* TryGetTutorialRoom() const override;
    const MemoryPalaceData& GetCurrentPalace() const override;
    const MemoryPalaceRoom& GetRoom(int palaceId, const QString& alias) const override;
    PalaceLociCount GetPalaceLociCount(int palaceId) const override;
    const accounts::UserPalaceInfo* GetUserPalaceInfo(int palaceId) const override;
    bool CheckRoomUnlocked(const MemoryPalaceRoom& room) const override;
    const MemoryPalaceRoom* TryGetBlockingRoom(const MemoryPalaceRoom& room) const override;
    void UnlockRoom(const MemoryPalaceRoom& room) override;
    void UpdateLociNote(int palaceId, const QString& alias, const QString& note) override;
    /* Changes the loaded data alone; a caller that wants it kept must save. */
    void ClearUnlockedRoomsAliases() override { Node().ClearUnlockedRoomsAliases(); }
    void ClearNotes() override { Node().ClearNotes(); }
    int GetItemNumberInPalace(const MemoryPalaceItem& item, const MemoryPalaceData& palaceData) const override;

private:
    /* The one way to the user's palaces, for reading and changing. It expects loaded data:
       GetUserPalaceInfo asks IsLoaded first, while the methods that change something come straight
       here. */
    accounts::UserPalaces& Node() const { return UserDataController->LoadedData().Palaces; }

    Logger Log{this, LogLevel::Warning};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<accounts::IUserDataController> UserDataController{this};
    Inject<learning::ILociController> LociController{this};
    Inject<palace_engine::ICurrentVisit> Visit{this};
};
}
