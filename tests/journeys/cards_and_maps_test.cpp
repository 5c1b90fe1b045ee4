/*
 * Card decks and maps are played as steps of small lessons made for the purpose. Each list of
 * steps is taken from the content of the journeys, with some values replaced where a test needs a
 * time limit, a fixed order or a tiny deck, and becomes the fixture of its own test. The tests
 * then work through the steps in that order, checking what is on the screen, the answer sent for a
 * step and the hearts left. Many presses come too early, twice or around a visit to the menu,
 * because such input must neither be counted twice nor lose what was entered.
 */
#include "tests/support/journey_cards_and_maps.h"
#include "tests/support/one_lesson.h"

namespace {
using namespace std::chrono_literals;
using testing::ElementsAre;

// A step of the journeys' content, with some of its keys and those of its data changed.
QJsonObject stepOfContent(int id, const QJsonObject& changes = {}, const QJsonObject& dataChanges = {}) {
    for (const auto& file : QDir(QUORVIA_SOURCES "/tests/content/curriculum").entryInfoList({"*.json"})) {
        for (const QJsonValue lesson : QJsonDocument::fromJson(*Storage::Read(file.filePath()))["lessons"].toArray()) {
            for (const QJsonValue found : lesson["steps"].toArray()) {
                if (found["id"] != id) continue;
                auto step = found.toObject(), data = found["data"].toObject();
                // Values are replaced whole, not merged. A "data" among these changes would be
                // overwritten below, so changes to the data have to come through dataChanges.
                for (const auto& key : changes.keys()) step[key] = changes[key];
                for (const auto& key : dataChanges.keys()) data[key] = dataChanges[key];
                step["data"] = data;
                return step;
            }
        }
    }
    // A wrong id stops the test while its fixture is being built, instead of leaving a lesson that
    // is one step short.
    throw std::runtime_error("the content has no step " + std::to_string(id));
}

// These keys belong to the step itself, not to its data. The tests let 31 seconds pass to get
// beyond the limit.
const QJsonObject timed{{"timeLimit", 30}, {"timeoutBehavior", "AutoContinue"}};

// A lesson of these steps, and a last one to stand on.
template <QJsonArray (*Steps)()> struct LessonOf : OneLesson {
    // The extra step keeps the last tested one from ending the lesson, so after three steps
    // StepNumber() is 4. With the function as template argument each list gets a fixture type of
    // its own.
    LessonOf() : OneLesson(Steps() + stepOfContent(100101), 20) {}

    // Time spent here passes while the menu is open, which shows whether the step's clocks stand
    // still meanwhile.
    void VisitMenu(std::chrono::seconds stay = 0s) {
        Press("menu");
        Pass(stay);
        Back();
    }
    void PressAtOnce(const QString& what) { Ask("press-now", what); } // while things move
};

QJsonArray flashCardSteps() { return {stepOfContent(100102), stepOfContent(100104), stepOfContent(20502)}; }
using RecallADeckOfFlashCards = LessonOf<flashCardSteps>;

TEST_F(RecallADeckOfFlashCards, BySwipeAndByButton) {
    Open();
    Pictures("flash-question");
    Drag("cards", {400, 0});
    EXPECT_TRUE(Sees("Hearts") && Sees("flip")) << "a drag neither turns nor sorts a question";
    Press("cards");
    // The card is turned now, but a drag downwards does not sort it. The counter tells the cards
    // left, so it stays at 4/4.
    Drag("cards", {0, 300});
    EXPECT_EQ(Text("counter"), "4/4");
    FingerDown("cards");
    FingerBy({-300, 20});
    Pictures("flash-dragged");
    FingerUp();
    EXPECT_EQ(Text("counter"), "4/4") << "in a tutorial it goes back under the stack";
    for (const auto* question : {"Diamonds", "Clubs", "Spades"}) {
        EXPECT_TRUE(Sees(question));
        Press("flip");
        Drag("cards", {300, 0});
    }
    // Right does nothing while the question is up, Return turns the card, and Left sorts it as not
    // known. It was the last of the stack, so Hearts comes straight back at 1/4.
    for (const auto key : {Qt::Key_Right, Qt::Key_Return, Qt::Key_Left}) Key(key);
    EXPECT_TRUE(Sees("Hearts") && Sees("1/4"));
    for (const auto key : {Qt::Key_Return, Qt::Key_Right}) Key(key);
    EXPECT_TRUE(Sees("Well done!"));
    Pictures("flash-done");
    GoOn();

    Press("flip");
    Tap("left");
    Frames(2);
    // The first card is still on its way to the left, so this press must not sort the next one:
    // one card gone makes 3/4.
    PressAtOnce("right");
    Settle();
    EXPECT_EQ(Text("counter"), "3/4");
    for (int i = 0; i < 3; ++i) {
        for (const auto* button : {"flip", "right"}) { // the menu cuts off each turn and each swipe, also the last
            Tap(button);
            // The menu comes after 0, 2 and 4 frames, so it meets the movements at different
            // points. Each card must still end up sorted once, as the answer below shows.
            Frames(2 * i);
            PressAtOnce("menu");
            Settle();
            Back();
        }
    }
    EXPECT_EQ(Sent(2), records::toJson(std::vector<records::FlashCardAnswerOption>{{1, false}, {2, true}, {3, true}, {4, true}}));
    // One card not known costs one of the five hearts.
    EXPECT_EQ(Hearts(), 4);
    GoOn();
    PlayStep();
    EXPECT_EQ(StepNumber(), 4);
}

QJsonArray deckSteps() { return {stepOfContent(100702), stepOfContent(100704), stepOfContent(30503)}; }
using RecallADeckByHand = LessonOf<deckSteps>;

TEST_F(RecallADeckByHand, WithASecondTryAndAVisitToTheMenu) {
    Open();
    const auto outline = [&](int place) { return Property(QString("row > card#%1").arg(place), "outline").toString(); };
    Pictures("cards-memorize");
    // The way on to the recall appears once the last card has been reached, here after two presses
    // of "next".
    EXPECT_FALSE(Sees("main") || Sees("countUp") || CanPress("previous"));
    Press("next");
    Press("next");
    EXPECT_TRUE(Sees("main") && !CanPress("repeat"));
    Pass(2s);
    Press("repeat");
    EXPECT_EQ(Text("counter"), "1/3");
    // The first tap leads to the recall, and the second must not act on the button that then
    // stands in the same place.
    for (int i = 0; i < 2; ++i) PressAtOnce("main"); // a double tap
    Settle();
    EXPECT_EQ(Text("counter"), "1/3");

    Press("codes > 5");
    EXPECT_FALSE(Property("Five", "on").toBool()) << "it was not among the cards";
    enterCard(*this, "QH");
    Press("Next");
    // The cards are QH, JS and KD, so with the queen of hearts placed no other queen or heart is
    // left to choose.
    EXPECT_FALSE(CanPress("Queen") || CanPress("Hearts"));
    enterCard(*this, "KD");
    for (int i = 0; i < 2; ++i) PressAtOnce("main"); // the second tap is not for "Check", which it has become
    Settle();
    EXPECT_EQ(Text("counter"), "3/3");
    // A card with a rank but no suit can be checked, and counts as wrong.
    Press("codes > J");
    Pictures("cards-recall");
    Press("Check");
    EXPECT_THAT((std::array{outline(0), outline(1), outline(2)}), ElementsAre("Correct", "Incorrect", "Incorrect"));
    Pictures("cards-wrong");
    Press("Try Again");
    // A second try keeps the right card and selects the first wrong place, so JS can be entered at
    // once.
    EXPECT_THAT((std::array{outline(0), outline(1), outline(2)}), ElementsAre("Correct", "Selected", "Default"));
    enterCard(*this, "JS");
    Drag("row", {-500, 0});
    EXPECT_EQ(Text("counter"), "3/3");
    enterCard(*this, "KD");
    VisitMenu();
    Press("Check");
    EXPECT_EQ(Sent(1), QJsonValue(QJsonArray{"QH", "JS", "KD"}));
    GoOn();

    for (int i = 0; i < 3; ++i) Press("next");
    Pass(60s);
    Pictures("cards-ten");
    VisitMenu(600s);
    // After a minute of memorising and ten in the menu the clock still shows about one minute; had
    // it run on, it would read 11.
    EXPECT_THAT(Text("countUp").toStdString(), testing::StartsWith("01:0"));
    EXPECT_EQ(Text("counter"), "4/10");
    Back(); // to the step before
    Press("Continue");
    // Going back to the step before gives up the place in the deck, unlike a visit to the menu.
    EXPECT_EQ(Text("counter"), "1/10");
    const auto played = PlayStep(Answer::Wrong);
    EXPECT_EQ(Sent(2), played.answer);
    PlayStep();
    EXPECT_EQ(StepNumber(), 4);
}

QJsonArray timedDeckSteps() {
    return {stepOfContent(100704, {}, {{"playingCardsSequence", QJsonArray{"AS"}}}),
            stepOfContent(30505, timed, {{"playingCardsMemorizingPhaseModeInterval", "20"}}), stepOfContent(100804)};
}
using RecallADeckAgainstTheClock = LessonOf<timedDeckSteps>;

TEST_F(RecallADeckAgainstTheClock, OfOneCardOfFourAndOfFiftyTwo) {
    Open();
    // The only card is also the last, yet the way on is held back for a moment. There is nothing
    // to step to or to repeat either.
    ASSERT_FALSE(Sees("main"));
    VisitMenu();
    Pass(2s);
    EXPECT_FALSE(Sees("next") || CanPress("repeat"));
    Press("Continue");
    enterCard(*this, "AS");
    Press("Check");
    GoOn();

    Pictures("cards-countdown");
    // A card stays for 20 seconds, but the 25 in the menu do not count. The next 23 bring the
    // second card, and 8 more make 31, beyond the limit of 30, with two cards unseen.
    VisitMenu(25s);
    EXPECT_EQ(Text("counter"), "1/4");
    PassSeconds(23);
    EXPECT_EQ(Text("counter"), "2/4");
    PassSeconds(8);
    EXPECT_TRUE(Sees("Recall card sequence") && Sees("Next")) << "the time limit ends the memorising, not the step";
    PlayStep(Answer::Wrong);

    SetFrameRate(5);
    const auto played = Enter(Answer::Right);
    Pictures("cards-deck");
    Press("Check");
    EXPECT_EQ(Sent(3), played);
    EXPECT_TRUE(Sees("Well done!"));
}

QJsonArray pictureSteps() {
    const auto cells = [](const char* kind, const char* name, const char* text) {
        return QJsonObject{{QString(kind) + "Item", name}, {QString(kind) + "Cells", text}};
    };
    // Binding the prefix leaves a function of name and cells: object("B", "1;1") gives
    // imageMapAllObjectsOptionItem "B" and imageMapAllObjectsOptionCells "1;1".
    const auto object = std::bind_front(cells, "imageMapAllObjectsOption"),
               question = std::bind_front(cells, "imageMapAnswersObjectsOption");
    const QJsonObject nested{
        {"imageMapImageUrl", ""},
        {"imageMapAllObjectsOptions",
         QJsonArray{object("A", "1;1, 1;2, 2;1"), object("B", "1;1"), object("C", "1;3, 2;3"), object("D", "2;3, 1;3")}},
        {"imageMapAnswersObjectsOptions", QJsonArray{question("B", "1;1"), question("A", "1;1, 1;2, 2;1"), question("D", "2;3, 1;3")}}};
    return {stepOfContent(70203, {}, nested), stepOfContent(100202), stepOfContent(100203, timed), stepOfContent(70203)};
}
using FindItOnTheMapOfAPicture = LessonOf<pictureSteps>;

TEST_F(FindItOnTheMapOfAPicture, SmallestFirstAndAHeartForEachMistake) {
    Open();
    // No object has this cell, so nothing is selected.
    tapCell(*this, {3, 3}, 3);
    EXPECT_FALSE(CanPress("main"));
    for (const int taps : {3, 2}) {
        // Both A, with three cells, and B, with one, contain this cell. Taps go from the smaller
        // to the larger and round again: three end on B, the first answer, and two on A, the
        // second.
        for (int i = 0; i < taps; ++i) tapCell(*this, {1, 1}, 3);
        // Were the second tap taken for "Next", the button pressed below would already be gone.
        for (int i = 0; i < 2; ++i) Ask("press-now", "main"); // a double tap
        Press("Next");
    }
    EXPECT_EQ(Text("question"), "(3/3) Click on D");
    tapCell(*this, {1, 3}, 3); // C, whose cells are the same in another order
    Press("Check");
    EXPECT_TRUE(Sees("Well done!"));
    EXPECT_EQ(Hearts(), 5);
    GoOn();

    const auto tutorial = PlayStep(Answer::Wrong);
    EXPECT_EQ(Sent(2), tutorial.answer);

    // The limit ends the first question unanswered and takes one heart, from 5 to 4, but the step
    // goes on with its other questions.
    PassSeconds(31);
    CloseTutorialPopups();
    EXPECT_EQ(Hearts(), 4);
    Press("Next");
    tapCell(*this, {18, 16}, 35);
    tapCell(*this, {18, 16}, 35);
    VisitMenu();
    Pictures("image-map-selected");
    Press("Check");
    Pictures("image-map-wrong");
    EXPECT_EQ(Hearts(), 3);
    Press("Next");
    tapCell(*this, {32, 26}, 35);
    Press("Check");
    Press("Next");
    tapCell(*this, {5, 5}, 35);
    Press("Check");
    EXPECT_EQ(Hearts(), 2) << "the last question costs only the step's own heart";
    EXPECT_EQ(Sent(3)[0]["imageMapAnswersObjectsOptionCells"], "");
    GoOn();
    PlayStep();
    EXPECT_EQ(StepNumber(), 5);
}

QJsonArray europeSteps() {
    // The questions keep the order of the content, so the tests can name the country that is asked
    // for.
    return {stepOfContent(100302), stepOfContent(100306, {{"isTutorial", false}}, {{"geographyRandomize", false}}),
            stepOfContent(100402, timed), stepOfContent(70206, timed, {{"geographyRandomize", false}})};
}
using FindItOnTheMapOfEurope = LessonOf<europeSteps>;

TEST_F(FindItOnTheMapOfEurope, LearnItThenBeAskedForIt) {
    Open();
    EXPECT_EQ(Text("question"), "Click on any country");
    EXPECT_FALSE(Sees("header > hearts"));
    // Spain is tapped twice but counts once: five different countries leave 5 of 10.
    for (const int id : {724, 724, 380, 276, 578, 250}) tapPlace(*this, id);
    EXPECT_EQ(Text("main"), "5/10 countries left");
    EXPECT_THAT(Texts("caption"), ElementsAre("France (FR): Paris", "A hexagon: three sides of sea, three of land."));
    Pictures("map-learning");
    Pass(7s);
    EXPECT_TRUE(Sees("caption"));
    PassSeconds(2);
    EXPECT_FALSE(Sees("caption"));
    // The countries already visited must survive the menu, since four more leave just one.
    VisitMenu();
    for (const int id : {620, 616, 372, 300}) tapPlace(*this, id);
    EXPECT_TRUE(Property("caption", "atTop").toBool()) << "it would hide Greece";
    EXPECT_EQ(Text("main"), "1/10 country left");
    tapPlace(*this, 352);
    Press("Continue");
    EXPECT_EQ(Sent(1), 1);

    EXPECT_EQ(Text("question"), "(1/5) Click on Malta");
    tapPlace(*this, 470);
    // A second tap takes the selection back, so there is nothing to check.
    tapPlace(*this, 470);
    EXPECT_FALSE(CanPress("main"));
    for (const int id : {20, 442}) {
        tapPlace(*this, id);
        Press("Check");
        CloseTutorialPopups();
    }
    EXPECT_EQ(Hearts(), 4) << "a question costs one heart";
    EXPECT_EQ(Text("caption"), "Luxembourg");
    // A country already found wrong for this question cannot be chosen again.
    tapPlace(*this, 442);
    EXPECT_FALSE(CanPress("main"));
    tapPlace(*this, 438);
    Pictures("map-asking");
    for (int i = 0; i < 3; ++i) Press("zoomIn");
    EXPECT_EQ(Property("map", "zoom"), 4);
    Pictures("map-zoomed");
    const auto mapHeight = Property("map", "height");
    for (const int id : {470, 20, 442, 438, 674}) {
        // The first question is still open after its two mistakes, so Malta is tapped without
        // going on first.
        if (id != 470) Press("Next");
        EXPECT_EQ(Property("map", "height"), mapHeight) << "whether the question takes one line or two";
        tapPlace(*this, id);
        Press("Check");
    }
    EXPECT_EQ(Text("question"), "The step is complete!");
    Press("Continue");
    // One question of five had a mistake: 4 / 5 = 0.8. Its heart is already gone, and the
    // unfinished score takes the step's own, so 3 are left.
    EXPECT_EQ(Sent(2), 0.8);
    EXPECT_EQ(Hearts(), 3);
    GoOn();

    tapPlace(*this, 3117735);
    tapPlace(*this, 2988507);
    EXPECT_EQ(Text("caption > title"), "France: Paris");
    Pictures("map-cities");
    PassSeconds(31);
    EXPECT_EQ(Sent(3), 1) << "the time limit ends the learning";

    // Nothing was pressed in between, so the limit itself led on to the fourth step. There it
    // takes a heart and leaves the first question standing.
    PassSeconds(31);
    EXPECT_EQ(Hearts(), 2);
    EXPECT_EQ(Text("question"), "(1/5) Click on Brazil");
}

QJsonArray brazilSteps() { return {stepOfContent(70206, {}, {{"geographyRandomize", false}})}; }
using FindItOnTheMapWithoutHearts = LessonOf<brazilSteps>;

TEST_F(FindItOnTheMapWithoutHearts, TheNextOneIsTakenAndTheUserGoesOn) {
    Switch({.configurationPatch = {{"q", QJsonObject{{"d", 1}, {"m", 1}}}}});
    Open();
    // Brazil is asked for: the first tap is a mistake, the second is right and makes way for the
    // next question.
    for (const int id : {32, 76}) {
        tapPlace(*this, id);
        Press("Check");
        CloseTutorialPopups();
    }
    Press("Next");
    tapPlace(*this, 76);
    Press("Check");
    Press("Take a break");
    WaitFor("Do you want to exit this lesson?");
    // The wait brings the next heart, which is taken at once for the mistake. So both popups close
    // by themselves and the count still reads 0, but the question can be answered.
    Pass(601s);
    Settle();
    EXPECT_FALSE(Sees("NotEnoughHeartsPopup") || Sees("Do you want to exit this lesson?"));
    EXPECT_EQ(Hearts(), 0);
    tapPlace(*this, 32);
    EXPECT_TRUE(CanPress("main"));
}

QJsonArray regionSteps() {
    return {stepOfContent(100502), stepOfContent(100504), stepOfContent(100602),
            stepOfContent(100604), stepOfContent(100605), stepOfContent(70205)};
}
using FindItOnTheMapOfEachRegion = LessonOf<regionSteps>;

TEST_F(FindItOnTheMapOfEachRegion, AllCanBeLearned) {
    Open();
    // The names label the pictures of the first five steps, so they have to follow the order of
    // regionSteps. The sixth step is played after the loop.
    for (const auto* region : {"africa", "asia", "north-america", "south-america", "usa"}) {
        Enter(Answer::Right);
        Pictures(QString("map-") + region);
        Press("Continue");
    }
    PlayStep();
    EXPECT_EQ(StepNumber(), 7);
}
}
