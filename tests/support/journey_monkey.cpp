/*
 * Drives the app with random touches, keys and disturbances, and can then lead it back to a wanted
 * place by a search. Act draws what to do next; Touch looks at the screen, lets Choose weigh what
 * it found, and sends the result through Gesture. Look must come before a gesture, because things
 * are addressed by their index in its latest list, and it is also where errors of the app turn
 * into exceptions. Actions are noted, and the last ones are printed when a test fails.
 * FindTheWayTo first calms what was disturbed, and then tries the cheapest way on in each place.
 */
#include "tests/support/journey_monkey.h"
#include <QJsonArray>
#include <QJsonDocument>
#include <QKeySequence>
#include <QRegularExpression>

namespace journey_monkey {
constexpr int frameRate = 10;

// Typed where a field does not get what it asks for. Among them are nothing at all, a number too
// large for 64 bits, markup, placeholders of format strings, joined emoji, right-to-left script,
// line breaks and very long texts.
const QStringList oddTexts{"",
                           " ",
                           "0",
                           "7",
                           "42",
                           "-1",
                           "1969",
                           "1e99",
                           "99999999999999999999",
                           "apple",
                           "Two words",
                           "<b>bold</b><img src='none.png'><a href='file:///'>a",
                           "&amp;<",
                           "{0} {9} %1 %s %n",
                           "\"'\\ ../../x",
                           "👩‍👩‍👧🧠🇩🇪",
                           "שלום مرحبا 記憶 e\u0301\u0301",
                           "one\ntwo\tthree",
                           QString(1500, u'W'),
                           QString("many words ").repeated(200)};

bool isOneOf(const Monkey::Touchable& touchable, const QStringList& names) {
    return std::ranges::any_of(names, [&](const QString& name) { return touchable.IsCalled(name); });
}

// Choose makes these more likely the longer one place lasts. "back" is also among those that lead
// away, so it starts out unlikely and grows.
bool leadsBack(const Monkey::Touchable& touchable) { return isOneOf(touchable, {"back", "resume", "close", "closeButton"}); }

bool leadsAway(const Monkey::Touchable& touchable) {
    return touchable.name.contains("BottomPanel") || isOneOf(touchable, {"back", "menu", "exit", "buttonLogOut", "buttonDeleteAccount"});
}

// Things with the same name and kind count as one, both for their number and for how often they
// were tried.
QString keyOf(const Monkey::Touchable& touchable) { return touchable.name + ' ' + touchable.kind; }
}

// The last part must be the thing's own name or one of its texts, which are split at "|"; the
// parts before it may stand anywhere in its path. "Popup > OK" thus fits the name "Popup > panel >
// yes" with the text "OK|Fine".
bool Monkey::Touchable::IsCalled(const QString& what) const {
    const auto steps = what.split(" > "), own = name.split(" > ");
    return (steps.last() == own.last() || text.split('|').contains(steps.last())) &&
           std::all_of(steps.begin(), steps.end() - 1, [&](const QString& step) { return own.contains(step); });
}

// The seed starts the random engine here and is also given to the app in TakeOver, so both sides
// of a run depend on it.
Monkey::Monkey(Journey& j, int s) : journey(j), seed(s), random(unsigned(s)) {}

Monkey::~Monkey() {
    // An exception on its way out is not yet a recorded failure when this runs, so both are asked
    // for.
    if (!testing::Test::HasFailure() && !std::uncaught_exceptions()) return;
    // The start is held at 0 for short runs: 100 actions print from the 61st on, 12 print in full.
    const auto last = actions.mid(std::max(qsizetype(0), actions.size() - 40));
    std::cerr << "The last actions of seed " << seed << ":\n" << last.join('\n').toStdString() << std::endl;
}

void Monkey::Note(const QString& action) {
    // The place is the one of the last Look, so it tells where the action was begun, not where it
    // led.
    actions << QString("%1. [%2] %3").arg(actions.size() + 1).arg(shown.join(", "), action.left(200));
    if (qEnvironmentVariableIsSet("QUORVIA_MONKEY_TALKS")) std::cerr << actions.last().toStdString() << std::endl;
}

// These settings belong to the running app, so they are made again after each restart.
void Monkey::TakeOver() {
    journey.Ask("lockstep", {}, seed);
    journey.Ask("latency", {}, 0.15);
    journey.SetFrameRate(journey_monkey::frameRate);
}

const std::vector<Monkey::Touchable>& Monkey::Look() {
    const auto view = journey.Ask("touchables");
    // Comes first, so that an error ends the run right after the action that caused it.
    if (const auto errors = journey.TakeErrors(); !errors.isEmpty()) throw std::runtime_error(errors.join('\n').toStdString());
    shown = view["shown"].toVariant().toStringList();
    seen += QSet(shown.begin(), shown.end());
    // The old list goes, and with it any pointer or reference that Find or Choose gave out.
    touchables.clear();
    for (const QJsonValue one : view["touchables"].toArray())
        touchables.push_back({one["name"].toString(), one["text"].toString(), one["kind"].toString(), int(touchables.size())});
    return touchables;
}

void Monkey::LetLoose(int count) {
    Rest();
    Look();
    // Home is whatever is shown once the app has come to rest; Touch does not grow tired of it.
    home = shown;
    while (count-- > 0) Act();
}

void Monkey::Act() {
    // Counted down before the action, so a count of 2 leaves one action in the trouble and ends it
    // ahead of the next.
    if (troubleLeft > 0 && --troubleLeft == 0) SetTrouble("the network is back");
    // Of a hundred actions about 80 are touches, 9 are keys and 11 are disturbances.
    const int chance = Below(100);
    if (chance < 80)
        Touch();
    else if (chance < 89)
        PressKey();
    else
        Disturb();
    constexpr int pauses[] = {0, 0, 1, 1, 2, 3, 4, 6, 9};
    journey.Frames(OneOf(pauses));
}

// Those of one name share their chance, so that a long list does not outweigh all else. It leaves a place reluctantly, and
// tires of any but the one where it was let loose.
const Monkey::Touchable& Monkey::Choose() {
    using namespace journey_monkey;
    QMap<QString, int> namesakes;
    for (const auto& touchable : touchables) ++namesakes[keyOf(touchable)];
    std::vector<double> weights;
    for (const auto& touchable : touchables) {
        const double alike = namesakes[keyOf(touchable)], tried = tries[keyOf(touchable)];
        const double appeal = leadsAway(touchable) || touchable.kind == "ground" ? 0.15 : touchable.kind == "scroll" ? 0.3 : 1;
        // Four untried buttons of one name weigh 1 / 2 = 0.5 each, so 2 together instead of 4.
        // After four tries among them each is divided by 1 + 2 * 4 / 4 = 3. The divisor ends at 6,
        // so nothing becomes impossible.
        const double weight = appeal / std::sqrt(alike) / std::min(1 + 2 * tried / alike, 6.);
        // Grows with the square of the turns spent in one place: after 10 it adds 5, far more than
        // the 1 that an ordinary thing weighs at most.
        weights.push_back(weight + (leadsBack(touchable) ? awayFor * awayFor / 20. : 0));
    }
    // There must be something to touch, which Touch makes sure of before it calls this.
    const auto& chosen = touchables[std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(random)];
    ++tries[keyOf(chosen)];
    return chosen;
}

// Both parts lie between 0.02 and 0.97, short of the edges.
QJsonArray Monkey::AnyPoint() { return {0.02 + Below(96) / 100., 0.02 + Below(96) / 100.}; }

// Forms lead on only with what they ask for.
QString Monkey::TextFor(const Touchable& field) {
    const auto own = field.name.section(" > ", -1);
    // Three times in four the field gets something of the right form, or else one of the odd
    // texts.
    if (own.contains("email", Qt::CaseInsensitive) && Below(4)) return Below(2) ? "tester@quorvia.example" : "ada@example.org";
    if (own.contains("password", Qt::CaseInsensitive) && Below(4)) return "analytical";
    return OneOf(journey_monkey::oddTexts);
}

void Monkey::Touch() {
    // A drag may have left the finger down, and a new gesture needs it up.
    LiftFinger();
    // Where there is only a cover, it mostly waits for what comes.
    const auto isGround = [](const Touchable& touchable) { return touchable.kind == "ground"; };
    // Look runs in the condition, so the list is fresh even when there is no wait. An empty list
    // counts as a cover too, and is waited for in the same way, up to six times.
    for (int waited = 0; std::ranges::all_of(Look(), isGround) && waited < 6 && Below(8); ++waited) journey.Frames(2);
    if (touchables.empty()) return;
    // Counts the turns in a row in one place away from home, and starts again at 0 when the place
    // changes.
    awayFor = shown != home && shown == lastPlace ? awayFor + 1 : 0;
    lastPlace = shown;
    const auto& chosen = Choose();
    // One time in eight a field is pressed or dragged like anything else.
    if (chosen.kind == "field" && Below(8)) {
        Gesture("type", chosen, {{"text", TextFor(chosen)}});
        if (Below(4) == 0) Key(Qt::Key_Return);
        return;
    }
    QJsonObject how;
    if (chosen.kind != "button" && chosen.kind != "field") how["at"] = AnyPoint();
    // Drags are 90 in 100 for things that scroll, 8 for buttons and 40 for the rest.
    if (Below(100) >= (chosen.kind == "scroll" ? 90 : chosen.kind == "button" ? 8 : 40)) {
        Gesture("press", chosen, how);
        if (Below(10)) return;
        journey.Frames(Below(2));
        // Goes to the same index without a new look, so it may meet a screen that the first press
        // has already changed.
        return Gesture("press", chosen, how); // the impatient press twice
    }
    how["hold"] = Below(2) * 3;
    if (Below(2))
        how["onto"] = OneOf(touchables).index;
    else
        how["to"] = AnyPoint();
    // The flag keeps the finger down beyond this call; the next Touch or Calm lifts it.
    how["stays"] = isFingerDown = Below(6) == 0; // for what the device does meanwhile
    Gesture("drag", chosen, how);
    if (isFingerDown) Below(2) ? PressKey() : Disturb();
}

void Monkey::Gesture(const QString& gesture, const Touchable& touched, QJsonObject how) {
    const QString details = how.isEmpty() ? QByteArray() : QJsonDocument(how).toJson(QJsonDocument::Compact);
    // All four go in with one call, so that a "%1" inside a text on the screen is not taken for a
    // placeholder.
    Note(QString("%1 %2 \"%3\" %4").arg(gesture, touched.name, touched.text, details));
    // Added after the note, which is about the name and not the index.
    how["index"] = touched.index;
    journey.Ask("gesture", gesture, how);
}

void Monkey::LiftFinger() {
    // The flag is cleared along with the test, so lifting twice sends one gesture.
    if (std::exchange(isFingerDown, false)) journey.Ask("gesture", "lift");
}

void Monkey::Key(Qt::Key key) {
    Note("key " + QKeySequence(key).toString());
    journey.Ask("key", {}, int(key));
}

void Monkey::PressKey() {
    // What is listed more than once is drawn more often: Escape is three of the nine.
    constexpr Qt::Key keys[] = {Qt::Key_Escape, Qt::Key_Escape, Qt::Key_Escape, Qt::Key_Return,   Qt::Key_Return,
                                Qt::Key_Tab,    Qt::Key_Tab,    Qt::Key_Space,  Qt::Key_Backspace};
    constexpr Qt::Key held[] = {Qt::Key_Up, Qt::Key_Up, Qt::Key_Down, Qt::Key_Left, Qt::Key_Right};
    if (Below(4)) return Key(OneOf(keys));
    const auto key = OneOf(held);
    Note("hold " + QKeySequence(key).toString());
    journey.KeyDown(key);
    // Between 1 and 8 frames, so that a held key can have its effect before it is let go.
    journey.Frames(1 + Below(8));
    journey.KeyUp(key);
}

void Monkey::SetTrouble(const QString& what, QStringList backend::Switches::*trouble) {
    Note(what);
    auto switches = journey.server.CurrentSwitches();
    // Clears all three first, so one trouble replaces another rather than adding to it.
    switches.offline = switches.failing = switches.lostReplies = {};
    if (trouble) switches.*trouble = {"/"};
    journey.server.Set(switches);
    journey.SetOnline(true);
    // Act counts this down and ends the trouble; without a trouble there is nothing to count.
    troubleLeft = trouble ? 2 + Below(8) : 0;
}

void Monkey::Disturb() {
    using backend::Switches;
    // In seconds, from 2 up to 40 days, so that both short timers and changes of day are met.
    constexpr int jumps[] = {2, 7, 61, 700, 2 * 3600, 25 * 3600, 50 * 3600, 40 * 24 * 3600};
    const auto jump = [&] {
        const int seconds = OneOf(jumps);
        Note(QString("%1 s pass").arg(seconds));
        journey.Pass(std::chrono::seconds(seconds));
    };
    const int chance = Below(100);
    if (chance < 22) {
        constexpr DeviceOrientation ways[] = {DeviceOrientation::Portrait, DeviceOrientation::Portrait, DeviceOrientation::LandscapeLeft,
                                              DeviceOrientation::LandscapeRight};
        const int way = int(OneOf(ways));
        Note(QString("turn to %1").arg(way));
        journey.Ask("device", "orientation", way);
    } else if (chance < 32) {
        SetTrouble("no network");
        // Has to follow SetTrouble, which puts the journey online and the count at 0. The count is
        // then set by hand, so that the network comes back.
        journey.SetOnline(false);
        troubleLeft = 2 + Below(8);
    } else if (chance < 38) {
        SetTrouble("the server fails", &Switches::failing);
    } else if (chance < 44) {
        SetTrouble("replies get lost", &Switches::lostReplies);
    } else if (chance < 54) {
        constexpr double latencies[] = {0, 0.15, 0.15, 0.45, 1.2};
        const double latency = OneOf(latencies);
        Note(QString("answers take %1 s").arg(latency));
        journey.Ask("latency", {}, latency);
    } else if (chance < 68) {
        jump();
    } else if (chance < 72) {
        const QStringList zones{"UTC", "Pacific/Kiritimati", "America/Los_Angeles"};
        const auto zone = OneOf(zones);
        Note("the clock is set back an hour, in " + zone);
        // Time goes backwards here, and the zone may change with it.
        journey.SetClock(journey.Now().addSecs(-3600), zone);
    } else if (chance < 76) {
        const bool dark = Below(2);
        Note(dark ? "dark" : "light");
        journey.SetDarkMode(dark);
    } else if (chance < 80) {
        const int height = Below(2) * 600;
        Note(QString("a keyboard of %1").arg(height));
        journey.SetKeyboard(height);
    } else if (chance < 97 || !mayRestart) {
        Note("to the background");
        journey.SetPaused(true);
        // Either a long time passes while the app is away, or it comes back within a few frames.
        Below(2) ? jump() : journey.Frames(Below(4));
        journey.SetPaused(false);
    } else {
        Restart();
    }
}

void Monkey::Restart() {
    Note("quit, and start again");
    journey.Quit();
    // The finger went with the old run of the app, so there is nothing left to lift.
    isFingerDown = false;
    journey.Start();
    TakeOver();
}

// Ends the troubles of network, server, latency and keyboard. The clock, the orientation and the
// dark mode stay as they were left.
void Monkey::Calm() {
    LiftFinger();
    SetTrouble("all is calm");
    journey.Ask("latency", {}, 0.15);
    journey.SetKeyboard(0);
}

void Monkey::Rest() {
    journey.Frames(1);
    // Gives up after 15 waits of 2 frames, so a screen that keeps moving does not hold the run;
    // the caller goes on either way.
    for (int waited = 0; waited < 15 && !journey.Ask("is-at-rest").toBool(); ++waited) journey.Frames(2);
}

// Searches from the end, so the last of several matches is taken. The pointer holds until the next
// Look.
const Monkey::Touchable* Monkey::Find(const QString& what) const {
    const auto found =
        std::find_if(touchables.rbegin(), touchables.rend(), [&](const Touchable& touchable) { return touchable.IsCalled(what); });
    return found == touchables.rend() ? nullptr : &*found;
}

bool Monkey::CanTouch(const QString& what) {
    Look();
    return Find(what);
}

const Monkey::Touchable* Monkey::Await(const QString& what) {
    for (int waited = 0; waited < 8; ++waited) {
        Rest();
        Look();
        if (const auto* found = Find(what)) return found;
        // The waits grow from 0 to 14 frames, 56 in all over the eight looks, beside what Rest
        // takes.
        journey.Frames(waited * 2);
    }
    Note("no " + what);
    return nullptr;
}

bool Monkey::TryToPress(const QString& what) {
    const auto* found = Await(what);
    if (found) Gesture("press", *found);
    return found;
}

bool Monkey::TryToType(const QString& field, const QString& text) {
    const auto* found = Await(field);
    if (found) Gesture("type", *found, {{"text", text}});
    return found;
}

void Monkey::FindTheWayTo(const QString& goal, const QStringList& exits) {
    Calm();
    QMap<QString, int> tried; // each thing in each place
    for (int turn = 0, there = 0; turn < 400; ++turn) {
        Rest();
        if (journey.Sees("Restart the App")) Restart(); // a popup of the developers' menu, which has no other end
        Look();
        there = Find(goal) ? there + 1 : 0;
        // The goal has to be there in two looks in a row, so that one which only flashes by does
        // not count.
        if (there == 2) return;
        if (there) continue;
        // The pages of one screen are places of their own, but a counter that runs makes no new one.
        auto place = shown.join(' ');
        for (const auto& touchable : touchables) place += touchable.name + touchable.text;
        // With the digits gone, "3 of 10" and "4 of 10" are one place, and the index added to the
        // key below cannot run together with a number.
        place.remove(QRegularExpression("\\d"));
        // Each in turn, but an exit twice before anything else once.
        const Touchable* best = nullptr;
        // Where going back has not helped, as in a row of questions, it goes only forward for a while.
        const bool goesForward = turn % 100 >= 50;
        if (turn % 50 == 0) tried.clear();
        // The cost to beat. Going forward it is so high that the back key is left for when nothing
        // else can be chosen.
        double least = goesForward ? 100 : tried[place] * 0.5 + 0.4; // the back key
        for (const auto& touchable : touchables) {
            if (goesForward && touchable.IsCalled("back")) continue;
            const auto exit = std::ranges::find_if(exits, [&](const QString& what) { return touchable.IsCalled(what); });
            const double times = tried[place + QString::number(touchable.index)];
            // In a new place the first exit costs 0 and then 0.25, the back key 0.4, and the exit
            // 0.5 at its third try; an untried button costs 1 and other things 2. Exits named
            // earlier win by 0.005 a rank.
            const double cost = exit != exits.end() ? times * 0.25 + double(exit - exits.begin()) / 200
                                                    : times + (touchable.kind == "button" || touchable.kind == "field" ? 1 : 2);
            // Equal costs are settled by chance, so the search does not repeat one order in the
            // same place.
            if (cost > least || (cost == least && Below(2))) continue;
            least = cost;
            best = &touchable;
        }
        const int times = ++tried[best ? place + QString::number(best->index) : place];
        if (!best)
            Key(Qt::Key_Escape);
        else if (best->kind == "field")
            Gesture("type", *best, {{"text", times % 2 ? "Ada" : Journey::ada}});
        else
            Gesture("press", *best);
        // Some screens move on only with time, so two seconds pass on every tenth turn, and
        // whenever nothing can be touched.
        if (touchables.empty() || turn % 10 == 9) journey.Pass(std::chrono::seconds(2));
    }
    QStringList names;
    for (const auto& touchable : touchables) names << touchable.name;
    // The pictures are taken before the exception, while the screen where the search ended is
    // still up.
    journey.Pictures(QString("monkey/stuck-%1").arg(seed));
    throw std::runtime_error(QString("nothing leads to \"%1\"; to be seen: %2; to be touched: %3")
                                 .arg(goal, journey.Texts().join(" | ").left(1000), names.join(" | "))
                                 .toStdString());
}
