#include "accounts/user/user_controller.h"
#include "accounts/auth/auth_module.h"
#include "accounts/user/user_module.h"
#include "services/server/server_module.h"
#include "services/validation/validation_module.h"
#include "tests/support/config_fixture.h"
#include "tests/support/scripted_server.h"

namespace accounts {
namespace {
using testing::ElementsAre;

class UserOnTheServer : public ConfigTest {
protected:
    UserOnTheServer() {
        Start<services::ConfigModule, services::ServerModule, services::ValidationModule, AuthModule, UserModule>();
        Configure(QString(R"({"e":{"s":"%1"}})").arg(server.Url()));
        Note(UserEvent::LogInSuccess, "in");
        Note(UserEvent::LogInFail, "out:");
    }

    void LogIn(int status, const QByteArray& reply) {
        server.Answer(status, reply);
        Controller().LogIn(" ", "customer");
        AnswerRequests();
    }

    static QStringList UserFolders() { return QDir(Storage::DataFolder()).entryList({"[0-9-]*"}, QDir::Dirs); }
    static IUserController& Controller() { return *Get<IUserController>(); }
    ScriptedServer server;
};

TEST_F(UserOnTheServer, IsNotTakenWithoutAnId) {
    for (auto [status, reply] : {std::pair(200, " "),
                                 {200, "{}"},
                                 {200, R"({"id":0,"cid":"c"})"},
                                 {200, R"({"id":-1})"},
                                 {200, "<html>"},
                                 {500, R"({"id":7})"},
                                 {ScriptedServer::HangUp, ""}}) {
        LogIn(status, reply);
        EXPECT_THAT(Heard(), ElementsAre("out: LoginFail")) << reply;
        EXPECT_FALSE(Controller().IsLoaded()) << reply;
    }
    EXPECT_THAT(UserFolders(), testing::IsEmpty());
    EXPECT_ANY_THROW(Controller().Delete(UserDeletionContext::Delete));
}

TEST_F(UserOnTheServer, GetsAFolderAndStaysUntilTheLogOut) {
    LogIn(200, R"({"id":5000000000})");
    EXPECT_EQ(server.requests.back().body, R"({"cid":"customer"})");
    EXPECT_THAT(Heard(), ElementsAre("in"));
    EXPECT_THAT(UserFolders(), ElementsAre("5000000000"));
    EXPECT_ANY_THROW(Controller().LogIn({}, "customer"));
    Controller().LogOut();
    EXPECT_FALSE(Controller().IsLoaded());
}
}
}
