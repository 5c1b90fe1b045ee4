/*
 * Shows texts in shuffled order, to be dragged into the right one. An option's index in the step
 * serves both as its ID and as its correct place, so a row is right when its present place equals
 * its ID. Answers, marks and the clearing of marks after a swap rest on that one comparison.
 */
#include "lesson_screens/view/ordering/lesson_reorder_labels_screen.h"
#include <QJsonArray>
#include <numeric>
#include "lesson_screens/lesson_utilities.h"

namespace lesson_screens {

void ReorderLabelsItemComponent::SetID(int option) {
    id = option;
    Rect().SetProperty("entry", option);
}

Routine LessonReorderLabelsScreenView::SetContent(QStringList content, QString question) {
    SetHeader(question);
    std::vector<int> options(content.size());
    std::iota(options.begin(), options.end(), 0);
    for (const int option : LessonUtilities::Shuffle(options)) {
        // If the shuffle gives 2, 0, 1, the first row gets ID 2 and the text content[2], and is
        // right once it stands in the third place.
        auto& row = reorderSystem->AddRow<ReorderLabelsItemComponent>("ReorderLabelsItem", true);
        row.SetID(option);
        row.SetLabel(content[option]);
        rows.push_back(&row);
        co_await SpareTime();
    }
}

void LessonReorderLabelsScreenView::OnViewEnable() {
    BindTorvikEvent(reorderSystem->onItemsSwapped, [this](int) { HideWrongAnswersValidation(); });
}

JudgedAnswer LessonReorderLabelsScreenView::GetAnswer() const {
    // Sized beforehand, because the rows are visited in the order of making and written by place.
    QVariantList options(qsizetype(rows.size()));
    for (const auto* row : rows) options[reorderSystem->GetItemOrderIndex(*row)] = row->ID();
    return {QJsonArray::fromVariantList(options), std::ranges::all_of(rows, [this](const auto* row) { return ItemSpotIsCorrect(*row); })};
}

void LessonReorderLabelsScreenView::ValidateAnswers(bool) {
    for (auto* row : rows) row->SetMark(ItemSpotIsCorrect(*row));
}

void LessonReorderLabelsScreenView::HideValidation() {
    for (auto* row : rows) row->SetMark({});
}

void LessonReorderLabelsScreenView::HideWrongAnswersValidation() {
    for (auto* row : rows)
        if (!ItemSpotIsCorrect(*row)) row->SetMark({});
}

void LessonReorderLabelsScreenMediator::OnAwake() {
    QStringList texts;
    for (const auto& option : StepData.reorderTextOptions) texts << option.reorderTextOptionText;
    View->SetMainButtonKind(LessonButtonKind::Check);
    // The list is captured by value, since the local one ends with this method while the function
    // may run later.
    FillOverFrames([this, texts] { return View->SetContent(texts, StepData.reorderTextQuestion); });
}
}
