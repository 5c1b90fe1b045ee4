#include "backend/internal/scoring.h"
#include <gtest/gtest.h>
#include <QJsonObject>

namespace backend {
namespace {

struct ScoringCase {
    const char* stepType;
    const char* data;
    std::vector<std::pair<const char*, double>> shares;
};

const ScoringCase ScoringCases[] = {
    {"CATEGORISE", "{}", {{"true", 1}, {"false", 0}}},
    {"DATE", R"({"dateAnswer": "1969-07-20T00:00:00Z"})", {{R"("1969-07-20")", 1}, {R"("1968-07-20")", 0}}},
    {"DATE", R"({"dateAnswer": "1969-07-20", "dateMode": "MONTH_DATE"})", {{R"("0001-07-20")", 1}, {R"("0001-07-21")", 0}}},
    {"DRAG_TO_MATCH_IMAGE", R"({"dragToMatchOptions": [{}, {}, {}, {}]})", {{"[0, 1, 3, 2]", .5}, {"[0, 1, 2, 3, 4]", 1}, {"[0]", .25}}},
    {"DRAG_TO_MATCH_TEXT", R"({"dragToMatchTextOptions": [{}, {}]})", {{"[0, 1]", 1}, {"[1, 0]", 0}}},
    {"REORDER_TEXT", R"({"reorderTextOptions": [{}, {}]})", {{"[0, 1]", 1}, {"[null, null]", 0}}},
    {"MULTIPLE_CHOICE_TEXT",
     R"({"multipleChoiceTextOptions": [{"multipleChoiceTextOptionIsCorrect": true}, {}, {"multipleChoiceTextOptionIsCorrect": true}]})",
     {{"[2, 0]", 1}, {"[0]", 0}, {"[0, 1, 2]", 0}, {"[null, 2]", 0}}},
    {"MULTIPLE_CHOICE_IMAGE",
     R"({"multipleChoiceImageOptions": [{"multipleChoiceImageOptionIsCorrect": true}, {}]})",
     {{"[0]", 1}, {"[]", 0}}},
    {"NUMBER", R"({"numberAnswer": "007"})", {{R"("007")", 1}, {R"("7")", 0}, {"-1", 0}}},
    {"BINARY_DIGITS", R"({"binaryDigitsAnswer": "0110"})", {{R"("0110")", 1}, {R"("0111")", 0}}},
    {"NUMBER_ADVANCED", R"({"numberAdvancedAnswer": "3141"})", {{R"("3141")", 1}, {R"("31 1")", 0}}},
    {"SIMPLE_INPUT",
     R"({"simpleInputAnswer": "Owl", "simpleInputValidationMode": "FULL_STRING_LIGHT", "simpleInputRepresentationMode": "TEXT"})",
     {{R"("awl")", 1}, {R"("aw")", 0}, {"-1", 0}}},
    {"SIMPLE_INPUT",
     R"({"simpleInputAnswer": "Owl", "simpleInputValidationMode": "FULL_STRING_STRICT", "simpleInputRepresentationMode": "TEXT"})",
     {{R"("Owl")", 1}, {R"("owl")", 0}}},
    {"REORDER_INPUT",
     R"({"reorderInputOptions": [{"reorderInputOptionText": "elephant, pachyderm"}, {"reorderInputOptionText": "ox"}]})",
     {{R"(["elefant", "OX"])", 1}, {R"(["Pachyderm", ""])", .5}, {R"(["ox", "elephant"])", 0}}},
    {"REORDER_INPUT",
     R"({"reorderInputOptions": [{"reorderInputOptionText": "car,"}, {"reorderInputOptionText": "sun,"}]})",
     {{R"(["car", " "])", .5}, {"[]", 0}}},
    {"ADDRESS",
     R"({"addressFormat": "CITY_US_STATE_ZIP", "addressValidationMode": "FULL", "addressCity": "Springfield",
         "addressUSState": "Illinois", "addressZip": "62704"})",
     {{R"({"addressCity": "springfeld", "addressUSState": "Illinois", "addressZip": "62-704"})", 1},
      {R"({"addressCity": "Springfield", "addressUSState": "Illinois"})", 0}}},
    {"FLASH_CARDS",
     R"({"flashCardsOptions": [{"id": 1}, {"id": 2}]})",
     {{R"([{"id": 1}, {"id": 2, "isCorrect": true}])", .5}, {R"([{"isCorrect": true}, {"isCorrect": true}, {"isCorrect": true}])", 1}}},
    {"IMAGE_MAP",
     R"({"imageMapImageGridSize": "3x3", "imageMapValidationMode": "FULL", "imageMapAnswersObjectsOptions": [
         {"imageMapAnswersObjectsOptionCells": "1;1, 1;2"}, {"imageMapAnswersObjectsOptionCells": "3;3"}]})",
     {{R"([{"imageMapAnswersObjectsOptionCells": "1;2, 1;1"}, {"imageMapAnswersObjectsOptionCells": "3;3"}])", 1},
      {R"([{"imageMapAnswersObjectsOptionCells": "nonsense"}, {"imageMapAnswersObjectsOptionCells": "3;3"}])", .5}}},
    {"PLAYING_CARDS",
     R"({"playingCardsSequence": ["10H", "QS"], "playingCardsRecallPhaseMode": "ALL", "playingCardsMemorizingPhaseMode": "MANUAL",
         "playingCardsMemorizingPhaseModeInterval": "1"})",
     {{R"(["10H", "QS"])", 1}, {R"(["10H", "KS"])", .5}}},
    {"GEOGRAPHY", R"({"geographyItemType": "City", "geographyRegionOptions": ["EUROPE"]})", {{"0.75", .75}, {"7", 1}}},
    {"MEMORY_PALACE", R"({"memoryPalaceName": "cottage", "memoryPalaceGameMode": "INTRO_TUTORIAL"})", {{"1", 1}, {"-1", 0}}},
};

TEST(Scoring, GivesEachKindOfAnswerItsShare) {
    for (const ScoringCase& each : ScoringCases) {
        const records::LessonStep step{.StepType = records::valueNamed<records::LessonStepType>(each.stepType),
                                       .data = records::parseJson(QByteArray(each.data))};
        for (const auto& [answer, share] : each.shares) {
            EXPECT_EQ(ShareOf(step, records::parseJson(QByteArray(answer))), share) << each.stepType << ' ' << answer;
        }
        for (const QByteArray misshapen : {"null", R"({"a": [1]})", "[[], {}]", R"("?")"}) {
            EXPECT_EQ(ShareOf(step, records::parseJson(misshapen)), 0) << each.stepType << ' ' << misshapen.data();
        }
    }
    for (const records::EnumName& type : records::namesOf(records::LessonStepType())) {
        const auto kind = records::LessonStepType(type.value);
        if (type.name.empty() || kind == records::LessonStepType::NONE || kind == records::LessonStepType::COLLECTION_IMAGE) continue;
        const bool asks = std::ranges::any_of(ScoringCases, [&](const ScoringCase& each) { return each.stepType == type.name; });
        EXPECT_EQ(records::LessonStep{.StepType = kind}.IsInfoStep(), !asks) << type.name;
    }
    EXPECT_EQ(ShareOf({.StepType = records::LessonStepType::COLLECTION_IMAGE, .data = QJsonObject()}, true), std::nullopt);
}

}
}
