import QtQuick
import Engine as Engine

// One of some `options`, with its `text` above as a title. Judged, its state is "right" or "wrong". Its list lies above
// everything: below it, or above it where there is little room.
Engine.DropDown {
    id: drop
    property string placeholder: "Select"

    width: parent.width
    implicitHeight: frame.height
    activeFocusOnTab: interactable || activeFocus
    takesEnter: index < 0 && !open
    Accessible.role: Accessible.ComboBox
    Accessible.name: text
    onVisibleChanged: if (!visible) close()
    onChanged: if (!interactable) close()
    Keys.onUpPressed: if (interactable) choose(Math.max(0, index - 1))
    Keys.onDownPressed: if (interactable) choose(Math.min(options.length - 1, index + 1))

    FieldFrame {
        id: frame
        title: drop.text
        inUse: drop.open || drop.activeFocus
        judged: drop.state

        Txt {
            x: 48; width: parent.width - 156
            anchors.verticalCenter: parent.verticalCenter
            text: drop.value || drop.placeholder
            size: 51
            color: drop.value ? frame.ink : Look.quiet
            elide: Text.ElideRight
            maximumLineCount: 1
        }
        Icon { x: parent.width - 96; anchors.verticalCenter: parent.verticalCenter; icon: "caret-down"; size: 54; color: Look.quiet; rotation: drop.open ? 180 : 0 }
    }
    Loader {
        active: drop.open
        parent: active ? drop.canvas() : drop
        anchors.fill: parent
        z: 1
        sourceComponent: MouseArea {
            id: blocker
            property rect box
            readonly property real below: height - Device.safeBottom - 72 - box.bottom
            readonly property real above: box.top - Device.safeTop - 36
            readonly property bool upwards: below < 700 && above > below
            readonly property real room: upwards ? Math.min(above, 900) : below < 1110 ? below : 900 // it ends above the main button, or covers it

            function follow() { box = drop.mapToItem(drop.canvas(), 0, drop.height - frame.boxHeight, drop.width, frame.boxHeight) }

            onPressed: drop.close()
            onWheel: wheel => wheel.accepted = true
            onWidthChanged: Qt.callLater(follow) // once the page has its new layout
            onHeightChanged: Qt.callLater(follow)
            Component.onCompleted: {
                follow()
                drop.forceActiveFocus()
            }

            Card {
                x: blocker.box.x
                y: blocker.upwards ? blocker.box.top - 18 - height : blocker.box.bottom + 18
                width: blocker.box.width
                height: Math.min(drop.options.length * Look.touch + 36, blocker.room)
                radius: 48
                border.color: Look.act

                ListView {
                    anchors { fill: parent; margins: 18 }
                    clip: true
                    model: drop.options.length
                    currentIndex: drop.index
                    highlightMoveDuration: 0
                    onHeightChanged: positionViewAtIndex(drop.index, ListView.Center) // what stands above the choice is seen, too
                    boundsBehavior: Flickable.StopAtBounds
                    maximumFlickVelocity: 12000
                    flickDeceleration: 4500
                    delegate: MouseArea {
                        id: option
                        required property int index
                        readonly property bool chosen: index === drop.index

                        width: ListView.view.width
                        height: Look.touch
                        Accessible.role: Accessible.ListItem
                        Accessible.name: label.text
                        onClicked: {
                            drop.choose(index)
                            drop.close()
                        }

                        Rectangle { anchors.fill: parent; visible: option.chosen || option.pressed; radius: 33; color: Look.actSoft }
                        Txt {
                            id: label
                            x: 30; width: option.width - 60
                            anchors.verticalCenter: parent.verticalCenter
                            text: drop.options[option.index] ?? ""
                            color: option.chosen ? Look.actText : Look.ink
                            elide: Text.ElideRight
                            maximumLineCount: 1
                        }
                    }
                }
            }
        }
    }
}
