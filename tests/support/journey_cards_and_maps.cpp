/*
 * Plays the steps made of cards and maps as a user would, and works out what the server should
 * then receive. The table at the end hands one player per kind of step to the registry that
 * LessonJourney::Play searches. A player reads the step's data, makes its moves through the
 * journey, and returns the answer with the score and hearts where the defaults of Play do not fit.
 * The functions outside the namespace are single moves, which tests can also make themselves. A
 * wrong answer goes wrong at the first question and is right from there on.
 */
#include "tests/support/journey_cards_and_maps.h"
#include <QJsonArray>
#include <QJsonObject>
#include <QRect>

using namespace records;

void sortFlashCard(LessonJourney& journey, bool known) {
    journey.Tap("flip");
    journey.Press(known ? "right" : "left");
}

// Up to the recall.
static void seeAllCards(LessonJourney& journey, const LessonStepDataPlayingCards& step) {
    // Bounded at one turn more than there are cards, so the loop ends even if the main button does
    // not come up.
    for (int turns = 0; turns <= step.playingCardsSequence.size() && !journey.Sees("main"); ++turns) {
        // Without a next button the cards turn with time, so one second more than the interval has
        // to pass: 6 seconds for an interval of 5.
        journey.Sees("next") ? journey.Tap("next") : journey.Pass(std::chrono::seconds(step.Interval + 1));
        journey.WaitFor("memorize");
    }
    journey.Press("main");
}

void enterCard(LessonJourney& journey, const QString& card) {
    static const QMap<QString, QString> suits{{"H", "Hearts"}, {"D", "Diamonds"}, {"C", "Clubs"}, {"S", "Spades"}};
    // The last character is the suit and all before it the rank, so "10H" taps "10" and then
    // "Hearts".
    journey.Tap("codes > " + card.chopped(1));
    journey.Tap("suits > " + suits[card.right(1)]);
}

static QSize sizeOf(LessonJourney& journey, const QString& what) {
    return {journey.Property(what, "width").toInt(), journey.Property(what, "height").toInt()};
}

void tapCell(LessonJourney& journey, QPoint cell, int gridSize) {
    journey.WaitFor("grid");
    const QSize size = sizeOf(journey, "grid");
    // A cell's x is its row and its y its column, both counted from 1, hence the swap; the half
    // aims at its middle. On a grid of 300 by 300 with 10 cells a side, cell (2, 3) is touched at
    // 75 across and 45 down.
    journey.FingerDown("grid", QPointF((cell.y() - 0.5) * size.width() / gridSize, (cell.x() - 0.5) * size.height() / gridSize).toPoint());
    journey.FingerUp();
}

void tapPlace(LessonJourney& journey, int id) {
    const auto marker = QString("place %1").arg(id);
    const QRect reach = QRect({}, sizeOf(journey, "map")).adjusted(20, 20, -200, -20); // clear of the zoom's buttons
    // The marker's position is read anew after each drag, since the map moves under it. After
    // twelve drags it is pressed wherever it is.
    for (int drags = 0; drags < 12; ++drags) {
        const QPoint at(journey.Property(marker, "x").toInt(), journey.Property(marker, "y").toInt());
        if (reach.contains(at)) break;
        const QPoint way = reach.center() - at;
        journey.FingerDown("map");
        // One drag goes at most 450 each way, so a marker 1000 from the middle needs more than
        // one.
        journey.FingerBy({std::clamp(way.x(), -450, 450), std::clamp(way.y(), -450, 450)});
        journey.FingerUp();
    }
    journey.Press(marker);
}

namespace {
using enum LessonStepType;

// A step with several questions is answered wrongly in the first.
PlayedStep withOneMistake(const QJsonValue& answer, const LessonStep& step, int questions, int hearts) {
    // Without a score and hearts of its own, Play fills in the full score and no lost heart, as a
    // step in lite mode takes none.
    if (step.InLiteMode) return {answer};
    // The division drops the remainder: a maximum of 10 with 4 questions leaves 7, and a single
    // question leaves 0.
    return {answer, step.maxScore * (questions - 1) / questions, hearts};
}

PlayedStep sortFlashCards(LessonJourney& journey, const LessonStep& step, Answer answer) {
    const auto cards = fromJson<LessonStepDataFlashCards>(step.data).flashCardsOptions;
    std::vector<FlashCardAnswerOption> sorted;
    for (const auto& card : cards) {
        // For a wrong answer only the first card, while nothing is sorted yet, goes to the unknown
        // side.
        const bool known = answer == Answer::Right || !sorted.empty();
        sortFlashCard(journey, known);
        sorted.push_back({card.id, known || step.InLiteMode});
    }
    // In lite mode the card that was put aside comes up once more after the others, and the step
    // ends only when it is known. That is why it is recorded as known above.
    if (answer == Answer::Wrong && step.InLiteMode) sortFlashCard(journey, true);
    auto played = answer == Answer::Right ? PlayedStep{toJson(sorted)} : withOneMistake(toJson(sorted), step, int(cards.size()), 1);
    // The last card ends the step by itself, so PlayStep must not press the main button.
    played.hasGoneOn = true;
    return played;
}

// A wrong answer leaves the first place empty, which counts as the king of spades. A second try finds the others filled.
PlayedStep recallCards(LessonJourney& journey, const LessonStep& step, Answer answer) {
    const auto data = fromJson<LessonStepDataPlayingCards>(step.data);
    auto cards = data.playingCardsSequence;
    // On a second try the cards are not shown again, and the places filled before are still
    // filled.
    const bool isFirstTry = journey.Sees("memorize");
    if (isFirstTry) seeAllCards(journey, data);
    for (int place = 0; place < cards.size(); ++place) {
        if (place > 0) journey.Tap("main");
        // A right first try fills all places, a wrong one all but the first, and a right second
        // try the first alone. The last press on the main button is left to PlayStep.
        if (place == 0 ? answer == Answer::Right : isFirstTry) enterCard(journey, cards[place]);
    }
    if (answer == Answer::Right) return {QJsonArray::fromStringList(cards)};
    // Outside lite mode the empty place is sent as a card; in lite mode the retry fills it, so the
    // right cards stand.
    if (!step.InLiteMode) cards[0] = "KS";
    return withOneMistake(QJsonArray::fromStringList(cards), step, int(cards.size()), 1);
}

// By a cell that no other object has, or else as the smallest one there.
void selectObject(LessonJourney& journey, const LessonStepDataImageMap& data, const std::vector<QPoint>& cells) {
    const auto smallerAt = [&](QPoint cell) {
        return std::ranges::count_if(
            data.Options, [&](const auto& other) { return other.Cells.size() < cells.size() && std::ranges::count(other.Cells, cell); });
    };
    // Takes the cell covered by the fewest smaller objects, and the first such cell on a tie. The
    // object must have at least one cell.
    tapCell(journey, std::ranges::min(cells, {}, smallerAt), data.GridSize);
}

PlayedStep findObjects(LessonJourney& journey, const LessonStep& step, Answer answer) {
    const auto data = fromJson<LessonStepDataImageMap>(step.data);
    auto chosen = data.Answers;
    for (auto& question : chosen) {
        const bool isFirst = &question == &chosen.front();
        if (!isFirst) journey.Press("Next");
        if (isFirst && answer == Answer::Wrong) {
            // Needs an object whose cells differ from the answer's, as the result is used without
            // a test for the end.
            const auto other = std::ranges::find_if(data.Options, [&](const auto& one) { return one.Cells != question.Cells; });
            selectObject(journey, data, other->Cells);
            if (step.InLiteMode) journey.Press("Check");
            // The copy of the answers turns into what is expected at the server, so the wrong
            // choice is written into it. In lite mode the right object is chosen afterwards and
            // the copy stays as it is.
            if (!step.InLiteMode) question.CellsRaw = other->CellsRaw;
        }
        if (!isFirst || answer == Answer::Right || step.InLiteMode) selectObject(journey, data, question.Cells);
        // The last question is left unchecked for the caller's press on the main button.
        if (&question == &chosen.back()) break;
        journey.Press("Check");
        journey.CloseTutorialPopups();
    }
    if (answer == Answer::Right) return {toJson(chosen)};
    return withOneMistake(toJson(chosen), step, int(chosen.size()), chosen.size() > 1 ? 2 : 1);
}

PlayedStep findPlaces(LessonJourney& journey, const LessonStep& step, Answer answer) {
    const auto data = fromJson<LessonStepDataGeography>(step.data);
    QMap<QString, int> ids;
    if (data.Mode == Mode::City)
        for (const auto& city : data.Cities) ids[city.name] = city.id;
    else
        for (const auto& country : data.Countries) ids[country.name] = country.id;
    // While learning there is nothing to get wrong: each place is tapped once, and the result is
    // the same for either answer.
    if (data.IsLearning) {
        for (const int id : ids) tapPlace(journey, id);
        return {1, step.maxScore, 0};
    }
    const int count = int(ids.size());
    for (int question = 0; question < count; ++question) {
        if (question > 0) journey.Press("Next");
        // Questions come in an order of the app's own, so the name is read from the screen: "Click
        // on France" gives "France", which leads to its id.
        const int asked = ids.value(journey.Text("question").section("Click on ", 1));
        if (question == 0 && answer == Answer::Wrong) {
            // Any place but the one asked for; this takes at least two places, as with one the
            // first is also the last.
            tapPlace(journey, asked == ids.first() ? ids.last() : ids.first());
            journey.Press("Check");
            journey.CloseTutorialPopups();
        }
        tapPlace(journey, asked);
        journey.Press("Check");
    }
    if (answer == Answer::Right || step.InLiteMode) return {1};
    // The answer is the share found at the first try, so one mistake in 4 places sends 0.75,
    // though the place is found right after it.
    return withOneMistake(double(count - 1) / count, step, count, 2);
}

// Built before main runs, which is what makes these players known to Play.
const StepPlayers players{
    {FLASH_CARDS, sortFlashCards},
    {PLAYING_CARDS, recallCards},
    {IMAGE_MAP, findObjects},
    {GEOGRAPHY, findPlaces},
};
}
