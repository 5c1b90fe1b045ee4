#pragma once
#include <QImage>
#include <condition_variable>
#include <mutex>
#include <thread>
#include "engine/video/media_player.h"

// One opened film: libmpv on a thread of its own, which also draws the pictures. Its owner says how things should be,
// and looks how they are.
class VideoStream {
public:
    struct Wishes {
        bool isPaused = true, isMuted = false;
        double rate = 1;
        int seeks = 0; // one more for each
        double seekTarget = 0;
        QSize pictureSize;
        bool operator==(const Wishes&) const = default;
    };
    struct Status {
        bool isReady = false, isStalled = false, hasEnded = false;
        int seeksDone = 0;
        double time = 0, duration = 0, aspect = 0;
        std::vector<TimeRange> buffered;
        MediaPlayerError error = MediaPlayerError::None;
        QImage picture; // null when there is no new one
    };

    VideoStream(const QString& url, double startTime); // http and https only
    void Steer(const Wishes& to);
    Status Take();
    void Stop();
    void Join() { thread.join(); } // after Stop, before the end

private:
    class Session;
    void Run(const QString& url, double startTime);
    void Publish(Status now);
    static void Wake(void* stream);

    std::mutex mutex;
    std::condition_variable woken;
    bool hasNews = true, isStopped = false;
    Wishes wishes;
    Status status;
    std::thread thread;
};
