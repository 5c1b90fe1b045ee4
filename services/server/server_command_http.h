#pragma once
#include <optional>
#include "engine/format.h"
#include "engine/web/web.h"
#include "engine_layer/platform_utils.h"
#include "services/server/access_token_provider.h"
#include "services/server/server_command_error.h"

namespace services {

enum class HttpMethod { Get = 1, Post = 2, Put = 3, Delete = 4 };

struct ServerRoute {
    HttpMethod Method;
    const char* Endpoint; // below the server's address, without a leading slash
    bool RequiresAuthentication = true;
    bool AtMostOnce = false;     // for a request that does harm when it arrives twice
    bool MayFindNothing = false; // a 404 is then an answer, and no fault for the log
};

// One request to the app's server, and how it ended. It is sent once, and never tried again.
class ServerCommandHttpBase : public Object {
public:
    void Setup(const QString& baseUrl, std::shared_ptr<IAccessTokenProvider> tokens);
    void Send();

    bool InProgress() const { return state == State::Sent; }
    bool IsComplete() const { return state == State::Complete; }
    bool IsSuccess() const { return IsComplete() && !error; }
    bool IsError() const { return IsComplete() && error; }
    bool IsConnectionError() const { return error && error->statusCode == ServerCommandErrorCode::ConnectionError; }
    const std::optional<ServerCommandError>& Error() const { return error; }
    const QString& ResponseRaw() const { return responseRaw; }
    // What a caller that cannot go on without the reply fails with: a NoInternetException when there was no answer at all.
    std::exception_ptr Failure(const QString& text) const;

protected:
    explicit ServerCommandHttpBase(ServerRoute r) : route(r) {}

    void SetHeader(const QByteArray& key, const QByteArray& value);
    void SetBody(const QString& json);
    void FillUrl(FormatValues values);

    virtual void ReadResponse(const QJsonValue& json) = 0; // throws when it does not fit
    virtual void OnCompleteHandler() = 0;

private:
    enum class State { Made, Sent, Complete };

    void OnToken(const QString& token);
    void Start();
    void OnAnswer(const WebResponse& answer);
    std::optional<ServerCommandError> Read(const WebResponse& answer);

    ServerRoute route;
    WebRequest request;
    std::shared_ptr<IAccessTokenProvider> tokenProvider;
    State state = State::Made;
    QString responseRaw;
    std::optional<ServerCommandError> error;
};

struct NoRecord {};

// The base of the command Self, which has a `static constexpr ServerRoute route`.
template <class Self, class Reply = NoRecord, class Body = NoRecord> class ServerCommandHttp : public ServerCommandHttpBase {
public:
    ServerCommandHttp() : ServerCommandHttpBase(Self::route) {}

    Self& AddHeader(const QByteArray& key, const QByteArray& value) {
        SetHeader(key, value);
        return This();
    }

    // Fills the endpoint's {0}, {1}, …
    template <class... Ts> Self& AddQueryParams(const Ts&... values) {
        FillUrl({URLUtil::Escape(Format("{0}", values))...});
        return This();
    }

    Self& SetData(const Body& body) requires(!std::same_as<Body, NoRecord>) {
        SetBody(records::toJsonText(body));
        return This();
    }

    // Called in a later frame, however the request ends.
    Self& OnComplete(const Callback<Self>& callback) {
        onComplete = callback;
        return This();
    }

    // Absent after an error, and after a success with an empty body.
    const std::optional<Reply>& Response() const requires(!std::same_as<Reply, NoRecord>) { return response; }

private:
    Self& This() { return static_cast<Self&>(*this); }

    void ReadResponse(const QJsonValue& json) final {
        if constexpr (!std::same_as<Reply, NoRecord>) response = records::fromJson<Reply>(json);
    }

    void OnCompleteHandler() final {
        if (auto callback = std::exchange(onComplete, {})) (*callback)(This());
    }

    std::optional<Reply> response;
    std::optional<Callback<Self>> onComplete;
};
}
