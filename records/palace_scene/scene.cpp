/*
 * Gives the parts of a scene their names in its JSON file, and walks and writes the tree of nodes.
 * Each Members function pairs names with fields, and the same function serves toJsonText when a
 * scene is written and fromJsonText when it is read. Node::Members is the root of this: it leads
 * to the components, and through `children` to the nodes below. Each list is passed with
 * Field::OmitEmpty, and no other field is.
 */
#include "records/palace_scene/scene.h"

namespace records::scene {
// The quoted names belong to the file format. A C++ field can be renamed freely, but a changed
// string no longer matches the scenes already written.
void Triple::Members(Fields& f) {
    f("x", x);
    f("y", y);
    f("z", z);
}

void Model::Members(Fields& f) {
    f("mesh", mesh);
    f("picture", picture);
}

void Sprite::Members(Fields& f) {
    f("picture", picture);
    f("width", width);
    f("height", height);
}

void Label::Members(Fields& f) {
    f("text", text);
    f("height", height);
    f("maxWidth", maxWidth);
    f("color", color);
}

// `models` holds ids, not nodes, so the models stay where they are in the tree. On reading, each
// id must belong to a node with a model, a sprite or a label.
void Light::Members(Fields& f) {
    f("intensity", intensity);
    f("dark", dark);
    f("models", models, Field::OmitEmpty);
}

void BoxCollider::Members(Fields& f) {
    f("center", center);
    f("size", size);
    f("isTrigger", isTrigger);
}

void MeshCollider::Members(Fields& f) { f("mesh", mesh); }

void AudioSource::Members(Fields& f) {
    f("clip", clip);
    f("group", group);
    f("loop", loop);
    f("volume", volume);
}

// Key times may not fall from one key to the next, and the first may not be below 0. The order in
// the list is therefore the order in time, and nothing sorts it here.
void Animation::Key::Members(Fields& f) {
    f("time", time);
    f("position", position);
    f("rotation", rotation);
    f("scale", scale);
}

void Animation::Members(Fields& f) { f("keys", keys, Field::OmitEmpty); }

void VisualEffect::Members(Fields& f) {
    f("picture", picture);
    f("count", count);
    f("size", size);
    f("reach", reach);
    f("duration", duration);
}

// The ids here may be 0, for a palace without that part. An id that is set must name a node that
// exists, and the markers and the music must also name one with the matching component.
void Palace::Members(Fields& f) {
    f("player", player);
    f("movementSpeedMultiplier", movementSpeedMultiplier);
    f("spotMarkerWall", spotMarkerWall);
    f("spotMarkerSurface", spotMarkerSurface);
    f("spotMarkerCeiling", spotMarkerCeiling);
    f("sourceBackgroundMusic", sourceBackgroundMusic);
    f("mixer", mixer);
    f("mixerMusic", mixerMusic);
    f("mixerSound", mixerSound);
}

void Room::Members(Fields& f) {
    f("roomId", roomId);
    f("alias", alias);
    f("roomName", roomName);
    f("isUnlockedByDefault", isUnlockedByDefault);
    f("instantiateItemsAnyway", instantiateItemsAnyway);
}

void RoomRecreationModeInfo::Members(Fields& f) { f("sequentialModeObservationTime", sequentialModeObservationTime); }

void RoomContentActivator::Members(Fields& f) {
    f("deactivationDelay", deactivationDelay);
    f("objects", objects, Field::OmitEmpty);
    f("lights", lights, Field::OmitEmpty);
    f("lightFadeDuration", lightFadeDuration);
    f("invertActivation", invertActivation);
}

// `textElement` is a node's id and must name a node with a label; `room` is a plain number that
// the reading check does not look up.
void RoomSign::Members(Fields& f) {
    f("textElement", textElement);
    f("isVertical", isVertical);
    f("room", room);
}

void SpawnPoint::Members(Fields& f) {
    f("type", type);
    f("roomId", roomId);
    f("doorId", doorId);
}

void Door::Members(Fields& f) { f("doorId", doorId); }

void DoorTrigger::Members(Fields& f) {
    f("roomId", roomId);
    f("doorId", doorId);
    f("doorSide", doorSide);
}

// `movingObject` has no default that passes the reading check: 0 names no node, so each part must
// be given one.
void DoorAnimation::MovingPart::Members(Fields& f) {
    f("movingObject", movingObject);
    f("closedPos", closedPos);
    f("closedRot", closedRot);
    f("openPos", openPos);
    f("openRot", openRot);
    f("openTime", openTime);
    f("closeTime", closeTime);
}

void DoorAnimation::Members(Fields& f) {
    f("type", type);
    f("movingParts", movingParts, Field::OmitEmpty);
    f("openDoorSoundSource", openDoorSoundSource);
}

void DoorSound::Members(Fields& f) {
    f("audioSource", audioSource);
    f("sndOpen", sndOpen);
    f("sndClose", sndClose);
}

// The platform and both points must be named, and the platform needs a box collider. Only
// `audioSource` may stay 0.
void Elevator::Members(Fields& f) {
    f("elevatorRigidbody", elevatorRigidbody);
    f("audioSource", audioSource);
    f("pointGroundFloor", pointGroundFloor);
    f("pointSecondFloor", pointSecondFloor);
    f("movementStartDelaySeconds", movementStartDelaySeconds);
    f("movementSpeed", movementSpeed);
}

// `originalItem` is the `id` inside an Item component, not the id of a node. 0 means that nothing
// stands here.
void ItemSpot::Members(Fields& f) {
    f("originalItem", originalItem);
    f("itemSize", itemSize);
    f("spotType", spotType);
    f("isAccessory", isAccessory);
}

// Two kinds of id meet here. `id` is the item's own number, which spots refer to, while
// `accessory`, `audioSourceItemPlaced` and `animationComponent` are ids of nodes and may be 0. If
// `accessory` is set, a spot must be on that node or somewhere below it.
void Item::Members(Fields& f) {
    f("id", id);
    f("alias", alias);
    f("itemName", itemName);
    f("size", size);
    f("isRandomizable", isRandomizable);
    f("iconSprite", iconSprite);
    f("accessory", accessory);
    f("audioSourceItemPlaced", audioSourceItemPlaced);
    f("animationComponent", animationComponent);
    f("captionHeight", captionHeight);
    f("extraOffset", extraOffset);
    f("captionHeightIgnoresCollider", captionHeightIgnoresCollider);
}

void ItemSound::Members(Fields& f) {
    f("source", source);
    f("clips", clips, Field::OmitEmpty);
    f("animationObject", animationObject);
}

// None of the three ids may be 0 when a scene is read, so a marker always comes with its label,
// its circle and its hint.
void SpotMarker::Members(Fields& f) {
    f("label", label);
    f("circleSprite", circleSprite);
    f("objectHint", objectHint);
    f("colorDefault", colorDefault);
    f("colorSelected", colorSelected);
    f("facesPlayer", facesPlayer);
}

void Clickable::Call::Members(Fields& f) {
    f("target", target);
    // The one field that goes through ByName, as the one with an enum class for its type. Kinds
    // and sizes elsewhere are plain ints and go the usual way.
    f.ByName("action", action);
}

void Clickable::Members(Fields& f) { f("onClick", onClick, Field::OmitEmpty); }

void AnimationPlayer::Members(Fields& f) { f("getAnimationsInRuntime", getAnimationsInRuntime); }

void DelayAnimation::Members(Fields& f) {
    f("delay", delay);
    f("stopAfterTimeout", stopAfterTimeout);
    f("timeout", timeout);
}

void VisualEffectAnimation::Members(Fields& f) {
    // Members is not virtual and this one hides the base's, so the base must be called by hand.
    // Without this line `delay`, `stopAfterTimeout` and `timeout` would be lost. As both get the
    // same `f`, the fields of base and derived struct lie side by side in one object. The other
    // animations built on DelayAnimation do the same.
    DelayAnimation::Members(f);
    f("VFXComponent", VFXComponent);
    f("VFXSpeed", VFXSpeed);
}

void MaterialAnimation::Property::Members(Fields& f) {
    f("name", name);
    f("valueFrom", valueFrom);
    f("valueTo", valueTo);
    f("duration", duration);
}

void MaterialAnimation::Members(Fields& f) {
    DelayAnimation::Members(f);
    f("animationNodes", animationNodes, Field::OmitEmpty);
    f("renderers", renderers, Field::OmitEmpty);
}

void EnableObjectAnimation::Members(Fields& f) {
    DelayAnimation::Members(f);
    f("objectToEnable", objectToEnable);
}

void AnimationAnimation::Members(Fields& f) {
    DelayAnimation::Members(f);
    f("animationComponent", animationComponent);
}

// A component added to Node must be named here too, or it is neither written nor read. If it holds
// ids or numbers, SceneCheck needs a rule for it as well.
void Node::Members(Fields& f) {
    f("name", name);
    f("id", id);
    f("active", active);
    f("layer", layer);
    f("position", position);
    f("rotation", rotation);
    f("scale", scale);
    f("model", model);
    f("sprite", sprite);
    f("label", label);
    f("boxCollider", boxCollider);
    f("meshCollider", meshCollider);
    f("light", light);
    f("audioSource", audioSource);
    f("animation", animation);
    f("visualEffect", visualEffect);
    f("palace", palace);
    f("room", room);
    f("roomRecreationModeInfo", roomRecreationModeInfo);
    f("roomContentActivator", roomContentActivator);
    f("roomSign", roomSign);
    f("spawnPoint", spawnPoint);
    f("door", door);
    f("doorTrigger", doorTrigger);
    f("doorAnimation", doorAnimation);
    f("doorSound", doorSound);
    f("elevator", elevator);
    f("itemSpot", itemSpot);
    f("item", item);
    f("itemSound", itemSound);
    f("spotMarker", spotMarker);
    f("clickable", clickable);
    f("animationPlayer", animationPlayer);
    f("visualEffectAnimation", visualEffectAnimation);
    f("materialAnimation", materialAnimation);
    f("enableObjectAnimation", enableObjectAnimation);
    f("animationAnimation", animationAnimation);
    // The children are Nodes themselves and come back to this function, so one call for the top
    // node covers the whole tree.
    f("children", children, Field::OmitEmpty);
}

// Goes depth first: a node A with children B and C, where B has a child D, is visited as A, B, D,
// C. The visitor cannot end the walk early, so one that has found its answer must ignore the rest
// by itself. It gets references into the tree, which hold as long as no `children` list is
// changed.
void Node::Visit(const std::function<void(const Node&)>& visit) const {
    visit(*this);
    for (const Node& child : children) child.Visit(visit);
}

// Writes the tree as it stands. The rules on ids and ranges are applied by readScene, not here.
QByteArray writeScene(const Node& top) { return toJsonText(top).toUtf8(); }
}
