#pragma once
#include "ui/widgets/widget_view.h"

namespace profile {

// A row of a peg list: a number and its word, which becomes a field while it is edited.
class PegListItemComponent final : public ui::WidgetView<Panel> {
public:
    struct Content {
        int number = 0;
        QString numberText, word, defaultWord;
        bool isLast = false;
    };

    void SetUp(const Content& shown);
    void SetEditingState();
    void EndEditing() { inputField->Deselect(); }

    Signal<> OnTouchDown, OnTouchUp; // a finger that moves on is up, too
    Signal<> OnTap;
    Signal<int, QString> OnEdited; // once something was typed; with the default word for a blank one

private:
    Widget<Label> numberLabel{this, "numberLabel"}, wordLabel{this, "wordLabel"};
    Widget<InputField> inputField{this, "inputField"};
    Widget<Button> cancelButton{this, "cancelButton"};
    Widget<TouchArea> touchImage{this, "touchImage"};

    bool KeepsNames() const override { return true; }
    void PostConstruct() override;
    void OnViewDisable() override { EndEditing(); } // before it shows another number
    void OnTyped(const QString& text);
    void OnEndEdit(const QString& text, EndEditReason);
    void SetEditingUI(bool editing);
    Content content;
    bool isEdited = false;
};
}
