#include <benchmark/benchmark.h>
#include <QElapsedTimer>
#include <QProcess>
#include <QTemporaryDir>
#include "accounts/user_data/user_data_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "tests/support/learner.h"
#include "tests/support/measured_frames.h"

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
double secondsToFirstPicture(const char* program) { return secondsUntil("frame rendered", program, QTemporaryDir().path()); }

struct Launches {
    double ours, emptyWindow; // in seconds, the medians
};

// Ours and an empty window take turns: the machine changes its pace, and both must meet the same.
Launches launchInTurns(const std::function<double()>& launchOurs) {
    constexpr int turns = 15;
    std::vector<double> ours, emptyWindow;
    for (int turn = 0; turn < turns; ++turn) {
        ours.push_back(launchOurs());
        emptyWindow.push_back(secondsToFirstPicture(QUORVIA_EMPTY_WINDOW));
    }
    for (auto* seconds : {&ours, &emptyWindow}) std::ranges::sort(*seconds);
    return {ours[turns / 2], emptyWindow[turns / 2]};
}

const Launches& toFirstPicture() {
    static const auto launches = launchInTurns([] { return secondsToFirstPicture(QUORVIA_APP); });
    return launches;
}

// A guest who has had the tour and seen the palaces starts the app again, with its own server and a filled picture cache. Until the splash
// has left the list, less the splash's fades.
constexpr double splashSeconds = 0.25 + 0.55 + 0.25; // it comes, stays, and goes

const Launches& toLessonsList() {
    static const auto launches = [] {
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
        return launchInTurns([&] { return secondsUntil("the list is there", QUORVIA_TIMED_APP, data.path()) - splashSeconds; });
    }();
    return launches;
}

void report(benchmark::State& state, const Launches& (*measured)(), double Launches::*whose) {
    for (auto _ : state) state.SetIterationTime(measured().*whose);
}

void reportToLessonsList(benchmark::State& state) {
    report(state, toLessonsList, &Launches::ours);
    state.counters["and the splash, ms"] = splashSeconds * 1000;
}

BENCHMARK_CAPTURE(report, , toFirstPicture, &Launches::ours)->Name("first picture/ours")->Apply(measureOnce);
BENCHMARK_CAPTURE(report, , toFirstPicture, &Launches::emptyWindow)->Name("first picture/an empty Qt Quick window")->Apply(measureOnce);
BENCHMARK(reportToLessonsList)->Name("launch to the lessons list/ours")->Apply(measureOnce);
BENCHMARK_CAPTURE(report, , toLessonsList, &Launches::emptyWindow)
    ->Name("launch to the lessons list/an empty Qt Quick window")
    ->Apply(measureOnce);
}
}
