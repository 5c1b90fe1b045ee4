/*
 * Holds the device's profile and keeps its picture, size and way of being held in agreement. After
 * construction the profile is replaced in Change alone, which edits a copy, lets TurnScreen settle
 * the picture and announces only a real difference; Resize and AllowOrientations both go through
 * it. The rest keeps an id in the data folder and hands links and clipboard text to the system.
 */
#include "engine/device/device.h"
#include <QClipboard>
#include <QDesktopServices>
#include <QGuiApplication>
#include <QUrl>
#include <QUuid>
#include "engine/files/storage.h"
#include "engine/scene/stage.h"

namespace {
// In the order in which a picture that must turn tries them.
constexpr std::pair<DeviceOrientation, DeviceScreenOrientation> screenTurns[] = {
    {DeviceOrientation::Portrait, DeviceScreenOrientation::Portrait},
    {DeviceOrientation::LandscapeLeft, DeviceScreenOrientation::LandscapeLeft},
    {DeviceOrientation::LandscapeRight, DeviceScreenOrientation::LandscapeRight},
    {DeviceOrientation::PortraitUpsideDown, DeviceScreenOrientation::PortraitUpsideDown}};

// Prefers the turn that matches how the device is held, then the present one, then the first
// allowed in the table. With both landscapes allowed (8 | 16 = 24), a device held Portrait keeps
// LandscapeRight if it has it, and gets LandscapeLeft if it was upright. An empty set changes
// nothing.
DeviceScreenOrientation screenTurnFor(const DeviceProfile& profile, DeviceScreenOrientation allowed) {
    auto isAllowed = [&](DeviceScreenOrientation turn) { return (int(allowed) & int(turn)) != 0; };
    for (auto [held, turn] : screenTurns)
        if (held == profile.orientation && isAllowed(turn)) return turn;
    if (isAllowed(profile.screenOrientation)) return profile.screenOrientation;
    for (auto [held, turn] : screenTurns)
        if (isAllowed(turn)) return turn;
    return profile.screenOrientation;
}

bool isWide(QSize size) { return size.width() > size.height(); }
}

Device::Device(DeviceProfile p) : profile(std::move(p)), allowed() {
    current = this;
    for (auto [held, turn] : screenTurns) allowed = allowed | turn;
    TurnScreen(profile);
    urlOpener = [](const QUrl& url) { QDesktopServices::openUrl(url); };
}

Device::~Device() { current = nullptr; }

void Device::TurnScreen(DeviceProfile& next) const {
    next.screenOrientation = screenTurnFor(next, allowed);
    if (!ownShape && next.IsLandscape() != isWide(next.size)) next.size.transpose();
}

void Device::Change(const std::function<void(DeviceProfile&)>& change) {
    auto next = profile;
    change(next);
    next.size = next.size.expandedTo({1, 1});
    TurnScreen(next);
    if (next == profile) return;
    profile = std::move(next);
    OnChanged.Announce("device");
}

void Device::Resize(QSize size) {
    if (size == profile.size) return;
    auto orientation = profile.orientation;
    if (ownShape && (size == ownShape->size || size == ownShape->size.transposed())) {
        // Clearing the shape lets TurnScreen turn the size again: back at 812 by 375 while the
        // picture is upright, the window ends at 375 by 812.
        orientation = std::exchange(ownShape, {})->orientation;
    } else {
        // Kept from the first foreign size on; a second one must not replace the device's own
        // shape.
        if (!ownShape) ownShape = {profile.size, profile.orientation};
        if (isWide(size) != isWide(profile.size))
            orientation = isWide(size) ? DeviceOrientation::LandscapeLeft : DeviceOrientation::Portrait;
    }
    Change([&](DeviceProfile& p) {
        p.size = size;
        p.orientation = orientation;
    });
}

void Device::AllowOrientations(DeviceScreenOrientation set) {
    allowed = set;
    // An empty change is enough to have TurnScreen apply the new set.
    Change([](DeviceProfile&) {});
}

QString Device::Id() const {
    auto path = Storage::DataPath("device-id");
    auto id = Storage::Read(path).value_or("");
    // fromHex skips what is not a hex digit, so only 32 lower-case digits come back unchanged.
    if (id.size() != 32 || QByteArray::fromHex(id).toHex() != id) { // none yet, or a damaged one
        id = QUuid::createUuid().toByteArray(QUuid::Id128);
        Stage::Guard("device id", [&] { Storage::Write(path, id); });
    }
    return QString::fromLatin1(id);
}

bool Device::OpenUrl(const QString& text) {
    static const QStringList schemes{"http", "https", "mailto", "market", "itms-apps"};
    QUrl url(text);
    if (!url.isValid() || !schemes.contains(url.scheme())) return false;
    urlOpener(url);
    return true;
}

QString Device::ClipboardText() const { return QGuiApplication::clipboard()->text(); }

void Device::SetClipboardText(const QString& text) { QGuiApplication::clipboard()->setText(text); }
