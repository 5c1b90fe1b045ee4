/*
 * Ties the keys of films, word shows, timers, feedback, categories, dates and addresses to their
 * fields. Most of these structs are done once Members has run. The date step also needs Complete
 * afterwards, to turn its mode text into an enum. An address answer can be filled through Members
 * or built by one of two constructors, one for each address format.
 */
#include "records/steps/films_and_words.h"

namespace records {
void LessonStepDataVideo::Members(Fields& f) {
    f("youtubeVideoUrl", youtubeVideoUrl);
    f("videoUrl", videoUrl);
    // The key and the field are spelled differently, ccsUrl against CCsURL. The key is what the
    // records contain, so renaming the field must leave it alone.
    f("ccsUrl", CCsURL);
}

void RandomWordsTextOption::Members(Fields& f) {
    f("randomWordsTextOptionAudioUrl", AudioUrl);
    f("randomWordsTextOptionText", Text);
}

void LessonStepDataRandomWords::Members(Fields& f) {
    // The keys of this step carry "Text" after randomWords, though the fields have short names and
    // the struct's own name lacks it.
    f("randomWordsTextOptions", Options);
    f("randomWordsTextInterval", Interval);
    f("randomWordsTextPrompt", Prompt);
    f("randomWordsTextRandomize", Randomize);
}

void LessonStepDataTimer::Members(Fields& f) {
    f("timerText", Text);
    f("timerTime", Time);
}

void LessonStepDataFeedback::Members(Fields& f) { f("feedbackInputQuestion", feedbackInputQuestion); }

void LessonStepDataCategorise::Members(Fields& f) {
    f("categorisePositive", categorisePositive);
    f("categoriseNegative", categoriseNegative);
    f("categoriseStatement", categoriseStatement);
    f("categorisePrompt", categorisePrompt);
    f("categoriseQuestion", categoriseQuestion);
    f("categoriseAnswerText", categoriseAnswerText);
    f("categoriseWrongAnswerText", categoriseWrongAnswerText);
}

void LessonStepDataDate::Members(Fields& f) {
    f("datePrompt", datePrompt);
    f("dateQuestion", dateQuestion);
    f("dateAnswer", dateAnswer);
    f("dateText", dateText);
    f("dateAnswerText", dateAnswerText);
    f("dateWrongAnswerText", dateWrongAnswerText);
    // The mode is taken as plain text here and not through ByName, because Complete maps it with a
    // fallback.
    f("dateMode", _dateMode);
}

// Just the exact text "MONTH_DATE" drops the year. Anything else, such as "month_date" or a
// missing mode, gives MonthDayYear and raises no error.
void LessonStepDataDate::Complete() { Mode = _dateMode == u"MONTH_DATE" ? DateStepMode::MonthDay : DateStepMode::MonthDayYear; }

void LessonStepDataAddress::Members(Fields& f) {
    f("addressPrompt", addressPrompt);
    f("addressQuestion", addressQuestion);
    f.ByName("addressFormat", Format);
    f.ByName("addressValidationMode", ValidationMode);
    f("addressAnswerText", addressAnswerText);
    f("addressWrongAnswerText", addressWrongAnswerText);
    f("addressCity", addressCity);
    f("addressUSState", addressUSState);
    f("addressStreetName", addressStreetName);
    f("addressStreetNumber", addressStreetNumber);
    f("addressAlternativeNumericStreetName", addressAlternativeNumericStreetName);
    f("addressZip", addressZip);
}

// These five keys are the same as in the address step, so an answer and the expected address name
// their parts alike. The alternative street name has no key here.
void LessonStepDataAnswerAddress::Members(Fields& f) {
    f("addressZip", addressZip);
    f("addressCity", addressCity);
    f("addressUSState", addressUSState);
    f("addressStreetName", addressStreetName);
    f("addressStreetNumber", addressStreetNumber);
}

// The arguments run state, city, zip, while the initializers follow the order of declaration. All
// three are strings, so the compiler won't notice a swap. The street fields stay null.
LessonStepDataAnswerAddress::LessonStepDataAnswerAddress(const QString& state, const QString& city, const QString& zip) :
    addressZip(zip), addressCity(city), addressUSState(state) {}

// The fourth argument is what selects this constructor: with three strings the last is taken as a
// zip, with four the last two are the street's name and number. The zip stays null.
LessonStepDataAnswerAddress::LessonStepDataAnswerAddress(const QString& state, const QString& city, const QString& streetName,
                                                         const QString& streetNumber) :
    addressCity(city), addressUSState(state), addressStreetName(streetName), addressStreetNumber(streetNumber) {}
}
