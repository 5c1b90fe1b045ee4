#pragma once
#include <QString>
#include <optional>
#include <vector>
#include "engine_layer/logging.h"
#include "framework/core/event.h"

struct LogEvent {
    inline static constexpr Event<QString> Flush{type<LogEvent>, "Flush"};
};

struct LogFile {
    QString path;
    QString GetName() const;
    QString GetNameWithoutExtension() const; // when its run started
    QString ReadContent() const;             // throws StorageException when it is gone
};

// Collects records and flushes them into one file a run, in the data folder's "Logs".
class ILogController {
public:
    virtual ~ILogController() = default;
    virtual void RecordMessage(const QString& message, LogLevel level, bool forceFlush) = 0; // from any thread
    virtual QString GetLog() const = 0;                                                      // what is not flushed yet
    virtual void FlushLog() = 0;
    virtual std::optional<std::vector<LogFile>> GetLogFiles() const = 0; // nothing when there is no folder
    virtual std::optional<LogFile> GetLastLogFile() const = 0;
    virtual void DeleteLogFiles() = 0;
};
