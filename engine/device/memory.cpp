#include "engine/device/memory.h"
#include <malloc.h>
#include <QQmlEngine>
#include "engine/scene/background.h"
#include "engine/scene/stage.h"

// Left to itself, the heap gives each thread of each film a part of its own, which keeps up to 64 MB out of the reach of trimming.
// So this comes before the first thread.
[[maybe_unused]] static const bool heapIsLimited =
    mallopt(M_ARENA_MAX, 2) && mallopt(M_MMAP_THRESHOLD, 4 << 20) && mallopt(M_TRIM_THRESHOLD, 2 << 20);

// What destroyed templates leave behind is little, but it lies scattered and holds many pages.
static void collectGarbageOfTemplates() {
    for (auto* node : Stage::Now().Top()->Children())
        if (auto* engine = qmlEngine(dynamic_cast<QObject*>(&node->Body()))) return engine->collectGarbage();
}

void returnFreeMemory() {
    collectGarbageOfTemplates();
    Background::Run([] { malloc_trim(0); });
}
