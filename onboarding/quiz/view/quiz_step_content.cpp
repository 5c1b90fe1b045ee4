/*
 * Puts a step's heading, subheading and button label on the widgets that all steps share.
 */
#include "onboarding/quiz/view/quiz_step_content.h"
#include "ui/show_text.h"

namespace onboarding {

void QuizStepContentView::SetTexts(const records::QuizStepData& step) {
    ui::showText(*textHeading, step.Heading, int(step.HeadingAlignment));
    ui::showText(*textSubheading, step.Subheading, int(step.SubheadingAlignment));
    // An empty label picks the Continue kind; other text makes it Custom.
    buttonContinue->SetKind(step.ButtonLabel.isEmpty() ? ui::LessonButtonKind::Continue : ui::LessonButtonKind::Custom, step.ButtonLabel);
}
}
