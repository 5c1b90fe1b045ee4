/*
 * Keeps the note being typed apart from the one last stored, and draws the field anew after each
 * event that touches the text or the focus.
 */
#include "ui/widgets/note_input_field.h"

namespace ui {

void NoteInputField::PostConstruct() {
    BindTorvikEvent(buttonClear->OnClick, [this] {
        if (!opening.IsActive()) Item().SetText("");
    });
    BindTorvikEvent(Item().OnBeginEdit, [this] {
        opening = Tween::Run(Node(), 0.3, nullptr).HearsTouches();
        Show();
    });
    BindTorvikEvent(Item().OnValueChanged, &NoteInputField::OnTyped);
    BindTorvikEvent(Item().OnEndEdit, &NoteInputField::OnEndEdit);
    Show();
}

void NoteInputField::Initialize(const QString& text) {
    stored = text;
    if (!isEdited) note = text;
    Show();
}

void NoteInputField::SetNoteHidden(bool hidden) {
    hideNote = hidden;
    Show();
}

void NoteInputField::OnTyped(const QString& input) {
    isEdited = true;
    note = input;
    // Once three blanks stand at the end, all white space there is cut and two blanks are put
    // back.
    if (note.endsWith("   ")) {
        while (!note.isEmpty() && note.back().isSpace()) note.chop(1);
        note += "  ";
    }
    Show();
}

void NoteInputField::OnEndEdit(const QString&, EndEditReason) {
    const bool isNew = std::exchange(isEdited, false);
    // Typed text wins over one that Initialize stored during the edit; without typing, the stored
    // one stands.
    note = isNew ? note.trimmed() : stored;
    if (note.isEmpty()) note = QString();
    stored = note;
    Show();
    // A copy, because a listener may call Initialize, which by now replaces the note.
    if (isNew) OnNoteChanged(QString(note));
}

void NoteInputField::Show() {
    bool editing = Item().IsSelected();
    Item().SetPlaceholder(editing ? "" : "no note here yet...");
    Item().SetTextSilent(hideNote && !editing && !note.isEmpty() ? "*****" : note);
    buttonClear->SetActive(editing && !note.isEmpty());
}
}
