#include "engine/device/process.h"
#include <fcntl.h>
#include <sys/eventfd.h>
#include <sys/file.h>
#include <unistd.h>
#include <QFile>
#include <QGuiApplication>
#include <QSocketNotifier>
#include <QStyleHints>
#include <csignal>
#include "engine/device/device.h"
#include "engine/files/storage.h"

// A handler may do next to nothing: it only wakes the event loop.
static void quitOnSignals(QObject& owner) {
    static const int signalled = eventfd(0, EFD_CLOEXEC);
    auto* notifier = new QSocketNotifier(signalled, QSocketNotifier::Read, &owner);
    QObject::connect(notifier, &QSocketNotifier::activated, notifier, [notifier] {
        notifier->setEnabled(false);
        Device::Now().Quit();
    });
    struct sigaction action = {}, before = {};
    action.sa_handler = [](int) { eventfd_write(signalled, 1); };
    action.sa_flags = SA_RESTART;
    sigaction(SIGHUP, nullptr, &before);
    if (before.sa_handler != SIG_IGN) sigaction(SIGHUP, &action, nullptr); // under nohup the app outlives its terminal
    action.sa_flags |= SA_RESETHAND;
    for (int number : {SIGINT, SIGTERM}) sigaction(number, &action, nullptr);
}

// Where a desktop offers both, X tells that a window is minimised, and Wayland does not. What the app opens decides for itself.
static std::unique_ptr<QGuiApplication> newGuiApplication(int& argc, char** argv) {
    constexpr const char* choice = "QT_QPA_PLATFORM";
    const bool isOurs = qEnvironmentVariableIsEmpty(choice) && !qEnvironmentVariableIsEmpty("DISPLAY");
    if (isOurs) qputenv(choice, "xcb;wayland");
    auto application = std::make_unique<QGuiApplication>(argc, argv);
    if (isOurs) qunsetenv(choice);
    return application;
}

Process::Process(int& argc, char** argv, const QString& name, const QString& version) : application(newGuiApplication(argc, argv)) {
    QGuiApplication::setApplicationName(name);
    QGuiApplication::setApplicationVersion(version);
    QGuiApplication::styleHints()->setStartDragDistance(30); // scroll views measure it in canvas units
    quitOnSignals(*application);
}

Process::~Process() {
    if (claimedFolder >= 0) ::close(claimedFolder);
}

void Process::StartAgainWith(const char* variable) {
    qputenv(variable, "1");
    QFile own("/proc/self/cmdline");
    QByteArrayList arguments = own.open(QFile::ReadOnly) ? own.readAll().split('\0') : QByteArrayList{"quorvia", ""};
    std::vector<char*> list;
    for (auto& argument : arguments) list.push_back(argument.data());
    list.back() = nullptr; // each ends in a zero, so nothing stands after the last
    ::execv("/proc/self/exe", list.data());
    qFatal("The program does not start again");
}

// The lock is on the folder itself: it needs no right to write, and no kill leaves it behind. Where the system has no locks, the app runs.
bool Process::ClaimDataFolder() {
    if (claimedFolder < 0) claimedFolder = ::open(QFile::encodeName(Storage::DataFolder()).constData(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    return ::flock(claimedFolder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}
