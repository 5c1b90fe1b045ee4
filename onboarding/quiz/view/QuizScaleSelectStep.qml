import QtQuick
import Kit

QuizStep {
    view: "onboarding::QuizScaleSelectContentView"
    hasButton: false

    QuizHalo {}
    Tiles { name: "containerItems"; columns: 7; spacing: 24 }
}
