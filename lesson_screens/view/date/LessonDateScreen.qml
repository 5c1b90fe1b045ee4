import QtQuick
import Kit

StepPage {
    view: "lesson_screens::LessonDateScreenView"

    component Digits: InputFieldWithOutlineValidationComponent { align: Text.AlignHCenter; inputMethodHints: Qt.ImhDigitsOnly }

    Panel {
        id: inputs
        width: parent.width; height: row.height
        holder: row

        Row {
            id: row
            spacing: 24
            DropDownComponent {
                name: "month"
                text: "Month"
                width: inputs.width - day.width - row.spacing - (year.active ? year.width + row.spacing : 0)
                options: ["January", "February", "March", "April", "May", "June", "July", "August", "September", "October", "November", "December"]
            }
            Digits { id: day; name: "day"; title: "Day"; placeholder: "DD"; width: year.active ? 195 : 300 }
            Digits { id: year; name: "year"; title: "Year"; placeholder: "YYYY"; width: 255 }
        }
    }
    Panel {
        id: verdict
        name: "mark"
        width: parent.width; height: 210
        Mark { anchors.centerIn: parent; size: 168; mark: verdict.state }
    }
}
