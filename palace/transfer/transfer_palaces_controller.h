#pragma once
#include "palace/transfer/transfer_data.h"
#include "palace_engine/memory_palace_info.h"
#include "records/config/memory_palace_data.h"

namespace palace {

struct TransferLists {
    std::vector<TransferData> all;      // the rooms under way, and of each active palace the next one to start
    std::vector<TransferData> urgent;   // those whose window is open: to recover first, then by the time that is left
    std::vector<TransferData> upcoming; // the others, by palace and room
};

// The transfers of rooms, as the app shows them.
class ITransferPalacesController {
public:
    virtual ~ITransferPalacesController() = default;
    virtual void Initialize() = 0;
    virtual const TransferLists& GetAllTransfers() = 0; // good until the next call
    int GetUrgentCount() { return int(GetAllTransfers().urgent.size()); }
    virtual const records::MemoryPalaceRoom* TryGetRoom(const QString& transferId) const = 0;
    virtual palace_engine::MemoryPalaceModeInfo GetTransferModeInfo(const TransferData& data) const = 0; // in which it is played
};
}
