/*
 * Lets events be bound straight to logging. Most commands make a bare logger for each call, while
 * LogToLogCommand uses the one that the event carries, with its level and prefix. They keep no
 * state between calls, so a pooled instance can serve again.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"

// Log what an event carries, without a prefix.
class LogCommand final : public Command<LogLevel, QString>, public Poolable {
    void Execute(LogLevel logLevel, const QString& entry) override;
};

class LogDebugCommand final : public Command<QString>, public Poolable {
    void Execute(const QString& message) override { Logger(LogLevel::Debug).Debug(message); }
};

class LogWarningCommand final : public Command<QString>, public Poolable {
    void Execute(const QString& message) override { Logger(LogLevel::Warning).Warn(message); }
};

class LogErrorCommand final : public Command<QString>, public Poolable {
    void Execute(const QString& message) override { Logger(LogLevel::Error).Error(message); }
};

class LogExceptionCommand final : public Command<std::exception_ptr>, public Poolable {
    // An error passes a logger set to Warning, as it ranks higher. A null pointer is logged as
    // "unknown error".
    void Execute(const std::exception_ptr& error) override { Logger(LogLevel::Warning).Error(error); }
};

class LogToLogCommand final : public Command<Logger, LogLevel, QString>, public Poolable {
    void Execute(const Logger& log, LogLevel logLevel, const QString& entry) override;
};
