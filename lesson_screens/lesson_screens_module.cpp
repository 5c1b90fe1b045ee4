#include "lesson_screens/lesson_screens_module.h"
#include "lesson_screens/components/view/popup_component.h"
#include "lesson_screens/components/view/stars_component.h"
#include "lesson_screens/expandable_list/view/lesson_expandable_list_screen.h"
#include "lesson_screens/gallery/view/lesson_image_gallery_screen.h"
#include "lesson_screens/header/view/lesson_header_landscape.h"
#include "lesson_screens/header/view/lesson_header_portrait.h"
#include "lesson_screens/menu/view/lessons_menu_screen_mediator.h"
#include "lesson_screens/message/view/lesson_text_instruction_screen.h"
#include "lesson_screens/multiple_choice/view/lesson_multiple_choice_screen_mediators.h"
#include "lesson_screens/results/view/lesson_complete_screen_mediator.h"
#include "lesson_screens/results/view/module_complete_screen_mediator.h"
#include "lesson_screens/resume/view/lesson_resume_popup.h"
#include "lesson_screens/simple_input/view/lesson_simple_input_screen.h"
#include "lesson_screens/tutorials/view/lesson_hearts_tutorial_popup.h"
#include "lesson_screens/tutorials/view/loci_palace_tutorial_popup.h"
#include "lesson_screens/words_list/view/lesson_words_list_screen.h"

namespace lesson_screens {

void LessonScreensModule::PostConstruct() {
    BindShell();
    BindSteps();
    BindResults();
}

void LessonScreensModule::BindShell() {
    MediationBinder->Bind<LessonHeaderPortraitScreenView>().To<LessonHeaderPortraitScreenMediator>();
    MediationBinder->Bind<LessonHeaderLandscapeScreenView>().To<LessonHeaderLandscapeScreenMediator>();
    MediationBinder->Bind<LessonsMenuScreenView>().To<LessonsMenuScreenMediator>();
    MediationBinder->Bind<LessonHeartsTutorialPopupView>().To<LessonHeartsTutorialPopupMediator>();
    MediationBinder->Bind<LessonResumePopupView>().To<LessonResumePopupMediator>();
    MediationBinder->Bind<LessonPopupComponent>();
    MediationBinder->Bind<PopupComponent>();
    MediationBinder->Bind<ShiftComponent>();
    MediationBinder->Bind<StarsComponent>();
}

void LessonScreensModule::BindSteps() {
    MediationBinder->Bind<LessonTextInstructionScreenView>().To<LessonTextInstructionScreenMediator>();

    MediationBinder->Bind<LessonWordsListScreenView>().To<LessonWordsListScreenMediator>();
    MediationBinder->Bind<WordsListItemComponent>();

    MediationBinder->Bind<LessonImageGalleryScreenView>().To<LessonImageGalleryScreenMediator>();
    MediationBinder->Bind<ImageGallerySystemComponent>();
    MediationBinder->Bind<ImageGalleryItemComponent>();

    MediationBinder->Bind<LessonExpandableListScreenView>().To<LessonExpandableListScreenMediator>();
    MediationBinder->Bind<ExpandableListSystemComponent>();
    MediationBinder->Bind<ExpandableListItemComponent>();

    MediationBinder->Bind<LessonMultipleChoiceScreenView>().To<LessonMultipleChoiceScreenMediator>();
    MediationBinder->Bind<LessonMultipleChoiceImagesScreenView>().To<LessonMultipleChoiceImagesScreenMediator>();
    MediationBinder->Bind<MultipleChoiceSystemComponent>();
    MediationBinder->Bind<MultipleChoiceItemComponent>();

    MediationBinder->Bind<LessonSimpleInputScreenView>().To<LessonSimpleInputScreenMediator>();
    MediationBinder->Bind<SimpleInputWithValidationComponent>();
}

void LessonScreensModule::BindResults() {
    MediationBinder->Bind<LessonCompleteScreenView>().To<LessonCompleteScreenMediator>();
    MediationBinder->Bind<LociPalaceTutorialPopupView>().To<LociPalaceTutorialPopupMediator>();
    MediationBinder->Bind<ModuleCompleteScreenView>().To<ModuleCompleteScreenMediator>();
    MediationBinder->Bind<ActivitySummary>();
}
}
