import QtQuick
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonSimpleInputScreenView"

    // It gives way to the keyboard, so that question and field stay in sight.
    RemotePicture { name: "image"; marksAbsence: true; width: parent.width; height: Math.max(210, Math.min(480, page.room - answer.height - page.spacing)) }
    TextBox { id: answer; name: "answer"; view: "lesson_screens::SimpleInputWithValidationComponent"; placeholder: "Type in here"; lines: 1; submits: true }
    Field { name: "maskedAnswer"; view: "lesson_screens::SimpleInputWithValidationComponent"; placeholder: "Type in here"; active: false; masked: true }
}
