#pragma once
#include <QString>

namespace services {

struct Notification {
    static constexpr char AndroidAppIconLarge[] = "main";

    int id = 0; // scheduling it again replaces the earlier one
    QString Title, SubTitle, Text;
    QString AndroidGroupId, AndroidIconSmall, AndroidIconLarge, IOSThreadId;
    int TimeoutSeconds = 0; // from its scheduling
    bool ShowInForeground = true;
    int AppBadgeCount = 0;

    Notification Copy() const { return Notification(*this).SetAppBadgeCount(0); }
    Notification& SetTimeout(int seconds) { return TimeoutSeconds = seconds, *this; }
    Notification& SetAppBadgeCount(int count) { return AppBadgeCount = count, *this; }
    QString ToString() const { return "[\"" + Title + "\", \"" + Text + "\"]"; }
};
}
