#pragma once
#include <QPointF>
#include "engine/space/physics.h"

enum class PointerEventType { Down = 0, Up = 1, Enter = 2, Exit = 3, Drag = 4, Click = 5 };

struct PointerEvent {
    PointerEventType type;
    QPointF canvas;
};

// One finger's way into the space. Every collider on the ray through its point hears of it, and judges for itself
// whether it is meant; those that heard the press also hear its drags and its end, wherever these are.
class SpacePointer {
public:
    void Send(const PointerEvent& event);

private:
    std::vector<std::weak_ptr<Collider>> pressed;
};

// Lies under everything on the canvas, and makes rays of the presses that nothing there takes.
class UnclaimedPresses final : public SpaceBehaviour {
    void OnEnable() override;
    void OnDisable() override;
    SpacePointer pointer;
    std::weak_ptr<SceneNode> area;
};
