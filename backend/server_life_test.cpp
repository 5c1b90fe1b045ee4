#include <gmock/gmock.h>
#include <QtEndian>
#include "backend/internal/http.h"
#include "records/config/config.h"
#include "records/lessons/curriculum.h"
#include "records/lessons/lesson_exchange.h"
#include "tests/support/server_content.h"
#include "tests/support/server_load.h"

namespace backend::test {
namespace {

using namespace std::chrono_literals;

constexpr int Lesson = Folders::LessonId;
const QJsonObject Ada{{"email", "ada@example.org"}, {"password", "analytical"}};

records::LessonAttempt AttemptOf(const Response& response) { return records::fromJson<records::LessonAttempt>(response["attempt"]); }

class ServerLife : public testing::Test {
protected:
    Client Guest() {
        Client guest(*server);
        guest.Identity("signUp");
        return guest;
    }

    void Restart() {
        server.reset();
        server.emplace(folders.Options());
        Client moved(*server);
        moved.token = app->token;
        moved.refreshToken = app->refreshToken;
        moved.accountId = app->accountId;
        app.emplace(std::move(moved));
    }

    QJsonObject Credential(const QString& provider, const QJsonObject& user) {
        const QString token = app->Post("/providers/v1/tokens/" + provider + "?key=" + app->key, user)["token"].toString();
        return {{"postBody", (provider == "google.com" ? "id_token=" : "access_token=") + token + "&providerId=" + provider}};
    }

    Response Fetch(httplib::Headers headers = {}) {
        return app->Send("POST", "/configuration/v1/projects/quorvia-local/namespaces/firebase:fetch?key=" + app->key, "{}", headers);
    }

    QString ConfigValue() { return Fetch()["entries"]["config"].toString(); }
    records::Config Config() { return records::fromJsonText<records::Config>(ConfigValue()); }

    Folders folders;
    std::optional<LocalServer> server{folders.Options()};
    std::optional<Client> app{Guest()};
};

TEST_F(ServerLife, FromGuestToDeletion) {
    const QJsonValue cid = Client(*server).Get("/user/cid")["cid"];
    const Response user = app->Post("/user/login", {{"cid", cid}});
    EXPECT_GT(user["id"].toInt(), 0);
    EXPECT_EQ(user["cid"], cid);
    EXPECT_EQ(app->Get(app->DocumentPath())["error"]["status"], "NOT_FOUND");
    app->SaveField("account", "hearts");
    app->Lesson("start", Lesson);
    app->Lesson("get-next-step", Lesson);

    const QString guestId = app->accountId;
    EXPECT_EQ(app->AsOwner("signUp", Ada)["localId"], guestId);
    EXPECT_EQ(app->AsOwner("signUp", Ada)["localId"], guestId) << "repeated after a lost reply";
    app->AsOwner("sendOobCode", {{"requestType", "VERIFY_EMAIL"}});
    EXPECT_EQ(app->AsOwner("lookup")["users"][0]["emailVerified"], false);
    EXPECT_EQ(app->Get(server->Mails().last().link).status, 200);
    EXPECT_EQ(app->Get(server->Mails().last().link).status, 404);
    EXPECT_EQ(app->AsOwner("lookup")["users"][0]["emailVerified"], true);

    Restart();
    EXPECT_EQ(app->Refresh()["user_id"], guestId);
    EXPECT_EQ(app->Post("/user/login").body, user.body);
    EXPECT_EQ(app->Get(app->DocumentPath())["fields"]["account"]["stringValue"], "hearts");
    EXPECT_EQ(app->Lesson("resume", Lesson)["step"]["id"], 2);
    app->Answer(Lesson, 2, Json("[1]"));
    app->Lesson("get-next-step", Lesson);
    EXPECT_EQ(app->Lesson("get-next-step", Lesson)["step"]["stepType"], "SCORE");
    const StoredAccount stored = server->Accounts().first();
    EXPECT_EQ(stored.document["account"], "hearts");
    EXPECT_EQ(stored.attempts[Lesson].completedTimes, 1);
    EXPECT_EQ(stored.attempts[Lesson].answers[2], Json("[1]"));

    for (int time = 0; time < 2; ++time) {
        for (const QString& path : {QString("/curriculum/delete-lessons-data"), app->DocumentPath(), QString("/user/delete")}) {
            EXPECT_EQ(app->Delete(path).body, "{}");
        }
    }
    EXPECT_TRUE(server->Accounts().isEmpty());
    EXPECT_EQ(app->Post("/user/login").status, 401);
    EXPECT_EQ(app->SaveField("account", "back again").status, 401);
    EXPECT_EQ(app->Refresh().Code(), "USER_NOT_FOUND");
    EXPECT_EQ(app->Identity("signInWithPassword", Ada).Code(), "EMAIL_NOT_FOUND");
    EXPECT_GT(Guest().Post("/user/login")["id"].toInt(), user["id"].toInt()) << "an id is never given again";
}

TEST_F(ServerLife, CustomerIdsAreTakenOnlyWhenIssuedAndFree) {
    const QJsonValue cid = app->Get("/user/cid")["cid"];
    const Response first = app->Post("/user/login", {{"cid", cid}, {"fbid", "7"}});
    EXPECT_EQ(app->Post("/user/login", {{"cid", app->Get("/user/cid")["cid"]}})["cid"], cid);
    for (const QJsonValue& sent : {cid, QJsonValue("made up"), QJsonValue("")}) {
        const Response other = Guest().Post("/user/login", {{"cid", sent}, {"fbid", "7"}, {"id", first["id"]}});
        EXPECT_NE(other["cid"], sent);
        EXPECT_FALSE(other["cid"].toString().isEmpty());
        EXPECT_NE(other["id"], first["id"]);
    }
}

TEST_F(ServerLife, CurriculumIsSortedAndKeepsItsStepsBack) {
    app->Lesson("start", Lesson);
    const Response response = app->Get("/curriculum/data");
    const auto data = records::fromJsonText<records::CurriculumData>(response.body, records::UnknownKeys::Refuse);
    ASSERT_EQ(data.Modules.size(), 2u);
    EXPECT_TRUE(data.Modules[0].imageUrl.startsWith(server->BaseUrl() + "/media/owl.png"));
    EXPECT_EQ(data.Modules[0].lessons[0].Id, Lesson);
    EXPECT_EQ(data.Modules[0].lessons[0].ModuleId, 1);
    EXPECT_EQ(data.Attempts.at(0).lessonId, Lesson);
    EXPECT_EQ(Guest().Get("/curriculum/data")["attempts"], QJsonArray());

    const Response emulated = app->Send("GET", "/curriculum/data", {}, {{"Host", "10.0.2.2:80"}});
    EXPECT_TRUE(emulated["modules"][0]["imageUrl"].toString().startsWith("http://10.0.2.2:80/media/owl.png"));
}

TEST_F(ServerLife, RunsAreCountedAndScored) {
    EXPECT_EQ(app->Lesson("resume", Lesson).status, 404);
    const auto first = records::fromJsonText<records::LessonStartResult>(app->Lesson("start", Lesson).body);
    EXPECT_EQ(first.step.data["messageText"], "Hello");
    EXPECT_EQ(std::tuple(first.attempt.StepsCount, first.attempt.ScoreMax, first.attempt.Version), std::tuple(3, 6, 1));
    EXPECT_EQ(app->Answer(Lesson, 2, Json("[1]")).status, 400) << "a later step";
    EXPECT_EQ(app->Answer(Lesson, 99, true).status, 400);
    EXPECT_EQ(AttemptOf(app->Answer(Lesson, 1, true)).score, 0) << "a message is not judged";

    app->Lesson("get-next-step", Lesson);
    EXPECT_EQ(AttemptOf(app->Answer(Lesson, 2, Json("[0]"))).score, 0);
    EXPECT_EQ(AttemptOf(app->Answer(Lesson, 2, Json("[1]"))).score, 2);
    EXPECT_EQ(AttemptOf(app->Answer(Lesson, 2, Json("[1]"))).score, 2);
    const Response third = app->Lesson("get-next-step", Lesson);
    EXPECT_EQ(app->Answer(Lesson, 2, Json("[0]"))["attempt"], third["attempt"]) << "an earlier step";
    EXPECT_EQ(AttemptOf(app->Answer(Lesson, 3, Json("[0, 0]"))).score, 4);

    const records::LessonAttempt restarted = AttemptOf(app->Lesson("start", Lesson));
    EXPECT_EQ(std::tuple(restarted.StartedTimes, restarted.StepIndex, restarted.score), std::tuple(1, 0, 0));
    app->Lesson("get-next-step", Lesson);
    app->Lesson("get-next-step", Lesson);
    EXPECT_EQ(AttemptOf(app->Answer(Lesson, 3, Json("[0, 1]"))).score, 4) << "the answers of the first run are gone";
    const Response end = app->Lesson("get-next-step", Lesson);
    EXPECT_EQ(std::tuple(AttemptOf(end).StartedTimes, AttemptOf(end).CompletedTimes, AttemptOf(end).StepIndex), std::tuple(1, 1, 3));
    EXPECT_EQ(app->Lesson("get-next-step", Lesson).body, end.body);
    EXPECT_EQ(app->Answer(Lesson, 3, {})["attempt"], end["attempt"]);
    EXPECT_EQ(app->Lesson("resume", Lesson).status, 404);

    const records::LessonAttempt second = AttemptOf(app->Lesson("start", Lesson));
    EXPECT_EQ(std::tuple(second.id, second.StartedTimes, second.CompletedTimes), std::tuple(first.attempt.id, 2, 1));
    app->Delete("/curriculum/delete-lessons-data");
    EXPECT_EQ(app->Get("/curriculum/data")["attempts"], QJsonArray());
}

TEST_F(ServerLife, TimeAwayFromALessonIsNotCounted) {
    const auto at = [&](std::chrono::minutes time) {
        server->Set({.clockShift = time});
        app->Refresh();
    };
    app->Lesson("start", Lesson);
    at(1min);
    app->Answer(Lesson, 1, true); // 1 active
    at(3min);
    app->Answer(Lesson, 1, true); // 2 more in all
    at(7min);
    app->Lesson("get-next-step", Lesson); // 4 more in all
    at(100min);
    app->Lesson("resume", Lesson);
    at(108min);
    records::LessonAttempt attempt = AttemptOf(app->Answer(Lesson, 2, {})); // 8 active
    EXPECT_EQ(attempt.TimeActive / 60, 9);
    EXPECT_EQ(attempt.TimeTotal / 60, 15);

    app->Lesson("start", Lesson);
    at(1000min);
    attempt = AttemptOf(app->Answer(Lesson, 1, true)); // the user has slept over it
    EXPECT_EQ(attempt.TimeActive / 60, 10);
    EXPECT_EQ(attempt.TimeTotal / 60, 10);
}

TEST_F(ServerLife, ARunSurvivesTheEditingOfItsLesson) {
    app->Lesson("start", Lesson);
    app->Lesson("get-next-step", Lesson);
    folders.Edit("curriculum/b.json", R"("steps": [)", R"("steps": [{"id": 9, "stepType": "MESSAGE", "data": {}}, )");
    Restart();
    EXPECT_EQ(app->Lesson("resume", Lesson)["step"]["id"], 2) << "the same, though one stands before it now";
    app->Lesson("get-next-step", Lesson);
    folders.Write("curriculum/b.json", R"({"id": 1, "moduleStatus": "ACTIVE", "moduleType": "REGULAR", "lessons": [{"id": 11,
        "lessonType": "Regular", "lessonStatus": "ACTIVE", "steps": [{"id": 5, "stepType": "MESSAGE", "data": {}}]}]})");
    Restart();
    EXPECT_EQ(app->Lesson("resume", Lesson)["step"]["id"], 5);
    folders.Edit("curriculum/b.json", "11", "13");
    Restart();
    EXPECT_EQ(app->Get("/curriculum/data")["attempts"], QJsonArray());
}

TEST_F(ServerLife, AFinishedRunKeepsItsResultWhenItsLessonIsEdited) {
    const auto result = [this] {
        const auto attempt = records::fromJson<records::LessonAttempt>(app->Get("/curriculum/data")["attempts"][0]);
        return std::pair(attempt.score, attempt.scoreMax);
    };
    app->Lesson("start", Lesson);
    app->Lesson("get-next-step", Lesson);
    app->Lesson("get-next-step", Lesson);
    app->Answer(Lesson, 3, Json("[0, 1]"));
    folders.Edit("curriculum/b.json", R"("maxScore": 4)", R"("maxScore": 1)");
    Restart();
    EXPECT_EQ(result(), std::pair(3., 3.)) << "what it is worth now";
    app->Lesson("get-next-step", Lesson);
    folders.Edit("curriculum/b.json", R"("maxScore": 1)", R"("maxScore": 8)");
    Restart();
    EXPECT_EQ(result(), std::pair(3., 3.));
    app->Lesson("start", Lesson);
    EXPECT_EQ(result(), std::pair(0., 10.));
}

TEST_F(ServerLife, ErrorsCarryTheirRecord) {
    const std::tuple<const char*, const char*, const char*, int> cases[] = {
        {"POST", "/curriculum/lesson/start", "", 400},
        {"POST", "/curriculum/lesson/start", "[11]", 400},
        {"POST", "/curriculum/lesson/start", R"({"lessonId": "eleven"})", 400},
        {"POST", "/curriculum/lesson/start", "{}", 404},
        {"POST", "/curriculum/lesson/start", R"({"lessonId": 12})", 404},
        {"POST", "/curriculum/lesson/get-next-step", R"({"lessonId": 11})", 404},
        {"POST", "/support/request/send", R"({"type": 3, "text": "?"})", 400},
        {"GET", "/user/login", "", 404},
        {"GET", "/line%0Abreak", "", 404},
    };
    for (const auto& [method, path, body, status] : cases) {
        const Response response = app->Send(method, path, body);
        EXPECT_EQ(response.status, status) << path << body;
        EXPECT_EQ(response["statusCode"], status) << path << body;
        EXPECT_TRUE(response["message"].isString() && response["error"].isString());
    }
}

TEST_F(ServerLife, OnlyItsOwnFreshTokensAreAccepted) {
    const Folders elsewhere;
    const LocalServer other(elsewhere.Options());
    const QStringList own = app->token.split('.');
    const QString providerToken = Form(Credential("google.com", Ada)["postBody"].toString())["id_token"];
    const QStringList forged{
        "",
        "nonsense",
        "eyJhbGciOiJub25lIn0." + own[1] + '.',
        own[0] + '.' + Guest().token.section('.', 1, 1) + '.' + own[2],
        Client(other).Identity("signUp")["idToken"].toString(),
        providerToken,
    };
    for (const QString& token : forged) {
        Client forger(*server);
        forger.token = token;
        forger.accountId = app->accountId;
        EXPECT_EQ(forger.Delete("/user/delete")["statusCode"], 401);
        EXPECT_EQ(forger.Get(forger.DocumentPath()).status, 401);
        EXPECT_EQ(forger.AsOwner("lookup").Code(), "INVALID_ID_TOKEN");
    }
    EXPECT_EQ(app->Post("/identity/v1/accounts:signUp?key=" + other.Settings().key).status, 400);

    server->Set({.clockShift = 1h});
    EXPECT_EQ(app->Get("/curriculum/data").status, 401);
    EXPECT_EQ(app->AsOwner("update").Code(), "TOKEN_EXPIRED");
    app->Refresh();
    EXPECT_EQ(app->Get("/curriculum/data").status, 200);
    app->refreshToken += '0';
    EXPECT_EQ(app->Refresh().Code(), "INVALID_REFRESH_TOKEN");
}

TEST_F(ServerLife, IdentitySaysWhatIsWrong) {
    app->Identity("signUp", Ada);
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"signUp", R"({"email": "ADA@example.org", "password": "another"})", "EMAIL_EXISTS"},
        {"signUp", R"({"email": "bob@example.org", "password": "short"})", "WEAK_PASSWORD"},
        {"signUp", R"({"email": "bob", "password": "long enough"})", "INVALID_EMAIL"},
        {"signUp", R"({"email": "bob@example.org"})", "MISSING_PASSWORD"},
        {"signInWithPassword", R"({"email": "ada@example.org", "password": "Analytical"})", "INVALID_PASSWORD"},
        {"signInWithPassword", R"({"email": "bob@example.org", "password": "analytical"})", "EMAIL_NOT_FOUND"},
        {"sendOobCode", R"({"requestType": "PASSWORD_RESET", "email": "bob@example.org"})", "EMAIL_NOT_FOUND"},
        {"signInWithIdp", R"({"postBody": "id_token=a.b.c&providerId=google.com"})", "INVALID_IDP_RESPONSE"},
    };
    for (const auto& [operation, body, code] : cases) EXPECT_EQ(app->Identity(operation, Json(body).toObject()).Code(), code) << body;
    EXPECT_EQ(Guest().AsOwner("signUp", Ada).Code(), "EMAIL_EXISTS");

    const QJsonObject guess{{"email", Ada["email"]}, {"password", "a guess"}};
    server->Set({.protectAddresses = true});
    for (int time = 0; time < 9; ++time) EXPECT_EQ(app->Identity("signInWithPassword", guess).Code(), "INVALID_LOGIN_CREDENTIALS");
    EXPECT_EQ(app->Identity("signInWithPassword", Ada).Code(), "TOO_MANY_ATTEMPTS_TRY_LATER");
    server->Set({.identityError = "USER_DISABLED", .identityErrorOperation = "token", .clockShift = 6min});
    EXPECT_EQ(app->Identity("signInWithPassword", Ada)["registered"], true);
    EXPECT_EQ(app->Refresh().Code(), "USER_DISABLED");
    app->AsOwner("delete");
    EXPECT_EQ(app->AsOwner("delete").Code(), "USER_NOT_FOUND");
}

TEST_F(ServerLife, AResetLinkWorksOnceAndEndsTheSessions) {
    app->Identity("signUp", Ada);
    const QJsonObject reset{{"requestType", "PASSWORD_RESET"}, {"email", Ada["email"]}};
    app->Identity("sendOobCode", reset);
    app->Identity("sendOobCode", reset);
    const QString link = server->Mails().last().link;
    EXPECT_TRUE(app->Get(link + "?password=by+a+get").body.contains("type=password"));
    EXPECT_EQ(app->PostForm(link, "password=tiny").status, 400);
    EXPECT_EQ(app->PostForm(link, "password=new+%26+l%C3%B6ng%2B%25").status, 200);
    for (const Mail& mail : server->Mails()) EXPECT_FALSE(mail.open || server->FollowLink(mail, "yet another"));
    EXPECT_EQ(app->Refresh().Code(), "TOKEN_EXPIRED");
    EXPECT_EQ(app->AsOwner("update", {{"password", "taken back"}}).Code(), "TOKEN_EXPIRED");
    EXPECT_EQ(app->Identity("signInWithPassword", Ada).Code(), "INVALID_PASSWORD");
    EXPECT_EQ(app->Identity("signInWithPassword", {{"email", Ada["email"]}, {"password", "new & löng+%"}}).status, 200);

    app->Identity("sendOobCode", reset);
    server->Set({.clockShift = 1h});
    EXPECT_FALSE(server->FollowLink(server->Mails().last(), "too late"));
}

TEST_F(ServerLife, ANewAddressNeedsARecentSignInAndANewVerification) {
    app->Identity("signUp", Ada);
    app->AsOwner("sendOobCode", {{"requestType", "VERIFY_EMAIL"}});
    EXPECT_TRUE(server->FollowLink(server->Mails().last()));
    app->AsOwner("sendOobCode", {{"requestType", "VERIFY_EMAIL"}});
    server->Set({.clockShift = 6min});
    app->Refresh();
    const QJsonObject moved{{"email", "ada@elsewhere.org"}};
    EXPECT_EQ(app->AsOwner("update", moved).Code(), "CREDENTIAL_TOO_OLD_LOGIN_AGAIN");
    EXPECT_EQ(app->AsOwner("update", {{"displayName", "Ada"}, {"photoUrl", "http://photo"}})["displayName"], "Ada");
    app->Identity("signInWithPassword", Ada);
    EXPECT_EQ(app->AsOwner("update", moved)["emailVerified"], false);
    EXPECT_FALSE(server->FollowLink(server->Mails().last())) << "it went to the old address";
    EXPECT_EQ(app->Refresh().status, 200);

    app->AsOwner("update", {{"deleteAttribute", QJsonArray{"PHOTO_URL"}}});
    const QJsonValue user = app->PostForm("/identity/v1/accounts:lookup?key=" + app->key, "idToken=" + app->token)["users"][0];
    EXPECT_EQ(user["email"], moved["email"]);
    EXPECT_EQ(user["displayName"], "Ada");
    EXPECT_TRUE(user["photoUrl"].isUndefined());
    EXPECT_EQ(user["providerUserInfo"][0]["providerId"], "password");
}

TEST_F(ServerLife, ProvidersSignInAndLink) {
    const QJsonObject grace{{"email", "grace@example.org"}, {"name", "Grace"}};
    const QString guestId = app->accountId;
    const Response linked = app->AsOwner("signInWithIdp", Credential("google.com", grace));
    EXPECT_EQ(linked["localId"], guestId);
    EXPECT_EQ(linked["displayName"], "Grace");
    EXPECT_EQ(linked["emailVerified"], true);
    const Response again = Client(*server).Identity("signInWithIdp", Credential("google.com", grace));
    EXPECT_EQ(again["localId"], guestId);
    EXPECT_EQ(again["isNewUser"], false);
    EXPECT_EQ(Guest().AsOwner("signInWithIdp", Credential("google.com", grace)).Code(), "FEDERATED_USER_ID_ALREADY_LINKED");
    EXPECT_EQ(Guest().AsOwner("signInWithIdp", Credential("facebook.com", grace)).Code(), "EMAIL_EXISTS");
    EXPECT_EQ(app->Identity("signInWithPassword", {{"email", grace["email"]}, {"password", "none set"}}).Code(), "INVALID_PASSWORD");

    const Response taken = app->Identity("signInWithIdp", Credential("facebook.com", grace));
    EXPECT_EQ(taken["needConfirmation"], true);
    EXPECT_TRUE(taken["idToken"].isUndefined());
    const Response withoutAddress = app->Identity("signInWithIdp", Credential("facebook.com", {{"name", "Alan"}}));
    EXPECT_EQ(withoutAddress["isNewUser"], true);
    EXPECT_TRUE(withoutAddress["email"].isUndefined());

    const QJsonObject old = Credential("google.com", grace);
    const QString swapped = old["postBody"].toString().replace("id_token", "access_token").replace("google", "facebook");
    EXPECT_EQ(app->Identity("signInWithIdp", {{"postBody", swapped}}).Code(), "INVALID_IDP_RESPONSE");
    server->Set({.clockShift = 1h});
    EXPECT_EQ(app->Identity("signInWithIdp", old).Code(), "INVALID_IDP_RESPONSE");
}

TEST_F(ServerLife, NoSecretIsStoredInTheClear) {
    ServerOptions options = folders.Options();
    options.cheapPasswordHash = false;
    server.emplace(options);
    Client ada(*server);
    ada.Identity("signUp", Ada);
    server.reset();
    QFile file(options.dataFolder + "/server.sqlite");
    ASSERT_TRUE(file.open(QFile::ReadOnly));
    const QByteArray stored = file.readAll();
    EXPECT_TRUE(stored.contains("$argon2id$v=19$m=65536,t=2"));
    EXPECT_FALSE(stored.contains("analytical") || stored.contains(ada.refreshToken.toUtf8()));
    EXPECT_FALSE(file.permissions() & (QFile::ReadGroup | QFile::ReadOther));
}

TEST_F(ServerLife, DocumentsMergeAndBelongToTheirAccount) {
    app->SaveField("account", "1");
    app->SaveField("streaks", "2");
    const QJsonValue before = app->Get(app->DocumentPath())["updateTime"];
    EXPECT_EQ(app->SaveField("account", "ö", QJsonObject{{"updateTime", before}}).status, 200);
    for (const QJsonObject& stale : {QJsonObject{{"updateTime", before}}, QJsonObject{{"exists", false}}})
        EXPECT_EQ(app->SaveField("account", "late", stale).status, 409);
    EXPECT_EQ(app->Get(app->DocumentPath())["fields"], Json(R"({"account": {"stringValue": "ö"}, "streaks": {"stringValue": "2"}})"));
    for (const char* method : {"GET", "DELETE"}) EXPECT_EQ(Guest().Send(method, app->DocumentPath()).status, 403);
    EXPECT_EQ(app->Get(app->DocumentPath().replace("quorvia-local", "other")).status, 403);
    EXPECT_EQ(app->Delete(app->DocumentPath()).body, "{}");
    EXPECT_EQ(app->Get(app->DocumentPath()).status, 404);
}

TEST_F(ServerLife, ConfigurationFollowsTheSwitches) {
    using enum Switches::ConfigurationForm;
    EXPECT_EQ(Config().Environment.ServerUrl, server->Settings().serverUrl);
    const QString plain = ConfigValue();
    const httplib::Headers known{{"If-None-Match", Fetch().Header("ETag").toStdString()}};
    EXPECT_EQ(Fetch(known).body, R"({"state":"NO_CHANGE"})");

    server->Set({.maintenance = true, .minimumVersion = "9.1", .configurationPatch = Json(R"({"q": {"m": 3}, "f": null})").toObject()});
    EXPECT_EQ(Fetch(known)["state"], "UPDATE");
    const records::Config patched = Config();
    EXPECT_TRUE(patched.Environment.MaintenanceModeEnabled);
    EXPECT_EQ(patched.Environment.GetMinClientVersion(), "9.1");
    EXPECT_EQ(std::pair(patched.Resources.HeartsMax, patched.Resources.HeartsDefault), std::pair(3, 5));
    EXPECT_TRUE(patched.Features.VimeoAccessToken.isNull());

    server->Set({.configurationForm = Broken});
    EXPECT_THROW(Config(), records::RecordException);
    server->Set({.configurationForm = Missing});
    EXPECT_EQ(Fetch()["entries"], QJsonObject());
    server->Set({.configurationForm = Packed});
    const QByteArray block = QByteArray::fromBase64(ConfigValue().toLatin1());
    EXPECT_EQ(qFromLittleEndian<qint32>(block.data()), plain.toUtf8().size());
    EXPECT_EQ(block.mid(4, 2), "\x1f\x8b");
    QByteArray unpacked;
    httplib::detail::gzip_decompressor().decompress(block.data() + 4, block.size() - 4, [&](const char* bytes, std::size_t count) {
        unpacked.append(bytes, count);
        return true;
    });
    EXPECT_EQ(unpacked, plain.toUtf8());
}

TEST_F(ServerLife, MediaAreServedInRanges) {
    const std::tuple<const char*, int, const char*, const char*> cases[] = {
        {"bytes=2-4", 206, "234", "bytes 2-4/10"}, {"bytes=7-", 206, "789", "bytes 7-9/10"},
        {"bytes=-2", 206, "89", "bytes 8-9/10"},   {"bytes=8-500", 206, "89", "bytes 8-9/10"},
        {"bytes=0-1,4-5", 200, "0123456789", ""},  {"bytes=10-", 416, "The range lies outside the file", "bytes */10"},
    };
    for (const auto& [range, status, body, contentRange] : cases) {
        const Response response = app->Send("GET", "/media/owl.png", {}, {{"Range", range}});
        EXPECT_EQ(response.status, status) << range;
        EXPECT_EQ(response.body, body) << range;
        EXPECT_EQ(response.Header("Content-Range"), contentRange) << range;
    }
    EXPECT_EQ(app->Send("HEAD", "/media/owl.png").Header("Content-Length"), "10");
    const QByteArray large = QByteArray("abcdefg").repeated(100'000);
    folders.Write("built/7.mp4", large);
    EXPECT_TRUE(app->Send("GET", "/media/videos/7.mp4", {}, {{"Range", "bytes=3-"}}).body == large.mid(3));
    for (const char* path : {"/media/../configuration.json", "/media/%2e%2e/configuration.json", "/media/videos/../configuration.json",
                             "/media/owl.png%00.txt", "/media/"}) {
        EXPECT_EQ(app->Get(path).status, 404) << path;
    }
}

// The app keeps pictures for good, by the path of their address.
TEST_F(ServerLife, AChangedPictureIsServedUnderAnotherPath) {
    const auto picture = [this] { return QUrl(app->Get("/curriculum/data")["modules"][0]["imageUrl"].toString()).path(); };
    const QString former = picture();
    EXPECT_EQ(picture(), former);
    folders.Write("media/owl.png", "another owl");
    EXPECT_NE(picture(), former);
    EXPECT_EQ(app->Get(picture()).body, "another owl");
}

TEST_F(ServerLife, TheVideoHostDescribesItsFiles) {
    const auto box = [](const char* kind, const QByteArray& body) { return QByteArray(3, 0) + char(body.size() + 8) + kind + body; };
    const QByteArray movie = box("mvhd", QByteArray(12, 0) + QByteArray::fromHex("000003e8 00002ee0"));
    const QByteArray sound = box("trak", box("tkhd", QByteArray(12, 0)));
    const QByteArray picture = box("trak", box("tkhd", QByteArray::fromHex("00000000 05000000 02d00000")));
    folders.Write("built/7.mp4", box("ftyp", "isom") + box("moov", movie + sound + picture) + "cut off");
    folders.Write("built/7.vtt", "WEBVTT");
    EXPECT_EQ(app->Get("/video/videos/7").status, 401);

    const httplib::Headers bearer{{"Authorization", "bearer " + Config().Features.VimeoAccessToken.toStdString()}};
    const Response video = app->Send("GET", server->Settings().videoUrl + "/videos/7?fields=name,uri,play", {}, bearer);
    EXPECT_EQ(video["uri"], "/videos/7");
    EXPECT_EQ(std::tuple(video["duration"].toInt(), video["width"].toInt(), video["height"].toInt()), std::tuple(12, 1280, 720));
    EXPECT_EQ(app->Get(video["play"]["progressive"][0]["link"].toString()).Header("Content-Type"), "video/mp4");
    EXPECT_EQ(app->Get(app->Send("GET", "/video/videos/7/texttracks", {}, bearer)["data"][0]["link"].toString()).body, "WEBVTT");
    EXPECT_TRUE(app->Send("GET", "/video/videos/8", {}, bearer)["error"].isString());
}

TEST_F(ServerLife, ABodyHasItsLimitHoweverItIsSent) {
    const std::string path = "/identity/v1/accounts:signUp?key=" + app->key.toStdString();
    for (const auto& [size, status] : {std::pair(1 << 20, 200), std::pair(5 << 20, 413)}) {
        const std::string body = std::string(size, ' ') + "{}";
        const auto inChunks = [&](std::size_t, httplib::DataSink& sink) {
            sink.write(body.data(), body.size());
            sink.done();
            return true;
        };
        const auto statusOf = [](const httplib::Result& result) { return result ? result->status : 0; };
        httplib::Client http(server->BaseUrl().toStdString());
        http.set_read_timeout(120);
        http.set_write_timeout(120);
        EXPECT_EQ(statusOf(http.Post(path, body, "application/json")), status);
        EXPECT_EQ(statusOf(http.Post(path, inChunks, "application/json")), status);
        http.set_compress(true);
        EXPECT_EQ(statusOf(http.Post(path, body, "application/json")), status);
    }
}

TEST_F(ServerLife, SwitchesBringTroubleWhereTheyPoint) {
    server->Set({.offline = {"/documents"}, .failing = {"/user"}});
    EXPECT_EQ(app->SaveField("account", "offline").status, 0);
    EXPECT_EQ(app->Delete("/user/delete")["statusCode"], 500);
    EXPECT_EQ(app->Get("/curriculum/data").status, 200);
    EXPECT_TRUE(server->Accounts().at(0).document.isEmpty());

    server->Set({.lostReplies = {"/"}});
    EXPECT_EQ(app->SaveField("account", "lost").status, 0);
    EXPECT_EQ(server->Accounts().at(0).document["account"], "lost");

    server->Set({.slow = {"/documents"}, .delay = 1h});
    auto held = std::async(std::launch::async, [&] { return app->SaveField("account", "slow"); });
    EXPECT_EQ(Guest().Get("/curriculum/data").status, 200);
    EXPECT_EQ(server->Accounts().at(0).document["account"], "lost");
    server->Set({});
    EXPECT_EQ(held.get().status, 200);
}

TEST_F(ServerLife, SharesNoPortAndStopsWithoutWaitingForClients) {
    const int port = server->Port();
    const Folders elsewhere;
    ServerOptions rival = elsewhere.Options();
    rival.port = port;
    EXPECT_THROW(LocalServer{rival}, StartException);
    EXPECT_NE(LocalServer(folders.Options()).Port(), port) << "its last port is taken";

    Client waiting = Guest();
    server->Set({.slow = {"/documents"}, .delay = 1h});
    auto held = std::async(std::launch::async, [&] { return waiting.SaveField("account", "never"); });
    app->Get("/user/cid");
    server.reset();
    EXPECT_EQ(held.get().status, 0);
}

TEST_F(ServerLife, ThePageEscapesAndObeysOnlyItself) {
    const QJsonObject request{{"type", 2}, {"text", "<script>alert(1)</script>"}};
    app->Post("/support/request/send", request);
    app->Post("/support/request/send", request);
    EXPECT_EQ(server->SupportRequests().size(), 1);
    app->Identity("signUp", {{"email", "<script>@example.org"}, {"password", "123456"}});
    app->AsOwner("sendOobCode", {{"requestType", "VERIFY_EMAIL"}});

    EXPECT_EQ(app->Send("POST", "/page/switches", "offline=on", {{"Origin", "http://evil.example"}}).status, 403);
    EXPECT_EQ(app->Send("POST", "/page/switches", "offline=on", {{"Origin", "null"}}).status, 403);
    EXPECT_EQ(app->Send("GET", "/", {}, {{"Host", "evil.example"}}).status, 403);
    EXPECT_EQ(app->Get("/page/switches?offline=on").status, 404);
    EXPECT_TRUE(server->CurrentSwitches().offline.isEmpty());

    const QByteArray form = "offline=on&slowPaths=%2Fuser&failing=on&failingPaths=%2Fa+%2Fb&minimumVersion=%22%3E%3Cscript%3E";
    EXPECT_EQ(app->Send("POST", "/page/switches", form, {{"Origin", server->BaseUrl().toStdString()}}).status, 303);
    EXPECT_EQ(server->CurrentSwitches().failing, QStringList({"/a", "/b"}));
    EXPECT_TRUE(server->CurrentSwitches().slow.isEmpty());
    EXPECT_EQ(app->Get("/user/cid").status, 0);
    const QByteArray page = app->Get("/").body;
    EXPECT_TRUE(page.contains("&lt;script&gt;alert(1)") && page.contains(server->Mails().last().link.toUtf8()));
    EXPECT_FALSE(page.contains("<script>"));
}

TEST_F(ServerLife, FiftyLearnersAtOnce) {
    EXPECT_EQ(LearnInParallel(*server, 50, 1).errors, 0);
    const QList<StoredAccount> learners = server->Accounts().mid(1);
    EXPECT_EQ(learners.size(), 50);
    for (const StoredAccount& learner : learners) EXPECT_EQ(learner.attempts[Lesson].completedTimes, 1);
}

}
}
