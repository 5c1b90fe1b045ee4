/*
 * Sets up the transfers of a user and preloads the pictures for their cards. Both commands go
 * through the injected controllers and keep nothing themselves.
 */
#pragma once
#include "framework/commands/command.h"
#include "palace/transfer/transfer_controller.h"
#include "palace/transfer/transfer_palaces_controller.h"
#include "services/storage/load_pictures.h"

namespace palace {

class TransferInitializeCommand final : public Command<> {
    Inject<ITransferController> TransferController{this};
    Inject<ITransferPalacesController> TransferPalacesController{this};

    void Execute() override {
        // Has to come first: the palaces controller builds its lists at once, out of what this one
        // answers.
        TransferController->Initialize();
        TransferPalacesController->Initialize();
    }
};

// Starts fetching the cards' pictures, and does not wait for them.
class TransferPreviewsPreloadUIAssetsCommand final : public Command<> {
    Inject<ITransferPalacesController> TransferPalacesController{this};
    Inject<services::IStorageController> StorageController{this};

    void Execute() override {
        // Rooms are dereferenced unchecked below, because a transfer gets into the lists only if
        // TryGetRoom finds its room.
        QStringList urls;
        for (const auto& transfer : TransferPalacesController->GetAllTransfers().all)
            urls << TransferPalacesController->TryGetRoom(transfer.Id)->PreviewUrl;
        services::loadPictures(*StorageController, urls, this);
    }
};
}
