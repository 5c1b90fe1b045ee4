import QtQuick
import Kit

Panel {
    view: "onboarding::QuizSummarySubComponent"
    width: parent ? parent.width : 0
    implicitHeight: Math.max(image.height, words.height)

    Picture { id: image; name: "image"; size: 90 }
    Label { id: words; name: "text"; x: image.active ? 120 : 0; width: parent.width - x; kind: "button"; anchors.verticalCenter: parent.verticalCenter }
}
