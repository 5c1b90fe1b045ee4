import QtQuick
import Kit

Sheet {
    title: "Buttons"

    Tiles {
        ButtonWithLoadingState { width: parent.cell; text: "Main" }
        Button { name: "held"; width: parent.cell; text: "Pressed" }
        Button { width: parent.cell; loading: true }
        Button { width: parent.cell; text: "Disabled"; interactable: false }
        Button { name: "focused"; width: parent.cell; kind: "light"; text: "Focused" }
        ButtonRich { width: parent.cell; kind: "reward"; icon: "coin"; text: "50" }
        Button { width: parent.cell; kind: "right"; text: "Right" }
        Button { width: parent.cell; kind: "wrong"; text: "Wrong" }
        LessonButtonComponent { width: parent.cell }
        LessonButtonComponent { width: parent.cell; interactable: false }
        ButtonLessonAction { width: parent.cell; icon: "arrows-clockwise" }
        ButtonLessonAction { width: parent.cell; icon: "caret-right"; interactable: false }
    }
    Button { kind: "light"; icon: "google-logo"; text: "Continue with Google" }
    Arches {
        width: parent.width; height: 264; rise: 240
        Button { anchors.centerIn: parent; width: parent.width - 96; kind: "snow"; text: "Continue" }
    }
    Item {
        width: parent.width; height: 366
        Foot {
            id: foot
            Button { y: foot.place(this); text: "The main one" }
            Button { y: foot.place(this); kind: "light"; text: "And another" }
        }
    }
    Row {
        spacing: 30
        Pill { icon: "fire"; tint: Look.reward; text: "12" }
        Pill { icon: "coin"; tint: Look.reward; text: "340" }
        Pill { icon: "heart"; tint: Look.wrong; text: "4" }
        IconButton { icon: "x"; text: "Close" }
        IconButton { icon: "x"; text: "Close"; interactable: false }
    }
    Row {
        spacing: 54
        Link { text: "Forgot your password?" }
        Link { text: "Disabled"; interactable: false }
        Link { id: shifted; name: "held"; text: "Held"; transform: ButtonShifter { down: shifted.down } }
    }
}
