#pragma once
#include <QPoint>
#include <QStringList>
#include "records/lesson_step.h"

// The content of each kind of step, and the answers that are records. A "prompt" is the instruction under the question;
// "…AnswerText" and "…WrongAnswerText" are what the learner reads after answering.
namespace records {
// Reads a step's content as the record of its type and writes it again; null for the types without content.
// Throws RecordException where a screen could not read it.
QJsonValue rewriteStepData(const LessonStep& step, UnknownKeys unknown = UnknownKeys::Ignore);

// MESSAGE
struct LessonStepDataTextInstruction {
    QString messageTitle;
    QString messageText;

    void Members(Fields& f);
};

struct WordsListOption {
    QString wordsListOptionText;

    void Members(Fields& f);
};

struct LessonStepDataWordsList {
    QString wordsListPrompt;
    std::vector<WordsListOption> wordsListOptions;

    void Members(Fields& f);
};

struct ImageGalleryOption {
    QString galleryOptionImageUrl;
    QString galleryOptionTitle;

    void Members(Fields& f);
};

// GALLERY and COLLECTION_IMAGE
struct LessonStepDataImageGallery {
    QString galleryPrompt;
    std::vector<ImageGalleryOption> galleryOptions;

    void Members(Fields& f);
};

struct ExpandableListOption {
    QString Title;
    QString Text;
    QString SpriteUrl;

    void Members(Fields& f);
};

struct LessonStepDataExpandableList {
    std::vector<ExpandableListOption> Options;
    QString Prompt;
    QString Question;

    void Members(Fields& f);
};

struct LessonStepDataVideo {
    QString youtubeVideoUrl;
    QString videoUrl;
    QString CCsURL; // WebVTT subtitles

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

struct MultipleChoiceTextOption {
    QString multipleChoiceTextOptionText;
    bool multipleChoiceTextOptionIsCorrect = false;

    void Members(Fields& f);
};

struct LessonStepDataMultipleChoice {
    QString multipleChoiceTextPrompt;
    QString multipleChoiceTextQuestion;
    std::vector<MultipleChoiceTextOption> multipleChoiceTextOptions;
    QString multipleChoiceTextAnswerText;
    QString multipleChoiceTextWrongAnswerText;
    bool multipleChoiceTextIsMultiple = false;

    void Members(Fields& f);
};

struct MultipleChoiceImageOption {
    QString multipleChoiceImageOptionImageUrl;
    bool multipleChoiceImageOptionIsCorrect = false;

    void Members(Fields& f);
};

struct LessonStepDataMultipleChoiceImages {
    QString multipleChoiceImagePrompt;
    QString multipleChoiceImageQuestion;
    QString multipleChoiceImageAnswerText;
    QString multipleChoiceImageWrongAnswerText;
    bool multipleChoiceImageIsMultiple = false;
    std::vector<MultipleChoiceImageOption> multipleChoiceImageOptions;

    void Members(Fields& f);
};

enum class SimpleInputStepMode { PASSWORD, TEXT };
enum class SimpleInputStepValidationMode { FULL_STRING_STRICT, FULL_STRING_LIGHT };
enum class SimpleInputQuestionMode { TEXT, IMAGE };

struct LessonStepDataSimpleInput {
    QString simpleInputPrompt;
    QString simpleInputQuestion;
    QString simpleInputAnswer;
    QString simpleInputQuestionImageUrl;
    SimpleInputStepValidationMode ValidationMode{};
    SimpleInputStepMode InputMode{};
    QString simpleInputWrongAnswerText;
    QString simpleInputAnswerText;
    SimpleInputQuestionMode QuestionMode{}; // IMAGE when the URL is present, even empty

    void Members(Fields& f);
    void Complete();
};

enum class DateStepMode { MonthDayYear = 1, MonthDay };

struct LessonStepDataDate {
    QString datePrompt;
    QString dateQuestion;
    QDateTime dateAnswer;
    QString dateText;
    QString dateAnswerText;
    QString dateWrongAnswerText;
    QString _dateMode; // "MONTH_DATE" asks for no year
    DateStepMode Mode{};

    void Members(Fields& f);
    void Complete();
};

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

    LessonStepDataAnswerAddress() = default;
    LessonStepDataAnswerAddress(const QString& state, const QString& city, const QString& zip);
    LessonStepDataAnswerAddress(const QString& state, const QString& city, const QString& streetName, const QString& streetNumber);

    void Members(Fields& f);
};

struct DragToMatchOption {
    QString dragToMatchOptionImageUrl;
    QString dragToMatchOptionTitle;

    void Members(Fields& f);
};

// DRAG_TO_MATCH_IMAGE
struct LessonStepDataDragToMatch {
    QString dragToMatchPrompt;
    QString dragToMatchQuestion;
    std::vector<DragToMatchOption> dragToMatchOptions;
    QString dragToMatchImageAnswerText;
    QString dragToMatchImageWrongAnswerText;

    void Members(Fields& f);
};

struct DragToMatchTextOption {
    QString dragToMatchTextOptionTextTop;
    QString dragToMatchTextOptionTextBottom;

    void Members(Fields& f);
};

struct LessonStepDataDragToMatchText {
    QString dragToMatchTextPrompt;
    QString dragToMatchTextQuestion;
    std::vector<DragToMatchTextOption> dragToMatchTextOptions;
    QString dragToMatchTextAnswerText;
    QString dragToMatchTextWrongAnswerText;

    void Members(Fields& f);
};

struct ReorderOption {
    QString reorderTextOptionText;

    void Members(Fields& f);
};

// REORDER_TEXT
struct LessonStepDataReorder {
    QString reorderTextPrompt;
    QString reorderTextQuestion;
    std::vector<ReorderOption> reorderTextOptions; // in the right order
    QString reorderTextAnswerText;
    QString reorderTextWrongAnswerText;

    void Members(Fields& f);
};

enum class ReorderInputOrderMode { Strict, Any };

struct ReorderInputOption {
    QString text; // the accepted wordings of one item, with commas between them

    void Members(Fields& f);
};

struct ReorderInputData {
    QString prompt;
    QString question;
    QString orderMode; // "ANY" frees the order
    std::vector<ReorderInputOption> options;
    QString answerText;
    QString wrongAnswerText;
    ReorderInputOrderMode OrderMode{};

    void Members(Fields& f);
    void Complete();
};

struct LessonStepDataNumbers {
    QString numberPrompt;
    QString numberQuestion;
    QString numberAnswer;
    QString numberText;
    QString numberAnswerText;
    QString numberWrongAnswerText;

    void Members(Fields& f);
};

struct LessonStepDataBinaryDigits {
    QString binaryDigitsQuestion;
    QString binaryDigitsPrompt;
    QString binaryDigitsAnswer;
    QString binaryDigitsAnswerText;
    QString binaryDigitsWrongAnswerText;

    void Members(Fields& f);
};

struct LessonStepDataAdvancedNumber {
    QString numberAdvancedQuestion;
    QString numberAdvancedPrompt;
    QString numberAdvancedAnswer;
    QString numberAdvancedAnswerText;
    QString numberAdvancedWrongAnswerText;

    void Members(Fields& f);
};

struct FlashCardOption {
    int id = 0;
    QString flashCardQuestion;
    QString flashCardAnswer;

    void Members(Fields& f);
};

struct LessonStepDataFlashCards {
    std::vector<FlashCardOption> flashCardsOptions;

    void Members(Fields& f);
};

// The step is answered with a list of these.
struct FlashCardAnswerOption {
    int id = 0;
    bool isCorrect = false;

    void Members(Fields& f);
};

enum class PlayingCardsRecallPhaseMode { ALL, SEQUENCE };
enum class PlayingCardsMemorizingPhaseMode { MANUAL, TIMER };

struct LessonStepDataPlayingCards {
    QStringList playingCardsSequence;
    records::PlayingCardsRecallPhaseMode PlayingCardsRecallPhaseMode{};
    records::PlayingCardsMemorizingPhaseMode PlayingCardsMemorizingPhaseMode{};
    QString playingCardsMemorizingPhaseModeInterval;
    QString playingCardsCountUpTimer;
    int Interval = 0; // at least 1
    bool HasCountUpTimer = false;

    bool HasTimer() const { return PlayingCardsMemorizingPhaseMode == records::PlayingCardsMemorizingPhaseMode::TIMER; }

    void Members(Fields& f);
    void Complete();
};

enum class Mode { Country = 1, City };
enum class Region { None = 0, AFRICA = 1, ASIA = 2, EUROPE = 4, NORTH_AND_CENTRAL_AMERICA = 5, SOUTH_AMERICA = 6, USA = 7 };

struct GeographyCountryOption {
    int id = 0;
    QString name;

    void Members(Fields& f);
};

struct GeographyCityOption {
    int id = 0;
    QString name;
    int countryId = 0;

    void Members(Fields& f);
};

struct LessonStepDataGeography {
    QStringList geographyRegionOptions; // names of regions, with blanks or underscores
    records::Mode Mode{};
    bool Randomize = false;
    bool IsPictures = false;
    bool IsLearning = false;
    std::vector<GeographyCountryOption> Countries;
    std::vector<GeographyCityOption> Cities;
    std::vector<Region> Regions;

    void Members(Fields& f);
    void Complete();
};

enum class ImageMapStepValidationMode { FULL, PARTIAL };

// An object in the picture.
struct ImageMapAllObjectsOption {
    QString Title;
    QString CellsRaw; // "x;y, x;y"
    std::vector<QPoint> Cells;

    void Members(Fields& f);
    void Complete();
};

// A question of the step; it is answered with a list of these, too.
struct ImageMapAnswersObjectsOption {
    QString Title;
    QString CellsRaw;
    std::vector<QPoint> Cells;

    static ImageMapAnswersObjectsOption New(const QString& title, const QString& cells) { return {.Title = title, .CellsRaw = cells}; }

    void Members(Fields& f);
    void Complete();
};

struct LessonStepDataImageMap {
    QString imageMapImageUrl;
    QString imageMapImageGridSize; // "9x9"
    ImageMapStepValidationMode ValidationMode{};
    std::vector<ImageMapAllObjectsOption> Options;
    std::vector<ImageMapAnswersObjectsOption> Answers;
    int GridSize = 0;

    void Members(Fields& f);
    void Complete();
};

enum class MemoryPalaceStepMode { None, INTRO_TUTORIAL, SEQUENTIAL_RECREATION_WITH_TIMER, SEQUENTIAL_RECREATION_WITHOUT_TIMER };

struct LessonStepDataMemoryPalace {
    QString PalaceAlias; // in lower case after reading
    MemoryPalaceStepMode Mode{};
    double timeMultiplier = 0;
    QStringList roomsAliases;
    QString loadingMessage;
    QString correctStatementText;
    QString incorrectStatementText;
    QString LoadingMessage; // loadingMessage, or the usual one

    void Members(Fields& f);
    void Complete();
};
}
