import QtQuick
import Kit

StepPage {
    view: "lesson_screens::LessonAddressScreenView"

    Row {
        id: row
        visible: street.active
        width: parent.width
        spacing: 24
        InputFieldWithOutlineValidationComponent { id: number; name: "streetNumber"; title: "Number"; width: 270 }
        InputFieldWithOutlineValidationComponent { id: street; name: "streetName"; title: "Street"; width: row.width - number.width - row.spacing }
    }
    InputFieldWithOutlineValidationComponent { name: "city"; title: "City" }
    DropDownComponent { name: "state"; text: "State" }
    InputFieldWithOutlineValidationComponent { name: "zip"; title: "ZIP code"; inputMethodHints: Qt.ImhPreferNumbers }
}
