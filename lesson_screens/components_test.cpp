/*
 * Drives the shared lesson components through a simulated user and clock, and checks date, title
 * and score rules on plain calls. The component tests make a view from its QML, note its events
 * and sounds by name, let time pass and compare what was heard or is shown. Reading the notes with
 * Heard also empties them, so a second reading tells only what came since. The rule tests run
 * tables of cases that include the limits and unreadable input.
 */
#include "lesson_screens/test_scores_utils.h"
#include "lesson_screens/view/components/lesson_popup_component.h"
#include "lesson_screens/view/components/popup_component.h"
#include "lesson_screens/view/components/stars_component.h"
#include "lesson_screens/view/date/date_answer.h"
#include "lesson_screens/view/header/lesson_header_portrait.h"
#include "lesson_screens/view/memory_palace/lesson_memory_palace_screen.h"
#include "lesson_screens/view/ordering/lesson_reorder_labels_screen.h"
#include "tests/support/kit_fixture.h"

namespace lesson_screens {
namespace {
using testing::ElementsAre;
using testing::IsEmpty;

struct LessonComponents : KitTest {
    // The view class is bound before its QML is made, so that the template can find it and Get
    // returns it.
    template <class V> V& Make(const QString& name) {
        Corvane::Get<IMediationBinder>()->Bind<V>();
        Open({});
        return *templates.Make(":/bundles/ui/" + name + ".qml", *page).template Get<V>();
    }

    // Lays the page out first, so that positions and sizes read from the item are up to date.
    QQuickItem& LaidOut(const QString& name) {
        dynamic_cast<Panel&>(*page).LayOut();
        return user.Get(name);
    }
};

// Stars count from 0. Pressing an unlit star n rates n + 1, and pressing a lit one rates n: star 2
// gives 3, then 2, star 4 gives 5, and star 0, by then lit, gives 0. SetStars(0) changes nothing
// after that and so is not heard.
TEST_F(LessonComponents, StarsTellEachNewRatingOnce) {
    auto& stars = Make<StarsComponent>("StarsComponent");
    NoteValue(stars.onRatingChanged, "rated");
    for (const auto* star : {"star#2", "star#2", "star#4", "star#0"}) user.Press(star);
    stars.SetStars(0);
    EXPECT_THAT(Heard(), ElementsAre("rated 3", "rated 2", "rated 5", "rated 0"));
    EXPECT_FALSE(user.Get("star#4").property("on").toBool());

    stars.SetBlockInput(true);
    user.Press("star#1");
    EXPECT_THAT(Heard(), IsEmpty());
}

// The first Hide comes while the sheet is still rising and is ignored, so the text is there after
// 0.3 seconds. Of the two later ones only the first closes, hence a single "closed".
TEST_F(LessonComponents, TheSheetSoundsItsVerdictAndIgnoresOrdersWhileItMoves) {
    auto& sheet = Make<LessonPopupComponent>("LessonPopupComponent");
    NoteValue(audio.OnPlay, "sound");
    Note(sheet.onClose, "closed");
    sheet.Show("Well done!", "Short.", "Continue", true);
    sheet.Hide(true);
    Pass(0.3);
    EXPECT_TRUE(user.Find("Short."));
    EXPECT_FALSE(user.Find("See more"));

    sheet.Hide(false);
    sheet.Hide(false);
    Pass(0.03);
    EXPECT_FALSE(user.Find("Short."));
    sheet.Show("Almost there.", "Short.", "Try Again", false);
    EXPECT_THAT(Heard(), ElementsAre("sound right", "closed", "sound wrong"));
}

// With 8 lines the opened sheet fits below the header and its text stays still. With 80 its top
// stops at the offset of 400 and the text scrolls instead.
TEST_F(LessonComponents, ALongStatementExpandsUpToTheHeaderAndThenScrolls) {
    auto& sheet = Make<LessonPopupComponent>("LessonPopupComponent");
    dynamic_cast<Panel&>(sheet.Node()).SetProperty("offsetForLessonHeader", 400);
    for (const auto& [lines, scrolls] : {std::pair{8, false}, {80, true}}) {
        sheet.Show("Almost there.", QString("A line.\n").repeated(lines), "Continue", false);
        Pass(0.4);
        user.Press("See more");
        Pass(0.3);
        EXPECT_TRUE(user.Find("Hide"));
        EXPECT_EQ(LaidOut("text").property("interactive"), scrolls);
        EXPECT_EQ(qRound(LaidOut("sheet").y()) == 400, scrolls);
        sheet.Hide(true);
        // Hiding needs time to end, or the next Show would meet a sheet that is still moving.
        Pass(0.3);
    }
}

// The heading is not set here, so it comes from the component, while the text and the button label
// are given.
TEST_F(LessonComponents, ThePlainSheetHasTextsOfItsOwn) {
    auto& sheet = Make<PopupComponent>("PopupComponent");
    sheet.SetNegativeText("Once more.");
    sheet.Show(PopupType::Negative, "Retry");
    Pass(0.3);
    EXPECT_THAT(user.Texts(), ElementsAre("Almost there.", "Once more.", "Retry"));
    sheet.Hide();
    Pass(0.3);
    EXPECT_THAT(user.Texts(), IsEmpty());
}

// A row is held, the list scrolls beneath it, and the row must still be where the pointer is once
// it is let go.
TEST_F(LessonComponents, ARowInTheHandStaysUnderThePointerWhileTheWheelTurns) {
    Corvane::Get<IMediationBinder>()->Bind<ReorderLabelsItemComponent>();
    auto& list = Make<ReorderSystemComponent>("ReorderSystem");
    dynamic_cast<Panel&>(list.Node()).SetProperty("height", 1500);
    // Thirty rows are far more than the height of 1500 holds, so there is something to scroll.
    for (int i = 0; i < 30; ++i) list.AddRow<ReorderLabelsItemComponent>("ReorderLabelsItem", true).SetLabel(QString("Line %1").arg(i));
    Pass(0.1);
    user.FingerDown("Line 3");
    // The finger rests before it moves, which is what makes this a carry and not a swipe.
    Pass(0.3);
    for (int i = 0; i < 2; ++i) user.FingerTo(user.Finger() + QPoint(0, 10));
    const QPointF finger = user.Finger();
    // Qt counts 120 to a notch of the wheel, so -360 is three notches down.
    QWheelEvent wheel(finger, window.Surface().mapToGlobal(finger), {}, {0, -360}, Qt::LeftButton, {}, Qt::NoScrollPhase, false);
    QCoreApplication::sendEvent(&window.Surface(), &wheel);
    user.FingerUp();
    Pass(0.3);
    const auto& line = user.Get("Line 3");
    constexpr double halfARow = 96;
    EXPECT_NEAR(line.mapFromScene(finger).y(), line.height() / 2, halfARow);
}

// A single frame of a third of a second must not count as holding, though it lasts long enough.
// Three such frames do, and only then do the same two moves carry the row.
TEST_F(LessonComponents, ASwipeDuringALongFrameCarriesNoRow) {
    Corvane::Get<IMediationBinder>()->Bind<ReorderLabelsItemComponent>();
    auto& list = Make<ReorderSystemComponent>("ReorderSystem");
    dynamic_cast<Panel&>(list.Node()).SetProperty("height", 1500);
    auto& row = list.AddRow<ReorderLabelsItemComponent>("ReorderLabelsItem", true);
    row.SetLabel("Line");
    Pass(0.1);
    for (const auto& [frames, isCarried] : {std::pair{1, false}, {3, true}}) {
        user.FingerDown("Line");
        Frames();
        Frames(frames, 1. / 3);
        for (int i = 0; i < 2; ++i) user.FingerTo(user.Finger() + QPoint(0, 10));
        EXPECT_EQ(dynamic_cast<Panel&>(row.Node()).Property("carried").toBool(), isCarried);
        user.FingerUp();
        Pass(0.3);
    }
}

// Months count from 0, so 6 is July. An unreadable day becomes 1, a month out of range January,
// and a year too big for an int year 1. A day of 32, or the 31st of April, spoils the whole date,
// which is then sent as 0001-01-01.
TEST_F(LessonComponents, ADateThatCannotBeReadSaysWhy) {
    const records::LessonStepDataDate step{.dateAnswer = QDateTime({2001, 7, 4}, {0, 0}, Qt::UTC)};
    const std::tuple<QString, int, QString, QString, std::string> cases[] = {
        {"x", 6, "2001", "2001-07-01", "day parsing went wrong"},
        {"32", 6, "2001", "0001-01-01", "day is out of range!"},
        {"4", -1, "2001", "2001-01-04", "month is out of range!"},
        {"4", 6, "99999999999", "0001-07-04", "year parsing went wrong"},
        {"31", 3, "2001", "0001-01-01", "Date forming exception's"}};
    for (const auto& [day, month, year, sent, warning] : cases) {
        // Emptied for each case, so that a warning from an earlier one cannot satisfy the check.
        printed.clear();
        const DateAnswer answer(step, day, month, year);
        EXPECT_FALSE(answer.IsCorrect());
        EXPECT_EQ(answer.text, sent);
        EXPECT_THAT(printed, testing::Contains(testing::HasSubstr("InputDateIsCorrect: " + warning)));
    }
}

// Fifteen characters stay on one line, while 16 and 17 get one break at a space, not necessarily
// the last. A single word has no space to break at and stays whole, even at 19.
TEST(LessonHeader, BreaksALongTitleOnAPhone) {
    const std::pair<QString, QString> cases[] = {{"Link two things", "Link two things"},
                                                 {"Ten words, on it", "Ten words, on\nit"},
                                                 {"Think in pictures", "Think\nin pictures"},
                                                 {"Incomprehensibility", "Incomprehensibility"}};
    for (const auto& [title, shown] : cases) EXPECT_EQ(LessonHeaderPortraitScreenView::PhoneTitle(title), shown);
}

// Three mistakes in 12 loci leave 9 / 12 = 0.75. More mistakes than loci give 0, not less. Without
// loci the score is 0 too, but the answer is still correct if there was no mistake.
TEST(PalaceLessonScore, IsTheShareOfLociWithoutAMistake) {
    const struct {
        int loci, mistakes;
        double score;
        bool isCorrect;
    } cases[] = {{12, 0, 1, true}, {12, 3, 0.75, false}, {5, 9, 0, false}, {0, 0, 0, true}, {0, 2, 0, false}};
    for (const auto& [loci, mistakes, score, isCorrect] : cases) {
        const auto answer = judgeRecall(loci, mistakes);
        EXPECT_EQ(answer.value, QJsonValue(score)) << mistakes << " in " << loci;
        EXPECT_EQ(answer.isCorrect, isCorrect) << mistakes << " in " << loci;
    }
}

// Recall is the change relative to the share before: from 0.5 to 0.8 is 0.3 / 0.5 = 0.6. The other
// measure divides by the share now and turns the sign: -0.3 / 0.8 = -0.375. Where that divisor
// would be 0, the expected values are those of 0.1, as in 0.7 / 0.1 = 7. Totals of 0 give 0.
TEST(TestScores, AreFiniteWhateverWasCounted) {
    const std::tuple<int, int, int, int, float, float> cases[] = {{5, 10, 8, 10, 0.6, -0.375}, {8, 10, 4, 10, -0.5, 1},
                                                                  {0, 10, 7, 10, 7, -1},       {0, 10, 0, 10, 0, 0},
                                                                  {4, 40, 0, 20, -1, 1},       {4, 0, 4, 0, 0, 0}};
    for (const auto& [before, ofBefore, now, ofNow, recall, speed] : cases) {
        EXPECT_NEAR(TestScoresUtils::CalculateRecallPercentage(before, ofBefore, now, ofNow), recall, 1e-5) << before << ' ' << now;
        EXPECT_NEAR(TestScoresUtils::CalculateEffectiveRecallPercentage(before, ofBefore, now, ofNow), speed, 1e-5) << before << ' ' << now;
    }
}
}
}
