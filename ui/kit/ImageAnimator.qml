// Shows its `sprites`, names of content/art, one after the other.
Picture {
    property list<string> sprites
    property int framesPerSecond: 24
    property int startFrame: 0
    property bool loop: true
    property bool playOnStart: true
    property bool reverse: false

    view: "ui::ImageAnimator"
}
