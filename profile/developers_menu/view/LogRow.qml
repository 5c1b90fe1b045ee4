import QtQuick
import Kit

Panel {
    property alias line: shown.text

    Txt { id: shown; anchors.fill: parent; size: 36; weight: 600; wrapMode: Text.NoWrap; fontSizeMode: Text.HorizontalFit; minimumPixelSize: 18 }
}
