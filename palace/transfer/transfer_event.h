#pragma once
#include "framework/core/event.h"
#include "palace/transfer/transfer_data.h"

namespace palace {

// Each names a transfer by its type and id.
struct TransferEvent {
    inline static constexpr Event<TransferType, QString, const TransferMilestoneData*> TransferStageCompleteSuccess{
        type<TransferEvent>, "TransferStageCompleteSuccess"};
    inline static constexpr Event<TransferType, QString, int> StageLociClaimed{type<TransferEvent>, "StageLociClaimed"};
};

struct TransferPalacesEvent {
    inline static constexpr Event<TransferData> TransferStarted{type<TransferPalacesEvent>, "TransferStarted"};
    // Before and after. Not for a recall of the whole palace.
    inline static constexpr Event<TransferData, TransferData> TransferFinished{type<TransferPalacesEvent>, "TransferFinished"};
};
}
