/*
 * Checks the lesson records from JSON text to finished record and back. The first group covers
 * modules, attempts and the messages exchanged during a lesson: how names are read, what is
 * derived, which faults are reported and at which path. The second covers steps: their timer and
 * place in the lesson, the numbers of their types, and the content records that are completed or
 * refused when read.
 */
#include "records/lessons/lesson_exchange.h"
#include "records/lessons/lesson_interruption_info.h"
#include "records/lessons/lesson_step_runtime.h"
#include "records/steps/step_data.h"
#include "tests/support/fault_of.h"

namespace records {
namespace {
using testing::StartsWith;

TEST(CurriculumRecords, NamesAreReadInAnyCaseAndLessonsAreNumbered) {
    const auto module = fromJsonText<ModuleInfo>(R"({"moduleType":"single_lesson","moduleStatus":"ACTIVE","lessons":[
        {"id":8,"priority":2,"lessonType":"palace","lessonStatus":"Hidden"},
        {"id":9,"priority":1,"lessonType":"REGULAR","lessonStatus":"ACTIVE"}]})");
    EXPECT_EQ(module.ModuleType, ModuleType::SINGLE_LESSON);
    EXPECT_EQ(module.GetLesson(8)->LessonType, LessonType::Palace);
    // Lesson 9 comes second in the list and so gets the number 2, although its priority is the
    // lower one.
    EXPECT_EQ(module.GetLesson(9)->Number, 2);
    EXPECT_EQ(module.GetLesson(7), nullptr);
    EXPECT_GT(module.lessons[0].CompareTo(&module.lessons[1]), 0);
    EXPECT_EQ(module.lessons[1].CompareTo(nullptr), 1);
    // Keys come out in alphabetical order and unset members are left out. "REGULAR" was read, but
    // the name is written as the enumeration spells it, and Index and Number do not travel.
    EXPECT_EQ(toJsonText(module.lessons[1]), R"({"id":9,"lessonStatus":"ACTIVE","lessonType":"Regular","priority":1})");
}

TEST(CurriculumRecords, OneBadModuleFailsTheWholeReply) {
    // Each module has one fault, and the message has to begin with the path to it. The last case
    // gives a lesson type as the number 1, which is refused because the type is read by name.
    const std::pair<QString, const char*> cases[] = {
        {R"({"moduleType":"TEST","moduleStatus":"ACTIVE"})", "modules[0].lessons: is missing"},
        {R"({"moduleType":"TEST","lessons":[]})", "modules[0].moduleStatus: is missing"},
        {R"({"moduleType":"","moduleStatus":"ACTIVE","lessons":[]})", "modules[0].moduleType: wants one of REGULAR, SINGLE_LESSON, TEST"},
        {R"({"moduleType":"TEST","moduleStatus":"ACTIVE","lessons":[{"lessonType":1}]})", "modules[0].lessons[0].lessonType: wants one of"},
    };
    // Only the beginning is compared, as some messages go on with the known names and the text
    // received.
    for (const auto& [module, fault] : cases)
        EXPECT_THAT(faultOf<CurriculumData>(QString(R"({"modules":[%1]})").arg(module)), StartsWith(fault));
    EXPECT_EQ(faultOf<LessonStartResult>(R"({"step":{"stepType":"SCORE"}})"), "attempt: is missing");
    // Both numbers fit an int, so it is the check of amounts that has to refuse them, and it must
    // name the JSON key: maxScore, not the member scoreMax.
    for (const QString key : {"stepIndex", "stepsCount", "score", "maxScore"})
        for (const QString number : {"2147483647", "-1"})
            EXPECT_EQ(faultOf<LessonAttempt>(QString(R"({"%1":%2})").arg(key, number)),
                      key.toStdString() + ": wants a number from 0 to 100000");
}

TEST(CurriculumRecords, AnAttemptCountsInWholeNumbers) {
    auto attempt = fromJsonText<LessonAttempt>(R"({"id":1,"timeTotal":1999.9,"timeActive":999,"score":2.5,"maxScore":9.99})");
    // 1999.9 ms are 1 whole second and 999 ms none; 2.5 goes to the even neighbour 2, and 9.99 is
    // cut to 9.
    EXPECT_EQ(std::tuple(attempt.TimeTotal, attempt.TimeActive, attempt.Score, attempt.ScoreMax), std::tuple(1, 0, 2, 9));
    attempt.Update(fromJsonText<LessonAttempt>(R"({"id":2,"score":3.5,"stepIndex":4,"timeTotal":1e300})"));
    // The id and the received score stay 1 and 2.5, while Score follows the newer 3.5, whose even
    // neighbour is 4. The 1e300 milliseconds pass through the limit to int on the way.
    EXPECT_EQ(std::tuple(attempt.id, attempt.score, attempt.Score, attempt.StepIndex), std::tuple(1, 2.5, 4, 4));
}

TEST(CurriculumRecords, AnInterruptionWritesAllItsKeysAndAnAnswerOnlyWhatIsSet) {
    const auto info = LessonInterruptionInfo::FromLesson({.Id = 2}, {.StepType = LessonStepType::VIDEO}, 0);
    // moduleID and stepsCount are written although they are 0; without them the saved record would
    // not show all its keys.
    EXPECT_EQ(toJsonText(info), R"({"lessonID":2,"moduleID":0,"stepType":14,"stepsCount":0})");
    EXPECT_EQ(fromJson<LessonInterruptionInfo>(toJson(info)), info);
    // An answer of false is dropped like any unset member, so this text is the same as that of a
    // step without an answer.
    EXPECT_EQ(toJsonText(LessonStepAnswerDto{1, 2, false}), R"({"lessonId":1,"stepId":2})");
    // A list that holds 0 is kept, because the list itself is neither false nor 0.
    EXPECT_EQ(toJsonText(LessonStepAnswerDto{1, 2, toJson(std::vector{0})}), R"({"answer":[0],"lessonId":1,"stepId":2})");
}

TEST(StepRecords, AStepKnowsItsPlaceItsTimerAndItsContent) {
    const auto reply = fromJsonText<LessonStepNextResult>(
        R"({"attempt":{"stepIndex":3},"step":{"stepType":"MESSAGE","timeLimit":1,"data":{"messageTitle":"Hello"}}})");
    // The place comes from the attempt: its stepIndex of 3 is handed to the step once the reply is
    // read, which makes the step number 4.
    EXPECT_EQ(reply.step.Number, 4);
    // No behaviour is named, but there is a time limit, so running out of time costs a heart.
    EXPECT_EQ(reply.step.TimeoutBehavior, LessonStepTimeoutBehavior::DeductHeart);
    LessonStepRuntime runtime(reply.step);
    EXPECT_EQ(runtime.GetData<LessonStepDataTextInstruction>()->messageTitle, "Hello");
    EXPECT_EQ(runtime.SecondsLeft(), 1);
    runtime.DecrementSecondsLeft();
    // The one second is already gone, so this call must leave the count at 0.
    runtime.DecrementSecondsLeft();
    EXPECT_EQ(runtime.SecondsLeft(), 0);

    const auto score = fromJsonText<LessonStep>(R"({"stepType":"SCORE","timeoutBehavior":" "})");
    // A name of blanks counts as no name, and without a timer that means None.
    EXPECT_EQ(score.TimeoutBehavior, LessonStepTimeoutBehavior::None);
    EXPECT_EQ(score.DataRaw(), "null");
    // Missing content gives an empty optional here and no exception, unlike visitStepData in the
    // last test.
    EXPECT_FALSE(LessonStepRuntime(score).GetData<LessonStepDataTextInstruction>());

    EXPECT_EQ(fromJsonText<LessonStep>(R"({"stepType":"DATE","timeoutBehavior":"autocontinue"})").TimeoutBehavior,
              LessonStepTimeoutBehavior::AutoContinue);
    EXPECT_THAT(faultOf<LessonStep>(R"({"stepType":"DATE","timeoutBehavior":"stop"})"), StartsWith("timeoutBehavior: wants one of"));
}

// An interruption is kept on the device with its step type as a number, so a value inserted in the
// middle would change the meaning of records already saved.
TEST(StepRecords, TheTypesKeepTheirNumbers) {
    std::vector<int> info;
    for (int type = 0; type <= 30; ++type)
        if (LessonStep{.StepType = LessonStepType(type)}.IsInfoStep()) info.push_back(type);
    EXPECT_THAT(info, testing::ElementsAre(6, 7, 8, 14, 15, 16, 17, 18, 19, 20, 22));
    EXPECT_EQ(int(LessonStepType::MEMORY_PALACE), 30);
}

TEST(StepRecords, ContentIsCompletedAfterReading) {
    EXPECT_EQ(fromJsonText<LessonStepDataDate>(R"({"dateMode":"MONTH_DATE"})").Mode, DateStepMode::MonthDay);
    // The date mode heeds letter case, unlike the names of enumerations: the lower-case spelling
    // is not recognised and ends up as MonthDayYear.
    EXPECT_EQ(fromJsonText<LessonStepDataDate>(R"({"dateMode":"month_date"})").Mode, DateStepMode::MonthDayYear);
    EXPECT_EQ(fromJsonText<ReorderInputData>(R"({"reorderInputOrderMode":"ANY"})").OrderMode, ReorderInputOrderMode::Any);
    // An empty videoUrl still counts as given, so the other URL is not used.
    EXPECT_EQ(fromJsonText<LessonStepDataVideo>(R"({"videoUrl":"","youtubeVideoUrl":"other"})").VideoIDOrUrl(), "");

    const auto input = fromJsonText<LessonStepDataSimpleInput>(
        R"({"simpleInputValidationMode":"FULL_STRING_LIGHT","simpleInputRepresentationMode":"text","simpleInputQuestionImageUrl":""})");
    // The JSON names no question mode. It comes out as IMAGE because the image URL is present,
    // even though it is empty.
    EXPECT_EQ(input.QuestionMode, SimpleInputQuestionMode::IMAGE);

    const auto map =
        fromJsonText<LessonStepDataGeography>(R"({"geographyItemType":"CITY","geographyRegionOptions":["North and Central America"]})");
    // The region arrives as a readable text with spaces and is matched to its enumerator.
    EXPECT_THAT(map.Regions, testing::ElementsAre(Region::NORTH_AND_CENTRAL_AMERICA));

    const auto cards =
        fromJsonText<LessonStepDataPlayingCards>(R"({"playingCardsRecallPhaseMode":"ALL","playingCardsMemorizingPhaseMode":"TIMER",
        "playingCardsMemorizingPhaseModeInterval":"0","playingCardsCountUpTimer":" True "})");
    // An interval of "0" is raised to 1, and " True " counts as true in spite of its blanks and
    // its capital.
    EXPECT_EQ(std::tuple(cards.Interval, cards.HasTimer(), cards.HasCountUpTimer), std::tuple(1, true, true));

    const auto picture = fromJsonText<LessonStepDataImageMap>(R"({"imageMapValidationMode":"FULL","imageMapImageGridSize":"25x25",
        "imageMapAllObjectsOptions":[{"imageMapAllObjectsOptionCells":"0;1, 2;3"}]})");
    EXPECT_EQ(picture.GridSize, 25);
    // Commas separate the cells and a semicolon the two coordinates of each, so "0;1, 2;3" gives
    // the points (0, 1) and (2, 3).
    EXPECT_EQ(picture.Options[0].Cells, (std::vector<QPoint>{{0, 1}, {2, 3}}));

    const auto palace = fromJsonText<LessonStepDataMemoryPalace>(
        R"({"memoryPalaceName":"Cottage","memoryPalaceGameMode":"INTRO_TUTORIAL","memoryPalaceLoadingMessage":""})");
    // The alias is the palace's name in lower case.
    EXPECT_EQ(palace.PalaceAlias, "cottage");
    // An empty loading message is replaced by a standard text.
    EXPECT_TRUE(palace.LoadingMessage.startsWith("Memory palaces have helped"));
}

TEST(StepRecords, ContentThatNoScreenCouldShowFails) {
    // Each content is refused for one reason, with the path starting at data. In "1;2, 3", for
    // instance, the second cell has only one coordinate, and "soon" is no number for the interval.
    const std::tuple<LessonStepType, const char*, const char*> cases[] = {
        {LessonStepType::MESSAGE, "null", "data: wants an object"},
        {LessonStepType::ADDRESS, R"({"addressFormat":"CITY_US_STATE_ZIP"})", "data.addressValidationMode: is missing"},
        {LessonStepType::GEOGRAPHY, R"({"geographyItemType":"City"})", "data.geographyRegionOptions: is missing"},
        {LessonStepType::GEOGRAPHY, R"({"geographyItemType":"City","geographyRegionOptions":["Mars"]})",
         "data.geographyRegionOptions: wants"},
        {LessonStepType::IMAGE_MAP, R"({"imageMapValidationMode":"FULL","imageMapImageGridSize":"4x4"})",
         "data.imageMapImageGridSize: wants"},
        {LessonStepType::IMAGE_MAP,
         R"({"imageMapValidationMode":"FULL","imageMapAnswersObjectsOptions":[{"imageMapAnswersObjectsOptionCells":"1;2, 3"}]})",
         "data.imageMapAnswersObjectsOptions[0].imageMapAnswersObjectsOptionCells: wants cells"},
        {LessonStepType::PLAYING_CARDS,
         R"({"playingCardsRecallPhaseMode":"ALL","playingCardsMemorizingPhaseMode":"MANUAL","playingCardsMemorizingPhaseModeInterval":"soon"})",
         "data.playingCardsMemorizingPhaseModeInterval: wants a whole number"},
    };
    for (const auto& [type, data, fault] : cases) {
        const LessonStep step{.StepType = type, .data = parseJson(data)};
        // The visitor does nothing, so the exception has to come from reading the content.
        EXPECT_THAT([&] { visitStepData(step, [](const auto&) {}); }, testing::ThrowsMessage<RecordException>(StartsWith(fault)));
    }
}
}
}
