/*
 * Plays lessons through the real step screens against a scripted server and checks what the user
 * would meet: hearts, buttons, headers and the step in view. StepShell starts the app in a lesson
 * of choices, and StepShellWithEmptyInputs goes on from there to a step whose fields are not
 * filled. The server's answers are queued ahead, so Serve has to come before the action that asks
 * for a step. Rest lets the screens settle, while Frames and FramesUntil stop at a moment in
 * between, which several tests depend on.
 */
#include <QImage>
#include <QJsonObject>
#include <QRegularExpression>
#include "learning/lessons/lesson_controller.h"
#include "learning/lessons/lesson_event.h"
#include "learning/lessons/test_complete_screen_data.h"
#include "lesson_screens/lesson_screens_module.h"
#include "lesson_screens/lesson_utilities.h"
#include "lesson_screens/view/pairs/drag_and_drop_system_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/reading_and_choices.h"
#include "tests/support/late_media.h"
#include "tests/support/learning_fixture.h"
#include "tests/support/scripted_server.h"
#include "ui/widgets/widgets_module.h"

namespace lesson_screens::shell_test {

constexpr auto choice = R"({"id": 1, "stepType": "MULTIPLE_CHOICE_TEXT", "data": {"multipleChoiceTextOptions": [
    {"multipleChoiceTextOptionText": "No"}, {"multipleChoiceTextOptionText": "Yes", "multipleChoiceTextOptionIsCorrect": true}]}})";

// Reports missing input and a wrong answer whatever is typed, so a submission by hand raises the
// question and an answer costs a heart.
struct HalfFilledView final : LessonStepScreenView {
    bool AllInputsFilled() const override { return false; }
    JudgedAnswer GetAnswer() const override { return {"half", false}; }
    std::vector<InputField*> AnswerFields() const override { return AllFields(); }
};

// Calls Ready as soon as it awakes, as there is no content to wait for.
struct HalfFilledMediator final : LessonStepScreenMediator<HalfFilledView, records::LessonStepDataTextInstruction> {
    bool HasCorrectStatement() const override { return true; }
    void OnAwake() override { Ready(); }
};

// Gives HalfFilledView its mediator; the template for LessonSimpleInputScreen below names that
// view.
struct HalfFilledModule final : Module {
    void PostConstruct() override { MediationBinder->Bind<HalfFilledView>().To<HalfFilledMediator>(); }
};

// The real step screens in a lesson of choices, whose right option is the second.
struct StepShell : learning::test::LearningTest {
    StepShell() {
        // Real templates are copied into the bundle folder, except those whose names begin with
        // one of these words. The copying comes first, and then two pages of the test's own are
        // added.
        const QRegularExpression ofOthers("^(Loading|MicroLessons|NotEnoughHearts|TopPanel|BottomPanel)");
        for (const auto& file : QDir(":/bundles/ui").entryInfoList({"*.qml"}))
            if (!file.baseName().contains(ofOthers))
                Storage::Write(Storage::BundleFolder() + "/ui/" + file.fileName(), Storage::Read(file.filePath()).value());
        AddTemplate("LessonMultipleChoiceScreen", R"(StepPage {
            id: page
            view: "lesson_screens::LessonMultipleChoiceScreenView"
            header.active: !Device.landscape
            Tiles { name: "options"; view: "lesson_screens::MultipleChoiceSystemComponent"; columns: 1 }
            LessonHeaderLandscape { name: "sideways"; parent: page }
        })");
        // A locked and a hidden field stand between the first and the last, so that Enter has
        // something to pass over.
        AddTemplate("LessonSimpleInputScreen", R"(StepPage {
            view: "lesson_screens::shell_test::HalfFilledView"
            Field { name: "first" }
            Field { name: "locked"; interactable: false }
            Field { name: "hidden"; active: false }
            Field { name: "last" }
        })");
        StartLearning<ui::WidgetsModule, LessonScreensModule, HalfFilledModule>();
        UseServer(server.Url());
        // Queued before the command that loads the curriculum, just as step 0 is queued before the
        // lesson starts.
        server.Answer(200, R"({"modules": [{"id": 1, "userTitle": "Choices", "moduleType": "REGULAR", "moduleStatus": "ACTIVE",
            "lessons": [{"id": 11, "moduleId": 1, "userTitle": "Yes or no", "lessonType": "Regular", "lessonStatus": "ACTIVE"}]}]})");
        Run<learning::CurriculumLoadDataCommand>();
        Serve(0);
        lessons()->Start(LessonOf(11), learning::LessonStartContext::MicroLessonsList);
        Rest();
    }

    // Queues one answer with an attempt at the given index, out of 5 steps, and the step itself.
    // Without a second argument the step is the one with two choices.
    void Serve(int index, const QByteArray& stepJson = choice) {
        const records::LessonAttempt attempt{.lessonId = 11, .StepIndex = index, .StepsCount = 5, .StartedTimes = 1, .Version = 1};
        const auto step = records::parseJson(stepJson);
        server.Answer(200, records::printJson(QJsonObject{{"attempt", records::toJson(attempt)}, {"step", step}}).toUtf8());
    }

    // Taps and then waits until all is at rest. Tests that need the moment just after a tap call
    // user.Press instead.
    void Press(const QString& what) {
        user.Press(what);
        Rest();
    }

    static int Hearts() { return Get<learning::IHeartsController>()->Hearts(); }

    ScriptedServer server;
};

TEST_F(StepShell, AScreenThatSlidesOutIgnoresTheNextStepsAnswer) {
    Press("No");
    Press("Check");
    ASSERT_EQ(Hearts(), 4);

    Serve(1);
    user.Press("statement > Continue");
    // Stops when the next step is ready but not yet shown, while the old screen is still sliding
    // out and could hear the event as well. The assertion on IsShown below makes sure that this
    // moment was really caught.
    FramesUntil([] { return lessons()->CurrentVisibleStepIndex() == 1 && lessons()->CurrentStepRuntime()->IsReady(); });
    Get<IEventDispatcher>()->Dispatch(learning::LessonEvent::StepAutoContinueRequested, lessons()->CurrentStep());
    AnswerRequests();
    ASSERT_FALSE(lessons()->CurrentStepRuntime()->IsShown());
    // 4 less the one for the new step's wrong answer; an answer from the old screen too would have
    // taken another.
    EXPECT_EQ(Hearts(), 3) << "one for each wrong answer";
}

TEST_F(StepShell, AnOwedHeartIsTakenFromTheNextOneAndNotByNewsOfAnotherDevice) {
    Serve(1, R"({"id": 2, "stepType": "IMAGE_MAP", "data": {"imageMapImageGridSize": "9x9", "imageMapValidationMode": "FULL",
        "imageMapAnswersObjectsOptions": [{"imageMapAnswersObjectsOptionItem": "Sun", "imageMapAnswersObjectsOptionCells": "1;1"},
                                          {"imageMapAnswersObjectsOptionItem": "Moon", "imageMapAnswersObjectsOptionCells": "3;3"}]}})");
    lessons()->NextStep();
    Rest();
    // Sets the hearts to the given number by adding the difference, then sends the news of it.
    const auto have = [](int hearts) {
        Get<learning::IHeartsController>()->AddHearts(hearts - Hearts());
        Get<IEventDispatcher>()->Dispatch(learning::HeartsEvent::Changed, hearts, 0);
    };
    have(0);
    // The map is still empty, so this answer is wrong, but with 0 hearts there is none to take and
    // it stays owed.
    Get<IEventDispatcher>()->Dispatch(learning::LessonEvent::StepAutoContinueRequested, lessons()->CurrentStep());
    Rest();
    // News of 0 once more must neither settle the debt nor drop it. The 1 that follows is taken at
    // once, which leaves 0.
    have(0);
    have(1);
    EXPECT_EQ(Hearts(), 0);
}

TEST_F(StepShell, TheHeartInTheHeaderFillsInTheTimeThatANewOneTakes) {
    Configure(R"({"q": {"r": 600}})");
    // With 600 as the whole time, a tick of 150 has to give 1 - 150 / 600 = 0.75: the tick carries
    // the time still left, and the heart fills as it shrinks.
    Get<IEventDispatcher>()->Dispatch(learning::HeartsEvent::Tick, qint64(150));
    EXPECT_EQ(user.Get("hearts").property("fill"), 0.75);
}

TEST_F(StepShell, TheSecondTapOnTryAgainChecksNothing) {
    auto tutorial = QByteArray(choice);
    // Position 1 is just behind the opening brace, so the flag becomes the first member of the
    // step.
    Serve(1, tutorial.insert(1, R"("isTutorial": true, )"));
    lessons()->NextStep();
    Rest();
    Press("No");
    Press("Check");
    // The place is noted while the button can still be found by its label. The second tap goes to
    // that place, whatever the button says by then.
    const QPoint button = user.PointOf("Try Again");
    user.Press("Try Again");
    Frames(6, 0.025);
    QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, button);
    Rest();
    Press("Yes");
    // The option can still be chosen, so the second tap has not had the step judged again.
    EXPECT_TRUE(user.Get("option#1").property("on").toBool());
}

TEST_F(StepShell, TheSecondEnterOfADoubleOnePassesNeitherAVerdictNorWordsUnseen) {
    Press("No");
    user.Key(Qt::Key_Return);
    // Goes on only until the verdict's button can be found, so the second Enter comes as early as
    // it can and must not press it.
    FramesUntil([this] { return user.Find("statement > Continue"); });
    user.Key(Qt::Key_Return);
    Rest();
    ASSERT_TRUE(user.Find("statement > Continue"));

    Serve(1, R"({"id": 2, "stepType": "WORDS_LIST", "timeLimit": 60, "data": {"wordsListOptions": [{"wordsListOptionText": "Peacock"}]}})");
    user.Key(Qt::Key_Return);
    AnswerRequests();
    Frames(20, 0.02); // the words have just come to rest
    // Step 2 is queued so that an Enter taken too early would have a step to go to. Without it the
    // words could stay for want of an answer, and the test would prove nothing.
    Serve(2);
    user.Key(Qt::Key_Return);
    Rest();
    EXPECT_TRUE(user.Find("Peacock"));
}

TEST_F(StepShell, AStepThatEndsByItselfShowsItsButtonOnlyIfTheAnswerDoesNotGetThrough) {
    for (int index = 0; const int status : {200, ScriptedServer::HangUp}) {
        Serve(++index, R"({"id": 2, "stepType": "FLASH_CARDS", "data": {"flashCardsOptions": [{"id": 1, "flashCardQuestion": "Who?"}]}})");
        lessons()->NextStep();
        Rest();
        Press("flip");
        // The broken connection is queued before the last card is judged, since that tap is what
        // sets off the answer.
        if (status == ScriptedServer::HangUp) server.Answer(status);
        user.Press("right");
        // The step sends its answer by itself some time after the tap, so this waits for the
        // request to set off: at most 100 frames of 0.02, which is 2 seconds.
        for (int frame = 0; frame < 100 && Web::InFlight() == 0; ++frame) Frames(1, 0.02);
        Rest();
        EXPECT_EQ(user.Find("main") != nullptr, status == ScriptedServer::HangUp);
    }
}

TEST_F(StepShell, WhatGoesHomeFromAPageOutOfSightStaysWithinTheColumn) {
    device.Change([](DeviceProfile& profile) { profile = DeviceProfile::Tablet(); });
    QStringList options;
    for (int i = 0; i < 8; ++i) options << R"({"dragToMatchTextOptionTextBottom": "Word"})";
    Serve(1, QString(R"({"id": 2, "stepType": "DRAG_TO_MATCH_TEXT", "data": {"dragToMatchTextOptions": [%1]}})")
                 .arg(options.join(','))
                 .toUtf8());
    lessons()->NextStep();
    Rest();
    user.FingerDown("home");
    // Time for the hold that comes before an item can be carried.
    Frames(20, 0.1);
    // The finger moves twice, first to 20 left of the place's point and then onto it, so that the
    // drag is under way before it arrives.
    for (int by : {-20, 0}) user.FingerTo(user.PointOf("place1") + QPoint(by, 0));
    user.FingerUp();
    Rest();
    ASSERT_TRUE(user.Find("place1 > Word"));
    Press("places > right");

    auto& pairs = *dynamic_cast<SceneNode&>(user.Get("pairs")).Get<DragAndDropSystemComponent>();
    // The page with this place has been left, so the word starts its way home from outside the
    // visible column. One short frame later it is still on that way.
    pairs.ClearPlace(*pairs.Places()[1]);
    Frames(1, 0.01);
    const QImage shown = window.Surface().grabWindow();
    const auto& places = user.Get("places");
    const int edge = int(places.mapToScene({}).x());
    ASSERT_GT(edge, 100);
    // Just left of the column each row of pixels must match the window's own edge, and a word
    // drawn outside the column would break that. The edge has to lie beyond 100, so that the two
    // compared points are well apart.
    for (int y = 0; y < shown.height(); ++y) ASSERT_EQ(shown.pixel(edge - 2, y), shown.pixel(0, y)) << y;
}

TEST_F(StepShell, APictureThatComesLateIsAddedToTheStep) {
    const auto media = std::make_shared<LateMedia>();
    // Takes the place of the real storage before the steps are opened, so that their pictures come
    // only when the test lets them.
    Get<IInjectionBinder>()->RebindValue<services::IStorageController>(media);
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"EXPANDABLE_LIST", R"("expandableListOptions": [{"expandableListOptionImageUrl": "late"}])", "item#0 > image"},
        {"GALLERY", R"("galleryOptions": [{"galleryOptionImageUrl": "late"}])", "gallery > image"},
        {"MULTIPLE_CHOICE_IMAGE", R"("multipleChoiceImageOptions": [{"multipleChoiceImageOptionImageUrl": "late"}])", "option#0 > image"},
        {"DRAG_TO_MATCH_IMAGE", R"("dragToMatchOptions": [{"dragToMatchOptionImageUrl": "late"}])", "pair0 > picture"},
        {"IMAGE_MAP", R"("imageMapImageUrl": "late", "imageMapImageGridSize": "9x9", "imageMapValidationMode": "FULL")",
         "LessonImageMap > image"}};
    for (int index = 0; const auto& [kind, data, picture] : cases) {
        Serve(++index, QString(R"({"id": 2, "stepType": "%1", "data": {%2}})").arg(kind, data).toUtf8());
        lessons()->NextStep();
        Rest();
        EXPECT_FALSE(lessons()->CurrentStepRuntime()->IsReady()) << kind;
        // Ends the wait for the pictures: the step becomes ready without them, though it was not
        // before.
        media->GiveUpLists<Image>();
        Rest();
        ASSERT_TRUE(lessons()->CurrentStepRuntime()->IsReady()) << kind;
        // Measured while the picture is still empty, so the comparison at the end shows that its
        // room was kept from the start.
        const QSizeF room = user.Get(picture).size();
        EXPECT_EQ(user.Get(picture).property("given"), "") << kind;
        media->Arrive(Image(QImage(8, 8, QImage::Format_RGB32)));
        Rest();
        EXPECT_NE(user.Get(picture).property("given"), "") << kind;
        EXPECT_EQ(user.Get(picture).size(), room) << kind << ": nothing jumps";
    }
}

TEST_F(StepShell, ATestIsComparedOnlyWithAFirstOneThatWasFinished) {
    server.Answer(200, R"({"modules": [
        {"id": 2, "priority": 1, "moduleType": "TEST", "moduleStatus": "ACTIVE",
            "lessons": [{"id": 21, "moduleId": 2, "lessonType": "Regular", "lessonStatus": "ACTIVE"}]},
        {"id": 3, "priority": 3, "moduleType": "TEST", "moduleStatus": "ACTIVE",
            "lessons": [{"id": 31, "moduleId": 3, "lessonType": "Regular", "lessonStatus": "ACTIVE"}]}]})");
    Run<learning::CurriculumLoadDataCommand>();
    ASSERT_THAT(Heard(), testing::Contains("done"));
    const auto screens = Get<ui::IScreensController>();
    // Lesson 31 is completed in both rounds, so only the state of the earlier test, lesson 21,
    // decides.
    lessons()->UpdateAttempt({.lessonId = 31, .StartedTimes = 1, .CompletedTimes = 1});
    for (int completed : {0, 1}) {
        // Started once in both rounds: a test that was begun but has 0 completions must not lead
        // to the comparison, and with 1 it must.
        lessons()->UpdateAttempt({.lessonId = 21, .StartedTimes = 1, .CompletedTimes = completed});
        screens->Show(ui::Screens::TestComplete, {*LessonOf(31), lessons()->GetAttempt(*LessonOf(31))}, ui::Transition::NoAnimation);
        Rest();
        Press("next");
        EXPECT_EQ(screens->CheckScreenIsActive(ui::Screens::TestComparison), completed == 1);
    }
}

struct StepShellWithEmptyInputs : StepShell {
    StepShellWithEmptyInputs() {
        // This step type opens the page that holds HalfFilledView.
        Serve(1, R"({"id": 2, "stepType": "SIMPLE_INPUT", "data": {}})");
        lessons()->NextStep();
        Rest();
    }

    // Sends the event that asks the current step to go on, as when its time is over, without
    // running a timer.
    void TimeRunsOut() {
        Get<IEventDispatcher>()->Dispatch(learning::LessonEvent::StepAutoContinueRequested, lessons()->CurrentStep());
        Rest();
        Rest();
    }

    void ExpectOneAnswerAndNoQuestion() {
        EXPECT_FALSE(user.Find("Proceed to the next step?"));
        EXPECT_TRUE(lessons()->CurrentStepRuntime()->IsAnswered());
        // One heart is gone for the one wrong answer; a second answer would leave 3.
        EXPECT_EQ(Hearts(), 4);
    }
};

TEST_F(StepShellWithEmptyInputs, AsksBeforeItAnswers) {
    Press("main");
    Press("Cancel");
    EXPECT_FALSE(lessons()->CurrentStepRuntime()->IsAnswered());
    Press("main");
    Press("Confirm");
    Rest();
    ExpectOneAnswerAndNoQuestion();
}

TEST_F(StepShellWithEmptyInputs, EnterLeadsThroughTheFieldsAndOnToTheNextStep) {
    const auto inUse = [this](const char* field) { return user.Get(field).property("selected").toBool(); };
    const auto key = [this](Qt::Key pressed) {
        user.Key(pressed);
        Rest();
    };
    EXPECT_TRUE(inUse("first"));
    key(Qt::Key_A);
    Press("menu");
    // Typed while the menu is open, so it must not reach the field; Escape then closes the menu.
    key(Qt::Key_B);
    key(Qt::Key_Escape);
    EXPECT_THAT(user.Texts("first"), testing::ElementsAre("a")) << "nothing is typed behind the menu";
    EXPECT_TRUE(inUse("first")) << "as it was left";

    key(Qt::Key_Return);
    // The last argument marks the event as a repeat from a key held down. It must not count as
    // another Enter, or the question would open on the last field.
    QKeyEvent held(QEvent::KeyPress, Qt::Key_Return, Qt::NoModifier, {}, true);
    QCoreApplication::sendEvent(&window.Surface(), &held);
    Rest();
    EXPECT_TRUE(inUse("last"));
    EXPECT_FALSE(user.Find("Proceed to the next step?"));
    key(Qt::Key_Return);
    Press("Cancel");
    EXPECT_TRUE(inUse("last"));
    key(Qt::Key_Return);
    Press("Confirm");
    Rest();
    ExpectOneAnswerAndNoQuestion();

    // Queued before the Enter that now means going on, since the step has been answered.
    Serve(2);
    key(Qt::Key_Return);
    EXPECT_EQ(lessons()->CurrentVisibleStepIndex(), 2);
}

TEST_F(StepShellWithEmptyInputs, AnswersAtOnceWhenTimeRunsOutAndClosesTheQuestion) {
    Press("main");
    ASSERT_TRUE(user.Find("Proceed to the next step?"));
    TimeRunsOut();
    ExpectOneAnswerAndNoQuestion();
}

TEST_F(StepShellWithEmptyInputs, ClosesAQuestionThatWasStillOpening) {
    // Not followed by Rest, unlike in the test above, so the time runs out while the question is
    // still on its way in.
    user.Press("main");
    TimeRunsOut();
    ExpectOneAnswerAndNoQuestion();
}

TEST(LessonUtilities, ShuffleKeepsTheItemsAndReachesEveryOrder) {
    std::set<std::vector<int>> orders;
    // Three items have 6 orders. With even chances, 500 shuffles miss one of them with a chance of
    // about 6 * (5/6)^500, which is next to nothing.
    for (int i = 0; i < 500; ++i) orders.insert(LessonUtilities::Shuffle(std::vector{1, 2, 3}));
    EXPECT_EQ(orders.size(), 6u);
    EXPECT_THAT(orders, testing::Each(testing::UnorderedElementsAre(1, 2, 3)));
}

TEST_F(StepShell, StoppingInTheMiddleOfALessonLeavesNoHalfOfAScreen) {
    // The lesson is stopped with its step still on the screen, and the frames after it must add no
    // error.
    Stop();
    Frames();
    EXPECT_THAT(errors, testing::IsEmpty());
}

TEST_F(StepShell, OnItsSideOneHeaderHearsTheBackKeyAndOpensTheMenu) {
    // Two steps further, so that there are earlier screens whose headers might also listen.
    for (int index : {1, 2}) {
        Serve(index);
        lessons()->NextStep();
        Rest();
    }
    device.Change([](DeviceProfile& profile) { profile.orientation = DeviceOrientation::LandscapeLeft; });
    Rest();
    EXPECT_FALSE(user.Find("header"));
    user.Picture("step-sideways");
    user.Key(Qt::Key_Escape);
    Rest();
    // One step back from 2; a second header that heard the same key would have gone back further.
    EXPECT_EQ(lessons()->CurrentVisibleStepIndex(), 1);

    Press("sideways > menu");
    EXPECT_EQ(user.Get("LessonMenu").property("horizontal"), true);
    user.Picture("lesson-menu-sideways");
}
}
