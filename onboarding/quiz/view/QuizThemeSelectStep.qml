import QtQuick
import Kit

QuizStep {
    view: "onboarding::QuizThemeSelectContentView"

    Stack { name: "containerItems"; spacing: 30 }
}
