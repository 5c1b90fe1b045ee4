import QtQuick
import Kit

DevelopersPage {
    view: "profile::DevelopersMenuScreenView"
    title: "Developers’ menu"

    RowGroup {
        title: "Learning"
        SettingsRow { name: "buttonLessonsSubmenu"; icon: "graduation-cap"; text: "Lessons" }
        SettingsRow { name: "buttonConsumableSubmenu"; icon: "heart"; text: "Hearts and loci" }
        SettingsRow { name: "buttonStreaksSubmenu"; icon: "fire"; text: "Streaks" }
        SettingsRow { name: "buttonPalacesSubmenu"; icon: "castle-turret"; text: "Palaces" }
        SettingsRow { name: "buttonTransferSubmenu"; icon: "arrows-clockwise"; text: "Re-recall" }
    }
    RowGroup {
        title: "App"
        SettingsRow { name: "buttonLogsHistorySubmenu"; icon: "file-text"; text: "Logs" }
        SettingsRow { name: "buttonConfigurationSubmenu"; icon: "sliders-horizontal"; text: "Configuration" }
        SettingsRow { name: "buttonDeepLinksSubmenu"; icon: "arrow-right"; text: "Deep links" }
        SettingsRow { name: "buttonFirebaseSubmenu"; icon: "lock-key"; text: "Cloud" }
        SettingsRow { name: "buttonAnalyticsSubmenu"; icon: "binoculars"; text: "Analytics" }
        SettingsRow { name: "buttonRateAppSubmenu"; icon: "star"; text: "Rate app" }
    }
    RowGroup {
        title: "Device"
        SettingsRow { name: "buttonNotificationsSubmenu"; icon: "bell"; text: "Notifications" }
        SettingsRow { name: "buttonVibrationsSubmenu"; icon: "speaker-high"; text: "Vibrations" }
        SettingsRow { name: "buttonDeviceInfo"; icon: "info"; text: "Device info" }
        DevelopersSwitch { toggle: "toggleFPSCounter"; icon: "gauge"; text: "Frame-rate counter" }
    }
    RowGroup {
        title: "Show again"
        SettingsRow { name: "buttonResetOnboarding"; icon: "arrow-counter-clockwise"; text: "Reset onboarding" }
        SettingsRow { name: "buttonResetQuiz"; icon: "arrow-counter-clockwise"; text: "Reset quiz" }
        SettingsRow { name: "buttonResetTutorials"; icon: "arrow-counter-clockwise"; text: "Reset tutorials" }
    }
    Label { name: "textVersion"; width: parent.width; align: Text.AlignHCenter; kind: "secondary" }
    Label { name: "textBuildType"; width: parent.width; align: Text.AlignHCenter; kind: "caps" }
}
