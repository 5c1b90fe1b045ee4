/*
 * Holds the data of steps that show a film or words, run a timer, collect feedback, sort into
 * categories, or ask for a date or an address. These are plain values that Members fills field by
 * field. The date step keeps its mode twice, as text and as the enum that Complete derives. The
 * typed address has its own struct, apart from the step that holds the expected one.
 */
#pragma once
#include "records/record.h"

// Films, words that are shown one by one, timers, feedback, categories, dates and addresses.
namespace records {
struct LessonStepDataVideo {
    QString youtubeVideoUrl;
    QString videoUrl;
    QString CCsURL; // WebVTT subtitles

    // Tests for null and not for empty: a videoUrl that is present but "" is still returned, and
    // youtubeVideoUrl is used when videoUrl was never set. With neither set the result is null.
    QString VideoIDOrUrl() const { return videoUrl.isNull() ? youtubeVideoUrl : videoUrl; }

    void Members(Fields& f);
};

struct RandomWordsTextOption {
    QString AudioUrl;
    QString Text;

    void Members(Fields& f);
};

struct LessonStepDataRandomWords {
    std::vector<RandomWordsTextOption> Options;
    double Interval = 0; // seconds
    QString Prompt;
    bool Randomize = false;

    void Members(Fields& f);
};

struct LessonStepDataTimer {
    QString Text;
    double Time = 0;

    void Members(Fields& f);
};

struct LessonStepDataFeedback {
    QString feedbackInputQuestion;

    void Members(Fields& f);
};

struct LessonStepDataCategorise {
    QString categorisePositive; // the right one
    QString categoriseNegative;
    QString categoriseStatement;
    QString categorisePrompt;
    QString categoriseQuestion;
    QString categoriseAnswerText;
    QString categoriseWrongAnswerText;

    void Members(Fields& f);
};

// Starts at 1, so DateStepMode{} is 0 and matches neither name.
enum class DateStepMode { MonthDayYear = 1, MonthDay };

struct LessonStepDataDate {
    QString datePrompt;
    QString dateQuestion;
    QDateTime dateAnswer;
    QString dateText;
    QString dateAnswerText;
    QString dateWrongAnswerText;
    QString _dateMode; // "MONTH_DATE" asks for no year
    // Neither mode until Complete has run; run it again after a change to _dateMode.
    DateStepMode Mode{};

    void Members(Fields& f);
    void Complete();
};

// Both address enums start at 1 too, so a Format or ValidationMode that was never set is 0. A
// switch over them should expect that value.
enum class AddressFormat { CITY_US_STATE_ZIP = 1, STREET_NUMBER_STREET_NAME_CITY_US_STATE };
enum class AddressValidationMode { FULL = 1, PARTIAL };

struct LessonStepDataAddress {
    QString addressPrompt;
    QString addressQuestion;
    AddressFormat Format{};
    AddressValidationMode ValidationMode{};
    QString addressAnswerText;
    QString addressWrongAnswerText;
    QString addressCity;
    QString addressUSState;
    QString addressStreetName;
    QString addressStreetNumber;
    QString addressAlternativeNumericStreetName; // "5th Avenue" for "Fifth Avenue"
    QString addressZip;

    void Members(Fields& f);
};

struct LessonStepDataAnswerAddress {
    QString addressZip;
    QString addressCity;
    QString addressUSState;
    QString addressStreetName;
    QString addressStreetNumber;

    // Has to be declared, since the constructors below suppress the implicit one and an empty
    // answer is needed before Members can fill it.
    LessonStepDataAnswerAddress() = default;
    // For CITY_US_STATE_ZIP. Pass the state first, then the city.
    LessonStepDataAnswerAddress(const QString& state, const QString& city, const QString& zip);
    // For STREET_NUMBER_STREET_NAME_CITY_US_STATE. The arguments don't follow the order in that
    // name: state and city come first, and the street name precedes its number.
    LessonStepDataAnswerAddress(const QString& state, const QString& city, const QString& streetName, const QString& streetNumber);

    void Members(Fields& f);
};
}
