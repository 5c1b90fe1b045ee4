import QtQuick

// The title on a popup's card.
Label {
    width: parent.width
    align: Text.AlignHCenter
    size: 69
    weight: 900
}
