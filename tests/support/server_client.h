/*
 * Talks to the local server over HTTP and carries a session from one request to the next. All the
 * helpers end in Send, which adds the content type and the token. Identity takes token, refresh
 * token and account id from a reply, and later requests build their headers, bodies and paths from
 * them. A test therefore signs in through Identity before it uses AsOwner, Refresh or SaveField.
 */
#pragma once
#include <httplib.h>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include "backend/local_server.h"
#include "records/record.h"

// An app that speaks nothing but HTTP.
namespace backend::test {

inline QJsonValue Json(const char* text) { return records::parseJson(QByteArray(text)); }

struct Response {
    int status = 0; // 0: no reply came
    QByteArray body;
    httplib::Headers headers;

    // A body that is not JSON, or lacks the key, gives an undefined value, so chained lookups end
    // in an empty string and do not fail.
    QJsonValue operator[](const char* key) const { return QJsonDocument::fromJson(body)[key]; }
    // Keeps the first word only: "SOME_CODE : details" gives "SOME_CODE".
    QString Code() const { return (*this)["error"]["message"].toString().section(' ', 0, 0); } // the identity service's

    QString Header(const char* name) const {
        const auto found = headers.find(name);
        return found == headers.end() ? QString() : QString::fromStdString(found->second);
    }
};

class Client {
public:
    Client(const QString& baseUrl, QString key) : key(std::move(key)), baseUrl(baseUrl), http(baseUrl.toStdString()) {
        http.set_keep_alive(true);
        http.set_tcp_nodelay(true);
        // Paths go out as they are written, so a caller encodes what needs it.
        http.set_url_encode(false);
        http.set_read_timeout(120);
    }

    explicit Client(const LocalServer& server) : Client(server.BaseUrl(), server.Settings().key) {}

    Response Send(const char* method, QString pathOrUrl, const QByteArray& body = {}, httplib::Headers headers = {}) {
        httplib::Request request;
        request.method = method;
        // Cuts a full address, as a reply may contain, down to its path. A plain path stays as it
        // is.
        request.path = pathOrUrl.remove(baseUrl).toStdString();
        request.body = body.toStdString();
        request.headers = std::move(headers);
        // Here and for the authorization, a header from the caller wins. PostForm relies on that
        // for its own content type.
        if (!request.has_header("Content-Type")) request.set_header("Content-Type", "application/json; charset=utf-8");
        if (!token.isEmpty() && !request.has_header("Authorization")) request.set_header("Authorization", "Bearer " + token.toStdString());
        const httplib::Result result = http.send(request);
        // An error status is still a reply and keeps its body. Only a failed exchange gives the
        // empty response with status 0.
        return result ? Response{result->status, QByteArray::fromStdString(result->body), result->headers} : Response{};
    }

    Response Get(const QString& path) { return Send("GET", path); }
    Response Post(const QString& path, const QJsonObject& body = {}) {
        return Send("POST", path, QJsonDocument(body).toJson(QJsonDocument::Compact));
    }
    Response Delete(const QString& path) { return Send("DELETE", path); }

    Response PostForm(const QString& path, const QString& form) {
        return Send("POST", path, form.toUtf8(), {{"Content-Type", "application/x-www-form-urlencoded"}});
    }

    // Like an app, it takes over the session that a reply brings.
    Response Identity(const QString& operation, const QJsonObject& body = {}) {
        const Response response = Post("/identity/v1/accounts:" + operation + "?key=" + key, body);
        // A reply without a token, such as a refusal, leaves the session as it was: after a failed
        // sign-in the client still acts for the previous account.
        if (response["idToken"].isString()) {
            token = response["idToken"].toString();
            refreshToken = response["refreshToken"].toString();
            accountId = response["localId"].toString();
        }
        return response;
    }

    Response AsOwner(const QString& operation, QJsonObject body = {}) {
        // The body is a copy, so the caller's object stays free of the token. An idToken that it
        // brings along is replaced.
        body["idToken"] = token;
        return Identity(operation, body);
    }

    Response Refresh() {
        const Response response = PostForm("/token/v1/token?key=" + key, "grant_type=refresh_token&refresh_token=" + refreshToken);
        // This reply spells the key id_token, unlike those in Identity. If it is missing, the
        // default keeps the present token. The refresh token is not touched.
        token = response["id_token"].toString(token);
        return response;
    }

    QString DocumentPath() const { return "/documents/v1/projects/quorvia-local/databases/(default)/documents/users/" + accountId; }

    // Writes one field of the account's document as a string, with a mask that names the same
    // field. By default the condition is undefined, and QJsonObject leaves out undefined values,
    // so the write then has no currentDocument at all.
    Response SaveField(const QString& name, const QJsonValue& text, const QJsonValue& condition = QJsonValue::Undefined) {
        // The path starts with a slash, so part 0 is empty and part 3 is "projects": the name is
        // the path without "/documents/v1/".
        const QJsonObject update{{"name", DocumentPath().section('/', 3)},
                                 {"fields", QJsonObject{{name, QJsonObject{{"stringValue", text}}}}}};
        const QJsonObject mask{{"fieldPaths", QJsonArray{name}}};
        const QJsonObject write{{"update", update}, {"updateMask", mask}, {"currentDocument", condition}};
        // Parts 0 to 7 reach up to the second "documents", which leaves out "users" and the
        // account's id.
        return Post(DocumentPath().section('/', 0, 7) + ":commit", {{"writes", QJsonArray{write}}});
    }

    Response Lesson(const QString& exchange, int lessonId) { return Post("/curriculum/lesson/" + exchange, {{"lessonId", lessonId}}); }

    // Any JSON value can be the answer, but an undefined one would drop the key from the body.
    Response Answer(int lessonId, int stepId, const QJsonValue& answer) {
        return Post("/curriculum/lesson/answer", {{"lessonId", lessonId}, {"stepId", stepId}, {"answer", answer}});
    }

    QString key;
    QString token;
    QString refreshToken;
    QString accountId;

private:
    QString baseUrl;
    httplib::Client http;
};

}
