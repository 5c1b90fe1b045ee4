/*
 * Builds a numbered list piece by piece and finishes the step when the last item is in place. The
 * mediator collects the texts and awaits the view's routine, which gives way after each item so
 * that a long list does not hold up a frame.
 */
#include "lesson_screens/view/words_list/lesson_words_list_screen.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

void WordsListItemComponent::SetContent(int number, const QString& label) {
    textNumber->SetText(QString::number(number));
    textLabel->SetText(label);
    dynamic_cast<Panel&>(Node()).SetProperty("name", Format("{0} {1}", number, label));
}

// Taken by value, since the routine is suspended between items and a reference could outlive its
// source.
Routine LessonWordsListScreenView::SetContent(QStringList labels, QString question) {
    SetHeader(question);
    containerItems->SetProperty("count", int(labels.size()));
    for (int i = 0; i < labels.size(); ++i) {
        // The index starts at 0 but the numbers shown start at 1.
        ui::makeChild(*containerItems, "WordsListItem").GetAwake<WordsListItemComponent>()->SetContent(i + 1, labels[i]);
        co_await SpareTime();
    }
}

void LessonWordsListScreenMediator::OnAwake() {
    FillOverFrames([this] { return ShowWords(); });
}

Routine LessonWordsListScreenMediator::ShowWords() {
    QStringList labels;
    for (const auto& option : StepData.wordsListOptions) labels << option.wordsListOptionText;
    co_await View->SetContent(labels, StepData.wordsListPrompt);
    Finished();
}
}
