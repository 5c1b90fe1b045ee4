/*
 * Registers the widgets with the framework when the module is constructed. It does two separate
 * things: it has the agent behind TorvikUI built at the start, and it binds the view classes to
 * the mediation binder. The module keeps no state of its own. What a view does once it is attached
 * is up to its own class.
 */
#include "ui/widgets/widgets_module.h"
#include "ui/widgets/arrow_animation.h"
#include "ui/widgets/auto_scroll_component.h"
#include "ui/widgets/button_lesson_action.h"
#include "ui/widgets/button_rich.h"
#include "ui/widgets/button_with_loading_state.h"
#include "ui/widgets/drop_down_component.h"
#include "ui/widgets/expandable_toggle.h"
#include "ui/widgets/guided_tour_progress_bar.h"
#include "ui/widgets/horizontal_endless_pager_component.h"
#include "ui/widgets/image_animator.h"
#include "ui/widgets/input_field_with_error.h"
#include "ui/widgets/input_field_with_outline_validation_component.h"
#include "ui/widgets/internal/torvik_ui_agent.h"
#include "ui/widgets/lesson_button_component.h"
#include "ui/widgets/lesson_hearts_component.h"
#include "ui/widgets/note_input_field.h"
#include "ui/widgets/pager_component.h"
#include "ui/widgets/radial_progress_bar_component.h"
#include "ui/widgets/recycling_list.h"
#include "ui/widgets/remote_picture.h"
#include "ui/widgets/rich_text_link_handler.h"
#include "ui/widgets/runtime_image_theme_updater.h"
#include "ui/widgets/screen_keyboard_offset_component.h"
#include "ui/widgets/tag_component.h"
#include "ui/widgets/tags_selection_component.h"
#include "ui/widgets/text_with_text_theme_updater.h"

namespace ui {

void WidgetsModule::PostConstruct() {
    // No view here asks for the agent, so it is constructed on start. It is a friend of TorvikUI
    // and can therefore reach the stored interface type, which views can set but not clear.
    InjectionBinder->Bind<TorvikUIAgent>().ConstructOnStart();

    // Bind takes the class itself as its argument, so a new view needs both its include above and
    // a line here. The lines are in alphabetical order and none appears twice.
    MediationBinder->Bind<ArrowAnimation>();
    MediationBinder->Bind<AutoScrollComponent>();
    MediationBinder->Bind<ButtonLessonAction>();
    MediationBinder->Bind<ButtonRich>();
    MediationBinder->Bind<ButtonWithLoadingState>();
    MediationBinder->Bind<DropDownComponent>();
    MediationBinder->Bind<ExpandableToggle>();
    MediationBinder->Bind<GuidedTourProgressBar>();
    MediationBinder->Bind<HorizontalEndlessPagerComponent>();
    MediationBinder->Bind<ImageAnimator>();
    MediationBinder->Bind<InputFieldWithError>();
    MediationBinder->Bind<InputFieldWithOutlineValidationComponent>();
    MediationBinder->Bind<LessonButtonComponent>();
    MediationBinder->Bind<LessonHeartsComponent>();
    MediationBinder->Bind<NoteInputField>();
    MediationBinder->Bind<PagerComponent>();
    MediationBinder->Bind<RadialProgressBarComponent>();
    MediationBinder->Bind<RecyclingList>();
    MediationBinder->Bind<RemotePicture>();
    MediationBinder->Bind<RichTextLinkHandler>();
    MediationBinder->Bind<RuntimeImageThemeUpdater>();
    MediationBinder->Bind<ScreenKeyboardOffsetComponent>();
    MediationBinder->Bind<TagComponent>();
    // This view and the next do their setup in PostConstruct, where one gathers its toggles and
    // the other starts listening for theme changes; TagComponent has no such step.
    MediationBinder->Bind<TagsSelectionComponent>();
    MediationBinder->Bind<TextWithTextThemeUpdater>();
}
}
