/*
 * Starts a program as a child process, reads its log until Qt Quick reports a drawn frame, and
 * takes the time between. The app and an empty window go through the same steps, so the second
 * shows what Qt alone costs.
 */
#include <benchmark/benchmark.h>
#include <QElapsedTimer>
#include <QProcess>
#include <QTemporaryDir>

namespace {
// From starting the program until Qt Quick says that it has drawn a frame. Each start is a first one, with no data.
void timeToFirstPicture(benchmark::State& state, const QString& program) {
    for (auto _ : state) {
        const QTemporaryDir data;
        auto environment = QProcessEnvironment::systemEnvironment();
        environment.insert("QUORVIA_DATA", data.path());
        // This logging category makes the render loop print its timings. The next setting sends
        // them to stderr, and the merged channels bring them to readAll.
        environment.insert("QT_LOGGING_RULES", "qt.scenegraph.time.renderloop=true");
        environment.insert("QT_FORCE_STDERR_LOGGING", "1");
        QProcess process;
        process.setProcessEnvironment(environment);
        process.setProcessChannelMode(QProcess::MergedChannels);

        QElapsedTimer since;
        since.start();
        process.start(program, QStringList());
        QByteArray printed;
        while (!printed.toLower().contains("frame rendered") && process.waitForReadyRead()) printed += process.readAll();
        // Taken before the kill, so that shutting down does not count.
        state.SetIterationTime(since.nsecsElapsed() / 1e9);

        process.kill();
        process.waitForFinished();
        // The loop also ends when the program quits or stays silent for waitForReadyRead's default
        // 30 seconds, so the text is checked once more.
        if (!printed.toLower().contains("frame rendered")) return state.SkipWithError("no frame was drawn");
    }
}

void registerFirstPicture(const char* name, const char* program) {
    benchmark::RegisterBenchmark(name, timeToFirstPicture, program)->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);
}

// Setting this constant runs the registration before main, so the benchmarks exist when the
// library looks for them.
[[maybe_unused]] const bool firstPictureRegistered = [] {
    registerFirstPicture("first picture/ours", QUORVIA_APP);
    registerFirstPicture("first picture/an empty Qt Quick window", QUORVIA_EMPTY_WINDOW);
    return true;
}();
}
