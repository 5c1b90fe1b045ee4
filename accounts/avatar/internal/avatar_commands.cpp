/*
 * Carries out the steps that replace, remove and refresh the profile picture. A step that waits
 * for an answer retains its run and maps the success and fail events before it makes its call,
 * because the answer may come before that call returns. Whichever event arrives first unmaps both
 * and ends the run. Results travel from step to step in the shared Avatar.
 */
#include "accounts/avatar/internal/avatar_commands.h"
#include "services/validation/validation_controller.h"

namespace accounts {
namespace {

// Ends a step, and its listening.
struct AvatarStepEnd {
    // A null error counts as success, so a fail handler has to pass a real exception to stop the
    // chain.
    void operator()(const std::exception_ptr& error = {}) const {
        events.UnmapAll();
        error ? run.Fail(error) : run.Release();
    }

    IEventMap& events;
    RunHandle run;
};

void saveAvatarUrl(const QString& url, IAuthController& auth, Object& command, const AvatarStepEnd& end) {
    auto errorOf = [](auto reason) { return std::make_exception_ptr(std::runtime_error(std::string(enumName(reason)))); };
    end.events.Map(AuthEvent::UpdateProfileSuccess, &command, [end] { end(); });
    // The exception may be null, which would release the run, so the reason is then made into one.
    end.events.Map(AuthEvent::UpdateProfileFail, &command,
                   [=](AuthError reason, const std::exception_ptr& error) { end(error ? error : errorOf(reason)); });
    // A URL refused at once, such as the one already saved, is reported by the return value, so
    // the step ends here.
    if (services::ValidationFailReason reason{}; !auth.TryChangeProfileAvatarUrl(url, true, reason)) end(errorOf(reason));
}
}

void AvatarGetImageFromGalleryCommand::Execute(const std::shared_ptr<Avatar>& avatar) {
    const AvatarStepEnd end{*EventMap, Retain()};
    EventMap->Map(AvatarEvent::GetFromGallerySuccess, this, [=](const Image& sprite, const QString& path) {
        avatar->Sprite = sprite;
        avatar->Path = path;
        end();
    });
    EventMap->Map(AvatarEvent::GetFromGalleryFail, this,
                  [end](services::StorageFailReason, const std::exception_ptr& error) { end(error); });
    AvatarController->GetFromGallery();
}

void AvatarDeleteToReplaceCommand::Execute(const std::shared_ptr<Avatar>&) {
    const AvatarStepEnd end{*EventMap, Retain()};
    EventMap->Map(AvatarEvent::DeleteFromStorageSuccess, this, [end] { end(); });
    // Drops the error and goes on: an account without a picture fails here with PhotoUrlIsEmpty,
    // and the chain must still reach the upload.
    EventMap->Map(AvatarEvent::DeleteFromStorageFail, this, [end](services::StorageFailReason, const std::exception_ptr&) { end(); });
    AvatarController->DeleteFromStorage();
}

void AvatarUploadCommand::Execute(const std::shared_ptr<Avatar>& avatar) {
    const AvatarStepEnd end{*EventMap, Retain()};
    EventMap->Map(AvatarEvent::UploadSuccess, this, [=](const QString& url) {
        avatar->Url = url;
        end();
    });
    EventMap->Map(AvatarEvent::UploadFail, this, [end](services::StorageFailReason, const std::exception_ptr& error) { end(error); });
    AvatarController->Upload(avatar->Sprite);
}

void AvatarUrlUpdateCommand::Execute(const std::shared_ptr<Avatar>& avatar) {
    saveAvatarUrl(avatar->Url, *AuthController, *this, {*EventMap, Retain()});
}

void AvatarDeleteCommand::Execute() {
    const AvatarStepEnd end{*EventMap, Retain()};
    EventMap->Map(AvatarEvent::DeleteFromStorageSuccess, this, [end] { end(); });
    EventMap->Map(AvatarEvent::DeleteFromStorageFail, this, [end](services::StorageFailReason reason, const std::exception_ptr& error) {
        using enum services::StorageFailReason;
        // With these reasons the chain goes on and clears the profile. DeleteFromStorageFail is
        // not among them, so its error stops the chain and the URL stays.
        const bool nothingToDelete = reason == CreateReferenceFail || reason == PhotoUrlIsEmpty || reason == AttemptToDeleteWebFile;
        end(nothingToDelete ? nullptr : error);
    });
    AvatarController->DeleteFromStorage();
}

void AvatarRemoveFromProfileCommand::Execute() { saveAvatarUrl({}, *AuthController, *this, {*EventMap, Retain()}); }

void AvatarTryUpdateCommand::Execute() {
    Log.Debug("Execute #1");
    // A download still on its way needs no restart here, as OnDownloaded compares its URL with the
    // profile's.
    if (!AvatarController->IsLoaded() || !AuthController->User()) return;
    Log.Debug("Execute #2");
    // No picture before and none now: loading would only fail again.
    if (AvatarController->IsEmpty() && AuthController->User()->PhotoUrl.isEmpty()) return;
    Log.Debug("Execute #3");
    // Load fails with AlreadyLoaded unless this comes first.
    AvatarController->Unload();
    AvatarController->Load();
}
}
