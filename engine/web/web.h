#pragma once
#include <QByteArray>
#include <QString>
#include <map>
#include <vector>
#include "framework/core/callback.h"

class QNetworkAccessManager;

struct WebRequest {
    QString url; // http or https; redirects are followed, but no secret is taken to another host
    QByteArray method = "GET";
    std::map<QByteArray, QByteArray> headers;
    QByteArray body;
    double timeout = 0; // for all of it, in seconds of the stage's time; without one it gives up after a minute of silence
    // Requests that name the same line go out in order, each after the answer to the one before, whoever sent them.
    QString line;
    int abreast = 1; // so many of a line may be under way at once
    // Otherwise a request whose connection breaks before the answer is sent again unasked. Needs a body.
    bool atMostOnce = false;
};

enum class WebResult {
    InProgress = 0,
    Success = 1,
    ConnectionError = 2, // no whole answer: also after a time-out
    ProtocolError = 3,   // the answer has a status of 400 or more
    DataProcessingError = 4
};

struct WebResponse {
    WebResult result = WebResult::InProgress;
    int status = 0;
    QByteArray body;
    std::map<QByteArray, QByteArray> headers; // by their names in lower case
    QString url;                              // after redirects
    QString error;                            // "HTTP/1.1 404 Not Found", "Request timeout", …
    bool IsSuccess() const { return result == WebResult::Success; }
    QString Text() const { return QString::fromUtf8(body); }
};

// HTTP. Each request answers once, among the queued calls of a later frame. When its callback's owner goes first, a
// download is dropped, and a request that changes something still runs to its end.
class Web {
public:
    using OnDone = Callback<WebResponse>;
    using OnProgress = OptionalCallback<double, qint64>; // of the download: part, 0 to 1, and bytes; at most once a frame
    Web();
    Web(const Web&) = delete;
    ~Web();

    // Web::Send({.url = url, .method = "POST", .body = json}, {this, &Sender::OnAnswer});
    static void Send(const WebRequest& request, const OnDone& onDone, const OnProgress& onProgress = {});
    static std::size_t InFlight(); // sent, and not answered yet

private:
    friend struct WebPace;
    struct Call;
    void StartWaiting();
    void Start(Call& call, const WebRequest& request);
    void Deliver();
    static inline Web* current = nullptr;
    std::shared_ptr<QNetworkAccessManager> network; // made for the first request, and anew after a time-out
    std::vector<std::shared_ptr<Call>> calls;
    std::shared_ptr<Object> life = Make<Object>();
};
