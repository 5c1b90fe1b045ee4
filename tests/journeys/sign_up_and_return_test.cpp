/*
 * Drives the app through signing up, guest use, the Google and Facebook buttons, a forgotten
 * password and logging out, against a server whose accounts and mails the tests read and whose
 * faults they switch on. A test sets the switches before the step that is to meet them, submits a
 * form, and lets Words() read the answer and close its popup, which leaves the form free for
 * another try. Profile() proves that signing in has worked, and is also a wait, since it reaches
 * the lessons list first. Quitting, letting a day pass and starting again shows what outlasts a
 * start.
 */
#include <QJsonObject>
#include "tests/support/journey.h"

namespace {
using namespace std::chrono_literals;
using backend::Mail;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;

// Words() demands this title of a popup. One with another title has to be read with Text()
// instead, as the refused Google address is.
const QString oops = "Oops!\nSomething went wrong";
const QString signInFailed = "Sign in failed due to an error.\nPlease try again.";
const QString signUpFailed = "Sign up failed due to an error.\nPlease try again.";
const QString invalid = "Invalid email or password";
// Goes to SetKeyboard() while a picture is taken; 0 puts the keyboard away again.
constexpr double keyboard = 900;

// Starting is left to the tests and not done in a set-up step, so that switches the first start
// must meet can be set before StartSignedOut().
class SignUpAndReturn : public Journey {
protected:
    void StartSignedOut() {
        Start();
        WaitFor("LoginScreen");
    }

    // The day passes while the app is closed, so what shows after the start is what was kept, not
    // what was still in memory.
    void ComeBackTomorrow() {
        Quit();
        Pass(24h);
        Start();
    }

    // Waits for the main screen, which only a user who is signed in gets to see.
    QStringList Profile() {
        ReachLessonsList();
        Press("Profile");
        // The kind of user is read off the button for linking: it is there for a guest and gone
        // for somebody with an account.
        return {Text("labelProfileName"), Sees("buttonLinkAccount") ? "Guest" : "Account"};
    }

    void LogOut() {
        // Works from the profile and from the settings. After a cancelled logout the settings are
        // still open and have no such button, so the step is left out.
        if (Sees("buttonSettings")) Press("buttonSettings");
        Press("buttonLogOut");
        Press("GenericPopup > Log out");
        WaitFor("LoginScreen");
    }

    // What the form says now: the message of a popup, which is closed, or the errors under its fields.
    QStringList Words() {
        // A popup gives one entry, its message. Without one, each field in sight gives an entry,
        // address first, and a field without an error gives an empty string. So {"", "Password
        // can't be empty"} faults the password alone, while an empty list means that neither a
        // popup nor a field is in sight.
        QStringList words;
        if (Sees("GenericPopup")) {
            EXPECT_EQ(Text("GenericPopup > title"), oops);
            words << Text("GenericPopup > message");
            Press("GenericPopup > yes");
            return words;
        }
        for (QString field : {"inputEmail", "inputPassword"})
            if (Sees(field)) words << Property(field, "error").toString();
        return words;
    }

    // The features go under one key of the patch; other parts of the configuration are not named
    // in it.
    void SwitchFeatures(const QJsonObject& features) { Switch({.configurationPatch = {{"f", features}}}); }

    // The keyboard is put away at the end, or the steps and pictures that follow would still have
    // it on.
    void PicturesWithKeyboard(const QString& name, const QString& field) {
        SetKeyboard(keyboard);
        Press(field);
        Pictures(name);
        SetKeyboard(0);
    }
};

TEST_F(SignUpAndReturn, ANewUserIsStillThereTomorrowAndGetsBackInAfterForgettingThePassword) {
    StartSignedOut();
    EXPECT_FALSE(Sees("back"));
    Pictures("login");
    Press("buttonSignUp");
    Pictures("sign-up");
    // The spaces around the address must be dropped: the name on the profile is "ada", and later
    // the address is typed without them and finds the same account.
    Submit("buttonSignUp", "  " + ada + " ", adasPassword);
    EXPECT_THAT(Profile(), ElementsAre("ada", "Account"));
    // An assertion that ends the test, because last() must not be called on an empty list.
    ASSERT_EQ(server.Mails().size(), 1);
    EXPECT_EQ(server.Mails().last().kind, Mail::Kind::Verification);

    ComeBackTomorrow();
    EXPECT_THAT(Profile(), ElementsAre("ada", "Account"));
    Press("buttonSettings");
    Press("buttonLogOut");
    // Cancelling must leave the user signed in with the settings open, which is where LogOut()
    // then goes on.
    Press("GenericPopup > Cancel");
    LogOut();
    EXPECT_FALSE(Sees("back"));

    Press("buttonSignIn");
    Pictures("sign-in");
    // A wrong password is reported under both fields with the same words, so the form does not
    // tell which of the two was wrong.
    Submit("buttonLogIn", ada, "difference");
    EXPECT_THAT(Words(), ElementsAre(invalid, invalid));
    EXPECT_TRUE(Property("inputPassword", "selected").toBool()) << "or the next try would stand in the address, in plain letters";
    Pictures("sign-in-wrong");
    PicturesWithKeyboard("sign-in-keyboard", "inputPassword");

    Press("buttonForgotPassword");
    Pictures("forgot-password");
    Press("buttonRecoverPassword"); // for the address that the form before has been told
    WaitFor("ForgotPasswordCompleteScreen");
    Pictures("forgot-password-complete");
    ASSERT_EQ(server.Mails().last().kind, Mail::Kind::PasswordReset);
    // The new password has a space at each end and is typed below in the same way: unlike the
    // address, it must not be trimmed.
    ASSERT_TRUE(server.FollowLink(server.Mails().last(), " a new one "));

    Press("buttonSignIn");
    // The button before this one has the same name but stands on another screen, so this one is
    // named together with its screen.
    Press("LoginScreen > buttonSignIn");
    // No address is typed here. The form must have kept it, and Return must lead on to the
    // password; Return there sends the form.
    Press("inputEmail");
    Key(Qt::Key_Return);
    EXPECT_TRUE(Property("inputPassword", "selected").toBool());
    Type("inputPassword", " a new one ");
    Key(Qt::Key_Return);
    Press("GREAT"); // a link from the mailbox has proved the address
    EXPECT_THAT(Profile(), ElementsAre("ada", "Account"));
    EXPECT_EQ(server.Accounts().size(), 1);
    // The two are the verification from signing up and the reset.
    EXPECT_EQ(server.Mails().size(), 2); // one who returns is not asked to verify again
}

// LogOut() is not used at the end because the warning about losing the account has to be read
// between its steps. The last start shows that nothing of the guest is left to sign in with.
TEST_F(SignUpAndReturn, AGuestStaysUntilLoggingOutWhichDeletesTheAccount) {
    StartSignedOut();
    Press("buttonSignInGuest");
    EXPECT_THAT(Profile(), ElementsAre("Guest", "Guest"));
    ComeBackTomorrow();
    EXPECT_THAT(Profile(), ElementsAre("Guest", "Guest"));
    EXPECT_EQ(server.Accounts().size(), 1);

    Press("buttonSettings");
    Press("buttonLogOut");
    EXPECT_TRUE(Sees("You will be unable to access this Guest account again."));
    Press("GenericPopup > Log out");
    WaitFor("LoginScreen");
    EXPECT_THAT(server.Accounts(), IsEmpty());
    ComeBackTomorrow();
    WaitFor("LoginScreen");
}

TEST_F(SignUpAndReturn, GoogleAndFacebookCanCancelFailAndAccept) {
    struct Provider {
        QString button, method;
        QStringList afterFailure;
    };
    StartSignedOut();
    // Facebook does not tell a failure from a cancel.
    for (const auto& [button, method, afterFailure] :
         {Provider{"buttonSignInGoogle", "Google SignIn", {signInFailed}}, Provider{"buttonSignInFacebook", "Facebook", {}}}) {
        SCOPED_TRACE(method.toStdString());
        Press(button);
        Press("buttonCancel");
        // Empty means two things here: no popup has come up, and the app is back on a screen
        // without the fields of a form.
        EXPECT_THAT(Words(), IsEmpty());
        Press(button);
        Back();
        EXPECT_THAT(Words(), IsEmpty());
        Press(button);
        Press("buttonFail");
        // Reading the words also closes the popup of the Google failure, which would otherwise lie
        // over the button pressed next.
        EXPECT_EQ(Words(), afterFailure);

        Press(button);
        Type("inputName", "Grace Hopper");
        Pictures("provider-panel");
        PicturesWithKeyboard("provider-panel-keyboard", "inputEmail");
        Press("buttonAccept");
        EXPECT_THAT(Profile(), ElementsAre("Grace Hopper", "Account"));
        ComeBackTomorrow();
        EXPECT_THAT(Profile(), ElementsAre("Grace Hopper", "Account"));
        // The next provider needs the login screen. Unlike a guest's, this account outlives the
        // logout, which is why two are counted after the loop.
        LogOut();
    }
    EXPECT_EQ(server.Accounts().size(), 2);
}

TEST_F(SignUpAndReturn, WithoutANetworkAReturningUserIsAskedToTryAgainAndNeverToLogIn) {
    StartSignedOut();
    SignUp();
    // Called for its wait: the sign-up has to be through before the network goes.
    Profile();
    Switch({.offline = {"/"}});
    ComeBackTomorrow();
    WaitFor("No internet connection");
    Press("Try Again");
    // The second try is still offline and must end in the same popup, not in the login screen.
    WaitFor("No internet connection");
    EXPECT_FALSE(Sees("LoginScreen"));
    Switch({});
    Press("Try Again");
    EXPECT_THAT(Profile(), Contains("ada"));
}

TEST_F(SignUpAndReturn, AnAddressVerifiedMeanwhileIsThankedForOnce) {
    StartSignedOut();
    SignUp();
    Profile();
    ASSERT_TRUE(server.FollowLink(server.Mails().at(0)));
    ComeBackTomorrow();
    WaitFor("Thank you for verifying your email");
    Press("GREAT");
    ComeBackTomorrow();
    // Reaching the profile gives a second thank-you the time to show up before its absence is
    // checked.
    Profile();
    EXPECT_FALSE(Sees("GenericPopup"));
}

// Both forms get the same input and differ in one point: a short password is weak when signing up
// but is accepted for sending when signing in. Blanks alone count as an empty address.
TEST_F(SignUpAndReturn, WhatIsWrongWithAFormIsSaidBeforeAnythingIsSent) {
    const QString noEmail = "Email can't be empty", noPassword = "Password can't be empty", weak = "Password is too weak";
    struct Case {
        QString email, password;
        QStringList signIn, signUp;
    };
    const Case cases[] = {
        {"  ", "", {noEmail, noPassword}, {noEmail, noPassword}},
        {"ada@", "short", {"Invalid email", ""}, {"Invalid email", weak}},
        {"ada@", "пароль", {"Invalid email", ""}, {"Invalid email", weak}}, // a reset mail may have set it
        {"ada@", adasPassword, {"Invalid email", ""}, {"Invalid email", ""}},
        {ada, "", {"", noPassword}, {"", noPassword}},
    };
    StartSignedOut();
    // By the table of the next test this code gives a popup when signing in and "Invalid email or
    // password" under both fields when signing up. Neither is among the words expected here, so a
    // request that slipped out would show.
    Switch({.identityError = "USER_DISABLED"}); // so that a request would end in other words
    Press("buttonSignUp");
    for (const Case& c : cases) {
        Submit("buttonSignUp", c.email, c.password);
        EXPECT_EQ(Words(), c.signUp);
    }
    Press("buttonSignIn");
    for (const Case& c : cases) {
        Submit("buttonLogIn", c.email, c.password);
        EXPECT_EQ(Words(), c.signIn);
    }
    Press("buttonForgotPassword");
    // Empties the field, which may still hold the address of the last case above. This form has no
    // password, so one word is expected.
    Type("inputEmail", "");
    Press("buttonRecoverPassword");
    EXPECT_THAT(Words(), ElementsAre(noEmail));
    PicturesWithKeyboard("forgot-password-keyboard", "inputEmail");
}

TEST_F(SignUpAndReturn, EveryCodeOfTheIdentityServiceEndsInItsWords) {
    const QStringList onFields{invalid, invalid}, failed{signInFailed}, taken{"An account with this email already exists", ""};
    // The empty list stands for the screen that says a mail is on its way. An unknown address ends
    // there too, so the form does not reveal who has an account.
    const QStringList notSent{"Sending the link failed due to an error.\nPlease try again."}, mailOnItsWay;
    struct Case {
        QString code; // none: no network
        QStringList signIn, signUp, reset;
    };
    // The weak password comes with a text behind its code and must still be recognised: an unknown
    // code such as SOMETHING_NEW ends in the popup, like a missing network, and not on the fields.
    const Case cases[] = {
        {"INVALID_PASSWORD", onFields, onFields, notSent},
        {"INVALID_LOGIN_CREDENTIALS", onFields, onFields, notSent},
        {"MISSING_EMAIL", onFields, onFields, notSent},
        {"EMAIL_NOT_FOUND", onFields, onFields, mailOnItsWay},
        {"USER_NOT_FOUND", onFields, onFields, mailOnItsWay},
        {"EMAIL_EXISTS", failed, taken, notSent},
        {"WEAK_PASSWORD : Password should be at least 6 characters", failed, onFields, notSent},
        {"INVALID_EMAIL", failed, onFields, notSent},
        {"USER_DISABLED", failed, onFields, notSent},
        {"TOO_MANY_ATTEMPTS_TRY_LATER", failed, {signUpFailed}, notSent},
        {"INVALID_IDP_RESPONSE", failed, onFields, notSent},
        {"FEDERATED_USER_ID_ALREADY_LINKED", failed, onFields, notSent},
        {"INVALID_ID_TOKEN", failed, onFields, notSent},
        {"INVALID_REFRESH_TOKEN", failed, onFields, notSent},
        {"TOKEN_EXPIRED", failed, onFields, notSent},
        {"CREDENTIAL_TOO_OLD_LOGIN_AGAIN", failed, onFields, notSent},
        {"SOMETHING_NEW", failed, {signUpFailed}, notSent},
        {"", failed, {signUpFailed}, notSent},
    };
    // The pointer to a member picks the column of the table. The form must be filled in beforehand
    // and must be open again after hear(), because the loop does nothing but press the button for
    // the next code.
    auto forEachCode = [&](const QString& button, QStringList Case::*words, const std::function<QStringList()>& hear) {
        for (const Case& c : cases) {
            Switch(c.code.isEmpty() ? backend::Switches{.offline = {"/"}} : backend::Switches{.identityError = c.code});
            Press(button);
            EXPECT_EQ(hear(), c.*words) << button.toStdString() << ' ' << c.code.toStdString();
        }
    };
    StartSignedOut();
    // Signing up offline fails but leaves the form filled in, ready for the loop.
    Switch({.offline = {"/"}});
    SignUp();
    EXPECT_THAT(Words(), ElementsAre(signUpFailed));
    forEachCode("buttonSignUp", &Case::signUp, [&] { return Words(); });

    Press("buttonSignIn");
    Type("inputEmail", ada);
    Type("inputPassword", adasPassword);
    forEachCode("buttonLogIn", &Case::signIn, [&] { return Words(); });

    auto openResetForm = [&] {
        Press("buttonForgotPassword");
        Type("inputEmail", ada);
    };
    openResetForm();
    forEachCode("buttonRecoverPassword", &Case::reset, [&] {
        // After a success the form is gone, so the way back to it is walked before the next code.
        // The empty list returned then is what the table expects.
        if (!Sees("ForgotPasswordCompleteScreen")) return Words();
        EXPECT_FALSE(Sees("GenericPopup"));
        Press("buttonSignIn");
        Press("LoginScreen > buttonSignIn");
        openResetForm();
        return mailOnItsWay;
    });
}

TEST_F(SignUpAndReturn, AnAddressThatHasAnAccountIsRefusedOnEveryOtherWayIn) {
    const QString longAddress = "augusta.ada.king.countess.of.lovelace.and.friend@analytical-engines.example.org";
    StartSignedOut();
    SignUp(longAddress);
    Profile();
    Pictures("profile-longest");
    LogOut();
    Press("buttonSignUp");
    // Another password than the account's, so the refusal rests on the address alone. The error
    // stands under the address and the password gets none.
    Submit("buttonSignUp", longAddress, "difference");
    EXPECT_THAT(Words(), ElementsAre("An account with this email already exists", ""));
    PicturesWithKeyboard("sign-up-keyboard", "inputEmail");

    Press("buttonSignInGoogle");
    // The sign-up form has a field of the same name, hence the panel in front.
    Type("ProviderPanel > inputEmail", longAddress);
    Press("buttonAccept");
    Pictures("sign-up-failure");
    EXPECT_EQ(Text("GenericPopup > title"), "You sign in another way");
}

TEST_F(SignUpAndReturn, BackLeadsToTheFormBeforeButNotWhileARequestRunsOrAPopupIsOpen) {
    StartSignedOut();
    Back();
    Press("buttonTerms");
    EXPECT_THAT(OpenedUrls(), ElementsAre("https://quorvia.example/terms"));
    Press("buttonSignIn");
    Press("buttonForgotPassword");
    Back();
    EXPECT_TRUE(Sees("SignInScreen"));

    // The long delay keeps the request running while the button is looked at and Escape is sent.
    Switch({.slow = {"/identity"}, .delay = 10min, .identityError = "USER_DISABLED"});
    Type("inputEmail", ada);
    Type("inputPassword", adasPassword);
    Tap("buttonLogIn");
    EXPECT_TRUE(Property("buttonLogIn", "loading").toBool());
    Ask("key", {}, int(Qt::Key_Escape));
    Pictures("sign-in-loading");
    // Fields left out here fall back to their defaults, which ends the delay; the error is
    // therefore named again.
    Switch({.identityError = "USER_DISABLED"});
    WaitFor(signInFailed);
    // This step back closes the popup and nothing more: the form is still there, and its button no
    // longer shows a request running.
    Back();
    EXPECT_FALSE(Sees("GenericPopup"));
    EXPECT_FALSE(Property("SignInScreen > buttonLogIn", "loading").toBool());

    Press("back");
    EXPECT_TRUE(Sees("LoginScreen"));
    EXPECT_FALSE(Sees("back"));
}

TEST_F(SignUpAndReturn, TheConfigurationDecidesOnFacebookGuestsAndTheNotice) {
    // Set before the start, so that the first configuration the app loads already has them.
    SwitchFeatures({{"af", false}, {"ge", false}, {"x", true}, {"r", true}, {"k", "We have moved"}, {"w", "Please sign in again."}});
    StartSignedOut();
    EXPECT_TRUE(Sees("buttonSignInGoogle"));
    for (QString hidden : {"buttonSignInApple", "buttonSignInFacebook", "buttonSignInGuest"}) EXPECT_FALSE(Sees(hidden));

    Press("buttonSignIn");
    // Both texts share one popup, in whatever order. Coming to the form a second time must not
    // bring it back.
    EXPECT_THAT(Texts("GenericPopup"), IsSupersetOf({"We have moved", "Please sign in again."}));
    Press("GenericPopup > yes");
    EXPECT_FALSE(Sees("buttonSignInFacebook"));
    Back();
    Press("buttonSignIn");
    EXPECT_FALSE(Sees("GenericPopup"));
}
}
