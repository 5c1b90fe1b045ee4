/*
 * Plays the lesson steps that are answered by dragging, typing or pressing digit keys. The table
 * at the end ties a step type to its player, which reads the right answer from the step's data,
 * spoils it when a wrong one is asked for, enters it through the journey and returns it as the
 * answer to expect. Ordering and matching share optionsByPlace and placed, so what is dragged and
 * what is expected come from the same list.
 */
#include "tests/support/journey_ordering_and_numbers.h"
#include <QJsonArray>
#include <numeric>
#include "records/steps/ordering_and_numbers.h"

// The list may scroll under the finger, so the way is found as it goes.
void moveRow(Journey& journey, const QString& row, int toPlace) {
    // Asked anew at each use, because a drag changes the row's place. Below zero means that the
    // row has to go the other way.
    const auto placesToGo = [&] { return toPlace - journey.Property(row, "place").toInt(); };
    if (placesToGo() == 0) return;
    const int step = journey.Property("rows", "step").toInt();
    // One drag covers at most four places: a row at 0 that is bound for 9 goes 4, 4 and 1 if the
    // drags land as aimed. After twenty drags without success it throws, so a stuck list cannot
    // hang the test.
    for (int tries = 0; placesToGo() != 0; ++tries) {
        if (tries == 20) throw std::runtime_error("the row does not get to its place");
        journey.Hold(row);
        journey.FingerBy({0, std::clamp(placesToGo(), -4, 4) * step});
        journey.FingerUp();
    }
}

static void turnTo(Journey& journey, const QString& pager, const QString& what) {
    // The distance is read again after each press. An item on page 3 with tab 1 active gives 2,
    // then 1, then 0, which ends the loop.
    for (int pages; (pages = journey.Property(what, "page").toInt() - journey.Property(pager, "activeTab").toInt()) != 0;)
        journey.Press(pager + (pages > 0 ? " > right" : " > left"));
}

void placePair(Journey& journey, int option, int place) {
    const auto item = QString("pair%1").arg(option), target = QString("place%1").arg(place);
    // Both pagers are turned before the item is held, since turning them needs presses and the
    // finger has to stay down until the item is over its target.
    turnTo(journey, "homes", item);
    turnTo(journey, "places", target);
    journey.Hold(item, QPoint(100, 80));
    journey.FingerTo(target);
    journey.FingerUp();
}

namespace {
using namespace records;
using enum LessonStepType;

// A wrong answer has the first two the other way round.
std::vector<int> optionsByPlace(std::size_t count, Answer answer) {
    std::vector<int> options(count);
    std::iota(options.begin(), options.end(), 0);
    // Four options give 1, 0, 2, 3. With fewer than two, at() throws.
    if (answer == Answer::Wrong) std::swap(options.at(0), options.at(1));
    return options;
}

int scoreWithout(int wrong, std::size_t count, const LessonStep& step) {
    // The part that is right, rounded: with a maxScore of 10, one wrong out of 3 gives 6.67 and so
    // 7. The subtraction is unsigned, so wrong must not exceed count.
    return qRound(step.maxScore * double(count - wrong) / double(count));
}

PlayedStep placed(const std::vector<int>& options, const LessonStep& step, Answer answer) {
    QJsonArray sent;
    for (int option : options) sent.append(option);
    // Two, because the swap in optionsByPlace puts two options out of place.
    return {sent, scoreWithout(answer == Answer::Wrong ? 2 : 0, options.size(), step)};
}

PlayedStep orderLabels(LessonJourney& journey, const LessonStep& step, Answer answer) {
    const auto options = optionsByPlace(fromJson<LessonStepDataReorder>(step.data).reorderTextOptions.size(), answer);
    // Filled in rising order, so a later row comes from a higher place and need not cross those
    // already settled.
    for (int place = 0; place < std::ssize(options); ++place) moveRow(journey, QString("row%1").arg(options[place]), place);
    return placed(options, step, answer);
}

PlayedStep matchPairs(LessonJourney& journey, const LessonStep& step, Answer answer) {
    const auto count = step.StepType == DRAG_TO_MATCH_TEXT
                           ? fromJson<LessonStepDataDragToMatchText>(step.data).dragToMatchTextOptions.size()
                           : fromJson<LessonStepDataDragToMatch>(step.data).dragToMatchOptions.size();
    const auto options = optionsByPlace(count, answer);
    // A pair that already sits in its place is left there, so after a wrong try just the misplaced
    // ones are dragged.
    for (int place = 0; place < std::ssize(options); ++place)
        if (!journey.Sees(QString("place%1 > pair%2").arg(place).arg(options[place]))) placePair(journey, options[place], place);
    return placed(options, step, answer);
}

PlayedStep typeAList(LessonJourney& journey, const LessonStep& step, Answer answer) {
    QStringList words;
    // Just the part before the first comma is typed: "one, two" gives "one".
    for (const auto& option : fromJson<ReorderInputData>(step.data).options) words << option.text.section(',', 0, 0).trimmed();
    // One word is spoiled, which is why the score counts one as wrong. The list must not be empty.
    if (answer == Answer::Wrong) words.last() = "no idea at all";
    for (int place = 0; place < words.size(); ++place) journey.Ask("type", QString("input#%1").arg(place), words[place]);
    return {QJsonArray::fromStringList(words), scoreWithout(answer == Answer::Wrong ? 1 : 0, words.size(), step)};
}

PlayedStep typeANumber(LessonJourney& journey, const LessonStep& step, Answer answer) {
    // The wrong number is the right one with a 1 put behind it, so 42 becomes 421.
    const auto typed = fromJson<LessonStepDataNumbers>(step.data).numberAnswer + (answer == Answer::Wrong ? "1" : "");
    journey.Ask("type", "answer", typed);
    return {typed};
}

// A wrong answer has another last digit.
PlayedStep typeDigits(LessonJourney& journey, const LessonStep& step, Answer answer) {
    auto digits = step.StepType == BINARY_DIGITS ? fromJson<LessonStepDataBinaryDigits>(step.data).binaryDigitsAnswer
                                                 : fromJson<LessonStepDataAdvancedNumber>(step.data).numberAdvancedAnswer;
    // 1010 becomes 1011, and 57 becomes 50. There must be at least one digit.
    if (answer == Answer::Wrong) digits.back() = QChar(digits.back() == '0' ? '1' : '0');
    // Filled cells are the sign of an earlier try. As a wrong answer differs in the last digit
    // alone, it is enough to tap that cell and type the one digit again.
    const bool isSecondTry = !journey.Texts("cells").isEmpty();
    if (isSecondTry) journey.Tap(QString("cell#%1").arg(digits.size() - 1));
    for (const QChar digit : isSecondTry ? digits.right(1) : digits) journey.Ask("key", {}, digit.unicode());
    return {digits};
}

const StepPlayers players{
    {REORDER_TEXT, orderLabels}, {REORDER_INPUT, typeAList},  {DRAG_TO_MATCH_IMAGE, matchPairs}, {DRAG_TO_MATCH_TEXT, matchPairs},
    {NUMBER, typeANumber},       {BINARY_DIGITS, typeDigits}, {NUMBER_ADVANCED, typeDigits},
};
}
