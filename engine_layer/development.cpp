/*
 * Carries out the developer commands, with start times kept by key in one hash for the whole
 * process.
 */
#include "engine_layer/development.h"
#include <QHash>
#include "engine/device/clock.h"

static QHash<QString, double> runningTimings;

void ThrowExceptionCommand::Execute(const std::exception_ptr& error) {
    // Rethrowing a null pointer is undefined, so it is turned away first.
    if (!error) throw std::invalid_argument("exception");
    std::rethrow_exception(error);
}

void ThrowTestExceptionOnceCommand::Execute() {
    static bool thrown = false;
    // The flag is set before the throw, so later calls pass quietly.
    if (!std::exchange(thrown, true)) throw std::runtime_error("Test exception");
}

void PerformanceTool::Start(const QString& key) { runningTimings[key] = Clock::SinceStart(); }

// Taking the entry out lets each start serve one stop.
double PerformanceTool::Stop(const QString& key) { return Clock::SinceStart() - runningTimings.take(key); }

void PerformanceStartCommand::Execute(const QString& identifier) {
    PerformanceTool::Start(identifier);
    Log.Warn("{0} measurement start", identifier);
}

void PerformanceStopCommand::Execute(const QString& identifier) {
    Log.Warn("{0} done in {1}s", identifier, float(PerformanceTool::Stop(identifier)));
}
