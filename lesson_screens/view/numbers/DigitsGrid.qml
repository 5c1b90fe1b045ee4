import QtQuick
import Kit

// Six to a row: three pairs, or two groups of three.
Panel {
    name: "digits"
    view: "lesson_screens::DigitsGridComponent"
    width: parent.width
    height: cells.height

    Tiles { id: cells; name: "cells"; columns: 6; spacing: 18 }
}
