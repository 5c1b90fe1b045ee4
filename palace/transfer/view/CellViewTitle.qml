import QtQuick
import Kit

Label { kind: "title" }
