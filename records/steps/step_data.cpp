/*
 * Reads a step's content into the record that belongs to its type and writes that record out again
 * as JSON. The result therefore shows the content as the record holds it, not the text as it came
 * in. rewriteStepData picks the record by StepType, and rewriteAs does the reading and writing for
 * it. The caller's choice about unknown keys goes to the reading unchanged, and a RecordException
 * goes on to the caller.
 */
#include "records/steps/step_data.h"

namespace records {
namespace {
// T appears in no parameter, so it cannot be deduced and each case below has to name its record.
template <class T> QJsonValue rewriteAs(const LessonStep& step, UnknownKeys unknown) {
    try {
        // Reading and writing both stand inside the try, so a RecordException from either one
        // passes through Within("data"), the field of the step it concerns.
        return toJson(fromJson<T>(step.data, unknown));
    } catch (const RecordException& error) { throw error.Within("data"); }
}
}

// The pairs of type and record are the same as in visitStepData. Change a pair in both places, or
// the two will read the same step as different records. The switch has no default, so a compiler
// that warns of unhandled enumerators can point at a type that is missing here.
QJsonValue rewriteStepData(const LessonStep& step, UnknownKeys unknown) {
    using enum LessonStepType;
    // clang-format off
    switch (step.StepType) {
        case ADDRESS:               return rewriteAs<LessonStepDataAddress>(step, unknown);
        case BINARY_DIGITS:         return rewriteAs<LessonStepDataBinaryDigits>(step, unknown);
        case CATEGORISE:            return rewriteAs<LessonStepDataCategorise>(step, unknown);
        // Two types share one record, so a change to the gallery's record touches both.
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
        // A MESSAGE step is read as a text instruction, not as the LessonStepDataMessage of the
        // spare records.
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
        // These types have no content: their data is not even read, so nothing in it can raise an
        // exception, and the result is a JSON null.
        case NONE:
        case SCORE:
        case STREAK:
        case COMPARE_TEST_RESULTS:  break;
    }
    // clang-format on
    return {};
}
}
