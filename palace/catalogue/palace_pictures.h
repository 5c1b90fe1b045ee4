#pragma once
#include <functional>
#include "palace/catalogue/memory_palaces_controller.h"
#include "services/storage/storage_controller.h"

namespace palace {

// Brings pictures into the storage's memory, so that whoever shows them next has them at once. Blank URLs are passed over.
inline void fetchPictures(services::IStorageController& storage, QStringList urls, Object* owner, const std::function<void()>& onFetched) {
    urls.removeIf([](const QString& url) { return url.trimmed().isEmpty(); });
    storage.Get<Image>(urls, {owner, [onFetched](const services::StorageRequestResults<Image>&) { onFetched(); }});
}

inline QStringList palacesListPictures(const IMemoryPalacesController& catalogue) {
    QStringList urls;
    for (const auto& palace : catalogue.Palaces()) urls << palace.IconUrl;
    if (const auto* room = catalogue.TryGetTutorialRoom()) urls << room->PreviewUrl;
    return urls;
}
}
