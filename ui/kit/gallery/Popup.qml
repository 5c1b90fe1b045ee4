import QtQuick
import Kit

Page {
    Choices {}
    PopupFrame {
        art: "broken-heart"
        Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; kind: "card"; size: 72; text: "No hearts left" }
        Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; color: Look.quiet; text: "Hearts refill with time. The next one comes in 08:24." }
        Gap {}
        Button { text: "OK" }
    }
}
