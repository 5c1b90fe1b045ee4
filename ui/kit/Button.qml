import QtQuick

// Kinds: main (one a screen), light, loses (light, and something is lost), snow (on a deep ground), reward, right, wrong.
Pressable {
    id: button
    property string kind: "main"
    property string icon
    property string trailingIcon
    property alias size: caption.size
    property bool loading: false
    property bool dimmed: !interactable && !loading
    readonly property var colors: Look.at(this).buttons[dimmed ? "off" : kind]
    readonly property color ink: colors.ink
    property bool spinning: false // the loading has lasted

    width: parent.width
    implicitHeight: 168
    onLoadingChanged: spinning = false

    Raised {
        down: button.down && !button.loading
        color: button.colors.face
        edge: button.colors.edge
        border.width: button.colors.outline ?? 0
        border.color: Look.at(this).line

        Txt {
            id: caption
            x: (button.width - width) / 2 + (button.icon ? 46 : 0) - (button.trailingIcon ? 40 : 0)
            y: (parent.height - height) / 2
            width: Math.min(implicitWidth, button.width - 72) // a long one takes two lines
            horizontalAlignment: Text.AlignHCenter
            visible: !button.spinning
            kind: "button"
            text: button.text
            color: button.ink
        }
        // Most buttons have neither icons nor a spinner, and do not pay for them.
        Loader {
            active: button.loading || button.icon !== "" || button.trailingIcon !== ""
            y: parent.height / 2
            sourceComponent: Item {
                readonly property int gap: button.text ? 27 : 13
                Icon { x: caption.x - parent.gap - size; y: -size / 2; visible: !button.spinning; icon: button.icon; color: button.ink; size: 66 }
                Icon { x: caption.x + caption.width + parent.gap; y: -size / 2; visible: !button.spinning; icon: button.trailingIcon; color: button.ink; size: 54 }
                Spinner { x: (button.width - size) / 2; y: -size / 2; visible: button.loading; color: button.ink; onDueChanged: button.spinning = due }
            }
        }
    }
}
