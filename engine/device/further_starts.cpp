#include "engine/device/further_starts.h"
#include <QLocalSocket>
#include "engine/device/device.h"
#include "engine/files/storage.h"

// In the data folder, since there is one copy for each of those.
static QString pathOfDoor() { return Storage::DataPath("further-starts"); }

FurtherStarts::FurtherStarts() {
    QObject::connect(&door, &QLocalServer::newConnection, &door, [this] { Receive(); });
    QLocalServer::removeServer(pathOfDoor()); // a kill leaves it behind
    door.listen(pathOfDoor());
}

// What comes is a link on a line. The same line goes back once it is taken.
void FurtherStarts::Receive() {
    auto* caller = door.nextPendingConnection();
    QObject::connect(caller, &QLocalSocket::disconnected, caller, &QObject::deleteLater);
    const auto read = [caller] {
        if (!caller->canReadLine()) return;
        const QByteArray line = caller->readLine();
        Device::Now().Call();
        if (const auto link = QString::fromUtf8(line.chopped(1)); !link.isEmpty()) Device::Now().FollowDeepLink(link);
        caller->write(line);
        caller->disconnectFromServer();
    };
    QObject::connect(caller, &QLocalSocket::readyRead, caller, read);
    read();
}

bool FurtherStarts::HandOver(const QString& link) {
    constexpr int patience = 10'000; // milliseconds
    QLocalSocket running;
    running.connectToServer(pathOfDoor());
    if (!running.isOpen()) return false; // the other copy is just starting, or ending
    running.write(link.simplified().toUtf8() + '\n');
    while (running.state() != QLocalSocket::UnconnectedState && !running.canReadLine())
        if (!running.waitForReadyRead(patience)) return false;
    return running.canReadLine();
}
