/*
 * Carries one request to the server from its set-up to its outcome. Setup fills in the address,
 * method and limits; Send fetches a token where the route wants one, then Start hands the request
 * to Web, and OnAnswer turns the answer into an error or a reply and calls the completion handler.
 * Setup must come first, since the later steps work on the address it builds. The state moves from
 * Made to Sent to Complete and never back.
 */
#include "services/server/server_command_http.h"
#include "engine_layer/logger.h"
#include "services/no_internet_exception.h"

namespace services {
namespace {
const Logger serverLog = LogProvider::GetLog<ServerCommandHttpBase>(LogLevel::Warning);

// Null for an empty body.
QJsonValue jsonOfBody(const QString& body) { return body.trimmed().isEmpty() ? QJsonValue() : records::parseJson(body); }

// The error that a body tells of, if any; `unreadable` when it is no JSON object.
std::optional<ServerCommandError> ParseResponseError(const QString& body, const ServerCommandError& unreadable) {
    // An empty or null body reads as no record, and a record without a statusCode keeps None, so
    // an ordinary reply such as {"id":7} counts as no error.
    try {
        auto record = records::fromJson<std::optional<ServerCommandError>>(jsonOfBody(body));
        return record && record->statusCode != ServerCommandErrorCode::None ? record : std::nullopt;
    } catch (const records::RecordException& fault) {
        serverLog.Error("ERROR: {0} {1}", fault, body);
        return unreadable;
    }
}
}

void ServerCommandHttpBase::Setup(const QString& baseUrl, std::shared_ptr<IAccessTokenProvider> tokens) {
    request.url = baseUrl + u'/' + route.Endpoint;
    request.method = QByteArray::fromStdString(enumName<HttpMethod, 8>(route.Method)).toUpper();
    request.atMostOnce = route.AtMostOnce;
    request.timeout = 20; // touches are blocked while some commands run, so none may wait for ever
    tokenProvider = std::move(tokens);
}

std::exception_ptr ServerCommandHttpBase::Failure(const QString& text) const {
    if (IsConnectionError()) return std::make_exception_ptr(NoInternetException());
    return std::make_exception_ptr(std::runtime_error(text.toStdString()));
}

void ServerCommandHttpBase::SetHeader(const QByteArray& key, const QByteArray& value) {
    // The shorter pattern leaves the value out, so this line does not log the token.
    const bool secret = key.compare("Authorization", Qt::CaseInsensitive) == 0;
    serverLog.Debug(secret ? "AddHeader: {0}" : "AddHeader: {0} : {1}", key, value);
    request.headers[key] = value;
}

void ServerCommandHttpBase::SetBody(const QString& json) {
    serverLog.Debug("SetData: {0}", json);
    request.body = json.toUtf8();
}

// Formats the whole address, so it needs Setup before it and all values in one call.
void ServerCommandHttpBase::FillUrl(FormatValues values) { request.url = FormatList(request.url, values); }

void ServerCommandHttpBase::Send() {
    if (state != State::Made) throw std::logic_error("A server command is sent only once");
    state = State::Sent;
    // Dropping the provider also keeps a 401 on such a route from being reported as a refused
    // token.
    if (!route.RequiresAuthentication) tokenProvider = {};
    if (tokenProvider)
        tokenProvider->GetAccessToken({this, &ServerCommandHttpBase::OnToken});
    else
        Start();
}

void ServerCommandHttpBase::OnToken(const QString& token) {
    if (!token.isEmpty()) SetHeader("Authorization", "Bearer " + token.toUtf8());
    Start();
}

void ServerCommandHttpBase::Start() {
    serverLog.Debug("Sending request... URL: {0}", request.url);
    Web::Send(request, {this, &ServerCommandHttpBase::OnAnswer});
}

void ServerCommandHttpBase::OnAnswer(const WebResponse& answer) {
    responseRaw = answer.Text();
    serverLog.Debug("Result: {0}", answer.result);
    serverLog.Debug("Error: {0}", answer.error);
    serverLog.Debug("Response: \"{0}\"", responseRaw);
    error = Read(answer);
    // The provider is let go on every outcome; it hears of a refusal only after a 401 to a request
    // that asked it for a token.
    if (const auto tokens = std::exchange(tokenProvider, {}); tokens && answer.status == 401) tokens->OnTokenRefused();
    // Set after the error and before the handler, since IsSuccess and IsError need both when the
    // callback asks.
    state = State::Complete;
    // This only softens the log: a 404 on such a route stays an error for the caller.
    const bool isFault = error && !(route.MayFindNothing && error->statusCode == ServerCommandErrorCode::NotFound);
    if (isFault)
        serverLog.Error("Request fail. Url: {0}; Result: {1}; Content: {2}", request.url, answer.result, responseRaw);
    else
        serverLog.Debug("Request success. Url: {0}; Result: {1}; Code: {2}; Content: {3}", request.url, answer.result, answer.status,
                        responseRaw);
    OnCompleteHandler();
}

std::optional<ServerCommandError> ServerCommandHttpBase::Read(const WebResponse& answer) {
    if (answer.result == WebResult::ConnectionError) return ServerCommandError::ConnectionError;
    // A body that names its own code wins: statusCode 404 gives 404, while a page of HTML, {} and
    // an empty body all give ProtocolError.
    if (answer.result == WebResult::ProtocolError)
        return ParseResponseError(responseRaw, ServerCommandError::ProtocolError).value_or(ServerCommandError::ProtocolError);
    if (!answer.IsSuccess()) return ServerCommandError::DataProcessingError;
    // Even a successful answer may carry an error: status 200 with statusCode 409 in the body
    // gives 409.
    if (auto told = ParseResponseError(responseRaw, ServerCommandError::ResponseParsingError)) return told;
    try {
        if (auto json = jsonOfBody(responseRaw); !json.isNull()) ReadResponse(json);
        return {};
    } catch (const std::exception& fault) {
        serverLog.Error("Response parsing error: {0}", fault);
        return ServerCommandError::ResponseParsingError;
    }
}
}
