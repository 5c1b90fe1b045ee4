#pragma once
#include "engine/canvas/image.h"
#include "framework/core/event.h"
#include "services/storage/storage_request_result.h"

namespace accounts {

struct Avatar {
    Image Sprite;
    QString Path; // the file that it was picked from; empty for a download
    QString Url;
};

struct AvatarEvent {
    using Failure = Event<services::StorageFailReason, std::exception_ptr>;

    // The steps between these fill the avatar.
    inline static constexpr Event<std::shared_ptr<Avatar>> SetFromGalleryStart{type<AvatarEvent>, "SetFromGalleryStart"};
    inline static constexpr Event<std::shared_ptr<Avatar>> SetFromGallerySuccess{type<AvatarEvent>, "SetFromGallerySuccess"};
    inline static constexpr Event<std::exception_ptr> SetFromGalleryFail{type<AvatarEvent>, "SetFromGalleryFail"};
    inline static constexpr Event<Image, QString> GetFromGallerySuccess{type<AvatarEvent>, "GetFromGallerySuccess"}; // and its path
    inline static constexpr Failure GetFromGalleryFail{type<AvatarEvent>, "GetFromGalleryFail"};
    inline static constexpr Event<Avatar> LoadSuccess{type<AvatarEvent>, "LoadSuccess"};
    inline static constexpr Failure LoadFail{type<AvatarEvent>, "LoadFail"}; // the exception may be null
    inline static constexpr Event<> DeleteStart{type<AvatarEvent>, "DeleteStart"};
    inline static constexpr Event<> DeleteFromStorageSuccess{type<AvatarEvent>, "DeleteFromStorageSuccess"};
    inline static constexpr Failure DeleteFromStorageFail{type<AvatarEvent>, "DeleteFromStorageFail"};
    inline static constexpr Event<std::exception_ptr> DeleteError{type<AvatarEvent>, "DeleteError"};
    inline static constexpr Event<> DeleteComplete{type<AvatarEvent>, "DeleteComplete"};
    inline static constexpr Event<QString> UploadSuccess{type<AvatarEvent>, "UploadSuccess"}; // its URL
    inline static constexpr Failure UploadFail{type<AvatarEvent>, "UploadFail"};
};

// The picture of the signed-in account. Calls answer through AvatarEvent, some before they return: listen first.
class IAvatarController {
public:
    virtual ~IAvatarController() = default;
    virtual const accounts::Avatar* Avatar() const = 0; // null without a picture
    virtual bool IsLoaded() const = 0;                  // a load has ended, either way
    bool IsEmpty() const { return IsLoaded() && !Avatar(); }

    virtual void SetFromGallery() = 0;
    virtual void GetFromGallery() = 0;
    virtual void Load() = 0; // while loaded it fails, and leaves the avatar empty
    virtual void Unload() = 0;
    virtual void Delete() = 0;
    // The cloud has no storage for files, so these two fail.
    virtual void DeleteFromStorage() = 0;
    virtual void Upload(const Image& sprite) = 0;
};
}
