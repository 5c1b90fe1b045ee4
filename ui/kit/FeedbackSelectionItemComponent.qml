import QtQuick

// One tag of a TagsSelectionComponent.
Tile {
    id: tag

    implicitWidth: caption.implicitWidth + 96
    implicitHeight: Look.touch

    Txt { id: caption; anchors.centerIn: parent; size: 45; weight: 800; text: tag.text; color: tag.ink }
}
