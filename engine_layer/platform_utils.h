#pragma once
#include <QString>
#include <optional>

class SceneNode;

enum class PathAttribute {
    Automatic = 0,
    Internal = 1,
    External = 2,
    Persistent = 4,
    Cached = 8,
    Absolute = 16,
    Canonical = 32,
    Default = 64
};
constexpr PathAttribute operator|(PathAttribute a, PathAttribute b) { return PathAttribute(int(a) | int(b)); }

struct PathUtil {
    // A folder that exists. All lie in the data folder, which is the internal, persistent one; each path is canonical.
    static QString GetPath(PathAttribute pathAttribute);
    static QString GetPersistentDataPath();
};

struct Clipboard {
    static void CopyToClipboard(const QString& text);
    static void Paste(const QString& text) { CopyToClipboard(text); } // onto the clipboard
};

struct URLUtil {
    static QString Escape(const QString& text);
    static void Open(const QString& url); // web, mail and store links; any other is refused with a warning
};

struct EmailUtil {
    static void MailTo(const QString& address, const QString& subject, const std::optional<QString>& body = {});
};

struct SceneObjectUtil {
    static SceneNode* GetFirstActiveChild(const SceneNode& node); // by the child's own flag
};
