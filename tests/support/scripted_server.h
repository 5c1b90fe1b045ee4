#pragma once
#include <QTcpServer>
#include <QTcpSocket>
#include <map>

// An HTTP server on the test's own thread, which gives every request the answer that the test has set, and keeps the requests.
class ScriptedServer : private QTcpServer {
public:
    struct Request {
        QByteArray line;                          // "GET /user/cid"
        std::map<QByteArray, QByteArray> headers; // by their names in lower case
        QByteArray body;
    };
    static constexpr int HangUp = 0; // in place of a status

    ScriptedServer() {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, [this] {
            auto* socket = nextPendingConnection();
            connect(socket, &QTcpSocket::readyRead, this, [this, socket] { Serve(*socket); });
        });
    }

    QString Url() const { return QString("http://127.0.0.1:%1").arg(serverPort()); }

    void Answer(int newStatus, const QByteArray& newBody = {}) {
        status = newStatus;
        body = newBody;
    }

    std::vector<Request> requests;

private:
    void Serve(QTcpSocket& socket) {
        const auto received = socket.peek(socket.bytesAvailable());
        const auto headEnd = received.indexOf("\r\n\r\n");
        if (headEnd < 0) return;
        auto lines = received.left(headEnd).split('\n');
        Request request{lines.takeFirst().split(' ').first(2).join(' '), {}, received.mid(headEnd + 4)};
        for (auto& line : lines) request.headers[line.left(line.indexOf(':')).toLower()] = line.mid(line.indexOf(':') + 1).trimmed();
        if (request.body.size() < request.headers["content-length"].toInt()) return;

        socket.readAll();
        requests.push_back(request);
        if (status != HangUp)
            socket.write("HTTP/1.1 " + QByteArray::number(status) +
                         " X\r\nConnection: close\r\nContent-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" + body);
        socket.disconnectFromHost();
    }

    int status = 200;
    QByteArray body;
};
