import QtQuick
import Kit

StepPage {
    id: page
    property bool seen: false // the last picture, too

    view: "lesson_screens::LessonImageGalleryScreenView"
    mainKind: seen || pager.count < 2 ? "main" : "light"
    Keys.onLeftPressed: pager.turn(false)
    Keys.onRightPressed: pager.turn(true)

    Panel {
        id: gallery
        name: "gallery"
        view: "lesson_screens::ImageGallerySystemComponent"
        width: parent.width
        height: Math.max(750, Math.min(1290, page.room))

        PagerComponent {
            id: pager
            name: "pager"
            x: count > 1 ? 66 : -inset
            width: gallery.width - 2 * x; height: gallery.height
            inset: 15
            dots: false; arrows: true; peeks: true
            leads: !page.seen
            onSwitchingChanged: if (!switching && activeTab === count - 1) page.seen = true
        }
        Column {
            visible: pager.count > 1
            anchors.horizontalCenter: parent.horizontalCenter
            y: pager.pageHeight + 6
            spacing: 12

            Txt { anchors.horizontalCenter: parent.horizontalCenter; text: `${pager.activeTab + 1} of ${pager.count}`; size: 51; weight: 900 }
            ContainerWithScalableDots { pager: pager }
        }
    }
}
