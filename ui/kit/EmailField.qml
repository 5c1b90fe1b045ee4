import QtQuick

InputFieldWithError {
    name: "inputEmail"
    title: "E-mail"
    placeholder: "you@example.org"
    inputMethodHints: Qt.ImhEmailCharactersOnly | Qt.ImhNoAutoUppercase | Qt.ImhNoPredictiveText
}
