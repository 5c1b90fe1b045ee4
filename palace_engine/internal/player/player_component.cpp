/*
 * Builds the player's node tree and drives it. Update reads sticks, keys and swipes once a frame,
 * turns the view and sets the body's velocity; the physics then moves the body in fixed steps, and
 * FixedUpdate looks for what the view rests on. Yaw sits on eyeRoot and pitch on the eye below it,
 * so walking follows the yaw alone. sinceFixedStep links the two clocks.
 */
#include "palace_engine/internal/player/player_component.h"
#include "engine/canvas/input.h"
#include "engine/device/device.h"
#include "engine/scene/stage.h"
#include "palace_engine/controls/on_screen_controls.h"
#include "records/palace_scene/scene.h"

namespace palace_engine {

static double keyAxis(Control control, Input::Key less, Input::Key more) {
    // Both keys held at once cancel out to 0.
    const int axis = int(Input::IsDown(more)) - int(Input::IsDown(less));
    return axis && OnScreenControls::IsWithinReach(control) ? axis : 0;
}

std::shared_ptr<PlayerComponent> PlayerComponent::AddTo(SpaceNode& node) {
    auto player = Make<PlayerComponent>();
    node.SetRotation({}); // only the eye turns
    player->characterMovement = node.Add<CharacterBody>().get();
    player->characterMovement->tag = playerTag;
    player->characterMovement->stoppedBy = maskOf(records::scene::SolidLayer) | maskOf(records::scene::FenceLayer);
    player->eyeRoot = &SpaceNode::New(&node, "EyeRoot");
    player->eyeRoot->localPosition.y = eyeHeight;
    player->eye = &SpaceNode::New(player->eyeRoot, "Eye");
    player->playerCamera = player->eye->Add<SpaceCamera>().get();
    player->compassPlaceholder = &SpaceNode::New(player->eye, "CompassPlaceholder");
    player->compassPlaceholder->localPosition = {0, -0.075, 0.25}; // nearer than any wall can come
    // OnEnable uses playerCamera, so the parts are made before the component is attached.
    node.Attach(player);
    return player;
}

void PlayerComponent::MoveToSpawnPoint(const SpawnPointData& point) {
    characterMovement->SetPosition(point.position);
    // Drops the lag that Update puts on the eye, so that it starts right above the body.
    eyeRoot->localPosition = {0, eyeHeight, 0};
    const auto angles = point.Rotation.Euler();
    // Folds the pitch into -180 to 180: 350 becomes -10, where the clamp in Look would otherwise
    // make it 80.
    Look(angles.y, std::remainder(angles.x, 360));
}

void PlayerComponent::Look(double toYaw, double toPitch) {
    constexpr double steepest = 80;
    yaw = std::remainder(toYaw, 360);
    pitch = std::clamp(toPitch, -steepest, steepest);
    eyeRoot->localRotation = Quaternion::FromEuler({0, yaw, 0});
    eye->localRotation = Quaternion::FromEuler({pitch, 0, 0});
}

void PlayerComponent::OnEnable() {
    frames.Add(Stage::Now().OnFixedUpdate, {this, &PlayerComponent::FixedUpdate});
    // Upright, the same angle from top to bottom would leave only a slit to the sides.
    const auto fitTheScreen = [this] { playerCamera->fieldOfView = Device::Now().Profile().IsLandscape() ? 50 : 72; };
    frames.Add(Device::Now().OnChanged, {this, fitTheScreen});
    // Called once by hand, as OnChanged tells only of later changes.
    fitTheScreen();
    UpdatedComponent::OnEnable();
}

void PlayerComponent::Update(double seconds) {
    using Key = Input::Key;
    constexpr double nodShare = 0.6; // the view is wider than it is high
    const auto held = OnScreenControls::Held(Control::Look) + QPointF(keyAxis(Control::Look, Key::Left, Key::Right), 0);
    // At a rotationSpeed of 0.1, a stick held at 1 for 0.02 seconds turns the view by 1 * 0.02 *
    // 100 = 2 degrees. A swipe is a distance and is not multiplied by time. It is taken out even
    // when the speed is 0, so none is saved up while turning is disabled.
    const auto turn = (held * seconds + std::exchange(OnScreenControls::swiped, {})) * (rotationSpeed * 1000);
    Look(yaw - turn.x(), pitch - turn.y() * nodShare);

    const auto stick = OnScreenControls::Held(Control::Move);
    const Vector3 way{-stick.x() - keyAxis(Control::Move, Key::A, Key::D), 0,
                      stick.y() + keyAxis(Control::Move, Key::S, Key::W) + keyAxis(Control::Move, Key::Down, Key::Up)};
    // Stick and keys add up: W with Up gives 2, which is brought down to 1, while a stick pushed
    // halfway keeps its 0.5.
    characterMovement->velocity = eyeRoot->Rotation() * (way.Length() > 1 ? way.Normalized() : way) * movementSpeed;

    // The body moves in fixed steps, which are not the frames: the eye follows it evenly.
    sinceFixedStep = std::clamp(sinceFixedStep + seconds, 0., Stage::fixedStep);
    // Halfway between two steps the eye trails the body by half of its last move; after a full
    // step it has caught up.
    eyeRoot->localPosition = Vector3{0, eyeHeight, 0} - characterMovement->LastMove() * (1 - sinceFixedStep / Stage::fixedStep);
}

void PlayerComponent::FixedUpdate(double seconds) {
    // Takes off the step just made; Update adds the frame's time and keeps the sum between 0 and
    // one step.
    sinceFixedStep -= seconds;
    if (!Node().IsActive()) return; // a trigger of this step has ended the visit
    const Ray view{GetPlayerPosition(), GetPlayerRotation().Forward()};
    const auto hit = Physics::Now()->Raycast(view, playerCamera->farthest, maskOf(records::scene::InteractableLayer));
    auto* const now = hit ? &hit->collider->Node() : nullptr;
    auto* const before = std::exchange(hovered, now).Get();
    // Signals go out only on a change, and the old node is left before the new one is entered.
    if (now == before) return;
    if (before) OnObjectHoverOut(before);
    if (now) OnObjectHover(now);
}
}
