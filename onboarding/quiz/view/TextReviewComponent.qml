import QtQuick
import Kit

Panel {
    id: review
    property real rating: 0 // of five stars

    view: "onboarding::TextReviewComponent"
    width: parent ? parent.width : 0
    implicitHeight: words.y + words.height + Look.margin

    Card { anchors { fill: parent; leftMargin: 12; rightMargin: 12 } }
    Picture { id: image; name: "image"; x: 66; y: 48; size: 78 }
    Label { name: "textHeader"; x: image.active ? 168 : 66; width: stars.x - x - 24; lines: 1; weight: 900; anchors.verticalCenter: image.verticalCenter }
    Stars {
        id: stars
        x: review.width - width - 66
        anchors.verticalCenter: image.verticalCenter
        color: Look.line
    }
    Item {
        x: stars.x; y: stars.y
        width: stars.width * Math.min(1, review.rating / 5); height: stars.height
        clip: true
        Stars { color: Look.reward }
    }
    Label { id: words; name: "textReview"; x: 66; y: 156; width: review.width - 2 * x; size: 45 }

    component Stars: Row {
        id: row
        property color color
        Repeater { model: 5; Icon { icon: "star"; size: 54; color: row.color } }
    }
}
