#pragma once
#include <QJsonObject>
#include <QSet>
#include <random>
#include "tests/support/journey.h"

// Does at random what a user can do, on any screen, and prefers what it has not tried yet. It waits for nothing, so it also
// presses while screens slide and requests travel. The same seed does the same again; only a film runs by the clock on the
// wall. When the test has failed, it prints what it did last.
class Monkey {
public:
    struct Touchable {
        QString name, text, kind; // see touchables.h
        int index = 0;
        bool IsCalled(const QString& what) const;
    };

    Monkey(Journey& j, int seed);
    ~Monkey();

    // After each start of the app: from here on its frames wait for the server, and its luck follows the seed.
    void TakeOver();

    void LetLoose(int count); // for so many actions, most of them where it is now
    void Act();               // one of the next three, and a few frames
    void Touch();             // presses, drags or types
    void PressKey();          // back, Enter, Tab, the keys to walk with
    void Disturb();           // turns the device, loses the network, lets time jump, leaves the app
    void Calm();              // ends all that Disturb has begun
    bool mayRestart = true;

    bool CanTouch(const QString& what);
    // For ways that are known, from wherever it has got to. These wait a while, and say whether it came.
    bool TryToPress(const QString& what);
    bool TryToType(const QString& field, const QString& text);
    // Tries the `exits` first, then the back key, then all else, until `goal` can be pressed. Throws when nothing leads there.
    void FindTheWayTo(const QString& goal, const QStringList& exits);

    const std::vector<Touchable>& Look(); // at what can be touched now; throws after an error that the app did not catch
    QSet<QString> seen;                   // the names of screens and popups

private:
    int Below(int limit) { return int(random() % unsigned(limit)); }
    template <class List> auto OneOf(const List& list) { return list[Below(int(std::size(list)))]; }
    QJsonArray AnyPoint();
    const Touchable& Choose();
    QString TextFor(const Touchable& field);
    const Touchable* Find(const QString& what) const;
    const Touchable* Await(const QString& what);
    void Gesture(const QString& gesture, const Touchable& touched, QJsonObject how = {});
    void Key(Qt::Key key);
    void LiftFinger();
    void Restart();
    void Rest(); // until nothing moves or travels, or for three seconds
    void SetTrouble(const QString& what, QStringList backend::Switches::*trouble = nullptr);
    void Note(const QString& action);

    Journey& journey;
    const int seed;
    std::mt19937 random;
    QStringList shown, home, lastPlace, actions;
    int awayFor = 0; // touches in one place that is not home
    std::vector<Touchable> touchables;
    QMap<QString, int> tries;
    int troubleLeft = 0; // actions until the network is back
    bool isFingerDown = false;
};
