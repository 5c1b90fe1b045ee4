import QtQuick
import Kit

Label { kind: "caps" }
