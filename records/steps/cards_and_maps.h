/*
 * Holds the data of four kinds of step: flash cards, playing cards, geography and picture maps.
 * Where a step needs more than its raw text, the struct keeps both the text and a derived field,
 * which has its default until Complete fills it. Changing the raw text later leaves the derived
 * field stale until Complete runs again. Two small option types also serve as the items of an
 * answer.
 */
#pragma once
#include <QPoint>
#include <QStringList>
#include "records/record.h"

// Flash cards, playing cards, maps of the world and of a picture.
namespace records {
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
    // The type is qualified because the member has the same name and would hide it inside the
    // struct.
    records::PlayingCardsRecallPhaseMode PlayingCardsRecallPhaseMode{};
    records::PlayingCardsMemorizingPhaseMode PlayingCardsMemorizingPhaseMode{};
    QString playingCardsMemorizingPhaseModeInterval;
    QString playingCardsCountUpTimer;
    // Derived from playingCardsMemorizingPhaseModeInterval. It is 0 before Complete, so don't
    // divide by it or start a timer with it earlier.
    int Interval = 0; // at least 1
    bool HasCountUpTimer = false;

    // Depends on the memorizing mode alone; the interval and HasCountUpTimer play no part.
    bool HasTimer() const { return PlayingCardsMemorizingPhaseMode == records::PlayingCardsMemorizingPhaseMode::TIMER; }

    void Members(Fields& f);
    void Complete();
};

// Counting starts at 1, so a value-initialized Mode is 0 and equals neither name.
enum class Mode { Country = 1, City };
// The numbers are fixed by hand and leave out 3, so don't use them as positions in a list.
// Region{} is None.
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
    // Made by Complete in the order of geographyRegionOptions; a name given twice appears twice.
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

    // Sets the raw text and leaves Cells empty; call Complete to parse it. The designated
    // initializers need the struct to stay an aggregate with Title declared before CellsRaw.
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
    // The cells along one side, so 9 for "9x9"; 0 until Complete has accepted the size.
    int GridSize = 0;

    void Members(Fields& f);
    void Complete();
};
}
