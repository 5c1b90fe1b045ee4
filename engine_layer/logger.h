#pragma once
#include <optional>
#include "engine/format.h"
#include "engine_layer/logging.h"
#include "framework/core/type.h"

// `Logger Log{this, LogLevel::Warning};` gives lines that begin with the owner's class name. Each level takes
//   a text, as it is:          Log.Debug("Saved")
//   a pattern for Format:      Log.Warn("{0} of {1}", done, all)
//   an error:                  Log.Error(std::current_exception())
//   a function making a text:  Log.Debug([&] { return toJson(record); })
//   a function taking the logger, for several lines.
// Nothing is put together unless somebody will read it.
class Logger {
public:
    template <class Owner>
    requires std::is_class_v<Owner> Logger(const Owner* o, LogLevel l) :
        owner(o), typeOf([](const void* p) -> const std::type_info& { return typeid(*static_cast<const Owner*>(p)); }), level(l) {}
    Logger(QString p, LogLevel l) : prefix(std::move(p)), level(l) {}
    explicit Logger(LogLevel l) : level(l) {}

    template <class... Ts> void Debug(const Ts&... message) const { Write(LogLevel::Debug, message...); }
    template <class... Ts> void Warn(const Ts&... message) const { Write(LogLevel::Warning, message...); }
    template <class... Ts> void Error(const Ts&... message) const { Write(LogLevel::Error, message...); }
    void SetPrefix(const QString& to) { prefix = to; }
    void SetLevel(LogLevel to) { level = to; }
    void Disable() { level = LogLevel::None; }

private:
    template <class M, class... Ts> void Write(LogLevel at, const M& message, const Ts&... values) const {
        if constexpr (std::invocable<const M&, const Logger&, const Ts&...>) {
            if (CheckLevel(at)) message(*this, values...);
        } else if (IsWanted(at)) {
            if constexpr (std::invocable<const M&, const Ts&...>)
                Output(at, FormatMessage(message(values...)));
            else if constexpr (sizeof...(Ts) > 0)
                Output(at, FormatMessage(Format(message, values...)));
            else if constexpr (requires { FormatException(message); } && !std::is_convertible_v<M, QString>)
                Output(at, FormatException(message));
            else
                Output(at, FormatMessage(FormatValue(message).Text({})));
        }
    }
    bool CheckLevel(LogLevel at) const;
    bool IsWanted(LogLevel at) const;
    QString Prefix() const; // with its colon
    QString FormatMessage(const QString& message) const;
    QString FormatException(const std::exception& error) const;
    QString FormatException(const std::exception_ptr& error) const;
    static void Output(LogLevel at, const QString& line);
    const void* owner = nullptr;
    const std::type_info& (*typeOf)(const void*) = nullptr;
    std::optional<QString> prefix;
    LogLevel level;
};
using ILog = Logger;

// Loggers for code that has no object. They may be kept: each line goes to the context that runs at that moment.
struct LogProvider {
    static Logger GetLog(LogLevel level) { return Logger(level); }
    static Logger GetLog(const QString& prefix, LogLevel level) { return {prefix, level}; }
    template <class T> static Logger GetLog(LogLevel level) { return {Format("{0}", shortName(typeName<T>())), level}; }
};
