#pragma once
#include <functional>
#include "services/storage/storage_controller.h"

namespace lesson_screens {

using OnPictures = std::function<void(const std::vector<Image>&)>;

// Answers once while `owner` lives, perhaps at once, with a picture for each address: an empty one where that is blank or
// its download failed.
void loadPictures(services::IStorageController& storage, const QStringList& urls, Object* owner, const OnPictures& onLoaded);
}
