#pragma once
#include <QPointF>
#include <optional>
#include "engine/space/space_node.h"

// Looks along its node's +z, and fills the canvas. The one enabled last is the space's.
class SpaceCamera final : public SpaceBehaviour {
public:
    double fieldOfView = 50; // from top to bottom, in degrees
    double nearest = 0.05, farthest = 100;
    bool antiAliasing = false, postProcessing = false;

    Ray RayThrough(QPointF canvasPoint) const;
    std::optional<QPointF> CanvasPointOf(Vector3 point) const; // nothing for what is behind it

private:
    void OnEnable() override;
    void OnDisable() override;
    double FocalLength() const; // in canvas units
};
