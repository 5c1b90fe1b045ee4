/*
 * Moves a player about a palace and taps things there, by keys and touches given to the window.
 * Things are looked up among the active nodes of the current space, and angles and distances are
 * measured from its camera. Moving is a loop: a key is held while frames pass, until the measured
 * angle or distance is right. The frame function therefore has to advance the stage's time, on
 * which the time limits rest too.
 */
#include "tests/support/visitor.h"
#include <QRectF>
#include <QScopeGuard>
#include "engine/device/device.h"
#include "engine/scene/stage.h"
#include "engine/space/physics.h"
#include "engine/space/space.h"
#include "engine/space/space_camera.h"
#include "tests/support/user.h"

namespace {
void collectActive(SpaceNode& node, std::vector<SpaceNode*>& to) {
    if (!node.IsActiveSelf()) return;
    to.push_back(&node);
    for (auto* child : node.Children()) collectActive(*child, to);
}

std::vector<SpaceNode*> activeIn(SpaceNode& node) {
    std::vector<SpaceNode*> all;
    collectActive(node, all);
    return all;
}

const SpaceCamera& eye() {
    if (!Space::Now() || !Space::Now()->Camera()) throw std::runtime_error("nobody is in a palace");
    return *Space::Now()->Camera();
}

Vector3 levelWayTo(Vector3 point) { return (point - eye().Node().Position()) * Vector3{1, 0, 1}; }

double degreesLeftTo(Vector3 point) {
    // remainder() brings the difference into -180 to 180, so the turn takes the short way: 350
    // becomes -10. Above zero is to the left.
    return std::remainder(Quaternion::Facing(levelWayTo(point)).Euler().y - eye().Node().Rotation().Euler().y, 360);
}
}

SpaceNode* Visitor::Find(const QString& what) {
    auto* at = Space::Now() ? &Space::Now()->Node() : nullptr;
    for (const auto& step : what.split(" > ", Qt::SkipEmptyParts)) {
        if (!at) break;
        auto found = activeIn(*at);
        std::erase_if(found, [&](auto* node) { return node->Name() != step && node->look.text != step; });
        // The nearest is chosen anew at each step, and the next step looks only in and below it.
        at = found.empty() ? nullptr
                           : std::ranges::min(found, {}, [](auto* node) { return node->Position().DistanceTo(eye().Node().Position()); });
    }
    return at;
}

SpaceNode& Visitor::Get(const QString& what) {
    if (auto* node = Find(what)) return *node;
    // Outside a palace Texts() is not asked: its own Get would fail and come back here without
    // end.
    throw std::runtime_error(
        QString("\"%1\" is not in the palace, which says: %2").arg(what, Space::Now() ? Texts().join(" | ") : "").toStdString());
}

QStringList Visitor::Texts(const QString& within) {
    QStringList texts;
    for (const auto* node : activeIn(Get(within)))
        if (!node->look.text.isEmpty()) texts += node->look.text;
    return texts;
}

Vector3 Visitor::Feet() { return eye().Node().Above<CharacterBody>()->Node().Position(); }

Vector3 Visitor::MiddleOf(const SpaceNode& thing) {
    const auto* collider = thing.Get<Collider>();
    return collider && collider->GetBox() ? thing.ToWorld(collider->GetBox()->center) : thing.Position();
}

QPoint Visitor::PointOf(const SpaceNode& thing, Vector3 place) const {
    const auto& profile = Device::Now().Profile();
    const auto point = eye().CanvasPointOf(place);
    if (!point || !QRectF({}, profile.CanvasSize()).contains(*point))
        throw std::runtime_error((thing.Name() + " is out of sight").toStdString());
    return (*point * profile.CanvasScale()).toPoint();
}

void Visitor::Hold(Qt::Key key, const std::function<bool()>& until) {
    const double end = Stage::Now().Time() + 20;
    user.KeyDown(key);
    // Lets go on the exception's way out too, or later frames would still see the key held.
    const auto letGo = qScopeGuard([&] { user.KeyUp(key); });
    for (; !until(); frame())
        if (Stage::Now().Time() > end) throw std::runtime_error("the player does not get there");
}

void Visitor::TurnTo(Vector3 point) {
    const double atFirst = degreesLeftTo(point);
    Hold(atFirst > 0 ? Qt::Key_Left : Qt::Key_Right, [&] {
        const double left = degreesLeftTo(point);
        // One frame may turn past the narrow range that counts as facing it, so a change of sign
        // ends the turn too: begun at 30, a frame from 3 to -4 stops it.
        return std::abs(left) < 2 || left * atFirst < 0;
    });
}

void Visitor::WalkTo(Vector3 point) {
    constexpr double nearEnough = 0.2, offCourse = 15;
    for (int turns = 0; levelWayTo(point).Length() > nearEnough; ++turns) {
        if (turns == 50) throw std::runtime_error("the player does not get there");
        TurnTo(point);
        // Stops as well when the heading is over 15 degrees off; the next round then turns again.
        Hold(Qt::Key_W, [&] { return levelWayTo(point).Length() <= nearEnough || std::abs(degreesLeftTo(point)) > offCourse; });
    }
    for (const double end = Stage::Now().Time() + 2 * Stage::fixedStep; Stage::Now().Time() < end;) frame(); // until it stands
}

void Visitor::Tap(const SpaceNode& thing, Vector3 at) {
    constexpr double inPlainView = 10, pause = 0.11;
    if (std::abs(degreesLeftTo(at)) > inPlainView) TurnTo(at);
    for (const double end = Stage::Now().Time() + pause; Stage::Now().Time() < end;) frame();
    // Taken after the turn and the pause, since the view may move in those frames.
    const auto point = PointOf(thing, at);
    constexpr int spareFinger = 9;
    user.TouchDown(spareFinger, point);
    user.TouchUp(spareFinger);
}
