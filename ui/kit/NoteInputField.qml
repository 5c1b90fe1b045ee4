import QtQuick

// A note that looks like plain text until it is edited.
TextBox {
    id: note
    view: "ui::NoteInputField"
    lines: 1
    submits: true
    characterLimit: 1000
    size: 45
    bare: !selected
    inset: selected ? 36 : 0
    reserved: Look.touch

    Icon { x: parent.width - 93; y: 46; visible: !note.selected; icon: "pencil-simple"; size: 54; color: Look.quiet }
    IconButton { name: "clear"; active: false; x: parent.width - width; y: 7; icon: "x-circle"; text: "Clear"; size: 60; color: Look.quiet }
}
