import QtQuick
import Kit

QuizStep {
    id: step
    property bool square: false

    view: "onboarding::QuizVideoContentView"

    VideoBlock { name: "videoComponent"; height: step.square ? width : implicitHeight }
}
