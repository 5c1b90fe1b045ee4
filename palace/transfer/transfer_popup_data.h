#pragma once
#include "framework/core/callback.h"
#include "palace/transfer/transfer_data.h"

namespace palace {

struct TransferRoomInfoPopupData {
    TransferData Transfer;
};

struct MemoryPalaceTransferRewardPopupData {
    int LociCount = -1; // just paid
};

struct MemoryPalaceTransferNextRoomPopupData {
    palace::TransferData TransferData;
    int TransfersCount = 0;                                       // of the urgent ones
    std::optional<Callback<palace::TransferData>> OnNextTransfer; // when the popup has hidden after a yes
};
}
