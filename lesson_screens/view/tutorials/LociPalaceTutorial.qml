import QtQuick
import Kit

PopupFrame {
    view: "lesson_screens::LociPalaceTutorialPopupView"
    art: "coin"

    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 75; weight: 900; text: "Your first Loci" }
    Txt {
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        color: Look.quiet
        text: "New lessons and your daily streak earn Loci coins. They open the rooms of memory palaces, and mend a broken streak."
    }
    Gap {}
    Button { name: "close"; text: "Got it" }
}
