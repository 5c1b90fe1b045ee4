/*
 * Plays the whole course through the app as one guest, a lesson a day, and holds the stored
 * attempts, the loci, the streak and the price of the town house against the lessons' data. A
 * second journey takes pictures of a new guest's screens. The tests named Rules open no app: they
 * read the same lessons and check what the authors of the content must keep to, such as the hearts
 * at stake, questions about older lessons, and wording. All of them rest on course(), whose order
 * counts, because neighbours and distances between lessons are compared.
 */
#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QRegularExpression>
#include "records/config/config.h"
#include "records/steps/cards_and_maps.h"
#include "records/steps/misspelling_distance.h"
#include "records/steps/ordering_and_numbers.h"
#include "records/steps/reading_and_choices.h"
#include "records/steps/typed_answers.h"
#include "tests/support/journey_lessons.h"

namespace {
using namespace std::chrono_literals;
using enum records::LessonStepType;

// Take() saves a picture of each of these steps before it is answered. An id that is no longer in
// the course is passed over in silence, so a renumbered step loses its picture without a failure.
const QList<int> fullestSteps{40109, 40131, 200305, 20213, 30630, 30703, 30804, 70304, 70403, 100832, 210334, 210504};

// Only the rule about hearts, openings and endings passes over these lessons; the journeys and the
// other rules include them.
bool isIntroduction(const ContentLesson& lesson) { return lesson.info.LessonType == records::LessonType::Palace; }

// Goes by address, so the lesson must be an element of course() itself; for a copy the answer
// would be meaningless. The test for the last element comes first because it has no neighbour to
// read. With cards A, A, B the second and the third lesson end their modules.
bool endsItsModule(const ContentLesson& lesson) { return &lesson == &course().back() || (&lesson + 1)->card != lesson.card; }

// The first of those that open once this module is finished, if any.
const ContentLesson* openedBy(int moduleId) {
    // The search follows the order of the course, so of two lessons waiting for the same module
    // the earlier one is returned. The pointer leads into course() and can be given to
    // PressLesson() like any other lesson.
    const auto found = std::ranges::find_if(course(), [=](const auto& lesson) { return lesson.modulesToFinish.contains(moduleId); });
    return found == course().end() ? nullptr : &*found;
}

// Each test starts from the course's own content, not from lessons made up for the test.
struct TheWholeCourse : LessonJourney {
    TheWholeCourse() : LessonJourney(QUORVIA_CONTENT) {}

    // toInt() yields 0 for anything but a plain whole number, so a counter with other characters
    // in it would read as no loci at all.
    int Loci() { return Text("lociCounter").toInt(); }

    // Needs the lessons list on the screen. Touching a closed lesson must not lead to a step, and
    // Back() then leaves whatever the touch did open. An ASSERT leaves only this method, which is
    // why the test wraps the call in ASSERT_NO_FATAL_FAILURE.
    void ExpectClosed(const ContentLesson& later) {
        PressLesson(later);
        ASSERT_FALSE(IsOnAStep()) << later.info.UserTitle.toStdString() << " opens too early";
        Back();
    }

    // Plays one lesson from the list to its result and compares what the server has stored with
    // what was answered on the way. The expected score is the sum of every step's maxScore, so the
    // attempt must be faultless.
    void Take(const ContentLesson& today) {
        PressLesson(today);
        WaitFor("header > steps");
        Settle();
        QMap<int, QJsonValue> given;
        int maxScore = 0;
        for (const auto& step : today.steps) {
            // The step's number is derived from the answers gathered so far: after three of them
            // the header must say Step 4. That holds only while ids are unique within a lesson,
            // since a repeated id would overwrite its entry and leave the count behind.
            ASSERT_EQ(Text("header > steps"), QString("Step %1/%2").arg(given.size() + 1).arg(today.steps.size()));
            // Not every step shows the hearts. Where they are shown all five must still be there,
            // so no earlier step may have taken one for a right answer.
            if (Sees("header > hearts")) { ASSERT_EQ(Text("header > hearts"), "5") << "before step " << step.Id; }
            // The extent is how far the page can still be scrolled; a little is tolerated, and
            // anything above 36 counts as text out of sight.
            if (step.StepType == MESSAGE) { EXPECT_LE(Property("scroll", "extent").toDouble(), 36) << "step " << step.Id << " is cut off"; }
            if (fullestSteps.contains(step.Id)) Pictures("course-step-" + QString::number(step.Id));
            given[step.Id] = PlayStep().answer;
            // Sets the journey's own rate again, so that the steps after a palace run at 10
            // whatever that step has left behind.
            if (step.StepType == MEMORY_PALACE) SetFrameRate(10);
            maxScore += step.maxScore;
        }
        PlayToTheEnd();
        // Read only after PlayToTheEnd(). If the attempt has not arrived, value() returns an empty
        // one and the three comparisons below report it, rather than the test crashing.
        const auto stored = server.Accounts().first().attempts.value(today.info.Id);
        EXPECT_EQ(stored.answers, given);
        EXPECT_EQ(stored.score, maxScore);
        EXPECT_EQ(stored.completedTimes, 1);
        LeaveResult();
    }
};

// One guest lives through all lessons in order. The check for a closed lesson, the lesson itself
// and the counters follow each other every day, and the shopping at the end can use only what the
// days have brought in.
TEST_F(TheWholeCourse, ALessonADayLeadsToTheEndAndPaysForTheTownHouse) {
    StartAsGuest();
    SetFrameRate(10);
    int days = 0;
    for (const auto& today : course()) {
        SCOPED_TRACE(today.info.UserTitle.toStdString());
        // No time passes before the first lesson. Afterwards exactly one day lies between two
        // lessons, which is what lets the streak equal the number of days played.
        if (days++ > 0) Pass(24h);
        ReachLessonsList();
        // Tried just before the last lesson of a module, the latest moment at which its successor
        // must still be closed. An earlier try would not notice a lesson that opens one step too
        // soon.
        if (const auto* later = openedBy(today.info.ModuleId); later && endsItsModule(today)) {
            ASSERT_NO_FATAL_FAILURE(ExpectClosed(*later));
        }
        // Read after the look at the closed lesson and right before playing, so that the
        // difference belongs to today's lesson alone.
        const int loci = Loci();
        ASSERT_NO_FATAL_FAILURE(Take(today));
        EXPECT_GE(Loci(), loci + today.info.LociBonus) << "on some days the streak pays too";
        EXPECT_EQ(Text("streakCounter").toInt(), days);
    }

    Press("buttonMindPalaces");
    Press("The town house");
    // Card 0 has no purchase here; the four after it are bought in turn, and each needs Back()
    // before the next card can be touched.
    for (int room = 1; room < 5; ++room) {
        Press(QString("roomCard#%1 > buy").arg(room));
        Press("unlock");
        Back();
    }
    // The count is full only when all four purchases went through, so this line also proves that
    // the course pays enough.
    EXPECT_TRUE(Sees("50/50"));
}

// tools/make_tour_pictures cuts the guided tour's pictures from these.
TEST_F(TheWholeCourse, ANewGuestFindsWhatTheTourShows) {
    StartAsGuest();
    SetFrameRate(10);
    // Index 1 is the second lesson: its title has to be visible to a guest who has not finished
    // anything yet.
    EXPECT_TRUE(Sees(course()[1].info.UserTitle));
    Pictures("course");
    Press("buttonTransfer");
    // Waiting for a text of the new screen and then settling keeps the picture from showing the
    // old screen or a half-finished transition.
    WaitFor("Start Transfer");
    Settle();
    Pictures("course-re-recall");
    Press("buttonMindPalaces");
    WaitFor("Your first palace");
    Settle();
    Pictures("course-palaces");
}

// What a learner loses who gets all of it wrong.
int heartsAtStake(const records::LessonStep& step) {
    // This return has to come before the expectation below: a map, a palace or flash cards without
    // a score, or in lite mode, cost nothing and are welcome in any lesson.
    if (!step.maxScore || step.InLiteMode) return 0;
    // A map or a palace takes a heart for every mistake, and flash cards one for being honest.
    EXPECT_THAT(step.StepType, testing::Not(testing::AnyOf(GEOGRAPHY, IMAGE_MAP, MEMORY_PALACE, FLASH_CARDS))) << "step " << step.Id;
    // One heart for the wrong answer and another when the clock runs out first. A timeout behavior
    // on a step without a timer adds nothing.
    return step.HasTimer() && step.TimeoutBehavior == records::LessonStepTimeoutBehavior::DeductHeart ? 2 : 1;
}

// Adds up the worst case of each lesson and looks at how it opens and ends. Introductions are left
// out altogether, and tests only have to cost nothing.
TEST(TheWholeCourseRules, LessonsLookBackSpareTheHeartsAndEndInRecall) {
    EXPECT_GE(course().size(), 30);
    for (const auto& lesson : course()) {
        SCOPED_TRACE(lesson.info.UserTitle.toStdString());
        if (isIntroduction(lesson)) continue;
        int hearts = 0;
        // Stays empty when no step costs a heart. The matcher at the end then fails, so a lesson
        // that closes a module must put something at stake.
        std::optional<records::LessonStepType> lastAtStake;
        for (const auto& step : lesson.steps) {
            const int lost = heartsAtStake(step);
            hearts += lost;
            if (lost) lastAtStake = step.StepType;
        }
        // Someone who gets everything wrong must keep one of the five hearts. Two timed questions
        // at 2 each make 4 and pass; one plain question more makes 5 and fails.
        EXPECT_LT(hearts, 5);
        if (lesson.IsTest()) {
            EXPECT_EQ(hearts, 0) << "nobody pays for where they stand";
            continue;
        }
        // The second lesson of the course is the one exception, recognised by its address. Every
        // other lesson that gets this far must have a scored first step, which also means that it
        // must have steps.
        if (&lesson != &course()[1]) { EXPECT_GT(lesson.steps.front().maxScore, 0) << "opens with no question"; }
        if (!endsItsModule(lesson)) continue;
        EXPECT_THAT(lastAtStake, testing::Optional(testing::AnyOf(REORDER_INPUT, NUMBER_ADVANCED, PLAYING_CARDS)));
    }
}

// Returns copies in the order of the course. For a type that does not occur the list is empty, and
// a test that loops over it passes without having checked anything.
std::vector<records::LessonStep> stepsOf(records::LessonStepType type) {
    std::vector<records::LessonStep> steps;
    for (const auto& lesson : course())
        std::ranges::copy_if(lesson.steps, std::back_inserter(steps), [&](const auto& step) { return step.StepType == type; });
    return steps;
}

// The step's data is wrapped in an array because a JSON document cannot hold a bare value. The
// result includes the keys, so searches also meet field names, and a line break inside a string
// appears as a backslash and an n.
QString textOf(const records::LessonStep& step) { return QString::fromUtf8(QJsonDocument(QJsonArray{step.data}).toJson()); }

// The order counts: the question worth 5 or more must come after the first list of words. Without
// such a list the search ends at steps.end(), the remaining range is empty and the answer is
// false.
bool asksForWords(const ContentLesson& lesson) {
    const auto list = std::ranges::find_if(
        lesson.steps, [](const auto& step) { return step.StepType == WORDS_LIST || step.StepType == RANDOM_WORDS_TEXT; });
    return std::any_of(list, lesson.steps.end(), [](const auto& step) { return step.StepType == REORDER_INPUT && step.maxScore >= 5; });
}

// Keeps two counts along the course: the lessons since words were last asked for, and whether a
// timed list has come since the last test.
TEST(TheWholeCourseRules, ListsOfWordsComeBackAndAreMeasuredAfterPractice) {
    int without = 0;
    bool hasPractised = true; // the first test asks where people start from
    for (const auto& lesson : course()) {
        SCOPED_TRACE(lesson.info.UserTitle.toStdString());
        // A lesson with a list sets the count back to 0. Seven lessons without one may follow; the
        // eighth fails, and so does each one after it until a list comes.
        without = asksForWords(lesson) ? 0 : without + 1;
        EXPECT_LE(without, 7) << "lessons in a row without a list";
        const auto isAgainstTheClock = [](const auto& step) { return step.StepType == WORDS_LIST && step.HasTimer(); };
        if (lesson.IsTest()) {
            // Reads the flag and clears it in one go, so every further test needs practice of its
            // own. A timed list inside the test does not count, because the other branch is not
            // reached for it.
            EXPECT_TRUE(std::exchange(hasPractised, false)) << "nobody has practised against the clock";
        } else if (std::ranges::any_of(lesson.steps, isAgainstTheClock)) {
            hasPractised = true;
        }
    }
}

// What a question wants to hear, as it also stands where the learner has met it.
QStringList answersOf(const records::LessonStep& step) {
    QStringList answers;
    // A type without an answer that could be looked up gives an empty list. Callers must check for
    // that, because hasMet() says yes to an empty list.
    switch (step.StepType) {
        case REORDER_INPUT:
            // Only the words before the first comma count, without a leading article: "the lamp,
            // by the door" becomes "lamp". The pattern minds the case, so "The lamp" would keep
            // its article.
            for (const auto& option : records::fromJson<records::ReorderInputData>(step.data).options)
                answers << option.text.section(',', 0, 0).remove(QRegularExpression("^the "));
            return answers;
        case GEOGRAPHY:
            for (const auto& country : records::fromJson<records::LessonStepDataGeography>(step.data).Countries) answers << country.name;
            return answers;
        case DRAG_TO_MATCH_IMAGE:
            for (const auto& pair : records::fromJson<records::LessonStepDataDragToMatch>(step.data).dragToMatchOptions)
                answers << pair.dragToMatchOptionTitle;
            return answers;
        case ADDRESS:
            return {step.data["addressStreetName"].toString(), step.data["addressCity"].toString()};
        default:
            // Only strings are taken. A field that is missing or holds a JSON number adds nothing.
            for (const auto* key : {"simpleInputAnswer", "numberAnswer", "numberAdvancedAnswer", "dateAnswer"})
                if (step.data[QLatin1String(key)].isString()) answers << step.data[QLatin1String(key)].toString();
            return answers;
    }
}

// Each thing must occur somewhere in the lesson, though not all in the same step. The word
// boundaries keep "art" from being found in "start", and escaping lets an answer contain dots or
// brackets.
bool hasMet(const ContentLesson& lesson, const QStringList& things) {
    return std::ranges::all_of(things, [&](const QString& thing) {
        const QRegularExpression word("\\b" + QRegularExpression::escape(thing) + "\\b", QRegularExpression::CaseInsensitiveOption);
        return std::ranges::any_of(lesson.steps, [&](const auto& step) { return textOf(step).contains(word); });
    });
}

// From lesson 201 on, each lesson that is no test must open with at least one lite mode question
// whose whole answer already occurred in a single lesson seven or more places earlier.
TEST(TheWholeCourseRules, LookingBackReachesSevenLessonsBack) {
    const auto first = std::ranges::find(course(), 201, [](const auto& lesson) { return lesson.info.Id; });
    ASSERT_NE(first, course().end());
    // At least six lessons must stand before the first one, since the range below ends six places
    // back.
    for (auto lesson = first; lesson != course().end(); ++lesson) {
        if (lesson->IsTest()) continue;
        // The questions that open it.
        const auto end = std::ranges::find_if(lesson->steps, [](const auto& step) { return step.IsInfoStep(); });
        // The end of the range is itself excluded, so lesson - 6 makes the seventh lesson back the
        // nearest one that counts. For the lesson at index 20 the indices 0 to 13 are searched.
        const bool reachesBack = std::any_of(lesson->steps.begin(), end, [&](const auto& question) {
            const auto answers = answersOf(question);
            return question.InLiteMode && !answers.isEmpty() &&
                   std::any_of(course().begin(), lesson - 6, [&](const auto& earlier) { return hasMet(earlier, answers); });
        });
        EXPECT_TRUE(reachesBack) << lesson->info.UserTitle.toStdString();
    }
}

// Learners take lessons at their own pace, so no step may mention how long ago something was. The
// word boundary belongs to the last alternative alone: "two days on" is caught while "two days
// only" passes. Comparing the captured text with an empty one makes a failure show the phrase.
TEST(TheWholeCourseRules, NoTextKnowsHowMuchTimeHasPassed) {
    const QRegularExpression claim(R"(yesterday|overnight|(all|last) night|night’s sleep|tomorrow we|(day|week)s? (ago|old|on)\b)",
                                   QRegularExpression::CaseInsensitiveOption);
    for (const auto& lesson : course())
        for (const auto& step : lesson.steps) EXPECT_EQ(claim.match(textOf(step)).captured(), "") << "step " << step.Id;
}

TEST(TheWholeCourseRules, StepsSayWhatTheScreenDoesNotShow) {
    // The position in this list is the number itself, with "no" standing for 0. Three pages demand
    // the words "three pages" in the prompt; above twelve the lookup gives "?", which calls for a
    // longer list here.
    const auto numbers = QString("no one two three four five six seven eight nine ten eleven twelve").split(' ');
    for (const auto& step : stepsOf(GALLERY)) {
        const auto gallery = records::fromJson<records::LessonStepDataImageGallery>(step.data);
        const auto pages = qsizetype(gallery.galleryOptions.size());
        EXPECT_TRUE(pages == 1 || gallery.galleryPrompt.contains(numbers.value(pages, "?") + " pages")) << "step " << step.Id;
    }
    // The dot does not cross lines, and the indented JSON gives each field its own line, so both
    // words must stand in the same text and in this order.
    for (const auto type : {DRAG_TO_MATCH_IMAGE, DRAG_TO_MATCH_TEXT, REORDER_TEXT})
        for (const auto& step : stepsOf(type))
            EXPECT_TRUE(textOf(step).contains(QRegularExpression("[Hh]old .* drag "))) << "step " << step.Id;
    for (const auto& step : stepsOf(REORDER_TEXT))
        EXPECT_LE(records::fromJson<records::LessonStepDataReorder>(step.data).reorderTextOptions.size(), 8) << "lines on a page";
}

// The things by which a learner finds the places again.
TEST(TheWholeCourseRules, LessonsNameWhatStandsInARoom) {
    QFile file(QUORVIA_CONTENT "/configuration.json");
    ASSERT_TRUE(file.open(QFile::ReadOnly));
    // Rooms are found by their titles in small letters. Should two palaces share a title, the
    // later room replaces the earlier one.
    QMap<QString, std::vector<records::MemoryPalaceItem>> itemsIn;
    for (const auto& palace : records::fromJsonText<records::Config>(file.readAll()).MemoryPalaces.Palaces)
        for (const auto& room : palace.Rooms) itemsIn[room.Title.toLower()] = room.Items;

    int lists = 0;
    for (const auto& lesson : course())
        for (const auto& step : lesson.steps) {
            SCOPED_TRACE("step " + std::to_string(step.Id));
            // Takes a bold name, a colon and then words, blanks and commas up to the first other
            // character. From "<b>Hall</b>: lamp, chair." it captures "Hall" and "lamp, chair".
            static const QRegularExpression list("<b>([\\w ]+)</b>: ([\\w ,]+)");
            for (const auto& room : list.globalMatch(step.data["messageText"].toString())) {
                QStringList things;
                for (const auto& item : itemsIn.value(room.captured(1).toLower())) things << item.Title.toLower();
                // Bold text that names no room, or a room without items, is no list to compare.
                // For the others the order and the small letters must agree with the configuration
                // too.
                if (things.isEmpty()) continue;
                EXPECT_EQ(room.captured(2), things.join(", "));
                ++lists;
            }
            if (step.StepType != GALLERY) continue;
            const auto gallery = records::fromJson<records::LessonStepDataImageGallery>(step.data);
            int page = 0; // behind a view of the room
            // The room's name is the prompt up to the colon: "The hall: three pages" gives "hall".
            // Small letters come first, so that a capital article is removed as well. A prompt
            // that names no known room yields no items and is passed over.
            for (const auto& item : itemsIn.value(gallery.galleryPrompt.section(':', 0, 0).toLower().remove("the "))) {
                // Counting up before the lookup skips page 0, so the first item is expected on
                // page 1 under a title such as "1. The lamp,".
                const auto& shown = gallery.galleryOptions.at(++page);
                EXPECT_TRUE(shown.galleryOptionTitle.startsWith(QString("%1. The %2,").arg(page).arg(item.Title.toLower())));
                EXPECT_EQ(shown.galleryOptionImageUrl, item.IconUrl);
                ++lists;
            }
        }
    // Everything above is skipped when names do not match. This keeps the test from passing after
    // a change of wording that left nothing to compare.
    EXPECT_GT(lists, 0);
}

// Otherwise a learner could pick the right option by its length. A tie is allowed: 24 letters
// against wrong ones of 18 and 24 pass. A step without any wrong option fails, since its longest
// wrong one stays at 0.
TEST(TheWholeCourseRules, TheRightOptionIsNeverTheLongest) {
    for (const auto& step : stepsOf(MULTIPLE_CHOICE_TEXT)) {
        qsizetype right = 0, wrong = 0;
        for (const auto& option : records::fromJson<records::LessonStepDataMultipleChoice>(step.data).multipleChoiceTextOptions) {
            // A reference, so the maximum goes into whichever of the two lengths the option
            // belongs to.
            auto& longest = option.multipleChoiceTextOptionIsCorrect ? right : wrong;
            longest = std::max(longest, option.multipleChoiceTextOptionText.size());
        }
        EXPECT_LE(right, wrong) << "step " << step.Id;
    }
}

// Whether the learner could go back to this step to read something up. A timer is an info step
// with nothing to read; a geography step counts only in its learning mode, and a missing field
// reads as false.
bool showsSomething(const records::LessonStep& step) {
    return (step.IsInfoStep() && step.StepType != TIMER) || step.StepType == COLLECTION_IMAGE ||
           step.data["geographyLearningMode"].toBool();
}

// Back stops at a question whose clock has not run out.
TEST(TheWholeCourseRules, WhatCostsAHeartCannotBeLookedUp) {
    for (const auto& lesson : course()) {
        // True while a page with something to read can be reached by going back. Each lesson
        // starts with nothing to read behind it.
        bool isBookOpen = false;
        for (const auto& step : lesson.steps) {
            if (showsSomething(step)) isBookOpen = true;
            // Comes after the line above on purpose: a scored step with a timer shuts off the
            // pages before it, even if it shows something itself.
            if (step.maxScore && step.HasTimer()) isBookOpen = false;
            const bool showsItsOwn = step.StepType == PLAYING_CARDS || step.StepType == MEMORY_PALACE;
            // The order matters here. heartsAtStake() reports a failure for a scored palace, so it
            // is asked last and not at all for the two types that show their own material.
            EXPECT_TRUE(!isBookOpen || showsItsOwn || !heartsAtStake(step)) << "step " << step.Id << " has no time limit";
        }
    }
}

TEST(TheWholeCourseRules, AGapInAListCostsNothing) {
    for (const auto& lesson : course()) {
        for (const auto& step : lesson.steps) {
            // Lite mode questions are left out, except in a test, where the lists must keep to the
            // rule as well.
            if (step.StepType != REORDER_INPUT || (step.InLiteMode && !lesson.IsTest())) continue;
            const auto list = records::fromJson<records::ReorderInputData>(step.data);
            // Judges an answer with every field left blank. In a list of five or more none of the
            // blanks may count as -1, while in a shorter one each does: four options give 4,
            // twelve give 0.
            const auto nothing = records::judgeReorderInput(list, QStringList(qsizetype(list.options.size())));
            EXPECT_EQ(std::ranges::count(nothing, -1), list.options.size() < 5 ? std::ssize(list.options) : 0) << "step " << step.Id;
        }
    }
}

TEST(TheWholeCourseRules, ANamePassesInSmallLettersAndItsCueDoesNot) {
    // Small letters must be accepted, and the answer shown afterwards must contain the name. No
    // other word of the step may pass, so that nobody scores by copying the cue.
    for (const auto& step : stepsOf(SIMPLE_INPUT)) {
        const auto input = records::fromJson<records::LessonStepDataSimpleInput>(step.data);
        const auto answer = input.simpleInputAnswer.toLower();
        EXPECT_TRUE(records::judgeSimpleInput(input, answer)) << "step " << step.Id;
        EXPECT_FALSE(records::numberIn(answer)) << "step " << step.Id << " would refuse a blank between the digits";
        EXPECT_TRUE(input.simpleInputAnswerText.toLower().contains(answer)) << "step " << step.Id << " may have been answered with a slip";
        // The text starts with a bracket, so the split also yields an empty word and a blank
        // answer has to be refused too. The names of the fields are tried along with the rest.
        for (const auto& word : textOf(step).toLower().split(QRegularExpression("[^a-z]+")))
            EXPECT_TRUE(word == answer || !records::judgeSimpleInput(input, word)) << word.toStdString() << " in step " << step.Id;
    }
}

// Unlike answersOf(), this keeps an article and turns everything into small letters, as the
// comparisons of spelling below need it.
QStringList wordsOf(const records::LessonStep& list) {
    QStringList words;
    for (const auto& option : records::fromJson<records::ReorderInputData>(list.data).options)
        words << option.text.section(',', 0, 0).toLower();
    return words;
}

TEST(TheWholeCourseRules, NoWordOfAListPassesForAnother) {
    for (const auto& step : stepsOf(REORDER_INPUT)) {
        const auto words = wordsOf(step);
        for (const auto& word : words) {
            const auto passes = [&](const QString& typed) { return records::MisspellingDistance::IsStringsEqual(typed, word); };
            // The one match is the word itself. A second would mean that a slip in one word is
            // taken for another, or that the list holds the same word twice.
            EXPECT_EQ(std::ranges::count_if(words, passes), 1) << word.toStdString() << " in step " << step.Id;
        }
    }
}

TEST(TheWholeCourseRules, NoOtherEnglishWordScoresInATest) {
    QFile file("/usr/share/dict/american-english");
    ASSERT_TRUE(file.open(QFile::ReadOnly));
    // Keeps words of plain small letters only, which drops names, abbreviations and forms with an
    // apostrophe. The dictionary has to be installed at this path, otherwise the test fails rather
    // than being skipped.
    const auto dictionary = QString::fromUtf8(file.readAll()).split('\n').filter(QRegularExpression("^[a-z]+$"));
    for (const auto& test : course()) {
        if (!test.IsTest()) continue;
        for (const auto& word : wordsOf(test.steps.at(3))) {
            // Two slips leave a third of the word as it is.
            const auto third = word.size() / 3;
            // Comparing every word with the whole dictionary is avoided by looking only at entries
            // that contain one of the three parts. "lantern" has 7 letters, so a third is 2 and
            // the parts are "la", "nt" and "ern".
            for (const auto& part : {word.left(third), word.mid(third, third), word.mid(2 * third)})
                for (const auto& other : dictionary.filter(part))
                    EXPECT_TRUE(other.startsWith(word) || !records::MisspellingDistance::IsStringsEqual(other, word))
                        << other.toStdString() << " passes for " << word.toStdString();
        }
    }
}

TEST(TheWholeCourseRules, TheThreeTestsAreAlikeButForTheirWords) {
    QSet<QString> allWords;
    // As a set it keeps equal shapes once, so a size of 1 at the end means that all tests agree.
    QSet<QList<int>> shapes; // the two times, then the words' lengths
    for (const auto& test : course()) {
        if (!test.IsTest()) continue;
        // A test has its list at index 1, a sum at 2 and the recall at 3; at() checks that these
        // steps exist.
        const auto &learning = test.steps.at(1), &sum = test.steps.at(2), &recall = test.steps.at(3);
        EXPECT_TRUE(learning.HasTimer() && recall.HasTimer());
        EXPECT_TRUE(sum.StepType == NUMBER && sum.HasTimer() && sum.InLiteMode && !sum.maxScore)
            << "what was read last still rings in the ears";
        EXPECT_EQ(recall.maxScore, 20);
        QList<int> lengths;
        for (const auto& word : wordsOf(recall)) {
            allWords << word;
            lengths << int(word.size());
        }
        // Sorting makes the shape independent of the order of the words and puts the shortest
        // first, where the next line checks it.
        std::ranges::sort(lengths);
        EXPECT_GE(lengths.first(), 6);
        shapes << QList{learning.TimeLimit, recall.TimeLimit} + lengths;
    }
    // Three recalls of 20 words. A word used twice, in one test or in two, would leave fewer than
    // 60.
    EXPECT_EQ(allWords.size(), 60);
    EXPECT_EQ(shapes.size(), 1);
}
}
