import QtQuick

// The root of a screen: its ground, which reaches the edges and keeps touches from what lies under it. A touch on it
// puts the keyboard away.
Panel {
    id: page
    property alias color: ground.color
    property alias gradient: ground.gradient
    property Item mainButton // for Enter; by default, what looks like it
    property bool wantsKeys: true
    property bool sliding: false // in or out; its view says so
    property bool isForm: false // the caret goes to a field that is wrong, or else to one that is empty or stands alone
    readonly property bool takesKeys: wantsKeys && visible && Window.activeFocusItem === Window.contentItem

    function takeKeys() {
        if (takesKeys && isInFront()) forceActiveFocus()
        if (!isForm || !activeFocus) return
        const fields = fieldsIn(page)
        const next = fields.find(field => field.faulty) ?? fields.find(field => !field.text || fields.length === 1)
        next?.focused(true)
    }
    function fieldsIn(item) {
        if (item.characterLimit !== undefined) return item.interactable ? [item] : []
        return [].concat(...Array.from(item.children).filter(child => child.visible).map(fieldsIn))
    }

    isLarge: true
    anchors.fill: parent
    onVisibleChanged: {
        if (!visible || !wantsKeys) return
        forceActiveFocus() // the page that it covers may still have them
        Qt.callLater(takeKeys)
    }
    onTakesKeysChanged: Qt.callLater(takeKeys)
    onMainButtonChanged: { // a new page in it: what has led there lets go of the keys
        const user = Window.activeFocusItem
        const isTyping = user?.cursorPosition !== undefined
        if (mainButton && visible && !isTyping)
            for (let item = user; item; item = item.parent) if (item === page) return forceActiveFocus()
    }
    Keys.onPressed: event => Look.pressMain(event, page)

    Binding { target: page.Window.window; property: "color"; value: Look.ground } // a window that grows shows it first
    Rectangle { id: ground; anchors.fill: parent; color: Look.at(this).ground }
    MouseArea { anchors.fill: parent; onPressed: if (Device.keyboardHeight > 0) page.forceActiveFocus(); onWheel: wheel => wheel.accepted = true }
}
