import QtQuick
import Kit

Button {
    property bool first: true

    kind: first ? "main" : "light"
}
