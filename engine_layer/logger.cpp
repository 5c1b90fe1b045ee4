/*
 * Decides whether a message is wanted, gives it its prefix and layout, and sends it to the console
 * or to the log controller. A message must pass its logger's own level, or ForceAll, and then the
 * global switch for printing or for recording. Errors are unrolled into their chain of causes
 * before they go out.
 */
#include "engine_layer/logger.h"
#include <QStringList>
#include "engine/device/console.h"
#include "engine/device/stack_trace.h"
#include "engine_layer/internal/log_controller.h"

namespace {
// The first test makes None admit nothing, although 0 is below every level. Warning (20) admits
// Error (30) and refuses Debug (10).
bool admits(LogLevel threshold, LogLevel message) { return threshold >= LogLevel::All && threshold <= message; }

bool isPrinted(LogLevel at) { return Logging.Print && admits(Logging.PrintLevel, at); }

QString simpleClassName(const std::type_info& type) { return Format("{0}", shortName(className(type))); }

QString describeException(const std::exception& error) {
    auto name = className(typeid(error));
    // std::throw_with_nested wraps the class that was thrown in one of its own.
    if (dynamic_cast<const std::nested_exception*>(&error) && name.starts_with("std::") && name.ends_with('>'))
        name = name.substr(name.find('<') + 1, name.size() - name.find('<') - 2);
    return Format("{0}: {1}", shortName(name), error);
}

std::exception_ptr causeOf(const std::exception& error) {
    auto* nested = dynamic_cast<const std::nested_exception*>(&error);
    // Null both for a plain error and for one that was nested while no other was being handled.
    return nested ? nested->nested_ptr() : nullptr;
}

// The error itself, then what caused it, and so on; each with its stack.
QStringList describeCauses(const std::exception& error) {
    QStringList all{describeException(error) + " at \n" + stackTraceOf(error) + u'\n'};
    try {
        // Rethrowing is how the type behind an exception_ptr is found; the recursion ends at an
        // error without a cause or one not derived from std::exception.
        if (auto cause = causeOf(error)) std::rethrow_exception(cause);
    } catch (const std::exception& inner) { all += describeCauses(inner); } catch (...) {
        all += "unknown error\n";
    }
    return all;
}
}

// ForceAll overrides the logger's level only; PrintLevel and RecordLevel still apply.
bool Logger::CheckLevel(LogLevel at) const { return admits(level, at) || Logging.ForceAll; }

bool Logger::IsWanted(LogLevel at) const {
    return CheckLevel(at) && (isPrinted(at) || (Logging.Record && admits(Logging.RecordLevel, at)));
}

QString Logger::Prefix() const {
    if (prefix) return *prefix + ": ";
    // Asks for the type through the owner at each line, so a logger declared in a polymorphic base
    // names the derived class.
    return owner ? simpleClassName(typeOf(owner)) + ": " : QString();
}

// A bare logger leaves the text as it is; with a prefix, "w" becomes "Saver: w" and a line break.
QString Logger::FormatMessage(const QString& message) const { return prefix || owner ? Prefix() + message + u'\n' : message; }

QString Logger::FormatException(const std::exception& error) const {
    // Without a cause one line is enough, and the stack is left out.
    if (!causeOf(error)) return Prefix() + describeException(error) + u'\n';
    auto causes = describeCauses(error);
    // The outermost error stays at the margin; the loop indents the rest by eight spaces.
    QString text = Prefix() + causes.takeFirst();
    for (auto& cause : causes) {
        text += u'\n';
        // Each cause ends with a line break, so the split gives an empty last piece and a line of
        // eight spaces.
        for (auto& piece : cause.split(u'\n')) text += "        " + piece + u'\n';
    }
    return text;
}

QString Logger::FormatException(const std::exception_ptr& error) const {
    try {
        if (error) std::rethrow_exception(error);
    } catch (const std::exception& known) { return FormatException(known); } catch (...) {
    }
    return FormatMessage("unknown error");
}

// A printed line is not recorded here: the console hands it to the log controller.
void Logger::Output(LogLevel at, const QString& line) {
    using Kind = Console::Kind;
    if (isPrinted(at))
        Console::Print(at == LogLevel::Error ? Kind::Error : at == LogLevel::Warning ? Kind::Warning : Kind::Message, line);
    else if (auto* controller = LogController::Current())
        controller->RecordMessage(line, at, at == LogLevel::Error);
}
