import QtQuick
import Kit

Sheet {
    title: "Fields"

    EmailField {}
    InputFieldWithError { name: "selected"; title: "Name"; text: "Ada" }
    PasswordField { text: "secret"; error: "Invalid email or password" }
    Tiles {
        InputFieldWithOutlineValidationComponent { width: parent.cell; title: "Day"; text: "14"; state: "right" }
        InputFieldWithOutlineValidationComponent { width: parent.cell; title: "Year"; text: "1897"; state: "wrong" }
        DropDown { width: parent.cell; text: "State" }
        DropDownComponent { name: "chosen"; width: parent.cell; text: "Month"; options: ["March"]; state: "right" }
    }
    Item { RequestOverlay {} } // it has no looks
    TextBox { title: "Comment"; lines: 3; text: "A field of several lines wraps its text and grows with it." }
    NoteInputField {}
    NoteInputField { name: "noted" }
}
