import QtQuick

InputFieldWithError {
    id: password
    name: "inputPassword"
    title: "Password"
    inputMethodHints: Qt.ImhSensitiveData | Qt.ImhNoAutoUppercase | Qt.ImhNoPredictiveText

    PasswordToggleComponent { field: password }
}
