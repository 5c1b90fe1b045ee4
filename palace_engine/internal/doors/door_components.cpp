/*
 * Makes doors move and report the player. Configure joins a door to its two triggers, whose enter
 * and exit signals then come out as OnApproach and OnLeave with both rooms. Opening and closing
 * pass through SetOpen, which switches the collider and hands the movement to the animation on the
 * same node.
 */
#include "palace_engine/internal/doors/door_components.h"

namespace palace_engine {

void DoorAnimationComponent::Open(bool immediate) {
    Move(&DoorMovingPart::open, immediate);
    if (type == DoorType::Regular && !immediate && openDoorSoundSource) openDoorSoundSource->Play();
}

// The member pointer picks the closed or the open pose, so both directions share this code.
void DoorAnimationComponent::Move(DoorMovingPart::Pose DoorMovingPart::*to, bool immediate) {
    if (type != DoorType::Regular) return;
    for (auto& part : movingParts) {
        auto* node = part.movingObject.Get();
        if (!node) continue;
        // Old tweens would pull the part towards the other pose if a door turns back halfway.
        part.TweenMove.Kill();
        part.TweenRotate.Kill();
        const auto& pose = part.*to;
        if (immediate) {
            node->localPosition = pose.position;
            node->localRotation = Quaternion::FromEuler(pose.rotation);
        } else {
            part.TweenRotate = node->RotateLocal(Quaternion::FromEuler(pose.rotation), pose.seconds);
            part.TweenMove = node->MoveLocal(pose.position, pose.seconds);
        }
    }
}

void DoorComponent::Configure(DoorTriggerComponent& a, DoorTriggerComponent& b) {
    // A second call would bind the triggers twice.
    if (!ConnectedRooms.empty()) throw std::logic_error("You are trying to configure configured door");
    ConnectedRooms = {a.roomId, b.roomId};
    Follow(a, b.roomId);
    Follow(b, a.roomId);
    // Goes straight to the animation, because isOpen is false already and SetOpen would return
    // without moving anything.
    Node().Get<IDoorAnimation>()->Close(true);
}

void DoorComponent::Follow(DoorTriggerComponent& trigger, RoomId opposite) {
    bindings.Add(trigger.OnEnter, {this, [this, opposite, room = trigger.roomId] { OnApproach(doorId, room, opposite); }});
    bindings.Add(trigger.OnExit, {this, [this, opposite, room = trigger.roomId] { OnLeave(doorId, room, opposite); }});
}

void DoorComponent::SetOpen(bool open, bool immediate) {
    if (ConnectedRooms.empty())
        throw std::logic_error(open ? "You are trying to open not configured door" : "You are trying to close not configured door");
    // A repeated request ends here, so neither movement nor sound starts again.
    if (std::exchange(isOpen, open) == open) return;
    if (auto* collider = Node().Get<Collider>()) collider->SetEnabled(!open);
    auto& animation = *Node().Get<IDoorAnimation>();
    open ? animation.Open(immediate) : animation.Close(immediate);
}
}
