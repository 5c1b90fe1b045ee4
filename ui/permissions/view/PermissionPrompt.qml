import QtQuick
import Kit

PopupFrame {
    view: "ui::PermissionPromptView"

    Icon { anchors.horizontalCenter: parent.horizontalCenter; icon: "bell"; size: 108; color: Look.actText }
    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; kind: "card"; text: "Allow Quorvia to send you notifications?" }
    Gap {}
    Button { name: "systemAllow"; kind: "light"; text: "Allow" }
    Button { name: "systemDeny"; kind: "light"; text: "Don’t allow" }
}
