/*
 * Gives application code short calls for storage paths, the clipboard, links, mail and scene
 * nodes. Mail goes out as a link through URLUtil::Open, so both share its warning when the device
 * refuses.
 */
#include "engine_layer/platform_utils.h"
#include <QDir>
#include <QUrl>
#include "engine/device/device.h"
#include "engine/files/storage.h"
#include "engine/scene/scene_node.h"
#include "engine_layer/android.h"
#include "engine_layer/logger.h"

QString PathUtil::GetPath(PathAttribute pathAttribute) {
    using enum PathAttribute;
    // True when every flag in both is set, since adding them then changes nothing.
    auto has = [&](PathAttribute both) { return (pathAttribute | both) == pathAttribute; };
    auto below = [](const char* name) {
        auto path = Storage::DataPath(name);
        // Makes the folder on request, so that the caller can write there at once.
        QDir().mkpath(path);
        return path;
    };
    // Pairs are tried in order and the first match wins; further flags such as Canonical do not
    // affect the result.
    if (pathAttribute == Automatic || has(Internal | Persistent)) return Storage::DataFolder();
    if (has(Internal | Cached)) return below("Temporary");
    if (has(External | Persistent)) return below("External/Files");
    if (has(External | Cached)) return below("External/Temporary");
    // Reached when the flags hold no full pair of place and kind.
    throw std::out_of_range("pathAttribute");
}

QString PathUtil::GetPersistentDataPath() {
    return GetPath(PathAttribute::Internal | PathAttribute::Persistent | PathAttribute::Canonical);
}

void Clipboard::CopyToClipboard(const QString& text) { Device::Now().SetClipboardText(text); }

// Percent-encoding leaves only ASCII, so Latin-1 loses nothing: "a b&c" becomes "a%20b%26c".
QString URLUtil::Escape(const QString& text) { return QString::fromLatin1(QUrl::toPercentEncoding(text)); }

void URLUtil::Open(const QString& url) {
    if (!Device::Now().OpenUrl(url)) LogProvider::GetLog<URLUtil>(LogLevel::Warning).Warn("Not a web, mail or store link: {0}", url);
}

void EmailUtil::MailTo(const QString& address, const QString& subject, const std::optional<QString>& body) {
    // The "@" of the address stays readable, while an "&" in the subject is escaped and cannot
    // begin another field.
    auto link = Format("mailto:{0}?subject={1}", QString::fromLatin1(QUrl::toPercentEncoding(address, "@")), URLUtil::Escape(subject));
    // A body that is present but empty still adds its field.
    URLUtil::Open(body ? link + "&body=" + URLUtil::Escape(*body) : link);
}

SceneNode* SceneObjectUtil::GetFirstActiveChild(const SceneNode& node) {
    // Looks at direct children only, in their order, and gives null when none is active.
    for (auto* child : node.Children())
        if (child->IsActiveSelf()) return child;
    return nullptr;
}

int AndroidUtils::GetCurrentAndroidAPIVersion() { return Device::Now().Profile().apiLevel; }
