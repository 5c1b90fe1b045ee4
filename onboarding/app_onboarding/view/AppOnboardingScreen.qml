import QtQuick
import Kit

Page {
    view: "onboarding::AppOnboardingScreenView"
    mainButton: (pager.activePage as AppOnboardingStepComponent)?.mainButton ?? null

    Entrance { id: entrance; horizon: height * 0.52; color: Look.ground }
    PagerComponent { id: pager; name: "pager"; anchors.fill: parent; dots: false; opacity: activeTab < 0 ? 0 : 1 }
    Dots { y: entrance.horizon + 66; anchors.horizontalCenter: parent.horizontalCenter; count: pager.count; current: pager.activeTab }
    RequestOverlay { name: "inputBlocker" }
}
