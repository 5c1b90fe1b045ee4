import QtQuick
import Kit

QuizStep {
    id: step
    property string asks // "name", "email", or anything

    view: "onboarding::QuizInputContentView"

    InputFieldWithError {
        name: "input"
        title: step.asks === "name" ? "Name" : step.asks === "email" ? "E-mail" : "Your answer"
        inputMethodHints: step.asks === "email" ? Qt.ImhEmailCharactersOnly | Qt.ImhNoAutoUppercase | Qt.ImhNoPredictiveText : Qt.ImhNone
    }
}
