/*
 * Drives the session controller through sign-up, log-in, linking, refresh, log-out and return
 * against a test server that can be told to misbehave, and compares the events it sends. Heard
 * gives what has come so far, and so proves that an answer came inside the call; Outcome lets
 * frames run first. Both empty the list, so a check sees what came since the last one. Switch
 * replaces the server's troubles as a whole, and ComeBack starts anew and signs in silently.
 * Errors that a test expects are taken out with std::exchange.
 */
#include "accounts/auth/auth_commands.h"
#include "engine/cloud/identity/identity.h"
#include "engine/cloud/identity/identity_user.h"
#include "engine/files/preferences.h"
#include "services/validation/validation_controller.h"
#include "tests/support/auth_fixture.h"
#include "tests/support/full_disk.h"
#include "tests/support/stub_server.h"

namespace accounts {
namespace {
using namespace std::chrono_literals;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class AuthSessionTest : public AuthTest {
protected:
    // Does not wait: a fresh token is in the list before this returns, a stale one arrives after
    // the refresh.
    void AskForToken() {
        Auth().GetAccessToken({owner.get(), [this](const QString& token) { tokens << token; }});
    }

    // Answers in the order they came, with an empty string for a question asked while nobody was
    // signed in.
    QStringList tokens;
};

TEST_F(AuthSessionTest, ASignUpLastsUntilTheLogOut) {
    Auth().SignUp(AuthMethod::EmailPassword, email, password);
    EXPECT_THAT(Outcome(), ElementsAre("SignUpStart", "LoginMethodChanged Email & Password", "SignUpSuccess", "SignUpComplete"));
    EXPECT_EQ(Auth().Type(), AuthType::Active);
    EXPECT_TRUE(Auth().User()->IsNewUser);
    // The preference holds the id of the method. It is written as a number here, so renumbering
    // the methods, which would misread what devices have stored, fails the test.
    EXPECT_EQ(Preferences::GetInt("lastAuthMethod"), 3);
    EXPECT_THAT(printed, Contains(HasSubstr("User authenticated: {"))); // and no line holds a secret, as each test checks at its end

    // A day is far beyond the half hour for which a token is fresh. The session still comes back,
    // now as Silent, with the same id and a user who is no longer new.
    Pass(24h);
    EXPECT_THAT(ComeBack(), ElementsAre("LoginMethodChanged Email & Password", "SilentLogInSuccess"));
    EXPECT_EQ(Auth().Type(), AuthType::Silent);
    EXPECT_EQ(Auth().User()->UserId, server.Accounts().at(0).id);
    EXPECT_FALSE(Auth().User()->IsNewUser);

    Auth().LogOut();
    // The token is fresh, so the log-out is over before the call returns, and LoginMethodChanged
    // names no method because there is none any more.
    EXPECT_THAT(Heard(), ElementsAre("LogOutStart", "LoginMethodChanged", "LogOutSuccess", "LogOutComplete"));
    EXPECT_FALSE(Preferences::HasKey("lastAuthMethod"));
    Auth().LogOut();
    EXPECT_THAT(Heard(), IsEmpty());
    EXPECT_THAT(ComeBack(), ElementsAre("SilentLoginFail"));
}

TEST_F(AuthSessionTest, TheFilesWithTokensAreTheirOwnersAloneAndHoldNoPassword) {
    LogIn(AuthMethod::GoogleSignIn);
    SignUp();
    for (QString name : {"session.json", "providers.json"}) {
        const QString path = Storage::DataPath(name);
        // Qt reports the rights of the owner and of the current user separately. Here both are the
        // same user, so both pairs are set, and a right for the group or for others would break
        // the equality.
        EXPECT_EQ(QFile::permissions(path), QFile::ReadOwner | QFile::WriteOwner | QFile::ReadUser | QFile::WriteUser);
        EXPECT_FALSE(Storage::Read(path)->contains(password.toUtf8()));
    }
}

TEST_F(AuthSessionTest, EveryMethodComesBackAlsoWhenTheLastOneIsForgottenButNeverWithoutANetwork) {
    for (const AuthMethodBase* method : AuthMethod::All) {
        if (method == &AuthMethod::AppleId) continue;
        SCOPED_TRACE(method->name);
        // The cast holds for an AuthMethod alone, so email and password goes through SignUp
        // instead. Another method with a password in All would need the same treatment.
        method == &AuthMethod::EmailPassword ? SignUp() : LogIn(static_cast<const AuthMethod&>(*method));
        const QString userId = Auth().User()->UserId;

        Pass(48h);
        // Whether the server is out of reach or answers with failures, the result is
        // SilentLoginError and not SilentLoginFail: nothing was learned about the session, so it
        // must be kept. The return further down proves that it was.
        for (const backend::Switches& trouble : {backend::Switches{.offline = {"/"}}, backend::Switches{.failing = {"/"}}}) {
            Switch(trouble);
            EXPECT_THAT(ComeBack(), ElementsAre("SilentLoginError"));
        }
        Switch({});
        // Points the preference at a method that has no session here, so the right one has to be
        // found without its help.
        Preferences::SetInt("lastAuthMethod", AuthMethod::AppleId.id);
        ASSERT_THAT(ComeBack(), Contains("SilentLogInSuccess"));
        EXPECT_EQ(Auth().Method(), method);
        EXPECT_EQ(Auth().User()->UserId, userId);
        EXPECT_EQ(Auth().TryGetUserFacebookId().isEmpty(), method != &AuthMethod::Facebook);
        LogOut();
    }
    EXPECT_TRUE(Auth().CheckGuestModeWasUsedOnThisDevice());
    EXPECT_EQ(Auth().TryGetUserFacebookId(), "");
}

TEST_F(AuthSessionTest, ASilentSignInAnswersInALaterFrameAndRunsOnlyOnce) {
    Auth().LogInSilently();
    // There is no session to look for, yet even this quick answer waits for a later frame.
    EXPECT_THAT(Heard(), IsEmpty());
    EXPECT_THAT(Outcome(), ElementsAre("SilentLoginFail"));

    SignUp();
    // Restart alone does not sign in, which leaves both calls to the test. The second throws, and
    // the first must still reach its end undisturbed.
    Restart();
    Auth().LogInSilently();
    EXPECT_THROW(Auth().LogInSilently(), std::logic_error);
    EXPECT_THAT(Outcome(), Contains("SilentLogInSuccess"));
}

TEST_F(AuthSessionTest, AllMethodsAreTriedOnlyWhenNoneIsKnown) {
    LogIn(AuthMethod::GoogleSignIn);
    QFile::remove(Storage::DataPath("session.json")); // Google alone still knows the user
    configuration = R"({"f":{"aa":true}})";
    // A method is on record, so it alone is tried, and it has no session: SessionEnded, then the
    // failure. That clears the record. The next return knows no method and, with an empty
    // configuration, tries none. With the flag set again all are tried, and Google is found.
    Preferences::SetInt("lastAuthMethod", AuthMethod::EmailPassword.id);
    EXPECT_THAT(ComeBack(), ElementsAre("SessionEnded", "SilentLoginFail"));

    configuration = "{}";
    EXPECT_THAT(ComeBack(), ElementsAre("SilentLoginFail"));
    configuration = R"({"f":{"aa":true}})";
    EXPECT_THAT(ComeBack(), ElementsAre("LoginMethodChanged Google SignIn", "SilentLogInSuccess"));
}

TEST_F(AuthSessionTest, ASessionThatTheServiceHasEndedOrThatCannotBeReadIsNone) {
    SignUp();
    Auth().ResetCredentials(AuthMethod::EmailPassword, email);
    Outcome();
    // Following the link sets another password, which ends the sessions opened with the old one.
    // The controller learns of it when the token has gone stale and the refresh is refused, hence
    // the hour that passes.
    ASSERT_TRUE(server.FollowLink(server.Mails().last(), "another one"));
    Pass(1h);
    AskForToken();
    EXPECT_THAT(Outcome(), ElementsAre("RefreshAccessTokenStart", "RefreshAccessTokenFail UserTokenExpired", "RefreshAccessTokenComplete",
                                       "SessionEnded"));
    EXPECT_THAT(ComeBack(), ElementsAre("SessionEnded", "SilentLoginFail")) << "it was never told";
    EXPECT_THAT(ComeBack(), ElementsAre("SilentLoginFail"));
    EXPECT_FALSE(QFile::exists(Storage::DataPath("session.json")));

    // Cut off in the middle of a key, and with a number where the id should be text. It counts as
    // no session at all, so SessionEnded is not sent.
    Storage::Write(Storage::DataPath("session.json"), R"({"user":{"localId":7},"refresh)");
    EXPECT_THAT(ComeBack(), ElementsAre("SilentLoginFail"));
}

TEST_F(AuthSessionTest, ADeletedAccountDoesNotComeBackByItself) {
    // Lets all methods be tried, which is the hard case: Google or Facebook may still know the
    // user after the service has dropped the account.
    configuration = R"({"f":{"aa":true}})";
    for (const AuthMethod* method : {&AuthMethod::GoogleSignIn, &AuthMethod::Facebook}) {
        SCOPED_TRACE(method->name);
        LogIn(*method);
        Switch({.identityError = "USER_NOT_FOUND", .identityErrorOperation = "token"});
        EXPECT_THAT(ComeBack(), ElementsAre("SessionEnded", "SilentLoginFail"));
        // The service would accept the user again now. The second return must fail all the same,
        // so the first has to forget what the provider knew, not just the session.
        Switch({});
        EXPECT_THAT(ComeBack(), ElementsAre("SilentLoginFail"));
    }
}

TEST_F(AuthSessionTest, WhatTheServiceHasDoneIsDoneThoughItsReplyWasLost) {
    const QString update = "/identity/v1/accounts:update", lookup = "/identity/v1/accounts:lookup";
    // With a lost reply the server does its work and the answer disappears, whereas offline means
    // that the request does not get there. Here the account exists although the sign-up reports a
    // network failure.
    Switch({.lostReplies = {"/identity/v1/accounts:signUp"}});
    Auth().SignUp(AuthMethod::EmailPassword, email, password);
    EXPECT_THAT(Outcome(), Contains("SignUpFail NetworkRequestFailed"));
    Switch({});
    Pass(10min);
    Auth().SignUp(AuthMethod::EmailPassword, email, "a guess");
    EXPECT_THAT(Outcome(), Contains("SignUpFail EmailAlreadyInUse"));
    // The right password takes over the account left behind by the lost reply, where a guessed one
    // was refused. The user counts as new even though the account is ten minutes old.
    SignUp();
    EXPECT_TRUE(Auth().User()->IsNewUser);

    // The reply to the update is lost, but a lookup can still show the new address, so the change
    // is reported as a success.
    Switch({.lostReplies = {update}});
    Auth().UpdateEmail(AuthMethod::EmailPassword, "lovelace@example.org");
    EXPECT_THAT(Outcome(), ElementsAre("UpdateEmailSuccess"));
    Auth().LogIn(AuthMethod::EmailPassword, "lovelace@example.org", password);
    Outcome();

    // Now the lookup fails as well, so nothing can tell whether the change was made, and the
    // network failure is reported. Asking for the same address again must then succeed and not
    // trip over the account's own address.
    Switch({.offline = {lookup}, .lostReplies = {update}});
    Auth().UpdateEmail(AuthMethod::EmailPassword, email);
    EXPECT_THAT(Outcome(), ElementsAre("UpdateEmailFail NetworkRequestFailed"));
    Switch({});
    Auth().UpdateEmail(AuthMethod::EmailPassword, email); // as a connection repeats it by itself
    EXPECT_THAT(Outcome(), ElementsAre("UpdateEmailSuccess"));
    Auth().ReAuthenticate(AuthMethod::EmailPassword, "lovelace@example.org", password);
    EXPECT_THAT(Outcome(), ElementsAre("ReAuthenticateSuccess"));
    Auth().UpdateEmail(AuthMethod::EmailPassword, email);
    EXPECT_THAT(Outcome(), ElementsAre("UpdateEmailSuccess"));
}

TEST_F(AuthSessionTest, ALinkOfWhichNothingIsKnownIsNotTakenForAnothersAccount) {
    LogIn(AuthMethod::Guest);
    // EMAIL_EXISTS may stem from an earlier try of the user's own whose reply was lost, and the
    // lookup that could tell is offline. EmailAlreadyInUse would pass CheckIsDoubleLinkingError as
    // proof of another account, so the network failure is reported.
    Switch({.offline = {"/identity/v1/accounts:lookup"}, .identityError = "EMAIL_EXISTS", .identityErrorOperation = "signUp"});
    Auth().LogInAndLink(AuthMethod::EmailPassword, email, password);
    EXPECT_THAT(Outcome(), Contains("LogInAndLinkError NetworkRequestFailed Email & Password"));
}

TEST_F(AuthSessionTest, AClockThatWasAheadCostsNothing) {
    const QDateTime now = Clock::Now();
    // Puts the device a day ahead of the service, so comparing the service's creation time with
    // the device's clock would make a new account look a day old.
    Clock::SetNow(now.addDays(1));
    for (const AuthMethod* method : {&AuthMethod::Guest, &AuthMethod::GoogleSignIn, &AuthMethod::Facebook}) {
        LogIn(*method);
        EXPECT_TRUE(Auth().User()->IsNewUser) << method->name;
        ComeBack();
        EXPECT_FALSE(Auth().User()->IsNewUser) << method->name;
        LogOut();
    }
    // This account was made in the loop above, so the user is not new, although the sign-in is.
    LogIn(AuthMethod::Facebook);
    EXPECT_FALSE(Auth().User()->IsNewUser);
    SignUp();
    EXPECT_TRUE(Auth().User()->IsNewUser);
    // The token's timestamp now lies a day in the future. It has to count as stale; otherwise the
    // token would pass as fresh for a day after the service had let it expire.
    Clock::SetNow(now);
    AskForToken();
    EXPECT_THAT(Outcome(), Contains("RefreshAccessTokenSuccess"));
    Auth().UpdateProfile();
    EXPECT_THAT(Outcome(), Contains("UpdateProfileSuccess"));
}

TEST_F(AuthSessionTest, AGuestWhoseSignInBrokeOffKeepsTheAccount) {
    // The account is made first and the token fetched after it, so this failure leaves an account
    // on the server with nobody signed in. The next guest log-in must take it up, or there would
    // be two.
    Switch({.offline = {"/token"}});
    Auth().LogIn(AuthMethod::Guest);
    EXPECT_THAT(Outcome(), ElementsAre("LogInStart", "LogInError Guest", "LogInComplete"));
    Switch({});
    LogIn(AuthMethod::Guest);
    EXPECT_EQ(server.Accounts().size(), 1);
}

TEST_F(AuthSessionTest, AUserWhoseSignUpBrokeOffAfterAGuestsDoesNotComeBackAsAGuest) {
    LogIn(AuthMethod::Guest);
    // The sign-up breaks off after the new account was made, while the guest's session is still
    // stored. The return has to pick the newer account.
    Switch({.offline = {"/token"}});
    Auth().SignUp(AuthMethod::EmailPassword, email, password);
    EXPECT_THAT(Outcome(), Contains("SignUpFail NetworkRequestFailed"));
    Switch({});
    EXPECT_THAT(ComeBack(), ElementsAre("LoginMethodChanged Email & Password", "SilentLogInSuccess"));
}

TEST_F(AuthSessionTest, WhatAMethodCannotDoEndsLikeAnyFailure) {
    Configure(R"({"f":{"ge":true}})");
    EXPECT_TRUE(Auth().CheckMethodAvailable(AuthMethod::Guest));
    EXPECT_FALSE(Auth().CheckMethodAvailable(AuthMethod::Facebook));
    EXPECT_FALSE(Auth().CheckMethodAvailable(AuthMethod::AppleId));

    Auth().LogIn(AuthMethod::AppleId);
    // Heard is used throughout, without a frame in between: a refusal that needs no server is sent
    // before the call returns, with the same start and end as a failure from the service. Nobody
    // is signed in, so linking and updating the profile are refused too.
    EXPECT_THAT(Heard(), ElementsAre("LogInStart", "LogInError AppleId", "LogInComplete"));
    Auth().SignUp(AuthMethod::Guest);
    EXPECT_THAT(Heard(), ElementsAre("SignUpStart", "SignUpFail OperationNotAllowed", "SignUpComplete"));
    Auth().LogInAndLink(AuthMethod::EmailPassword, email, password);
    EXPECT_THAT(Heard(), ElementsAre("LogInAndLinkStart", "LogInAndLinkError OperationNotAllowed Email & Password"));
    Auth().UpdateProfile();
    EXPECT_THAT(Heard(), ElementsAre("UpdateProfileStart", "UpdateProfileFail OperationNotAllowed", "UpdateProfileComplete"));
}

TEST_F(AuthSessionTest, EveryCodeOfTheServiceHasItsReason) {
    // The service may add an explanation after the code, as for WEAK_PASSWORD, and what counts is
    // the part before the colon. Several codes can share a reason, and an unknown one becomes
    // Failure, so a new code on the service's side does no harm.
    const std::pair<QString, std::string> cases[] = {
        {"EMAIL_EXISTS", "EmailAlreadyInUse"},
        {"WEAK_PASSWORD : Password should be at least 6 characters", "WeakPassword"},
        {"INVALID_EMAIL", "InvalidEmail"},
        {"INVALID_PASSWORD", "WrongPassword"},
        {"INVALID_LOGIN_CREDENTIALS", "WrongPassword"},
        {"EMAIL_NOT_FOUND", "UserNotFound"},
        {"USER_NOT_FOUND", "UserNotFound"},
        {"USER_DISABLED", "UserDisabled"},
        {"TOO_MANY_ATTEMPTS_TRY_LATER : Try again later.", "TooManyRequests"},
        {"INVALID_IDP_RESPONSE", "InvalidCredential"},
        {"FEDERATED_USER_ID_ALREADY_LINKED", "CredentialAlreadyInUse"},
        {"INVALID_ID_TOKEN", "InvalidUserToken"},
        {"INVALID_REFRESH_TOKEN", "InvalidUserToken"},
        {"TOKEN_EXPIRED", "UserTokenExpired"},
        {"CREDENTIAL_TOO_OLD_LOGIN_AGAIN", "RequiresRecentLogin"},
        {"SOMETHING_NEW", "Failure"},
    };
    for (const auto& [code, reason] : cases) {
        Switch({.identityError = code});
        Auth().SignUp(AuthMethod::EmailPassword, email, password);
        EXPECT_THAT(Outcome(), ElementsAre("SignUpStart", "SignUpFail " + reason, "SignUpComplete"));
    }
}

TEST_F(AuthSessionTest, ATokenIsFreshForHalfAnHourAndThoseWhoWaitShareOneRefresh) {
    AskForToken();
    EXPECT_THAT(std::exchange(tokens, {}), ElementsAre(""));
    SignUp();
    const AuthUser before = *Auth().User();
    // Exactly 1800 seconds after the last update the token is still fresh: it is given inside the
    // call, and an unforced refresh does nothing and sends no event. One second more makes it
    // stale.
    Clock::SetNow(QDateTime::fromSecsSinceEpoch(before.AccessTokenUpdatedTimestamp + 1800));
    AskForToken();
    Auth().RefreshAccessToken(false, false);
    EXPECT_THAT(std::exchange(tokens, {}), ElementsAre(before.AccessToken));
    EXPECT_THAT(Heard(), IsEmpty());

    Pass(1s);
    // Three questions, one round of refresh events, and the same new token three times.
    for (int i = 0; i < 3; ++i) AskForToken();
    EXPECT_THAT(tokens, IsEmpty());
    EXPECT_THAT(Outcome(), ElementsAre("RefreshAccessTokenStart", "RefreshAccessTokenSuccess", "RefreshAccessTokenComplete"));
    EXPECT_NE(Auth().User()->AccessToken, before.AccessToken);
    EXPECT_EQ(tokens, QStringList(3, Auth().User()->AccessToken));
}

TEST_F(AuthSessionTest, AFailedRefreshGivesTheOldTokenAndWhoAsksAgainWaitsForTheNext) {
    SignUp();
    const QString old = Auth().User()->AccessToken;
    Pass(1h);
    Switch({.offline = {"/"}});
    // Asks again from within the answer, with the network restored. That question must not join
    // the refresh that has just failed but start another, so the callbacks run after the first
    // RefreshAccessTokenComplete and the list ends up with the old token, then a new one.
    Auth().GetAccessToken({owner.get(), [this](const QString& token) {
                               tokens << token;
                               Switch({});
                               AskForToken();
                           }});
    EXPECT_THAT(Outcome(),
                ElementsAre("RefreshAccessTokenStart", "RefreshAccessTokenFail NetworkRequestFailed", "RefreshAccessTokenComplete",
                            "RefreshAccessTokenStart", "RefreshAccessTokenSuccess", "RefreshAccessTokenComplete"));
    EXPECT_THAT(tokens, ElementsAre(old, Not(old)));
}

TEST_F(AuthSessionTest, NobodyGetsTheTokenOfAnotherUser) {
    SignUp();
    const QString own = Auth().User()->AccessToken;
    Pass(1h);
    auto leave = [this] { AskForToken(); }; // as a save does
    // The question is asked while the log-out is under way, with a stale token and no network. It
    // must be answered with the leaving user's old token before the session ends, not held back
    // until the guest has one.
    Get<IEventDispatcher>()->AddListener(AuthEvent::LogOutStart, {owner.get(), leave});
    Switch({.offline = {"/"}});
    Auth().LogOut();
    FramesUntil([] { return !Auth().IsAuthenticated(); });
    Switch({});
    LogIn(AuthMethod::Guest);
    EXPECT_THAT(tokens, ElementsAre(own));
}

TEST_F(AuthSessionTest, AStaleTokenIsRefreshedBeforeALogOut) {
    SignUp();
    Pass(2h);
    Get<IEventDispatcher>()->AddListener(AuthEvent::LogOutStart, {owner.get(), [this] { AskForToken(); }});
    Run<LogOutCommand>();
    // The log-out waits for the refresh that its listener needs: the method changes after
    // RefreshAccessTokenComplete. The command's "done" follows LogOutComplete, since it is
    // released by that event.
    EXPECT_THAT(Outcome(), ElementsAre("LogOutStart", "RefreshAccessTokenStart", "RefreshAccessTokenSuccess", "RefreshAccessTokenComplete",
                                       "LoginMethodChanged", "LogOutSuccess", "LogOutComplete", "done"));
    EXPECT_THAT(tokens, ElementsAre(Not("")));
}

TEST_F(AuthSessionTest, ALineThatHangsKeepsNobodySignedIn) {
    for (bool quits : {false, true}) {
        SCOPED_TRACE(quits);
        LogIn(AuthMethod::Guest);
        Pass(1h);
        // The token is an hour old, so the log-out starts a refresh that would take another hour
        // to answer. Either 50 frames of a tenth of a second, five seconds in all, or quitting the
        // app must end the session without it.
        Switch({.slow = {"/token"}, .delay = 1h});
        Auth().LogOut();
        quits ? device.Quit() : Frames(50, 0.1);
        EXPECT_FALSE(Auth().IsAuthenticated());
        Switch({});
        EXPECT_THAT(ComeBack(), ElementsAre("SilentLoginFail"));
    }
}

TEST_F(AuthSessionTest, ALogOutThatFailsLeavesTheSession) {
    SignUp();
    QFile::remove(Storage::DataPath("session.json"));
    // A directory with something in it now bears the name of the session file, so it cannot be
    // removed as a file. A log-out that left the session on disk would bring the user back at the
    // next start, so it is reported as failed and everything stays as it was.
    QDir().mkpath(Storage::DataPath("session.json/in the way"));
    Auth().LogOut();
    EXPECT_THAT(Heard(), ElementsAre("LogOutStart", "LogOutError", "LogOutComplete"));
    EXPECT_TRUE(Auth().IsAuthenticated());
    EXPECT_TRUE(Preferences::HasKey("lastAuthMethod"));
    EXPECT_TRUE(user.Find("Log out failed due to an error.\nPlease try again."));
}

TEST_F(AuthSessionTest, AFullDiskKeepsNobodySignedIn) {
    LogIn(AuthMethod::GoogleSignIn);
    {
        // The disk is full for this block alone, so the return below runs with space again. Ending
        // a session must not depend on being able to write; the preferences may complain, but the
        // user is out.
        const FullDisk disk;
        Auth().LogOut();
    }
    EXPECT_THAT(Heard(), Contains("LogOutSuccess"));
    EXPECT_THAT(std::exchange(errors, {}), Not(IsEmpty())) << "of the preferences";
    EXPECT_THAT(ComeBack(), Contains("SilentLoginFail"));
}

TEST_F(AuthSessionTest, AListenersFaultKeepsNobodySignedIn) {
    SignUp();
    // The fault of one listener is logged once and does not stop the log-out, which would
    // otherwise leave the user signed in.
    Get<IEventDispatcher>()->AddListener(AuthEvent::LogOutStart, {owner.get(), [] { throw std::runtime_error("deaf"); }});
    Auth().LogOut();
    EXPECT_FALSE(Auth().IsAuthenticated());
    EXPECT_THAT(std::exchange(errors, {}), testing::SizeIs(1));
}

TEST_F(AuthSessionTest, ARequestIsCompleteAlsoAfterAListenersFault) {
    const struct {
        const Event<>& outcome;
        const char* complete;
        std::function<void()> request;
    } cases[] = {
        {AuthEvent::SignUpSuccess, "SignUpComplete", [] { Auth().SignUp(AuthMethod::EmailPassword, email, password); }},
        {AuthEvent::UpdateProfileSuccess, "UpdateProfileComplete", [] { Auth().UpdateProfile(); }},
        {AuthEvent::LogOutSuccess, "LogOutComplete", [] { Auth().LogOut(); }},
        {AuthEvent::LogInSuccess, "LogInComplete", [] { Auth().LogIn(AuthMethod::EmailPassword, email, password); }},
    };
    for (const auto& [outcome, complete, request] : cases) {
        Get<IEventDispatcher>()->AddListener(outcome, {owner.get(), [] { throw std::runtime_error("deaf"); }});
        request();
        EXPECT_THAT(Outcome(), Contains(complete));
        EXPECT_THAT(std::exchange(errors, {}), testing::SizeIs(1)) << complete;
    }
}

TEST_F(AuthSessionTest, AGuestKeepsTheAccountWhenAMethodIsLinked) {
    LogIn(AuthMethod::Guest);
    const QString userId = Auth().User()->UserId;
    Auth().LogInAndLink(AuthMethod::GoogleSignIn);
    // Closing the popup is a LogInAndLinkFail with Cancelled, not a LogInAndLinkError, and the
    // guest can simply try again.
    AnswerPopup("buttonCancel");
    EXPECT_THAT(Outcome(), ElementsAre("LogInAndLinkStart", "LogInAndLinkFail Cancelled Google SignIn"));

    // Makes the guest's token stale, so linking has to cope with a refresh on the way. Its events
    // may mix with those of the link, hence the check for a superset.
    Pass(2h);
    Auth().LogInAndLink(AuthMethod::GoogleSignIn);
    AnswerPopup("buttonAccept");
    EXPECT_THAT(Outcome(), testing::IsSupersetOf({"LoginMethodChanged Google SignIn", "LogInAndLinkSuccess"}));
    EXPECT_EQ(Auth().User()->Email, "ada@google.example");
    ASSERT_THAT(ComeBack(), Contains("SilentLogInSuccess"));
    EXPECT_EQ(Auth().Method(), &AuthMethod::GoogleSignIn);
    // Linking adds a method to the guest's account. A changed id would mean that the user had been
    // moved to another one and lost what the guest had.
    EXPECT_EQ(Auth().User()->UserId, userId);
}

TEST_F(AuthSessionTest, WhatAnotherAccountHoldsCannotBeLinked) {
    // Sets up two accounts, one with the address and one with Facebook, before the guest tries to
    // link each of them.
    SignUp();
    LogIn(AuthMethod::Facebook);
    LogIn(AuthMethod::Guest);
    Auth().LogInAndLink(AuthMethod::Facebook);
    AnswerPopup("buttonAccept");
    EXPECT_THAT(Outcome(), Contains("LogInAndLinkError CredentialAlreadyInUse Facebook"));
    AnswerPopup("no");
    Auth().LogInAndLink(AuthMethod::EmailPassword, email, password);
    EXPECT_THAT(Outcome(), Contains("LogInAndLinkError EmailAlreadyInUse Email & Password"));
    EXPECT_EQ(Auth().Method(), &AuthMethod::Guest);
}

TEST_F(AuthSessionTest, AnAddressIsVerifiedByItsMail) {
    LogIn(AuthMethod::Guest);
    Auth().SendVerificationMessage();
    // A guest has no address to write to, so the refusal comes at once, without a request.
    EXPECT_THAT(Heard(), ElementsAre("VerificationMessageFail OperationNotAllowed"));

    SignUp();
    Auth().SendVerificationMessage();
    EXPECT_THAT(Outcome(), ElementsAre("VerificationMessageSent"));
    // The mail is sent but its link not yet followed, so the refresh succeeds with False. A
    // refused token below is an error instead, as it says nothing about the address.
    Auth().RefreshUserVerifiedStatus();
    EXPECT_THAT(Outcome(), ElementsAre("UserVerifiedRefreshSuccess False"));
    Switch({.identityError = "INVALID_ID_TOKEN"});
    Auth().RefreshUserVerifiedStatus();
    EXPECT_THAT(Outcome(), ElementsAre("UserVerifiedRefreshError"));

    Switch({});
    ASSERT_TRUE(server.FollowLink(server.Mails().last()));
    ComeBack();
    EXPECT_TRUE(Auth().User()->EmailVerified);
    EXPECT_FALSE(Auth().CheckVerificationAvailable());

    // Keeps the lookup unanswered while the user logs out. The question still gets its answer, but
    // False.
    Switch({.slow = {"/identity/v1/accounts:lookup"}, .delay = 1h});
    Auth().RefreshUserVerifiedStatus();
    Auth().LogOut();
    Frames();
    Switch({});
    EXPECT_THAT(Outcome(), Contains("UserVerifiedRefreshSuccess False")) << "the next user is not verified by the last one's mail";
}

TEST_F(AuthSessionTest, ALookupNeedsOnlyTheFlagToVerifyButAnIdToSignIn) {
    SignUp();
    StubServer service;
    // Copies the current settings and changes the identity address alone, so the other services
    // stay where they are.
    auto settings = Cloud::Settings();
    settings.identityUrl = service.Url("");
    Cloud::Use(settings);

    service.otherwise = {.body = R"({"users":[]})"};
    Auth().RefreshUserVerifiedStatus();
    EXPECT_THAT(Outcome(), ElementsAre("UserVerifiedRefreshError"));
    EXPECT_THAT(service.requests.at(0).toStdString(), HasSubstr(R"({"idToken":"ey)")) << "the service takes no form here";

    // The flag without an id is enough for the user who is already known. A log-in has nobody to
    // attach it to and fails, and the user signed in before must remain, in the identity service
    // as well as in the controller.
    service.otherwise = {.body = R"({"users":[{"emailVerified":true}]})"};
    Auth().RefreshUserVerifiedStatus();
    EXPECT_THAT(Outcome(), Contains("UserVerifiedRefreshSuccess True"));
    Auth().LogIn(AuthMethod::EmailPassword, email, password);
    EXPECT_THAT(Outcome(), Contains("LogInError Email & Password"));
    EXPECT_EQ(Corvane::Get<IIdentity>()->CurrentUser()->UserId, Auth().User()->UserId);
}

TEST_F(AuthSessionTest, AnAddressChangesOnlyAfterTheOwnPasswordWasGivenAgain) {
    // Makes a second account with the same password, needed below to tell a wrong password from a
    // right one for somebody else.
    SignUp("bob@example.org");
    SignUp();
    // After ten minutes the sign-in no longer counts as recent, so the service refuses to change
    // the address.
    Pass(10min);
    Auth().UpdateEmail(AuthMethod::EmailPassword, "lovelace@example.org");
    EXPECT_THAT(Outcome(), ElementsAre("UpdateEmailFail RequiresRecentLogin"));
    Auth().ReAuthenticate(AuthMethod::EmailPassword, email, "difference");
    EXPECT_THAT(Outcome(), ElementsAre("ReAuthenticateFail WrongPassword"));
    // The address and the password fit together, but they belong to another account. Accepting
    // them would let anyone with an account of their own change this one's address.
    Auth().ReAuthenticate(AuthMethod::EmailPassword, "bob@example.org", password);
    EXPECT_THAT(Outcome(), ElementsAre("ReAuthenticateFail UserMismatch"));

    Auth().ReAuthenticate(AuthMethod::EmailPassword, email, password);
    EXPECT_THAT(Outcome(), ElementsAre("ReAuthenticateSuccess"));
    Auth().UpdateEmail(AuthMethod::EmailPassword, "lovelace@example.org");
    EXPECT_THAT(Outcome(), ElementsAre("UpdateEmailSuccess"));
    ASSERT_THAT(ComeBack(), Contains("SilentLogInSuccess"));
    EXPECT_EQ(Auth().User()->Email, "lovelace@example.org");
}

TEST_F(AuthSessionTest, NameAndPictureAreCheckedThenStored) {
    SignUp();
    services::ValidationFailReason reason{};
    EXPECT_TRUE(Auth().TryChangeProfileName("Ada", false, reason));
    // The name was changed on the user a moment ago without being saved, so the same name is
    // refused as SameValue even with save set, and no request goes out.
    EXPECT_FALSE(Auth().TryChangeProfileName("Ada", true, reason));
    EXPECT_EQ(reason, services::ValidationFailReason::SameValue);
    EXPECT_THAT(Outcome(), IsEmpty());

    for (QString picture : {"https://example.org/ada.png", ""}) {
        EXPECT_TRUE(Auth().TryChangeProfileAvatarUrl(picture, true, reason));
        EXPECT_THAT(Outcome(), ElementsAre("UpdateProfileStart", "UpdateProfileSuccess", "UpdateProfileComplete"));
        ComeBack();
        // The name was set without saving, yet it is back after the restart: the update for the
        // picture sends the whole profile and takes the name along.
        EXPECT_EQ(Auth().User()->DisplayName, "Ada");
        EXPECT_EQ(Auth().User()->PhotoUrl, picture);
    }
}

TEST_F(AuthSessionTest, AUserWithoutAFittingNameGetsOne) {
    // Sets the name on the user without saving it, runs the command, and returns the name that the
    // user ends up with.
    auto nameAfter = [this](const QString& given) {
        services::ValidationFailReason reason{};
        Auth().TryChangeProfileName(given, false, reason);
        Run<SetUserNameIfEmpty>();
        Outcome();
        return Auth().User()->DisplayName;
    };
    LogIn(AuthMethod::Guest);
    // A new guest becomes "Guest" whatever was given; once the guest is no longer new, "Anna" is a
    // name of their own and stays.
    EXPECT_EQ(nameAfter("Anna"), "Guest");
    Pass(10min); // the server's clock has run on while the machine was busy
    ComeBack();
    EXPECT_EQ(nameAfter("Anna"), "Anna");
    SignUp();
    // Takes the part of the address before the @. "Guest" counts as no name for a user with an
    // address, so it is replaced in the same way.
    EXPECT_EQ(nameAfter(""), "ada");
    EXPECT_EQ(nameAfter("Guest"), "ada");
    EXPECT_EQ(nameAfter("Anna"), "Anna");
    SignUp("ada+games@example.org");
    // The name would be "ada+games", which the rule for names refuses. The command logs a warning
    // and leaves the name empty.
    EXPECT_EQ(nameAfter(""), "");
}

TEST_F(AuthSessionTest, AUserIsNewForTwentySeconds) {
    const qint64 now = Clock::Now().toMSecsSinceEpoch();
    // The limit is inclusive: an age of 20,000 milliseconds is new, 20,001 is not. A creation time
    // 30 seconds ahead gives a negative age, which must not pass as a small one.
    EXPECT_TRUE(AuthUser({.CreatedAt = now - 20'000}, "token").IsNewUser);
    EXPECT_FALSE(AuthUser({.CreatedAt = now - 20'001}, "token").IsNewUser);
    EXPECT_FALSE(AuthUser({.CreatedAt = now + 30'000}, "token").IsNewUser) << "by a clock that has been set back";
}
}
}
