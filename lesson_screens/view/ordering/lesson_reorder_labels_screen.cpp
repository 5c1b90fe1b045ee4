#include "lesson_screens/view/ordering/lesson_reorder_labels_screen.h"
#include <QJsonArray>
#include "lesson_screens/lesson_utilities.h"

namespace lesson_screens {

void ReorderLabelsItemComponent::SetID(int option) {
    id = option;
    Rect().SetProperty("entry", option);
}

void LessonReorderLabelsScreenView::SetContent(const QStringList& content, const QString& question) {
    SetHeader(question);
    rows = reorderSystem->Configure<ReorderLabelsItemComponent>("ReorderLabelsItem", content.size(), true);
    rows = LessonUtilities::Shuffle(rows);
    for (int option = 0; option < content.size(); ++option) {
        rows[option]->SetID(option);
        rows[option]->SetLabel(content[option]);
    }
}

void LessonReorderLabelsScreenView::OnViewEnable() {
    BindTorvikEvent(reorderSystem->onItemsSwapped, [this](int) { HideWrongAnswersValidation(); });
}

JudgedAnswer LessonReorderLabelsScreenView::GetAnswer() const {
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
    View->SetContent(texts, StepData.reorderTextQuestion);
    View->SetMainButtonKind(LessonButtonKind::Check);
    Ready();
}
}
