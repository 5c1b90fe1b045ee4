import QtQuick
import Kit

QuizStep {
    view: "onboarding::QuizSummaryContentView"

    Stack { name: "containerItems"; spacing: 30 }
}
