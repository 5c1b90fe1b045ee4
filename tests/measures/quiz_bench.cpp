/*
 * Measures the frame in which a press brings up the next screen, for the quiz and, for comparison,
 * for the way from log-in to sign-in. One helper signs on a learner, presses, takes the time and
 * goes back, so that the next round starts from the same place.
 */
#include <benchmark/benchmark.h>
#include <QElapsedTimer>
#include <QQuickItem>
#include <QTemporaryDir>
#include "tests/support/learner.h"

namespace start::quiz_bench {

// The frame of a press that brings `arrives` onto `screen`: it is made, laid out, and begins to slide. The back key undoes it.
static void pressAndGoBack(benchmark::State& state, bool withQuiz, const char* button, const char* screen, const char* arrives) {
    QJsonObject patch = withoutFirstRun();
    if (withQuiz) patch.remove("b");
    const QTemporaryDir data;
    Learner learner(data.path(), {}, patch);
    User& user = learner.user;
    learner.WaitFor(button);
    template_samples::prepareAll();

    // Begins with the button on the screen. It ends with the back key, so the next call first
    // waits for the button to return.
    const auto once = [&] {
        learner.WaitFor(button);
        // The finger is already down when the clock starts. What counts is lifting it, one step of
        // the stage and the layout, which is asked for here so that it falls within the time.
        user.FingerDown(button);
        QElapsedTimer timer;
        timer.start();
        user.FingerUp();
        learner.runtime.stage.Step(1. / 60);
        dynamic_cast<Panel&>(user.Get(screen)).LayOut();
        const double seconds = double(timer.nsecsElapsed()) / 1e9;
        learner.WaitFor(arrives);
        user.Key(Qt::Key_Escape);
        return seconds;
    };
    // The first press may cost more than later ones, so it is reported apart and kept out of the
    // iterations.
    state.counters["first time, ms"] = once() * 1000;
    for (auto _ : state) state.SetIterationTime(once());
}

[[maybe_unused]] static const bool registered = [] {
    for (auto* measure : {benchmark::RegisterBenchmark("next quiz step/ours", pressAndGoBack, true, "Start", "QuizScreen", "Names"),
                          benchmark::RegisterBenchmark("next quiz step/from log-in to sign-in", pressAndGoBack, false,
                                                       "Sign in with e-mail", "SignInScreen", "inputEmail")})
        measure->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);
    return true;
}();
}
