/*
 * Sends a text to the logger method that matches a level chosen at run time.
 */
#include "engine_layer/log_commands.h"

static void logAtLevel(const Logger& log, LogLevel logLevel, const QString& entry) {
    switch (logLevel) {
        case LogLevel::None:
            return;
        case LogLevel::All:
        case LogLevel::Debug:
            return log.Debug(entry);
        case LogLevel::Warning:
            return log.Warn(entry);
        case LogLevel::Error:
            return log.Error(entry);
    }
    // Reached by a value that is no enumerator, such as LogLevel(5).
    throw std::out_of_range("logLevel");
}

// A logger at All holds nothing back, so only the global switches filter.
void LogCommand::Execute(LogLevel logLevel, const QString& entry) { logAtLevel(Logger(LogLevel::All), logLevel, entry); }

void LogToLogCommand::Execute(const Logger& log, LogLevel logLevel, const QString& entry) { logAtLevel(log, logLevel, entry); }
