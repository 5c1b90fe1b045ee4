import QtQuick
import Kit

Panel {
    view: "learning::StreakTimelineComponent"
    width: parent.width
    height: 354

    Card { anchors.fill: parent; radius: 66 }
    Panel {
        name: "days"
        anchors { fill: parent; leftMargin: 30; rightMargin: 30; topMargin: 27; bottomMargin: 27 }

        Row {
            anchors.fill: parent

            StreakTimelineDayComponent {}
            StreakTimelineDayComponent {}
            StreakTimelineDayComponent {}
            StreakTimelineDayComponent {}
            StreakTimelineDayComponent {}
            StreakTimelineDayComponent {}
            StreakTimelineDayComponent {}
        }
    }
}
