import QtQuick

// Moves an item while a button is held: transform: ButtonShifter { down: button.down }
Translate {
    property bool down
    property point offsetPixels: Qt.point(0, 9) // to the left and downwards

    x: down ? -offsetPixels.x : 0
    y: down ? offsetPixels.y : 0
}
