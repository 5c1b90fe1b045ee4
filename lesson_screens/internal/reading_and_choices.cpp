/*
 * Registers the screens for reading, word lists, galleries, expandable lists, multiple choice and
 * simple input. Views of whole screens get a mediator, while the systems and items they contain
 * are bound without one. A new step of this family needs its binding here, and LessonScreensModule
 * then picks it up through the one call it already makes.
 */
#include "lesson_screens/internal/step_families.h"
#include "lesson_screens/view/expandable_list/lesson_expandable_list_screen.h"
#include "lesson_screens/view/gallery/lesson_image_gallery_screen.h"
#include "lesson_screens/view/message/lesson_text_instruction_screen.h"
#include "lesson_screens/view/multiple_choice/lesson_multiple_choice_screen_mediators.h"
#include "lesson_screens/view/simple_input/lesson_simple_input_screen.h"
#include "lesson_screens/view/words_list/lesson_words_list_screen.h"

namespace lesson_screens {

void bindReadingAndChoices(IMediationBinder& mediation) {
    mediation.Bind<LessonTextInstructionScreenView>().To<LessonTextInstructionScreenMediator>();

    mediation.Bind<LessonWordsListScreenView>().To<LessonWordsListScreenMediator>();
    mediation.Bind<WordsListItemComponent>();

    mediation.Bind<LessonImageGalleryScreenView>().To<LessonImageGalleryScreenMediator>();
    mediation.Bind<ImageGallerySystemComponent>();
    mediation.Bind<ImageGalleryItemComponent>();

    mediation.Bind<LessonExpandableListScreenView>().To<LessonExpandableListScreenMediator>();
    mediation.Bind<ExpandableListSystemComponent>();
    mediation.Bind<ExpandableListItemComponent>();

    mediation.Bind<LessonMultipleChoiceScreenView>().To<LessonMultipleChoiceScreenMediator>();
    mediation.Bind<LessonMultipleChoiceImagesScreenView>().To<LessonMultipleChoiceImagesScreenMediator>();
    // One system and one item class are bound for multiple choice, next to two screens, one with
    // texts and one with images.
    mediation.Bind<MultipleChoiceSystemComponent>();
    mediation.Bind<MultipleChoiceItemComponent>();

    mediation.Bind<LessonSimpleInputScreenView>().To<LessonSimpleInputScreenMediator>();
    mediation.Bind<SimpleInputWithValidationComponent>();
}
}
