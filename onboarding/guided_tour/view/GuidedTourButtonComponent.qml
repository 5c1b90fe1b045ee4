import QtQuick
import Kit

Button {
    property bool first: true

    y: (parent as Foot)?.place(this) ?? 0
    kind: first ? "main" : "light"
}
