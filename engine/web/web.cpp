/*
 * Sends HTTP requests through Qt and hands the answers over among the stage's queued calls. Send
 * puts a Call in the list, StartWaiting starts those whose line has room, and Qt's signals fill in
 * the response. Deliver then drops, times out or hands over calls, and starts those that have
 * become free to go. A call has ended once its result is no longer InProgress; the first result
 * stands, since Finish and Fail both leave an ended call alone. Send needs a living Web, which it
 * finds through current.
 */
#include "engine/web/web.h"
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <cmath>
#include "engine/device/device.h"
#include "engine/scene/stage.h"
#include "engine/scene/wake.h"
#include "engine/web/web_pace.h"

namespace {
double webLatency = 0;
constexpr char webTimedOut[] = "Request timeout", webAborted[] = "Request aborted";

// Qt repeats a request only if it can rewind its body.
class OneWayBody final : public QIODevice {
public:
    explicit OneWayBody(QByteArray b) : bytes(std::move(b)) { open(ReadOnly | Unbuffered); }
    qint64 size() const override { return bytes.size(); }
    // True just while nothing has been read. After the first byte Qt cannot rewind, and reports an
    // error where it would have sent the request again.
    bool reset() override { return pos() == 0; }

private:
    qint64 readData(char* to, qint64 wanted) override {
        const auto part = bytes.mid(pos(), wanted);
        std::ranges::copy(part, to);
        return part.size();
    }

    qint64 writeData(const char*, qint64) override { return -1; }

    const QByteArray bytes;
};

QNetworkReply* sendAtMostOnce(QNetworkAccessManager& network, const QNetworkRequest& outgoing, const WebRequest& request) {
    auto* body = new OneWayBody(request.body);
    auto* reply = network.sendCustomRequest(outgoing, request.method, body);
    // Qt reads the body while it sends, so it has to live as long as the reply, and is deleted
    // with it.
    body->setParent(reply);
    return reply;
}
}

struct Web::Call {
    OnDone onDone;
    OnProgress onProgress;
    bool onlyReads = false;
    QString line;
    std::optional<WebRequest> waiting;              // until it is its turn
    std::shared_ptr<QNetworkAccessManager> network; // whose child the reply is
    // Declared after network and so destroyed before it. The other way round, the network would
    // delete its child and this pointer would delete it again.
    std::unique_ptr<QNetworkReply> reply;
    WebResponse response;
    qint64 received = 0, expected = 0, reported = 0;
    // A call that fails before it starts keeps these values: no latency holds its answer back, and
    // no deadline is ever reached.
    double startedAt = -HUGE_VAL, deadline = HUGE_VAL;

    bool HasEnded() const { return response.result != WebResult::InProgress; }
    double Progress() const { return response.IsSuccess() ? 1 : expected > 0 ? std::min(1., double(received) / double(expected)) : 0; }
    void Start(const WebRequest& request);
    void Finish();
    void Fail(const QString& error);
    void ReportProgress();
    void Release();
};

void Web::Call::Start(const WebRequest& request) {
    constexpr int patienceMs = 60'000;
    QNetworkRequest outgoing{QUrl(request.url)};
    for (auto& [name, value] : request.headers) outgoing.setRawHeader(name, value);
    // Or the token, or the password in the body, would go to whatever host an answer names.
    if (!request.body.isEmpty() || request.headers.contains("Authorization"))
        outgoing.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::SameOriginRedirectPolicy);
    if (request.timeout <= 0) outgoing.setTransferTimeout(patienceMs);
    if (request.method == "HEAD")
        reply.reset(network->head(outgoing));
    else if (request.method == "GET")
        reply.reset(network->get(outgoing));
    else if (request.atMostOnce)
        reply.reset(sendAtMostOnce(*network, outgoing, request));
    else
        reply.reset(network->sendCustomRequest(outgoing, request.method, request.body));

    QObject::connect(reply.get(), &QNetworkReply::finished, [this] { Finish(); });
    QObject::connect(reply.get(), &QNetworkReply::readyRead, [this] {
        response.body += reply->readAll();
        received = response.body.size();
        expected = reply->header(QNetworkRequest::ContentLengthHeader).toLongLong();
    });
    startedAt = Stage::Now().Time();
    // Time spent waiting in a line does not count: a call sent at 3 and started at 10 with a
    // timeout of 5 ends at 15.
    if (request.timeout > 0) deadline = startedAt + request.timeout;
}

void Web::Call::Finish() {
    if (HasEnded()) return;
    StageWaker::Wake();
    response.status = reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    response.url = reply->url().toString(QUrl::FullyEncoded);
    for (auto& [name, value] : reply->rawHeaderPairs()) response.headers[name.toLower()] = value;
    if (reply->isOpen()) response.body += reply->readAll();
    received = response.body.size();

    // Asked before error(), because Qt reports a 404 as an error too, and it would pass for a lost
    // connection.
    if (response.status >= 400) {
        response.result = WebResult::ProtocolError;
        auto reason = reply->attribute(QNetworkRequest::HttpReasonPhraseAttribute).toString();
        response.error = QStringLiteral("HTTP/1.1 %1 %2").arg(response.status).arg(reason);
    } else if (reply->error() == QNetworkReply::NoError) {
        response.result = WebResult::Success;
    } else if (reply->error() == QNetworkReply::OperationCanceledError) { // our own aborts have ended before
        Fail(webTimedOut);
    } else {
        response.result =
            reply->error() == QNetworkReply::UnknownContentError ? WebResult::DataProcessingError : WebResult::ConnectionError;
        response.error = reply->errorString();
    }
}

void Web::Call::Fail(const QString& error) {
    if (HasEnded()) return;
    // Set before the abort, which emits finished at once: Finish then sees an ended call and
    // leaves this result as it is.
    response.result = WebResult::ConnectionError;
    response.error = error;
    if (reply && reply->isRunning()) reply->abort();
}

void Web::Call::ReportProgress() {
    if (std::exchange(reported, received) != received) onProgress(Progress(), received);
}

void Web::Call::Release() {
    Fail(webAborted);
    reply = nullptr;
    network = nullptr;
}

Web::Web() {
    current = this;
    Stage::Now().OnQueuedCalls.Add({life.get(), [this] { Deliver(); }});
}

Web::~Web() {
    // Repeated until the list stays empty, since current still stands and a call could be added
    // while others are released. The callbacks are not called.
    while (!calls.empty())
        for (auto& call : std::exchange(calls, {})) call->Release();
    current = nullptr;
}

void Web::Send(const WebRequest& request, const OnDone& onDone, const OnProgress& onProgress) {
    current->calls.push_back(std::make_shared<Call>(Call{.onDone = onDone,
                                                         .onProgress = onProgress,
                                                         .onlyReads = request.method == "GET" || request.method == "HEAD",
                                                         .line = request.line,
                                                         .waiting = request,
                                                         .response = {.url = request.url}}));
    current->StartWaiting();
}

// Goes through the calls in the order they were sent, and counts those of a line that stand before
// each. With three in line "a" and abreast 1, the first starts; the second finds one before it and
// waits, but is counted too, so the third cannot overtake it. With abreast 2 the second starts as
// well. A call holds its place until Deliver has taken it out of the list, not just until its
// answer is in.
void Web::StartWaiting() {
    QStringList busyLines;
    for (auto& call : calls) {
        const bool isItsTurn = call->waiting && !call->HasEnded() && busyLines.count(call->line) < call->waiting->abreast;
        if (isItsTurn) Start(*call, *std::exchange(call->waiting, {}));
        if (!call->line.isEmpty()) busyLines << call->line;
    }
}

void Web::Start(Call& call, const WebRequest& request) {
    auto scheme = QUrl(request.url).scheme();
    // Qt would also open other schemes, such as a local file. A call that fails here stays in the
    // list and is answered by Deliver like the rest.
    if (scheme != "http" && scheme != "https") {
        call.Fail("Malformed URL");
    } else if (!Device::Now().Profile().online) {
        call.Fail("No internet connection");
    } else {
        if (!network) network = std::make_shared<QNetworkAccessManager>();
        // The call shares in the network, so one that Deliver has replaced lives on until its last
        // call is released.
        call.network = network;
        call.Start(request);
    }
}

bool WebPace::AwaitsServer() {
    return Web::current && std::ranges::any_of(Web::current->calls, [](auto& call) { return call->reply && call->reply->isRunning(); });
}

void WebPace::SetLatency(double seconds) { webLatency = seconds; }

std::size_t Web::InFlight() { return current ? current->calls.size() : 0; }

// Answers are decoded in the frame that hands them over, so many large ones that come together are spread over several.
void Web::Deliver() {
    // May fall below zero once: of answers of 10'000 bytes three go out, leaving -6'000, and the
    // fourth waits for a later frame. A single answer of any size still passes.
    qsizetype bytesLeft = 24'000;
    // A copy, since callbacks may send new requests and calls are erased on the way. It also keeps
    // each call alive while its callback runs.
    for (auto& call : std::vector(calls)) {
        if (call->onlyReads && !call->onDone.IsAlive()) call->Fail(webAborted);
        if (Stage::Now().Time() >= call->deadline) call->Fail(webTimedOut);
        Stage::Guard("web progress", [&] { call->ReportProgress(); });
        if (!call->HasEnded() || Stage::Now().Time() < call->startedAt + webLatency || bytesLeft < 0) continue;
        bytesLeft -= call->response.body.size();
        std::erase(calls, call);
        // After a change of networks nothing comes through the connections from before, and Qt would go on using them.
        if (call->response.error == webTimedOut && call->network == network) network = nullptr;
        // Comes after the comparison above, which needs the call's network. The response stays
        // whole for the callback.
        call->Release();
        Stage::Guard("web answer", [&] { call->onDone(call->response); });
    }
    StartWaiting();
}
