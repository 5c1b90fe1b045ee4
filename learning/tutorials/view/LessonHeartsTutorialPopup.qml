import QtQuick
import Kit

PopupFrame {
    property bool waiting // for its moment
    view: "learning::LessonHeartsTutorialPopupView"
    opacity: waiting || covered ? 0 : 1
    art: Device.landscape ? "" : "broken-heart"

    PopupTitle { text: "Mind your hearts" }
    HeartsBar { name: "hearts" }
    PopupText { name: "message" }
    Gap {}
    Button { name: "close"; text: "Got it" }
}
