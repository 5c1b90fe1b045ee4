#pragma once
#include <mutex>
#include <thread>
#include "engine/device/console.h"
#include "engine_layer/log_controller.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"

// Services that leave after it still log: from then on it writes each record to its file and tells nobody.
class LogController final : public Object, public ILogController {
public:
    LogController();
    ~LogController() override;
    static ILogController* Current() { return current; } // where loggers record

private:
    void PostConstruct() override;
    void PreDestroy() override;
    void RecordMessage(const QString& message, LogLevel level, bool forceFlush) override;
    QString GetLog() const override;
    void FlushLog() override;
    std::optional<std::vector<LogFile>> GetLogFiles() const override;
    std::optional<LogFile> GetLastLogFile() const override;
    void DeleteLogFiles() override;
    void OnConsoleLine(const Console::Line& line);
    QString SaveRecords();
    bool AppendToFile(const QString& text) const;
    void PruneFiles() const;

    Inject<IEventMap> EventMap{this};
    static inline LogController* current = nullptr;
    const QString folder, fileName;
    const std::thread::id mainThread = std::this_thread::get_id();
    mutable std::recursive_mutex lock; // over the next three
    QString records;
    int recordsCount = 0;
    bool hasLeft = false;
    std::optional<Console::Listener> console;
};
