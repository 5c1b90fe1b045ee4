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
    // Otherwise a request whose connection breaks before the answer is sent again unasked. Needs a body.
    bool atMostOnce = false;
};

enum class WebResult {
    InProgress = 0,
    Success = 1,
    ConnectionError = 2, // no whole answer: also after a time-out or an abort
    ProtocolError = 3,   // the answer has a status of 400 or more
    DataProcessingError = 4
};

struct WebResponse {
    WebResult result = WebResult::InProgress;
    int status = 0;
    QByteArray body;
    std::map<QByteArray, QByteArray> headers; // by their names in lower case
    QString url;                              // after redirects
    QString error;                            // "HTTP/1.1 404 Not Found", "Request timeout", "Request aborted", …
    bool aborted = false;
    bool IsSuccess() const { return result == WebResult::Success; }
    QString Text() const { return QString::fromUtf8(body); }
};

// A request under way. Copies are the same one; dropping them all does not end it.
class WebCall {
public:
    WebCall() = default;
    bool IsRunning() const;  // until its answer is given
    double Progress() const; // of the download, 0 to 1
    qint64 DownloadedBytes() const;
    void Abort() const; // it answers all the same

private:
    friend class Web;
    struct State;
    std::shared_ptr<State> state;
};

// HTTP. Each request answers once, among the queued calls of a later frame. When its callback's owner goes first, a
// download is dropped, and a request that changes something still runs to its end.
class Web {
public:
    using OnDone = Callback<WebResponse>;
    using OnProgress = OptionalCallback<double, qint64>; // part and bytes; at most once a frame
    Web();
    Web(const Web&) = delete;
    ~Web();

    // Web::Send({.url = url, .method = "POST", .body = json}, {this, &Sender::OnAnswer});
    static WebCall Send(const WebRequest& request, const OnDone& onDone, const OnProgress& onProgress = {});
    static std::size_t InFlight(); // sent, and not answered yet

private:
    friend struct WebPace;
    void StartWaiting();
    void Start(WebCall::State& call, const WebRequest& request);
    void Deliver();
    static inline Web* current = nullptr;
    std::shared_ptr<QNetworkAccessManager> network; // made for the first request, and anew after a time-out
    std::vector<std::shared_ptr<WebCall::State>> calls;
    std::shared_ptr<Object> life = Make<Object>();
};
