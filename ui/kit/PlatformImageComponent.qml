import Engine as Engine

// An icon that depends on the platform.
Icon {
    property string spriteAndroid
    property string spriteApple

    icon: Engine.Device.apple ? spriteApple : spriteAndroid
}
