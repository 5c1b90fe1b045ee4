import QtQuick

Rectangle {
    radius: 60
    color: Look.card
    border.width: 4
    border.color: Look.line
}
