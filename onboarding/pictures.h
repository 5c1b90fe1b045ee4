#pragma once
#include "engine/canvas/image.h"
#include "engine/canvas/widgets.h"
#include "services/storage/storage_request_result.h"

namespace onboarding {

// Empty for one that was not asked for or did not come: the first run goes on without it.
inline Image pictureAt(const services::StorageRequestResults<Image>& results, const QString& url) {
    const auto found = results.find(url);
    return found == results.end() ? Image() : found->second.result;
}

// Without an image it is hidden.
inline void showPicture(Picture& picture, const Image& image) {
    picture.SetImage(image);
    picture.SetActive(bool(image));
}
}
