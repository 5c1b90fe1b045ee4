/*
 * Declares the implementation that caches the room transfer lists. GetAllTransfers returns a
 * reference to its one member, which a rebuild replaces in place, so callers share the same
 * object.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/core/injection.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/transfer/transfer_controller.h"
#include "palace/transfer/transfer_palaces_controller.h"
#include "services/config/config_controller.h"

namespace palace {

class TransferPalacesController final : public Object, public ITransferPalacesController {
public:
    void Initialize() override;
    const TransferLists& GetAllTransfers() override;
    const MemoryPalaceRoom* TryGetRoom(const QString& transferId) const override;
    palace_engine::MemoryPalaceModeInfo GetTransferModeInfo(const TransferData& data) const override;

private:
    // Appends at most one transfer to lists.all, so it has to run before SortOut.
    void AddNextRoomOf(const MemoryPalaceData& palace);
    void SortOut();

    Logger Log{this, LogLevel::Warning};
    Inject<ITransferController> TransferController{this};
    Inject<IMemoryPalacesController> MemoryPalacesController{this};
    Inject<services::IConfigController> ConfigController{this};
    TransferLists lists;
    // While the value still equals this, GetAllTransfers returns the lists as they are.
    qint64 lastSeen = -1; // the controller's UpdateCheckValue
};
}
