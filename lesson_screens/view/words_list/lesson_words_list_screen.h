/*
 * Declares a step that asks nothing of the user: showing the whole list is what finishes it. The
 * mediator starts the filling, the view makes the items, and each item shows its number and text.
 */
#pragma once
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/reading_and_choices.h"

namespace lesson_screens {

class WordsListItemComponent final : public TorvikView {
public:
    void SetContent(int number, const QString& label);

private:
    Widget<Label> textNumber{this, "number"};
    Widget<Label> textLabel{this, "label"};
};

class LessonWordsListScreenView final : public LessonStepScreenView {
public:
    Routine SetContent(QStringList labels, QString question);

private:
    Widget<Panel> containerItems{this, "words"};
};

class LessonWordsListScreenMediator final : public LessonStepScreenMediator<LessonWordsListScreenView, records::LessonStepDataWordsList> {
    bool HasCorrectStatement() const override { return false; }
    /* Finished is called after the last item, so there is no way back while the list is still
       being filled. */
    bool BackButtonEnabled() const override { return IsFinished(); }
    void OnAwake() override;
    Routine ShowWords();
};
}
