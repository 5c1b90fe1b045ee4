#include "lesson_screens/view/date/lesson_date_screen.h"
#include <QRegularExpression>
#include "ui/widgets/tween_animation.h"

namespace lesson_screens {

void LessonDateScreenView::SetContent(const records::LessonStepDataDate& step) {
    content = step;
    SetHeader(step.dateQuestion, step.datePrompt);
    inputYears->SetActive(step.Mode != records::DateStepMode::MonthDay);
}

void LessonDateScreenView::ArrangeElementsDependingOnCulture(const QLocale& culture) {
    const auto pattern = culture.dateFormat(QLocale::ShortFormat).toLower();
    std::vector<std::pair<qsizetype, Panel*>> inputs{{pattern.indexOf('d'), &inputDays->Item()},
                                                     {pattern.indexOf('m'), &dropDownMonths->Item()},
                                                     {pattern.indexOf('y'), &inputYears->Item()}};
    if (std::ranges::min(inputs).first >= 0) std::ranges::sort(inputs);
    for (const auto& [place, input] : inputs) input->MoveToFront();
}

void LessonDateScreenView::OnViewEnable() {
    for (auto* input : {&*inputDays, &*inputYears}) BindTorvikEvent(input->OnEditEnd, OnInputsValidated, [this] { return InputIsValid(); });
}

bool LessonDateScreenView::InputIsValid() const {
    static const QRegularExpression day("^[0-9]{1,2}$"), year("^[0-9]{1,4}$");
    return inputDays->GetText().contains(day) && (content.Mode == records::DateStepMode::MonthDay || inputYears->GetText().contains(year));
}

void LessonDateScreenView::ValidateAnswers(bool) {
    const auto answer = Judge();
    inputDays->Validate(answer.dayIsCorrect);
    dropDownMonths->Validate(answer.monthIsCorrect);
    inputYears->Validate(answer.yearIsCorrect);
    mark->SetState(answer.IsCorrect() ? "right" : "wrong");
    answer.IsCorrect() ? ui::bounce(*mark) : ui::shake(*mark);
}

void LessonDateScreenView::HideValidation() {
    inputDays->HideValidation();
    dropDownMonths->HideValidation();
    inputYears->HideValidation();
    mark->SetState({});
}

void LessonDateScreenView::BlockInput(bool block) {
    inputDays->BlockInput(block);
    dropDownMonths->BlockInput(block);
    inputYears->BlockInput(block);
}

void LessonDateScreenMediator::OnAwake() {
    View->SetContent(StepData);
    View->ArrangeElementsDependingOnCulture(QLocale());
    View->SetMainButtonKind(LessonButtonKind::Check);
    View->SetMainButtonEnabled(false);
    Ready();
}

void LessonDateScreenMediator::OnEnabled() {
    EventMap->Map(*View, LessonDateScreenView::OnInputsValidated, this,
                  [this](bool valid) { View->SetMainButtonEnabled(IsAnswered() || valid); });
}
}
