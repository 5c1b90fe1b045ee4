import QtQuick
import Kit

StepPage {
    id: page
    view: "lesson_screens::LessonImageGalleryScreenView"

    Panel {
        id: gallery
        name: "gallery"
        view: "lesson_screens::ImageGallerySystemComponent"
        width: parent.width
        height: Math.max(750, Math.min(1200, page.room))

        // It reaches over the margins, so that pages leave at the screen's edge.
        PagerComponent { id: pager; name: "pager"; x: -Look.margin; width: gallery.width + 2 * Look.margin; height: gallery.height; dots: false; arrows: true }
        ContainerWithScalableDots {
            pager: pager
            visible: pager.count > 1
            anchors.horizontalCenter: parent.horizontalCenter
            y: pager.pageHeight + (Look.touch - height) / 2
        }
    }
}
