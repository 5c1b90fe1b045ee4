/*
 * Ties the keys of the card, geography and picture map steps to their fields, then works out the
 * values that the keys hold only as text. Members passes the raw fields to Fields, and Complete
 * derives typed ones from them, so Complete has to run after the raw fields are filled. Bad text
 * ends in a RecordException that names the key. The two kinds of picture map option share one
 * parser for their cells.
 */
#include "records/steps/cards_and_maps.h"
#include <algorithm>

namespace records {
// Splits on comma plus blank, then on the semicolon: "0;1, 2;3" gives (0, 1) and (2, 3). Empty
// text still splits into one empty cell, which throws, so a returned list has at least one point.
static std::vector<QPoint> cellsOf(const QString& text, const char* key) {
    std::vector<QPoint> cells;
    for (const QString& cell : text.split(", ")) {
        const QStringList parts = cell.split(';');
        bool hasX = false;
        bool hasY = false;
        // value() gives an empty string for a missing part, so a cell without a semicolon fails in
        // toInt instead of reading past the list. The flags are needed because toInt also returns
        // 0 on failure.
        cells.emplace_back(parts.value(0).toInt(&hasX), parts.value(1).toInt(&hasY));
        if (!hasX || !hasY) throw RecordException(QString("wants cells like \"0;1, 2;3\", got \"%1\"").arg(cell), key);
    }
    return cells;
}

void FlashCardOption::Members(Fields& f) {
    f("id", id);
    f("flashCardQuestion", flashCardQuestion);
    f("flashCardAnswer", flashCardAnswer);
}

void LessonStepDataFlashCards::Members(Fields& f) { f("flashCardsOptions", flashCardsOptions); }

void FlashCardAnswerOption::Members(Fields& f) {
    f("id", id);
    f("isCorrect", isCorrect);
}

void LessonStepDataPlayingCards::Members(Fields& f) {
    f("playingCardsSequence", playingCardsSequence);
    f.ByName("playingCardsRecallPhaseMode", PlayingCardsRecallPhaseMode);
    f.ByName("playingCardsMemorizingPhaseMode", PlayingCardsMemorizingPhaseMode);
    f("playingCardsMemorizingPhaseModeInterval", playingCardsMemorizingPhaseModeInterval, Field::Required);
    f("playingCardsCountUpTimer", playingCardsCountUpTimer);
}

void LessonStepDataPlayingCards::Complete() {
    bool isWhole = false;
    // toInt gives 0 for "2.5" as well as for "0", and isWhole tells them apart. "0" and "-5" are
    // raised to 1, while "2.5" or empty text throws below.
    Interval = std::max(1, playingCardsMemorizingPhaseModeInterval.toInt(&isWhole));
    if (!isWhole) throw RecordException("wants a whole number", "playingCardsMemorizingPhaseModeInterval");
    // Blanks around the word and its case don't matter, so " True " counts. Other text, empty or
    // null included, means false without an error.
    HasCountUpTimer = playingCardsCountUpTimer.trimmed().compare(u"true", Qt::CaseInsensitive) == 0;
}

void GeographyCountryOption::Members(Fields& f) {
    f("id", id);
    f("country_name", name);
}

void GeographyCityOption::Members(Fields& f) {
    f("id", id);
    f("city_name", name);
    f("country_id", countryId);
}

void LessonStepDataGeography::Members(Fields& f) {
    f("geographyRegionOptions", geographyRegionOptions, Field::Required);
    f.ByName("geographyItemType", Mode);
    f("geographyRandomize", Randomize);
    f("geographyWithPicturesMode", IsPictures);
    f("geographyLearningMode", IsLearning);
    f("geographyItemCountries", Countries, Field::OmitEmpty);
    f("geographyItemCities", Cities, Field::OmitEmpty);
}

void LessonStepDataGeography::Complete() {
    // Starts afresh, so a second call doesn't list the regions twice.
    Regions.clear();
    // The name is a copy because replace() changes it in place and the raw option should stay as
    // read. "SOUTH AMERICA" is looked up as SOUTH_AMERICA.
    for (QString name : geographyRegionOptions) Regions.push_back(valueNamed<Region>(name.replace(' ', '_'), "geographyRegionOptions"));
}

void ImageMapAllObjectsOption::Members(Fields& f) {
    f("imageMapAllObjectsOptionItem", Title);
    f("imageMapAllObjectsOptionCells", CellsRaw, Field::Required);
}

void ImageMapAllObjectsOption::Complete() { Cells = cellsOf(CellsRaw, "imageMapAllObjectsOptionCells"); }

void ImageMapAnswersObjectsOption::Members(Fields& f) {
    f("imageMapAnswersObjectsOptionItem", Title);
    f("imageMapAnswersObjectsOptionCells", CellsRaw, Field::Required);
}

void ImageMapAnswersObjectsOption::Complete() { Cells = cellsOf(CellsRaw, "imageMapAnswersObjectsOptionCells"); }

void LessonStepDataImageMap::Members(Fields& f) {
    f("imageMapImageUrl", imageMapImageUrl);
    f("imageMapImageGridSize", imageMapImageGridSize);
    f.ByName("imageMapValidationMode", ValidationMode);
    f("imageMapAllObjectsOptions", Options);
    f("imageMapAnswersObjectsOptions", Answers);
}

void LessonStepDataImageMap::Complete() {
    static const QStringList grids{"3x3", "9x9", "25x25", "35x35", "40x40", "50x50"};
    // The comparison is exact, so "9X9" or "9" is refused, and so is an empty size.
    if (!grids.contains(imageMapImageGridSize))
        throw RecordException(QString("wants one of %1, got \"%2\"").arg(grids.join(", "), imageMapImageGridSize), "imageMapImageGridSize");
    // Takes the text before the first x, so "25x25" gives 25. The check above guarantees that this
    // part is a number.
    GridSize = imageMapImageGridSize.section('x', 0, 0).toInt();
}
}
