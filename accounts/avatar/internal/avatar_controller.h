/*
 * Holds the picture of the signed-in user in memory. SetFromGallery and Delete only dispatch a
 * start event; the commands bound to it then call GetFromGallery, DeleteFromStorage and Upload.
 * The profile's URL is read afresh each time, so a change of user or picture shows at the next
 * call.
 */
#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/avatar/avatar_controller.h"
#include "engine/device/gallery.h"
#include "engine_layer/logger.h"
#include "framework/core/event_dispatcher.h"
#include "framework/core/injection.h"
#include "services/storage/storage_controller.h"

namespace accounts {

class AvatarController final : public Object, public IAvatarController {
public:
    /* Bounds for a picked picture; a download keeps its own size. */
    static constexpr int MaxWidth = 1024, MaxHeight = 1024;

    /* The pointer ends with Unload or a failed load, so callers should not keep it. */
    const accounts::Avatar* Avatar() const override { return avatar ? &*avatar : nullptr; }
    bool IsLoaded() const override { return loaded; }
    void SetFromGallery() override { Dispatcher->Dispatch(AvatarEvent::SetFromGalleryStart, std::make_shared<accounts::Avatar>()); }
    void GetFromGallery() override { Gallery->PickImage({}, "image/*", {this, &AvatarController::OnPicked}); }
    void Load() override;
    void Unload() override;
    void Delete() override { Dispatcher->Dispatch(AvatarEvent::DeleteStart); }
    void DeleteFromStorage() override;
    void Upload(const Image& sprite) override;

private:
    Logger Log{this, LogLevel::Debug};
    Inject<IEventDispatcher> Dispatcher{this};
    Inject<IAuthController> AuthController{this};
    Inject<services::IStorageController> StorageController{this};
    Inject<IGallery> Gallery{this};

    /* Empty without a user as well as without a picture. */
    QString PhotoUrl() const { return AuthController->User() ? AuthController->User()->PhotoUrl : QString(); }
    void OnPicked(const QString& path);
    void OnDownloaded(const services::StorageRequestResult<Image>& download);
    void FailLoad(services::StorageFailReason reason, const std::exception_ptr& error = {});
    void Fail(const AvatarEvent::Failure& event, services::StorageFailReason reason, const QString& message);

    /* Has a value only when the last load succeeded and nothing has unloaded it since. */
    std::optional<accounts::Avatar> avatar;
    bool loaded = false;
};
}
