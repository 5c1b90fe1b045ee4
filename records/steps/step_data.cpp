#include "records/step_data.h"
#include <algorithm>

namespace records {
namespace {
std::vector<QPoint> cellsOf(const QString& text, const char* key) {
    std::vector<QPoint> cells;
    for (const QString& cell : text.split(", ")) {
        const QStringList parts = cell.split(';');
        bool hasX = false;
        bool hasY = false;
        cells.emplace_back(parts.value(0).toInt(&hasX), parts.value(1).toInt(&hasY));
        if (!hasX || !hasY) throw RecordException(QString("wants cells like \"0;1, 2;3\", got \"%1\"").arg(cell), key);
    }
    return cells;
}

template <class T> QJsonValue rewriteAs(const LessonStep& step, UnknownKeys unknown) {
    try {
        return toJson(fromJson<T>(step.data, unknown));
    } catch (const RecordException& error) { throw error.Within("data"); }
}
}

QJsonValue rewriteStepData(const LessonStep& step, UnknownKeys unknown) {
    using enum LessonStepType;
    // clang-format off
    switch (step.StepType) {
        case ADDRESS:               return rewriteAs<LessonStepDataAddress>(step, unknown);
        case BINARY_DIGITS:         return rewriteAs<LessonStepDataBinaryDigits>(step, unknown);
        case CATEGORISE:            return rewriteAs<LessonStepDataCategorise>(step, unknown);
        case COLLECTION_IMAGE:
        case GALLERY:               return rewriteAs<LessonStepDataImageGallery>(step, unknown);
        case DATE:                  return rewriteAs<LessonStepDataDate>(step, unknown);
        case DRAG_TO_MATCH_IMAGE:   return rewriteAs<LessonStepDataDragToMatch>(step, unknown);
        case DRAG_TO_MATCH_TEXT:    return rewriteAs<LessonStepDataDragToMatchText>(step, unknown);
        case EXPANDABLE_LIST:       return rewriteAs<LessonStepDataExpandableList>(step, unknown);
        case FEEDBACK_INPUT:        return rewriteAs<LessonStepDataFeedback>(step, unknown);
        case FLASH_CARDS:           return rewriteAs<LessonStepDataFlashCards>(step, unknown);
        case GEOGRAPHY:             return rewriteAs<LessonStepDataGeography>(step, unknown);
        case IMAGE_MAP:             return rewriteAs<LessonStepDataImageMap>(step, unknown);
        case MEMORY_PALACE:         return rewriteAs<LessonStepDataMemoryPalace>(step, unknown);
        case MESSAGE:               return rewriteAs<LessonStepDataTextInstruction>(step, unknown);
        case MULTIPLE_CHOICE_IMAGE: return rewriteAs<LessonStepDataMultipleChoiceImages>(step, unknown);
        case MULTIPLE_CHOICE_TEXT:  return rewriteAs<LessonStepDataMultipleChoice>(step, unknown);
        case NUMBER:                return rewriteAs<LessonStepDataNumbers>(step, unknown);
        case NUMBER_ADVANCED:       return rewriteAs<LessonStepDataAdvancedNumber>(step, unknown);
        case PLAYING_CARDS:         return rewriteAs<LessonStepDataPlayingCards>(step, unknown);
        case RANDOM_WORDS_TEXT:     return rewriteAs<LessonStepDataRandomWords>(step, unknown);
        case REORDER_INPUT:         return rewriteAs<ReorderInputData>(step, unknown);
        case REORDER_TEXT:          return rewriteAs<LessonStepDataReorder>(step, unknown);
        case SIMPLE_INPUT:          return rewriteAs<LessonStepDataSimpleInput>(step, unknown);
        case TIMER:                 return rewriteAs<LessonStepDataTimer>(step, unknown);
        case VIDEO:                 return rewriteAs<LessonStepDataVideo>(step, unknown);
        case WORDS_LIST:            return rewriteAs<LessonStepDataWordsList>(step, unknown);
        case NONE:
        case SCORE:
        case STREAK:
        case COMPARE_TEST_RESULTS:  break;
    }
    // clang-format on
    return {};
}

void LessonStepDataTextInstruction::Members(Fields& f) {
    f("messageTitle", messageTitle);
    f("messageText", messageText);
}

void WordsListOption::Members(Fields& f) { f("wordsListOptionText", wordsListOptionText); }

void LessonStepDataWordsList::Members(Fields& f) {
    f("wordsListPrompt", wordsListPrompt);
    f("wordsListOptions", wordsListOptions);
}

void ImageGalleryOption::Members(Fields& f) {
    f("galleryOptionImageUrl", galleryOptionImageUrl);
    f("galleryOptionTitle", galleryOptionTitle);
}

void LessonStepDataImageGallery::Members(Fields& f) {
    f("galleryPrompt", galleryPrompt);
    f("galleryOptions", galleryOptions);
}

void ExpandableListOption::Members(Fields& f) {
    f("expandableListOptionTitle", Title);
    f("expandableListOptionText", Text);
    f("expandableListOptionImageUrl", SpriteUrl);
}

void LessonStepDataExpandableList::Members(Fields& f) {
    f("expandableListOptions", Options);
    f("expandableListPrompt", Prompt);
    f("expandableListQuestion", Question);
}

void LessonStepDataVideo::Members(Fields& f) {
    f("youtubeVideoUrl", youtubeVideoUrl);
    f("videoUrl", videoUrl);
    f("ccsUrl", CCsURL);
}

void RandomWordsTextOption::Members(Fields& f) {
    f("randomWordsTextOptionAudioUrl", AudioUrl);
    f("randomWordsTextOptionText", Text);
}

void LessonStepDataRandomWords::Members(Fields& f) {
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

void MultipleChoiceTextOption::Members(Fields& f) {
    f("multipleChoiceTextOptionText", multipleChoiceTextOptionText);
    f("multipleChoiceTextOptionIsCorrect", multipleChoiceTextOptionIsCorrect);
}

void LessonStepDataMultipleChoice::Members(Fields& f) {
    f("multipleChoiceTextPrompt", multipleChoiceTextPrompt);
    f("multipleChoiceTextQuestion", multipleChoiceTextQuestion);
    f("multipleChoiceTextOptions", multipleChoiceTextOptions);
    f("multipleChoiceTextAnswerText", multipleChoiceTextAnswerText);
    f("multipleChoiceTextWrongAnswerText", multipleChoiceTextWrongAnswerText);
    f("multipleChoiceTextIsMultiple", multipleChoiceTextIsMultiple);
}

void MultipleChoiceImageOption::Members(Fields& f) {
    f("multipleChoiceImageOptionImageUrl", multipleChoiceImageOptionImageUrl);
    f("multipleChoiceImageOptionIsCorrect", multipleChoiceImageOptionIsCorrect);
}

void LessonStepDataMultipleChoiceImages::Members(Fields& f) {
    f("multipleChoiceImagePrompt", multipleChoiceImagePrompt);
    f("multipleChoiceImageQuestion", multipleChoiceImageQuestion);
    f("multipleChoiceImageAnswerText", multipleChoiceImageAnswerText);
    f("multipleChoiceImageWrongAnswerText", multipleChoiceImageWrongAnswerText);
    f("multipleChoiceImageIsMultiple", multipleChoiceImageIsMultiple);
    f("multipleChoiceImageOptions", multipleChoiceImageOptions);
}

void LessonStepDataSimpleInput::Members(Fields& f) {
    f("simpleInputPrompt", simpleInputPrompt);
    f("simpleInputQuestion", simpleInputQuestion);
    f("simpleInputAnswer", simpleInputAnswer);
    f("simpleInputQuestionImageUrl", simpleInputQuestionImageUrl);
    f.ByName("simpleInputValidationMode", ValidationMode);
    f.ByName("simpleInputRepresentationMode", InputMode);
    f("simpleInputWrongAnswerText", simpleInputWrongAnswerText);
    f("simpleInputAnswerText", simpleInputAnswerText);
}

void LessonStepDataSimpleInput::Complete() {
    QuestionMode = simpleInputQuestionImageUrl.isNull() ? SimpleInputQuestionMode::TEXT : SimpleInputQuestionMode::IMAGE;
}

void LessonStepDataDate::Members(Fields& f) {
    f("datePrompt", datePrompt);
    f("dateQuestion", dateQuestion);
    f("dateAnswer", dateAnswer);
    f("dateText", dateText);
    f("dateAnswerText", dateAnswerText);
    f("dateWrongAnswerText", dateWrongAnswerText);
    f("dateMode", _dateMode);
}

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

void LessonStepDataAnswerAddress::Members(Fields& f) {
    f("addressZip", addressZip);
    f("addressCity", addressCity);
    f("addressUSState", addressUSState);
    f("addressStreetName", addressStreetName);
    f("addressStreetNumber", addressStreetNumber);
}

LessonStepDataAnswerAddress::LessonStepDataAnswerAddress(const QString& state, const QString& city, const QString& zip) :
    addressZip(zip), addressCity(city), addressUSState(state) {}

LessonStepDataAnswerAddress::LessonStepDataAnswerAddress(const QString& state, const QString& city, const QString& streetName,
                                                         const QString& streetNumber) :
    addressCity(city), addressUSState(state), addressStreetName(streetName), addressStreetNumber(streetNumber) {}

void DragToMatchOption::Members(Fields& f) {
    f("dragToMatchOptionImageUrl", dragToMatchOptionImageUrl);
    f("dragToMatchOptionTitle", dragToMatchOptionTitle);
}

void LessonStepDataDragToMatch::Members(Fields& f) {
    f("dragToMatchPrompt", dragToMatchPrompt);
    f("dragToMatchQuestion", dragToMatchQuestion);
    f("dragToMatchOptions", dragToMatchOptions);
    f("dragToMatchImageAnswerText", dragToMatchImageAnswerText);
    f("dragToMatchImageWrongAnswerText", dragToMatchImageWrongAnswerText);
}

void DragToMatchTextOption::Members(Fields& f) {
    f("dragToMatchTextOptionTextTop", dragToMatchTextOptionTextTop);
    f("dragToMatchTextOptionTextBottom", dragToMatchTextOptionTextBottom);
}

void LessonStepDataDragToMatchText::Members(Fields& f) {
    f("dragToMatchTextPrompt", dragToMatchTextPrompt);
    f("dragToMatchTextQuestion", dragToMatchTextQuestion);
    f("dragToMatchTextOptions", dragToMatchTextOptions);
    f("dragToMatchTextAnswerText", dragToMatchTextAnswerText);
    f("dragToMatchTextWrongAnswerText", dragToMatchTextWrongAnswerText);
}

void ReorderOption::Members(Fields& f) { f("reorderTextOptionText", reorderTextOptionText); }

void LessonStepDataReorder::Members(Fields& f) {
    f("reorderTextPrompt", reorderTextPrompt);
    f("reorderTextQuestion", reorderTextQuestion);
    f("reorderTextOptions", reorderTextOptions);
    f("reorderTextAnswerText", reorderTextAnswerText);
    f("reorderTextWrongAnswerText", reorderTextWrongAnswerText);
}

void ReorderInputOption::Members(Fields& f) { f("reorderInputOptionText", text); }

void ReorderInputData::Members(Fields& f) {
    f("reorderInputPrompt", prompt);
    f("reorderInputQuestion", question);
    f("reorderInputOrderMode", orderMode);
    f("reorderInputOptions", options);
    f("reorderInputAnswerText", answerText);
    f("reorderInputWrongAnswerText", wrongAnswerText);
}

void ReorderInputData::Complete() { OrderMode = orderMode == u"ANY" ? ReorderInputOrderMode::Any : ReorderInputOrderMode::Strict; }

void LessonStepDataNumbers::Members(Fields& f) {
    f("numberPrompt", numberPrompt);
    f("numberQuestion", numberQuestion);
    f("numberAnswer", numberAnswer);
    f("numberText", numberText);
    f("numberAnswerText", numberAnswerText);
    f("numberWrongAnswerText", numberWrongAnswerText);
}

void LessonStepDataBinaryDigits::Members(Fields& f) {
    f("binaryDigitsQuestion", binaryDigitsQuestion);
    f("binaryDigitsPrompt", binaryDigitsPrompt);
    f("binaryDigitsAnswer", binaryDigitsAnswer);
    f("binaryDigitsAnswerText", binaryDigitsAnswerText);
    f("binaryDigitsWrongAnswerText", binaryDigitsWrongAnswerText);
}

void LessonStepDataAdvancedNumber::Members(Fields& f) {
    f("numberAdvancedQuestion", numberAdvancedQuestion);
    f("numberAdvancedPrompt", numberAdvancedPrompt);
    f("numberAdvancedAnswer", numberAdvancedAnswer);
    f("numberAdvancedAnswerText", numberAdvancedAnswerText);
    f("numberAdvancedWrongAnswerText", numberAdvancedWrongAnswerText);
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
    Interval = std::max(1, playingCardsMemorizingPhaseModeInterval.toInt(&isWhole));
    if (!isWhole) throw RecordException("wants a whole number", "playingCardsMemorizingPhaseModeInterval");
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
    Regions.clear();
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
    if (!grids.contains(imageMapImageGridSize))
        throw RecordException(QString("wants one of %1, got \"%2\"").arg(grids.join(", "), imageMapImageGridSize), "imageMapImageGridSize");
    GridSize = imageMapImageGridSize.section('x', 0, 0).toInt();
}

void LessonStepDataMemoryPalace::Members(Fields& f) {
    f("memoryPalaceName", PalaceAlias);
    f.ByName("memoryPalaceGameMode", Mode);
    f("memoryPalaceTimeMultiplier", timeMultiplier);
    f("memoryPalaceRoomsAliases", roomsAliases);
    f("memoryPalaceLoadingMessage", loadingMessage);
    f("memoryPalaceCorrectStatementText", correctStatementText);
    f("memoryPalaceIncorrectStatementText", incorrectStatementText);
}

void LessonStepDataMemoryPalace::Complete() {
    PalaceAlias = PalaceAlias.toLower();
    LoadingMessage = loadingMessage.isEmpty() ? "Memory palaces have helped people remember for thousands of years." : loadingMessage;
}
}
