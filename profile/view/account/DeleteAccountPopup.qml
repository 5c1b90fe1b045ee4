import QtQuick
import Kit

PopupFrame {
    view: "profile::DeleteAccountPopupView"
    art: "broken-heart"

    PopupTitle { text: "Delete your account?" }
    PopupText { text: "Your lessons, palaces, loci and streak go with it. This cannot be undone." }
    Gap {}
    Button { name: "buttonDelete"; kind: "wrong"; text: "Delete for good" }
    Link { name: "buttonCancel"; width: parent.width; text: "Cancel" }
}
