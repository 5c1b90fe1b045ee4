import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuVibrationsScreenView"
    title: "Vibrations"

    RowGroup {
        title: "Effects"
        SettingsRow { name: "buttonVibratePop"; text: "Pop"; arrow: "play" }
        SettingsRow { name: "buttonVibratePeek"; text: "Peek"; arrow: "play" }
        SettingsRow { name: "buttonVibrateNope"; text: "Nope"; arrow: "play" }
    }
    Stack {
        name: "itemsAndroid"
        width: parent.width
        spacing: Look.gap

        Field { name: "inputAndroidMs"; title: "Milliseconds"; text: "1000" }
        Button { name: "buttonVibrateAndroidMs"; kind: "light"; text: "Vibrate" }
        Field { name: "inputAndroidPattern"; title: "Pattern: off, on, off, …"; text: "0, 1000, 1000, 1000, 1000" }
        Field { name: "inputAndroidRepeat"; title: "Repeat from index"; text: "-1" }
        Button { name: "buttonVibrateAndroidPattern"; kind: "light"; text: "Play the pattern" }
        Button { name: "buttonCancelAndroid"; kind: "light"; text: "Stop" }
    }
    RowGroup {
        name: "itemsIOS"
        title: "Haptics"
        SettingsRow { name: "buttonVibrateIOSLight"; text: "Light"; arrow: "play" }
        SettingsRow { name: "buttonVibrateIOSMedium"; text: "Medium"; arrow: "play" }
        SettingsRow { name: "buttonVibrateIOSHeavy"; text: "Heavy"; arrow: "play" }
        SettingsRow { name: "buttonVibrateIOSRigid"; text: "Rigid"; arrow: "play" }
        SettingsRow { name: "buttonVibrateIOSSoft"; text: "Soft"; arrow: "play" }
        SettingsRow { name: "buttonVibrateIOSError"; text: "Error"; arrow: "play" }
        SettingsRow { name: "buttonVibrateIOSSuccess"; text: "Success"; arrow: "play" }
        SettingsRow { name: "buttonVibrateIOSWarning"; text: "Warning"; arrow: "play" }
        SettingsRow { name: "buttonVibrateIOSSelectionChanged"; text: "Selection changed"; arrow: "play" }
    }
}
