import QtQuick
import QtQuick3D

View3D {
    id: view
    property bool smoothed: false

    enabled: false
    transformOrigin: Item.TopLeft
    camera: eye
    environment: SceneEnvironment {
        backgroundMode: SceneEnvironment.Color
        tonemapMode: SceneEnvironment.TonemapModeNone
        antialiasingMode: view.smoothed ? SceneEnvironment.MSAA : SceneEnvironment.NoAA
    }

    PerspectiveCamera {
        id: eye
        frustumCullingEnabled: true
    }
}
