/*
 * Checks logging from the logger's call to the printed line, the buffer and the file. Each test
 * starts a context with recording and saving switched on, then changes the global switches as it
 * needs. Time comes from the fixture's clock, so file names and durations can be compared exactly.
 * What the console printed is in the fixture's list, what waits for a flush is in GetLog, and what
 * was flushed is read back from the data folder.
 */
#include <thread>
#include "engine_layer/app_controller.h"
#include "engine_layer/development.h"
#include "engine_layer/log_commands.h"
#include "engine_layer/log_controller.h"
#include "engine_layer/torvik_app_extension.h"
#include "framework/module.h"
#include "tests/support/stage_fixture.h"

using testing::ElementsAre;

namespace logging_test {
// The logger sits in the base so that lines beginning with "Saver" show that the object's real
// class is used.
struct Base : Object {
    Logger Log{this, LogLevel::Warning};
};
struct Saver final : Base {
    void PreDestroy() override { Log.Warn("leaving"); }
};

struct Logs : StageTest {
    Logs() {
        // Assigns the whole set, so switches that an earlier test changed return to their
        // defaults, such as a threshold of 128.
        Logging = {.Record = true, .SaveToFile = true};
        Start();
        // Drops what starting printed, so that tests compare their own lines only.
        printed.clear();
    }
    void Start() {
        Corvane::Context()->AddExtension<TorvikAppExtension>().Start();
        controller = Corvane::Get<ILogController>();
    }
    // A file that does not exist reads as empty. The default name is that of the first run, taken
    // from the clock at its start.
    QString File(const char* name = "03.14.2025 09.26.53.log") { return Storage::Read(Storage::DataPath("Logs/") + name).value_or(""); }
    std::shared_ptr<ILogController> controller;
    Logger log{LogLevel::All};
};

TEST_F(Logs, ALinePassesItsLoggerAndThenTheSwitches) {
    using enum LogLevel;
    struct Case {
        LogLevel logger;
        LoggingSwitches switches;
        bool isPrinted, isRecorded;
    };
    // Each row sends one warning. The third shows that ForceAll opens a logger set to None, the
    // fourth that it does not get past a PrintLevel of Error.
    const Case cases[] = {
        {Warning, {}, true, false},
        {Error, {}, false, false},
        {None, {.ForceAll = true}, true, false},
        {None, {.ForceAll = true, .PrintLevel = Error}, false, false},
        {All, {.PrintLevel = None}, false, false},
        {All, {.Print = false, .Record = true}, false, true},
        {All, {.Record = true}, true, true},
        {All, {.Record = true, .RecordLevel = Error}, true, false},
        {All, {.Record = true, .RecordLevel = None}, true, false},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        Logging = c.switches;
        printed.clear();
        bool isBuilt = false;
        // Passing a function shows whether the text was put together at all.
        Logger(c.logger).Warn([&] {
            isBuilt = true;
            return "w";
        });
        EXPECT_EQ(printed.size(), c.isPrinted);
        EXPECT_EQ(controller->GetLog(), c.isRecorded ? "w\n" : "");
        EXPECT_EQ(isBuilt, c.isPrinted || c.isRecorded);
        // Empties the buffer, or the next row would find this one's record.
        controller->FlushLog();
    }
}

TEST_F(Logs, LinesNameTheirOwnerAndTheirErrors) {
    auto saver = Make<Saver>();
    saver->Log.Warn("{0} of {1}", 1, 2);
    // Without values the text never goes through Format, so its double braces stay.
    saver->Log.Warn("{{as it is}}");
    saver->Log.Warn([](const Logger& to, int n) { to.Warn("{0}", n); }, 3);
    // This logger has no owner, hence no prefix, and an error without a cause is printed without a
    // stack.
    log.Warn(std::make_exception_ptr(std::out_of_range("far")));
    try {
        try {
            throw std::logic_error("cause");
        } catch (...) { std::throw_with_nested(std::runtime_error("effect")); }
    } catch (const std::exception& error) { saver->Log.Warn(error); }
    EXPECT_THAT(printed, ElementsAre("Saver: 1 of 2\n", "Saver: {{as it is}}\n", "Saver: 3\n", "out_of_range: far\n",
                                     testing::MatchesRegex("Saver: runtime_error: effect at \n(  at [^\n]+\n)+\n"
                                                           "        logic_error: cause at \n(          at [^\n]+\n)+        \n")));
}

int lookUpWhatIsNotThere() { return std::map<int, int>().at(1); }

TEST_F(Logs, AnUncaughtErrorIsRecordedWithItsClassAndWhereItCameFrom) {
    // The error leaves a queued call that runs during Frames, and it reaches the file at once
    // because errors force a flush.
    Stage::Post(lookUpWhatIsNotThere);
    Frames();
    EXPECT_THAT(File().toStdString(), testing::StartsWith("queued call: map::at\nstd::out_of_range\n  at "));
    EXPECT_THAT(File().toStdString(), testing::HasSubstr("  at logging_test::lookUpWhatIsNotThere() (logging_test.cpp:"));
    EXPECT_FALSE(File().contains("__cxa_throw"));
}

TEST_F(Logs, TheFileIsWrittenByCountAndAtOnceForAnError) {
    auto owner = Make<Object>();
    std::vector<QString> flushes;
    Corvane::Get<IEventDispatcher>()->AddListener(LogEvent::Flush, {owner.get(), [&](const QString& text) { flushes.push_back(text); }});
    Logging.FlushThreshold = 2;
    // Nothing is recorded yet, so this flush saves nothing and does not even make the folder.
    controller->FlushLog();
    EXPECT_FALSE(controller->GetLogFiles());
    log.Warn("one");
    // One record is below the threshold of two; the next one fills the batch.
    EXPECT_EQ(File(), "");
    log.Warn("two");
    // Zero turns counting off, so "three" waits until the error takes it along in the same batch.
    Logging.FlushThreshold = 0;
    log.Warn("three");
    reportError(std::make_exception_ptr(std::runtime_error("bad")), "frame");
    EXPECT_EQ(File(), "one\ntwo\nthree\nframe: bad\nstd::runtime_error\n\n");

    // The file is written on the thread that logs, before join returns, but the event waits in the
    // queue until Frames.
    std::thread([] { Console::Print(Console::Kind::Error, "far", "here"); }).join();
    EXPECT_TRUE(File().endsWith("far\nhere\n\n"));
    EXPECT_EQ(flushes.size(), 2u) << "only the main thread dispatches";
    Frames();
    EXPECT_THAT(flushes, ElementsAre("one\ntwo\n", "three\nframe: bad\nstd::runtime_error\n\n", "far\nhere\n\n"));
}

TEST_F(Logs, NothingIsLostAtQuittingOrAcrossARestart) {
    // Unprinted lines go straight to the controller, a way that stays open after it has stopped
    // listening to the console.
    Logging.Print = false;
    log.Warn("first run");
    Corvane::Stop();
    // The test's own pointer keeps the stopped controller alive, and it still writes to the first
    // run's file.
    log.Warn("between");
    // Seven seconds take the clock from 09.26.53 to 09.27.00, which names the second run's file.
    Frames(1, 7);
    Start();
    EXPECT_EQ(File(), "first run\nbetween\n");
    EXPECT_FALSE(QFile::permissions(Storage::DataPath("Logs/03.14.2025 09.26.53.log")) & (QFile::ReadGroup | QFile::ReadOther));

    Corvane::Get<IInjectionBinder>()->Bind<Saver>();
    Corvane::Get<Saver>();
    log.Warn("second run");
    device.Quit();
    EXPECT_EQ(File("03.14.2025 09.27.00.log"), "second run\n");
    // Gives up the test's hold on the controller before the context is freed.
    controller = nullptr;
    Corvane::Free();
    // The first line break after "leaving" comes from the prefixed message, the second from the
    // record.
    EXPECT_EQ(File("03.14.2025 09.27.00.log"), "second run\nSaver: leaving\n\n");
}

TEST_F(Logs, OnlyTheNewestFilesAreKept) {
    // Each file is as many days old as its name says, so 1 is the newest and 12 the oldest.
    for (int age = 1; age <= 12; ++age) {
        QFile old(Storage::DataPath(Format("Logs/{0}.log", age)));
        Storage::Write(old.fileName(), "old");
        // The time can be set only while the file is open, and after the write, which would renew
        // it.
        ASSERT_TRUE(old.open(QFile::Append) && old.setFileTime(Clock::Now().addDays(-age), QFile::FileModificationTime));
    }
    log.Error("new");
    // The new log makes 13 files; it stays with 1 to 9, while 10, 11 and 12 go.
    EXPECT_EQ(controller->GetLogFiles()->size(), 10u);
    EXPECT_TRUE(File("9.log") == "old" && File("10.log").isEmpty());
    auto last = *controller->GetLastLogFile();
    EXPECT_EQ(last.GetNameWithoutExtension(), "03.14.2025 09.26.53");

    controller->DeleteLogFiles();
    EXPECT_TRUE(controller->GetLogFiles()->empty());
    EXPECT_THROW(last.ReadContent(), StorageException);
    // The run keeps its file name, so the path held in last is valid again.
    log.Error("again");
    EXPECT_TRUE(last.ReadContent().startsWith("again"));
    Logging.SaveToFile = false;
    Logging.RecordsHistory = 0;
    // With saving off and no history, this flush removes the files that are left.
    log.Error("none");
    EXPECT_FALSE(controller->GetLastLogFile());
}

TEST_F(Logs, CommandsLogAndMeasure) {
    static constexpr Event<LogLevel, QString> Say{type<Logs>, "Say"};
    static constexpr Event<QString> Begin{type<Logs>, "Begin"}, End{type<Logs>, "End"};
    auto commands = Corvane::Get<ICommandBinder>();
    auto events = Corvane::Get<IEventDispatcher>();
    commands->Bind(Say).To<LogCommand>();
    commands->Bind(Begin).To<PerformanceStartCommand>();
    commands->Bind(End).To<PerformanceStopCommand>();
    events->Dispatch(Say, LogLevel::None, "no");
    events->Dispatch(Say, LogLevel::Warning, "yes");
    // 5 lies between All and Debug but is no enumerator, so the command throws.
    EXPECT_THROW(events->Dispatch(Say, LogLevel(5), "odd"), std::out_of_range);
    Frames(1, 2);
    events->Dispatch(Begin, "Load");
    Frames(1, 0.25);
    events->Dispatch(End, "Load");
    EXPECT_THAT(printed,
                ElementsAre("yes", "PerformanceStartCommand: Load measurement start\n", "PerformanceStopCommand: Load done in 0.25s\n"));
    // The measurement has ended already, so this gives the whole 2 + 0.25 seconds that the frames
    // took.
    EXPECT_EQ(PerformanceTool::Stop("Load"), 2.25);
}
}
