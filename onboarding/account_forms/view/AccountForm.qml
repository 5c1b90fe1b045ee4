import QtQuick
import Kit

// A form of its own fields and button, then the providers, a `prompt` that leads to another form, and the terms.
Page {
    default property alias fields: own.content
    property alias heading: heading.text
    property alias prompt: footer.data

    isForm: true

    Header { id: header }
    ScrollView {
        anchors { left: parent.left; right: parent.right; top: header.bottom; bottom: parent.bottom; bottomMargin: Device.keyboardHeight }
        margin: Look.formMargin
        before: 30
        after: Device.safeBottom

        Txt { id: heading; width: parent.width; size: 90; weight: 900 }
        Stack { id: own }
        Item {
            width: parent.width
            height: or.height
            Rectangle { anchors { left: parent.left; right: or.left; rightMargin: 30; verticalCenter: or.verticalCenter } height: 4; color: Look.line }
            Txt { id: or; anchors.horizontalCenter: parent.horizontalCenter; kind: "secondary"; text: "or" }
            Rectangle { anchors { left: or.right; right: parent.right; leftMargin: 30; verticalCenter: or.verticalCenter } height: 4; color: Look.line }
        }
        ProviderButtons {}
        Column {
            width: parent.width
            Column { id: footer; width: parent.width }
            TermsLink {}
        }
    }
    RequestOverlay {}
}
