#include "ui/widgets/widgets_module.h"
#include "ui/widgets/button_lesson_action.h"
#include "ui/widgets/button_with_loading_state.h"
#include "ui/widgets/input_field_with_error.h"
#include "ui/widgets/lesson_button_component.h"
#include "ui/widgets/lesson_hearts_component.h"
#include "ui/widgets/radial_progress_bar_component.h"
#include "ui/widgets/rich_text_link_handler.h"
#include "ui/widgets/tag_component.h"

namespace ui {

void WidgetsModule::PostConstruct() {
    MediationBinder->Bind<ButtonLessonAction>();
    MediationBinder->Bind<ButtonWithLoadingState>();
    MediationBinder->Bind<InputFieldWithError>();
    MediationBinder->Bind<LessonButtonComponent>();
    MediationBinder->Bind<LessonHeartsComponent>();
    MediationBinder->Bind<RadialProgressBarComponent>();
    MediationBinder->Bind<RichTextLinkHandler>();
    MediationBinder->Bind<TagComponent>();
}
}
