#pragma once
#include <QJsonObject>
#include <mutex>
#include "engine/telemetry/telemetry.h"

// Stands in for all four services, and sends nothing: each call that a service would take is a line of JSON in the data folder,
//   {"service": "product", "call": "event", "name": "lesson_start", "parameters": [["lesson_id", 7]], "time": …}
// Lines wait in memory until the app pauses or quits.
class Recorder final : public Object {
public:
    static constexpr auto FileName = "telemetry.jsonl";
    static constexpr qsizetype FileLimit = 1 << 20; // bytes; beyond it the older half goes

    static Telemetry Services(); // they share one recorder, and keep it

    Recorder();
    ~Recorder() override { Flush(); }
    // Both from any thread.
    void Add(const char* service, const char* call, QJsonObject values);
    void Flush();

private:
    const QString path;
    SignalBindings deviceSignals;
    std::mutex lock;
    QByteArray waiting;
};
