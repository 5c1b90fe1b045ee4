/*
 * Chooses the screen for a kind of step, and the result screen for a module. The two treat the
 * unknown differently: a kind without an entry throws, while a missing module falls back to the
 * lesson's result screen. Both hand out references to the shared objects in ui::Screens, so
 * callers may compare addresses.
 */
#include "learning/lessons/internal/step_screens.h"
#include <map>
#include <stdexcept>

namespace learning {

const ui::Screen<>& GetStepScreen(records::LessonStepType lessonStepType) {
    using enum records::LessonStepType;
    using ui::Screens;
    // Built once, on the first call. COLLECTION_IMAGE and GALLERY share a screen, so the screen
    // alone does not tell the kind. SCORE has no entry: LessonShowCurrentStepCommand handles it
    // before it asks here.
    static const std::map<records::LessonStepType, const ui::Screen<>*> screens{
        {CATEGORISE, &Screens::LessonCategorise},
        {COLLECTION_IMAGE, &Screens::LessonImageGallery},
        {DATE, &Screens::LessonDate},
        {DRAG_TO_MATCH_IMAGE, &Screens::LessonDragAndDrop},
        {DRAG_TO_MATCH_TEXT, &Screens::LessonDragAndDropText},
        {EXPANDABLE_LIST, &Screens::LessonExpandableList},
        {FEEDBACK_INPUT, &Screens::LessonFeedback},
        {GALLERY, &Screens::LessonImageGallery},
        {MULTIPLE_CHOICE_IMAGE, &Screens::LessonMultipleChoiceImages},
        {MULTIPLE_CHOICE_TEXT, &Screens::LessonMultipleChoice},
        {NUMBER, &Screens::LessonNumbers},
        {REORDER_TEXT, &Screens::LessonReorderLabels},
        {REORDER_INPUT, &Screens::LessonReorderInputs},
        {VIDEO, &Screens::LessonVideo},
        {MESSAGE, &Screens::LessonTextInstruction},
        {RANDOM_WORDS_TEXT, &Screens::LessonRandomWordsText},
        {WORDS_LIST, &Screens::LessonWordsList},
        {GEOGRAPHY, &Screens::LessonGeography},
        {TIMER, &Screens::LessonTimer},
        {SIMPLE_INPUT, &Screens::LessonSimpleInput},
        {ADDRESS, &Screens::LessonAddress},
        {BINARY_DIGITS, &Screens::LessonBinaryDigits},
        {NUMBER_ADVANCED, &Screens::LessonAdvancedNumber},
        {FLASH_CARDS, &Screens::LessonFlashCards},
        {IMAGE_MAP, &Screens::LessonImageMap},
        {PLAYING_CARDS, &Screens::LessonPlayingCards},
        {MEMORY_PALACE, &Screens::LessonMemoryPalace},
    };
    const auto found = screens.find(lessonStepType);
    if (found == screens.end()) throw std::out_of_range("lessonStepType " + std::to_string(int(lessonStepType)));
    return *found->second;
}

const ui::ScreenBase& GetResultScreen(const records::ModuleInfo* module) {
    // Returned as the base type, because the two result screens take different data.
    if (module && module->ModuleType == records::ModuleType::TEST) return ui::Screens::TestComplete;
    return ui::Screens::LessonComplete;
}
}
