/*
 * Tests the server client against a scripted HTTP server, from the making of a command to its
 * outcome. ServerClient binds a fake token provider and points the configuration at the server;
 * New makes a command, and Sent also sends it and lets requests be answered. The tests then look
 * at the requests that arrived, at the command's error and reply, and at the log.
 */
#include "engine/cloud/cloud.h"
#include "services/server/server_commands.h"
#include "services/server/server_module.h"
#include "services/server/web_request_info.h"
#include "tests/support/config_fixture.h"
#include "tests/support/scripted_server.h"

namespace services::server_test {
using testing::ElementsAre;
using testing::HasSubstr;

struct Tokens final : IAccessTokenProvider {
    // While refreshing, the callback is kept, and the test answers it by hand later.
    void GetAccessToken(const Callback<QString>& onComplete) override { refreshing ? waiting.push_back(onComplete) : onComplete(token); }
    void OnTokenRefused() override { ++refusals; }
    QString token = "secret";
    bool refreshing = false;
    int refusals = 0;
    std::vector<Callback<QString>> waiting;
};

struct SearchCommand final : ServerCommandHttp<SearchCommand> {
    static constexpr ServerRoute route{HttpMethod::Put, "search/{0}?q={1}"};
};

struct StallingCommand final : ServerCommandHttp<StallingCommand> {
    static constexpr ServerRoute route{HttpMethod::Get, "stalls"};
};

struct ServerClient : ConfigTest {
    ServerClient() {
        StartOnly<ConfigModule, ServerModule>();
        // Bound before a command is made, because Adopt looks the provider up then.
        Get<IInjectionBinder>()->BindValue<IAccessTokenProvider>(tokens);
        Configure(R"({"e":{"s":")" + server.Url() + R"(/api"}})");
    }

    template <class C> std::shared_ptr<C> New() { return Get<IServerController>()->Command<C>(); }

    template <class C> std::shared_ptr<C> Sent() {
        auto command = New<C>();
        command->Send();
        AnswerRequests();
        return command;
    }

    ScriptedServer server;
    std::shared_ptr<Tokens> tokens = std::make_shared<Tokens>();
};

TEST_F(ServerClient, TellsOfATokenThatWasRefused) {
    for (const int status : {401, 500, 401}) {
        server.Answer(status);
        EXPECT_TRUE(Sent<UserDeleteCommand>()->IsError());
    }
    EXPECT_EQ(tokens->refusals, 2);
}

TEST_F(ServerClient, SendsBodyAndTokenAndReadsTheReplyThoughNobodyKeepsTheCommand) {
    // The client logs from Warning up, so its debug lines have to be forced out for the checks on
    // the log to mean anything.
    Logging = {.ForceAll = true, .PrintLevel = LogLevel::All};
    server.Answer(200, R"({"id":9000000000,"cid":"c"})");
    std::optional<User> reply;
    // The pointer is not kept, so the controller's list has to hold the command until the answer.
    New<UserLoginCommand>()
        ->SetData({.customerId = "ü"})
        .OnComplete({owner.get(), [&](const UserLoginCommand& command) { reply = command.Response(); }})
        .Send();
    New<UserDeleteCommand>(); // a later one does not take its place
    AnswerRequests();

    auto& request = server.requests.at(0);
    EXPECT_EQ(request.line, "POST /api/user/login");
    EXPECT_EQ(request.headers["authorization"], "Bearer secret");
    EXPECT_EQ(request.headers["content-type"], "application/json; charset=utf-8");
    EXPECT_EQ(request.body, R"({"cid":"ü"})");
    // Too large for 32 bits, so the id must be read as 64.
    EXPECT_EQ(reply.value().Id, 9000000000);
    EXPECT_THAT(printed, testing::Contains(HasSubstr("AddHeader: Authorization")));
    EXPECT_THAT(printed, testing::Each(testing::Not(HasSubstr("secret"))));
}

TEST_F(ServerClient, TellsSuccessFromEveryKindOfError) {
    // Each case is the HTTP status, the body and the expected code, where 0 stands for success. A
    // 200 fails with -400 when its body is no JSON object, while an empty body, null and {} pass;
    // a failed status gives the body's code, or -200 when the body names none.
    const std::tuple<int, QByteArray, int> cases[] = {
        {200, "", 0},
        {200, "null", 0},
        {200, "{}", 0},
        {200, R"({"statusCode":0})", 0},
        {200, "[]", -400},
        {200, "<html>", -400},
        {200, R"({"statusCode":409})", 409},
        {404, R"({"statusCode":404,"message":"No lesson","error":"Not Found"})", 404},
        {502, "<html>", -200},
        {500, "", -200},
        {500, "{}", -200},
        {ScriptedServer::HangUp, "", -100},
    };
    for (auto& [status, body, code] : cases) {
        SCOPED_TRACE(std::to_string(status) + " " + body.toStdString());
        server.Answer(status, body);
        // One route with a token and no reply type, one without a token and with a reply: the
        // outcome must be the same.
        const std::shared_ptr<ServerCommandHttpBase> commands[] = {Sent<UserDeleteCommand>(), Sent<UserGetCIDCommand>()};
        for (auto& command : commands) {
            EXPECT_EQ(command->IsSuccess(), code == 0);
            EXPECT_EQ(int(command->Error().value_or(ServerCommandError()).statusCode), code);
        }
    }
}

TEST_F(ServerClient, GivesUpOnAServerThatStallsAndCallsThatAConnectionError) {
    StubServer stalling;
    stalling.otherwise = {.body = "{}", .sends = 1};
    // The address is read as each command is made, so the next one goes to the stalling server.
    Configure(R"({"e":{"s":")" + stalling.Url("") + R"("}})");
    waitingFrame = 1;
    EXPECT_EQ(Sent<StallingCommand>()->Error(), ServerCommandError::ConnectionError);
}

TEST_F(ServerClient, HasAReplyOnlyWhereOneWasRead) {
    server.Answer(200, "");
    EXPECT_FALSE(Sent<UserGetCIDCommand>()->Response());
    // This passes the check for an error, as it has no statusCode, and fails only when id is read
    // as a number.
    server.Answer(200, R"({"id":"seven"})");
    auto unfit = Sent<UserLoginCommand>();
    EXPECT_EQ(unfit->Error(), ServerCommandError::ResponseParsingError);
    EXPECT_FALSE(unfit->Response());
    EXPECT_FALSE(WebRequestInfo<User>::FromTorvikWebRequest({.result = WebResult::Success, .body = "[]"}).Success());
}

TEST_F(ServerClient, WaitsForAFreshTokenAndSendsNoneWhereNoneBelongs) {
    tokens->refreshing = true;
    auto waiting = Sent<UserDeleteCommand>();
    EXPECT_TRUE(waiting->InProgress());
    // Overtakes the waiting command, since it needs no token; hence it stands first in the list
    // below.
    Sent<UserGetCIDCommand>();
    tokens->waiting.at(0)("fresh");
    AnswerRequests();
    *tokens = {};
    tokens->token = QString();
    Sent<UserDeleteCommand>();

    std::vector<QByteArray> sent;
    for (auto& request : server.requests) sent.push_back(request.line + ':' + request.headers["authorization"]);
    EXPECT_THAT(sent, ElementsAre("GET /api/user/cid:", "DELETE /api/user/delete:Bearer fresh", "DELETE /api/user/delete:"));
}

TEST_F(ServerClient, EscapesValuesInTheAddressAndFindsTheLocalServerWhenNoneIsNamed) {
    Cloud::Use({.serverUrl = server.Url()});
    Configure("{}");
    New<SearchCommand>()->AddQueryParams("../a", "x&admin=1 #").Send();
    AnswerRequests();
    // The slash becomes %2F, so the value stays one path segment, and the escaped & and # cannot
    // start a parameter or a fragment.
    EXPECT_EQ(server.requests.at(0).line, "PUT /search/..%2Fa?q=x%26admin%3D1%20%23");
}
}
