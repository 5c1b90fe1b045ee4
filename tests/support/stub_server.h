#pragma once
#include <QTcpServer>
#include <QTcpSocket>
#include <deque>
#include <functional>
#include <map>

// An HTTP server on the test's own thread that sends exactly what it is given, so that it can also stall or break off.
class StubServer {
public:
    struct Answer {
        int status = 200; // 0: it hangs up without a word
        QByteArray body;
        QByteArray headers;   // whole lines
        qsizetype sends = -1; // only this much of the body; then it stalls, or breaks off
        bool breaksOff = false;
    };
    StubServer() {
        if (!server.listen(QHostAddress::LocalHost)) throw std::runtime_error("no free port");
        QObject::connect(&server, &QTcpServer::newConnection, [this] {
            auto* socket = server.nextPendingConnection();
            QObject::connect(socket, &QTcpSocket::readyRead, [this, socket] { Read(*socket); });
        });
    }
    QString Url(const QString& path) const { return QStringLiteral("http://127.0.0.1:%1%2").arg(server.serverPort()).arg(path); }

    std::map<QByteArray, Answer> answers; // by path
    Answer otherwise{404};
    std::vector<QByteArray> requests; // as they came
    std::function<void(const QByteArray&)> onRequest;

    // The rest of the answer that stalled first.
    void SendRest() {
        const auto [socket, rest] = stalled.front();
        stalled.pop_front();
        socket->write(rest);
        socket->disconnectFromHost();
    }

private:
    void Read(QTcpSocket& socket) {
        auto request = socket.peek(socket.bytesAvailable());
        auto headEnd = request.indexOf("\r\n\r\n");
        auto length = QString(request.left(headEnd)).section("Content-Length: ", 1).section('\r', 0, 0).toInt();
        if (headEnd < 0 || request.size() < headEnd + 4 + length) return;
        requests.push_back(socket.readAll());
        if (onRequest) onRequest(requests.back());
        auto found = answers.find(request.split(' ')[1]);
        Send(socket, found == answers.end() ? otherwise : found->second);
    }

    void Send(QTcpSocket& socket, const Answer& answer) {
        if (!answer.status) return socket.disconnectFromHost();
        auto head =
            QStringLiteral("HTTP/1.1 %1 Status\r\nContent-Length: %2\r\nConnection: close\r\n").arg(answer.status).arg(answer.body.size());
        socket.write(head.toLatin1() + answer.headers + "\r\n" + (answer.sends < 0 ? answer.body : answer.body.left(answer.sends)));
        if (answer.sends < 0 || answer.breaksOff) return socket.disconnectFromHost();
        stalled.emplace_back(&socket, answer.body.mid(answer.sends));
    }

    QTcpServer server;
    std::deque<std::pair<QTcpSocket*, QByteArray>> stalled;
};
