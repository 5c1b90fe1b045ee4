#pragma once
#include "records/lessons/lesson_step.h"
#include "records/steps/cards_and_maps.h"
#include "records/steps/films_and_words.h"
#include "records/steps/ordering_and_numbers.h"
#include "records/steps/palace_step.h"
#include "records/steps/reading_and_choices.h"

// The content of each kind of step, a file for each family, and the answers that are records. A "prompt" is the instruction under
// the question; "…AnswerText" and "…WrongAnswerText" are what the learner reads after answering.
namespace records {
// Reads a step's content as the record of its type, and returns what f makes of it; nothing for the types without content.
// A new type stands here once, and every f that has no answer for its record fails to compile. Throws RecordException where
// a screen could not read the content.
template <class F> auto visitStepData(const LessonStep& step, F f, UnknownKeys unknown = UnknownKeys::Ignore) {
    using Result = std::invoke_result_t<F, const LessonStepDataVideo&>;
    const auto as = [&]<class Data>(const Data&) -> Result {
        try {
            return f(fromJson<Data>(step.data, unknown));
        } catch (const RecordException& error) { throw error.Within("data"); }
    };
    using enum LessonStepType;
    // clang-format off
    switch (step.StepType) {
        case ADDRESS:               return as(LessonStepDataAddress());
        case BINARY_DIGITS:         return as(LessonStepDataBinaryDigits());
        case CATEGORISE:            return as(LessonStepDataCategorise());
        case COLLECTION_IMAGE:
        case GALLERY:               return as(LessonStepDataImageGallery());
        case DATE:                  return as(LessonStepDataDate());
        case DRAG_TO_MATCH_IMAGE:   return as(LessonStepDataDragToMatch());
        case DRAG_TO_MATCH_TEXT:    return as(LessonStepDataDragToMatchText());
        case EXPANDABLE_LIST:       return as(LessonStepDataExpandableList());
        case FEEDBACK_INPUT:        return as(LessonStepDataFeedback());
        case FLASH_CARDS:           return as(LessonStepDataFlashCards());
        case GEOGRAPHY:             return as(LessonStepDataGeography());
        case IMAGE_MAP:             return as(LessonStepDataImageMap());
        case MEMORY_PALACE:         return as(LessonStepDataMemoryPalace());
        case MESSAGE:               return as(LessonStepDataTextInstruction());
        case MULTIPLE_CHOICE_IMAGE: return as(LessonStepDataMultipleChoiceImages());
        case MULTIPLE_CHOICE_TEXT:  return as(LessonStepDataMultipleChoice());
        case NUMBER:                return as(LessonStepDataNumbers());
        case NUMBER_ADVANCED:       return as(LessonStepDataAdvancedNumber());
        case PLAYING_CARDS:         return as(LessonStepDataPlayingCards());
        case RANDOM_WORDS_TEXT:     return as(LessonStepDataRandomWords());
        case REORDER_INPUT:         return as(ReorderInputData());
        case REORDER_TEXT:          return as(LessonStepDataReorder());
        case SIMPLE_INPUT:          return as(LessonStepDataSimpleInput());
        case TIMER:                 return as(LessonStepDataTimer());
        case VIDEO:                 return as(LessonStepDataVideo());
        case WORDS_LIST:            return as(LessonStepDataWordsList());
        case NONE:
        case SCORE:
        case STREAK:
        case COMPARE_TEST_RESULTS:  break;
    }
    // clang-format on
    return Result();
}
}
