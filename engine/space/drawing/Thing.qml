import QtQuick
import QtQuick3D

Model {
    id: thing
    required property TextureData picture
    required property bool hasClearParts
    property vector4d tint
    readonly property bool blends: hasClearParts || tint.w < 1

    materials: CustomMaterial {
        property vector4d tint: thing.tint
        property TextureInput picture: TextureInput {
            enabled: thing.picture !== null
            texture: Texture {
                textureData: thing.picture
                // A room's picture is made of many, which would run into each other when it shrinks.
                generateMipmaps: thing.hasClearParts
                mipFilter: thing.hasClearParts ? Texture.Linear : Texture.None
                tilingModeHorizontal: Texture.ClampToEdge
                tilingModeVertical: Texture.ClampToEdge
            }
        }

        shadingMode: CustomMaterial.Unshaded
        vertexShader: "thing.vert"
        fragmentShader: thing.picture ? "pictured.frag" : "plain.frag"
        // Furniture has open backs and thin sheets.
        cullMode: thing.picture ? Material.BackFaceCulling : Material.NoCulling
        sourceBlend: thing.blends ? CustomMaterial.One : CustomMaterial.NoBlend
        destinationBlend: thing.blends ? CustomMaterial.OneMinusSrcAlpha : CustomMaterial.NoBlend
    }
}
