import QtQuick
import Kit

Page {
    Choices {}
    DropDownFrame {
        title: "Hearts"
        Txt { width: parent.width; horizontalAlignment: Text.AlignHCenter; color: Look.quiet; text: "The next one comes in 08:24." }
        Button { text: "OK" }
    }
}
