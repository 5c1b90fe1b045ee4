import QtQuick

// The sentence or two under a popup's title.
Label {
    width: parent.width
    align: Text.AlignHCenter
    kind: "secondary"
    size: 45
}
