import QtQuick
import Kit

TouchArea {
    id: card
    property string question
    property string answer
    property bool showsQuestion
    property bool showsQuestionHint
    property bool showsAnswer
    property bool showsAnswerHint
    property bool showsOutline
    property real breadth: 1 // 0 in the middle of a turn

    view: "lesson_screens::FlashCardComponent"
    width: parent.width
    height: parent.height
    keepsDrag: true

    Item {
        anchors.fill: parent
        transform: Scale { origin.x: card.width / 2; xScale: card.breadth }

        Raised {
            radius: 72
            color: card.showsAnswer ? Look.actSoft : Look.card
            edge: card.showsOutline ? Look.act : Look.edge
            border.width: card.showsOutline ? 7 : 4
            border.color: card.showsOutline ? Look.act : Look.line

            Txt {
                anchors { fill: parent; margins: Look.margin; bottomMargin: 150; topMargin: 120 }
                text: card.showsAnswer ? card.answer : card.showsQuestion ? card.question : ""
                kind: "title"
                size: /^\d{1,3}$/.test(text) ? 270 : 102 // one size for all words of a pile
                color: card.showsAnswer ? Look.actText : Look.ink
                fontSizeMode: Text.Fit
                minimumPixelSize: 39
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
            }
            Txt {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Look.margin }
                text: card.showsAnswerHint ? "Swipe right if you knew it, left if not" : card.showsQuestionHint ? "Tap to turn it over" : ""
                kind: "secondary"
                horizontalAlignment: Text.AlignHCenter
            }
        }
    }
}
