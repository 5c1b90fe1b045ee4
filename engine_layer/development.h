/*
 * Declares commands that throw when executed and a pair that measures time by key. The two
 * performance commands share nothing but the stopwatch, so both must be given the same identifier.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/commands/command.h"
#include "framework/core/event.h"

// Tools for developers: commands that only fail, and a stopwatch.
struct DevelopmentEvent {
    inline static constexpr Event<QString> Message{type<DevelopmentEvent>, "Message"};
};

// The error keeps its own type when thrown; a null pointer gives std::invalid_argument instead.
class ThrowExceptionCommand final : public Command<std::exception_ptr> {
    void Execute(const std::exception_ptr& error) override;
};

class ThrowExceptionWithMessageCommand final : public Command<QString> {
    void Execute(const QString& message) override { throw std::runtime_error(message.toStdString()); }
};

class ThrowTestExceptionCommand final : public Command<> {
    void Execute() override { throw std::runtime_error("Test exception"); }
};

// Once a process.
class ThrowTestExceptionOnceCommand final : public Command<> {
    void Execute() override;
};

// Starting a key again replaces its earlier start: starts at 1 and 4 with a stop at 6 give 2.
struct PerformanceTool {
    static void Start(const QString& key);
    static double Stop(const QString& key); // seconds since its start; without one, since the app's
};

class PerformanceStartCommand final : public Command<QString>, public Poolable {
    Logger Log{this, LogLevel::Warning};
    void Execute(const QString& identifier) override;
};

class PerformanceStopCommand final : public Command<QString>, public Poolable {
    Logger Log{this, LogLevel::Warning};
    void Execute(const QString& identifier) override;
};
