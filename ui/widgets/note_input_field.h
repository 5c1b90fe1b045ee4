#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

// A note that is read as plain text, or behind a mask, and edited in place.
class NoteInputField final : public WidgetView<InputField> {
public:
    void Initialize(const QString& text); // what is being edited stays
    void SetNoteHidden(bool hidden);
    const QString& Note() const { return note; }
    Signal<QString> OnNoteChanged; // when the user has edited it: trimmed, and null when it is blank

private:
    bool KeepsNames() const override { return true; }
    void PostConstruct() override;
    void OnTyped(const QString& input);
    void OnEndEdit(const QString&, EndEditReason);
    void Show();
    Widget<Button> buttonClear{this, "clear"};
    QString stored, note; // the second as it is being edited
    bool isEdited = false, hideNote = false;
    Tween opening; // the second click of a double one is not for "clear", which has come where the pencil was
};
}
