#pragma once
#include <QThreadPool>
#include "engine/files/storage.h"
#include "engine/scene/stage.h"

// Writes files beside the main thread, in the order of the calls. A fault is reported.
class WriteQueue {
public:
    static void Add(const QString& path, const QByteArray& bytes) {
        Thread().start([=] { Stage::Guard("writing a file", [&] { Storage::Write(path, bytes); }); });
    }
    // For whoever reads such a file, or must be sure of it.
    static void Finish() { Thread().waitForDone(); }

private:
    static QThreadPool& Thread() {
        static struct SingleThread : QThreadPool {
            SingleThread() { setMaxThreadCount(1); }
        } thread;
        return thread;
    }
};
