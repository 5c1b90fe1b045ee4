#pragma once
#include <QCoreApplication>
#include <QProcess>
#include <QSize>
#include <stdexcept>
#include "tests/support/patience.h"

// An X server for as long as this lives. Three dimensions are drawn only on one.
class OwnDisplay {
public:
    explicit OwnDisplay(QSize screen = {1600, 1400}) {
        const auto size = QString("%1x%2x24").arg(screen.width()).arg(screen.height());
        name = ':' + FirstLine(server, "Xvfb", {"-displayfd", "1", "-screen", "0", size, "-nolisten", "tcp"});
    }
    ~OwnDisplay() {
        for (auto* process : {&windowManager, &server}) {
            process->terminate();
            process->waitForFinished();
        }
    }

    // Frames, titles and everything else that a desktop does with windows.
    void ManageWindows() {
        windowManager.setProcessEnvironment(For());
        FirstLine(windowManager, "openbox", {"--sm-disable", "--config-file", "/etc/xdg/openbox/rc.xml", "--startup", "echo ready"});
    }

    // For a program that shall draw on it. The system's libraries for that leak, and their use of freed memory
    // shows only once that has been overwritten.
    QProcessEnvironment For(QProcessEnvironment environment = QProcessEnvironment::systemEnvironment()) const {
        environment.insert("DISPLAY", name);
        environment.insert("QT_QPA_PLATFORM", "xcb");
        environment.insert("ASAN_OPTIONS", environment.value("ASAN_OPTIONS") + ":detect_leaks=0:max_free_fill_size=4096");
        environment.insert(mark, "1");
        environment.remove("QT_QUICK_BACKEND");
        return environment;
    }

    // Whether this program was started on one.
    static bool IsHere() { return qEnvironmentVariableIsSet(mark); }

    struct Outcome {
        bool succeeded;
        QByteArray printed;
    };
    // Runs this program once more, on a display of its own.
    static Outcome RunAgain(const QStringList& arguments) { return RunAgain(arguments, OwnDisplay().For()); }
    static Outcome RunAgain(const QStringList& arguments, const QProcessEnvironment& environment) {
        QProcess program;
        program.setProcessEnvironment(environment);
        program.setProcessChannelMode(QProcess::MergedChannels);
        program.start(QCoreApplication::applicationFilePath(), arguments);
        const bool ended = program.waitForFinished(-1);
        return {ended && program.exitStatus() == QProcess::NormalExit && program.exitCode() == 0, program.readAll()};
    }

private:
    static QString FirstLine(QProcess& process, const QString& program, const QStringList& arguments) {
        process.start(program, arguments);
        while (!process.canReadLine())
            if (!process.waitForReadyRead(patienceMs)) throw std::runtime_error((program + " does not start").toStdString());
        return process.readLine().trimmed();
    }

    static constexpr const char* mark = "QUORVIA_OWN_DISPLAY";
    QProcess server, windowManager;
    QString name;
};
