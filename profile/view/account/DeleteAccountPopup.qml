import QtQuick
import Kit

PopupFrame {
    view: "profile::DeleteAccountPopupView"
    art: "broken-heart"

    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 69; weight: 900; text: "Delete your account?" }
    Txt {
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        size: 44
        color: Look.quiet
        text: "Your lessons, palaces, loci and streak go with it. This cannot be undone."
    }
    Gap {}
    Button { name: "buttonDelete"; kind: "wrong"; text: "Delete for good" }
    Link { name: "buttonCancel"; width: parent.width; text: "Cancel" }
}
