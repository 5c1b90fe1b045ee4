import QtQuick
import Kit

// It lies in front of the palace and its HUD. Faded out, it lets every touch through.
StepPage {
    id: page
    property bool forceDark: false // over the palace's picture
    readonly property bool keepsDark: forceDark && visible
    readonly property real headerEdge: Device.landscape ? sideways.y + sideways.height : header.y + header.height

    view: "lesson_screens::LessonMemoryPalaceScreenView"
    enabled: opacity > 0
    color: "transparent"
    layer.enabled: opacity > 0 && opacity < 1 // fades as one picture, or its ground would darken the room
    layer.textureSize: Qt.size(Window.width, Window.height) // the canvas is larger
    header.active: !Device.landscape
    onKeepsDarkChanged: if (keepsDark || Look.darkItem === page) Look.darkItem = keepsDark ? page : null

    StateGroup {
        states: State {
            when: Device.landscape
            PropertyChanges {
                target: page.main
                width: 540
                x: page.width - Device.safeRight - Look.margin - width
                y: page.height - Device.safeBottom - Look.margin - height
            }
        }
    }

    data: [
        Rectangle {
            id: ground
            z: -1
            anchors.fill: parent
            color: Look.at(this).ground

            Picture {
                name: "still"
                active: false
                anchors.fill: parent
                art: "palace"
                fillMode: given ? Image.PreserveAspectCrop : Image.Pad

                Rectangle {
                    width: page.width; height: page.headerEdge + 210
                    gradient: Gradient {
                        GradientStop { position: 0; color: Qt.alpha(ground.color, 0.92) }
                        GradientStop { position: page.headerEdge / (page.headerEdge + 210); color: Qt.alpha(ground.color, 0.78) }
                        GradientStop { position: 1; color: Qt.alpha(ground.color, 0) }
                    }
                }
            }
            Column {
                x: (page.width - width) / 2
                y: (page.height + page.headerEdge - height) / 2 - (Device.landscape ? 0 : 120)
                width: Math.min(page.width - 2 * Look.formMargin, Device.landscape ? 1500 : 960)
                spacing: Device.landscape ? 24 : 48

                Stack {
                    name: "info"
                    spacing: 24
                    RemotePicture {
                        name: "icon"
                        x: (parent.width - width) / 2
                        width: Device.landscape ? 480 : 747; height: width * 9 / 16
                        radius: 48
                        behind: ground.color
                    }
                    Label { name: "palace"; width: parent.width; align: Text.AlignHCenter; kind: "heading"; lines: 2 }
                    Label { name: "description"; width: parent.width; align: Text.AlignHCenter; color: Look.quiet; lines: Device.landscape ? 2 : 5 }
                }
                Item {
                    x: (parent.width - width) / 2
                    width: Math.min(parent.width, 960); height: 192

                    Panel { name: "loadingGroup"; anchors.fill: parent; MemoryPalaceLoadingComponent { name: "palaceProgress" } }
                    Panel {
                        name: "orientationHint"
                        anchors.fill: parent
                        opacity: 0

                        Rectangle { anchors.fill: parent; radius: 60; color: Look.actSoft }
                        Row {
                            anchors.centerIn: parent
                            visible: parent.opacity > 0
                            spacing: 27
                            Icon { icon: "device-rotate"; size: 90; color: Look.actText }
                            Txt { anchors.verticalCenter: parent.verticalCenter; weight: 900; color: Look.actText; text: "Turn your phone on its side" }
                        }
                    }
                }
            }
            LessonHeaderLandscape { id: sideways; name: "landscapeHeader"; y: Device.safeTop + 30 }
        }
    ]
}
