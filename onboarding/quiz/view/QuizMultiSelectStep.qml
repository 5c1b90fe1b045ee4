import QtQuick
import Kit

QuizStep {
    view: "onboarding::QuizMultiSelectContentView"

    Stack { name: "containerItems"; spacing: 30 }
}
