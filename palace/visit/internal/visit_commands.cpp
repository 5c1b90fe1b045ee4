#include "palace/visit/internal/visit_commands.h"
#include "engine_layer/asset_bundle_info.h"
#include "ui/popups/generic_popup_data.h"

namespace palace {

bool MemoryPalaceEnterFailPopupShowCommand::IsOutOfStorage(const std::exception_ptr& error) {
    try {
        if (error) std::rethrow_exception(error);
    } catch (const AssetsException& failure) { return failure.type == AssetsExceptionType::BundleLoadingStorageError; } catch (...) {
    }
    return false;
}

void MemoryPalaceEnterFailPopupShowCommand::Execute(const std::exception_ptr& error) {
    using ui::GenericPopupData;
    PopupController->Open(
        ui::Popups::Generic,
        IsOutOfStorage(error)
            ? GenericPopupData::New("Oops!\nLooks like you’re out of storage", "Not enough storage to load a mind palace.")
            : GenericPopupData::New("Oops!\nSomething went wrong", "Mind Palace loading failed.\nPlease try again."));
}
}
