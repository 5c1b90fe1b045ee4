#include "lesson_screens/view/words_list/lesson_words_list_screen.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

void WordsListItemComponent::SetContent(int number, const QString& label) {
    textNumber->SetText(QString::number(number));
    textLabel->SetText(label);
    dynamic_cast<Panel&>(Node()).SetProperty("name", Format("{0} {1}", number, label));
}

void LessonWordsListScreenView::SetContent(const QStringList& labels, const QString& question) {
    SetHeader(question);
    containerItems->SetProperty("count", int(labels.size()));
    const auto rows = ui::reuseChildren<WordsListItemComponent>(*containerItems, "WordsListItem", labels.size());
    for (int i = 0; i < labels.size(); ++i) rows[i]->SetContent(i + 1, labels[i]);
}

void LessonWordsListScreenMediator::OnAwake() {
    QStringList labels;
    for (const auto& option : StepData.wordsListOptions) labels << option.wordsListOptionText;
    View->SetContent(labels, StepData.wordsListPrompt);
    Finished();
}
}
