#include "accounts/customer_id/customer_id_load_command.h"
#include "accounts/customer_id/customer_id_module.h"
#include "accounts/user/user_controller.h"
#include "engine/cloud/cloud.h"
#include "services/server/server_module.h"
#include "tests/support/config_fixture.h"
#include "tests/support/scripted_server.h"

namespace accounts::customer_id_test {
using testing::ElementsAre;

struct Users final : IUserController {
    const services::User* User() const override { return &user; }
    void LogIn(const QString&, const QString&) override {}
    void LogOut() override {}
    void Delete(UserDeletionContext) override {}
    void DeleteImpl(const services::User*, const Callback<>&, const Callback<std::exception_ptr>&) override {}
    services::User user;
};

struct CustomerId : ConfigTest {
    // What the id is after a start of the app.
    QString Restart() {
        Stop();
        StartOnly<services::ConfigModule, services::ServerModule, CustomerIdModule>();
        Get<IInjectionBinder>()->BindValue<IUserController>(users);
        Cloud::Use({.serverUrl = server.Url()});
        Configure("{}");
        Run<CustomerIdLoadCommand>();
        AnswerRequests();
        return Get<ICustomerIdController>()->CustomerId();
    }

    ScriptedServer server;
    std::shared_ptr<Users> users = std::make_shared<Users>();
};

TEST_F(CustomerId, IsFetchedOnceAndAgainAfterAReset) {
    server.Answer(200, R"({"cid":"first"})");
    EXPECT_EQ(Restart(), "first");
    server.Answer(200, R"({"cid":"second"})");
    EXPECT_EQ(Restart(), "first");
    Get<ICustomerIdController>()->ResetLocalCustomerId();
    EXPECT_EQ(Get<ICustomerIdController>()->CustomerId(), "first");
    EXPECT_EQ(Restart(), "second");
    EXPECT_THAT(Heard(), ElementsAre("done", "done", "done"));
}

TEST_F(CustomerId, AReplyWithoutOneIsAFailure) {
    for (auto* body : {"", "{}", R"({"cid":" "})"}) {
        server.Answer(200, body);
        EXPECT_TRUE(Restart().isNull());
        EXPECT_THAT(Heard(), ElementsAre("failed: Failed to load user CID")) << body;
    }
}

TEST_F(CustomerId, GivesWayToThatOfTheAccount) {
    server.Answer(200, R"({"cid":"local"})");
    Restart();
    Note(CustomerIdEvent::Updated, "updated");
    for (auto* id : {"", "local", "account", "account"}) {
        users->user.CustomerId = id;
        Dispatch(UserEvent::LogInSuccess);
    }
    EXPECT_THAT(Heard(), ElementsAre("done", "updated"));
    EXPECT_EQ(Restart(), "account");
}
}
