import QtQuick

// Kinds: main (one a screen), light, snow (on a deep ground), reward, right, wrong.
Pressable {
    id: button
    property string kind: "main"
    property string icon
    property string trailingIcon
    property bool loading: false
    property bool dimmed: !interactable && !loading
    readonly property color ink: dimmed ? Look.quiet : kind === "light" ? Look.ink : kind === "snow" ? Look.actOnSnow
                               : kind === "reward" || kind === "right" ? Look.inkOnSnow : Look.snow

    width: parent.width
    implicitHeight: 168

    Raised {
        down: button.down && !button.loading
        color: button.dimmed ? Look.line : button.kind === "main" ? Look.act : button.kind === "light" ? Look.card
             : button.kind === "wrong" ? Look.wrongEdge : Look[button.kind]
        edge: button.dimmed ? Look.line : button.kind === "main" ? Look.actEdge : button.kind === "light" ? Look.edge
            : button.kind === "wrong" ? Qt.darker(Look.wrongEdge, 1.3) : Look[button.kind + "Edge"]
        border.width: button.kind === "light" ? 4 : 0
        border.color: Look.line

        Row {
            anchors.centerIn: parent
            spacing: 27
            visible: !button.loading
            Icon { icon: button.icon; visible: icon; color: button.ink; size: 66; anchors.verticalCenter: parent.verticalCenter }
            Txt { kind: "button"; text: button.text; visible: text; color: button.ink }
            Icon { icon: button.trailingIcon; visible: icon; color: button.ink; size: 54; anchors.verticalCenter: parent.verticalCenter }
        }
        Loader {
            anchors.centerIn: parent
            active: button.loading
            sourceComponent: Spinner { color: button.ink }
        }
    }
}
