import QtQuick
import Kit

// It lies in front of the palace and its HUD. Faded out, it lets every touch through.
StepPage {
    id: page
    property bool visited: false // the palace has been visited, and its picture stands here
    property string bottomElements: "Loading"

    view: "lesson_screens::LessonMemoryPalaceScreenView"
    enabled: opacity > 0
    color: "transparent"

    data: [
        Rectangle { z: -1; anchors.fill: parent; color: Look.ground },
        Picture {
            name: "still"
            z: -1
            anchors { fill: parent; topMargin: page.header.y + page.header.height + 24 }
            art: page.visited ? "palace" : ""
            fillMode: given ? Image.PreserveAspectCrop : Image.Pad
        },
        Column {
            x: (page.width - width) / 2
            y: (page.height + page.header.y + page.header.height - height) / 2 - (Device.landscape ? 0 : 120)
            width: Math.min(page.width - 2 * Look.formMargin, Device.landscape ? 1500 : 960)
            spacing: Device.landscape ? 24 : 48

            Stack {
                name: "info"
                spacing: 24
                RemotePicture { name: "icon"; x: (parent.width - width) / 2; size: Device.landscape ? 240 : 420 }
                Label { name: "palace"; width: parent.width; align: Text.AlignHCenter; kind: "heading"; lines: 2 }
                Label { name: "description"; width: parent.width; align: Text.AlignHCenter; color: Look.quiet; lines: Device.landscape ? 2 : 5 }
            }
            Item {
                width: parent.width; height: 192

                MemoryPalaceLoadingComponent {
                    name: "palaceProgress"
                    opacity: page.bottomElements === "Loading" ? 1 : 0
                    Behavior on opacity { NumberAnimation { duration: 250 } }
                }
                Rectangle {
                    anchors.fill: parent
                    radius: 60
                    color: Look.actSoft
                    visible: opacity > 0
                    opacity: page.bottomElements === "OrientationHint" ? 1 : 0
                    Behavior on opacity { NumberAnimation { duration: 500 } }
                    Row {
                        anchors.centerIn: parent
                        spacing: 27
                        Icon { icon: "device-rotate"; size: 90; color: Look.actText }
                        Txt { anchors.verticalCenter: parent.verticalCenter; weight: 900; color: Look.actText; text: "Turn your phone on its side" }
                    }
                }
            }
        }
    ]
}
