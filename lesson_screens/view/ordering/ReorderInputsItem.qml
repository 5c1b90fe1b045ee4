import QtQuick
import Kit

ReorderItem {
    id: row
    name: "row"
    view: "lesson_screens::ReorderInputsItemComponent"
    implicitHeight: 168
    inUse: field.selected
    receiver.z: field.selected ? -1 : 0 // it takes the finger first, so that a scroll opens no keyboard
    receiver.data: TapHandler { onTapped: field.setCaret(point.scenePosition) }

    Field { id: field; name: "input"; x: row.textX - 48; width: row.width - x - 132; bare: true; faulty: row.mark === "wrong"; inputMethodHints: Qt.ImhNoPredictiveText }
}
