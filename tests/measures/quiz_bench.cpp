#include <benchmark/benchmark.h>
#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QElapsedTimer>
#include <QQuickItem>
#include <QTemporaryDir>
#include "engine/canvas/panel.h"
#include "engine/files/storage.h"
#include "engine/runtime.h"
#include "framework/core/corvane.h"
#include "start/local_cloud.h"
#include "start/root.h"
#include "tests/support/user.h"
#include "tests/support/without_first_run.h"

namespace start::quiz_bench {

// The frame of a press that brings `arrives` onto `screen`: it is made, laid out, and begins to slide. The back key undoes it.
static void pressAndGoBack(benchmark::State& state, bool withQuiz, const char* button, const char* screen, const char* arrives) {
    QJsonObject patch = withoutFirstRun();
    if (withQuiz) patch.remove("b");
    const QTemporaryDir data;
    Storage::SetFolders({.data = data.filePath("app")});
    const backend::LocalServer server({.dataFolder = data.filePath("server"), .configurationPatch = patch});
    Cloud::SetLocalServer([&] { return cloudSettingsOf(server); });
    Runtime runtime(DeviceProfile::Phone());
    runtime.stage.OpenScene([] { makeRoot()->Start(); });
    runtime.window.Show();
    User user(runtime.window.Surface());

    const auto restOn = [&](const char* what) {
        const QDeadlineTimer patience(60'000);
        for (int quiet = 0; quiet < 5; quiet = user.Find(what) && !runtime.stage.tweens.IsAnyEnding() ? quiet + 1 : 0) {
            if (patience.hasExpired()) throw std::runtime_error(std::string("waited in vain for ") + what);
            QCoreApplication::processEvents();
            runtime.stage.Step(Web::InFlight() ? 0 : 1. / 20);
        }
    };
    const auto once = [&] {
        restOn(button);
        user.FingerDown(button);
        QElapsedTimer timer;
        timer.start();
        user.FingerUp();
        runtime.stage.Step(1. / 60);
        dynamic_cast<Panel&>(user.Get(screen)).LayOut();
        const double seconds = double(timer.nsecsElapsed()) / 1e9;
        restOn(arrives);
        user.Key(Qt::Key_Escape);
        return seconds;
    };
    state.counters["first time, ms"] = once() * 1000;
    for (auto _ : state) state.SetIterationTime(once());
    Corvane::Stop();
    Cloud::Reset();
}

[[maybe_unused]] static const bool registered = [] {
    for (auto* measure : {benchmark::RegisterBenchmark("next quiz step/ours", pressAndGoBack, true, "Start", "QuizScreen", "Names"),
                          benchmark::RegisterBenchmark("next quiz step/from log-in to sign-in", pressAndGoBack, false,
                                                       "Sign in with e-mail", "SignInScreen", "inputEmail")})
        measure->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);
    return true;
}();
}
