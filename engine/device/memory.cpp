#include "engine/device/memory.h"
#include <malloc.h>
#include <sys/mman.h>
#include <QCoreApplication>
#include <QEvent>
#include <QQmlEngine>
#include <cstdlib>
#include "engine/scene/background.h"
#include "engine/scene/stage.h"

// Left to itself, the heap gives each thread of each film a part of its own, which keeps up to 64 MB out of the reach of trimming.
// So this comes before the first thread.
[[maybe_unused]] static const bool heapIsLimited =
    mallopt(M_ARENA_MAX, 2) && mallopt(M_MMAP_THRESHOLD, 4 << 20) && mallopt(M_TRIM_THRESHOLD, 2 << 20);

// The system hands out memory page by page, and the program waits for each. What every start needs is asked for at once.
[[maybe_unused]] static const bool heapIsFilled = [] {
    constexpr std::size_t page = 4096, length = 3 << 20;
    mallopt(M_TOP_PAD, 4 << 20); // so much stays in the heap once it is free
    void* pages = std::aligned_alloc(page, length);
    const bool isDone = madvise(pages, length, MADV_POPULATE_WRITE) == 0;
    std::free(pages);
    return isDone;
}();

// What destroyed templates leave behind is little, but it lies scattered and holds many pages.
static void collectGarbageOfTemplates() {
    for (auto* node : Stage::Now().Top()->Children())
        if (auto* engine = qmlEngine(dynamic_cast<QObject*>(&node->Body()))) return engine->collectGarbage();
}

class TouchWatch final : public QObject {
public:
    TouchWatch() { qApp->installEventFilter(this); }
    bool eventFilter(QObject* receiver, QEvent* event) override {
        hasSeenAny |= receiver->isWindowType() && event->isInputEvent();
        return false;
    }
    bool hasSeenAny = false;
};

// Meanwhile nobody else gets memory, for up to four frames.
Routine returnFreeMemoryAtRest() {
    constexpr double secondsOfRest = 2;
    TouchWatch watch;
    for (double rest = 0; rest < secondsOfRest;) {
        co_await NextFrame();
        const bool isBusy = std::exchange(watch.hasSeenAny, false) || Stage::Now().tweens.IsAnyEnding() || Background::InFlight();
        rest = isBusy ? 0 : rest + Stage::Now().Delta();
    }
    collectGarbageOfTemplates();
    Background::Run([] { malloc_trim(0); });
}
