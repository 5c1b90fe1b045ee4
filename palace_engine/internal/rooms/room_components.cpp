/*
 * Turns the player's passage through triggers into room signals and into switched objects and
 * lights. A room only passes on its id; RoomContentActivator counts entries and exits and fades
 * its lights between nothing and their first intensity.
 */
#include "palace_engine/internal/rooms/room_components.h"
#include "engine/format.h"

namespace palace_engine {

void RoomComponent::OnAwake() {
    followPlayerIn(Node(), {this, [this] { OnEnter(roomId); }}, {this, [this] { OnExit(roomId); }});
}

void RoomComponent::DefineSpots() {
    SpotsTree = palace_engine::SpotsTree(Node());
    // The room's node must carry a collider that has a box.
    CenterPosition = Node().Position() + Node().Get<Collider>()->GetBox().value().center;
}

QString RoomComponent::ToString() const {
    return Format("roomId: {0} alias: {1} isUnlockedByDefault: {2} instantiateItemsAnyway: {3}", roomId, alias, isUnlockedByDefault,
                  instantiateItemsAnyway);
}

void RoomSignComponent::SetText(const QString& text) {
    if (!isVertical) return textElement->SetText(text);
    QStringList lines;
    // Going by code points keeps a letter outside the basic plane whole. Punctuation is dropped:
    // "It's" becomes the three lines I, t and s.
    for (const char32_t letter : text.toUcs4())
        if (!QChar::isPunct(letter)) lines += QString::fromUcs4(&letter, 1);
    textElement->SetText(lines.join('\n'));
}

void Light::SetIntensity(double to) {
    intensity = to;
    // With dark at 0.2, an intensity of 0.5 gives a brightness of 0.6; the tint's alpha stays as
    // it is.
    const double brightness = std::lerp(dark, 1., intensity);
    for (const auto& model : models)
        if (auto* node = model.Get()) node->look.tint = {brightness, brightness, brightness, node->look.tint.a};
}

void RoomContentActivator::OnAwake() {
    // Read before any fade changes them, and in the order of lights, as UpdateActivity pairs the
    // two by index.
    for (const auto& light : lights) lightIntensities.push_back(light->Intensity());
    auto onEnter = [this] {
        // Only the first entry and the last exit switch anything.
        if (++counter == 1) UpdateActivity();
    };
    auto onExit = [this] {
        if (--counter == 0) UpdateActivity();
    };
    followPlayerIn(Node(), {this, onEnter}, {this, onExit});
    // A player that starts outside causes no entry, so the first state has to be set without one.
    Routines::Now().Start(*this, [this] { return UpdateActivityLater(); });
}

Routine RoomContentActivator::UpdateActivityLater() {
    co_await Seconds(deactivationDelay);
    UpdateActivity();
}

void RoomContentActivator::UpdateActivity() {
    // Inverted, the content is on while the player is outside.
    const bool on = (counter > 0) != invertActivation;
    for (const auto& object : objects)
        if (auto* node = object.Get()) node->SetActive(on);
    // Otherwise an old fade would pull the same light towards another target.
    StopFades();
    for (std::size_t i = 0; const auto& light : lights)
        fades.push_back(Tween::To(
            Node(), lightFadeDuration, [light] { return light->Intensity(); }, [light](double to) { light->SetIntensity(to); },
            lightIntensities[i++] * on));
}

void RoomContentActivator::StopFades() {
    for (auto& fade : std::exchange(fades, {})) fade.Kill();
}
}
