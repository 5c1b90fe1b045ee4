import QtQuick

// The buttons that code puts at the foot of a page, from the bottom up: the first, the main one, stands where it does on every page.
// Each places itself by `y: (parent as Foot)?.place(this) ?? 0`.
Panel {
    readonly property var buttons: Array.from(children).filter(button => button.active)
    readonly property Item mainButton: buttons[0] ?? null
    readonly property int step: 198

    function place(button) { return height - button.height - step * buttons.indexOf(button) }

    anchors.bottom: parent.bottom
    width: parent.width
    height: buttons.length * step - 30
}
