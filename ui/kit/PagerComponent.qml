import QtQuick
import Engine as Engine

// Pages that are swiped one at a time. Its view adds them.
Engine.ScrollView {
    id: pager
    property bool dots: true // below the pages; switch them off for ContainerWithScalableDots or FlexibleDotsContainer
    property bool arrows: false
    property bool leads: false // the arrow to the next page is the page's main button
    property real inset: 0 // of the arrows
    property bool peeks: false // the neighbouring pages show beside it
    property bool useTabNativeScale: false // pages keep their size, in the middle of their place
    property real snapTime: 0.2
    // Set by its view.
    property int count: 0
    property int activeTab: -1
    property bool switching: false
    readonly property Item activePage: Array.from(flick.contentItem.children).slice(-count)[activeTab] ?? null
    readonly property real footHeight: count > 1 && (dots || arrows) ? Look.touch : 0
    readonly property real pageHeight: height - footHeight

    function turn(forward) { (forward ? right : left).press() } // as its arrows do

    view: "ui::PagerComponent"
    horizontal: true
    holder: flick.contentItem
    extent: flick.extent

    Flick {
        id: flick
        scroller: pager
        length: pager.count * pager.width
        interactive: pager.count > 1 && !pager.switching
        boundsMovement: Flickable.StopAtBounds // from beyond its ends it would jump back
        clip: !pager.peeks
        revealsFocus: false
        maximumFlickVelocity: 1 // the view snaps, where a list would glide
    }
    Item {
        y: pager.height - height
        width: pager.width; height: Look.touch
        visible: pager.count > 1

        Dots { anchors.centerIn: parent; count: pager.dots ? pager.count : 0; current: pager.activeTab }
        Arrow { id: left; name: "left"; active: pager.arrows && pager.activeTab !== 0; x: pager.inset; icon: "arrow-left"; text: "Previous page" }
        Arrow {
            id: right
            name: "right"
            active: pager.arrows && pager.activeTab + 1 !== pager.count
            x: pager.width - width - pager.inset
            icon: "arrow-right"; text: "Next page"
            kind: pager.leads ? "main" : ""
        }
    }

    component Arrow: Pressable {
        id: arrow
        property alias icon: shown.icon
        property string kind
        readonly property bool main: kind === "main"

        width: 192; height: Look.touch
        radius: 48

        Raised {
            down: arrow.down
            radius: arrow.radius
            color: arrow.main ? Look.act : Look.actSoft; edge: arrow.main ? Look.actEdge : Look.act
            border { width: arrow.main ? 0 : 4; color: Look.act }
            Icon { id: shown; anchors.centerIn: parent; size: 66; color: arrow.main ? Look.snow : Look.actText }
        }
    }
}
