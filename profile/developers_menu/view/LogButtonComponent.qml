import QtQuick
import Kit

SettingsRow { icon: "file-text" }
