import QtQuick
import Kit

PopupFrame {
    view: "lesson_screens::LociPalaceTutorialPopupView"
    art: "coin"

    PopupTitle { text: "Your first Loci" }
    PopupText { text: "New lessons and your daily streak earn Loci coins. They open the rooms of memory palaces, and mend a broken streak." }
    Gap {}
    Button { name: "close"; text: "Got it" }
}
