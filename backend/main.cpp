// The local server as a program of its own, for several apps at once or for a phone emulator.
#include <signal.h>
#include <QCommandLineParser>
#include <QCoreApplication>
#include <QStandardPaths>
#include <QTemporaryDir>
#include <QTextStream>
#include "backend/local_server.h"

namespace {

// Blocks them for this thread and for all that it starts, so that they can be waited for.
sigset_t BlockStopSignals() {
    sigset_t stop;
    sigemptyset(&stop);
    sigaddset(&stop, SIGINT);
    sigaddset(&stop, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &stop, nullptr);
    return stop;
}

void Serve(const backend::ServerOptions& options) {
    const sigset_t stop = BlockStopSignals();
    const backend::LocalServer server(options);
    const auto environment = server.Settings().Environment();
    QTextStream out(stdout);
    for (const QString& name : environment.keys()) out << "export " << name << '=' << environment[name] << '\n';
    out << "# Outbox and switches: " << server.BaseUrl() << Qt::endl;
    int received = 0;
    sigwait(&stop, &received);
}

void CheckContent(backend::ServerOptions options) {
    const QTemporaryDir scratch;
    options.dataFolder = scratch.path();
    const backend::LocalServer server(options);
    QTextStream(stdout) << "The content is sound.\n";
}

}

int main(int argc, char** argv) {
    const QCoreApplication application(argc, argv);
    const QString usualFolder = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
    QCommandLineParser arguments;
    arguments.setApplicationDescription("Quorvia's local server. It prints the settings with which an app finds it.");
    arguments.addHelpOption();
    arguments.addOptions({
        {"data", "Where it keeps its data (" + usualFolder + ").", "folder", usualFolder},
        {"content", "Lessons, configuration and media (the project's own).", "folder"},
        {"videos", "Videos and subtitles (those that the build has made).", "folder"},
        {"port", "The port on 127.0.0.1 (the last one, or any free one).", "number", "0"},
        {"check", "Only check the content."},
    });
    arguments.process(application);

    bool portIsSound = false;
    const backend::ServerOptions options{
        .dataFolder = arguments.value("data"),
        .contentFolder = arguments.value("content"),
        .videosFolder = arguments.value("videos"),
        .port = arguments.value("port").toUShort(&portIsSound),
    };
    if (!portIsSound) arguments.showHelp(2);
    try {
        arguments.isSet("check") ? CheckContent(options) : Serve(options);
        return 0;
    } catch (const backend::StartException& failure) {
        QTextStream(stderr) << failure.what() << '\n';
        return 1;
    }
}
