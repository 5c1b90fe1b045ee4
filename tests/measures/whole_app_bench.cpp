/*
 * Drives the whole app through scripted journeys and reports its longest frames and its memory.
 * The app's benchmarks start this program again through inOwnProcess; the child runs one journey
 * function, prints its figures as a line of JSON and exits, and the parent turns them into
 * iteration times and counters. Tourist moves about by calling controllers within frames, and its
 * two subclasses override Frame to time the frames that pass through it. Two journeys play lessons
 * that EveryKindOfStep adds to the content.
 */
#include <malloc.h>
#include <unistd.h>
#include <QJsonArray>
#include <QQuickItem>
#include "engine/scene/background.h"
#include "engine_layer/log_controller.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/streaks/streak_screen_data.h"
#include "lesson_screens/module_complete_screen_data.h"
#include "lesson_screens/test_comparison_screen_data.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "onboarding/quiz/quiz_controller.h"
#include "palace/catalogue/memory_palaces_controller.h"
#include "palace/catalogue/palace_screen_data.h"
#include "palace/visit/memory_palace_controller.h"
#include "palace_engine/memory_palace_engine.h"
#include "tests/support/learner.h"
#include "tests/support/measured_frames.h"
#include "tests/support/own_content.h"
#include "tests/support/own_display.h"
#include "ui/popups/popup_controller.h"
#include "ui/screens/screens_controller.h"

namespace start::whole_app {
namespace {
using ui::Screens;
using Figures = QVariantMap;

// AddModule makes up the first three; the last two are only looked up, so the content must already
// hold that module and its test.
constexpr int measuredModule = 90, lessonOfAllSteps = 9001, lessonInAPalace = 9002, startingModule = 4, startingTest = 401;

// The journeys' content, and a module with the course's largest step of each kind.
struct EveryKindOfStep : OwnContent {
    EveryKindOfStep() : OwnContent(AddModule) {}
    using OwnContent::Folder;

    // Keeps the longest step of each stepType found in the curriculum files, spreads these over
    // two lessons and puts the lessons into a copy of module 1.
    static void AddModule(Modules& modules, QJsonObject&) {
        // Largest means the most bytes of JSON text, not the most widgets or pictures.
        const auto sizeOf = [](const QJsonObject& step) { return QJsonDocument(step).toJson().size(); };
        // A kind met for the first time starts as an empty object, whose text is shorter than that
        // of a step with a type. Of two steps of equal size the earlier one stays.
        std::map<QString, QJsonObject> largest;
        for (const auto& file : QDir(QUORVIA_SOURCES "/content/curriculum").entryInfoList({"*.json"}))
            for (const auto lessons = Parse(*Storage::Read(file.filePath()))["lessons"].toArray(); const QJsonValue lesson : lessons)
                for (const auto steps = lesson["steps"].toArray(); const QJsonValue step : steps)
                    if (auto& kept = largest[step["stepType"].toString()]; sizeOf(step.toObject()) > sizeOf(kept)) kept = step.toObject();

        std::map<int, QJsonArray> steps;
        // The map yields the kinds sorted by name, so the order of steps within a lesson does not
        // depend on the order of the files. A palace step gets a lesson of its own, because
        // showEveryScreen quits that lesson instead of playing it to the end.
        for (auto [kind, step] : largest) {
            const int lesson = kind == "MEMORY_PALACE" ? lessonInAPalace : lessonOfAllSteps;
            // The size is read before the step is appended, so the steps of lesson 9001 get
            // 900100, 900101 and so on. The two lessons' ids stay apart as long as the first has
            // no more than 100 steps.
            step["id"] = lesson * 100 + steps[lesson].size();
            steps[lesson] << step;
        }
        auto& module = modules[measuredModule] = modules.at(1);
        QJsonArray lessons;
        for (const auto& [id, its] : steps) {
            // Each new lesson starts from the first lesson of the copied module, so the module's
            // own lessons may be replaced only after this loop.
            auto lesson = module["lessons"].toArray().first().toObject();
            lesson["id"] = lesson["priority"] = id;
            lesson["moduleId"] = measuredModule;
            lesson["steps"] = its;
            lessons << lesson;
        }
        module["lessons"] = lessons;
        module["id"] = module["priority"] = measuredModule;
        module["alias"] = "measured";
        module["blockedBy"] = QJsonArray();
    }
};

// Gets about by the controllers, so that it needs no answers.
class Tourist : public Learner {
public:
    using Learner::Learner;

    static auto Lessons() { return Corvane::Get<learning::ILessonController>(); }
    static auto ScreensController() { return Corvane::Get<ui::IScreensController>(); }
    static const records::MemoryPalaceData& Palace() { return Corvane::Get<palace::IMemoryPalacesController>()->Palaces().front(); }

    // Popups are closed only after the app has settled, so that those opened by the action go too
    // and do not cover what the next step looks for.
    void Do(const std::function<void()>& action) {
        Frame(action);
        Settle();
        Corvane::Get<ui::IPopupController>()->CloseAll(true);
    }

    // Throws if the lesson has not begun. Otherwise PlayToTheResult would find no lesson, return
    // at once, and the figures would lack its screens without a word.
    void StartLesson(int lesson, int module) {
        Do([&] { Lessons()->Start(Lessons()->GetLesson(lesson, module), learning::LessonStartContext::MicroLessonsList); });
        if (!Lessons()->IsInLesson()) throw std::runtime_error("the lesson does not start");
    }

    // Skips from step to step without giving answers, until the lesson is over or the streak
    // screen is there. A film is looked for before each NextStep, as it is to be played for a
    // while and not just passed.
    void PlayToTheResult() {
        while (Lessons()->IsInLesson() && !Sees("StreakScreen")) {
            if (Sees("LessonVideo")) WatchTheFilm();
            Do([] { Lessons()->NextStep(); });
        }
        if (Sees("StreakScreen")) Press("StreakScreen > main");
        // The empty action lets the press take effect and clears the popups that followed it.
        Do([] {});
    }

    void EnterPalace() {
        Frame([] { Corvane::Get<palace::IMemoryPalaceController>()->Enter(Palace(), false); });
        WaitFor("MindPalaceHUD > controls");
    }

    // Either list counts as being outside, so the caller need not say where the visit began.
    void LeavePalace() {
        Frame([] { Corvane::Get<palace_engine::IMemoryPalaceEngine>()->Exit(); });
        Until([&] { return Sees("MicroLessonsScreen") || Sees("MemoryPalacesScreen"); });
        Settle();
    }

    // The transition is an animated one, so the timed frames include those in which the screens
    // move.
    template <class Screen, class... Data> void Show(const Screen& screen, Data... data) {
        Do([&] { ScreensController()->Show(screen, data..., ui::Transition::RightToLeft); });
    }

private:
    // Waits for a usable slider, then lets a second of real time go by. The deadline starts when
    // the lambda is made, and each check sleeps 16 ms, so there are at most about 62 checks.
    void WatchTheFilm() {
        Until([&] { return Sees("slider") && user.Get("slider").property("interactable").toBool(); });
        if (Sees("play")) Press("play");
        Until([second = QDeadlineTimer(1000)] { return QThread::msleep(16), second.hasExpired(); });
    }
};

// Notes each screen's longest frame, from the one before it is created, which may have made its page, until it has come to rest.
class ScreenTimer final : public Tourist {
public:
    ScreenTimer(const QString& data, const QString& content) :
        Tourist(data, content, {{"b", QJsonObject{{"a", 1}}}, {"u", QJsonObject{{"e", false}}}}) {
        HoldDrawing(true);
        // Only a screen's first creation is watched. Creating one that already has its figure ends
        // the watch over the screen before it, even if that has not come to rest. When the event
        // comes during a frame's work, Frame finds the new screen at the end of that same frame.
        Corvane::Get<IEventDispatcher>()->AddListener(ui::ScreenEvent::Created, {life.get(), [this](const ui::ScreenBase* screen) {
                                                                                     if (!milliseconds.contains(screen->name))
                                                                                         fresh = screen;
                                                                                     else
                                                                                         fresh = nullptr;
                                                                                 }});
    }

    // Times the pending events and the action together, then charges the time to the screen being
    // watched, if there is one.
    void Frame(const std::function<void()>& before) override {
        const auto work = [&] { QCoreApplication::processEvents(), before(); };
        const bool hadPalace = HasPalace();
        const double taken = secondsOfAFrame(runtime, work, FrameLength()) * 1000;
        const bool buildsPalace = HasPalace() != hadPalace; // which has its own measure
        // The exchange returns the previous frame's time while it stores this one's. A frame in
        // which the palace appears or goes is stored as 0, so that its cost is not charged to a
        // screen created in the next frame.
        const double frameBefore = std::exchange(lastFrame, buildsPalace ? 0 : taken);
        // A screen created in a frame that builds the palace gets its entry one frame later,
        // starting from 0.
        if (!fresh || buildsPalace) return;
        if (!milliseconds.contains(fresh->name)) {
            // The frame before creation is the first candidate: if it took 12 ms and the creating
            // one 30, the figure becomes 30 below.
            milliseconds[fresh->name] = frameBefore;
            // The creating frame raises this to 0 if no tween is ending, and four more such frames
            // in a row make 4, which ends the watch. A frame with an ending tween sets the count
            // back to 0.
            framesAtRest = -1;
        }
        framesAtRest = runtime.stage.tweens.IsAnyEnding() ? 0 : framesAtRest + 1;
        milliseconds[fresh->name] = std::max(milliseconds[fresh->name].toDouble(), taken);
        if (framesAtRest == 4) fresh = nullptr;
    }

    Figures milliseconds;

private:
    static bool HasPalace() { return Space::Now(); }

    std::shared_ptr<Object> life = Make<Object>();
    const ui::ScreenBase* fresh = nullptr;
    double lastFrame = 0;
    int framesAtRest = 0;
};

// Visits first the screens that need data or a certain state of the app, then shows whatever is
// left. A new screen that takes data needs a step of its own here, or the last loop throws.
Figures showEveryScreen() {
    // The folders are declared before the tourist so that they are removed only after the app in
    // it has gone.
    const QTemporaryDir data;
    const EveryKindOfStep content;
    ScreenTimer tourist(data.path(), content.Folder());
    tourist.WaitFor("AppOnboardingScreen");
    template_samples::prepareAll(); // while the first page is read
    tourist.Do([] { Corvane::Get<onboarding::IAppOnboardingController>()->Complete(); });
    tourist.WaitFor("QuizScreen");
    tourist.Do([] { Corvane::Get<onboarding::IQuizController>()->Finish(); });
    tourist.Show(Screens::Login);
    tourist.EnterAsGuest();

    tourist.StartLesson(lessonOfAllSteps, measuredModule);
    tourist.PlayToTheResult();
    tourist.Show(Screens::ModuleComplete, lesson_screens::ModuleCompleteScreenData{measuredModule});
    tourist.StartLesson(startingTest, startingModule);
    tourist.PlayToTheResult();
    tourist.Show(Screens::TestComparison,
                 lesson_screens::TestComparisonScreenData{*tourist.Lessons()->GetLesson(startingTest, startingModule)});
    tourist.StartLesson(lessonInAPalace, measuredModule);
    tourist.WaitFor("MindPalaceHUD");
    tourist.Show(Screens::LessonMenu);
    tourist.Do([] { Tourist::Lessons()->Quit(); });
    tourist.WaitFor("MicroLessonsScreen");

    const palace::PalaceScreenData place{&tourist.Palace(), &tourist.Palace().Rooms.front()};
    for (const auto* screen : {&Screens::MemoryPalaceDetails, &Screens::MemoryPalaceRoomDetails, &Screens::MemoryPalaceLoci})
        tourist.Show(*screen, place);
    tourist.EnterPalace();
    for (const auto* screen : {&Screens::MindPalacePause, &Screens::MindPalaceSettings}) tourist.Show(*screen);
    tourist.LeavePalace();

    const LogFile log{data.filePath("measured.log")};
    Storage::Write(log.path, QByteArray("LessonController: the step 60103 of the lesson 601 is shown\n").repeated(1000));
    // Bound before the last loop, so that a screen which asks for the log finds these thousand
    // lines.
    Corvane::Get<IInjectionBinder>()->BindValue(std::make_shared<LogFile>(log));
    for (const auto* screen : ui::ScreenBase::All()) {
        // A screen without a dataType is taken to be a Screen<>, which the cast does not check.
        // One with data cannot be shown from here and must have appeared on the journey above.
        if (!tourist.milliseconds.contains(screen->name) && !screen->dataType) tourist.Show(static_cast<const ui::Screen<>&>(*screen));
        if (!tourist.milliseconds.contains(screen->name)) throw std::runtime_error(std::string("never shown: ") + screen->name);
    }
    return tourist.milliseconds;
}

// A user comes back, whose pictures lie in the cache, and finds all templates prepared.
class Returning final : public Tourist {
public:
    explicit Returning(const QString& data) : Tourist(data) {
        HoldDrawing(true);
        reachLessonsList(*this);
        template_samples::prepareAll();
    }

    void Frame(const std::function<void()>& before) override {
        const auto work = [&] { QCoreApplication::processEvents(), before(); };
        slowest = std::max(slowest, secondsOfAFrame(runtime, work, FrameLength()) * 1000);
    }

    // In milliseconds, until all has come to rest.
    double SlowestFrameOf(const std::function<void()>& action) {
        // Drops what the constructor and the untimed steps between two measures have left, for
        // their frames pass through the same override.
        slowest = 0;
        action();
        Settle();
        return slowest;
    }

private:
    double slowest = 0;
};

void openPalacePage(Tourist& tourist) {
    tourist.Show(Screens::MemoryPalaceDetails, palace::PalaceScreenData{&tourist.Palace(), &tourist.Palace().Rooms.front()});
}

// Runs the app twice on one folder: the first visit opens the palace's page and so fills the
// cache, the second is timed.
Figures comeBack() {
    const QTemporaryDir data;
    {
        // The block ends the first app before the second opens the same folder.
        Tourist first(data.path());
        first.EnterAsGuest();
        openPalacePage(first);
    }
    Returning tourist(data.path());
    Figures figures{{"the palace's page", tourist.SlowestFrameOf([&] { openPalacePage(tourist); })}};
    tourist.Show(Screens::MicroLessons);
    // Each tab keeps the worst of its three taps: 9, 14 and 11 ms give 14. The order ends with the
    // list shown just before, so no tab is tapped twice in a row.
    for (int round = 0; round < 3; ++round)
        for (const QString tab : {"buttonMindPalaces", "buttonTransfer", "buttonProfile", "buttonMicroLessons"}) {
            const double taken = tourist.SlowestFrameOf([&] { tourist.Press(tab); });
            figures[tab] = std::max(figures[tab].toDouble(), taken);
        }
    return figures;
}

// What the system has given the process, and what of that its heap has handed out.
void noteMemory(Figures& megabytes, const QString& when) {
    // The second field of statm is the resident size in pages: 50000 pages of 4096 bytes make
    // 204.8 MB.
    megabytes["resident " + when] = Storage::Read("/proc/self/statm")->split(' ').at(1).toDouble() * getpagesize() / 1e6;
    // Large blocks that malloc maps on their own are missing from uordblks, so hblkhd is added.
    megabytes["heap " + when] = double(mallinfo2().uordblks + mallinfo2().hblkhd) / 1e6;
}

Figures goTenRounds() {
    const QTemporaryDir data;
    const EveryKindOfStep content;
    Tourist tourist(data.path(), content.Folder());
    tourist.EnterAsGuest();
    Figures megabytes;
    // Counted from 1, since memoryAfter asks for the keys "resident 1", "heap 10" and the like.
    for (int round = 1; round <= 10; ++round) {
        tourist.StartLesson(lessonOfAllSteps, measuredModule);
        tourist.PlayToTheResult();
        tourist.Show(Screens::MicroLessons);
        tourist.EnterPalace();
        tourist.LeavePalace();
        tourist.Show(Screens::MicroLessons);
        // Each reading is taken from the same page, so that rounds differ by what has stayed in
        // memory and not by what is shown.
        reachLessonsList(tourist);
        for (int frame = 0; frame < 30; ++frame) tourist.Frame([] {}); // until free memory has been returned
        Background::Finish();
        noteMemory(megabytes, QString::number(round));
    }
    return megabytes;
}

// Measures in a process of its own, which no other measure has warmed or filled: this program again, for the line of that name.
Figures inOwnProcess(const QString& line, Figures (*measure)(), bool withDisplay) {
    const QByteArray mark = "figures: ";
    // Only the child has the variable set. It leaves within this block, so everything after it
    // belongs to the parent.
    if (qEnvironmentVariableIsSet("QUORVIA_OWN_PROCESS")) {
        std::printf("%s%s\n", mark.data(), QJsonDocument::fromVariant(measure()).toJson(QJsonDocument::Compact).data());
        // _Exit does not flush the stream, so without this the figures could be lost on their way
        // through a pipe. It also skips the destructors of static objects.
        std::fflush(stdout);
        std::_Exit(EXIT_SUCCESS);
    }
    // Kept outside the choice below, so that the display lives until the child has finished.
    std::optional<OwnDisplay> display;
    auto environment = withDisplay ? display.emplace().For() : QProcessEnvironment::systemEnvironment();
    environment.insert("QUORVIA_OWN_PROCESS", "1");
    // The filter is a regular expression tied only to the start of the name, so the line must
    // begin a registered name exactly.
    const QByteArray printed = OwnDisplay::RunAgain({"--benchmark_filter=^" + line}, environment).printed;
    if (!printed.contains(mark)) throw std::runtime_error(printed.right(1000).toStdString());
    // Compact JSON holds no line break, so the figures reach from the mark to the next newline,
    // whatever else the child has printed around them.
    return QJsonDocument::fromJson(printed.mid(printed.indexOf(mark) + mark.size()).split('\n').first()).toVariant().toMap();
}

void firstShowing(benchmark::State& state) {
    for (auto _ : state) {
        const auto figures = inOwnProcess("first showing of every screen", showEveryScreen, false);
        const auto timeOf = [&](const QString& screen) { return figures[screen].toDouble(); };
        auto screens = figures.keys();
        // Sorted from slowest to fastest, which the lines below rely on: the first is the
        // iteration's time, and the first five become counters, so there must be at least five
        // screens.
        std::ranges::sort(screens, std::greater(), timeOf);
        state.SetIterationTime(timeOf(screens.first()) / 1000);
        for (int place = 0; place < 5; ++place)
            state.counters[QString("%1. %2").arg(place + 1).arg(screens[place]).toStdString()] = timeOf(screens[place]);
        state.counters["median, ms"] = timeOf(screens[screens.size() / 2]);
        state.counters["screens"] = double(screens.size());
        state.counters["screens over a frame"] = double(std::ranges::count_if(screens, [&](auto& s) { return timeOf(s) > 1000. / 60; }));
    }
}

void showPalacePage(benchmark::State& state) {
    for (auto _ : state)
        state.SetIterationTime(inOwnProcess("a palace's page, its pictures cached", comeBack, false)["the palace's page"].toDouble() /
                               1000);
}

void tapTabs(benchmark::State& state) {
    for (auto _ : state) {
        auto figures = inOwnProcess("tapping the bottom tabs", comeBack, false);
        // comeBack always measures both the page and the tabs. Without the page, the rest of the
        // map is the tabs, and the loop needs no list of them.
        figures.remove("the palace's page");
        double slowest = 0;
        for (const auto& [tab, taken] : figures.toStdMap()) {
            slowest = std::max(slowest, taken.toDouble());
            state.counters[tab.toStdString() + ", ms"] = taken.toDouble();
        }
        state.SetIterationTime(slowest / 1000);
    }
}

// A round is a lesson with every kind of step, a film among them, and a visit to a palace. Only OpenGL draws the palace, and
// without a GPU its buffers lie in this process, too.
void memoryAfter(benchmark::State& state, const QString& round, bool withOpenGL) {
    // The lines for the first and the tenth round share one child's figures, so the ten rounds run
    // once for each kind of display and the two lines compare the same run.
    static std::map<bool, Figures> measured;
    auto& megabytes = measured[withOpenGL];
    // The same line serves both kinds, for the child does not look at withOpenGL; only its
    // environment differs.
    if (megabytes.isEmpty()) megabytes = inOwnProcess("memory after ten rounds/ours", goTenRounds, withOpenGL);
    // Megabytes travel as milliseconds: 180 MB go in as 0.18 s and are printed as 180 when the
    // unit is milliseconds, with the label in place of the unit.
    for (auto _ : state) state.SetIterationTime(megabytes["resident " + round].toDouble() / 1000);
    state.SetLabel("MB");
    // Growth since the first round: 126 MB after 120 give 1.05, and the line of the first round
    // itself gives 1.
    state.counters["heap in use, ratio"] = megabytes["heap " + round].toDouble() / megabytes["heap 1"].toDouble();
}

BENCHMARK(firstShowing)->Name("first showing of every screen/ours")->Apply(measureOnce);
BENCHMARK(sixtiethOfASecond)->Name("first showing of every screen/a frame")->Apply(measureOnce);
BENCHMARK(showPalacePage)->Name("a palace's page, its pictures cached/ours")->Apply(measureOnce);
BENCHMARK(sixtiethOfASecond)->Name("a palace's page, its pictures cached/a frame")->Apply(measureOnce);
BENCHMARK(tapTabs)->Name("tapping the bottom tabs/ours")->Apply(measureOnce);
BENCHMARK(sixtiethOfASecond)->Name("tapping the bottom tabs/a frame")->Apply(measureOnce);
// This name must stay equal to the one memoryAfter passes on, or the child finds nothing to run.
// Its partner is the first round, so the printed ratio is the growth of resident memory.
BENCHMARK_CAPTURE(memoryAfter, , "10", false)->Name("memory after ten rounds/ours")->Apply(measureOnce);
BENCHMARK_CAPTURE(memoryAfter, , "1", false)->Name("memory after ten rounds/after the first")->Apply(measureOnce);
BENCHMARK_CAPTURE(memoryAfter, , "10", true)->Name("memory after ten rounds with OpenGL/ours")->Apply(measureOnce);
BENCHMARK_CAPTURE(memoryAfter, , "1", true)->Name("memory after ten rounds with OpenGL/after the first")->Apply(measureOnce);
}
}
