import QtQuick
import Kit

Page {
    id: page
    view: "onboarding::LoginScreenView"
    property bool newcomer: false // who has just seen the first pages

    // The palace under its arches takes whatever room the choices leave.
    Arches {
        width: parent.width
        height: sheet.y + sheet.radius
        rise: 1090 * things.scale
        span: 930 * things.scale
        Item {
            id: things
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: sheet.radius }
            width: 1125 // of the picture
            height: 1090
            scale: Math.min(1.2, sheet.y / height)
            transformOrigin: Item.Bottom

            Art { art: "palace"; size: 430; y: 600; anchors.horizontalCenter: parent.horizontalCenter }
            Art { art: "key"; size: 150; x: 170; y: 480; rotation: -18 }
            Art { art: "brain"; size: 170; x: 800; y: 430; rotation: 12 }
            Art { art: "fox"; size: 150; x: 860; y: 800; rotation: 8 }
            Art { art: "trumpet"; size: 150; x: 110; y: 800; rotation: -10 }
        }
    }
    Rectangle {
        id: sheet
        y: Math.max(Device.safeTop + Look.touch, page.height - choices.height - scroll.before - scroll.after)
        width: parent.width
        height: page.height + radius - y
        radius: 90
        color: Look.ground
    }
    ScrollView {
        id: scroll
        anchors { left: parent.left; right: parent.right; top: sheet.top; bottom: parent.bottom }
        margin: Look.formMargin
        before: 78
        after: Device.safeBottom

        Stack {
            id: choices
            spacing: 36

            Txt { width: parent.width; bottomPadding: 24; size: 90; weight: 900; text: "Sign in to your\nQuorvia account" }
            ProviderButtons {}
            Button { name: "buttonSignIn"; kind: page.newcomer ? "light" : "main"; icon: "envelope-simple"; text: "Sign in with e-mail" }
            Button { name: "buttonSignUp"; kind: page.newcomer ? "main" : "light"; text: "Create an account" }
            Column {
                width: parent.width
                Link { name: "buttonSignInGuest"; view: "ui::ButtonWithLoadingState"; width: parent.width; size: 51; text: "Play as a guest" }
                TermsLink {}
            }
        }
    }
    Header { color: Look.snow }
    RequestOverlay {}
}
