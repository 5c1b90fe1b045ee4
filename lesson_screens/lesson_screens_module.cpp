#include "lesson_screens/lesson_screens_module.h"
#include "lesson_screens/view/components/popup_component.h"
#include "lesson_screens/view/components/stars_component.h"
#include "lesson_screens/view/expandable_list/lesson_expandable_list_screen.h"
#include "lesson_screens/view/gallery/lesson_image_gallery_screen.h"
#include "lesson_screens/view/header/lesson_header_landscape.h"
#include "lesson_screens/view/header/lesson_header_portrait.h"
#include "lesson_screens/view/menu/lessons_menu_screen_mediator.h"
#include "lesson_screens/view/message/lesson_text_instruction_screen.h"
#include "lesson_screens/view/multiple_choice/lesson_multiple_choice_screen_mediators.h"
#include "lesson_screens/view/results/lesson_complete_screen_mediator.h"
#include "lesson_screens/view/results/module_complete_screen_mediator.h"
#include "lesson_screens/view/resume/lesson_resume_popup.h"
#include "lesson_screens/view/simple_input/lesson_simple_input_screen.h"
#include "lesson_screens/view/tutorials/lesson_hearts_tutorial_popup.h"
#include "lesson_screens/view/tutorials/loci_palace_tutorial_popup.h"
#include "lesson_screens/view/words_list/lesson_words_list_screen.h"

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
