import QtQuick
import Kit

NoticePage {
    view: "onboarding::ForceUpdateScreenView"
    art: "rocket"
    title: "Time for\nan update"

    Txt {
        width: parent.width
        color: Look.quiet
        text: "This version of Quorvia is too old to go on. Get the new one: everything you have learned will be waiting."
    }
    Gap { height: 60 }
    Button { name: "buttonUpdate"; text: "Update" }
}
