import QtQuick
import Kit

StepPage {
    view: "lesson_screens::LessonFeedbackScreenView"
    above: Art { visible: Device.keyboardHeight === 0; art: "speech"; size: 210; height: 240; verticalAlignment: Image.AlignTop }

    StarsComponent { name: "stars" }
    Label { name: "starsError"; active: false; width: parent.width; size: 39; weight: 800; color: Look.wrongText; text: "Tap on a star to rate the app from 1 to 5" }
    Txt { kind: "secondary"; size: 39; weight: 800; text: "What could be better?" }
    TagsSelectionComponent {
        name: "tags"
        FeedbackSelectionItemComponent { text: "Explanations" }
        FeedbackSelectionItemComponent { text: "Videos" }
        FeedbackSelectionItemComponent { text: "Exercises" }
        FeedbackSelectionItemComponent { text: "Pace" }
        FeedbackSelectionItemComponent { text: "Difficulty" }
    }
    Label { name: "tagsError"; active: false; width: parent.width; size: 39; weight: 800; color: Look.wrongText; text: "Tap on an option you want us to improve" }
    TextBox { name: "comment"; title: "Your comment"; placeholder: "Tell us more"; lines: 3 }
}
