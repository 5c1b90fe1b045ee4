#include "engine/device/console.h"
#include <QScopedValueRollback>
#include <cstdio>
#include <mutex>
#include <vector>
#include "engine/device/stack_trace.h"
#include "framework/core/object.h"

namespace {
std::recursive_mutex consoleLock;
std::vector<Console::Listener*> consoleListeners;
bool consoleIsQuiet = false;
bool consoleIsTelling = false;

Console::Kind consoleKindOf(QtMsgType type) {
    if (type == QtFatalMsg) return Console::Kind::Assertion;
    if (type == QtCriticalMsg) return Console::Kind::Error;
    return type == QtWarningMsg ? Console::Kind::Warning : Console::Kind::Message;
}
}

void Console::Print(Kind kind, const QString& text, const QString& trace) {
    std::lock_guard guard(consoleLock);
    if (!consoleIsQuiet || kind == Kind::Assertion) std::fprintf(stderr, text.endsWith(u'\n') ? "%s" : "%s\n", qUtf8Printable(text));
    if (!consoleIsQuiet && kind == Kind::Exception && !trace.isEmpty()) std::fprintf(stderr, "%s\n", qUtf8Printable(trace));
    if (consoleIsTelling) return; // what a listener prints would come back to it without end
    QScopedValueRollback telling(consoleIsTelling, true);
    Line line{kind, text, trace};
    for (auto* listener : consoleListeners) listener->hear(line);
}

void Console::Capture() {
    qInstallMessageHandler([](QtMsgType type, const QMessageLogContext& where, const QString& text) {
        Print(consoleKindOf(type), text, where.file ? QStringLiteral("%1:%2").arg(where.file).arg(where.line) : QString());
    });
    reportError = [](std::exception_ptr error, std::string_view where) {
        Print(Kind::Exception, QString::fromStdString(std::string(where) + ": " + errorText(error)), originOf(error));
    };
}

void Console::SetQuiet(bool quiet) {
    std::lock_guard guard(consoleLock);
    consoleIsQuiet = quiet;
}

Console::Listener::Listener(std::function<void(const Line&)> f) : hear(std::move(f)) {
    std::lock_guard guard(consoleLock);
    consoleListeners.push_back(this);
}

Console::Listener::~Listener() {
    std::lock_guard guard(consoleLock);
    std::erase(consoleListeners, this);
}
