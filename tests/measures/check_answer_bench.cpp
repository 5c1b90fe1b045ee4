/*
 * Measures the processor time the main thread needs from the touch on the check button until the
 * verdict is laid out. Answerer leads a guest to the first question and does the timing; the
 * benchmark picks the right options, reports the time by hand and restarts the lesson for the next
 * round. The slowest answer and the round trips to the server are given as counters.
 */
#include <benchmark/benchmark.h>
#include <QQuickItem>
#include <QTemporaryDir>
#include <ctime>
#include "learning/lessons/lesson_controller.h"
#include "records/steps/step_data.h"
#include "tests/support/learner.h"

namespace start {
namespace {

// Processor time of the calling thread only: waiting for the server or sleeping between frames
// adds nothing, nor does work on other threads.
double threadSeconds() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

class Answerer final : public Learner {
public:
    using Learner::Learner;

    void GoToTheFirstQuestion() {
        Press("main");
        WaitFor("items");
        // The number of items is not known beforehand; the loop ends at the first index that is
        // not found.
        for (int i = 0; user.Find(QString("item#%1").arg(i)); ++i) Press(QString("item#%1 > title").arg(i));
        Press("main");
        WaitFor("options");
    }

    // The main thread's seconds from the touch to the verdict, laid out, with the frames between. Nothing is drawn
    // meanwhile: a phone does that on another thread.
    double Check(const records::LessonStepRuntime& step) {
        WaitFor("main");
        auto& statement = user.Get("statement"); // the first answer makes its sheet
        // Looks the children up anew on each call, because before the first answer there is no
        // sheet to hold on to.
        const auto isSheetShown = [&statement] {
            const auto sheets = statement.childItems();
            return !sheets.isEmpty() && sheets.first()->isVisible();
        };
        // Set before the clock is read and lifted after the second reading, so neither switch is
        // part of the result.
        HoldDrawing(true);
        const double before = threadSeconds();
        user.Press("main");
        bool wasWaiting = false;
        Until([&] {
            const bool isWaiting = Web::InFlight();
            // Counts only the change from idle to waiting. A request that lasts five frames counts
            // once, and so do two that overlap.
            requests += isWaiting && !wasWaiting;
            wasWaiting = isWaiting;
            return step.IsAnswered() && isSheetShown();
        });
        // Layout would otherwise wait for a later frame and be missing from the time.
        dynamic_cast<Panel&>(statement).LayOut();
        const double seconds = threadSeconds() - before;
        HoldDrawing(false);
        return seconds;
    }

    int requests = 0;
};

void checkAnAnswer(benchmark::State& state) {
    const QTemporaryDir data;
    Answerer learner(data.path());
    learner.EnterAsGuest();
    const auto lessons = Corvane::Get<learning::ILessonController>();
    lessons->Start(lessons->GetLesson(101, 1), learning::LessonStartContext::MicroLessonsList);

    double slowest = 0;
    int requests = 0;
    for (auto _ : state) {
        learner.GoToTheFirstQuestion();
        const auto step = lessons->CurrentStepRuntime();
        const auto options = step->GetData<records::LessonStepDataMultipleChoice>()->multipleChoiceTextOptions;
        // Touches every option marked as correct, so questions with several right ones work as
        // well.
        for (std::size_t i = 0; i < options.size(); ++i)
            if (options[i].multipleChoiceTextOptionIsCorrect) learner.Press(QString("option#%1").arg(i));
        // Check() only adds to the count, so without this the sum below would include earlier
        // answers again.
        learner.requests = 0;
        const double seconds = learner.Check(*step);
        state.SetIterationTime(seconds);
        slowest = std::max(slowest, seconds);
        requests += learner.requests;
        // Puts the lesson back to its start, where the next GoToTheFirstQuestion() expects it.
        lessons->Restart(learning::LessonStartContext::MicroLessonsList);
    }
    state.counters["slowest, ms"] = slowest * 1000;
    state.counters["round trips"] = double(requests) / double(state.iterations());
    learner.WaitFor("main");
}
// Manual time makes the benchmark use Check()'s seconds and ignore the way to the question. The
// number of rounds is fixed, as each one plays through real screens.
BENCHMARK(checkAnAnswer)->Name("checking an answer/ours")->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);
}
}
