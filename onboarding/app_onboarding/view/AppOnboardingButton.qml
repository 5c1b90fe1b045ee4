import QtQuick
import Kit

ButtonWithLoadingState {
    property bool filled: true

    y: (parent as Foot)?.place(this) ?? 0
    kind: filled ? "main" : "light"
    trailingIcon: filled ? "arrow-right" : ""
}
