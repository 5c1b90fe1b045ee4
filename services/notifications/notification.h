/*
 * Describes one notification as plain data for both platforms. The setters change the object and
 * return it, so calls can be chained, as in SetTitle(title).SetTimeout(60). They return a
 * reference: the result of a chain that starts on a temporary has to be taken by value.
 */
#pragma once
#include <QString>

namespace services {

struct Notification {
    static constexpr char AndroidAppIconLarge[] = "main";

    int id = 0; // scheduling it again replaces the earlier one
    QString Title, SubTitle, Text;
    QString AndroidGroupId, AndroidIconSmall, AndroidIconLarge, IOSThreadId;
    int TimeoutSeconds = 0; // from its scheduling
    int ValidSeconds = 0;   // from its coming, if it may become untrue: a device that slept meanwhile leaves it out
    bool ShowInForeground = true;
    int AppBadgeCount = 0;

    // The copy keeps the id, so scheduling both replaces the first unless one gets another id. The
    // returned value is copied from the temporary before that is destroyed.
    Notification Copy() const { return Notification(*this).SetAppBadgeCount(0); }
    Notification& SetTitle(const QString& title) { return Title = title, *this; }
    Notification& SetSubTitle(const QString& subTitle) { return SubTitle = subTitle, *this; }
    Notification& SetText(const QString& text) { return Text = text, *this; }
    Notification& SetIconSmall(const QString& name) { return AndroidIconSmall = name, *this; }
    Notification& SetIconLarge(const QString& name) { return AndroidIconLarge = name, *this; }
    Notification& SetIOSThreadId(const QString& thread) { return IOSThreadId = thread, *this; }
    Notification& SetAndroidGroupId(const QString& group) { return AndroidGroupId = group, *this; }
    Notification& SetShowInForeground(bool show) { return ShowInForeground = show, *this; }
    Notification& SetTimeout(int seconds) { return TimeoutSeconds = seconds, *this; }
    Notification& SetValid(int seconds) { return ValidSeconds = seconds, *this; }
    Notification& SetAppBadgeCount(int count) { return AppBadgeCount = count, *this; }
    QString ToString() const { return "[\"" + Title + "\", \"" + Text + "\"]"; }
};
}
