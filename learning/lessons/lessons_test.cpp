/*
 * Plays whole lessons through the lessons controller against a local server, or a scripted one
 * where a test needs a set reply. The fixture writes a small curriculum to disk, signs up a user,
 * loads the data and shows the lesson list. A test then makes the calls a user or a step's screen
 * would make, lets the frames run, and compares the screens, popups, recorded events and the
 * attempts the server has stored. Screens and popups that take data are swapped for empty views,
 * whose mediators copy that data out for the test. The server can be told to fail, stall or lose
 * replies, which shows how the runtime catches up.
 */
#include <QJsonArray>
#include "backend/local_server.h"
#include "engine/files/preferences.h"
#include "learning/hearts/not_enough_hearts_popup_mode.h"
#include "learning/lessons/internal/step_screens.h"
#include "learning/lessons/interruption_commands.h"
#include "learning/lessons/lesson_complete_screen_data.h"
#include "learning/lessons/lesson_resume_popup_data.h"
#include "learning/loci/loci_controller.h"
#include "learning/streaks/streak_controller.h"
#include "learning/streaks/streak_screen_data.h"
#include "services/server/server_commands.h"
#include "tests/support/learning_fixture.h"
#include "tests/support/scripted_server.h"
#include "ui/popups/popup_mediator.h"
#include "ui/screens/screen_mediator.h"

namespace learning::lessons_test {
using records::LessonStepState;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::ThrowsMessage;
using ui::Screens;
using enum LessonStartContext;

// The screens and popups that take data are empty here, and leave them in given<Data>.
template <class Data> std::optional<Data> given;

// The data is copied when the view is enabled, so a test can still read it after the screen or
// popup has gone.
template <class Base, class Data> struct Probe final : Base {
    Inject<Data> Given{this};
    void OnViewEnable() override { given<Data> = *Given; }
};

struct ResultView final : ui::ScreenViewCanvas {};
struct StreakView final : ui::ScreenViewCanvas {};
struct NoHeartsView final : ui::PopupView {};
struct OfferView final : ui::PopupView {};

struct Probes final : Module {
    template <class Data, template <class> class Base, class View> void Bind() {
        // given is a global and outlives a test, so it is emptied here for the next one. A test
        // can then take a filled value as proof that its own screen opened.
        given<Data>.reset();
        MediationBinder->Bind<View>().template To<Probe<Base<View>, Data>>();
    }

    void PostConstruct() override {
        Bind<LessonCompleteScreenData, ui::ScreenMediator, ResultView>();
        Bind<StreakScreenData, ui::ScreenMediator, StreakView>();
        Bind<NotEnoughHeartsPopupMode, ui::PopupMediator, NoHeartsView>();
        Bind<LessonResumePopupData, ui::PopupMediator, OfferView>();
    }
};

// Answers at once with whatever text holds at that moment, so the text has to be filled in before
// anybody asks. A refused token is not renewed.
struct FixedToken final : services::IAccessTokenProvider {
    QString text;
    void GetAccessToken(const Callback<QString>& onComplete) override { onComplete(text); }
    void OnTokenRefused() override {}
};

using GetNextStep = services::LessonGetNextStepCommand;
// The tens digit is the module's id: 11 and 12 are in module 1, 21 in module 2, and so on to 51 in
// module 5. The modules of BehindTwo and BehindOne are blocked by two modules and by one, and
// Unready is marked as coming soon.
constexpr int Basics = 11, Sequel = 12, Clocks = 21, BehindTwo = 31, BehindOne = 41, Unready = 51;
constexpr auto InterruptionKey = "LessonInterruptionInfo";
// Options are counted from zero, so 1 is "Yes" in step 2 of Basics, which earns that step's full
// score of 2.
const QJsonArray rightChoice{1};

// Gives the steps without brackets, with ids from 1 to count. The text is the same for the same
// count, so a test can find messages(4) in a module and put messages(2) in its place.
QString messages(int count) {
    QStringList steps;
    for (int id = 1; id <= count; ++id) steps << Format(R"({"id": {0}, "stepType": "MESSAGE", "data": {"messageText": "Hello"} })", id);
    return steps.join(',');
}

// The runtime against the local server. The test does what the step screens would do.
class LessonRuntime : public test::LearningTest {
protected:
    // The order matters: the templates and the probes come first, then the server's address, which
    // everything after it talks to. SignUp binds the token provider before Reload asks for the
    // curriculum.
    LessonRuntime() {
        AddTemplate("LessonCompleteScreen", "Page { view: 'learning::lessons_test::ResultView' }");
        AddTemplate("StreakScreen", "Page { view: 'learning::lessons_test::StreakView' }");
        AddTemplate("NotEnoughHeartsPopup", "PopupFrame { view: 'learning::lessons_test::NoHeartsView' }");
        AddTemplate("LessonResumePopup", "PopupFrame { view: 'learning::lessons_test::OfferView' }");
        StartLearning<Probes>();
        UseServer(server.BaseUrl());
        SignUp();
        Reload();
        // This list stays on the scene under a lesson, so the tests that count screens expect two:
        // the list and one more.
        screens()->Show(Screens::MicroLessons, ui::Transition::NoAnimation);
    }

    // Gives one JSON text for each module, in the order of their ids. A lesson's id is also its
    // priority, so Sequel (12) comes after Basics (11) and is refused until Basics is complete.
    static QStringList Content() {
        const QString module =
            R"({"id": {0}, "userTitle": "{1}", "moduleType": "REGULAR", "moduleStatus": "ACTIVE", "blockedBy": [{2}], "lessons": [{3}]})";
        const QString lesson =
            R"({"id": {0}, "priority": {0}, "lociBonus": 20, "lessonType": "Regular", "lessonStatus": "{1}", "steps": [{2}]})";
        const QString basics = R"(
            {"id": 1, "stepType": "MESSAGE", "data": {"messageText": "Hello"}},
            {"id": 2, "stepType": "MULTIPLE_CHOICE_TEXT", "maxScore": 2, "data": {"multipleChoiceTextOptions": [
                {"multipleChoiceTextOptionText": "No"}, {"multipleChoiceTextOptionText": "Yes", "multipleChoiceTextOptionIsCorrect": true}]}},
            {"id": 3, "stepType": "MESSAGE", "data": {"messageText": "Bye"}})";
        // The first four steps have the same limit of 3 and differ in what happens around it:
        // plain, tutorial, AutoContinue and None. The fifth is a TIMER step with a time of its own
        // and no timeLimit.
        const QString clocks = R"(
            {"id": 1, "stepType": "MESSAGE", "timeLimit": 3, "data": {}},
            {"id": 2, "stepType": "MESSAGE", "timeLimit": 3, "isTutorial": true, "data": {}},
            {"id": 3, "stepType": "MESSAGE", "timeLimit": 3, "timeoutBehavior": "AutoContinue", "data": {}},
            {"id": 4, "stepType": "MESSAGE", "timeLimit": 3, "timeoutBehavior": "None", "data": {}},
            {"id": 5, "stepType": "TIMER", "data": {"timerTime": 30}})";
        const auto active = [&](int id, const QString& steps) { return Format(lesson, id, "ACTIVE", steps); };
        // Module 3 lists its blockers as 2 and then 1, and the refusal names them in that order:
        // "Clocks, Basics".
        return {Format(module, 1, "Basics", "", active(Basics, basics) + ',' + active(Sequel, messages(4))),
                Format(module, 2, "Clocks", "", active(Clocks, clocks)),
                Format(module, 3, "Later", R"({"id": 2}, {"id": 1})", active(BehindTwo, messages(1))),
                Format(module, 4, "Soon after", R"({"id": 1})", active(BehindOne, messages(1))),
                Format(module, 5, "One day", "", Format(lesson, Unready, "COMING_SOON", messages(1)))};
    }

    // Runs while the server member is being initialised, before the constructor's body, so it can
    // rely on nothing but the base fixture. The content is written first, so that it is on disk
    // when the server is built.
    backend::ServerOptions Options() {
        Storage::Write(files.filePath("content/configuration.json"), R"({"q": {"m": 5}})");
        int number = 0;
        // The number goes up before it is used, so the files are 1.json to 5.json, each named
        // after the id of its module.
        for (auto& module : Content()) Storage::Write(files.filePath(Format("content/curriculum/{0}.json", ++number)), module.toUtf8());
        return {.dataFolder = files.filePath("server"), .contentFolder = files.filePath("content"), .cheapPasswordHash = true};
    }

    // The token object is shared by the reply's callback and the injection binder. AnswerRequests
    // lets the reply come in before the provider is bound, so the text is there when the first
    // request asks for it.
    void SignUp() {
        const auto token = std::make_shared<FixedToken>();
        const WebRequest request{.url = server.Settings().identityUrl + "/v1/accounts:signUp?key=" + server.Settings().key,
                                 .method = "POST",
                                 .headers = {{"Content-Type", "application/json"}},
                                 .body = "{}"};
        Web::Send(request, {owner.get(),
                            [token](const WebResponse& reply) { token->text = records::parseJson(reply.Text())["idToken"].toString(); }});
        AnswerRequests();
        Get<IInjectionBinder>()->BindValue<services::IAccessTokenProvider>(token);
    }

    // Heard hands over what was recorded and empties the record, so this "done" doesn't turn up in
    // what a test expects later.
    void Reload() {
        Run<CurriculumLoadDataCommand>();
        ASSERT_THAT(Heard(), ElementsAre("done"));
    }

    // A refused start comes back from here in the same way as a successful one, so a test that
    // cares checks IsInLesson or the popup itself.
    void Begin(int lessonId, LessonStartContext context = MicroLessonsList) {
        lessons()->Start(LessonOf(lessonId), context);
        Rest();
    }

    // Rests after each step, so one exchange is over before the next begins. Tests that need a
    // request still under way call NextStep on the controller instead.
    void Next(int times = 1) {
        for (int i = 0; i < times; ++i) {
            lessons()->NextStep();
            Rest();
        }
    }

    void Answer(const QJsonValue& answer) {
        lessons()->AnswerStep(answer);
        Rest();
    }

    void Quit() {
        lessons()->Quit();
        Rest();
    }

    // One Next for each step includes the one that closes the run: Basics has three steps, so the
    // third Next leads from the last step to the result. The count is read once, while the lesson
    // is still current.
    void Play(int lessonId) {
        Begin(lessonId);
        Next(lessons()->CurrentLessonStepsCount());
    }

    void Choose(const QString& button) {
        user.Press(button);
        Rest();
    }

    // The other device: the runtime here doesn't hear of it.
    template <class Request> void Elsewhere(int lessonId) {
        // Goes to the server past the lessons controller, so the stored run moves on while the
        // step and the attempt held here stay as they were.
        Get<services::IServerController>()->Command<Request>()->SetData({lessonId}).Send();
        Rest();
    }

    // The rewards are raw JSON that is put into the configuration as it stands, so a test can pass
    // values that don't work. The streak controller is initialised after the configuration is in
    // place, so that it starts with streaks switched on.
    void EnableStreaks(const QString& rewards = "{}") {
        Configure(QString(R"({"e": {"s": "%1"}, "k": {"a": true, "b": %2}})").arg(server.BaseUrl(), rewards));
        streak()->Initialize();
    }

    // Reports what the step's screen would report. The step's clock stands still until Ready, so
    // the timer tests have to call this.
    void SetState(LessonStepState state) { lessons()->SetStepState(*lessons()->CurrentStepRuntime(), state); }
    // The permission belongs to the current step's runtime alone, so it has to be given again
    // after a move to a new step.
    void AllowBack() {
        lessons()->CurrentStepRuntime()->SetBackButtonPredicate([] { return true; });
    }
    // Eight frames of 0.125 make one second. An eighth is exact in binary, so the sum doesn't
    // drift and the ticks fall where the tests expect them.
    void Seconds(int count) { Frames(count * 8, 0.125); }
    bool Shows(const ui::ScreenBase& screen) { return screens()->CheckScreenIsActive(screen); }
    QStringList Message() { return user.Texts("GenericPopup"); }
    // Reads the server's own record rather than the runtime's copy. The account at 0 is the one
    // that SignUp has made.
    backend::StoredAttempt Stored(int lessonId) { return server.Accounts().at(0).attempts.value(lessonId); }

    static std::shared_ptr<ui::IScreensController> screens() { return Get<ui::IScreensController>(); }
    static std::shared_ptr<ui::IPopupController> popups() { return Get<ui::IPopupController>(); }
    // The cast is unchecked, so it holds just as long as the base fixture binds PlainHearts as the
    // hearts controller.
    static auto hearts() { return std::static_pointer_cast<test::PlainHearts>(Get<IHeartsController>()); }
    static std::shared_ptr<IStreakController> streak() { return Get<IStreakController>(); }

    // Built from Options before the constructor's body runs, so its address is known by the time
    // UseServer needs it.
    backend::LocalServer server{Options()};
};

TEST_F(LessonRuntime, PlaysALessonToItsResult) {
    Note(LessonEvent::StartSuccess, "started");
    Note(LessonEvent::OnPause, "paused");
    Note(LessonEvent::AnswerStepSuccess, "answered");
    Note(LessonEvent::NextStepSuccess, "moved on");
    Get<IEventDispatcher>()->AddListener(LessonEvent::Complete, {owner.get(), [this](auto&) { heard.push_back("complete"); }});

    // Starts from a context other than Begin's default, so the check on the result's data below
    // proves that it was carried through.
    Begin(Basics, LessonComplete);
    // Kept now because no lesson is current once the run has closed, and the result screen must be
    // given this same attempt.
    const auto attempt = lessons()->CurrentLessonAttempt();
    EXPECT_TRUE(Shows(Screens::LessonTextInstruction));
    EXPECT_FALSE(Shows(Screens::Loading));
    EXPECT_EQ(lessons()->CurrentStepRuntime()->DataRaw(), R"({"messageText":"Hello"})");
    EXPECT_FALSE(lessons()->GetInterruptedLessonInfo());

    Next();
    Answer(rightChoice);
    EXPECT_TRUE(Shows(Screens::LessonMultipleChoice));
    EXPECT_EQ(lessons()->CurrentStepRuntime()->State(), LessonStepState::Answered);
    EXPECT_EQ(Stored(Basics).answers.value(2), rightChoice);
    EXPECT_EQ(lessons()->GetInterruptedLessonInfo(),
              (records::LessonInterruptionInfo{1, Basics, records::LessonStepType::MULTIPLE_CHOICE_TEXT, 3}));

    Next();
    EXPECT_TRUE(lessons()->CheckIsOnTheLastStep());
    Next();
    // Unpausing is bound to AnswerStepSuccess, so "paused False" comes after "answered". The
    // lesson completes inside the last NextStep sequence, so "complete" comes before the third
    // "moved on".
    EXPECT_THAT(Heard(), ElementsAre("started", "moved on", "paused True", "answered", "paused False", "moved on", "complete", "moved on"));
    EXPECT_FALSE(lessons()->IsInLesson());
    EXPECT_EQ(lessons()->LastCompleteLesson()->Id, Basics);
    EXPECT_FALSE(Preferences::HasKey(InterruptionKey));
    EXPECT_EQ(screens()->ScreensOnSceneCount(), 2); // the list and the result
    ASSERT_TRUE(given<LessonCompleteScreenData>);
    EXPECT_EQ(given<LessonCompleteScreenData>->attempt, attempt);
    EXPECT_EQ(given<LessonCompleteScreenData>->context, LessonComplete);
    EXPECT_EQ(attempt->Score, 2);
    EXPECT_TRUE(states()->TryGetLessonState(Sequel)->isNearestAvailable);
    EXPECT_EQ(Get<ILociController>()->Loci(), 20);

    // A second run of a finished lesson counts on the server, where completedTimes becomes 2, but
    // it pays no second bonus, so the loci stay at 20. Its start also clears the last complete
    // lesson.
    Begin(Basics);
    EXPECT_EQ(lessons()->LastCompleteLesson(), nullptr);
    Next(3);
    EXPECT_EQ(Stored(Basics).completedTimes, 2);
    EXPECT_EQ(Get<ILociController>()->Loci(), 20);
}

TEST_F(LessonRuntime, TheFirstLessonOfADayPaysAndShowsTheStreakBeforeItsResult) {
    EnableStreaks();
    Begin(Basics);
    Next(2);
    // Not Next, which would rest until the streak screen stands. The frames have to stop at the
    // moment the bonus arrives, to see that the streak's day is already counted by then.
    lessons()->NextStep();
    FramesUntil([] { return Get<ILociController>()->Loci() == 20; });
    EXPECT_EQ(streak()->CurrentStreakDay(), 1) << "a save between the two would lose the day";
    Rest();
    ASSERT_TRUE(Shows(Screens::Streak));
    EXPECT_FALSE(given<LessonCompleteScreenData>);
    // Copied out so that it can be called twice, as by a double touch. The second call must
    // neither throw nor keep the result from being shown.
    const auto close = *given<StreakScreenData>->OnCloseOverride;
    close();
    close();
    Rest();
    EXPECT_TRUE(Shows(Screens::LessonComplete));
    EXPECT_FALSE(lessons()->IsInLesson());

    // The second lesson on the same day leads straight to its result, with no streak screen to
    // close in between.
    Play(Basics);
    EXPECT_TRUE(Shows(Screens::LessonComplete));

    for (int days : {1, 2}) { // with the app open all the while
        // The days add up: the lessons fall one and then three days after the first. The former
        // takes the streak from 1 to 2. The latter finds the day between left out, so the streak
        // is still 2 but marked as lost.
        Clock::SetNow(Clock::Now().addDays(days));
        Play(Basics);
        if (Shows(Screens::Streak)) (*given<StreakScreenData>->OnCloseOverride)();
        Rest();
        EXPECT_TRUE(Shows(Screens::LessonComplete));
    }
    EXPECT_EQ(streak()->CurrentStreakDay(), 2);
    EXPECT_TRUE(streak()->CurrentStreakDayIsLost()); // a day was left out
}

TEST_F(LessonRuntime, RewardsThatCannotBeWorkedOutHoldNobodyOnTheLastStep) {
    EnableStreaks(R"({"c": -1})");
    // Nobody closes a streak screen here, so the result can appear only if the streak's failure
    // doesn't stop the sequence that leads to it.
    Play(Basics);
    EXPECT_TRUE(Shows(Screens::LessonComplete));
}

TEST_F(LessonRuntime, ALessonThatEndsAfterMidnightCountsForTheDayBefore) {
    EnableStreaks();
    Begin(Basics);
    // Midnight passes between the start and the end. The streak reaches 1, yet the new day is not
    // extended, so the credit went to the day on which the lesson began.
    Clock::SetNow(Clock::Now().addDays(1));
    Next(3);
    EXPECT_EQ(streak()->CurrentStreakDay(), 1);
    EXPECT_FALSE(streak()->CurrentStreakDayExtended());
}

TEST_F(LessonRuntime, ALessonCountsForItsOwnDayInAWindowThatStoodOpenOvernight) {
    EnableStreaks();
    // The clock moves after the streak controller was initialised but before the lesson starts. A
    // day remembered from the initialisation would be credited in place of the lesson's own.
    Clock::SetNow(Clock::Now().addDays(1));
    Play(Basics);
    EXPECT_TRUE(streak()->CurrentStreakDayExtended());
}

TEST_F(LessonRuntime, ARefusedStartSaysWhy) {
    const std::pair<int, QStringList> cases[] = {
        {Sequel, {"Lesson Unavailable", "Finish the previous lesson to start this one."}},
        {BehindOne, {"Module is blocked", "Finish the Basics module to start this one."}},
        {BehindTwo, {"Module is blocked", "Finish the Clocks, Basics modules to start this one."}},
        {Unready, {"Coming soon"}},
    };
    for (auto& [lessonId, texts] : cases) {
        Begin(lessonId);
        EXPECT_THAT(Message(), IsSupersetOf(texts));
        Choose("Ok");
        // The same refusal, but as if the app had tried it while opening. The binding for
        // cancelled starts leaves that context out, so no popup may appear.
        Begin(lessonId, AppEntering);
        EXPECT_FALSE(popups()->HasOpenPopups());
        EXPECT_FALSE(lessons()->IsInLesson());
    }
    // A start without a lesson is refused without a popup and must not throw.
    lessons()->Start(nullptr, MicroLessonsList);
    EXPECT_FALSE(popups()->HasOpenPopups() || lessons()->IsInLesson());

    // The developer setting lifts the order of lessons and modules, so that hearts alone decide:
    // with none BehindTwo is refused, with one it starts.
    settings()->Set(services::Settings::LessonsOrderDevMode, true);
    hearts()->count = 0;
    Begin(BehindTwo);
    EXPECT_EQ(given<NotEnoughHeartsPopupMode>, NotEnoughHeartsPopupMode::StartingLesson);
    hearts()->count = 1;
    Begin(BehindTwo);
    EXPECT_TRUE(lessons()->IsInLesson());
}

TEST_F(LessonRuntime, CallsAtTheWrongTimeThrow) {
    // Each of these needs a current lesson and throws before it does anything. The pointers to
    // members let one check serve all four.
    for (auto call : {&ILessonController::Quit, &ILessonController::NextStep, &ILessonController::PrevStep, &ILessonController::Pause})
        EXPECT_THAT([&] { (*lessons().*call)(); }, ThrowsMessage<std::logic_error>("Lesson not started"));
    Begin(Basics);
    // A second lesson can't be resumed over a running one, and the attempt must leave the running
    // one current.
    EXPECT_THAT([&] { lessons()->Resume(LessonOf(Clocks), None); }, ThrowsMessage<std::logic_error>("Lesson is in progress"));
    EXPECT_EQ(lessons()->CurrentLesson()->Id, Basics);
}

TEST_F(LessonRuntime, WithoutHeartsOnlyTheLastStepCanBeLeft) {
    Begin(Basics);
    hearts()->count = 0;
    lessons()->Restart(MicroLessonsList);
    // The exchange empties the record, so that the check after Next can only be met by a popup
    // that opened anew.
    EXPECT_EQ(std::exchange(given<NotEnoughHeartsPopupMode>, {}), NotEnoughHeartsPopupMode::InTheMiddleOfLesson);
    popups()->CloseAll(true);
    Next();
    EXPECT_EQ(given<NotEnoughHeartsPopupMode>, NotEnoughHeartsPopupMode::InTheMiddleOfLesson);
    EXPECT_EQ(lessons()->CurrentStep()->Index, 0);
    EXPECT_FALSE(lessons()->CurrentStepRuntime()->IsCompleted());

    // One heart is enough to get from the first step to the last. It is then taken away again, and
    // the Next that closes the lesson must still go through.
    hearts()->count = 1;
    Next(2);
    hearts()->count = 0;
    Next();
    EXPECT_EQ(Stored(Basics).completedTimes, 1);
}

TEST_F(LessonRuntime, AResumedRunGoesBackAndForwardOverItsOwnStepsWithoutTheServer) {
    // Sequel is refused until Basics is complete.
    Play(Basics);
    Begin(Sequel);
    Next();
    Quit();
    lessons()->Resume(LessonOf(Sequel), MicroLessonsList);
    Rest();
    AllowBack();
    EXPECT_EQ(lessons()->CurrentVisibleStepIndex(), 1);
    // Going back is allowed on this step, but the resumed run began here, so it has no earlier
    // step of its own to return to.
    EXPECT_FALSE(lessons()->CheckPrevStepAvailable());
    Next();
    EXPECT_FALSE(lessons()->CheckPrevStepAvailable()); // until the step's screen allows it
    AllowBack();
    Next();
    AllowBack();
    // Kept to prove later that returning to the newest step shows the screen it already had, and
    // not a new one.
    const auto* newestScreen = user.Find("LessonTextInstruction");

    // With the whole server offline, each move from here on has to be served from the steps that
    // the run holds itself.
    server.Set({.offline = {"/"}});
    // The run was resumed at index 1 and stands at 3. Two moves back reach 2 and 1, and the third
    // changes nothing.
    for (int expected : {2, 1, 1}) {
        lessons()->PrevStep();
        Rest();
        EXPECT_EQ(lessons()->CurrentVisibleStepIndex(), expected);
    }
    EXPECT_NE(user.Find("LessonTextInstruction"), newestScreen);
    Next();
    // The runtime stays paused on a step that was passed before, here at index 2, and goes on once
    // the newest step, at 3, is reached.
    EXPECT_TRUE(lessons()->IsPaused());
    Next();
    EXPECT_FALSE(lessons()->IsPaused());
    EXPECT_EQ(lessons()->CurrentVisibleStepIndex(), 3);
    EXPECT_EQ(user.Find("LessonTextInstruction"), newestScreen);
    EXPECT_FALSE(popups()->HasOpenPopups());
}

TEST_F(LessonRuntime, ARestartBeginsAnewAndAQuitReturnsToWhereItWasStarted) {
    Begin(Basics, MemoryPalacesList);
    Next(2);
    lessons()->Restart(lessons()->CurrentLessonStartContext());
    Rest();
    EXPECT_EQ(lessons()->CurrentVisibleStepIndex(), 0);
    EXPECT_EQ(Stored(Basics).stepIndex, 0);
    // The list and the first step: the step screens of the run before the restart are gone.
    EXPECT_EQ(screens()->ScreensOnSceneCount(), 2);
    Quit();
    EXPECT_TRUE(Shows(Screens::MemoryPalaces));

    // A quit after this context leads to the lesson list, whereas the start from the palaces above
    // led back to the palaces.
    Begin(Basics, ModuleComplete);
    Quit();
    EXPECT_TRUE(Shows(Screens::MicroLessons));
    EXPECT_EQ(lessons()->CurrentStep(), nullptr);
}

TEST_F(LessonRuntime, AskingTwiceForTheNextStepSkipsNone) {
    Begin(Basics);
    // The second request follows before the first has been answered. The server must end up at
    // index 1, not 2.
    lessons()->NextStep();
    Next();
    EXPECT_EQ(Stored(Basics).stepIndex, 1);
}

TEST_F(LessonRuntime, ARunThatWentOnElsewhereIsFollowedAndPaidThereOnly) {
    EnableStreaks();
    Begin(Basics);
    Next();
    // The server now stands at index 2 while this device shows 1. The next step here has to catch
    // up with 2 instead of moving the server on past it.
    Elsewhere<GetNextStep>(Basics);
    Answer(rightChoice);
    Next();
    EXPECT_EQ(lessons()->CurrentStep()->Index, 2) << "no step is skipped";

    // This closes the run from the other device. The result is shown here too, but the bonus and
    // the streak belong to the device that closed it, so both stay at 0.
    Elsewhere<GetNextStep>(Basics);
    Next();
    EXPECT_TRUE(Shows(Screens::LessonComplete));
    EXPECT_EQ(Get<ILociController>()->Loci(), 0);
    EXPECT_EQ(streak()->CurrentStreakDay(), 0);
}

TEST_F(LessonRuntime, AHalfDoneRunThatWasFinishedElsewhereShowsItsResultAndIsPaidThereOnly) {
    EnableStreaks();
    Begin(Basics);
    Next();
    Quit();
    // The run was left at index 1. The first request moves it to 2 and the second closes it, so
    // the resume gets the closing step as its reply.
    Elsewhere<GetNextStep>(Basics);
    Elsewhere<GetNextStep>(Basics);
    lessons()->Resume(LessonOf(Basics), MicroLessonsList);
    Rest();
    EXPECT_TRUE(Shows(Screens::LessonComplete));
    EXPECT_FALSE(popups()->HasOpenPopups() || lessons()->IsInLesson());
    EXPECT_EQ(Get<ILociController>()->Loci(), 0);
    EXPECT_EQ(streak()->CurrentStreakDay(), 0);
}

TEST_F(LessonRuntime, ALessonThatStandsHalfDoneElsewhereGoesOnThereUntilTheUserKnowsAndStartsItAgain) {
    Elsewhere<services::LessonStartCommand>(Basics);
    Elsewhere<GetNextStep>(Basics);
    lessons()->Start(LessonOf(Basics), MicroLessonsList);
    // The start has already settled its mode when this news arrives, so the run goes on at index
    // 1. After the quit the half-done run is known here, and the next start begins it anew at 0.
    Dispatch(accounts::UserDataEvent::Refreshed); // the same press has brought the window to the front
    Rest();
    EXPECT_EQ(lessons()->CurrentStep()->Index, 1);
    Quit();
    Begin(Basics);
    EXPECT_EQ(lessons()->CurrentStep()->Index, 0);
}

TEST_F(LessonRuntime, ALessonDoneElsewhereDuringAnotherShowsAsDone) {
    Begin(Basics);
    // Asks the server directly, so the block on this module doesn't come into play here. The
    // lesson has a single step, so one more request completes it.
    Elsewhere<services::LessonStartCommand>(BehindOne);
    Elsewhere<GetNextStep>(BehindOne);
    Dispatch(accounts::UserDataEvent::Refreshed);
    Rest();
    EXPECT_TRUE(lessons()->CheckLessonWasEverComplete(BehindOne));
    EXPECT_EQ(lessons()->CurrentStep()->Index, 0);
}

TEST_F(LessonRuntime, ALessonThatIsShortenedMeanwhilePaysAtItsNewEnd) {
    Play(Basics);
    Begin(Sequel);
    // The new text has two steps in Sequel instead of four. The replacement works because Content
    // builds that part with the same messages(4).
    Storage::Write(files.filePath("content/curriculum/1.json"), Content()[0].replace(messages(4), messages(2)).toUtf8());
    // A second server over the same data folder knows the user and the run, but has the shortened
    // content. Two steps now close Sequel, and its 20 loci on top of those of Basics make 40.
    const backend::LocalServer edited(
        {.dataFolder = files.filePath("server"), .contentFolder = files.filePath("content"), .cheapPasswordHash = true});
    UseServer(edited.BaseUrl());
    Next(2);
    EXPECT_EQ(Get<ILociController>()->Loci(), 40);
}

TEST_F(LessonRuntime, ALessonOverMidnightCountsForOneDay) {
    EnableStreaks();
    Play(Basics);
    (*given<StreakScreenData>->OnCloseOverride)();
    Rest();
    Clock::SetNow(Clock::Now().addDays(1));
    // The first lesson made the streak 1. This one starts a day later and ends the day after that,
    // and it counts for the day of its start: the streak becomes 2 and the last day is not
    // extended.
    Begin(Sequel);
    Clock::SetNow(Clock::Now().addDays(1));
    streak()->ForceUpdateStats(); // as after news of another device
    Next(4);
    EXPECT_EQ(streak()->CurrentStreakDay(), 2);
    EXPECT_FALSE(streak()->CurrentStreakDayExtended());
}

TEST_F(LessonRuntime, ANextStepThatNeverArrivedIsAskedForAgain) {
    Begin(Basics);
    // The step's request fails, and the resume that follows is held back. This gives the test time
    // to bring the server back before the runtime learns where the run stands and asks for the
    // step again.
    server.Set({.offline = {"/curriculum/lesson/get-next-step"}, .slow = {"/curriculum/lesson/resume"}, .delay = std::chrono::hours(1)});
    lessons()->NextStep();
    FramesUntil([this] { return testing::Value(printed, Contains(HasSubstr("Request fail"))); });
    server.Set({});
    Rest();
    EXPECT_EQ(lessons()->CurrentStep()->Index, 1);
    EXPECT_FALSE(popups()->HasOpenPopups());
}

TEST_F(LessonRuntime, AServerThatMovedOnAndThenAnsweredWithAnErrorIsFollowed) {
    Begin(Basics);
    // Moves the stored run to index 1 before the errors begin, so that the failed request looks
    // like one the server carried out and then answered badly. The runtime must end at 1, without
    // asking for yet another step.
    Elsewhere<GetNextStep>(Basics);
    server.Set({.failing = {"/curriculum/lesson/get-next-step"}});
    Next();
    EXPECT_EQ(lessons()->CurrentStep()->Index, 1);
    EXPECT_FALSE(popups()->HasOpenPopups());
}

TEST_F(LessonRuntime, AStepThatComesAfterAQuitDisturbsNoOtherLesson) {
    Begin(Basics);
    server.Set({.slow = {"/curriculum/lesson/get-next-step"}, .delay = std::chrono::hours(1)});
    // The controller is called directly because the helpers rest after each call, and the reply to
    // this request has to stay under way until the second lesson is on.
    lessons()->NextStep();
    lessons()->Quit();
    Settle();
    lessons()->Start(LessonOf(Clocks), MicroLessonsList);
    Settle();
    FramesUntil([] { return lessons()->CurrentStep(); });
    // Lets the held reply for Basics arrive while Clocks is current. It must not move Clocks from
    // its first step.
    server.Set({});
    Rest();
    EXPECT_EQ(lessons()->CurrentStep()->Index, 0);
    Next();
    EXPECT_EQ(lessons()->CurrentStep()->Index, 1);
    EXPECT_FALSE(popups()->HasOpenPopups());
}

TEST_F(LessonRuntime, AnAnswerSentBeforeTheLastOnesFailureHasBeenDealtWithFailsQuietly) {
    Begin(Basics);
    server.Set({.offline = {"/curriculum"}});
    // The second answer is sent while the popup about the first still stands. The failure binding
    // doesn't run again while it is executing, so a single "Exit Lesson" leaves no popup behind.
    for (int i = 0; i < 2; ++i) {
        lessons()->AnswerStep({});
        Rest();
    }
    Choose("Exit Lesson");
    EXPECT_TRUE(Shows(Screens::MicroLessons));
    EXPECT_FALSE(popups()->HasOpenPopups());
    server.Set({});
}

TEST_F(LessonRuntime, AnAnswersReplyThatComesAfterTheLogOutIsNotTheNextUsers) {
    Begin(Basics);
    server.Set({.slow = {"/curriculum/lesson/answer"}, .delay = std::chrono::hours(1)});
    lessons()->AnswerStep({});
    lessons()->Quit();
    Settle();
    lessons()->ResetAttempts();
    Note(LessonEvent::AnswerStepFail, "failed:");
    // Unloading the user's data has to end the pending answer at once, without waiting for the
    // server. The reply is let through afterwards and must not bring an attempt back into the
    // emptied list.
    Get<accounts::IUserDataController>()->Unload();
    EXPECT_THAT(Heard(), ElementsAre("failed: The user has left")) << "no touch counts until the answer ends";
    server.Set({});
    Rest();
    EXPECT_EQ(lessons()->AttemptsCount(), 0);
}

TEST_F(LessonRuntime, WhoeverLeavesALessonThatMayHaveClosedWaitsOnlySecondsForAServerThatHangs) {
    Begin(Basics);
    Next(2);
    // The server carries out the request but its reply never arrives, so the lesson is closed
    // there while this device sees a failure.
    server.Set({.lostReplies = {"/curriculum/lesson/get-next-step"}});
    Next();
    server.Set({.slow = {"/curriculum/data"}, .delay = std::chrono::hours(1)});
    // Pressed without a rest, as the test has to measure time itself. The quit sequence waits half
    // a second and then at most four for the attempts, so seven seconds leave room for the
    // transitions.
    user.Press("Exit Lesson");
    Seconds(7);
    EXPECT_TRUE(Shows(Screens::MicroLessons));
    server.Set({});
    Rest();
}

TEST_F(LessonRuntime, ALessonThatTurnsOutClosedWhileItsFailureIsShownPaysWhenItIsLeft) {
    Begin(Basics);
    Next(2);
    server.Set({.lostReplies = {"/curriculum/lesson/get-next-step"}});
    Next();
    server.Set({});
    // The news that the lesson has closed arrives while it still stands open under the failure
    // popup. The bonus must not be lost by this: the quit sequence pays it.
    Dispatch(accounts::UserDataEvent::Refreshed);
    Rest();
    Choose("Exit Lesson");
    EXPECT_EQ(Get<ILociController>()->Loci(), 20);
}

TEST_F(LessonRuntime, AFailedStartOrQuitTellsTheUserAndThenShowsTheList) {
    ScriptedServer scripted;
    UseServer(scripted.Url());
    const std::pair<int, QString> cases[] = {
        {ScriptedServer::HangUp, "No internet connection"}, {500, "Oops!\nSomething went wrong"}, {200, "Oops!\nSomething went wrong"}};
    for (auto& [status, title] : cases) {
        scripted.Answer(status);
        Begin(Basics);
        EXPECT_THAT(Message(), Contains(title));
        EXPECT_FALSE(lessons()->IsInLesson() || Shows(Screens::MicroLessons));
        Choose("To Lessons Screen");
        EXPECT_TRUE(Shows(Screens::MicroLessons));
    }

    UseServer(server.BaseUrl());
    Begin(Basics);
    // Dispatched by hand with an empty exception pointer, so the handler must be able to word its
    // message without an exception.
    Get<IEventDispatcher>()->Dispatch(LessonEvent::QuitFail, std::exception_ptr());
    Rest();
    Choose("To Lessons Screen");
    EXPECT_TRUE(Shows(Screens::MicroLessons));
    EXPECT_FALSE(lessons()->IsInLesson());
}

TEST_F(LessonRuntime, AnAnswerWhoseReplyIsLostCanBeSentAgain) {
    Begin(Basics);
    Next();
    // The server stores the answer but its reply is lost, so the first "Try Again" fails in the
    // same way. Until a reply arrives the lesson stays paused and the step unanswered.
    server.Set({.lostReplies = {"/curriculum/lesson/answer"}});
    Answer(rightChoice);
    Choose("Try Again");
    EXPECT_THAT(Message(), Contains("Please check your connections and try again."));
    EXPECT_TRUE(lessons()->IsPaused());
    EXPECT_FALSE(lessons()->CurrentStepRuntime()->IsAnswered());

    server.Set({});
    Choose("Try Again");
    EXPECT_FALSE(lessons()->IsPaused());
    EXPECT_TRUE(lessons()->CurrentStepRuntime()->IsAnswered());
    // The answer was sent three times and still earned its 2 points once.
    EXPECT_EQ(lessons()->CurrentLessonAttempt()->Score, 2);
}

TEST_F(LessonRuntime, ALessonThatFailsToStartUnderAnotherScreenLeavesNoCoverOverTheList) {
    server.Set({.failing = {"/curriculum/lesson/start"}});
    lessons()->Start(LessonOf(Basics), MicroLessonsList);
    // Opened over the loading screen while the start is still failing. The list then replaces this
    // screen and not the one below, so the loading screen has to be destroyed by name.
    screens()->Show(Screens::Streak, {StreakScreenContext::TopPanel}, ui::Transition::NoAnimation, ui::ScreenBehavior::OpenOnTop);
    Rest();
    EXPECT_TRUE(Shows(Screens::Streak) && Shows(Screens::Loading));
    Choose("To Lessons Screen");
    EXPECT_TRUE(Shows(Screens::MicroLessons));
    EXPECT_FALSE(Shows(Screens::Loading));
}

TEST_F(LessonRuntime, OtherFailuresInALessonLeadOutOfIt) {
    ScriptedServer scripted;
    const auto answer = [this] { Answer(rightChoice); };
    const auto next = [this] { Next(); };
    const std::tuple<std::function<void()>, int, QString> cases[] = {
        {answer, ScriptedServer::HangUp, "Please check your connections and try again."},
        {answer, 500, "Unknown error has happened."},
        {answer, 200, "Unknown error has happened."}, // a success without a record
        {next, ScriptedServer::HangUp, "Please check your internet connection and try resuming the lesson."},
        {next, 200, "Unknown error has happened."},
    };
    for (auto& [exchange, status, text] : cases) {
        // Each case starts its lesson on the working server and changes to the scripted one
        // afterwards, so that the exchange alone fails and not the start.
        UseServer(server.BaseUrl());
        Begin(Basics);
        UseServer(scripted.Url());
        scripted.Answer(status);
        exchange();
        EXPECT_THAT(Message(), Contains(text));
        Choose("Exit Lesson");
        EXPECT_TRUE(Shows(Screens::MicroLessons));
        EXPECT_FALSE(lessons()->IsInLesson());
    }
}

TEST_F(LessonRuntime, WhenTimeRunsOutEachStepGetsWhatItAskedFor) {
    Note(LessonEvent::OnTimerTick, "");
    Get<IEventDispatcher>()->AddListener(LessonEvent::StepAutoContinueRequested, {owner.get(), [this](auto) { heard.push_back("go on"); }});
    hearts()->count = 3;
    Begin(Clocks);
    // A limit of 3 gives the ticks 2, 1 and 0. The request to go on is sent just before the last
    // of them.
    const std::vector<std::string> plain{"2", "1", "0"}, goesOn{"2", "1", "go on", "0"};
    // One entry for each step of Clocks, in order. The last is empty because the TIMER step has no
    // timeLimit and sends no ticks.
    for (auto& expected : {plain, plain, goesOn, plain, {}}) {
        EXPECT_THAT(Heard(), IsEmpty()) << "shown, but not ready";
        SetState(expected == goesOn ? LessonStepState::Finished : LessonStepState::Ready); // as a list of words, which is only read
        // Longer than the limit of 3, so a clock that ran on past zero would show up as further
        // ticks.
        Seconds(5);
        EXPECT_EQ(Heard(), expected);
        EXPECT_EQ(hearts()->count, 2); // only the first step takes one
        Next();
    }
}

TEST_F(LessonRuntime, TheTimerRunsOnlyWhileItsStepIsWorkedOn) {
    const auto secondsAfter = [this](const records::LessonStepRuntime& step, int wait) {
        Seconds(wait);
        return step.SecondsLeft();
    };
    Begin(Clocks);
    // Held on to after the lesson has moved on, so that the test can see whether the clock of a
    // step that was left still runs.
    auto step = lessons()->CurrentStepRuntime();
    lessons()->Pause();
    lessons()->Unpause();
    // Unpausing must not start the clock of a step that isn't ready, and in turn a step that
    // becomes ready during a pause must wait for its end.
    EXPECT_EQ(secondsAfter(*step, 2), 3); // not ready
    lessons()->Pause();
    SetState(LessonStepState::Ready);
    EXPECT_EQ(secondsAfter(*step, 2), 3);
    lessons()->Unpause();
    EXPECT_EQ(secondsAfter(*step, 1), 2);
    Answer(true);
    // The answer stops the clock for good: one second had passed, and 2 are still left five
    // seconds later.
    EXPECT_EQ(secondsAfter(*step, 5), 2);

    lessons()->NextStep();
    // Stops the frames as soon as the new step is current, while its screen is still on its way
    // in. Neither the clock nor the way back may work until the step is shown.
    FramesUntil([] { return lessons()->CurrentVisibleStepIndex() == 1; });
    step = lessons()->CurrentStepRuntime();
    SetState(LessonStepState::Ready); // before its screen has come to rest
    AllowBack();
    EXPECT_FALSE(lessons()->CheckPrevStepAvailable());
    while (!step->IsShown()) Frames();
    EXPECT_EQ(secondsAfter(*step, 1), 2);
    Next(); // left early
    EXPECT_EQ(secondsAfter(*step, 5), 2);

    step = lessons()->CurrentStepRuntime();
    EXPECT_EQ(step->SecondsLeft(), 3);
    SetState(LessonStepState::Ready);
    // Clearing the lesson must stop a clock that has just been started, so the step keeps its full
    // 3 seconds.
    lessons()->ResetLessonInfo(true);
    EXPECT_EQ(secondsAfter(*step, 5), 3);
}

TEST_F(LessonRuntime, TheTimerStandsUnderPopupsThatOpenByThemselves) {
    const std::function<void()> opens[] = {[] { popups()->Open(ui::Popups::LessonHeartsTutorial); },
                                           [] { popups()->Open(ui::Popups::NotificationsRequestPopup, ui::PopupCallback()); },
                                           [] { popups()->Open(ui::Popups::NotificationsRequestPopupPalaces, ui::PopupCallback()); },
                                           [] { popups()->Open(ui::Popups::RateAppSuccess); }}; // some seconds after the review
    for (const auto& open : opens) {
        Begin(Clocks);
        SetState(LessonStepState::Ready);
        open();
        // The end of a pause must not start the clock while a popup still covers the step.
        lessons()->Pause(); // as around an answer
        lessons()->Unpause();
        Seconds(5);
        EXPECT_EQ(lessons()->CurrentStepRuntime()->SecondsLeft(), 3);
        popups()->CloseAll(true);
        Seconds(1);
        EXPECT_EQ(lessons()->CurrentStepRuntime()->SecondsLeft(), 2);
        // Leaves the lesson half done, so the next round's Begin restarts it on the first step
        // with the full limit.
        Quit();
    }
}

TEST_F(LessonRuntime, ANoteThatNoLongerFitsIsDropped) {
    Begin(Clocks);
    Quit();
    Begin(Basics);
    Next(2);
    server.Set({.lostReplies = {"/curriculum/lesson/get-next-step"}});
    Next(); // completes it on the server alone
    Choose("Exit Lesson");
    Reload();
    // The first is the note that the run of Basics left, which is stale because the server has
    // completed the lesson. Among the others are broken JSON, a null, an unknown module and a
    // lesson under the wrong module.
    const QString notes[] = {
        Preferences::GetString(InterruptionKey), "{", "null", R"({"moduleID": 9, "lessonID": 11})", R"({"moduleID": 1, "lessonID": 21})",
        R"({"moduleID": 2, "lessonID": 21})"};
    for (auto& note : notes) {
        Preferences::SetString(InterruptionKey, note);
        // Asking for the note is what removes one that doesn't fit, so the key has to be gone
        // right after this call.
        EXPECT_FALSE(lessons()->GetInterruptedLessonInfo()) << note.toStdString();
        EXPECT_FALSE(Preferences::HasKey(InterruptionKey));
    }
}

TEST_F(LessonRuntime, AnInterruptedLessonIsOfferedUntilTheUserDeclines) {
    // The command has to wait while the popup is open, so nothing may be heard before the result
    // is given. It then ends with "broke" for a resume, or with "done" when the user declines.
    const auto offer = [this](LessonResumeResult result) {
        Run<CheckLessonWasInterruptedCommand>();
        EXPECT_THAT(Heard(), IsEmpty());
        (*given<LessonResumePopupData>.value().OnResult)(result);
        // Closed by hand, because the empty view doesn't react to the result.
        popups()->CloseAll(true);
        return Heard();
    };
    Begin(Basics);
    Next();
    Quit();
    // The lesson was left on a multiple choice step and not on a timer, so this check passes
    // without doing anything.
    Run<CheckTimerLessonWasInterruptedCommand>();
    EXPECT_THAT(Heard(), ElementsAre("done"));

    EXPECT_THAT(offer(LessonResumeResult::Resume), ElementsAre("broke"));
    EXPECT_EQ(given<LessonResumePopupData>->LessonStartContext, MicroLessonsList);
    Configure(R"({"m": {"i": {"e": true, "m": 1}}})");
    EXPECT_THAT(offer(LessonResumeResult::Cancel), ElementsAre("done"));
    EXPECT_EQ(given<LessonResumePopupData>->LessonStartContext, MemoryPalacesList);
    // Declining has used up the offer, so the command finishes at once and doesn't wait for a
    // popup.
    Run<CheckLessonWasInterruptedCommand>();
    EXPECT_THAT(Heard(), ElementsAre("done"));
}

TEST_F(LessonRuntime, AnInterruptedTimerGoesOnByItselfForItsOwnUser) {
    Begin(Clocks);
    // Four steps on from the first is the fifth, the TIMER step, which can be resumed without
    // asking the user.
    Next(4);
    Quit();

    // The note must be ignored while the attempts don't match it, but not deleted: after the
    // reload the same note still brings the timer back.
    lessons()->ResetAttempts(); // as another user has them
    Run<CheckTimerLessonWasInterruptedCommand>();
    Run<CheckLessonWasInterruptedCommand>();
    EXPECT_THAT(Heard(), ElementsAre("done", "done"));
    Reload();

    // Without hearts the timer isn't resumed, and nobody is told, since the user didn't ask for
    // it.
    hearts()->count = 0;
    Run<CheckTimerLessonWasInterruptedCommand>();
    EXPECT_THAT(Heard(), ElementsAre("done"));
    EXPECT_FALSE(popups()->HasOpenPopups());

    hearts()->count = 1;
    Run<CheckTimerLessonWasInterruptedCommand>();
    EXPECT_THAT(Heard(), ElementsAre("broke"));
    EXPECT_TRUE(Shows(Screens::LessonTimer));
}

TEST(StepScreens, EveryKindThatCanStandInALessonHasOne) {
    using enum records::LessonStepType;
    // Goes through the enum's own names, so a kind that is added without a screen makes the lookup
    // throw and the test fail.
    for (const records::EnumName& type : records::namesOf(records::LessonStepType())) {
        if (type.name.empty()) continue;
        const auto kind = records::LessonStepType(type.value);
        // These four have no step screen, and the lookup must say so by throwing rather than
        // return some other screen.
        if (kind == NONE || kind == SCORE || kind == STREAK || kind == COMPARE_TEST_RESULTS)
            EXPECT_THROW(GetStepScreen(kind), std::out_of_range);
        else
            EXPECT_FALSE(GetStepScreen(kind).IsSingleInstance()) << type.name; // a run keeps one for each step
    }
}
}
