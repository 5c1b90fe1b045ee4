import QtQuick
import Kit

QuizStep {
    view: "onboarding::QuizContentContentView"
    centred: true
    above: QuizHalo {}
}
