import QtQuick
import Kit

Sheet {
    title: "Pages and lists"

    PagerComponent { name: "few pages"; width: parent.width; height: 480; arrows: true }
    PagerComponent { id: pager; name: "many pages"; width: parent.width; height: 240; dots: false }
    ContainerWithScalableDots { width: parent.width; pager: pager }
    FlexibleDotsContainer { pager: pager }
    RecyclingList { name: "rows"; width: parent.width; height: 520; margin: 0; spacing: 18 }
    AutoScrollComponent {
        id: scrolled
        width: parent.width; height: 300; margin: 0
        Art { art: "palace"; size: 500 }
    }
    SliderForScrollRectComponent { width: parent.width; scrollRect: scrolled }
}
