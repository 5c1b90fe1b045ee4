/*
 * Turns a description of something on the screen into real mouse, key, touch and input-method
 * events for the window. A lookup walks the visible items below the content item and narrows them
 * step by step; what it finds is pressed, typed into, dragged or read. A press first lays the page
 * out, scrolls the item into view and takes its middle in window points. The mouse finger and the
 * touches are remembered between calls, so a press has to come before the move or release that
 * belongs to it.
 */
#include "tests/support/user.h"
#include <QDir>
#include <QFileInfo>
#include <QInputMethodEvent>
#include <QQuickItemGrabResult>
#include <QQuickWindow>
#include <QRegularExpression>
#include <QTest>
#include <memory>
#include "engine/canvas/items/scroll_view_item.h"
#include "engine/device/device.h"
#include "tests/support/patience.h"

namespace {
// What is visible in and below an item, from the back to the front.
void collectVisible(QQuickItem& item, std::vector<QQuickItem*>& to) {
    // A hidden or fully transparent item takes its whole subtree with it.
    if (!item.isVisible() || item.opacity() == 0) return;
    to.push_back(&item);
    for (auto* child : item.childItems()) collectVisible(*child, to);
}

std::vector<QQuickItem*> visibleIn(QQuickItem& item) {
    std::vector<QQuickItem*> all;
    collectVisible(item, all);
    return all;
}

QString shownText(const QQuickItem& item) {
    // What the field displays, not what it holds: with a password echo these differ.
    if (item.inherits("QQuickTextInput")) return item.property("displayText").toString();
    if (!item.inherits("QQuickText") && !item.inherits("QQuickTextEdit")) return {};
    auto text = item.property("text").toString();
    static const QRegularExpression tag("<[^>]*>");
    bool plain = item.property("textFormat").toInt() == Qt::PlainText;
    // Line breaks go first, or they would vanish with the tags. The ampersand comes last, or text
    // that spells out another entity would be decoded twice.
    return plain ? text : text.replace("<br>", "\n").remove(tag).replace("&lt;", "<").replace("&gt;", ">").replace("&amp;", "&");
}
}

QQuickItem* User::Find(const QString& what) const {
    static const QRegularExpression numbered("^(.+)#(\\d+)$");
    auto* at = window.contentItem();
    // Each step searches in and below the item the last one found. An empty path gives the content
    // item itself.
    for (auto& step : what.split(" > ", Qt::SkipEmptyParts)) {
        auto match = numbered.match(step);
        auto name = match.hasMatch() ? match.captured(1) : step;
        auto found = visibleIn(*at);
        std::erase_if(found, [&](auto* item) { return item->objectName() != name && shownText(*item) != name; });
        // Matches run from back to front, so without a number the last counts. With no match,
        // size() - 1 wraps to the largest value and the next line returns null, as for a number
        // too high: "option#2" needs three matches.
        std::size_t index = match.hasMatch() ? match.captured(2).toUInt() : found.size() - 1;
        if (index >= found.size()) return nullptr;
        at = found[index];
    }
    return at;
}

QQuickItem& User::Get(const QString& what) const {
    if (auto* item = Find(what)) return *item;
    // Texts() comes back into Get with an empty path, which Find answers with the content item, so
    // this does not recurse further.
    throw std::runtime_error(QString("\"%1\" is not to be seen among: %2").arg(what, Texts().join(" | ")).toStdString());
}

QStringList User::Texts(const QString& within) const {
    QStringList texts;
    for (auto* item : visibleIn(Get(within)))
        if (auto text = shownText(*item); !text.isEmpty()) texts += text;
    return texts;
}

bool User::HasInSight(const QString& what) const {
    const auto* item = Find(what);
    if (!item) return false;
    const auto place = item->mapRectToScene(item->boundingRect());
    if (!QRectF(QPointF(), window.size()).contains(place)) return false;
    for (auto* above = item->parentItem(); above; above = above->parentItem())
        if (qobject_cast<ScrollViewItem*>(above) && !above->mapRectToScene(above->boundingRect()).contains(place)) return false;
    return true;
}

QPoint User::Reach(QQuickItem& item) {
    // Brings positions up to date. A top of the stage that is not a Panel throws std::bad_cast
    // here.
    dynamic_cast<Panel&>(*Stage::Now().Top()).LayOut();
    // From the innermost scroll view outwards, so nested ones are all moved. Vertical ones pass a
    // quarter of their height, at most 300: a height of 800 gives 200, one of 2000 gives 300.
    for (auto* above = item.parentItem(); above; above = above->parentItem())
        if (auto* scroll = qobject_cast<ScrollViewItem*>(above))
            scroll->reveal(&item, scroll->IsHorizontal() ? 0 : std::min(300., scroll->height() / 4));
    // Read after the scrolling, which moves the item.
    auto point = item.mapToScene(item.boundingRect().center()).toPoint();
    if (!QRect(QPoint(), window.size()).contains(point))
        throw std::runtime_error(("\"" + item.objectName() + shownText(item) + "\" lies outside the window").toStdString());
    return point;
}

void User::Press(const QString& what) { QTest::mouseClick(&window, Qt::LeftButton, {}, Reach(Get(what))); }

void User::Type(const QString& field, const QString& text) {
    Press(field);
    // Selects what the field holds, so the first letter replaces it. With no letters to come,
    // Delete has to clear it.
    QTest::keyClick(&window, Qt::Key_A, Qt::ControlModifier);
    if (text.isEmpty()) Key(Qt::Key_Delete);
    // Goes by code points, so that a letter made of two UTF-16 halves arrives as one key event.
    for (char32_t letter : text.toUcs4())
        QTest::sendKeyEvent(QTest::Click, &window, Qt::Key_unknown, QString::fromUcs4(&letter, 1), Qt::NoModifier);
}

void User::Compose(const QString& text) {
    // The field must have the keys already: the editor is taken once and stays the receiver when
    // the focus moves on.
    auto* editor = window.focusObject();
    const auto send = [editor](const QString& open, const QString& finished) {
        QInputMethodEvent event(open, {});
        event.setCommitString(finished);
        QCoreApplication::sendEvent(editor, &event);
    };
    send(text, {});
    // Shared, because the handler has to cut a connection that exists only after the handler is
    // made.
    auto handOver = std::make_shared<QMetaObject::Connection>();
    *handOver = QObject::connect(&window, &QWindow::focusObjectChanged, editor, [=] {
        send({}, text);
        QObject::disconnect(*handOver); // only now, as real ones forget it: a field that takes the keys back gets it again
    });
}

void User::Drag(const QString& what, QPoint by) {
    // The difference of two mapped points drops the item's place and keeps its scale and rotation.
    auto way = Get(what).mapToScene(by) - Get(what).mapToScene({});
    FingerDown(what);
    // A copy, since FingerTo overwrites `finger`. Steps are reckoned from it, so rounding does not
    // add up: 33 points go 3, 7, 10 and so on to 33.
    const auto from = finger;
    constexpr int steps = 10;
    for (int step = 1; step <= steps; ++step) FingerTo(from + (way * step / steps).toPoint());
    FingerUp();
}

QPoint User::PointOf(const QString& what, std::optional<QPoint> at) const {
    auto& item = Get(what);
    return item.mapToScene(at ? QPointF(*at) : item.boundingRect().center()).toPoint();
}

void User::FingerDown(const QString& what, std::optional<QPoint> at) {
    finger = at ? PointOf(what, at) : Reach(Get(what));
    QTest::mousePress(&window, Qt::LeftButton, {}, finger);
}

void User::FingerTo(QPoint point) { QTest::mouseMove(&window, finger = point); }

void User::FingerUp() { QTest::mouseRelease(&window, Qt::LeftButton, {}, finger); }

void User::Key(Qt::Key key) { QTest::keyClick(&window, key); }

void User::KeyDown(Qt::Key key) { QTest::keyPress(&window, key); }

void User::KeyUp(Qt::Key key) { QTest::keyRelease(&window, key); }

void User::TouchDown(int number, QPoint point) {
    touches[number] = point;
    SendTouches(number, Qt::TouchPointPressed);
}

void User::TouchTo(int number, QPoint point) {
    touches.at(number) = point;
    SendTouches(number, Qt::TouchPointMoved);
}

void User::TouchUp(int number) {
    // Sent before the erase, because SendTouches walks the map and could not release a finger gone
    // from it.
    SendTouches(number, Qt::TouchPointReleased);
    touches.erase(number);
}

void User::SendTouches(int changed, Qt::TouchPointState state) {
    static auto* const screen = [] {
        qputenv("QML_NO_TOUCH_COMPRESSION", "1"); // or Qt keeps moves back until it draws
        return QTest::createTouchDevice();
    }();
    // The sequence sends itself as it goes out of scope. Fingers that did not change go along at
    // their old points, so they stay down.
    auto event = QTest::touchEvent(&window, screen);
    for (const auto& [number, point] : touches) {
        if (number == changed && state == Qt::TouchPointPressed)
            event.press(number, point);
        else if (number == changed && state == Qt::TouchPointReleased)
            event.release(number, point);
        else
            event.move(number, point);
    }
}

void User::Picture(const QString& name) {
    QFileInfo file(QString(QUORVIA_PICTURES "/%1.png").arg(name));
    QDir().mkpath(file.path());
    // Drawn at a pixel a unit and scaled down: at any other scale the software renderer leaves jags and seams.
    auto grab = window.contentItem()->grabToImage(Device::Now().Profile().CanvasSize().toSize());
    // The grab is finished by later rendering, so events have to run until its image is there.
    if (!grab || !QTest::qWaitFor([&] { return !grab->image().isNull(); }, patienceMs))
        throw std::runtime_error("the window gives no picture");
    auto picture = grab->image();
    if (!qEnvironmentVariableIsSet("QUORVIA_FULL_PICTURES"))
        picture = picture.scaled(window.size() * 1.5, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    if (!picture.save(file.filePath(), nullptr, 80)) throw std::runtime_error("cannot write " + file.filePath().toStdString());
}
