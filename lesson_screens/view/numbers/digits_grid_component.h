#pragma once
#include "engine_layer/view.h"

namespace lesson_screens {

// A cell for each character of a long number, of which at most one is selected.
class DigitsGridComponent final : public TorvikViewDispatcher {
public:
    Signal<> onSelectedItemChanged; // also when its text has changed

    void SetContent(const QString& correctNumber);
    const QStringList& Texts() const { return texts; }
    bool AllItemsFilled() const;

    Panel* SelectedItem() const { return selected < 0 ? nullptr : cells[selected]; }
    QString SelectedText() const { return texts.value(selected); }
    void ChangeSelectedItem(int index); // and brings it into sight; nothing for one that is not there
    void SelectPreviousItem() { ChangeSelectedItem(selected - 1); }
    void SelectOpenItem(); // the one that was left for now, or the first that is open, or else the first
    void ResetSelectedItem(bool forNow = false);
    // A character moves on to the next cell, if that is open: empty, or wrong at the last try. Those that were right are passed over.
    void SetSelectedItemValue(const QString& text);
    void ClearSelectedItem() { SelectedText().isEmpty() ? SelectPreviousItem() : SetSelectedItemValue({}); }

    void Validate();
    void HideValidation(bool onlyWrong);
    void BlockInput(bool block);

private:
    bool IsRight(int index) const { return texts[index] == expected[index]; }
    bool IsAsJudged(int index) const { return index < judged.size() && texts[index] == judged[index]; }
    bool IsOpen(int index) const { return texts[index].isEmpty() || (IsAsJudged(index) && !IsRight(index)); }
    void ShowSelected();

    Widget<Panel> content{this, "cells"};
    std::vector<TouchArea*> cells;
    QStringList texts, judged; // as they are, and as they were at the last try
    QString expected;
    int selected = -1, leftAt = -1;
};
}
