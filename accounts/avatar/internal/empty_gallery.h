/*
 * Answers a request for a picture with an empty path, which AvatarController treats as a failed
 * pick.
 */
#pragma once
#include "engine/device/gallery.h"
#include "engine_layer/async_resolver.h"
#include "framework/core/injection.h"

namespace accounts {

// The gallery of a device that has none.
class EmptyGallery final : public Object, public IGallery {
    Inject<IAsyncResolver> AsyncResolver{this};

    void PickImage(const QString&, const QString&, const Callback<QString>& onPicked) override {
        // Copies the callback, as the caller's reference may be gone by then.
        AsyncResolver->Resolve({this, [onPicked] { onPicked(QString()); }});
    }
};
}
