#pragma once
#include "tests/support/stub_server.h"

// A stub server that gives every request the answer that the test has set, and takes the requests apart.
class ScriptedServer {
public:
    struct Request {
        QByteArray line;                          // "GET /user/cid"
        std::map<QByteArray, QByteArray> headers; // by their names in lower case
        QByteArray body;
    };
    static constexpr int HangUp = 0; // in place of a status

    ScriptedServer() {
        Answer(200);
        server.onRequest = [this](const QByteArray& received) { requests.push_back(Parse(received)); };
    }

    QString Url() const { return server.Url(""); }
    void Answer(int status, const QByteArray& body = {}) { server.otherwise = {status, body}; }

    std::vector<Request> requests;

private:
    static Request Parse(const QByteArray& received) {
        const auto headEnd = received.indexOf("\r\n\r\n");
        auto lines = received.left(headEnd).split('\n');
        Request request{lines.takeFirst().split(' ').first(2).join(' '), {}, received.mid(headEnd + 4)};
        for (auto& line : lines) request.headers[line.left(line.indexOf(':')).toLower()] = line.mid(line.indexOf(':') + 1).trimmed();
        return request;
    }

    StubServer server;
};
