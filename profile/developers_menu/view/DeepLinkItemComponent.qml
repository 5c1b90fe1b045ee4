import QtQuick
import Kit

Label { width: parent.width; size: 42 }
