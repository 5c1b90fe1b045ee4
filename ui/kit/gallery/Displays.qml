import QtQuick
import Kit

Sheet {
    title: "Displays"

    Stack {
        spacing: 6
        Txt { kind: "caps"; text: "Recall" }
        Txt { kind: "title"; text: "Lessons" }
        Txt { kind: "heading"; text: "Welcome back" }
        Label { kind: "card"; text: "The town house" }
        TextWithTextThemeUpdater { kind: "secondary"; text: "5 rooms · 50 loci" }
        RichTextLinkHandler { text: "Rich text with <b>stress</b>, <i>slant</i> and a <a href='https://example.org'>link</a>" }
        RichTextSizeFitter { widthMax: 600; text: "A text that takes the room it needs, up to a limit." }
    }
    DynamicLayoutComponent {
        TagComponent { text: "New" }
        TagComponent { text: "+15 loci"; mood: "reward" }
        TagComponent { text: "Done"; mood: "right" }
        TagComponent { text: "Overdue"; mood: "wrong" }
        TagComponent { text: "Always dark"; dark: true }
        TagComponent { text: "Always light"; dark: false }
    }
    Tiles {
        columns: 3
        Bar { width: parent.cell; value: 0 }
        Bar { width: parent.cell; value: 0.55; color: Look.right }
        Bar { width: parent.cell; value: 1 }
        RadialProgressBarComponent { size: parent.cell }
        RadialProgressBarComponent { size: parent.cell; value: 0.7; percent: 70 }
        RadialProgressBarComponent { size: parent.cell; value: 1; percent: 100; colorName: "right" }
    }
    Row {
        GuidedTourProgressBar { count: 4; current: 1; time: "~ 3 mins" }
        GuidedTourProgressBar { count: 3; current: 2; currentComplete: true; complete: true }
    }
    Row {
        spacing: 42
        LessonHeartsComponent { text: "5" }
        LessonHeartsComponent { text: "3"; fill: 0.5 }
        LessonHeartsComponent { text: "0"; fill: 0; selected: true }
        PlatformImageComponent { y: 30; spriteAndroid: "google-logo"; spriteApple: "apple-logo" }
        Spinner { y: 27 }
    }
    Row {
        spacing: 30
        Picture { art: "brain"; size: 180 }
        RuntimeImageThemeUpdater { art: "palace"; size: 180 }
        ImageAnimator { sprites: ["trophy", "key"]; playOnStart: false; size: 180 }
        ConsumableVisualData { kind: "loci"; size: 180 }
        ConsumableVisualData { kind: "hearts"; size: 180 }
    }
    Row {
        x: 54
        spacing: 120
        ArrowAnimation { Icon { icon: "caret-down"; color: Look.actText } }
        Icon { id: star; icon: "star"; color: Look.reward; BlinkingAnimationComponent { image: star } }
        Icon { id: ripple; icon: "target"; color: Look.act; PulsingAnimationComponent { image: ripple; scaleTo: 2 } }
    }
}
