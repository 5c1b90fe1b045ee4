import QtQuick
import Kit

PopupFrame {
    view: "learning::LessonHeartsTutorialPopupView"
    art: Device.landscape ? "" : "broken-heart"

    Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; size: 75; weight: 900; text: "Mind your hearts" }
    HeartsBar { name: "hearts" }
    Label { name: "message"; width: parent.width; align: Text.AlignHCenter; color: Look.quiet }
    Gap {}
    Button { name: "close"; text: "Got it" }
}
