/*
 * Exercises the quiz service with the configuration, storage and quiz modules running. The fixture
 * builds the configuration as JSON and notes the quiz's events as words; the tests drive a run by
 * calls to the service or by dispatched events, and compare Heard() with the exact sequence they
 * expect. They cover when the quiz is offered, how a run begins and ends, how long its answers are
 * kept, and which pictures it fetches.
 */
#include "accounts/auth/auth_event.h"
#include "engine/files/preferences.h"
#include "engine/scene/background.h"
#include "learning/lessons/lesson_event.h"
#include "onboarding/quiz/quiz_commands.h"
#include "onboarding/quiz/quiz_controller.h"
#include "onboarding/quiz/quiz_module.h"
#include "services/app_event.h"
#include "services/storage/storage_module.h"
#include "tests/support/config_fixture.h"

namespace onboarding {
namespace {
using enum records::QuizAppearanceMoment;
using testing::ElementsAre;
using testing::IsEmpty;

// A statement, two questions for a name and one for an address.
const QString steps = R"([{"t":1},{"t":5,"j":1},{"t":5,"j":1},{"t":5,"j":2}])";

// Each test starts with a quiz of four steps that is due before login, and with the events that
// begin or end a run being noted.
class Quiz : public ConfigTest {
protected:
    Quiz() {
        Start<services::ConfigModule, services::StorageModule, QuizModule>();
        ConfigureQuiz(BeforeLogin);
        Note(QuizEvent::Started, "started");
        Note(QuizEvent::Finished, "finished");
        Note(QuizEvent::Cancelled, "cancelled");
    }

    // Replaces the configuration, also in the middle of a run. The three-string arg() fills its
    // places in one pass, so a percent sign within the list stays as it is. The 7 is the intro
    // lesson's module, which CompleteLesson(7) matches.
    void ConfigureQuiz(records::QuizAppearanceMoment moment, const QString& list = steps, bool hasIntro = true) {
        Configure(QString(R"({"b":{"a":%1,"s":%2},"m":{"i":{"e":%3,"m":7}}})")
                      .arg(QString::number(int(moment)), list, hasIntro ? "true" : "false"));
    }

    static void CompleteLesson(int moduleId) {
        records::Lesson lesson;
        lesson.ModuleId = moduleId;
        Get<IEventDispatcher>()->Dispatch(learning::LessonEvent::Complete, lesson);
    }

    void Begin() {
        Service().Start(ui::ScreenBehavior::Replace);
        Settle();
    }

    static IQuizController& Service() { return *Get<IQuizController>(); }
    // The steps of the configuration now in force. Service().Steps() can differ from them, as a
    // run keeps those it began with.
    static const std::vector<records::QuizStepData>& Steps() { return Get<services::IConfigController>()->Config().Quiz.Steps; }
};

TEST_F(Quiz, IsOfferedAtItsMomentUntilItHasBeenCompletedOnThisDevice) {
    EXPECT_FALSE(Service().Available(AfterIntroLesson));
    // Finish() writes 1, and a stored 2 doesn't count as completed.
    Preferences::SetInt("Quiz_Completed", 2);
    EXPECT_TRUE(Service().Available(BeforeLogin));
    Begin();
    Service().Finish();
    EXPECT_EQ(Preferences::GetInt("Quiz_Completed"), 1);
    EXPECT_FALSE(Service().Available(BeforeLogin));
    Service().Reset();
    EXPECT_TRUE(Service().Available(BeforeLogin));

    for (const char* list : {R"([{"t":1},{"t":99}])", "[]"}) { // one step is of a later version
        ConfigureQuiz(BeforeLogin, list);
        EXPECT_FALSE(Service().Available(BeforeLogin)) << list;
        Service().PreloadAssets();
    }
    ConfigureQuiz(None);
    EXPECT_FALSE(Service().Available(None));
}

TEST_F(Quiz, FollowsTheIntroLessonUntilAnotherStarts) {
    ConfigureQuiz(AfterIntroLesson);
    CompleteLesson(7);
    EXPECT_TRUE(Service().Available(AfterIntroLesson));
    Dispatch(learning::LessonEvent::Start);
    EXPECT_FALSE(Service().Available(AfterIntroLesson));
    CompleteLesson(1);
    EXPECT_FALSE(Service().Available(AfterIntroLesson));
    CompleteLesson(7);
    // The completion of module 7 would bring the offer back, were the intro lesson not switched
    // off here.
    ConfigureQuiz(AfterIntroLesson, steps, false);
    EXPECT_FALSE(Service().Available(AfterIntroLesson));
}

TEST_F(Quiz, BreaksTheFlowAfterTheIntroLessonWhenTheSessionEnds) {
    ConfigureQuiz(AfterIntroLesson);
    CompleteLesson(7);
    Run<QuizTryShowAfterIntroLessonCommand>();
    Settle();
    Dispatch(services::AppEvent::UnloadStart);
    EXPECT_THAT(Heard(), ElementsAre("started", "broke"));
}

TEST_F(Quiz, RunsOnlyWhileItsScreenIsActive) {
    Service().Finish();
    Service().Cancel(QuizCancelReason::BackFromFirstStep);
    EXPECT_THAT(Heard(), IsEmpty());
    Begin();
    // The second start falls into a running quiz and must not be reported: one "started" is
    // expected for both.
    Begin();
    Service().Cancel(QuizCancelReason::BackFromFirstStep);
    EXPECT_THAT(Heard(), ElementsAre("started", "cancelled BackFromFirstStep"));
    EXPECT_EQ(Service().LastCancelReason(), QuizCancelReason::BackFromFirstStep);
}

TEST_F(Quiz, KeepsTheFirstNameAndAddressAfterAFinishButNotAfterACancel) {
    EXPECT_FALSE(Service().TryGetEmail());
    Begin();
    // Steps 1 and 2 both ask for a name, and the first of them counts: an answer to step 2 alone
    // yields nothing.
    Service().SetAnswer(2, {.Input = "Second"});
    EXPECT_FALSE(Service().TryGetName());
    Service().SetAnswer(1, {.Input = "Ada"});
    Service().SetAnswer(3, {.Input = "ada@example.org"});
    Service().Finish();
    EXPECT_EQ(Service().TryGetName(), "Ada");
    EXPECT_EQ(Service().TryGetEmail(), "ada@example.org");
    // Cancel() forgets the answers even though the run has already finished.
    Service().Cancel(QuizCancelReason::None);
    EXPECT_FALSE(Service().TryGetName());
}

TEST_F(Quiz, AnswersForOneAccountAndTheGuestBeforeIt) {
    using accounts::AuthMethod;
    Begin();
    Service().SetAnswer(1, {.Input = "Ada"});
    Service().SetAnswer(3, {.Input = "ada@example.org"});
    Service().Finish();
    // The order matters: the null between guest and account keeps the answers, while the same null
    // after the account, below, drops them.
    const accounts::AuthMethodBase* const hers[] = {&AuthMethod::Guest, nullptr, &AuthMethod::Facebook};
    for (const auto* method : hers) {
        Get<IEventDispatcher>()->Dispatch(accounts::AuthEvent::LoginMethodChanged, method);
        EXPECT_EQ(Service().TryGetName(), "Ada");
    }
    Get<IEventDispatcher>()->Dispatch(accounts::AuthEvent::LoginMethodChanged, nullptr);
    EXPECT_FALSE(Service().TryGetName());
    EXPECT_FALSE(Service().TryGetEmail());
}

// A film whose token is refused has the configuration fetched anew.
TEST_F(Quiz, KeepsTheStepsThatItHasBegunWith) {
    Begin();
    Service().SetAnswer(1, {.Input = "Ada"});
    // The new list has one step, so index 1, where the name was given, would lie outside it if the
    // run took it over.
    ConfigureQuiz(BeforeLogin, R"([{"t":1}])");
    EXPECT_EQ(Service().Steps().size(), 4u);
    EXPECT_EQ(Service().TryGetName(), "Ada");
}

TEST_F(Quiz, TellsOfEachStepWithTheOneBefore) {
    std::vector<const records::QuizStepData*> before;
    auto note = [&](int, const records::QuizStepData*, const records::QuizStepData* former) { before.push_back(former); };
    Get<IEventDispatcher>()->AddListener(QuizEvent::StepSet, {owner.get(), note});
    Service().SetCurrentStep(0, Steps()[0]);
    Service().SetCurrentStep(1, Steps()[1]);
    EXPECT_THAT(before, ElementsAre(nullptr, &Steps()[0]));
}

TEST_F(Quiz, KnowsThePicturesOfEveryKindOfStep) {
    // One step carries pictures for every kind at once, so that each type has to pick its own. The
    // option without a picture and the one with a blank name must leave no entry.
    const QString all = R"("u":"image","n":"thumbnail","o":[{"e":{"a":"option"}},{},{"e":{"a":" "}}],"e":[{"a":"scale","i":"iOS"}],)"
                        R"("to":[{"a":{"a":"theme"}}],"f":{"u":"reviews"})";
    const QStringList byType[] = {{"image"},     {"option"},    {"option"}, {"scale", "image"}, {},
                                  {"thumbnail"}, {"thumbnail"}, {},         {"reviews"},        {"theme"}};
    // Types count from 1 and the array from 0: type 4 is checked against byType[3], with the
    // scale's picture before the step's own.
    for (int type = 1; type <= 10; ++type) {
        ConfigureQuiz(BeforeLogin, QString(R"([{"t":%1,%2}])").arg(type).arg(all));
        EXPECT_EQ(IQuizController::GetStepAssetsUrls(Steps().at(0)), byType[type - 1]) << type;
    }
    // A default step is an error, unlike type 5, which has no pictures and gives an empty list.
    EXPECT_THROW(IQuizController::GetStepAssetsUrls({}), std::out_of_range);
}

TEST_F(Quiz, PreloadsOnceAndAPictureThatFailsDoesNotHoldItUp) {
    ConfigureQuiz(BeforeLogin, R"([{"t":1,"u":"http://127.0.0.1:1/a.png"},{"t":6,"n":"http://127.0.0.1:1/a.png"}])");
    Note(QuizEvent::AssetsPreloaded, "preloaded");
    Service().PreloadAssets();
    Service().PreloadAssets();
    EXPECT_TRUE(Service().AssetsPreloading());
    // Two steps share one picture and two calls ask for it, yet a single load may be under way.
    EXPECT_EQ(Web::InFlight() + Background::InFlight(), 1);
    FramesUntil([] { return Service().AssetsPreloaded(); });
    Service().PreloadAssets();
    EXPECT_THAT(Heard(), ElementsAre("preloaded"));
    EXPECT_FALSE(Service().AssetsPreloading());
}
}
}
