pragma Singleton
import QtQuick
import Engine as Engine

// The device as templates see it, in canvas units.
QtObject {
    readonly property bool tablet: Engine.Device.tablet
    readonly property bool landscape: Engine.Device.landscape
    readonly property real safeTop: Engine.Device.safeTop
    readonly property real safeBottom: Engine.Device.safeBottom
    readonly property real safeLeft: Engine.Device.safeLeft
    readonly property real safeRight: Engine.Device.safeRight
    readonly property real keyboardHeight: Engine.Device.keyboardHeight
}
