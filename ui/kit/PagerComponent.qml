import QtQuick
import Engine as Engine

// Pages that are swiped one at a time. Its view adds them.
Engine.ScrollView {
    id: pager
    property bool dots: true // below the pages; switch them off for ContainerWithScalableDots or FlexibleDotsContainer
    property bool arrows: false
    property bool useTabNativeScale: false // pages keep their size, in the middle of their place
    property real snapTime: 0.2
    // Set by its view.
    property int count: 0
    property int activeTab: -1
    property bool switching: false
    readonly property real pageHeight: height - (count > 1 && (dots || arrows) ? Look.touch : 0)

    view: "ui::PagerComponent"
    horizontal: true
    holder: flick.contentItem
    extent: flick.extent

    Flick {
        id: flick
        scroller: pager
        length: pager.count * pager.width
        interactive: pager.count > 1 && !pager.switching
        revealsFocus: false
        maximumFlickVelocity: 1 // the view snaps, where a list would glide
    }
    Item {
        y: pager.pageHeight
        width: pager.width; height: Look.touch
        visible: pager.count > 1

        Dots { anchors.centerIn: parent; count: pager.dots ? pager.count : 0; current: pager.activeTab }
        IconButton { name: "left"; active: pager.arrows && pager.activeTab !== 0; icon: "caret-left"; text: "Previous page"; size: 60; color: Look.actText }
        IconButton {
            name: "right"
            active: pager.arrows && pager.activeTab + 1 !== pager.count
            anchors.right: parent.right
            icon: "caret-right"; text: "Next page"; size: 60; color: Look.actText
        }
    }
}
