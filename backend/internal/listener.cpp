#include "backend/internal/listener.h"
#include <httplib.h>
#include <QFile>
#include "backend/internal/refusals.h"

namespace backend {
namespace {

constexpr std::size_t LargestBody = 4 << 20;
constexpr std::size_t FileChunk = 64 << 10;
constexpr std::chrono::milliseconds HeldPause{20};
constexpr time_t IdleSeconds = 600;

Request ToRequest(const httplib::Request& from, QByteArray body) {
    Request request{
        .method = from.method == "HEAD" ? "GET" : QString::fromStdString(from.method),
        .path = QString::fromStdString(from.path),
        .query = Form(QString::fromStdString(from.target).section('?', 1)),
        .body = std::move(body),
    };
    for (const auto& [name, value] : from.headers) request.headers[QString::fromStdString(name).toLower()] = QString::fromStdString(value);
    return request;
}

// The library's own limit only looks at the length that is announced, not at chunks or at what is unpacked. A body that is too
// large is read to its end all the same, so that the refusal reaches its sender. When nothing comes back, the status is set.
std::optional<QByteArray> ReadBody(const httplib::ContentReader& read, httplib::Response& response) {
    QByteArray body;
    std::size_t length = 0;
    const bool isWhole = read([&](const char* bytes, std::size_t count) {
        length += count;
        if (length <= LargestBody) body.append(bytes, qsizetype(count));
        return true;
    });
    if (isWhole && length <= LargestBody) return body;
    response.status = isWhole ? 413 : std::max(response.status, 400);
    return std::nullopt;
}

httplib::ContentProvider FileReader(const Reply::FileSpan& span) {
    auto file = std::make_shared<QFile>(span.path);
    file->open(QFile::ReadOnly);
    return [file, span](std::size_t offset, std::size_t length, httplib::DataSink& sink) {
        const qint64 at = span.offset + offset;
        if (span.isHeld && span.isHeld()) length = std::clamp<qint64>(*span.secondHalf - at, 0, length);
        if (length == 0) {
            std::this_thread::sleep_for(HeldPause);
            return sink.is_writable(); // and it is asked again
        }
        if (!file->seek(at)) return false;
        const QByteArray chunk = file->read(std::min(length, FileChunk));
        return !chunk.isEmpty() && sink.write(chunk.data(), chunk.size());
    };
}

void FillResponse(httplib::Response& response, const Reply& reply) {
    response.status = reply.status;
    for (const auto& [name, value] : reply.headers.asKeyValueRange()) response.set_header(name.toStdString(), value.toStdString());
    const std::string type = reply.contentType.toStdString();
    if (reply.file && reply.file->length > 0) {
        response.set_content_provider(reply.file->length, type, FileReader(*reply.file));
    } else {
        response.set_content(reply.body.data(), reply.body.size(), type);
    }
}

// Turns off what the library would do by itself: compress at great cost, cut any reply to a range without checking it,
// take a body apart, and wait for the end of the connection when a request names no length.
void PrepareRequest(httplib::Request& request) {
    request.headers.erase("Accept-Encoding");
    request.ranges.clear();
    if (request.is_multipart_form_data()) request.headers.erase("Content-Type");
    if (!request.has_header("Content-Length") && !request.has_header("Transfer-Encoding")) request.set_header("Content-Length", "0");
}

}

// The library reads and writes the messages. The connections are ours, since its own cannot be cut or woken.
class Listener::Server final : httplib::Server {
public:
    int port = 0;

    explicit Server(Listener::Handler handler) {
        const auto answer = [handler](const httplib::Request& request, QByteArray body, httplib::Response& response) {
            const std::optional<Reply> reply = handler(ToRequest(request, std::move(body)));
            reply ? FillResponse(response, *reply) : Cut(served);
        };
        const HandlerWithContentReader withBody = [answer](const httplib::Request& request, httplib::Response& response,
                                                           const httplib::ContentReader& read) {
            if (auto body = ReadBody(read, response)) answer(request, std::move(*body), response);
        };
        const std::string anyPath = R"([\s\S]*)";
        Get(anyPath, [answer](const httplib::Request& request, httplib::Response& response) { answer(request, {}, response); });
        Post(anyPath, withBody).Put(anyPath, withBody).Patch(anyPath, withBody).Delete(anyPath, withBody);
        set_error_handler(Handler([](const httplib::Request& request, httplib::Response& response) {
            const Refusal unreadable{response.status, "The request cannot be read"};
            if (response.body.empty()) FillResponse(response, RefusalReply(QString::fromStdString(request.path), unreadable));
        }));
        set_socket_options([](socket_t socket) { // the library's own would let two servers share a port
            const int yes = 1;
            setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        });
        set_tcp_nodelay(true);
        set_payload_max_length(LargestBody);
        set_keep_alive_timeout(IdleSeconds);
        set_keep_alive_max_count(std::numeric_limits<int>::max());
    }

    ~Server() override {
        if (!acceptor.joinable()) return;
        Cut(svr_sock_);
        acceptor.join();
        for (const Connection& connection : connections) Cut(connection.socket);
        connections.clear();
        close(svr_sock_);
    }

    bool Listen(int wanted) {
        port = wanted ? (bind_to_port("127.0.0.1", wanted) ? wanted : -1) : bind_to_any_port("127.0.0.1");
        if (port < 0) return false;
        ::listen(svr_sock_, SOMAXCONN); // the library lets only five wait
        acceptor = std::thread([this] { Accept(); });
        return true;
    }

private:
    // The socket stays open until the thread is joined, so that its number never means anything else.
    struct Connection {
        explicit Connection(socket_t socket) : socket(socket) {}

        ~Connection() {
            thread.join();
            close(socket);
        }

        const socket_t socket;
        std::atomic<bool> over = false;
        std::thread thread;
    };

    static void Cut(socket_t socket) { shutdown(socket, SHUT_RDWR); }

    void Accept() {
        while (true) {
            const socket_t socket = accept4(svr_sock_, nullptr, nullptr, SOCK_CLOEXEC);
            if (socket < 0 && errno == EINVAL) return; // the listening socket was shut down
            connections.remove_if([](const Connection& connection) { return connection.over.load(); });
            if (socket < 0) {
                std::this_thread::sleep_for(std::chrono::milliseconds(10)); // out of descriptors, for now
                continue;
            }
            Connection& connection = connections.emplace_back(socket);
            connection.thread = std::thread([this, &connection] { Serve(connection); });
        }
    }

    void Serve(Connection& connection) {
        served = connection.socket;
        httplib::detail::process_client_socket(served, IdleSeconds, 0, IdleSeconds, 0, [this](httplib::Stream& stream) {
            bool open = true;
            bool last = false;
            while (open && !last) open = process_request(stream, false, last, PrepareRequest);
            return open;
        });
        Cut(served);
        connection.over = true;
    }

    inline static thread_local socket_t served = INVALID_SOCKET;
    std::list<Connection> connections; // the acceptor's alone while it runs
    std::thread acceptor;
};

Listener::Listener(Handler handler) : server(std::make_unique<Server>(std::move(handler))) {}

Listener::~Listener() = default;

bool Listener::Listen(int port) { return server->Listen(port); }

int Listener::Port() const { return server->port; }

}
