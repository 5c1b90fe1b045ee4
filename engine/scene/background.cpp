#include "engine/scene/background.h"
#include <QCoreApplication>
#include <QThread>
#include <QThreadPool>
#include <atomic>
#include <map>
#include "engine/scene/stage.h"
#include "engine/scene/wake.h"

namespace {
// Answers hold what belongs to the main thread, so they never leave it.
struct BackgroundJob {
    std::shared_ptr<std::atomic<bool>> isDone;
    std::function<void()> answer;
};
std::map<quint64, BackgroundJob> backgroundJobs;

// Not Qt's own: without a GPU those help to draw, and a frame would have to wait until they are free.
struct BackgroundThreads : QThreadPool {
    BackgroundThreads() {
        setMaxThreadCount(std::max(4, QThread::idealThreadCount())); // some only wait for the disk, which must not hold up the rest
        qAddPostRoutine(Background::Finish);                         // the work may need what goes with the application
    }
};

QThreadPool& backgroundThreads() {
    static BackgroundThreads threads;
    return threads;
}

void answerDoneJobs() {
    for (auto job = backgroundJobs.begin(); job != backgroundJobs.end();) {
        if (!*job->second.isDone) {
            ++job;
            continue;
        }
        const auto number = job->first;
        const auto answer = std::move(job->second.answer);
        backgroundJobs.erase(job);
        Stage::Guard("background answer", answer);
        job = backgroundJobs.upper_bound(number); // the answer may have asked for more, or ended everything
    }
}
}

void Background::Run(std::function<void()> work) {
    backgroundThreads().start([work = std::move(work)] { Stage::Guard("background", work); });
}

void Background::Start(std::function<void()> work, std::function<void()> answer) {
    static quint64 last = 0;
    const auto isDone = std::make_shared<std::atomic<bool>>(false);
    backgroundJobs[++last] = {isDone, std::move(answer)};
    backgroundThreads().start([work = std::move(work), isDone] {
        Stage::Guard("background", work);
        *isDone = true;
        Stage::Post(answerDoneJobs);
        StageWaker::Wake();
    });
}

std::size_t Background::InFlight() { return backgroundJobs.size(); }

void Background::Finish() { backgroundThreads().waitForDone(); }

void Background::Clear() { backgroundJobs.clear(); }
