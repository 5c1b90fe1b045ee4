import QtQuick
import Kit

Panel {
    view: "onboarding::AgreementsLinksComponentView"
    width: parent.width
    height: Look.touch

    Row {
        anchors.centerIn: parent
        spacing: 90
        Link { name: "buttonTermOfService"; size: 42; text: "Terms of Use" }
        Link { name: "buttonPrivacyPolicy"; size: 42; text: "Privacy Policy" }
    }
}
