/*
 * Writes what the app tells its four telemetry services as JSON lines, and answers in their place.
 * Each service class turns its calls into Note, which writes, or Collect, which writes only while
 * `collects` is on; both end in the one Recorder that the services share. Add gathers lines in
 * memory under a lock, and Flush moves them to the file and keeps that within its limit. Answers
 * go through the stage's queue, so they need its frames to run.
 */
#include "engine/telemetry/recorder.h"
#include <QCryptographicHash>
#include <QDateTime>
#include <QFileInfo>
#include <QJsonArray>
#include <QJsonDocument>
#include <atomic>
#include "engine/device/clock.h"
#include "engine/device/console.h"
#include "engine/device/device.h"
#include "engine/files/storage.h"
#include "engine/scene/stage.h"

namespace recorded {
namespace {

// Trimming and lower case come first, so one address typed in two ways gives one hash, of 64 hex
// digits.
QString hashOf(const QString& text) {
    return QCryptographicHash::hash(text.trimmed().toLower().toUtf8(), QCryptographicHash::Sha256).toHex();
}

class Service : public Object {
public:
    Service(std::shared_ptr<Recorder> shared, const char* serviceName) : recorder(std::move(shared)), service(serviceName) {}

protected:
    // How the service is set up is always written; what it is told of the user, only while it collects.
    void Note(const char* call, const QJsonObject& values = {}) { recorder->Add(service, call, values); }
    void Collect(const char* call, const QJsonObject& values = {}) {
        if (collects) Note(call, values);
    }
    // Goes through Note, not Collect, so that switching off is written too.
    void Switch(const char* call, bool on) {
        collects = on;
        Note(call, {{"on", on}});
    }
    void Later(std::function<void()> answer) { Stage::Post(Callback<>(this, std::move(answer))); }

    const std::shared_ptr<Recorder> recorder;
    const char* const service;
    // Off until a Switch or, for Attribution, Initialize; what comes to Collect before that is
    // dropped, not kept for later.
    std::atomic<bool> collects = false;
};

class ProductAnalytics final : public Service, public IProductAnalytics {
public:
    using Service::Service;

    void SetCollectionEnabled(bool enabled) override { Switch("collection", enabled); }
    void SetUserId(const QString& id) override { Collect("user_id", {{"id", id}}); }
    void SetUserProperty(const QString& name, const QString& value) override { Collect("property", {{"name", name}, {"value", value}}); }
    void ResetAnalyticsData() override { Note("reset"); }

    void LogEvent(const QString& name, const Parameters& parameters) override {
        QJsonArray pairs;
        // Pairs in an array, unlike keys in an object, keep their order and any repeated name.
        for (const auto& parameter : parameters)
            pairs.append(QJsonArray{parameter.name, std::visit([](const auto& value) { return QJsonValue(value); }, parameter.value)});
        Collect("event", {{"name", name}, {"parameters", pairs}});
    }

    void StartConversionMeasurement(const QString& email) override {
        if (!email.isEmpty()) Collect("conversion_measurement", {{"hash", hashOf(email)}});
    }
};

class CrashReports final : public Service, public ICrashReports {
public:
    using Service::Service;

    void SetCollectionEnabled(bool enabled) override { Switch("collection", enabled); }
    void SetUserId(const QString& id) override { Collect("user_id", {{"id", id}}); }
    void Log(const QString& message) override { Collect("log", {{"message", message}}); }

    void RecordException(const std::exception_ptr& error) override {
        Collect("exception", {{"message", QString::fromStdString(errorText(error))}, {"fatal", false}});
    }

    void SetUncaughtExceptionsFatal(bool fatal) override {
        Note("uncaught_fatal", {{"on", fatal}});
        // emplace destroys the former listener, so after a second call the newest `fatal` is the
        // one that counts.
        console.emplace([this, fatal](const Console::Line& line) {
            if (line.kind != Console::Kind::Exception || !collects) return;
            Note("exception", {{"message", line.text}, {"trace", line.trace}, {"fatal", fatal}});
            recorder->Flush(); // there may be no quit
        });
    }

private:
    std::optional<Console::Listener> console;
};

// No advertisement has brought anybody here. Without a network its requests fail.
class Attribution final : public Service, public IAttribution {
public:
    using Service::Service;

    void Initialize(const QString& developerKey, const QString& appId, std::weak_ptr<IConversionDataReceiver> to) override {
        receiver = std::move(to);
        // Collecting starts here without a Switch; Stop(true) ends it.
        collects = true;
        // Written is whether there is a key, not the key itself.
        Note("initialize", {{"has_key", !developerKey.isEmpty()}, {"app_id", appId}});
    }

    void SetDebugMode(bool debug) override { Note("debug", {{"on", debug}}); }
    void SetCustomerUserId(const QString& id) override { Collect("user_id", {{"id", id}}); }
    void Stop(bool stopped) override { Switch("collection", !stopped); }
    void SetIsUpdate(bool isUpdate) override { Note("update", {{"on", isUpdate}}); }
    void SetUninstallToken(const QString& token) override { Collect("uninstall_token", {{"hash", hashOf(token)}}); }
    // Blank before Initialize and once the receiver is gone; otherwise the first 32 of the 64
    // digits, the same each time for one device id.
    QString DeviceId() const override { return receiver.expired() ? QString() : hashOf("attribution " + Device::Now().Id()).left(32); }
    QString SocialAttributionId() const override { return {}; } // only the social network's own app knows one

    // Has to come before the answer to Start runs, for that is when the flag is read; by itself it
    // brings no data.
    void RequestConversionData() override {
        Note("request_conversion_data");
        wantsConversionData = true;
    }

    void Start() override {
        Note("start");
        isStarted = true;
        Later([this] { AnswerStart(); });
    }

    void SetUserEmails(const QStringList& emails) override {
        QJsonArray hashes;
        for (const auto& email : emails) hashes.append(hashOf(email));
        Collect("emails", {{"hashes", hashes}});
    }

    // Before Start, or while stopped, an event leaves neither a line nor an answer. The network is
    // looked at when the answer runs, not when the event is sent.
    void SendEvent(const QString& name) override {
        if (!isStarted || !collects) return;
        Note("event", {{"name", name}});
        Later([this] { OnInAppResponse(ResponseNow()); });
    }

private:
    static Response ResponseNow() { return Device::Now().Profile().online ? Response{200, {}} : Response{40, "No network"}; }

    void AnswerStart() {
        const auto response = ResponseNow();
        OnRequestResponse(response);
        // Locked after the signal, whose listeners may have let the receiver go, and held through
        // the call to it.
        const auto to = receiver.lock();
        if (!to || !wantsConversionData) return;
        if (response.statusCode == 200)
            to->OnConversionDataSuccess(R"({"af_status": "Organic"})");
        else
            to->OnConversionDataFail(response.errorDescription);
    }

    std::weak_ptr<IConversionDataReceiver> receiver;
    bool wantsConversionData = false, isStarted = false;
};

class SocialAppEvents final : public Service, public ISocialAppEvents {
public:
    using Service::Service;

    void Initialize(const Callback<>& onReady) override {
        Note("initialize");
        Later([this, onReady] {
            // Set first, so that onReady already finds IsInitialized true.
            isReady = true;
            onReady();
        });
    }

    bool IsInitialized() const override { return isReady; }
    void SetAdvertiserTrackingEnabled(bool enabled) override { Note("advertiser_tracking", {{"on", enabled}}); }
    void SetAdvertiserIdCollectionEnabled(bool enabled) override { Note("advertiser_id", {{"on", enabled}}); }
    void SetAutoLogAppEventsEnabled(bool enabled) override { Switch("collection", enabled); }
    void ActivateApp() override { Collect("activate"); }

private:
    bool isReady = false;
};
}
}

Telemetry Recorder::Services() {
    const auto recorder = Make<Recorder>();
    // A raw pointer, as a shared one in the recorder's own bindings would keep it alive for good.
    // The bool is ignored, so coming back from a pause flushes too.
    recorder->deviceSignals.Add(Device::Now().OnPause, {recorder.get(), [self = recorder.get()](bool) { self->Flush(); }});
    recorder->deviceSignals.Add(Device::Now().OnQuit, {recorder.get(), &Recorder::Flush});
    return {Make<recorded::ProductAnalytics>(recorder, "product"), Make<recorded::CrashReports>(recorder, "crashes"),
            Make<recorded::Attribution>(recorder, "attribution"), Make<recorded::SocialAppEvents>(recorder, "social")};
}

Recorder::Recorder() : path(Storage::DataPath(FileName)) {}

// The three keys set here replace any of the same name in `values`. JSON escapes line breaks
// within strings, so a call stays on one line.
void Recorder::Add(const char* service, const char* call, QJsonObject values) {
    values["service"] = service;
    values["call"] = call;
    values["time"] = Clock::Now().toMSecsSinceEpoch();
    const auto line = QJsonDocument(values).toJson(QJsonDocument::Compact) + '\n';
    std::unique_lock guard(lock);
    waiting += line;
    const bool isFull = waiting.size() > FileLimit / 4; // a window may stand open for days
    // Flush takes the same lock, and a std::mutex must not be locked twice by one thread.
    guard.unlock();
    if (isFull) Flush();
}

// Holds the lock through the file work, so batches keep their order and Add waits meanwhile. The
// lines leave memory before the write: if storage throws, they are dropped and a warning is
// printed.
void Recorder::Flush() try {
    const std::lock_guard guard(lock);
    const auto lines = std::exchange(waiting, {});
    if (lines.isEmpty()) return;
    if (QFileInfo(path).size() + lines.size() <= FileLimit) return Storage::Append(path, lines, Storage::Access::OwnerOnly);
    // With 1,000,000 bytes on file and 100,000 new ones the sum passes 1,048,576, and the newest
    // 524,288 stay.
    const QByteArray newest = (Storage::Read(path).value_or("") + lines).right(FileLimit / 2);
    // The cut may fall inside a line, so everything up to the first line break goes. With no
    // break, indexOf gives -1 and mid(0) keeps it all.
    Storage::Write(path, newest.mid(newest.indexOf('\n') + 1), Storage::Access::OwnerOnly);
} catch (const StorageException& error) { Console::Print(Console::Kind::Warning, error.what()); }
