#include <QJsonArray>
#include "records/steps/misspelling_distance.h"
#include "records/steps/ordering_and_numbers.h"
#include "tests/support/journey_lessons.h"

namespace {
using namespace std::chrono_literals;
using enum records::LessonStepType;

const QList<int> fullestSteps{40111, 200305, 20213, 30507, 30703, 100705, 210204};

const std::vector<ContentLesson>& course() {
    static const auto lessons = readContentLessons(QUORVIA_CONTENT);
    return lessons;
}

bool isIntroduction(const ContentLesson& lesson) { return lesson.info.LessonType == records::LessonType::Palace; }

bool endsItsModule(const ContentLesson& lesson) { return &lesson == &course().back() || (&lesson + 1)->card != lesson.card; }

struct TheWholeCourse : LessonJourney {
    TheWholeCourse() : LessonJourney(QUORVIA_CONTENT) {}

    int Loci() { return Text("lociCounter").toInt(); }

    void ExpectClosed(const ContentLesson& later) {
        PressLesson(later);
        ASSERT_FALSE(IsOnAStep()) << later.info.UserTitle.toStdString() << " opens too early";
        Back();
    }

    void Take(const ContentLesson& today) {
        PressLesson(today);
        WaitFor("header > steps");
        Settle();
        QMap<int, QJsonValue> given;
        int maxScore = 0;
        for (const auto& step : today.steps) {
            ASSERT_EQ(Text("header > steps"), QString("Step %1/%2").arg(given.size() + 1).arg(today.steps.size()));
            if (Sees("header > hearts")) { ASSERT_EQ(Text("header > hearts"), "5") << "before step " << step.Id; }
            if (fullestSteps.contains(step.Id)) Pictures("course-step-" + QString::number(step.Id));
            given[step.Id] = PlayStep().answer;
            if (step.StepType == MEMORY_PALACE) SetFrameRate(10);
            maxScore += step.maxScore;
        }
        PlayToTheEnd();
        const auto stored = server.Accounts().first().attempts.value(today.info.Id);
        EXPECT_EQ(stored.answers, given);
        EXPECT_EQ(stored.score, maxScore);
        EXPECT_EQ(stored.completedTimes, 1);
        LeaveResult();
    }
};

TEST_F(TheWholeCourse, ALessonADayLeadsToTheEndAndPaysForTheTownHouse) {
    StartAsGuest();
    SetFrameRate(10);
    int days = 0;
    for (const auto& today : course()) {
        SCOPED_TRACE(today.info.UserTitle.toStdString());
        if (days++ > 0) Pass(24h);
        ReachLessonsList();
        // Tests and introduction hold nobody up.
        if (endsItsModule(today) && !today.IsTest() && !isIntroduction(today)) {
            ASSERT_NO_FATAL_FAILURE(ExpectClosed(*std::find_if_not(&today + 1, &course().back(), isIntroduction)));
        }
        const int loci = Loci();
        ASSERT_NO_FATAL_FAILURE(Take(today));
        EXPECT_GE(Loci(), loci + today.info.LociBonus) << "on some days the streak pays too";
        EXPECT_EQ(Text("streakCounter").toInt(), days);
    }

    Press("buttonMindPalaces");
    Press("The town house");
    for (int room = 1; room < 5; ++room) {
        Press(QString("roomCard#%1 > buy").arg(room));
        Press("unlock");
        Back();
    }
    EXPECT_TRUE(Sees("50/50"));
}

// tools/make_tour_pictures cuts the guided tour's pictures from these.
TEST_F(TheWholeCourse, ANewGuestFindsWhatTheTourShows) {
    StartAsGuest();
    SetFrameRate(10);
    EXPECT_TRUE(Sees(course()[1].info.UserTitle));
    Pictures("course");
    Press("buttonTransfer");
    WaitFor("Start Transfer");
    Settle();
    Pictures("course-re-recall");
    Press("buttonMindPalaces");
    WaitFor("Your first palace");
    Settle();
    Pictures("course-palaces");
}

TEST(TheWholeCourseRules, LessonsLookBackSpareTheHeartsAndEndInRecall) {
    EXPECT_GE(course().size(), 30);
    for (const auto& lesson : course()) {
        SCOPED_TRACE(lesson.info.UserTitle.toStdString());
        if (isIntroduction(lesson)) continue;
        std::vector<records::LessonStep> atStake;
        std::ranges::copy_if(lesson.steps, std::back_inserter(atStake), [](const auto& step) { return step.maxScore && !step.InLiteMode; });
        EXPECT_LT(atStake.size(), 5);
        if (!lesson.IsTest() && &lesson != &course()[1]) { EXPECT_GT(lesson.steps.front().maxScore, 0) << "opens with no question"; }
        if (!endsItsModule(lesson)) continue;
        ASSERT_FALSE(atStake.empty());
        EXPECT_THAT(atStake.back().StepType, testing::AnyOf(REORDER_INPUT, NUMBER_ADVANCED, PLAYING_CARDS));
    }
}

QStringList wordsOf(const records::LessonStep& list) {
    QStringList words;
    for (const auto& option : records::fromJson<records::ReorderInputData>(list.data).options)
        words << option.text.section(',', 0, 0).toLower();
    return words;
}

TEST(TheWholeCourseRules, NoWordOfAListPassesForAnother) {
    for (const auto& lesson : course()) {
        for (const auto& step : lesson.steps) {
            if (step.StepType != REORDER_INPUT) continue;
            const auto words = wordsOf(step);
            for (const auto& word : words) {
                const auto passes = [&](const QString& typed) { return records::MisspellingDistance::IsStringsEqual(typed, word); };
                EXPECT_EQ(std::ranges::count_if(words, passes), 1) << word.toStdString() << " in step " << step.Id;
            }
        }
    }
}

TEST(TheWholeCourseRules, TheThreeTestsAreAlikeButForTheirWords) {
    QSet<QString> allWords;
    QSet<QList<int>> shapes; // the two times, then the words' lengths
    for (const auto& test : course()) {
        if (!test.IsTest()) continue;
        const auto &learning = test.steps.at(1), &recall = test.steps.at(2);
        EXPECT_TRUE(learning.HasTimer() && recall.HasTimer());
        EXPECT_EQ(recall.maxScore, 20);
        QList<int> lengths;
        for (const auto& word : wordsOf(recall)) {
            allWords << word;
            lengths << int(word.size());
        }
        std::ranges::sort(lengths);
        EXPECT_GE(lengths.first(), 6);
        shapes << QList{learning.TimeLimit, recall.TimeLimit} + lengths;
    }
    EXPECT_EQ(allWords.size(), 60);
    EXPECT_EQ(shapes.size(), 1);
}
}
