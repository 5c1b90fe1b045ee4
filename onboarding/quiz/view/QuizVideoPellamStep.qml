import QtQuick
import Kit

QuizVideoStep {
    view: "onboarding::QuizVideoPellamContentView"

    Stack { name: "containerItems"; spacing: 30 }
}
