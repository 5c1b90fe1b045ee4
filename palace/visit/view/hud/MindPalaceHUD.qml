import QtQuick
import Kit

// A plain panel: what it does not cover belongs to the palace.
Panel {
    id: hud
    property bool behindPopup: false
    property bool phone: true
    readonly property real leftEdge: Device.safeLeft + 36
    readonly property real rightEdge: width - Device.safeRight - 36
    readonly property real topEdge: Device.safeTop + 24
    readonly property real bottomEdge: height - Device.safeBottom - 48
    readonly property real textWidth: Math.min(1380, width - 240)
    readonly property real titleY: Device.landscape ? topEdge : topEdge + 168
    readonly property real actionsEdge: Device.landscape ? bottomEdge : bottomEdge - 480 // upright, above the sticks
    // The corner of the buttons, out of the way of what is to be remembered: beside the second stick, or upright above it.
    readonly property real thumbEdge: rightEdge - (look.active && Device.landscape ? 480 : 0)
    readonly property real thumbLine: look.active ? actionsEdge : bottomEdge

    view: "palace::MindPalaceHUDView"
    anchors.fill: parent

    component Round: IconButton {
        color: Look.snow
        HUDPlate {}
    }
    component Message: Label {
        width: Math.min(implicitWidth, 1440, parent.width - 240)
        align: Text.AlignHCenter
        size: 54; weight: 900; color: Look.snow
    }
    component Plate: HUDPlate { anchors { leftMargin: -54; rightMargin: -54; topMargin: -30; bottomMargin: -30 } }

    Panel {
        name: "controls"
        anchors.fill: parent

        SwipeZone { name: "swipe"; anchors.fill: parent; smartDeltaHandling: false }
        Joystick { name: "move"; y: hud.height - height; width: hud.width * 0.36; height: Math.min(hud.height * 0.7, 900); home: Qt.point(hud.leftEdge + 240, height - 300) }
        Joystick { id: look; name: "look"; controlPath: "look"; x: hud.width - width; y: hud.height - height; width: hud.width * 0.36; height: Math.min(hud.height * 0.7, 900); home: Qt.point(hud.rightEdge - x - 240, height - 300) }

        Round { name: "menu"; x: hud.leftEdge; y: hud.topEdge; icon: "pause"; size: 60; text: "Menu" }
        Round { name: "mode"; x: hud.leftEdge + Look.touch + 24; y: hud.topEdge; icon: "squares-four"; text: "Modes" }

        Column {
            x: hud.thumbEdge - width; y: hud.thumbLine - height
            width: 570
            spacing: 24
            Button { id: unlock; name: "unlock"; active: false; kind: "reward"; icon: "lock-key"; text: "Unlock room" }
            Button { id: recreate; name: "recreate"; property bool big: false; active: false; height: big ? 198 : 150; icon: "brain"; text: "Recreate room" }
            Button { id: skip; name: "skip"; active: false; kind: "snow" }
        }
        Item {
            x: hud.thumbEdge - width; y: hud.thumbLine - height
            width: 192; height: 192
            visible: !unlock.active && !recreate.active && !skip.active

            Round {
                id: inventory
                name: "inventory"
                property int count: 0
                anchors.fill: parent
                icon: "backpack"; size: 108; text: "Inventory"
                Rectangle {
                    x: -18; y: -18
                    width: 84; height: 84; radius: 42
                    visible: inventory.count > 0
                    color: Look.reward
                    Txt { anchors.centerIn: parent; text: inventory.count; size: 45; weight: 900; color: Look.inkOnSnow }
                }
            }
        }
        InventorySlotComponent { id: selected; name: "selected"; active: false; x: hud.rightEdge - width; y: hud.titleY + 168; width: 276; hinted: true }
        Message {
            name: "selectedHint"
            active: false
            x: hud.rightEdge - width - 54; y: selected.y + selected.height + 48
            size: 36
            text: "Tap it to put it back"
            Plate {}
        }
        Bar { name: "hold"; active: false; anchors.centerIn: parent; width: 480; color: Look.reward }
    }

    Item {
        anchors.fill: parent
        opacity: hud.behindPopup ? 0 : 1

        Panel {
            id: title
            name: "roomTitle"
            view: "palace::HUDRoomTitle"
            x: (hud.width - width) / 2; y: hud.titleY
            width: titleRow.width + 72; height: Look.touch
            opacity: 0

            HUDPlate {}
            Row {
                id: titleRow
                x: 27; height: parent.height
                spacing: 21
                RoomNumber { name: "roomNumber"; anchors.verticalCenter: parent.verticalCenter; disc: Look.act; color: Look.snow }
                Label { name: "roomName"; anchors.verticalCenter: parent.verticalCenter; size: 54; weight: 900; color: Look.snow }
                Panel { name: "roomLoci"; anchors.verticalCenter: parent.verticalCenter; width: 54; height: 54; Icon { icon: "target"; size: 54; color: Look.lamp } }
            }
        }
        Panel {
            id: hearts
            name: "hearts"
            property int maximum: 0
            property int count: 0
            property real refill: 0
            property bool refills: false
            view: "palace::MindPalaceHeartsComponent"
            x: hud.rightEdge - width; y: hud.topEdge
            width: heartsRow.width + 72; height: Look.touch
            opacity: 0

            HUDPlate {}
            Row {
                id: heartsRow
                anchors.centerIn: parent
                spacing: 9
                Repeater {
                    model: hearts.count > hearts.maximum ? 1 : hearts.maximum
                    Icon {
                        id: heart
                        required property int index
                        icon: "heart"; size: 66; color: Look.quietOnSnow
                        Item {
                            y: 66 - height
                            width: 66; height: 66 * (heart.index < hearts.count ? 1 : heart.index === hearts.count && hearts.refills ? 0.8 * hearts.refill : 0) // a growing one never looks whole
                            clip: true
                            Icon { y: -parent.y; icon: "heart"; size: 66; color: Look.wrong }
                        }
                    }
                }
                Txt { visible: hearts.count > hearts.maximum; text: hearts.count; weight: 900; color: Look.snow }
            }
        }
        Panel {
            name: "voiceover"
            view: "palace::HUDVoiceoverPlayer"
            anchors.fill: parent

            Panel {
                name: "subtitlesGroup"
                x: (hud.width - width) / 2
                width: hud.textWidth - 180; height: hud.actionsEdge - (hud.phone ? 0 : 60)
                opacity: 0
                SubtitlesComponent { name: "subtitles"; width: parent.width; anchors.bottom: parent.bottom }
            }
            Round { name: "skipVoice"; active: false; x: hud.rightEdge - width; y: hud.topEdge; icon: "skip-forward"; size: 60; text: "Skip the voice" }
        }
    }

    Panel {
        name: "fade"
        view: "palace::HUDFade"
        anchors.fill: parent

        Panel {
            name: "black"
            anchors.fill: parent
            opacity: 0
            Rectangle { anchors.fill: parent; color: Look.night }
            Message { name: "blackMessage"; anchors.centerIn: parent; size: 69 }
        }
        Item {
            anchors.fill: parent
            opacity: hud.behindPopup ? 0 : 1

            Panel {
                name: "elements"
                anchors.fill: parent
                opacity: 0

                Message { name: "messageCenter"; active: false; x: (hud.width - width) / 2; y: hud.height * 0.3 - height / 2; Plate {} }
                Item {
                    x: (hud.width - width) / 2; y: hud.titleY + 156 * title.opacity
                    width: countdown.width + 108; height: Look.touch
                    HUDPlate { visible: countdown.width > 0 }
                    Row {
                        id: countdown
                        anchors.centerIn: parent
                        spacing: 24
                        Label { name: "messageTop"; active: false; size: 54; weight: 800; color: Look.snow }
                        Label { name: "timer"; view: "palace::HUDCountdown"; active: false; width: Math.max(156, implicitWidth); size: 54; weight: 900; color: Look.lamp }
                    }
                }
                Panel {
                    name: "hintSwipe"
                    active: false
                    x: (hud.width - width) / 2; y: hud.height * 0.5
                    width: 420; height: 192
                    HUDPlate {}
                    Row {
                        anchors.centerIn: parent
                        spacing: 24
                        Icon { y: 30; icon: "caret-left"; size: 60; color: Look.lamp }
                        Icon { icon: "hand-pointing"; size: 120; color: Look.snow }
                        Icon { y: 30; icon: "caret-right"; size: 60; color: Look.lamp }
                    }
                }
            }
        }
    }
    Message { name: "wrongItem"; active: false; anchors.centerIn: parent; size: 69; Plate { color: Look.wrongEdge } }
    HUDSilentModeNotificationComponent { name: "silentMode" }
    TouchArea { name: "blocker"; anchors.fill: parent }
}
