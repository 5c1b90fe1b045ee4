import QtQuick
import Kit

Sheet {
    title: "Rows and tags"

    RowGroup {
        title: "Account"
        SettingsRow { icon: "user"; text: "Name"; value: "Ada" }
        SettingsRow { icon: "envelope-simple"; text: "E-mail"; value: "augusta.ada.king@analytical-engines.example.org" }
        SettingsRow { name: "held"; icon: "lock-key"; text: "Password" }
        SettingsRow { icon: "sign-out"; text: "Log out"; danger: true }
    }
    RowGroup {
        SettingsRow { icon: "moon"; text: "With a switch"; Switch { on: true } }
        SettingsRow { text: "Only a value"; value: "42"; arrow: "" }
    }
    TagsSelectionComponent {
        FeedbackSelectionItemComponent { text: "Lessons"; on: true }
        FeedbackSelectionItemComponent { text: "Memory palaces" }
        FeedbackSelectionItemComponent { text: "Something else" }
    }
    Item { width: parent.width; height: halo.height; Halo { id: halo; art: "mailbox" } }
}
