import QtQuick
import Engine as Engine

// One line to type in, with its `title` above and its `error` below. Judged, its state is "right" or "wrong".
// What stands in it lies in the box; `reserved` keeps the box's right end free for that.
Engine.InputField {
    id: field
    default property alias content: box.data
    property string title
    property string error
    property bool faulty: error
    property int reserved: 0
    property alias inputMethodHints: editor.inputMethodHints
    property alias validator: editor.validator
    property alias align: editor.horizontalAlignment
    readonly property string mood: faulty ? "wrong" : state || (selected ? "act" : "")

    width: parent.width
    implicitHeight: box.y + box.height + (error ? 18 + errorText.height : 0)
    onChanged: {
        if (editor.text !== text) editor.text = text
        if (selected && !editor.activeFocus) editor.forceActiveFocus()
        if (!selected) editor.focus = false
    }
    onVisibleChanged: if (!visible) editor.focus = false

    Txt { text: field.title; size: 39; weight: 800; color: field.faulty ? Look.wrongText : Look.quiet }
    Card {
        id: box
        y: field.title ? 60 : 0
        width: field.width; height: 156; radius: 48
        color: field.state ? Look[field.state + "Soft"] : Look.card
        border.width: field.mood ? 7 : 4
        border.color: field.mood ? Look[field.mood] : Look.line

        Txt {
            anchors.fill: editor
            visible: !editor.length && !editor.preeditText
            text: field.placeholder
            size: 51
            color: Look.quiet
            elide: Text.ElideRight
            maximumLineCount: 1
            horizontalAlignment: editor.horizontalAlignment
            verticalAlignment: Text.AlignVCenter
        }
        TextInput {
            id: editor
            anchors { fill: parent; leftMargin: 48; rightMargin: Math.max(48, field.reserved) }
            clip: true
            enabled: field.interactable
            activeFocusOnTab: true
            selectByMouse: true
            verticalAlignment: TextInput.AlignVCenter
            color: field.state ? Look[field.state + "Text"] : Look.ink
            selectionColor: Look.act
            selectedTextColor: Look.snow
            font { family: "Nunito"; pixelSize: 51; weight: 700 }
            cursorDelegate: Rectangle { width: 6; radius: 3; color: Look.actText; visible: editor.activeFocus }
            echoMode: field.masked ? TextInput.Password : TextInput.Normal
            passwordCharacter: "•"
            maximumLength: field.characterLimit || 32767
            Accessible.role: Accessible.EditableText
            Accessible.name: field.title || field.placeholder

            Component.onCompleted: text = field.text
            onTextEdited: field.typed(text)
            onActiveFocusChanged: field.focused(activeFocus)
            onAccepted: field.submitted()
            Keys.onPressed: event => { if (event.key === Qt.Key_Backspace && !length) field.erasedNothing() }
        }
    }
    Icon { y: errorText.y + 4; visible: field.error; icon: "warning-circle"; size: 45; color: Look.wrongText }
    Txt { id: errorText; x: 57; y: box.y + box.height + 18; width: field.width - x; text: field.error; size: 39; weight: 800; color: Look.wrongText }
}
