import QtQuick
import Kit

// The user's picture, round on a ground of the colour `behind`.
Panel {
    id: avatar
    property bool allowEdit: false
    property color behind: Look.card

    view: "accounts::AvatarView"
    width: 300
    height: width

    Item {
        anchors.fill: parent
        clip: true
        Disc { anchors.fill: parent; color: Look.actSoft }
        Picture {
            id: picture
            name: "profileImage"
            anchors { fill: parent; margins: picture.given ? 3 : avatar.width / 5.5 }
            art: "fox"
            fillMode: Image.PreserveAspectCrop
        }
        Disc { anchors { fill: parent; margins: -avatar.width / 4 } color: "transparent"; line: avatar.width / 4 + 2; lineColor: avatar.behind } // hides the corners
    }
    Panel {
        name: "loadingAnimation"
        active: false
        anchors.fill: parent
        Disc { anchors.fill: parent; color: Look.actSoft }
        Spinner { anchors.centerIn: parent }
    }
    Panel { name: "frameDefault"; anchors.fill: parent; Disc { anchors.fill: parent; color: "transparent"; line: 9; lineColor: Look.act } }
    Panel { name: "framePlatinum"; active: false; anchors.fill: parent; Disc { anchors.fill: parent; color: "transparent"; line: 15; lineColor: Look.reward } }
    Pressable {
        name: "buttonEditAvatar"
        active: avatar.allowEdit
        anchors.fill: parent
        radius: width / 2
        text: "Change picture"
        Rectangle {
            anchors { right: parent.right; bottom: parent.bottom }
            width: 90; height: 90; radius: 45
            color: Look.act
            Icon { anchors.centerIn: parent; icon: "pencil-simple"; size: 48; color: Look.snow }
        }
    }
}
