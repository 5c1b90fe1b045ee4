// A library of its own, loaded for the first space: Qt Quick 3D would slow down every start of the app.
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuick3DGeometry>
#include <QQuick3DTextureData>
#include <QQuickItem>
#include <cmath>
#include <map>
#include "engine/space/drawing.h"

namespace {
using Attribute = QQuick3DGeometry::Attribute;

// Colours are multiplied as the screen has them: without light to add, nothing needs them linear, and pixels are dear.
std::unique_ptr<QQuick3DGeometry> geometryOf(const Mesh& mesh) {
    // Nine floats a vertex: three of position, four of colour with an alpha of 1, two of picture
    // coordinates. The stride and the offsets below must agree with this order.
    std::vector<float> values;
    // Bounds turned inside out, so that the first vertex sets both.
    QVector3D low(HUGE_VALF, HUGE_VALF, HUGE_VALF), high = -low;
    for (const auto& [position, color, uv] : mesh.vertices) {
        // A linear 0.5 becomes about 0.73; values above 1 stay above it, as 2 becomes about 1.37.
        const auto shown = [](float linear) { return std::pow(linear, 1 / 2.2f); };
        values.insert(values.end(),
                      {position[0], position[1], position[2], shown(color[0]), shown(color[1]), shown(color[2]), 1, uv[0], uv[1]});
        for (int axis = 0; axis < 3; ++axis)
            low[axis] = std::min(low[axis], position[axis]), high[axis] = std::max(high[axis], position[axis]);
    }
    // Copies the bytes, since `values` ends with this function while the geometry lives on.
    const auto bytesOf = [](const auto& all) { return QByteArray(reinterpret_cast<const char*>(all.data()), all.size() * sizeof all[0]); };
    auto geometry = std::make_unique<QQuick3DGeometry>();
    geometry->setStride(9 * sizeof(float));
    geometry->addAttribute(Attribute::PositionSemantic, 0, Attribute::F32Type);
    geometry->addAttribute(Attribute::ColorSemantic, 3 * sizeof(float), Attribute::F32Type);
    geometry->addAttribute(Attribute::TexCoordSemantic, 7 * sizeof(float), Attribute::F32Type);
    geometry->addAttribute(Attribute::IndexSemantic, 0, Attribute::U32Type);
    geometry->setVertexData(bytesOf(values));
    geometry->setIndexData(bytesOf(mesh.indices));
    geometry->setBounds(low, high);
    return geometry;
}

std::unique_ptr<QQuick3DTextureData> textureOf(const QImage& picture) {
    // Four bytes a pixel leave no padding at the end of a row, so the pixels can be handed over as
    // one block.
    const QImage pixels = picture.convertToFormat(QImage::Format_RGBA8888_Premultiplied);
    auto texture = std::make_unique<QQuick3DTextureData>();
    texture->setSize(pixels.size());
    texture->setTextureData({reinterpret_cast<const char*>(pixels.constBits()), pixels.sizeInBytes()});
    return texture;
}

// A texture stays connected to its data when it is deleted, and would be called when that is first drawn.
struct DeleteModel {
    void operator()(QObject* model) const {
        model->setProperty("picture", QVariant::fromValue<QQuick3DTextureData*>(nullptr));
        delete model;
    }
};
using ModelObject = std::unique_ptr<QObject, DeleteModel>;

// Keeps one QML model for each thing, found again by its key, and from frame to frame sets only
// the properties that changed. Geometries and textures are shared between models and kept apart
// from them, so a thing that comes back need not upload its mesh or picture again while the app
// still holds it.
class Quick3DDrawing final : public Drawing {
public:
    explicit Quick3DDrawing(QQmlEngine& engine) : model(&engine, QUrl("qrc:/drawing/Thing.qml")) {
        QQmlComponent component(&engine, QUrl("qrc:/drawing/View.qml"));
        // A failed creation gives null, which IsWhole reports; Item and Show need a whole drawing.
        view.reset(qobject_cast<QQuickItem*>(component.create()));
        if (!IsWhole()) qWarning("%s", qPrintable(component.errorString() + model.errorString()));
    }

    bool IsWhole() const { return view && model.isReady(); }
    QQuickItem& Item() override { return *view; }

    void Show(const Eye& eye, const std::vector<Thing>& things) override {
        auto* camera = view->property("camera").value<QObject*>();
        camera->setProperty("position", eye.position);
        camera->setProperty("rotation", eye.rotation);
        camera->setProperty("fieldOfView", eye.fieldOfView);
        camera->setProperty("clipNear", eye.nearest);
        camera->setProperty("clipFar", eye.farthest);
        view->setProperty("smoothed", eye.antiAliasing);

        // Last frame's models move aside, and each thing takes its own back. What remains in
        // `before` is no longer shown. Keys must differ within a frame, or the later thing would
        // replace the model of the earlier one.
        Models before = std::exchange(models, {});
        for (const Thing& thing : things) {
            auto kept = before.extract(thing.key);
            // Equal cache keys mean the same unchanged pixels, so no pixels need comparing.
            const bool isSame =
                kept && kept.mapped().thing.mesh == thing.mesh && kept.mapped().thing.picture.cacheKey() == thing.picture.cacheKey();
            Model& shown = models[thing.key] = isSame ? std::move(kept.mapped()) : NewModel(thing);
            // A new model gets all four properties, a kept one just those that differ from the
            // last frame.
            const auto follow = [&](const char* name, auto field) {
                if (!isSame || shown.thing.*field != thing.*field) shown.object->setProperty(name, thing.*field);
            };
            follow("position", &Thing::position), follow("rotation", &Thing::rotation), follow("scale", &Thing::scale),
                follow("tint", &Thing::tint);
            // Stored only now, because `follow` compares with the old values.
            shown.thing = thing;
        }
        // Must come before the clean-up below: the old models hold their meshes and pictures too,
        // and would make them look as if they were still in use.
        before.clear();
        // What the app still holds may be shown again.
        std::erase_if(geometries, [](const auto& entry) { return entry.first.use_count() == 1; });
        // Detached means that the entry's own copy is the last one, so neither the app nor a shown
        // model holds the picture.
        std::erase_if(textures, [](const auto& entry) { return entry.second.first.isDetached(); });
    }

private:
    struct Model {
        Thing thing;
        ModelObject object;
    };
    using Models = std::map<const void*, Model>;

    Model NewModel(const Thing& thing) {
        auto& geometry = geometries[thing.mesh];
        // Things without a picture share one entry, whose texture stays null.
        auto& [picture, texture] = textures[thing.picture.cacheKey()];
        auto* scene = view->property("scene").value<QQuick3DObject*>();
        // With a parent they belong to the scene for as long as they live, not as long as a model uses them.
        if (!geometry) (geometry = geometryOf(*thing.mesh))->setParentItem(scene);
        // The entry keeps the picture as well as the texture: its share in the pixels is what
        // later tells whether others still hold them.
        if (!texture && !thing.picture.isNull()) picture = thing.picture, (texture = textureOf(picture))->setParentItem(scene);
        // Geometry and picture are handed over only here, which is why Show makes a new model when
        // either changes.
        return {thing, ModelObject(model.createWithInitialProperties({{"parent", QVariant::fromValue(scene)},
                                                                      {"geometry", QVariant::fromValue(geometry.get())},
                                                                      {"picture", QVariant::fromValue(texture.get())},
                                                                      {"hasClearParts", thing.picture.hasAlphaChannel()}}))};
    }

    QQmlComponent model;
    std::unique_ptr<QQuickItem> view;
    std::map<std::shared_ptr<const Mesh>, std::unique_ptr<QQuick3DGeometry>> geometries;
    std::map<qint64, std::pair<QImage, std::unique_ptr<QQuick3DTextureData>>> textures;
    // Declared last and so destroyed first, while the textures, the geometries and the view that
    // the models use still exist.
    Models models;
};
}

Drawing* newDrawing(QQmlEngine& engine) {
    auto drawing = std::make_unique<Quick3DDrawing>(engine);
    // The caller owns what is released; an incomplete drawing is freed here.
    return drawing->IsWhole() ? drawing.release() : nullptr;
}
