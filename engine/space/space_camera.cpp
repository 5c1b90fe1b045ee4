/*
 * Turns canvas points into rays and world points back into canvas points, through one focal length
 * taken from the canvas height.
 */
#include "engine/space/space_camera.h"
#include <QtMath>
#include "engine/device/device.h"
#include "engine/space/space.h"

static QPointF canvasMiddle() {
    const auto size = Device::Now().Profile().CanvasSize();
    return {size.width() / 2., size.height() / 2.};
}

// A canvas 1080 high at 90 degrees gives 540 / 1 = 540.
double SpaceCamera::FocalLength() const { return canvasMiddle().y() / std::tan(qDegreesToRadians(fieldOfView / 2)); }

Ray SpaceCamera::RayThrough(QPointF canvasPoint) const {
    // In the camera's space x runs left and y up, against the canvas.
    const auto leftAndUp = canvasMiddle() - canvasPoint;
    return {Node().Position(), Node().Rotation() * Vector3{leftAndUp.x(), leftAndUp.y(), FocalLength()}.Normalized()};
}

std::optional<QPointF> SpaceCamera::CanvasPointOf(Vector3 point) const {
    const auto seen = Node().Rotation().Inverse() * (point - Node().Position());
    if (seen.z < nearest) return {};
    return canvasMiddle() - QPointF(seen.x, seen.y) * (FocalLength() / seen.z);
}

void SpaceCamera::OnEnable() { Node().Above<Space>()->camera = this; }

void SpaceCamera::OnDisable() {
    // A camera enabled later may have taken the place, and must keep it.
    if (auto* space = Space::Now(); space && space->camera == this) space->camera = nullptr;
}
