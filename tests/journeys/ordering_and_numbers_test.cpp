/*
 * Plays lessons made of steps that are answered by hand: rows to sort, lists and digits to type,
 * pairs to match, dates and addresses. Small builders make the JSON of a step, HandLesson wraps
 * the steps into one lesson and opens it, and each fixture picks its own steps. The tests walk
 * through them in order with fingers and keys, and compare what the server was sent, Sent(1) for
 * the first step, and the marks on the screen. GoOn leads from one step to the next, so the checks
 * of a test depend on the steps before.
 */
#include "tests/support/journey_films_and_words.h"
#include "tests/support/journey_ordering_and_numbers.h"
#include "tests/support/one_lesson.h"

namespace {
using testing::ElementsAre;

// The option gets its own index, from 0 to count - 1, so the texts built from it tell where an
// option belongs.
QJsonArray optionsOf(int count, const std::function<QJsonObject(int)>& option) {
    QJsonArray options;
    for (int i = 0; i < count; ++i) options.append(option(i));
    return options;
}

QJsonObject stepOf(const QString& type, const QJsonObject& data) { return {{"stepType", type}, {"maxScore", 1}, {"data", data}}; }

// After a wrong answer the tests press "Try Again" on steps marked like this; on the others they
// go on. The step is taken by value, so the caller's stays as it was.
QJsonObject tutorial(QJsonObject step) {
    step["isTutorial"] = true;
    return step;
}

QJsonObject timed(QJsonObject step) {
    // TimeRunsOut counts on these 60 seconds; a longer limit needs a longer loop there.
    step["timeLimit"] = 60;
    step["timeoutBehavior"] = "AutoContinue";
    return step;
}

// The options are listed in the right order, so a correct answer is 0, 1, 2 and so on, however the
// rows are shown at first.
QJsonObject labels(int count) {
    const auto option = [](int i) { return QJsonObject{{"reorderTextOptionText", QString("Line %1").arg(i)}}; };
    return stepOf("REORDER_TEXT", {{"reorderTextQuestion", "Put them in order"}, {"reorderTextOptions", optionsOf(count, option)}});
}

// With "STRICT" a word has to stand in its own place, with "ANY" it may stand in any row.
QJsonObject inputs(const QStringList& words, const QString& mode) {
    const auto options = optionsOf(int(words.size()), [&](int i) { return QJsonObject{{"reorderInputOptionText", words[i]}}; });
    return stepOf("REORDER_INPUT",
                  {{"reorderInputQuestion", "Type the list"}, {"reorderInputOrderMode", mode}, {"reorderInputOptions", options}});
}

// Title and picture of a pair carry the same number, so the correct answer for eight is 0 to 7 in
// order.
QJsonObject pictures(int count) {
    const auto option = [](int i) {
        return QJsonObject{{"dragToMatchOptionTitle", QString("Number %1").arg(i)},
                           {"dragToMatchOptionImageUrl", QString("media/digit-%1.webp").arg(i)}};
    };
    return stepOf("DRAG_TO_MATCH_IMAGE", {{"dragToMatchQuestion", "Match the pictures"}, {"dragToMatchOptions", optionsOf(count, option)}});
}

QJsonObject texts(int count) {
    const auto option = [](int i) {
        return QJsonObject{{"dragToMatchTextOptionTextTop", QString("Question %1").arg(i)},
                           {"dragToMatchTextOptionTextBottom", QString("A rather long answer, number %1").arg(i)}};
    };
    return stepOf("DRAG_TO_MATCH_TEXT",
                  {{"dragToMatchTextQuestion", "Match the texts"}, {"dragToMatchTextOptions", optionsOf(count, option)}});
}

// The step types name their fields alike but for the prefix: "number" gives numberPrompt,
// numberQuestion and numberAnswer.
QJsonObject digits(const QString& type, const QString& prefix, const QString& answer) {
    return stepOf(type, {{prefix + "Prompt", "From memory"}, {prefix + "Question", "Which number was it?"}, {prefix + "Answer", answer}});
}

// Appends a closing message, so that there is a step to go on to after the last one under test.
struct HandLesson : OneLesson {
    explicit HandLesson(const QJsonArray& steps) :
        OneLesson(steps + QJsonObject{{"stepType", "MESSAGE"}, {"data", QJsonObject{{"messageTitle", "The end"}}}}, 30) {}

    void SetUp() override {
        // The configuration has to be switched before the app opens and reads it.
        Switch({.configurationPatch = {{"q", QJsonObject{{"d", 9}, {"m", 9}}}}});
        Open();
    }

    // Counted from 0, while the number shown in a row starts at 1.
    int PlaceOf(const QString& row) { return Property(row, "place").toInt(); }
    QString Mark(const QString& what) { return Property(what, "mark").toString(); }
    QString CellMood(int cell) { return Property(QString("cell#%1").arg(cell), "mood").toString(); }
    double Scrolled() { return Property("list", "scrollPosition").toDouble(); }

    // Sends single key presses. Qt's codes for letters are those of the capitals, so 'c' goes out
    // as 67, which is Qt::Key_C; '\n' and '\b' stand for Return and Backspace.
    void Keys(const QString& keys) {
        for (const QChar key : keys)
            Ask("key", {}, key == '\n' ? int(Qt::Key_Return) : key == '\b' ? int(Qt::Key_Backspace) : key.toUpper().unicode());
        Settle();
    }

    // Its marks are shown, whatever the finger does afterwards.
    void TimeRunsOut() {
        // Goes second by second and stops as soon as the step is closed, so that little time
        // passes beyond the limit; 61 rounds cover the 60 seconds.
        for (int second = 0; second < 61 && !Sees("statement > button"); ++second) Pass(std::chrono::seconds(1));
        WaitFor("statement > button");
    }
};

struct PutInOrder : HandLesson {
    PutInOrder() :
        HandLesson({tutorial(labels(3)), labels(14), inputs({"cat", "dog"}, "STRICT"), inputs(Words(), "ANY"),
                    tutorial(inputs({"cat", "dog", "hen", "owl"}, "ANY"))}) {}

    static QStringList Words() {
        return QString(
                   "giraffe umbrella trumpet spaghetti penguin suitcase ladder snowman candle octopus bicycle pineapple robot mirror "
                   "butterfly teapot crocodile guitar balloon whale")
            .split(' ');
    }
};

TEST_F(PutInOrder, RowsAreHeldDraggedAndTyped) {
    moveRow(*this, "row0", 0);
    // The order is now 0, 2, 1: row0 is in its place, the other two are swapped.
    moveRow(*this, "row2", 1);
    Press("Check");
    EXPECT_THAT((QStringList{Mark("row0"), Mark("row1"), Mark("row2")}), ElementsAre("right", "wrong", "wrong"));
    Pictures("step-order-wrong");
    Press("Try Again");
    EXPECT_THAT((QStringList{Mark("row0"), Mark("row1")}), ElementsAre("right", ""));
    Hold("row2");
    // Rows lie about 170 apart: one up from the second place brings row2 to the top and pushes
    // row0 down, then 340 down takes it to the third place, which gives 0, 1, 2.
    FingerBy({0, -170});
    EXPECT_EQ(Text("row2 > number"), "1") << "while it is still in the hand";
    EXPECT_EQ(Mark("row0"), "") << "it has left its place";
    FingerBy({0, 340});
    FingerUp();
    Press("Check");
    EXPECT_EQ(Sent(1), QJsonArray({0, 1, 2}));
    GoOn();

    // A list longer than the screen.
    QString first;
    // The order at the start is not known, so the row on top has to be looked for.
    for (int option = 0; option < 14; ++option)
        if (PlaceOf(QString("row%1").arg(option)) == 0) first = QString("row%1").arg(option);
    Hold(first);
    // The finger rests at the lower edge without moving on; the list has to scroll by itself until
    // the row is last, at place 13 of 14.
    FingerTo("main");
    Frames(8);
    Pictures("step-order-held");
    WaitUntil("the list to scroll under it", [&] { return PlaceOf(first) == 13; });
    FingerUp();
    EXPECT_EQ(PlaceOf(first), 13);
    const double end = Scrolled();
    Drag(first, {0, 400});
    EXPECT_LT(Scrolled(), end) << "a drag without a hold scrolls";
    EXPECT_EQ(PlaceOf(first), 13);
    Press("Check");
    // The answer lists option numbers by place, and "row12" without its first three letters is 12.
    EXPECT_EQ(Sent(2)[13].toInt(), first.mid(3).toInt());
    GoOn();

    Keys("dog\n");
    // The second field is still empty, so a question comes up first. After Cancel typing goes on
    // in that field, which leaves dog above cat until the row is dragged up.
    Press("Check");
    Press("Cancel");
    Keys("cat");
    Hold("row#1", QPoint(950, 80));
    FingerBy({0, -180});
    FingerUp();
    Pictures("step-type-in-order");
    Press("Check");
    EXPECT_EQ(Sent(3), QJsonArray({"cat", "dog"}));
    EXPECT_TRUE(Sees("Well done!"));
    GoOn();

    SetKeyboard(900);
    Drag("row#3", {0, -300});
    // Covers all 20 rows, as the field in use may have scrolled away.
    for (int row = 0; row < 20; ++row)
        EXPECT_FALSE(Property(QString("input#%1").arg(row), "selected").toBool()) << "a scroll closes the keyboard";
    Pass(std::chrono::seconds(2)); // until it stands still
    Press("row#0");
    auto words = Words();
    // In "ANY" mode the reversed list is still right. Index 18 held "umbrella", so "parasol" makes
    // that row wrong, while "trumpet" at 17 stays right.
    std::ranges::reverse(words);
    words[18] = "parasol";
    Keys(words.join('\n'));
    EXPECT_GT(Scrolled(), Property("list", "extent").toDouble() - 100) << "the field in use stays in sight";
    Pictures("step-type-a-list");
    // Enter in the last field sends the list, without a press on "Check".
    Keys("\n");
    EXPECT_EQ(Sent(4), QJsonArray::fromStringList(words));
    EXPECT_THAT((QStringList{Mark("row#17"), Mark("row#18")}), ElementsAre("right", "wrong"));
    GoOn();

    // Three words for four fields: cat is right, ant and bee are wrong, the last is empty, hence
    // the Confirm. The three words typed later fill exactly those three fields, also after a visit
    // to the menu.
    Keys("cat\nant\nbee\n");
    Press("Check");
    Press("Confirm");
    Press("Try Again");
    Press("menu");
    Back();
    Keys("dog\nhen\nowl");
    Press("Check");
    EXPECT_EQ(Sent(5), QJsonArray({"cat", "dog", "hen", "owl"})) << "typing replaces one wrong word after the other";
}

struct MendAList : HandLesson {
    MendAList() :
        HandLesson({inputs({"cat", "dog", "hen", "owl"}, "ANY"), stepOf("SIMPLE_INPUT", {{"simpleInputAnswer", "octopus"},
                                                                                        {"simpleInputValidationMode", "FULL_STRING_LIGHT"},
                                                                                        {"simpleInputRepresentationMode", "TEXT"}})}) {}
};

// By single keys: Type would replace whatever stands in a field, wherever its caret is.
TEST_F(MendAList, TheCaretStaysWhereTheUserHasPutIt) {
    // The first two words are left incomplete: "c" put before "at" makes cat, and "g" after "do"
    // makes dog once the menu has been closed.
    Keys("at\ndo\n");
    FingerDown("input#0", QPoint(50, 80)); // before its first letter
    FingerUp();
    Keys("c\nhen"); // Enter passes over the line that is filled in
    Press("row#1");
    Press("menu");
    Back();
    Keys("g");
    Press("question"); // as one clicks on a window to come back to it
    // The press on the question must not take the caret away: "s" makes dogs, Backspace makes it
    // dog again, and Enter skips hen to reach the empty fourth field.
    Keys("s\b\nowl\n");
    EXPECT_EQ(Sent(1), QJsonArray({"cat", "dog", "hen", "owl"}));
    GoOn();

    Keys("octo");
    Press("menu");
    Back();
    // The caret has to be back behind "octo", or the two halves would not join to octopus.
    Keys("pus\n");
    EXPECT_EQ(Sent(2), "octopus");
}

struct MendWhatWasWrong : HandLesson {
    MendWhatWasWrong() :
        HandLesson({tutorial(inputs({"cat", "dog", "hen", "owl"}, "ANY")), tutorial(inputs({"cat", "dog", "hen", "owl"}, "STRICT")),
                    tutorial(stepOf("DATE", {{"dateAnswer", "1969-07-21T00:00:00.000Z"}, {"dateMode", "MONTH_DATE_YEAR"}})),
                    tutorial(stepOf("ADDRESS", {{"addressFormat", "STREET_NUMBER_STREET_NAME_CITY_US_STATE"},
                                                {"addressValidationMode", "FULL"},
                                                {"addressStreetNumber", "21"},
                                                {"addressStreetName", "oak"},
                                                {"addressCity", "boulder"},
                                                {"addressUSState", "Colorado"}})),
                    tutorial(digits("NUMBER_ADVANCED", "numberAdvanced", "4086")),
                    tutorial(digits("BINARY_DIGITS", "binaryDigits", "0110"))}) {}
};

// What is typed after "Try Again" goes into what was wrong, and Enter from the last of that checks it.
TEST_F(MendWhatWasWrong, ByTypingOn) {
    // Fields 1 and 3 are wrong, counted from 0. Enter after dog therefore skips hen, and Enter
    // after owl checks the list.
    Keys("cat\nxx\nhen\nyy\n");
    Press("Try Again");
    Keys("dog\nowl\n");
    EXPECT_EQ(Sent(1), QJsonArray({"cat", "dog", "hen", "owl"}));
    GoOn();

    Keys("cat\nxx\nyy\nowl\n");
    Press("Try Again");
    Press("menu");
    Back();
    // dog is right now and zz is not, so after the second "Try Again" a single word is left to
    // type.
    Keys("dog\nzz\n");
    Press("Try Again");
    Keys("hen\n");
    EXPECT_EQ(Sent(2), QJsonArray({"cat", "dog", "hen", "owl"}));
    GoOn();

    chooseFromList(*this, "month", "July");
    Keys("21\n1949\n");
    Press("Try Again");
    // An x gives no year, so this Enter must not send anything; Backspace and 1969 still have to
    // land in the year.
    Keys("x\n");
    Keys("\b1969\n"); // the day was right, and stays so until the main button can be pressed
    EXPECT_EQ(Sent(3), "1969-07-21");
    GoOn();

    chooseFromList(*this, "state", "Colorado");
    Keys("21\nelm\nboulder\n");
    Press("Try Again");
    Keys("oak\n");
    EXPECT_EQ(Sent(4)["addressStreetName"], "oak");
    GoOn();

    // 4068 against 4086: the first two digits stay, and 86 goes into the last two cells.
    Keys("4068\n");
    Press("Try Again");
    Keys("86\n");
    EXPECT_EQ(Sent(5), "4086");
    GoOn();

    // 1111 against 0110: the first and the last cell are wrong, so the second 0 has to jump over
    // the two in between.
    Keys("1111\n");
    Press("Try Again");
    Keys("00\n");
    EXPECT_EQ(Sent(6), "0110");
}

struct PutInOrderAgainstTheClock : HandLesson {
    PutInOrderAgainstTheClock() :
        HandLesson({timed(labels(3)), timed(inputs({"cat", "dog"}, "STRICT")), timed(texts(3)),
                    timed(digits("BINARY_DIGITS", "binaryDigits", "011")), timed(digits("NUMBER", "number", "7"))}) {}
};

TEST_F(PutInOrderAgainstTheClock, OneAnswerArrivesWhateverIsUnderWay) {
    moveRow(*this, "row0", 0);
    Hold("row0");
    // One row down, so row0 hovers over place 1 when the time is up, and the answer has option 0
    // at index 1.
    FingerBy({0, 170});
    TimeRunsOut();
    const auto sent = Sent(1);
    EXPECT_EQ(sent[1], 0) << "it fell where its shadow was";
    // The finger is still down after the step has closed; moving and lifting it must change
    // neither the rows nor the answer.
    FingerBy({0, 170});
    FingerUp();
    EXPECT_EQ(PlaceOf("row0"), 1);
    EXPECT_EQ(Mark("row0"), "wrong");
    EXPECT_EQ(Sent(1), sent);
    GoOn();

    Keys("cat");
    TimeRunsOut();
    // A field that was not reached is sent as an empty word, so the answer keeps its length.
    EXPECT_EQ(Sent(2), QJsonArray({"cat", ""}));
    GoOn();

    placePair(*this, 0, 0);
    Hold("pair1");
    FingerTo("place1");
    TimeRunsOut();
    FingerUp();
    // Unlike a held row, a held pair does not count where it hovers: pair1 is sent as -1, like
    // pair2, which was not touched.
    EXPECT_EQ(Sent(3), QJsonArray({0, -1, -1}));
    EXPECT_EQ(Property("place1", "mood"), "wrong");
    EXPECT_EQ(Text("main"), "Continue");
    Pictures("step-text-pairs-wrong");
    GoOn();

    Keys("01");
    // Two of three digits bring up a question; the end of the time has to close it and send the 01
    // as it stands.
    Press("Submit");
    TimeRunsOut();
    WaitUntilGone("Proceed to the next step?");
    EXPECT_EQ(Sent(4), "01");
    GoOn();

    // "1." is not a finished number, and -1 is sent in its place.
    Keys("1.");
    TimeRunsOut();
    EXPECT_EQ(Sent(5), -1);
    EXPECT_EQ(Text("header > hearts"), "4");
    GoOn();
    EXPECT_TRUE(Sees("The end"));
}

struct NumbersAndPairs : HandLesson {
    NumbersAndPairs() :
        HandLesson({tutorial(pictures(8)), digits("NUMBER", "number", "3,5"), tutorial(digits("BINARY_DIGITS", "binaryDigits", "0110")),
                    digits("NUMBER_ADVANCED", "numberAdvanced", QString("1234567890").repeated(6))}) {}
};

TEST_F(NumbersAndPairs, PairsAreMatchedOverPagesAndDigitsTyped) {
    EXPECT_EQ(Text("main"), "8/8 items left");
    Drag("home#1", {-500, 0});
    EXPECT_EQ(Property("homes", "activeTab"), 1) << "a drag without a hold turns the page";
    // Pair 1 goes to place 0, and pair 0 is refused there and stays at home. That is why 8 are
    // left again once pair 1 has been moved to place 2 and pressed.
    placePair(*this, 1, 0);
    placePair(*this, 0, 0);
    EXPECT_EQ(Text("main"), "7/8 items left") << "that place was taken";
    Hold("pair1");
    FingerTo("place2");
    FingerUp();
    EXPECT_TRUE(Sees("place2 > pair1"));
    EXPECT_FALSE(Sees("home#7"));
    Press("pair1");
    EXPECT_EQ(Text("main"), "8/8 items left");
    EXPECT_EQ(Property("pair1", "page"), Property("homes", "activeTab")) << "it comes home in sight";

    // Six pairs fill the first page of places, so the second page comes up; the two that remain
    // fit on one page of homes.
    for (int place = 0; place < 6; ++place) {
        if (place == 3) Pictures("step-picture-pairs");
        placePair(*this, place, place);
    }
    EXPECT_EQ(Property("places", "activeTab"), 1) << "a full page gives way";
    EXPECT_EQ(Property("homes", "count"), 1);
    // The last two are crossed on purpose. After "Try Again" just these return home, which makes 2
    // of 8 left.
    placePair(*this, 6, 7);
    placePair(*this, 7, 6);
    Press("Check");
    Pictures("step-picture-pairs-wrong");
    Press("Try Again");
    EXPECT_EQ(Text("main"), "2/8 items left");
    Press("places > left");
    Press("pair0");
    EXPECT_TRUE(Sees("place0 > pair0")) << "what is right stays fixed";
    placePair(*this, 6, 6);
    placePair(*this, 7, 7);
    Press("Check");
    EXPECT_EQ(Sent(1), QJsonArray({0, 1, 2, 3, 4, 5, 6, 7}));
    EXPECT_EQ(Property("homes", "count"), 1) << "the first page stays, also without a home";
    GoOn();

    // A number that ends in its point cannot be sent, so Enter does nothing. The next entry shows
    // that spaces are dropped and that a comma is sent as a point.
    Keys("3.\n");
    EXPECT_FALSE(CanPress("main"));
    Type("answer", " 3, 5");
    Keys("\n");
    EXPECT_EQ(Sent(2), "3.5");
    EXPECT_TRUE(Sees("Well done!"));
    Pictures("step-number");
    GoOn();

    // The cells go to 0, empty, 0, empty. The press on "clear" in the empty cell 3 moves back to
    // cell 2 and leaves its 0 there.
    Press("zero");
    Press("cell#2");
    Press("zero");
    Press("clear");
    EXPECT_EQ(CellMood(2), "act") << "from an empty cell it steps back";
    EXPECT_FALSE(CanPress("zero"));
    Pictures("step-binary");
    Press("cell#1");
    Press("one");
    EXPECT_EQ(CellMood(1), "act") << "the next one is taken";
    Press("cell#3");
    // This gives 0100 against 0110, so cell 2 is the wrong one; it is chosen after "Try Again" and
    // a single 1 mends it.
    Keys("0\n");
    Press("Try Again");
    EXPECT_THAT((QStringList{CellMood(1), CellMood(2)}), ElementsAre("right", "act"));
    Keys("1\n");
    EXPECT_EQ(Sent(3), "0110");
    GoOn();

    SetKeyboard(900);
    Keys("1 5\b");
    EXPECT_EQ(Text("cells"), "1 5") << "the step back erases nothing";
    EXPECT_EQ(CellMood(1), "act") << "a space takes no cell";
    // The 2 replaces the 5 in cell 1, and mid(2) supplies the remaining 58 of the 60 digits.
    Keys("2" + QString("1234567890").repeated(6).mid(2));
    EXPECT_GT(Property("scroll", "scrollPosition").toDouble(), Property("scroll", "extent").toDouble() - 100)
        << "the cell in use stays in sight";
    Pictures("step-digits-keyboard");
    Press("cell#57");
    Press("menu");
    Back();
    // Empties cell 57, an 8, which is still chosen after the menu. The gap calls for a Confirm and
    // is sent as a space: 901234567 90.
    Keys("\b\n");
    Press("Confirm");
    SetKeyboard(0);
    EXPECT_EQ(Sent(4).toString().right(12), "901234567 90");
    EXPECT_THAT((QStringList{CellMood(56), CellMood(57)}), ElementsAre("right", "wrong"));
}
}
