import QtQuick
import Kit

QuizStep {
    view: "onboarding::QuizScaleSelectContentView"
    hasButton: false

    QuizHalo {}
    Tiles { name: "containerItems"; columns: 100; spacing: 24 }
}
