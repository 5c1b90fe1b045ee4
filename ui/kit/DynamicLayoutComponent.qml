import QtQuick

// Places its children from left to right and wraps them into rows. Code can find, switch and add to it.
Panel {
    default property alias content: flow.data
    property alias spacing: flow.spacing

    width: parent.width
    implicitHeight: flow.height
    holder: flow

    Flow { id: flow; width: parent.width; spacing: 24 }
}
