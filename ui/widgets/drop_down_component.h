/*
 * Puts a DropDown into the judged input frame: title, options and index go down to the item, and
 * the user's choice comes back up through OnValueChanged, which SetValue does not raise.
 */
#pragma once
#include "ui/widgets/judged_input_view.h"

namespace ui {

class DropDownComponent final : public JudgedInputView<DropDown> {
public:
    void SetContent(const QString& title, const QStringList& options) {
        Item().SetOptions(options);
        Item().SetText(title);
    }

    QString GetValue() const { return Item().Value(); }
    int GetIndex() const { return Item().Index(); }            // -1: none
    void SetValue(int index) { Item().SetIndexSilent(index); } // silently
    Signal<int> OnValueChanged;

private:
    void PostConstruct() override {
        BindTorvikEvent(Item().OnValueChanged, [this](int index) { OnValueChanged(index); });
    }
};
}
