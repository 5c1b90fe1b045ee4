import QtQuick
import Kit

ProfileForm {
    view: "profile::SupportScreenView"
    title: "Support"
    action: "Send"
    cancels: false
    isForm: false // it begins with its tags

    Txt { width: parent.width; kind: "heading"; text: "How can we help?" }
    Stack {
        spacing: 18
        Txt { size: 39; weight: 800; color: Look.quiet; text: "It is about" }
        TagsSelectionComponent {
            name: "componentTagsSelection"
            FeedbackSelectionItemComponent { text: "Lessons" }
            FeedbackSelectionItemComponent { text: "Palaces" }
            FeedbackSelectionItemComponent { text: "Account" }
            FeedbackSelectionItemComponent { text: "A bug" }
            FeedbackSelectionItemComponent { text: "An idea" }
            FeedbackSelectionItemComponent { text: "Other" }
        }
        Label { name: "textErrorSelection"; active: false; width: parent.width; size: 39; weight: 800; color: Look.wrongText }
    }
    EmailField { title: "Your e-mail, for our answer" }
    TextBox { name: "inputComment"; title: "Your message"; placeholder: "Tell us what happened"; lines: 5 }
}
