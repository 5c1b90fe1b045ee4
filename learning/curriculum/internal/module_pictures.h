/*
 * Collects the modules' picture addresses in module order; blank ones are left out, the others
 * stay untrimmed and may repeat.
 */
#pragma once
#include <QStringList>
#include "learning/curriculum/modules_controller.h"

namespace learning {

inline QStringList pictureUrlsOf(const ModuleInfos& modules) {
    QStringList urls;
    for (const auto* module : modules)
        if (!module->imageUrl.trimmed().isEmpty()) urls << module->imageUrl;
    return urls;
}
}
