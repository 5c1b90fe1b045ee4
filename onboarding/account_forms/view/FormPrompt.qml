import QtQuick
import Kit

// A quiet `question` and the link that answers it, pressed as one.
Pressable {
    id: prompt
    property string question
    property int size: 45

    width: parent.width
    height: Look.touch
    radius: 24

    Row {
        anchors.centerIn: parent
        spacing: prompt.size / 3.5
        opacity: prompt.down ? 0.6 : 1
        Txt { size: prompt.size; color: Look.quiet; text: prompt.question }
        Txt { size: prompt.size; color: Look.actText; weight: 800; text: prompt.text }
    }
}
