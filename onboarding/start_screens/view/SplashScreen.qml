import QtQuick
import Kit

// Its sky is the launch picture's; the arches and the logo come into it.
Panel {
    view: "onboarding::SplashScreenView"
    anchors.fill: parent

    Panel {
        name: "background"
        anchors.fill: parent
        layer.enabled: opacity < 1 // fades as one picture, not part through part
        layer.textureSize: Qt.size(Window.width, Window.height) // in canvas units it would have nine times the pixels
        Entrance { id: entrance }
    }
    Panel {
        name: "logo"
        anchors.horizontalCenter: parent.horizontalCenter
        y: entrance.horizon

        LogoArt { art: "palace"; size: 480; x: -240; y: -520 }
        LogoArt { art: "key"; size: 150; x: -400; y: -690; rotation: -18 }
        LogoArt { art: "brain"; size: 170; x: 240; y: -730; rotation: 12 }
        LogoArt { art: "fox"; size: 150; x: 300; y: -330; rotation: 8 }
        LogoArt { art: "trumpet"; size: 150; x: -450; y: -330; rotation: -10 }
        Column {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 120
            Txt { kind: "title"; size: 168; text: "Quorvia"; color: Look.snow; anchors.horizontalCenter: parent.horizontalCenter }
            Txt { size: 54; text: "A place for every memory"; color: Look.snowEdge; anchors.horizontalCenter: parent.horizontalCenter }
        }
    }
    Body {
        margin: Look.formMargin

        Panel {
            name: "smallLoadingAnimation"
            anchors.horizontalCenter: parent.horizontalCenter
            y: parent.height - 340
            width: spinner.width
            height: spinner.height
            Spinner { id: spinner; color: Look.lamp }
        }
        Column {
            y: parent.height - 220
            width: parent.width
            spacing: 12
            Label { name: "loadingInfo"; width: parent.width; align: Text.AlignHCenter; kind: "secondary"; color: Look.snowQuiet; lines: 1 }
            Label { name: "labelVPN"; width: parent.width; align: Text.AlignHCenter; kind: "secondary"; color: Look.snowEdge; lines: 3 }
        }
    }

    // The logo comes after the sky: until then its pictures are decoded, and hold nobody up.
    component LogoArt: Art { asynchronous: true }
}
