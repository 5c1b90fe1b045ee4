import QtQuick

Rectangle {
    radius: 60
    color: Look.at(this).card
    border.width: 4
    border.color: Look.at(this).line
}
