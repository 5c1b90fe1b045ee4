import QtQuick
import Kit

Page {
    view: "lesson_screens::TestComparisonScreenView"

    component Figure: Card {
        default property alias content: texts.data
        property alias gauge: gauge.name

        width: parent.width
        height: Math.max(gauge.height, texts.height) + 2 * Look.margin

        RadialProgressBarComponent { id: gauge; x: Look.margin; anchors.verticalCenter: parent.verticalCenter; size: 330 }
        Column {
            id: texts
            anchors { left: gauge.right; right: parent.right; margins: Look.margin; verticalCenter: parent.verticalCenter }
            spacing: 9
        }
    }

    Body {
        Column {
            y: Math.max(0, (main.y - height) / 2)
            width: parent.width
            spacing: Look.gap

            Art { anchors.horizontalCenter: parent.horizontalCenter; art: "brain" }
            Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; kind: "heading"; text: "Since your first test" }
            Column {
                width: parent.width
                Label { name: "current"; width: parent.width; align: Text.AlignHCenter; size: 120; weight: 900 }
                Label { name: "previous"; width: parent.width; align: Text.AlignHCenter; color: Look.quiet }
            }
            Figure {
                gauge: "recallGauge"
                Label { name: "recall"; width: parent.width; kind: "card" }
                Label { name: "recallComment"; width: parent.width; kind: "secondary" }
            }
            Figure {
                gauge: "speedGauge"
                Label { name: "speed"; width: parent.width; kind: "card" }
            }
        }
        LessonButtonComponent { id: main; name: "next"; anchors.bottom: parent.bottom }
    }
}
