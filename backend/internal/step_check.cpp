/*
 * Checks what a step must meet beyond being readable, and throws at the first fault with the path
 * of the field. CheckStep has visitStepData read the data as the type that fits the step, and
 * overload resolution picks the CheckData for it; the small helpers hold the repeated rules.
 * CheckPlaces is separate because it judges a geography step against an atlas. Coming back without
 * an exception means that the step passed.
 */
#include "backend/internal/step_check.h"
#include <QRegularExpression>
#include "records/steps/step_data.h"

namespace backend {
namespace {

template <class List> void DemandSome(const List& list, const char* key) { Demand(!list.empty(), key, "must not be empty"); }

// A text of blanks alone fails too, since trimming changes it.
void DemandText(const QString& text, const char* key) {
    Demand(!text.isEmpty() && text == text.trimmed(), key, "wants a text without blanks around it");
}

// A match may lie anywhere in the text, so a pattern must carry its own \A and \z to cover all of
// it.
void DemandPattern(const QString& text, const QRegularExpression& pattern, const QString& place, const char* wanted) {
    if (!pattern.match(text).hasMatch()) throw records::RecordException(QString("wants %1, got \"%2\"").arg(wanted, text), place);
}

// No right option fails in both modes. Two right ones pass only where several can be chosen, and
// there a single right one passes as well.
template <class Option> void DemandChoice(const std::vector<Option>& options, bool Option::*isCorrect, bool multiple, const char* key) {
    const auto right = std::ranges::count(options, true, isCorrect);
    Demand(right > 0, key, "has no right option");
    Demand(right == 1 || multiple, key, "has several right options, but only one can be chosen");
}

// A plain overload is preferred to the empty template at the end, so a type without one passes
// with no further check. New overloads belong above CheckStep, whose lambda looks them up from
// there.
void CheckData(const records::LessonStepDataAddress& data) {
    DemandText(data.addressCity, "addressCity");
    DemandText(data.addressUSState, "addressUSState");
    // An address of city, state and ZIP needs no street, and the other formats do not ask for the
    // ZIP.
    if (data.Format == records::AddressFormat::CITY_US_STATE_ZIP) return DemandText(data.addressZip, "addressZip");
    DemandText(data.addressStreetName, "addressStreetName");
    DemandText(data.addressStreetNumber, "addressStreetNumber");
}

void CheckData(const records::LessonStepDataFlashCards& data) {
    DemandSome(data.flashCardsOptions, "flashCardsOptions");
    // Ids 1, 2, 3 pass; 0, 1, 2 fail at flashCardsOptions[0].id.
    for (int i = 0; i < std::ssize(data.flashCardsOptions); ++i) {
        Demand(data.flashCardsOptions[i].id == i + 1, QString("flashCardsOptions[%1].id").arg(i), "cards must count from 1, in order");
    }
}

void CheckData(const records::LessonStepDataPlayingCards& data) {
    // Ten is written 10, not T or 1, and the letter after the rank must be a capital.
    static const QRegularExpression Card(R"(\A([2-9AJQK]|10)[HDCS]\z)");
    DemandSome(data.playingCardsSequence, "playingCardsSequence");
    for (int i = 0; i < data.playingCardsSequence.size(); ++i) {
        const QString place = QString("playingCardsSequence[%1]").arg(i);
        DemandPattern(data.playingCardsSequence[i], Card, place, "a card such as 10H or QS");
    }
}

void CheckData(const records::LessonStepDataImageMap& data) {
    DemandSome(data.Answers, "imageMapAnswersObjectsOptions");
    // Cells count from 1: with a GridSize of 5, (1,1) and (5,5) fit, (0,3) and (6,2) do not.
    const auto onGrid = [&](QPoint cell) { return std::min(cell.x(), cell.y()) >= 1 && std::max(cell.x(), cell.y()) <= data.GridSize; };
    for (int i = 0; i < std::ssize(data.Options); ++i) {
        Demand(std::ranges::all_of(data.Options[i].Cells, onGrid), QString("imageMapAllObjectsOptions[%1]").arg(i), "lies off the grid");
    }
    for (int i = 0; i < std::ssize(data.Answers); ++i) {
        // An answer must equal an option's CellsRaw exactly. This also demands options: with none,
        // the first answer fails.
        const bool canBeChosen = std::ranges::count(data.Options, data.Answers[i].CellsRaw, &records::ImageMapAllObjectsOption::CellsRaw);
        Demand(canBeChosen, QString("imageMapAnswersObjectsOptions[%1]").arg(i), "no object of the picture has these cells");
    }
}

void CheckData(const records::LessonStepDataMultipleChoice& data) {
    DemandChoice(data.multipleChoiceTextOptions, &records::MultipleChoiceTextOption::multipleChoiceTextOptionIsCorrect,
                 data.multipleChoiceTextIsMultiple, "multipleChoiceTextOptions");
}

void CheckData(const records::LessonStepDataMultipleChoiceImages& data) {
    DemandChoice(data.multipleChoiceImageOptions, &records::MultipleChoiceImageOption::multipleChoiceImageOptionIsCorrect,
                 data.multipleChoiceImageIsMultiple, "multipleChoiceImageOptions");
}

void CheckData(const records::LessonStepDataDate& data) { Demand(data.dateAnswer.isValid(), "dateAnswer", "is missing"); }

void CheckData(const records::LessonStepDataDragToMatch& data) { DemandSome(data.dragToMatchOptions, "dragToMatchOptions"); }

void CheckData(const records::LessonStepDataDragToMatchText& data) { DemandSome(data.dragToMatchTextOptions, "dragToMatchTextOptions"); }

void CheckData(const records::LessonStepDataReorder& data) { DemandSome(data.reorderTextOptions, "reorderTextOptions"); }

void CheckData(const records::ReorderInputData& data) { DemandSome(data.options, "reorderInputOptions"); }

void CheckData(const records::LessonStepDataNumbers& data) { DemandText(data.numberAnswer, "numberAnswer"); }

void CheckData(const records::LessonStepDataAdvancedNumber& data) { DemandText(data.numberAdvancedAnswer, "numberAdvancedAnswer"); }

void CheckData(const records::LessonStepDataSimpleInput& data) { DemandText(data.simpleInputAnswer, "simpleInputAnswer"); }

void CheckData(const records::LessonStepDataBinaryDigits& data) {
    static const QRegularExpression Digits(R"(\A[01]+\z)");
    DemandPattern(data.binaryDigitsAnswer, Digits, "binaryDigitsAnswer", "0s and 1s");
}

// Everything else can be shown and answered once it can be read.
template <class Data> void CheckData(const Data&) {}

}

void CheckStep(const records::LessonStep& step) {
    using enum records::LessonStepType;
    for (const records::LessonStepType screenless : {NONE, SCORE, STREAK, COMPARE_TEST_RESULTS}) {
        Demand(step.StepType != screenless, "stepType", "cannot stand in a lesson");
    }
    Demand(step.data.isObject(), "data", "wants an object");
    // Unknown keys are refused so that a misspelt one shows up as a fault. Geography data has no
    // overload of its own, so its places are left to CheckPlaces.
    records::visitStepData(
        step, [](const auto& data) { CheckData(data); }, records::UnknownKeys::Refuse);
}

void CheckPlaces(const records::LessonStepDataGeography& data, const records::Atlas& atlas) {
    // Only the first region picks the map. A step without regions and one whose region the atlas
    // lacks both give a null map, which must be stopped before the line after next reads it.
    const records::AtlasRegion* map = data.Regions.empty() ? nullptr : atlas.Find(data.Regions.front());
    Demand(map, "geographyRegionOptions", "names no region that has a map");
    Demand(map->hasPictures || !data.IsPictures, "geographyWithPicturesMode", "this region has no pictures");
    const auto demandAllAmong = [](const auto& options, const std::vector<records::AtlasPlace>& places, const QString& key) {
        for (int i = 0; i < std::ssize(options); ++i) {
            const int id = options[i].id;
            const QString place = key + QString("[%1].id").arg(i);
            Demand(std::ranges::count(places, id, &records::AtlasPlace::id), place, QString("the region's map has no %1").arg(id));
            // Ids 4, 7, 4 fail at index 0, where the count is already 2.
            Demand(std::ranges::count(options, id, [](const auto& option) { return option.id; }) == 1, place, "is there twice");
        }
    };
    demandAllAmong(data.Countries, map->countries, "geographyItemCountries");
    // A step that asks for countries ends here, and its cities are not looked at.
    if (data.Mode == records::Mode::Country) return DemandSome(data.Countries, "geographyItemCountries");
    DemandSome(data.Cities, "geographyItemCities");
    demandAllAmong(data.Cities, map->cities, "geographyItemCities");
    for (int i = 0; i < std::ssize(data.Cities); ++i) {
        // Since there is at least one city by now, this also refuses an empty list of countries.
        const bool hasCountry = std::ranges::count(data.Countries, data.Cities[i].countryId, &records::GeographyCountryOption::id);
        Demand(hasCountry, QString("geographyItemCities[%1].country_id").arg(i), "is none of the step's countries");
    }
}

// Callers build the place and the fault even when the condition holds. RecordException takes the
// two in the opposite order.
void Demand(bool condition, const QString& place, const QString& fault) {
    if (!condition) throw records::RecordException(fault, place);
}

}
