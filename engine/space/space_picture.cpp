/*
 * Hands the drawing, at the end of each frame, a fresh list of what the nodes show and the eye
 * they are seen from. The drawing is opened once there is a camera and dropped when there is none.
 * The stills change the canvas or the view for one grab and then put it back.
 */
#include "engine/space/space_picture.h"
#include <QQuickItem>
#include <QQuickWindow>
#include "engine/canvas/window.h"
#include "engine/device/late_library.h"
#include "engine/scene/stage.h"
#include "engine/space/drawing.h"
#include "engine/space/space.h"
#include "engine/space/space_camera.h"

namespace {
QVector3D drawnVector(Vector3 v) { return QVector3D(v.x, v.y, v.z); }
QQuaternion drawnRotation(Quaternion q) { return QQuaternion(q.w, q.x, q.y, q.z); }

const std::shared_ptr<const Mesh>& unitCard() {
    static const auto card = [] {
        Mesh mesh{.indices = {0, 1, 2, 0, 2, 3}};
        // v runs down the picture and y up the card, so v = 1 becomes y = -0.5.
        for (auto [u, v] : {std::pair(0.f, 1.f), {1.f, 1.f}, {1.f, 0.f}, {0.f, 0.f}})
            mesh.vertices.push_back({{u - 0.5f, 0.5f - v, 0}, {1, 1, 1}, {u, v}});
        return std::make_shared<const Mesh>(mesh);
    }();
    return card;
}

void gatherDrawn(const SpaceNode& node, const Drawing::Eye& eye, std::vector<Drawing::Thing>& things) {
    if (!node.IsActiveSelf()) return;
    // Children go in before their node is judged, so a parent with a clear tint does not hide
    // them; an inactive one does.
    for (const SpaceNode* child : node.Children()) gatherDrawn(*child, eye, things);
    const Look& look = node.look;
    const Vector3 scale = look ? node.Scale() : Vector3();
    if (scale.x * scale.y * scale.z == 0 || look.tint.a <= 0) return;

    Drawing::Thing thing{&node,
                         look.mesh ? look.mesh : unitCard(),
                         look.picture.Pixels(),
                         drawnVector(node.Position()),
                         drawnVector(scale),
                         drawnRotation(node.Rotation()),
                         QVector4D(look.tint.r, look.tint.g, look.tint.b, look.tint.a)};
    if (!look.mesh) thing.scale *= QVector3D(look.size.width(), look.size.height(), 1);
    const QVector3D toEye = eye.position - thing.position;
    // This replaces the node's own rotation. An eye 1 along +x and 1 along +z from it gives
    // atan2(1, 1), 45 degrees.
    if (look.turnsToCamera) thing.rotation = QQuaternion::fromEulerAngles(0, qRadiansToDegrees(std::atan2(toEye.x(), toEye.z())), 0);
    if (look.inFront) {
        // Smaller and as much nearer, it looks the same, and nothing stands before it.
        const float share = std::min(1.f, 3 * eye.nearest / toEye.length() + 0.004f);
        // The new distance is 3 * nearest plus 0.004 of the old: with nearest 0.05, 5 becomes 0.17
        // and 10 becomes 0.19, so the farther of two stays behind.
        thing.position = eye.position - toEye * share;
        thing.scale *= share;
    }
    things.push_back(thing);
}
}

SpacePicture::SpacePicture(QQuickItem& canvas, QQmlEngine& engine) : canvas(canvas), engine(engine), life(Make<Object>()) {
    now = this;
    Stage::Now().OnFrameEnd.Add({life.get(), [this] { Follow(); }});
}

SpacePicture::~SpacePicture() { now = nullptr; }

void SpacePicture::Check() {
    if (qEnvironmentVariableIsSet(Window::withoutOpenGL)) throw SpaceNotDrawnException();
}

void SpacePicture::Open() {
    if (!QSGRendererInterface::isApiRhiBased(canvas.window()->rendererInterface()->graphicsApi())) return;
    drawing.reset(entryOfLateLibrary<decltype(newDrawing)>(QUORVIA_DRAWING, "newDrawing")(engine));
    if (!drawing) throw std::runtime_error("The space cannot be drawn");
    drawing->Item().setParentItem(canvas.parentItem());
    drawing->Item().stackBefore(&canvas);
}

void SpacePicture::Follow() {
    const SpaceCamera* camera = Space::Now() ? Space::Now()->Camera() : nullptr;
    if (!camera) {
        drawing = nullptr;
        hasTried = false;
        return;
    }
    // Marked before the try, so a window that cannot draw, or a throw, does not lead to a new try
    // each frame. Losing the camera clears the mark.
    if (!std::exchange(hasTried, true)) Open();
    if (!drawing) return;

    const QSizeF whole = canvas.window()->size(),
                 size = (whole * std::clamp(SpaceQuality::renderScale, 0.1, 2.)).toSize().expandedTo({1, 1});
    drawing->Item().setSize(size);
    // The larger ratio covers the window despite rounding: 1001 by 600 at 0.5 gives 501 by 300,
    // ratios 1.998 and 2, and 2 leaves no strip bare.
    drawing->Item().setScale(std::max(whole.width() / size.width(), whole.height() / size.height()));

    // Half a turn about y, so that the eye's -z points along the node's +z.
    const QQuaternion backwards(0, 0, 1, 0);
    const Drawing::Eye eye{drawnVector(camera->Node().Position()),
                           drawnRotation(camera->Node().Rotation()) * backwards,
                           float(camera->fieldOfView),
                           float(camera->nearest),
                           float(camera->farthest),
                           camera->antiAliasing || SpaceQuality::anisotropicFiltering == AnisotropicFiltering::ForceEnable};
    std::vector<Drawing::Thing> things;
    gatherDrawn(Space::Now()->Node(), eye, things);
    drawing->Show(eye, things);
}

Image SpacePicture::Still() {
    if (!now || !now->drawing || !now->canvas.window()->isExposed()) return {};
    const double opacity = now->canvas.opacity();
    now->canvas.setOpacity(0); // hidden, it would lose its focus and its fingers
    const QImage pixels = now->canvas.window()->grabWindow();
    now->canvas.setOpacity(opacity);
    return Image(pixels.convertToFormat(QImage::Format_RGB32));
}

// For one picture the view takes the other shape and lies on its side, where it fills the window just as well.
Image SpacePicture::TurnedStill() {
    if (!now || !now->drawing) return {};
    auto& view = now->drawing->Item();
    // At renderScale 1 a window of 1000 by 600 gets a view of 600 by 1000, which the quarter turn
    // lays over it. The shift by the window's width counts on a turn about the top left corner.
    view.setSize(view.size().transposed());
    view.setRotation(90);
    view.setX(now->canvas.window()->width());
    const Image lying = Still();
    view.setSize(view.size().transposed());
    // Follow sets only size and scale, so rotation and x would stay if they were not put back
    // here.
    view.setRotation(0);
    view.setX(0);
    return lying ? Image(lying.Pixels().transformed(QTransform().rotate(-90))) : Image();
}
