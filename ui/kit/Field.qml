import QtQuick
import Engine as Engine

// One line to type in, with its `title` above and its `error` below. Judged, its state is "right" or "wrong".
// What stands in it lies in the box; `reserved` keeps the box's right end free for that.
Engine.InputField {
    id: field
    default property alias content: frame.content
    property alias title: frame.title
    property alias error: frame.error
    property alias faulty: frame.faulty
    property alias bare: frame.bare
    property int reserved: 0
    property alias inputMethodHints: editor.inputMethodHints
    property alias validator: editor.validator
    property alias align: editor.horizontalAlignment
    readonly property alias mood: frame.mood
    readonly property bool blank: !editor.length && !editor.preeditText // `text` lacks what is still being composed
    property bool followed // `selected`, as the keys have followed it

    width: parent.width
    implicitHeight: frame.height
    onChanged: {
        if (editor.text !== text) editor.text = text
        if (followed === selected) return // an input method hands over its last letter while the keys go
        followed = selected
        if (!selected) editor.focus = false
        else if (!editor.focus) editor.forceActiveFocus()
    }
    onVisibleChanged: if (!visible) editor.focus = false
    function setCaret(scenePoint) { editor.cursorPosition = editor.positionAt(editor.mapFromItem(null, scenePoint).x) }
    Keys.onPressed: event => event.accepted = event.key === Qt.Key_Return || event.key === Qt.Key_Enter // the editor has acted on it

    FieldFrame {
        id: frame
        inUse: field.selected
        judged: field.state
        onMoodChanged: if (mood === "wrong") editor.selectAll() // typing replaces it, unless the user sets the caret

        Txt {
            anchors.fill: editor
            visible: field.blank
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
            color: frame.ink
            persistentSelection: true // caret and selection are found as they were left
            selectionColor: activeFocus ? Look.act : "transparent"
            selectedTextColor: activeFocus ? Look.snow : "transparent"
            font { family: "Nunito"; pixelSize: 51; weight: 700 }
            cursorDelegate: Rectangle { width: 6; radius: 3; color: Look.actText; visible: editor.activeFocus }
            echoMode: field.masked ? TextInput.Password : TextInput.Normal
            passwordCharacter: "•"
            maximumLength: field.characterLimit || 32767
            Accessible.role: Accessible.EditableText
            Accessible.name: field.title || field.placeholder
            Accessible.passwordEdit: field.masked // or a screen reader would say it aloud

            Component.onCompleted: text = field.text
            onTextEdited: {
                const line = text.replace(/[\r\n\u2028\u2029]+$/, "").replace(/[\r\n\u2028\u2029]+/g, " ")
                if (line !== text) text = line // what is pasted may have several
                field.typed(line)
            }
            onFocusChanged: field.focused(focus) // it keeps that while another window has the keyboard
            onAccepted: field.submitted()
            Keys.onPressed: event => {
                const erasesNothing = event.key === Qt.Key_Backspace && !length // whoever hears of it may put a text in
                const isHeld = event.isAutoRepeat && (event.key === Qt.Key_Return || event.key === Qt.Key_Enter)
                event.accepted = erasesNothing || isHeld
                if (erasesNothing) field.erasedNothing()
            }
        }
    }
}
