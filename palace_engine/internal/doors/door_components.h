#pragma once
#include "engine/sound/audio_source.h"
#include "palace_engine/internal/scene/component.h"

namespace palace_engine {

// The space before a door, in one of its rooms.
class DoorTriggerComponent final : public SpaceBehaviour {
public:
    RoomId roomId{};
    DoorId doorId{};
    DoorSide doorSide{};
    Signal<> OnEnter, OnExit;

private:
    void OnAwake() override {
        followPlayerIn(Node(), {this, [this] { OnEnter(); }}, {this, [this] { OnExit(); }});
    }
};

class IDoorAnimation {
public:
    virtual ~IDoorAnimation() = default;
    virtual void Open(bool immediate) = 0;
    virtual void Close(bool immediate) = 0;
};

struct DoorMovingPart {
    struct Pose {
        Vector3 position, rotation; // in its parent's space
        double seconds;             // to get there
    };
    NodeRef movingObject;
    Pose closed, open;
    Tween TweenMove, TweenRotate;
};

class DoorAnimationComponent final : public SpaceBehaviour, public IDoorAnimation {
public:
    DoorType type{}; // only a regular one moves
    std::vector<DoorMovingPart> movingParts;
    std::shared_ptr<AudioSource> openDoorSoundSource;
    void Open(bool immediate) override;
    void Close(bool immediate) override { Move(&DoorMovingPart::closed, immediate); }

private:
    void Move(DoorMovingPart::Pose DoorMovingPart::*to, bool immediate);
};

struct DoorSoundComponent final : SpaceBehaviour {
    std::shared_ptr<AudioSource> audioSource;
    AudioClip sndOpen, sndClose;
    void Open() { audioSource->Play(sndOpen); }
    void Close() { audioSource->Play(sndClose); }
};

// The collider of its node is solid only while it is shut.
class DoorComponent final : public SpaceBehaviour {
public:
    DoorId doorId{};
    std::vector<RoomId> ConnectedRooms;                 // two, once it is configured
    Signal<DoorId, RoomId, RoomId> OnApproach, OnLeave; // the player's room, the opposite one

    void Configure(DoorTriggerComponent& a, DoorTriggerComponent& b);
    void Open(bool immediate) { SetOpen(true, immediate); }
    void Close(bool immediate) { SetOpen(false, immediate); }

private:
    void Follow(DoorTriggerComponent& trigger, RoomId opposite);
    void SetOpen(bool open, bool immediate);
    SignalBindings bindings;
    bool isOpen = false;
};
}
