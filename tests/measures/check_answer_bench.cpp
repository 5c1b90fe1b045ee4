#include <benchmark/benchmark.h>
#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTemporaryDir>
#include <QThread>
#include <ctime>
#include "engine/canvas/panel.h"
#include "engine/files/storage.h"
#include "engine/runtime.h"
#include "framework/core/corvane.h"
#include "learning/lessons/lesson_controller.h"
#include "records/steps/step_data.h"
#include "start/local_cloud.h"
#include "start/root.h"
#include "tests/support/offers.h"
#include "tests/support/user.h"
#include "tests/support/without_first_run.h"

namespace start {
namespace {

double threadSeconds() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

// A guest in the real app, against the local server.
class Learner final : public QObject {
public:
    explicit Learner(Runtime& r) : runtime(r), user(r.window.Surface()) {}

    void Press(const QString& what) {
        WaitFor(what);
        user.Press(what);
    }

    bool Sees(const QString& what) const { return user.Find(what); }
    void Settle() { WaitFor({}); }

    void WaitFor(const QString& what) {
        int quiet = 0;
        Until([&] {
            quiet = Web::InFlight() || runtime.stage.tweens.IsAnyEnding() ? 0 : quiet + 1;
            return quiet > 5 && user.Find(what);
        });
    }

    void GoToTheFirstQuestion() {
        Press("main");
        WaitFor("items");
        for (int i = 0; user.Find(QString("item#%1").arg(i)); ++i) Press(QString("item#%1 > title").arg(i));
        Press("main");
        WaitFor("options");
    }

    // The main thread's seconds from the touch to the verdict, laid out, with the frames between. Nothing is drawn
    // meanwhile: a phone does that on another thread.
    double Check(const records::LessonStepRuntime& step) {
        WaitFor("main");
        auto& sheet = *user.Get("statement").findChild<QQuickItem*>("sheet");
        runtime.window.Surface().installEventFilter(this);
        const double before = threadSeconds();
        user.Press("main");
        Until([&] { return step.IsAnswered() && sheet.isVisible(); });
        dynamic_cast<Panel&>(*sheet.parentItem()).LayOut();
        const double seconds = threadSeconds() - before;
        runtime.window.Surface().removeEventFilter(this);
        return seconds;
    }

    int requests = 0;

private:
    bool eventFilter(QObject*, QEvent* event) override { return event->type() == QEvent::UpdateRequest; }

    template <class Done> void Until(Done done) {
        bool wasWaiting = false;
        for (const QDeadlineTimer patience(60'000); !done();) {
            if (patience.hasExpired()) throw std::runtime_error("waited in vain among: " + user.Texts().join(" | ").toStdString());
            const bool isWaiting = Web::InFlight();
            if (isWaiting && !wasWaiting) ++requests;
            if (isWaiting) QThread::msleep(16);
            wasWaiting = isWaiting;
            QCoreApplication::processEvents();
            runtime.stage.Step(1. / 60);
        }
    }

    Runtime& runtime;
    User user;
};

void checkAnAnswer(benchmark::State& state) {
    const QTemporaryDir data;
    Storage::SetFolders({.data = data.filePath("app")});
    const backend::LocalServer server({.dataFolder = data.filePath("server"), .configurationPatch = withoutFirstRun()});
    Cloud::SetLocalServer([&] { return cloudSettingsOf(server); });
    Runtime runtime(DeviceProfile::Phone());
    NotificationCenter::WritePermission(Storage::DataFolder(), PermissionStatus::Denied);
    runtime.stage.OpenScene([] { makeRoot()->Start(); });
    runtime.window.Show();
    Learner learner(runtime);
    enterAsGuest(learner);
    const auto lessons = Corvane::Get<learning::ILessonController>();
    lessons->Start(lessons->GetLesson(101, 1), learning::LessonStartContext::MicroLessonsList);

    double slowest = 0;
    int requests = 0;
    for (auto _ : state) {
        learner.GoToTheFirstQuestion();
        const auto step = lessons->CurrentStepRuntime();
        const auto options = step->GetData<records::LessonStepDataMultipleChoice>()->multipleChoiceTextOptions;
        for (std::size_t i = 0; i < options.size(); ++i)
            if (options[i].multipleChoiceTextOptionIsCorrect) learner.Press(QString("option#%1").arg(i));
        learner.requests = 0;
        const double seconds = learner.Check(*step);
        state.SetIterationTime(seconds);
        slowest = std::max(slowest, seconds);
        requests += learner.requests;
        lessons->Restart(learning::LessonStartContext::MicroLessonsList);
    }
    state.counters["slowest, ms"] = slowest * 1000;
    state.counters["round trips"] = double(requests) / double(state.iterations());
    learner.WaitFor("main");
    Corvane::Stop();
    Cloud::Reset();
}
BENCHMARK(checkAnAnswer)->Name("checking an answer/ours")->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);
}
}
