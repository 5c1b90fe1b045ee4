/*
 * Turns the error from a failed entry into a popup, picking the text by the exception's type.
 */
#include "palace/visit/internal/visit_commands.h"
#include "engine/space/space_picture.h"
#include "engine_layer/asset_bundle_info.h"
#include "palace/visit/popup_data.h"

namespace palace {

ui::GenericPopupData MemoryPalaceEnterFailPopupShowCommand::MessageFor(const std::exception_ptr& error) {
    using ui::GenericPopupData;
    try {
        // A null error throws nothing and reaches the general message below. So does an
        // AssetsException of another type than the storage one, since its handler then ends
        // without returning.
        if (error) std::rethrow_exception(error);
    } catch (const AssetsException& failure) {
        if (failure.type == AssetsExceptionType::BundleLoadingStorageError)
            return GenericPopupData::New("Oops!\nLooks like you’re out of storage", "Not enough storage to load a mind palace.");
    } catch (const SpaceNotDrawnException&) { return noDrawingMessage(); } catch (...) {
    }
    return GenericPopupData::New("Oops!\nSomething went wrong", "Mind Palace loading failed.\nPlease try again.");
}

void MemoryPalaceEnterFailPopupShowCommand::Execute(const std::exception_ptr& error) {
    PopupController->Open(ui::Popups::Generic, MessageFor(error));
}
}
