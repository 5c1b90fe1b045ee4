import QtQuick
import Kit

// Title and text stand a little above the middle, under their picture. A long text starts at the top, and scrolls.
StepPage {
    view: "lesson_screens::LessonTextInstructionScreenView"
    lead: Math.max(0, 0.4 * (room - message.height))
    above: RemotePicture { name: "picture"; spinning: false; size: words.text.length > 280 ? 210 : 300; height: size + 30 }

    Column {
        id: message
        width: parent.width
        spacing: 54

        Rectangle { width: 144; height: 15; radius: 8; color: Look.reward }
        RichTextLinkHandler { id: words; name: "text"; width: parent.width; size: text.length > 400 ? 54 : 60; weight: 600 }
    }
}
