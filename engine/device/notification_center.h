#pragma once
#include <QDateTime>
#include <map>
#include <optional>
#include "engine/device/device_profile.h"
#include "framework/core/listeners.h"

struct NotificationChannel {
    enum class Importance { Low, Default, High };
    QString id, name, description;
    Importance importance = Importance::Default;
    bool bypassesDoNotDisturb = false, showsBadge = false, usesLight = false, vibrates = false, isPublicOnLockScreen = false;
};

struct SystemNotification {
    int id = 0;
    QString channel, title, text;
    int number = 0; // on the app's badge
    QString group, smallIcon, largeIcon;
    QDateTime fireTime, staleFrom; // the second only if it may become untrue
};

// The system's notifications: whether the app may post them, those that wait for their time, and those that are shown.
// Both outlive the app: the lists in the data folder's "notifications.json", the permission as a word in "notifications-permission".
class NotificationCenter {
public:
    struct Lists {
        std::vector<SystemNotification> waiting, shown; // each by its time
    };

    NotificationCenter();
    NotificationCenter(const NotificationCenter&) = delete;
    ~NotificationCenter();
    static NotificationCenter& Now() { return *current; }
    static Lists ReadLists(const QString& dataFolder);
    static void WritePermission(const QString& dataFolder, PermissionStatus status); // as the system's settings do

    void Initialize();             // takes up what the last run has left
    PermissionStatus Permission(); // as the system's settings have it now
    // Pending until the prompt is answered. Who has allowed it, or denied it for good, is not asked.
    void RequestPermission();
    Signal<> OnPrompt;                                         // for whoever draws the system's dialogue
    void AnswerPrompt(std::optional<PermissionStatus> answer); // nothing: it was dismissed

    void RegisterChannel(const NotificationChannel& channel);
    // Takes the place of one with the same id. It is shown only if its channel is registered and the permission holds at its time.
    void Send(const SystemNotification& notification);
    void CancelScheduled(int id);
    void CancelAllScheduled();
    void CancelAllDisplayed();
    const std::vector<SystemNotification>& Waiting() const { return lists.waiting; }
    const std::vector<SystemNotification>& Shown() const { return lists.shown; }
    Signal<SystemNotification> OnShown;
    Signal<> OnShownRemoved;

    // What names this installation to a push service; nothing while the device is offline. Answers in a later frame.
    void RequestMessagingToken(const Callback<std::optional<QString>>& onAnswer);

private:
    void Update();
    void Save();
    static inline NotificationCenter* current = nullptr;
    std::shared_ptr<Object> life = Make<Object>();
    std::map<QString, NotificationChannel> channels;
    Lists lists;
    std::optional<PermissionStatus> beforePrompt;
    bool isChanged = false;
};
