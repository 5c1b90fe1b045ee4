#pragma once
#include <QPoint>
#include <QStringList>
#include <functional>
#include "engine/space/vector.h"

class SpaceNode;
class User;

// A user in a palace: turns and walks with the keys, and taps things.
//
// A thing is called by its node's name or by the text it shows, and counts while it is active. "kitchen > 3" looks inside
// another one. Of several, the nearest is meant.
class Visitor {
public:
    Visitor(User& u, std::function<void()> letAFramePass) : user(u), frame(std::move(letAFramePass)) {}
    static SpaceNode* Find(const QString& what);
    // These throw when it is not there, or cannot be reached.
    static SpaceNode& Get(const QString& what);
    static Vector3 MiddleOf(const SpaceNode& thing); // of the box that takes its taps, else its own place
    static QStringList Texts(const QString& within = {});
    static Vector3 Feet();
    QPoint PointOf(const SpaceNode& thing) const { return PointOf(thing, MiddleOf(thing)); } // in the window

    void TurnTo(Vector3 point);
    void WalkTo(Vector3 point); // straight, at any height
    // Turns to it first where that is needed, and waits out the pause between two taps.
    void Tap(const SpaceNode& thing) { Tap(thing, MiddleOf(thing)); }
    void Tap(const SpaceNode& thing, Vector3 at); // a place on it
    void Tap(const QString& what) { Tap(Get(what)); }

private:
    QPoint PointOf(const SpaceNode& thing, Vector3 place) const;
    void Hold(Qt::Key key, const std::function<bool()>& until);
    User& user;
    std::function<void()> frame;
};
