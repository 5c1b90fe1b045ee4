/*
 * Runs the account modules against a local server and keeps their events as words that a test can
 * compare. Restart starts the modules with the test's configuration and attaches the listeners;
 * the helpers then call the auth controller, and Outcome lets requests and frames run and hands
 * over what was heard. SignUp, LogIn and LogOut empty that record when they check their own
 * success, so a later Outcome tells only what came after them.
 */
#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/auth/auth_module.h"
#include "accounts/customer_id/customer_id_module.h"
#include "accounts/user/user_module.h"
#include "accounts/user_data/user_data_module.h"
#include "services/server/server_module.h"
#include "services/validation/validation_module.h"
#include "tests/support/cloud_fixture.h"
#include "tests/support/config_fixture.h"

namespace accounts {

// The session against the local server. Its events are heard by their names.
class AuthTest : public WithCloud<ConfigTest> {
protected:
    AuthTest() {
        AddOwnTemplates({"ProviderPanel"});
        Logging.ForceAll = true;
        Logging.PrintLevel = LogLevel::All;
        Restart();
    }

    ~AuthTest() override {
        // Stops first, so that what the shutdown prints is searched as well. The constructor has
        // turned on all log levels, which gives the search the most to look through.
        Stop();
        for (QString secret : {password, server.Settings().key, QString("eyJ")}) // as every token begins
            EXPECT_THAT(printed, testing::Not(testing::Contains(testing::HasSubstr(secret.toStdString()))));
    }

    void Restart() {
        Stop();
        Start<services::ConfigModule, services::ValidationModule, services::ServerModule, CustomerIdModule, AuthModule, UserModule,
              UserDataModule>();
        // Needs the config controller, so it can only follow Start.
        Configure(configuration);
        using E = AuthEvent;
        Hear(E::SilentLogInSuccess, E::SilentLoginFail, E::SilentLoginError, E::LoginMethodChanged);
        Hear(E::SessionEnded);
        Hear(E::LogInStart, E::LogInSuccess, E::LogInFail, E::LogInError, E::LogInComplete);
        Hear(E::SignUpStart, E::SignUpSuccess, E::SignUpFail, E::SignUpComplete);
        Hear(E::LogInAndLinkStart, E::LogInAndLinkSuccess, E::LogInAndLinkFail, E::LogInAndLinkError);
        Hear(E::LogOutStart, E::LogOutSuccess, E::LogOutError, E::LogOutComplete);
        Hear(E::RefreshAccessTokenStart, E::RefreshAccessTokenSuccess, E::RefreshAccessTokenFail, E::RefreshAccessTokenComplete);
        Hear(E::VerificationMessageSent, E::VerificationMessageFail, E::UserVerifiedRefreshSuccess, E::UserVerifiedRefreshError);
        Hear(E::ReAuthenticateSuccess, E::ReAuthenticateFail, E::UpdateEmailSuccess, E::UpdateEmailFail);
        Hear(E::UpdateProfileStart, E::UpdateProfileSuccess, E::UpdateProfileFail, E::UpdateProfileComplete);
        // Forgets what an earlier run left unread, so that the next Outcome belongs to this start
        // alone.
        heard.clear();
    }

    template <class... Events> void Hear(const Events&... events) { (HearOne(events), ...); }

    // Without the exceptions, whose texts hold the server's port.
    template <class... Ts> void HearOne(const Event<Ts...>& event) {
        // Only the part after the last dot is kept, as in "LogInStart".
        QString name = QString::fromStdString(event.Format()).section('.', -1);
        auto note = [=, this](Arg<Ts>... values) {
            // An exception becomes an empty word, and simplified() removes the space it would
            // leave at the end.
            QStringList words{name, (std::same_as<Ts, std::exception_ptr> ? QString() : Format("{0}", values))...};
            heard.push_back(words.join(' ').simplified().toStdString());
        };
        Get<IEventDispatcher>()->AddListener(event, {owner.get(), note});
    }

    // What has been heard once everything is answered.
    std::vector<std::string> Outcome() {
        // An answer may lead, in the frames after it, to another request, which the second round
        // answers.
        for (int round = 0; round < 2; ++round) {
            AnswerRequests();
            Frames(4, 0.1);
        }
        return Heard();
    }

    void SignUp(const QString& address = email) {
        Auth().SignUp(AuthMethod::EmailPassword, address, password);
        ASSERT_THAT(Outcome(), testing::Contains("SignUpSuccess"));
    }

    void LogIn(const AuthMethod& method) {
        Auth().LogIn(method);
        // A method with a provider asks in a popup first, and the outcome comes only after its
        // button is pressed.
        if (method.providerId) AnswerPopup("buttonAccept");
        ASSERT_THAT(Outcome(), testing::Contains("LogInSuccess"));
    }

    void LogOut() {
        Auth().LogOut();
        ASSERT_THAT(Outcome(), testing::Contains("LogOutSuccess"));
    }

    void AnswerPopup(const QString& button) {
        Settle();
        user.Press(button);
        Settle();
    }

    // Only the modules start afresh. The server and the test's files stay, so the silent login
    // meets what the earlier session left.
    std::vector<std::string> ComeBack() {
        Restart();
        Auth().LogInSilently();
        return Outcome();
    }

    static IAuthController& Auth() { return *Get<IAuthController>(); }

    static inline const QString email = "ada@example.org", password = "analytical";
    QString configuration = "{}"; // of the next start
};
}
