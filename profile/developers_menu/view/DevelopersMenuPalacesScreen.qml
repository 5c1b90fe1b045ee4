import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuPalacesScreenView"
    title: "Palaces"

    RowGroup {
        title: "Bundles"
        DevelopersSwitch { toggle: "toggleDevMode"; icon: "code"; text: "Development versions" }
        DevelopersSwitch { toggle: "togglePalacesCache"; icon: "castle-turret"; text: "Keep in the cache" }
        SettingsRow { name: "buttonCleanCache"; icon: "trash"; text: "Clean the cache" }
    }
    RowGroup {
        title: "Progress"
        SettingsRow { name: "buttonResetNotesTutorial"; icon: "arrow-counter-clockwise"; text: "Reset the notes tutorial" }
        SettingsRow { name: "buttonRoomsUnlockedLockAll"; icon: "lock-key"; text: "Lock all rooms"; danger: true }
        SettingsRow { name: "buttonCleanNotes"; icon: "trash"; text: "Delete all notes"; danger: true }
    }
}
