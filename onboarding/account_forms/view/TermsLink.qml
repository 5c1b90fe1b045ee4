import QtQuick
import Kit

FormPrompt {
    name: "buttonTerms"
    size: 36
    question: "By continuing you accept the"
    text: "Terms of Use"
}
