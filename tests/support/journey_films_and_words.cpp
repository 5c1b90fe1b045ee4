/*
 * Plays the steps with films, words, timers, categories, dates and addresses, and returns what the
 * server should get for them. Each player is entered in the table at the end, through which
 * LessonJourney::Play finds it by the step's type. Those that only watch, hear or wait ignore the
 * wanted answer, while the others err in a single detail. Scores and hearts are left to the
 * defaults of Play.
 */
#include "tests/support/journey_films_and_words.h"
#include <QLocale>
#include "records/steps/films_and_words.h"

void waitForTheFilm(Journey& journey) {
    journey.WaitUntil("the film", [&] {
        // The slider can be on the screen before the film can be moved, so it must also take
        // touches and the ring be gone.
        if (journey.Sees("slider")) return journey.Property("slider", "interactable").toBool() && !journey.Sees("ring");
        journey.Tap("mediaPlayer"); // on its side it hides its controls after a while
        return false;
    });
}

void tapTheTimeline(Journey& journey, double share) {
    // A share of 1 touches 3 short of the width, so that the finger still lands on the slider;
    // half of a width of 903 is 450.
    journey.FingerDown("slider", QPoint(int(share * (journey.Property("slider", "width").toInt() - 3)), 66));
    journey.FingerUp();
}

void chooseFromList(Journey& journey, const QString& dropDown, const QString& option) {
    // The option must be in the list, as a missing one gives -1 and the keys would stop somewhere
    // else.
    const auto wanted = journey.Property(dropDown, "options").toStringList().indexOf(option);
    const auto way = wanted - journey.Property(dropDown, "index").toInt();
    journey.Press(dropDown);
    // Steps from the option chosen now to the wanted one: from index 1 to 4 is three times down,
    // from 4 to 1 three times up. The index is read before the list opens.
    for (int i = 0; i < std::abs(way); ++i) journey.Ask("key", {}, int(way > 0 ? Qt::Key_Down : Qt::Key_Up));
    journey.Back();
}

namespace {
using namespace records;
using enum LessonStepType;

PlayedStep watchToTheEnd(LessonJourney& journey, const LessonStep&, Answer) {
    waitForTheFilm(journey);
    // A touch at the very end of the timeline spares the wait for the whole film.
    tapTheTimeline(journey, 1);
    journey.WaitFor("rewind");
    return {true};
}

PlayedStep hearTheWords(LessonJourney& journey, const LessonStep& step, Answer) {
    const auto data = fromJson<LessonStepDataRandomWords>(step.data);
    journey.Settle();
    // A word stays for its interval and a second more, so 20 words with an interval of 2 take 60
    // seconds. They pass one by one, so that the step can change words in between.
    journey.PassSeconds(int(data.Options.size() * (data.Interval + 1)));
    journey.WaitFor("main");
    return {true};
}

PlayedStep waitItOut(LessonJourney& journey, const LessonStep& step, Answer) {
    // The time loses its fraction and gains a second, so 30.5 passes 31 and is surely over.
    journey.Pass(std::chrono::seconds(int(fromJson<LessonStepDataTimer>(step.data).Time) + 1));
    journey.WaitFor("main");
    return {true};
}

PlayedStep sayNothing(LessonJourney&, const LessonStep&, Answer) { return {true}; }

PlayedStep categorise(LessonJourney& journey, const LessonStep&, Answer answer) {
    journey.Tap(answer == Answer::Right ? "option#0" : "option#1");
    return {answer == Answer::Right ? QJsonValue(true) : QJsonValue()}; // a request leaves false out
}

PlayedStep enterADate(LessonJourney& journey, const LessonStep& step, Answer answer) {
    const auto data = fromJson<LessonStepDataDate>(step.data);
    // The wrong date is the day before, which can lie in another month or year. Month, day and
    // year are therefore all taken from the shifted date.
    const auto date = data.dateAnswer.date().addDays(answer == Answer::Right ? 0 : -1);
    chooseFromList(journey, "month", QLocale::c().monthName(date.month()));
    journey.Ask("type", "day", QString::number(date.day()));
    // A date without a year is sent with year 1, which has no 29 February; that day goes with year
    // 4, a leap year.
    if (data.Mode == DateStepMode::MonthDay) return {date.toString(date.month() == 2 && date.day() == 29 ? "0004-MM-dd" : "0001-MM-dd")};
    journey.Ask("type", "year", QString::number(date.year()));
    return {date.toString(Qt::ISODate)};
}

PlayedStep enterAnAddress(LessonJourney& journey, const LessonStep& step, Answer answer) {
    const auto data = fromJson<LessonStepDataAddress>(step.data);
    // Only the city is wrong; the other fields are filled rightly for either answer.
    const QString city = answer == Answer::Right ? data.addressCity : "Nowhere at all";
    chooseFromList(journey, "state", data.addressUSState);
    journey.Ask("type", "city", city);
    // The format decides which fields the form has, and with them which parts the answer carries.
    if (data.Format == AddressFormat::CITY_US_STATE_ZIP) {
        journey.Ask("type", "zip", data.addressZip);
        return {toJson(LessonStepDataAnswerAddress(data.addressUSState, city, data.addressZip))};
    }
    journey.Ask("type", "streetNumber", data.addressStreetNumber);
    journey.Ask("type", "streetName", data.addressStreetName);
    return {toJson(LessonStepDataAnswerAddress(data.addressUSState, city, data.addressStreetName, data.addressStreetNumber))};
}

// Static initialisation enters these players before a test can ask for them.
const StepPlayers players{
    {VIDEO, watchToTheEnd}, {RANDOM_WORDS_TEXT, hearTheWords}, {TIMER, waitItOut}, {FEEDBACK_INPUT, sayNothing}, {CATEGORISE, categorise},
    {DATE, enterADate},     {ADDRESS, enterAnAddress},
};
}
