/*
 * Runs a question whose answers are typed into rows, which can also be dragged if their order
 * counts. The list rows stays in the order of making, while the reorder system knows where each
 * row stands now. Texts are therefore gathered and judged by place, and the verdicts are brought
 * back to the rows through GetItemOrderIndex.
 */
#include "lesson_screens/view/ordering/lesson_reorder_inputs_screen.h"
#include <QJsonArray>
#include "engine/device/device.h"
#include "records/steps/typed_answers.h"

namespace lesson_screens {

void ReorderInputsItemComponent::PostConstruct() {
    BindTorvikEvent(OnTap, [this] { inputField->Select(); });
    // A verdict belongs to the text it was given for, so any edit takes the mark away.
    BindTorvikEvent(inputField->OnValueChanged, [this](const QString&) { SetMark({}); });
    // The override replaces the base's version, so without this call the base's own setup would
    // not run.
    HeldItem::PostConstruct();
}

Routine LessonReorderInputsScreenView::SetContent(records::ReorderInputData step) {
    content = step;
    SetHeader(step.question);
    const bool orderCounts = step.OrderMode == records::ReorderInputOrderMode::Strict;
    // Counts on from the rows that are already there: with three options and one row, two are
    // added.
    while (rows.size() < step.options.size()) {
        rows.push_back(&reorderSystem->AddRow<ReorderInputsItemComponent>("ReorderInputsItem", orderCounts));
        co_await SpareTime();
    }
}

void LessonReorderInputsScreenView::OnViewEnable() {
    // Runs after the swap, so the rows are judged by their new places.
    BindTorvikEvent(reorderSystem->onItemsSwapped, [this](int) { HideWrongAnswersValidation(); });
    BindTorvikEvent(reorderSystem->onScrollBegin, [this] {
        if (Device::Now().Profile().keyboardHeight <= 0) return; // there is nothing to put away
        for (auto* row : rows) row->Input().Deselect();
    });
}

bool LessonReorderInputsScreenView::AllInputsFilled() const {
    // A field with only blanks counts as filled here, although GetInputs trims its text to
    // nothing.
    return std::ranges::none_of(rows, [](const auto* row) { return row->Input().Text().isEmpty(); });
}

QStringList LessonReorderInputsScreenView::GetInputs() const {
    QStringList inputs(qsizetype(rows.size()));
    // If rows[0] has been dragged to the third place, its text lands in inputs[2].
    for (const auto* row : rows) inputs[reorderSystem->GetItemOrderIndex(*row)] = row->Input().Text().trimmed();
    return inputs;
}

std::vector<bool> LessonReorderInputsScreenView::ValidateInputs() const {
    const auto byPlace = records::judgeReorderInput(content, GetInputs());
    Log.Debug([&] {
        QStringList results;
        for (int result : byPlace) results << QString::number(result);
        return "{ " + results.join(", ") + " }";
    });
    std::vector<bool> isRight;
    // The verdicts come by place, and a negative one means wrong; the result is in the order of
    // rows again.
    for (const auto* row : rows) isRight.push_back(byPlace[reorderSystem->GetItemOrderIndex(*row)] >= 0);
    return isRight;
}

JudgedAnswer LessonReorderInputsScreenView::GetAnswer() const {
    const auto inputs = GetInputs();
    for (int place = 0; place < inputs.size(); ++place) Log.Debug("{0}: \"{1}\"", place, inputs[place]);
    return {QJsonArray::fromStringList(inputs), std::ranges::all_of(ValidateInputs(), std::identity())};
}

void LessonReorderInputsScreenView::ValidateAnswers(bool) {
    const auto isRight = ValidateInputs();
    for (std::size_t i = 0; i < rows.size(); ++i) {
        const bool mayStayEmpty = isRight[i] && rows[i]->Input().Text().trimmed().isEmpty();
        rows[i]->SetMark(mayStayEmpty ? std::optional<bool>() : isRight[i]); // a tick would count it as recalled
    }
}

void LessonReorderInputsScreenView::HideValidation() {
    for (auto* row : rows) row->SetMark({});
}

void LessonReorderInputsScreenView::HideWrongAnswersValidation() {
    const auto isRight = ValidateInputs();
    for (std::size_t i = 0; i < rows.size(); ++i)
        if (!isRight[i]) rows[i]->SetMark({});
}

void LessonReorderInputsScreenView::BlockInput(bool block) {
    reorderSystem->BlockInput(block);
    for (auto* row : rows) row->Input().SetInteractable(!block);
}

void LessonReorderInputsScreenMediator::OnAwake() {
    View->SetMainButtonKind(LessonButtonKind::Check);
    // SetContent is a coroutine that adds the rows one after another, so a function that starts it
    // is handed over.
    FillOverFrames([this] { return View->SetContent(StepData); });
}
}
