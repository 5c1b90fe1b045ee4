/*
 * Asks for the non-blank addresses in one request and lines the results up with the full list, so
 * picture i belongs to address i, repeats included.
 */
#include "lesson_screens/view/components/load_pictures.h"

namespace lesson_screens {

void loadPictures(services::IStorageController& storage, const QStringList& urls, Object* owner, const OnPictures& onLoaded) {
    auto wanted = urls;
    wanted.removeIf([](const QString& url) { return url.trimmed().isEmpty(); });
    const auto inOrder = [urls, onLoaded](const services::StorageRequestResults<Image>& results) {
        std::vector<Image> pictures;
        for (const auto& url : urls) pictures.push_back(results.contains(url) ? results.at(url).result : Image());
        onLoaded(pictures);
    };
    // With nothing to fetch, the answer comes before this call returns.
    if (wanted.isEmpty()) return inOrder({});
    storage.Get<Image>(wanted, {owner, inOrder});
}
}
