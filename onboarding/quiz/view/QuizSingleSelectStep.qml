import QtQuick
import Kit

QuizStep {
    view: "onboarding::QuizSingleSelectContentView"
    hasButton: false

    Stack { name: "containerItems"; spacing: 30 }
}
