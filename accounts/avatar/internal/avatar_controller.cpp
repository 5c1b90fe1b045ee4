/*
 * Picks, scales, downloads and drops the profile picture, and reports through AvatarEvent. Load
 * asks for the profile's URL, and OnDownloaded accepts the answer only if the profile still has
 * that URL. Both ends of a load set loaded, with avatar left empty after a failure. Deleting from
 * storage and uploading go straight to their fail events.
 */
#include "accounts/avatar/internal/avatar_controller.h"
#include "engine/files/storage.h"
#include "services/utils/image_resizer.h"

namespace accounts {

using services::StorageFailReason;

void AvatarController::OnPicked(const QString& path) {
    // An empty path, an unreadable file and bytes that are no picture all give a null image, and
    // so the same failure.
    const Image picked = path.isEmpty() ? Image() : Image::Decode(Storage::Read(path).value_or(QByteArray()));
    if (!picked)
        return Fail(AvatarEvent::GetFromGalleryFail, StorageFailReason::LoadFromPathFail,
                    "Get image from gallery failed : Couldn't load texture from " + path);
    Log.Debug("Get image success");
    Dispatcher->Dispatch(AvatarEvent::GetFromGallerySuccess, services::ImageResizer::ScaleImageToSize(picked, MaxWidth, MaxHeight), path);
}

void AvatarController::Load() {
    // Checked before loaded, so an account without a picture gets this reason on every call.
    if (PhotoUrl().isEmpty()) return FailLoad(StorageFailReason::PhotoUrlIsEmpty);
    if (loaded) return FailLoad(StorageFailReason::AlreadyLoaded);
    Log.Debug("Loading... {0}", PhotoUrl());
    StorageController->Get<Image>(PhotoUrl(), {this, &AvatarController::OnDownloaded});
}

void AvatarController::OnDownloaded(const services::StorageRequestResult<Image>& download) {
    if (download.url != PhotoUrl()) { // its user has left, or has got another picture
        // Starts again for the present URL. If that is empty, Load fails at once, so listeners
        // still get their answer.
        if (!loaded && AuthController->User()) Load();
        return;
    }
    if (!download.IsSuccess()) return FailLoad(download.failReason, download.exception);
    Log.Debug("OnDownloadSuccess");
    avatar = {.Sprite = download.result, .Url = download.url};
    // Set before the dispatch, because AvatarMediator reads IsLoaded and Avatar inside its
    // handler.
    loaded = true;
    Dispatcher->Dispatch(AvatarEvent::LoadSuccess, accounts::Avatar(*avatar));
}

void AvatarController::FailLoad(StorageFailReason reason, const std::exception_ptr& error) {
    if (error) Log.Error(error);
    avatar.reset();
    // A failure has to count as loaded: AvatarMediator would otherwise call Load again from its
    // LoadFail handler, over and over.
    loaded = true;
    Dispatcher->Dispatch(AvatarEvent::LoadFail, reason, error);
}

void AvatarController::Unload() {
    Log.Debug("Unload");
    avatar.reset();
    loaded = false;
}

void AvatarController::DeleteFromStorage() {
    if (PhotoUrl().isEmpty())
        return Fail(AvatarEvent::DeleteFromStorageFail, StorageFailReason::PhotoUrlIsEmpty,
                    "Delete from storage failed : Photo url in user profile is empty");
    Log.Debug("Deleting from storage...");
    Fail(AvatarEvent::DeleteFromStorageFail, StorageFailReason::DeleteFromStorageFail, "Delete from storage failed : There is no storage");
}

void AvatarController::Upload(const Image&) {
    const QString path = AuthController->UserId() + "/profile_pic";
    Fail(AvatarEvent::UploadFail, StorageFailReason::UploadToStorageFail, "Upload to " + path + " failed : There is no storage");
}

void AvatarController::Fail(const AvatarEvent::Failure& event, StorageFailReason reason, const QString& message) {
    // Having no picture is an ordinary state, so it is logged as a warning only.
    reason == StorageFailReason::PhotoUrlIsEmpty ? Log.Warn(message) : Log.Error(message);
    Dispatcher->Dispatch(event, reason, std::make_exception_ptr(std::runtime_error(message.toStdString())));
}
}
