import QtQuick

// The sign of a judged answer.
Icon {
    property string mark // "right" or "wrong"

    icon: mark === "right" ? "check-circle" : mark ? "x-circle" : ""
    color: mark === "right" ? Look.right : Look.wrong
}
