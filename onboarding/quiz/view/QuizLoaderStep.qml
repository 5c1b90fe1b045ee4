import QtQuick
import Kit

QuizStep {
    id: step
    readonly property string defaultHeading: "One moment"
    property color colorLight: Look.act
    property color colorDark: Look.act

    view: "onboarding::QuizLoaderContentView"
    hasHeader: false
    hasButton: false
    centred: true
    above: RadialProgressBarComponent { name: "ring"; x: (parent.width - width) / 2; color: Look.dark ? step.colorDark : step.colorLight }

    Panel {
        name: "reviews"
        view: "onboarding::TabsReviewsBlock"
        width: parent.width
        implicitHeight: pager.height
        opacity: 0

        HorizontalEndlessPagerComponent { id: pager; name: "pager" }
    }
}
