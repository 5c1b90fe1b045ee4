#pragma once

enum class LogLevel { None = 0, All = 1, Debug = 10, Warning = 20, Error = 30 };

struct LoggingSwitches {
    bool ForceAll = false; // lets every message past its logger's own level
    bool Print = true;
    LogLevel PrintLevel = LogLevel::Warning;
    bool Record = false;
    LogLevel RecordLevel = LogLevel::Warning;
    bool SaveToFile = false;
    int FlushThreshold = 128; // records; 0: only errors flush
    int RecordsHistory = 10;  // files that are kept
};

// Read at every message.
inline LoggingSwitches Logging;
