#pragma once
#include <functional>
#include "services/storage/storage_controller.h"

namespace services {

using OnPictures = std::function<void(const std::vector<Image>&)>;

// Answers once while `owner` lives, perhaps at once, with a picture for each address: an empty one where that is blank or
// its download failed. Also without a listener they are in memory afterwards, for whoever shows them next.
inline void loadPictures(IStorageController& storage, const QStringList& urls, Object* owner, const OnPictures& onLoaded = {}) {
    auto wanted = urls;
    wanted.removeIf([](const QString& url) { return url.trimmed().isEmpty(); });
    const auto inOrder = [urls, onLoaded](const StorageRequestResults<Image>& results) {
        std::vector<Image> pictures;
        for (const auto& url : urls) pictures.push_back(results.contains(url) ? results.at(url).result : Image());
        if (onLoaded) onLoaded(pictures);
    };
    wanted.isEmpty() ? inOrder({}) : storage.Get<Image>(wanted, {owner, inOrder});
}
}
