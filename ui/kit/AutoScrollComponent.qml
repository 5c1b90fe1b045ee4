import QtQuick

// A scroll view that follows an item held near its top or bottom edge.
ScrollView {
    property real threshold: 400 // how near
    property real maxSpeed: 1    // times its whole way, a second
    property int accelerationCurve: Easing.InQuad
    property bool instantReaction: true // otherwise only while the item moves towards that edge

    view: "ui::AutoScrollComponent"
}
