/*
 * Runs whole chains of account events through the bindings of AuthModule, against a test server, a
 * test device and a user who answers popups. A test first brings about a state with SignUp, LogIn,
 * Load or LogOut, then sets off an operation and compares what was heard, mailed or shown. Switch
 * changes how the server answers, and an empty Switch puts it back. Load matters wherever a chain
 * waits for LoadComplete or needs user data, since signing in alone brings neither.
 */
#include "accounts/auth/follow_up_commands.h"
#include "accounts/user/user_commands.h"
#include "accounts/user_data/user_data_commands.h"
#include "engine/cloud/identity/sign_in_providers.h"
#include "services/app_event.h"
#include "tests/support/auth_fixture.h"

namespace accounts {
namespace {
using namespace std::chrono_literals;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;

class AuthChains : public AuthTest {
protected:
    AuthChains() {
        // Set before Restart, so that the chains run in an app that has started with it.
        configuration = R"({"f":{"ar":60,"al":true}})";
        Restart();
    }

    // As the start-up does after a sign-in.
    void Load() {
        Run<UserLogInCommand>();
        Run<UserDataLoadCommand>();
        // Both commands have to be through before LoadComplete goes out, as that event lets the
        // waiting verification mail go.
        Outcome();
        Dispatch(services::AppEvent::LoadComplete);
        Outcome();
    }

    std::vector<std::string> Answer(const QString& button) {
        AnswerPopup(button);
        return Outcome();
    }

    // The texts of the open generic popup. An empty list means that there is none, which is how
    // the tests check that nothing is shown.
    QStringList Message() {
        Settle();
        return user.Find("GenericPopup") ? user.Texts("GenericPopup") : QStringList();
    }

    // A guest who tries to link what belongs to another account.
    void LinkTakenGoogleAccount() {
        // A first sign-in makes the Google account, which is then left, so that the guest's
        // attempt to link it meets an account that exists.
        LogIn(AuthMethod::GoogleSignIn);
        LogOut();
        LogIn(AuthMethod::Guest);
        Load();
        // Puts a deletion among the outcomes, where the test that gives up the guest looks for it.
        Note(UserEvent::DeleteStart, "deleting");
        Auth().LogInAndLink(AuthMethod::GoogleSignIn);
        Answer("buttonAccept");
    }

    static UserAccount& Account() { return Get<IUserDataController>()->Data()->Account; }
    // The provider keeps a sign-in of its own, apart from the session, so a credential can linger
    // there after a link has failed.
    static bool IsSignedInAtGoogle() { return Get<ISignInProviders>()->Current("google.com").has_value(); }
};

// The mail goes out with the load and not with the sign-up, hence the check on either side of
// Load.
TEST_F(AuthChains, ANewUserGetsOneMailOnceLoadedAndTheNextAfterTheCoolDown) {
    SignUp();
    EXPECT_THAT(server.Mails(), IsEmpty());
    Load();
    EXPECT_EQ(server.Mails().size(), 1);

    const qint64 sent = Account().LastVerificationMessageTimestamp();
    qint64 seconds = 0;
    // Ten seconds into a cool-down of sixty leave fifty, and a request made now is refused.
    Clock::SetNow(QDateTime::fromSecsSinceEpoch(sent + 10));
    EXPECT_FALSE(Auth().CheckVerificationMessageSendingAvailable(seconds));
    EXPECT_EQ(seconds, 50);
    Auth().SendVerificationMessage();
    EXPECT_THAT(Heard(), ElementsAre("VerificationMessageFail OperationNotAllowed"));
    // The limit itself counts as over: after exactly sixty seconds nothing is left to wait.
    Clock::SetNow(QDateTime::fromSecsSinceEpoch(sent + 60));
    EXPECT_TRUE(Auth().CheckVerificationMessageSendingAvailable(seconds));
    EXPECT_EQ(seconds, 0);

    // The cool-down has passed, yet another sign-in and load send nothing: the chain does not
    // repeat a mail that has been sent.
    Auth().LogIn(AuthMethod::EmailPassword, email, password);
    Outcome();
    Load();
    EXPECT_EQ(server.Mails().size(), 1);
}

// Goes through three answers to a refresh: not verified, newly verified, and verified but already
// known. Only the second renews the token, marks the account and thanks the user.
TEST_F(AuthChains, AVerificationIsFinishedOnceWhenItIsFound) {
    SignUp();
    Load();
    Auth().RefreshUserVerifiedStatus();
    EXPECT_THAT(Outcome(), ElementsAre("UserVerifiedRefreshSuccess False"));
    ASSERT_TRUE(server.FollowLink(server.Mails().last()));

    Auth().RefreshUserVerifiedStatus();
    EXPECT_THAT(Outcome(), Contains("RefreshAccessTokenSuccess"));
    EXPECT_TRUE(Account().Verified());
    EXPECT_THAT(Message(), ElementsAre("Thank you for verifying your email", "Your account is now verified.", "GREAT"));
    Answer("GREAT");
    Auth().RefreshUserVerifiedStatus();
    EXPECT_THAT(Outcome(), ElementsAre("UserVerifiedRefreshSuccess True"));
    EXPECT_THAT(Message(), IsEmpty());
}

TEST_F(AuthChains, ALinkedGuestIsRenamedMailedAndCongratulated) {
    LogIn(AuthMethod::Guest);
    Load();
    Pass(1h);
    // Noted after the guest's own load, so it can only come from the second chain, which logs the
    // linked user in again.
    Note(UserEvent::LogInSuccess, "known to the server");
    Auth().LogInAndLink(AuthMethod::EmailPassword, email, password);
    EXPECT_THAT(Outcome(), IsSupersetOf({"LogInAndLinkSuccess", "VerificationMessageSent", "known to the server"}));
    EXPECT_EQ(server.Accounts().at(0).displayName, "ada");
    EXPECT_THAT(Message(), ElementsAre("You are good to go!", "Progress is now saved to your account.", "GREAT"));
}

// Accepting deletes the guest, and the Google sign-in that was refused for linking is kept for
// entering the other account.
TEST_F(AuthChains, AGuestMayGiveWayToTheAccountThatHoldsACredential) {
    LinkTakenGoogleAccount();
    EXPECT_THAT(Message(), IsSupersetOf({"Account already in use", "I’ll use another account"}));
    EXPECT_THAT(Answer("Delete guest progress and sign in"), ElementsAre("deleting Delete"));
    EXPECT_TRUE(IsSignedInAtGoogle());
}

// The credential is held only while the question is open. Declining drops it, and so does a pause
// of the app, which closes the popup as well.
TEST_F(AuthChains, DecliningOrLeavingTheAppForgetsTheCredential) {
    LinkTakenGoogleAccount();
    EXPECT_THAT(Answer("I’ll use another account"), IsEmpty());
    EXPECT_FALSE(IsSignedInAtGoogle());

    // The guest is still signed in after declining and can try the same link again.
    Auth().LogInAndLink(AuthMethod::GoogleSignIn);
    Answer("buttonAccept");
    EXPECT_THAT(Message(), Contains("Account already in use"));
    device.Pause(true);
    EXPECT_FALSE(IsSignedInAtGoogle());
    EXPECT_THAT(Message(), IsEmpty());
}

TEST_F(AuthChains, OtherFailedLinksAreToldButNotACancelledOne) {
    // Makes the account that holds the address, for the last of the three attempts. The first is
    // cancelled and stays silent, the second fails and gets the general message, the third gets
    // one of its own.
    SignUp();
    LogOut();
    LogIn(AuthMethod::Guest);
    Auth().LogInAndLink(AuthMethod::GoogleSignIn);
    Answer("buttonCancel");
    EXPECT_THAT(Message(), IsEmpty());
    Auth().LogInAndLink(AuthMethod::GoogleSignIn);
    Answer("buttonFail");
    EXPECT_THAT(Message(), Contains("Account linking failed due to an error.\nPlease try again."));
    Answer("yes");
    Auth().LogInAndLink(AuthMethod::EmailPassword, email, password);
    Outcome();
    EXPECT_THAT(Message(), IsSupersetOf({"Email account already in use", "I’ll use another email"}));
}

TEST_F(AuthChains, WhoWasSignedOutElsewhereIsToldUntilTheyHaveReadIt) {
    SignUp();
    // From here on the server refuses to renew the token, which is what ends the session.
    Switch({.identityError = "TOKEN_EXPIRED", .identityErrorOperation = "token"});
    Auth().RefreshAccessToken(false, true);
    EXPECT_THAT(Outcome(), Contains("SessionEnded"));
    // The message is not shown on the screen where the test begins; it waits for one of those
    // opened below.
    EXPECT_THAT(Message(), IsEmpty());
    for (const auto* screen : {&ui::Screens::Profile, &ui::Screens::MemoryPalaces}) {
        // Closing the popup this way does not count as reading it, so the message has to come back
        // on the next screen.
        Get<ui::IPopupController>()->CloseAll(true); // as on entering a palace
        Frames();
        Get<ui::IScreensController>()->Show(*screen, ui::Transition::NoAnimation);
        EXPECT_THAT(Message(), Contains("You have been signed out on this device."));
    }
    // Only the answer lets the sequence go on to the log-out.
    EXPECT_THAT(Answer("yes"), Contains("LogOutSuccess"));
}

TEST_F(AuthChains, WhoSignsInBeforeThatMessageIsReadStaysIn) {
    SignUp();
    Get<ui::IScreensController>()->Show(ui::Screens::Profile, ui::Transition::NoAnimation);
    Get<ui::IPopupController>()->Open(ui::Popups::Login); // the message waits for its end
    Switch({.identityError = "TOKEN_EXPIRED", .identityErrorOperation = "token"});
    Auth().RefreshAccessToken(false, true);
    EXPECT_THAT(Outcome(), Contains("SessionEnded"));
    Switch({});
    // Someone else signs in while the message for the old session is still waiting. Once the popup
    // is gone no log-out may follow, or the new user would pay for the end of the former session.
    SignUp("bob@example.org");
    Get<ui::IPopupController>()->Clear();
    EXPECT_THAT(Outcome(), IsEmpty());
}

TEST_F(AuthChains, VerificationIsSuggestedToWhoNeedsItAndGoingThereBreaksTheFlow) {
    LogIn(AuthMethod::GoogleSignIn);
    Run<SuggestEmailVerificationCommand>();
    // A Google user has no address to confirm by mail, so the command ends without an offer.
    EXPECT_THAT(Heard(), ElementsAre("done"));
    LogOut();

    SignUp();
    Run<SuggestEmailVerificationCommand>();
    EXPECT_THAT(Answer("Maybe Later"), Contains("done"));
    Run<SuggestEmailVerificationCommand>();
    // The run ends as "broke" and not as "done", so that a sequence does not go on over the
    // ConfirmEmail screen.
    EXPECT_THAT(Answer("Send Confirmation Email"), Contains("broke"));
    EXPECT_TRUE(Instance(ui::Screens::ConfirmEmail));
}

TEST_F(AuthChains, VerificationIsNotSuggestedToWhoHasGoneOnMeanwhile) {
    SignUp();
    auto& screens = *Get<ui::IScreensController>();
    auto& popups = *Get<ui::IPopupController>();
    // First the user only changes the screen. The second time a popup is open when the wait ends,
    // so that the decision is put off until it closes.
    for (const bool throughPopup : {false, true}) {
        screens.Show(ui::Screens::MicroLessons, ui::Transition::NoAnimation);
        Outcome();
        // With an answer ten minutes away, only the three seconds of patience can end the wait.
        // Forty frames of 0.1 seconds make four, enough to pass it.
        Switch({.slow = {"/identity"}, .delay = 10min});
        Run<SuggestEmailVerificationCommand>();
        if (throughPopup) {
            popups.Open(ui::Popups::Login);
            Frames(40, 0.1);
        }
        screens.Show(ui::Screens::LinkAccount, ui::Transition::NoAnimation);
        popups.CloseAll();
        Frames(40, 0.1);
        EXPECT_THAT(Message(), IsEmpty());
        EXPECT_THAT(Heard(), Contains("done"));
        Switch({});
    }
}

TEST_F(AuthChains, NobodyIsAskedToVerifyWhatTheyHaveJustVerified) {
    SignUp();
    Load();
    // The link is followed outside the app, so the user data still says unverified when the
    // command starts. Its own refresh finds the news, and thanks take the place of the offer.
    ASSERT_TRUE(server.FollowLink(server.Mails().last()));
    Run<SuggestEmailVerificationCommand>();
    EXPECT_THAT(Outcome(), Contains("done"));
    EXPECT_THAT(Message(), Contains("Thank you for verifying your email"));
}
}
}
