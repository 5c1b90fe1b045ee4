#include <benchmark/benchmark.h>
#include <QElapsedTimer>
#include <QProcess>
#include <QTemporaryDir>
#include "accounts/user_data/user_data_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "tests/support/learner.h"

namespace start {
namespace {

// From starting the program until it prints this.
double secondsUntil(const QByteArray& awaited, const QString& program, const QString& dataFolder) {
    auto environment = QProcessEnvironment::systemEnvironment();
    environment.insert("QUORVIA_DATA", dataFolder);
    environment.insert("QT_LOGGING_RULES", "qt.scenegraph.time.renderloop=true");
    environment.insert("QT_FORCE_STDERR_LOGGING", "1");
    QProcess process;
    process.setProcessEnvironment(environment);
    process.setProcessChannelMode(QProcess::MergedChannels);

    QElapsedTimer since;
    since.start();
    process.start(program, QStringList());
    QByteArray printed;
    while (!printed.contains(awaited) && !since.hasExpired(60'000) && process.waitForReadyRead()) printed += process.readAll().toLower();
    const double seconds = double(since.nsecsElapsed()) / 1e9;

    process.kill();
    process.waitForFinished();
    if (!printed.contains(awaited)) throw std::runtime_error("waited in vain for \"" + awaited.toStdString() + '"');
    return seconds;
}

// Until Qt Quick says that it has drawn a frame. Each start is a first one, with no data.
void timeToFirstPicture(benchmark::State& state, const char* program) {
    for (auto _ : state) state.SetIterationTime(secondsUntil("frame rendered", program, QTemporaryDir().path()));
}

// A guest who has had the tour and seen the palaces starts the app again, with its own server and a filled picture cache. Until the splash
// has left the list, less the splash's fades.
void timeToLessonsList(benchmark::State& state) {
    constexpr double splashSeconds = 0.25 + 0.55 + 0.25; // it comes, stays, and goes
    const QTemporaryDir data;
    {
        Learner learner(data.path());
        learner.EnterAsGuest();
        Corvane::Get<learning::ITutorialsController>()->Skip(learning::TutorialId::GuidedTour);
        Corvane::Get<accounts::IUserDataController>()->Save();
        learner.Settle();
        learner.Press("buttonMindPalaces");
        learner.Settle();
    }
    for (auto _ : state) state.SetIterationTime(secondsUntil("the list is there", QUORVIA_TIMED_APP, data.path()) - splashSeconds);
    state.counters["and the splash, ms"] = splashSeconds * 1000;
}

void measureLaunches(benchmark::internal::Benchmark* measure) { measure->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond); }

BENCHMARK_CAPTURE(timeToFirstPicture, , QUORVIA_APP)->Name("first picture/ours")->Apply(measureLaunches);
BENCHMARK_CAPTURE(timeToFirstPicture, , QUORVIA_EMPTY_WINDOW)->Name("first picture/an empty Qt Quick window")->Apply(measureLaunches);
BENCHMARK(timeToLessonsList)->Name("launch to the lessons list/ours")->Apply(measureLaunches)->Iterations(10);
BENCHMARK_CAPTURE(timeToFirstPicture, , QUORVIA_EMPTY_WINDOW)
    ->Name("launch to the lessons list/an empty Qt Quick window")
    ->Apply(measureLaunches);
}
}
