import QtQuick
import Kit

Button {
    property bool highlighted

    width: (parent.width - 2 * parent.spacing) / 3
    kind: highlighted ? "main" : "light"
    dimmed: !interactable && !highlighted
}
