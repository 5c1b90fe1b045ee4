#include "onboarding/quiz/view/quiz_step_content.h"

namespace onboarding {

void showText(Label& label, const QString& text) {
    label.SetText(text);
    label.SetActive(!text.trimmed().isEmpty());
}

void showText(Label& label, const QString& text, records::TextAlignment alignment) {
    using enum records::TextAlignment;
    showText(label, text);
    label.SetProperty("align", int(alignment == Left                              ? Qt::AlignLeft
                                   : alignment == Right                           ? Qt::AlignRight
                                   : alignment == Justified || alignment == Flush ? Qt::AlignJustify
                                                                                  : Qt::AlignHCenter));
}

void QuizStepContentView::SetTexts(const records::QuizStepData& step) {
    showText(*textHeading, step.Heading, step.HeadingAlignment);
    showText(*textSubheading, step.Subheading, step.SubheadingAlignment);
    buttonContinue->SetKind(step.ButtonLabel.isEmpty() ? ui::LessonButtonKind::Continue : ui::LessonButtonKind::Custom, step.ButtonLabel);
}
}
