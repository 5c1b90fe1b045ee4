/*
 * Shows a date question with day, month and year inputs in the order of the locale, and judges
 * what is typed. The end of an edit leads to ValidateInput, whose event lets the mediator switch
 * the main button. Judging builds a fresh DateAnswer from the inputs whenever it is needed, so
 * there is no stored verdict to keep up to date.
 */
#include "lesson_screens/view/date/lesson_date_screen.h"
#include <QRegularExpression>
#include "ui/widgets/tween_animation.h"

namespace lesson_screens {

void LessonDateScreenView::SetContent(const records::LessonStepDataDate& step) {
    Log.Debug("SetContent: answer '{0}', mode '{1}'", step.dateAnswer, step.Mode);
    content = step;
    SetHeader(step.dateQuestion, step.datePrompt);
    inputYears->SetActive(step.Mode != records::DateStepMode::MonthDay);
    ArrangeElementsDependingOnCulture(QLocale());
}

void LessonDateScreenView::ArrangeElementsDependingOnCulture(const QLocale& culture) {
    const auto pattern = culture.dateFormat(QLocale::ShortFormat);
    Log.Debug("ArrangeElementsDependingOnCulture: {0}, {1}", culture.name(), pattern);
    // The first place of the letter in either case, or -1 if the pattern lacks it.
    const auto placeOf = [&](char letter) { return pattern.indexOf(QChar(letter), 0, Qt::CaseInsensitive); };
    const std::array places{placeOf('d'), placeOf('m'), placeOf('y')};
    // Day, month, year: the order that stays when a letter was not found.
    std::array ranks{0, 1, 2};
    if (std::ranges::min(places) < 0) {
        Log.Warn("ArrangeElementsDependingOnCulture[NOT FOUND]: day: {0}, month: {1}, year: {2}", ranks[0], ranks[1], ranks[2]);
    } else {
        // A part's rank is the number of parts that stand before it. For "M/d/yy" the places are
        // 2, 0 and 4, so day gets 1, month 0 and year 2. Each rank still holds its own index when
        // it is used to look up its place.
        for (int& rank : ranks) rank = int(std::ranges::count_if(places, [own = places[rank]](auto place) { return place < own; }));
        Log.Debug("ArrangeElementsDependingOnCulture[FOUND]: day: {0}, month: {1}, year: {2}", ranks[0], ranks[1], ranks[2]);
    }
    std::array<Panel*, 3> inOrder{};
    inOrder[ranks[0]] = &inputDays->Item();
    inOrder[ranks[1]] = &dropDownMonths->Item();
    inOrder[ranks[2]] = &inputYears->Item();
    // The order of these calls sets the order of the inputs, so they must run from first to last.
    for (auto* input : inOrder) input->MoveToFront();
}

void LessonDateScreenView::OnViewEnable() {
    for (auto* input : {&*inputDays, &*inputYears}) BindTorvikEvent(input->OnEditEnd, &LessonDateScreenView::ValidateInput);
    PassKeysOnFrom(dropDownMonths->Item());
}

bool LessonDateScreenView::InputIsValid() const {
    static const QRegularExpression day("^[0-9]{1,2}$"), year("^[0-9]{1,4}$");
    // Checks only the shape: "45" passes as a day and is then judged wrong. The year is skipped
    // when its input is hidden, as it could not be filled in. The month is left to
    // AllInputsFilled.
    return inputDays->GetText().contains(day) && (content.Mode == records::DateStepMode::MonthDay || inputYears->GetText().contains(year));
}

JudgedAnswer LessonDateScreenView::GetAnswer() const {
    const auto answer = InputDateIsCorrect();
    return {answer.text, answer.IsCorrect()};
}

void LessonDateScreenView::ValidateAnswers(bool) {
    // The overall verdict passed in is not enough here, since each input shows its own mark.
    // Without a year in the question, the year counts as correct.
    const auto answer = InputDateIsCorrect();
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
    View->SetMainButtonKind(LessonButtonKind::Check);
    View->SetMainButtonEnabled(false);
    Ready();
}

void LessonDateScreenMediator::OnEnabled() {
    EventMap->Map(*View, LessonDateScreenView::OnInputsValidated, this,
                  [this](bool valid) { View->SetMainButtonEnabled(IsAnswered() || valid); });
    // Must follow the mapping above, or its event would find no listener here.
    View->ValidateInput(); // the menu may have cut an edit short
}
}
