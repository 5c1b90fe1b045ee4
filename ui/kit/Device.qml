pragma Singleton
import QtQuick

// The device as templates see it, in canvas units.
QtObject {
    readonly property bool tablet: false
    readonly property bool landscape: false
    readonly property real safeTop: 132
    readonly property real safeBottom: 60
    readonly property real safeLeft: 0
    readonly property real safeRight: 0
    readonly property real keyboardHeight: 0
}
