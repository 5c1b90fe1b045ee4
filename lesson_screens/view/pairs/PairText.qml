import QtQuick
import Kit

// A text in the middle of its box, smaller where it would not fit.
Txt {
    weight: 800
    horizontalAlignment: Text.AlignHCenter
    verticalAlignment: Text.AlignVCenter
    fontSizeMode: Text.Fit
    minimumPixelSize: 36
    wrapMode: Text.WordWrap
    lineHeight: 0.9
    elide: Text.ElideRight
}
