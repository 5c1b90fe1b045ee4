import QtQuick
import Kit

PopupFrame {
    view: "learning::LessonHeartsTutorialPopupView"
    art: Device.landscape ? "" : "broken-heart"

    PopupTitle { text: "Mind your hearts" }
    HeartsBar { name: "hearts" }
    PopupText { name: "message" }
    Gap {}
    Button { name: "close"; text: "Got it" }
}
