/*
 * Keeps two lists, the notifications that wait for their time and those that are shown, along with
 * the user's permission. Send and the cancelling methods alter the lists and mark them as changed.
 * At the end of a frame Update moves what is due from waiting to shown and announces it, and Save
 * queues changed lists for writing. Initialize reads them back from the present data folder.
 * Permission goes its own way: RequestPermission opens a prompt, AnswerPrompt closes it, and a
 * small file keeps the answer.
 */
#include "engine/device/notification_center.h"
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <algorithm>
#include "engine/device/clock.h"
#include "engine/device/device.h"
#include "engine/files/storage.h"
#include "engine/files/write_queue.h"
#include "engine/scene/stage.h"

namespace {
constexpr char notificationsFile[] = "/notifications.json", permissionFile[] = "/notifications-permission";

// RequestPending has no word here, so WritePermission writes nothing for it and an open prompt
// does not outlast the program.
constexpr std::pair<PermissionStatus, const char*> permissionWords[] = {{PermissionStatus::NotRequested, "undecided"},
                                                                        {PermissionStatus::Allowed, "allowed"},
                                                                        {PermissionStatus::Denied, "denied"},
                                                                        {PermissionStatus::DeniedForGood, "denied for good"},
                                                                        {PermissionStatus::BlockedForApp, "blocked"}};

QJsonArray notificationsToJson(const std::vector<SystemNotification>& list) {
    QJsonArray json;
    for (const auto& n : list)
        json += QJsonObject{{"id", n.id},
                            {"channel", n.channel},
                            {"title", n.title},
                            {"text", n.text},
                            {"number", n.number},
                            {"group", n.group},
                            {"smallIcon", n.smallIcon},
                            {"largeIcon", n.largeIcon},
                            {"time", n.fireTime.toUTC().toString(Qt::ISODateWithMs)},
                            {"until", n.staleFrom.toUTC().toString(Qt::ISODateWithMs)}};
    return json;
}

// Missing keys give zero, empty text or an invalid time, and anything but an array gives an empty
// list, so a first start without a file needs no case of its own.
std::vector<SystemNotification> notificationsFromJson(const QJsonValue& json) {
    std::vector<SystemNotification> list;
    for (const QJsonValue n : json.toArray())
        list.push_back({n["id"].toInt(), n["channel"].toString(), n["title"].toString(), n["text"].toString(), n["number"].toInt(),
                        n["group"].toString(), n["smallIcon"].toString(), n["largeIcon"].toString(),
                        QDateTime::fromString(n["time"].toString(), Qt::ISODateWithMs),
                        QDateTime::fromString(n["until"].toString(), Qt::ISODateWithMs)});
    return list;
}

void setNotificationsPermission(PermissionStatus status) {
    Device::Now().Change([=](DeviceProfile& profile) { profile.notifications = status; });
}
}

NotificationCenter::NotificationCenter() {
    current = this;
    Stage::Now().OnFrameEnd.Add({life.get(), [this] { Update(); }});
}

NotificationCenter::~NotificationCenter() {
    Save();
    WriteQueue::Finish();
    current = nullptr;
}

NotificationCenter::Lists NotificationCenter::ReadLists(const QString& dataFolder) {
    // Lists that are still queued must reach the file first, or older ones would be read.
    WriteQueue::Finish();
    const auto json = QJsonDocument::fromJson(Storage::Read(dataFolder + notificationsFile).value_or(""));
    return {notificationsFromJson(json["waiting"]), notificationsFromJson(json["shown"])};
}

void NotificationCenter::WritePermission(const QString& dataFolder, PermissionStatus status) {
    for (auto [known, word] : permissionWords)
        if (known == status) Storage::Write(dataFolder + permissionFile, QByteArray(word) + '\n');
}

// What came due while nothing ran is past its moment.
void NotificationCenter::Initialize() {
    Save();
    lists = ReadLists(Storage::DataFolder());
    isChanged = std::erase_if(lists.waiting, [now = Clock::Now()](const auto& n) { return n.fireTime <= now; });
}

// Reads the file at each call and copies a known word into the profile; without one the profile's
// status stands. While a prompt is open the file is not read, so the pending state is not
// overwritten.
PermissionStatus NotificationCenter::Permission() {
    if (beforePrompt) return PermissionStatus::RequestPending;
    const auto stored = Storage::Read(Storage::DataFolder() + permissionFile).value_or("").trimmed();
    for (auto [status, word] : permissionWords)
        if (stored == word) setNotificationsPermission(status);
    return Device::Now().Profile().notifications;
}

void NotificationCenter::RequestPermission() {
    const auto status = Permission();
    // Only an undecided user, or one who has denied but not for good, is asked; a second request
    // during the prompt sees RequestPending and ends here.
    if (status != PermissionStatus::NotRequested && status != PermissionStatus::Denied) return;
    beforePrompt = status;
    setNotificationsPermission(PermissionStatus::RequestPending);
    Stage::Post([] { Now().OnPrompt.Announce("permission prompt"); });
}

void NotificationCenter::AnswerPrompt(std::optional<PermissionStatus> answer) {
    if (!beforePrompt) return;
    // The exchange runs even when there is an answer, and that is what closes the prompt. Without
    // an answer the earlier status comes back and no file is written, so Denied before means
    // Denied again.
    setNotificationsPermission(answer.value_or(*std::exchange(beforePrompt, std::nullopt)));
    if (answer) Stage::Guard("permission", [&] { WritePermission(Storage::DataFolder(), *answer); });
}

void NotificationCenter::RegisterChannel(const NotificationChannel& channel) { channels.emplace(channel.id, channel); }

// Replaces a waiting notification with the same id. The insertion keeps the list sorted by time,
// and equal times in the order of sending; Update relies on the earliest being in front.
void NotificationCenter::Send(const SystemNotification& notification) {
    CancelScheduled(notification.id);
    lists.waiting.insert(std::ranges::upper_bound(lists.waiting, notification.fireTime, std::less(), &SystemNotification::fireTime),
                         notification);
    isChanged = true;
}

void NotificationCenter::CancelScheduled(int id) {
    if (std::erase_if(lists.waiting, [=](const auto& n) { return n.id == id; })) isChanged = true;
}

void NotificationCenter::CancelAllScheduled() {
    if (!std::exchange(lists.waiting, {}).empty()) isChanged = true;
}

void NotificationCenter::CancelAllDisplayed() {
    if (std::exchange(lists.shown, {}).empty()) return;
    isChanged = true;
    OnShownRemoved.Announce("notifications");
}

void NotificationCenter::RequestMessagingToken(const Callback<std::optional<QString>>& onAnswer) {
    Stage::Post([onAnswer] {
        const auto& device = Device::Now();
        onAnswer(device.Profile().online ? std::optional("local:" + device.Id()) : std::nullopt);
    });
}

void NotificationCenter::Update() {
    while (!lists.waiting.empty() && lists.waiting.front().fireTime <= Clock::Now()) {
        // A copy, since the next line erases the element. Erasing before the checks also means
        // that a skipped notification cannot stay at the front and hold up the loop.
        const auto due = lists.waiting.front();
        CancelScheduled(due.id);
        // Due at 10:00, stale from 10:30 and first seen at 11:00, it is dropped; with an invalid
        // staleFrom it does not go stale.
        if (due.staleFrom.isValid() && due.staleFrom <= Clock::Now()) continue; // the computer has slept
        if (!channels.contains(due.channel) || Permission() != PermissionStatus::Allowed) continue;
        // An id stands in the shown list only once: the newer notification drops the older one and
        // goes to the end.
        std::erase_if(lists.shown, [&](const auto& n) { return n.id == due.id; });
        lists.shown.push_back(due);
        OnShown.Announce("notification", due);
    }
    Save();
}

// Once a frame, since a pause sends dozens.
void NotificationCenter::Save() {
    if (!std::exchange(isChanged, false)) return;
    const QJsonObject json{{"waiting", notificationsToJson(lists.waiting)}, {"shown", notificationsToJson(lists.shown)}};
    WriteQueue::Add(Storage::DataFolder() + notificationsFile, QJsonDocument(json).toJson());
}
