/*
 * Carries touches from an area that lies under the canvas's other items to the colliders that the
 * camera's ray meets. The area's signals all go through Send, which remembers from Down to Up what
 * was pressed.
 */
#include "engine/space/space_pointer.h"
#include "engine/canvas/items/finger_area_item.h"
#include "engine/space/space.h"
#include "engine/space/space_camera.h"

void SpacePointer::Send(const PointerEvent& event) {
    std::vector<std::shared_ptr<Collider>> receivers;
    if (event.type == PointerEventType::Drag || event.type == PointerEventType::Up)
        for (auto& weak : pressed)
            if (auto collider = weak.lock(); collider && collider->HasNode()) receivers.push_back(collider);

    if (const auto* camera = Space::Now() ? Space::Now()->Camera() : nullptr) {
        for (const auto& hit : Physics::Now()->RaycastAll(camera->RayThrough(event.canvas), camera->farthest)) {
            const auto collider = std::static_pointer_cast<Collider>(hit.collider->shared_from_this());
            if (std::ranges::count(receivers, collider) == 0) receivers.push_back(collider);
        }
    }

    // The list is settled before anyone is told, and receivers holds shared pointers, so a
    // collider let go by one listener lasts until the loop is done.
    if (event.type == PointerEventType::Down) pressed.assign(receivers.begin(), receivers.end());
    if (event.type == PointerEventType::Up) pressed.clear();
    for (auto& collider : receivers) collider->OnPointer.Announce("touch", event);
}

void UnclaimedPresses::OnEnable() {
    auto* top = Stage::Now().Top();
    if (!top) return;
    auto& canvas = SceneItem::HolderOf(*top);
    auto* item = new FingerAreaItem(&canvas);
    item->setObjectName(QStringLiteral("space"));
    item->setZ(-1);
    auto fill = [item, &canvas] { item->setSize(canvas.size()); };
    QObject::connect(&canvas, &QQuickItem::widthChanged, item, fill);
    QObject::connect(&canvas, &QQuickItem::heightChanged, item, fill);
    // The signals tell only of later changes, so the first size is set here.
    fill();
    area = item->Weak();

    auto send = [this](Signal<TouchArea::Touch>& signal, PointerEventType type) {
        signal.Add({this, [this, type](const TouchArea::Touch& touch) { pointer.Send({type, touch.canvas}); }});
    };
    send(item->OnPointerDown, PointerEventType::Down);
    send(item->OnDrag, PointerEventType::Drag);
    send(item->OnPointerUp, PointerEventType::Up);
    send(item->OnPointerClick, PointerEventType::Click);
}

void UnclaimedPresses::OnDisable() {
    // The item may be gone before this behaviour is, so the weak pointer is asked first.
    if (auto node = area.lock()) node->Destroy();
}
