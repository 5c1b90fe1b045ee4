import QtQuick
import Engine as Engine

// A field of several `lines`, which grows with its text. Otherwise as Field.
Engine.InputField {
    id: field
    default property alias content: frame.content
    property alias title: frame.title
    property alias error: frame.error
    property alias faulty: frame.faulty
    property alias bare: frame.bare
    readonly property alias mood: frame.mood
    property int lines: 4
    property bool submits: false // Return ends the editing, in place of the line
    property int inset: 48
    property int reserved: 0
    property alias size: hint.size
    property bool followed // `selected`, as the keys have followed it

    width: parent.width
    implicitHeight: frame.height
    onChanged: {
        if (editor.text !== text) {
            editor.text = text
            editor.cursorPosition = editor.length
        }
        if (followed === selected) return // an input method hands over its last letter while the keys go
        followed = selected
        if (!selected) editor.focus = false
        else if (!editor.focus) editor.forceActiveFocus()
    }
    onVisibleChanged: if (!visible) editor.focus = false

    FieldFrame {
        id: frame
        inUse: field.selected
        judged: field.state
        onMoodChanged: if (mood === "wrong") editor.selectAll() // typing replaces it, unless the user sets the caret
        boxHeight: editor.height

        Txt {
            id: hint
            x: field.inset; y: editor.topPadding
            width: editor.width - editor.leftPadding - editor.rightPadding
            visible: !editor.length && !editor.preeditText
            text: field.placeholder
            size: 51
            color: Look.quiet
        }
        FontMetrics { id: metrics; font: hint.font }
        TextEdit {
            id: editor
            readonly property bool touched: finger.active
            property bool inUse // until the last letter of an input method has come, which activeFocus does not wait for
            function report() {
                if (!inUse || text === field.text) return
                const surplus = field.characterLimit ? length - Math.max(field.characterLimit, field.text.length) : 0
                if (surplus <= 0) return field.typed(text)
                const end = cursorPosition - surplus
                remove(/[\udc00-\udfff]/.test(text[end]) ? end - 1 : end, cursorPosition) // half an emoji is none
            }

            x: field.inset - leftPadding // a new padding would leave the caret behind
            width: parent.width - x
            height: Math.max(contentHeight, field.lines * Math.ceil(metrics.height)) + topPadding + bottomPadding
            topPadding: 43; bottomPadding: 43
            leftPadding: 48; rightPadding: Math.max(field.inset, field.reserved)
            enabled: field.interactable
            activeFocusOnTab: true
            selectByMouse: !field.bare // what looks like plain text scrolls with the page, and opens at a tap
            activeFocusOnPress: !field.bare
            textFormat: TextEdit.PlainText
            wrapMode: TextEdit.Wrap
            color: frame.ink
            persistentSelection: true // caret and selection are found as they were left
            selectionColor: activeFocus ? Look.act : "transparent"
            selectedTextColor: activeFocus ? Look.snow : "transparent"
            font: hint.font
            cursorDelegate: Rectangle { width: 6; radius: 3; color: Look.actText; visible: editor.activeFocus }
            Accessible.role: Accessible.EditableText
            Accessible.name: field.title || field.placeholder

            PointHandler { id: finger }
            TapHandler {
                enabled: field.bare && editor.enabled
                onTapped: point => {
                    editor.forceActiveFocus()
                    editor.cursorPosition = editor.positionAt(point.position.x, point.position.y)
                }
            }
            Component.onCompleted: text = field.text
            onTextChanged: report()
            onFocusChanged: {
                inUse = focus
                field.focused(focus)
            }
            Keys.onPressed: event => {
                event.accepted = field.submits && (event.key === Qt.Key_Return || event.key === Qt.Key_Enter)
                if (event.accepted && !event.isAutoRepeat) field.submitted()
                if (event.key === Qt.Key_Backspace && !length) field.erasedNothing()
            }
        }
    }
}
