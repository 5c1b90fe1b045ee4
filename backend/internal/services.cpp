/*
 * Carries a request from the switches to its reply. Answer lets the switchboard delay, cut or fail
 * it, then Dispatch runs the first route that fits and turns exceptions into error replies. Some
 * handlers are wrapped: WithKey checks the API key, SignedIn finds the account inside one
 * transaction, and Learner adds the content and media addresses on top of SignedIn. The services
 * share one database and one switchboard, and the order of their declaration in the header is the
 * order in which they are built.
 */
#include "backend/internal/services.h"
#include <QRegularExpression>
#include "backend/internal/configuration.h"
#include "backend/internal/refusals.h"
#include "backend/internal/video_host.h"

namespace backend {
namespace {

QString VideosFolder(const ServerOptions& options) { return options.videosFolder.isEmpty() ? QUORVIA_VIDEOS : options.videosFolder; }

// A page of another site can make a browser send requests here, or point a name of its own at 127.0.0.1 and read the replies.
void RefuseOtherSites(const Request& request) {
    static const QRegularExpression OwnHost(R"(\A(localhost|\d+\.\d+\.\d+\.\d+)(:\d+)?\z)");
    const bool ownOrigin = request.headers.value("origin", request.BaseUrl()) == request.BaseUrl();
    if (!ownOrigin || !OwnHost.match(request.headers["host"]).hasMatch()) throw Refusal{403, "Other sites may not use this server"};
}

}

// ReadContent runs while configuration is being built, so contentFolder, media, contentMutex and
// content must stay declared before it. With readsLessonsLate only the configuration is loaded now
// and the lessons wait for a learner's first request; otherwise an exception from the content ends
// the construction.
Services::Services(const ServerOptions& options) :
    contentFolder(options.contentFolder.isEmpty() ? QUORVIA_CONTENT : options.contentFolder),
    media(contentFolder + "/media", VideosFolder(options)),
    configuration(Patched(options.readsLessonsLate ? LoadConfiguration(contentFolder, media) : ReadContent().configuration,
                          options.configurationPatch)),
    database(options.dataFolder),
    identity(database, switchboard, sessions, providers, outbox, options.cheapPasswordHash) {}

// After a fault, the next request that needs the content reads it anew.
const Content& Services::ReadContent() {
    // The lock is held through the loading, so that requests arriving together cause one load.
    // Content with modules is not assigned again, so the reference may be used after the lock is
    // gone.
    const std::lock_guard lock(contentMutex);
    if (content.modules.isEmpty()) content = LoadContent(contentFolder, media);
    return content;
}

std::vector<Services::Route> Services::Routes() {
    using Id = const QString&;
    using In = const Request&;
    const QString fetch = QString("/configuration/v1/projects/%1/namespaces/firebase:fetch").arg(Keys::Project);
    // clang-format off
    return {
        {"GET", "/user/cid", [this](In) { return QJsonObject{{"cid", users.IssueCustomerId()}}; }},
        {"POST", "/user/login", SignedIn([this](Id account, In request) { return users.LogIn(account, request.Json()); })},
        {"DELETE", "/user/delete", SignedIn([this](Id account, In) {
            accounts.Delete(account);
            return QJsonObject();
        })},
        {"GET", "/curriculum/data", Learner(&Attempts::Curriculum)},
        {"POST", "/curriculum/lesson/start", Learner(&Attempts::Start)},
        {"POST", "/curriculum/lesson/resume", Learner(&Attempts::Resume)},
        {"POST", "/curriculum/lesson/answer", Learner(&Attempts::Answer)},
        {"POST", "/curriculum/lesson/get-next-step", Learner(&Attempts::NextStep)},
        {"DELETE", "/curriculum/delete-lessons-data", SignedIn([this](Id account, In) {
            // Find rather than FindOrCreate: the caller's account may be gone already, and no user
            // should be made for it. Without a user the id is 0.
            attempts.DeleteAll(users.Find(account).id);
            return QJsonObject();
        })},
        {"POST", "/support/request/send", SignedIn([this](Id account, In request) { return outbox.SendSupportRequest(account, request.Json()); })},

        {"POST", "/identity/v1/accounts:*", WithKey([this](In request) { return identity.Operate(request.path.section(':', 1), request.JsonOrForm()); })},
        {"POST", "/token/v1/token", WithKey([this](In request) { return identity.Operate("token", request.JsonOrForm()); })},
        {"POST", "/providers/v1/tokens/*", WithKey([this](In request) { return providers.IssueToken(request.path.section('/', -1), request.Json()); })},
        {"*", "/documents/*", SignedIn([this](Id account, In request) { return documents.Answer(account, request); })},
        {"POST", fetch, WithKey([this](In request) { return FetchConfiguration(request, configuration, media, keys, switchboard.Current()); })},
        {"GET", "/video/*", [this](In request) { return AnswerAsVideoHost(request, media, keys); }},
        {"GET", "/media/*", [this](In request) { return media.Serve(request); }},

        {"GET", "/", [this](In request) { return page.Show(request); }},
        {"GET", "/page/surprise", [](In) { return Page::Notice("Never mind: one press in ten ends here."); }},
        {"POST", "/page/switches", [this](In request) { return page.SetSwitches(request); }},
        {"*", Outbox::LinksPath + QString("*"), [this](In request) { return page.FollowLink(request); }},
    };
    // clang-format on
}

Services::Handler Services::WithKey(Handler handler) {
    return [this, handler](const Request& request) {
        if (!SameSecret(request.query["key"], keys.api)) throw Refusal{400, "API key not valid. Please pass a valid API key."};
        return handler(request);
    };
}

// One transaction from the check of the caller to the reply: nothing is written for an account that has just been deleted.
Services::Handler Services::SignedIn(AccountHandler handler) {
    return
        [this, handler](const Request& request) { return database.Transact([&] { return handler(sessions.Caller(request), request); }); };
}

Services::Handler Services::Learner(QJsonObject (Attempts::*exchange)(qint64, const QJsonObject&)) {
    const Handler answer = SignedIn([this, exchange](const QString& account, const Request& request) {
        // Only a POST has a body to parse; the GET for the curriculum passes an empty object.
        const QJsonObject body = request.method == "POST" ? request.Json() : QJsonObject();
        return media.WithUrls((attempts.*exchange)(users.FindOrCreate(account).id, body), request.BaseUrl());
    });
    return [this, answer](const Request& request) {
        ReadContent(); // before the transaction, which holds up all others
        return answer(request);
    };
}

std::optional<Reply> Services::Answer(const Request& request) {
    // Requests for the control page get default switches instead of the set ones and are not
    // delayed, so that the page stays within reach to change them.
    const Switches switches = Page::Owns(request.path) ? Switches() : switchboard.AfterDelay(request.path);
    if (Covers(switches.offline, request.path)) return std::nullopt;
    // Nothing has been dispatched yet, so offline and failing leave the stored data as it was.
    if (Covers(switches.failing, request.path)) return RefusalReply(request.path, {500, "The server is switched to failing"});
    Reply reply = Dispatch(request);
    // isHeld may be asked after this call has ended, so it copies the path and reads the switches
    // anew each time.
    if (reply.file && reply.file->secondHalf)
        reply.file->isHeld = [this, path = request.path] { return Covers(switchboard.Current().held, path); };
    // Cut only now, the request has done its work: whatever the handler wrote stays written
    // although the client sees no reply.
    if (Covers(switches.lostReplies, request.path)) return std::nullopt;
    return reply;
}

Reply Services::Dispatch(const Request& request) {
    const auto takes = [&](const Route& route) {
        const bool samePath = route.path.endsWith('*') ? request.path.startsWith(route.path.chopped(1)) : request.path == route.path;
        return samePath && (route.method == u"*" || route.method == request.method);
    };
    try {
        RefuseOtherSites(request);
        const auto route = std::ranges::find_if(routes, takes);
        // A known path with the wrong method ends here too: GET /user/login gives "Cannot GET
        // /user/login".
        if (route == routes.end()) throw Refusal{404, "Cannot " + request.method + ' ' + request.path};
        return route->handler(request);
    } catch (const Refusal& refusal) { return RefusalReply(request.path, refusal); } catch (const records::RecordException& malformed) {
        return RefusalReply(request.path, {400, malformed.what()});
    } catch (const std::exception& failure) {
        qWarning("The local server failed: %s", failure.what());
        return RefusalReply(request.path, {500, "Internal server error"});
    }
}

QList<StoredAccount> Services::StoredAccounts() {
    // One transaction keeps the accounts, users, documents and attempts in step with each other:
    // an id from Ids still has its account when Find looks for it, so the result can be
    // dereferenced.
    return database.Transact([&] {
        QList<StoredAccount> stored;
        for (const QString& id : accounts.Ids()) {
            const Account account = *accounts.Find(id);
            // An account without a user yet appears with user id 0 and an empty customer id.
            const Users::User user = users.Find(id);
            const QJsonObject fields = documents.Fields(id);
            QMap<QString, QString> document;
            for (const QString& name : fields.keys()) document[name] = fields[name]["stringValue"].toString();
            stored.append({id, account.email, account.emailVerified, account.displayName, user.id, user.customerId, document,
                           attempts.Stored(user.id)});
        }
        return stored;
    });
}

}
