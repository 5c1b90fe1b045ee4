/*
 * View of a single palace item with its numbers, picture and editable note, reporting note changes
 * through a signal.
 */
#pragma once
#include "palace/catalogue/memory_palaces_controller.h"
#include "ui/widgets/note_input_field.h"
#include "ui/widgets/remote_picture.h"

namespace palace {

struct LociInfo {
    /* Borrowed, not owned: the record must outlive its use here, while the note is a copy. */
    const MemoryPalaceItem* item;
    int numberInPalace;
    QString note;
};

class LociComponent final : public TorvikViewDispatcher {
public:
    void ShowLoci(const LociInfo& info);
    void SetNoteHidden(bool hidden) { noteInput->SetNoteHidden(hidden); }
    void EndEditing() { noteInput->Item().Deselect(); }
    Signal<const MemoryPalaceItem*, QString> onNoteChanged;

private:
    void PostConstruct() override;

    Widget<Label> textTitle{this, "title"}, textNumberInPalace{this, "numberInPalace"}, textNumberInRoom{this, "numberInRoom"};
    Widget<ui::RemotePicture> image{this, "image"};
    Widget<ui::NoteInputField> noteInput{this, "note"};
    /* Null until an item is set. */
    const MemoryPalaceItem* item = nullptr;
};
}
