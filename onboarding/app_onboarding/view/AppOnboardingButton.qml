import QtQuick
import Kit

ButtonWithLoadingState {
    property bool filled: true

    kind: filled ? "main" : "light"
    trailingIcon: filled ? "arrow-right" : ""
}
