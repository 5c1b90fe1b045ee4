import QtQuick
import Kit

TouchArea {
    id: cell
    property string digit
    property string mood // "act", "right" or "wrong"

    name: "cell"
    width: parent.cell ?? 150
    height: 156

    Card {
        anchors.fill: parent
        radius: 39
        color: cell.mood ? Look[cell.mood + "Soft"] : Look.card
        border.width: cell.mood ? 7 : 4
        border.color: cell.mood ? Look[cell.mood] : Look.line
    }
    Txt { anchors.centerIn: parent; text: cell.digit; size: 72; weight: 900; color: cell.mood ? Look[cell.mood + "Text"] : Look.ink }
}
