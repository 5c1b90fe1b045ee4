#pragma once
#include <QJsonObject>
#include <QPointer>
#include <QQuickItem>
#include <functional>
#include "tests/support/user.h"

// All that a finger can reach in the window, found without knowing any screen: the driver's half of the monkey
// (journey_monkey.h).
class Touchables {
public:
    Touchables(QQuickWindow& w, std::function<void()> letAFramePass) : window(w), user(w), frame(std::move(letAFramePass)) {}

    // {"shown": the screens and popups in sight, "touchables": [{"name", "text", "kind"}]}. A name is the path from
    // the screen or popup, as User reads it; a button's texts have "|" between them. The kinds are "button", "field", "scroll", "area",
    // "ground" (a large area) and, in a palace, "thing". What is scrolled out of sight counts; what is covered or switched off does not.
    QJsonObject List();

    // "press", "type" (with "text") or "drag" (with "hold", in frames, and "onto" or "to"; "stays" leaves the finger down until "lift"), on
    // the one with the "index" in the last list. Points ("at", "to") are shares of the touchable's and the window's size.
    void Do(const QString& gesture, const QJsonObject& how);

private:
    struct Found {
        QPointer<QQuickItem> item; // or a thing in a palace, at that point
        QPoint point;
    };

    void Collect(QQuickItem& item, const QString& path, QStringList& shown, QJsonArray& to);
    void CollectThings(QJsonArray& to);
    QPoint Reach(int index, const QJsonValue& at);
    void Type(const QString& text);

    QQuickWindow& window;
    User user;
    std::function<void()> frame;
    std::vector<Found> found;
};
