import QtQuick
import Kit

Page {
    Choices {}
    PopupFrame {
        art: "broken-heart"
        PopupTitle { text: "No hearts left" }
        PopupText { text: "Hearts refill with time. The next one comes in 08:24." }
        Gap {}
        Button { text: "OK" }
    }
}
