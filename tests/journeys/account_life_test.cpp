/*
 * Plays journeys of an account through the app's screens against a test server: linking a guest,
 * changing name and address, deleting, asking for help, rating, and editing the peg lists. The
 * tests press buttons by text or name, read labels and properties, and look at the server for what
 * has arrived there. Switch sets the server's troubles and replaces those set before, so
 * Switch({}) ends them. Restart shows what outlives a run of the app.
 */
#include <QJsonObject>
#include "tests/support/journey_accounts.h"

namespace account_life {
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr double keyboard = 900;

class AccountLife : public AccountJourney {
protected:
    // Starts the app itself, so a test calls this first and does not call Start as well.
    void OpenProfileAsGuest() {
        Start();
        SetFrameRate(20);
        Press("Play as a guest");
        OpenProfile();
    }

    void OpenProfile() {
        ReachLessonsList();
        Press("Profile");
    }

    void OpenLinkForm() {
        OpenProfileAsGuest();
        Press("buttonLinkAccount");
        Press("buttonSignInEmail");
    }

    void OpenSettingsAsAda() {
        Start();
        SetFrameRate(20);
        SignUp(ada);
        OpenProfile();
        Press("buttonSettings");
    }

    void SaveField(const QString& field, const QString& text) {
        Type(field, text);
        Press("buttonSave");
    }

    // Empty when the field shows no error, which the tests check too.
    QString ErrorOf(const QString& field) { return Property(field, "error").toString(); }
    QString Value(const QString& row) { return Property(row, "value").toString(); }
};

// One account goes through the whole test. Its id and score are noted while it is a guest's and
// compared after the link, the new address and a fresh login, so a step that quietly made a second
// account would show.
TEST_F(AccountLife, AGuestLinksVerifiesChangesAndDeletesTheAccount) {
    Switch({.configurationPatch = {{"f", QJsonObject{{"al", false}}}}}); // invited after a lesson, too
    OpenProfileAsGuest();
    EXPECT_EQ(Text("labelStatisticAnswersAccuracy"), "0");
    Pictures("profile-guest");
    Press("Lessons");
    OpenLesson("Starting test");
    PlayUpTo(3);
    // Leaves the lesson in the middle, so that there is something to resume.
    for (const auto* button : {"menu", "Exit lesson", "Exit"}) Press(button);
    ReachLessonsList();
    PressLesson("Starting test");
    Press("resumeButton");
    WaitFor("header > steps");
    PlayToTheEnd();
    Press("Go to lessons");
    WaitFor("LoginPopup");
    ReachLessonsList();
    Press("Profile");
    EXPECT_TRUE(Text("labelStatisticProgressLessons").startsWith("1 / "));
    EXPECT_EQ(Text("labelStatisticAnswersAccuracy"), "100%");
    const QString id = Text("labelProfileID"), score = Text("labelStatisticTotalScore");

    Restart();
    WaitFor("LoginPopup");
    Pictures("login-popup");
    Press("buttonSignInEmail");
    Pictures("link-account");
    Submit("buttonLinkToEmail", ada);
    EXPECT_EQ(Message(), "You are good to go!");
    Press("Send Confirmation Email");
    // The last digit is left open: 00:50 to 00:59 match, so a few seconds gone by do no harm.
    EXPECT_THAT(Text("buttonResendEmail").toStdString(), HasSubstr("Email in 00:5"));
    Pictures("confirm-email");
    ASSERT_EQ(server.Mails().size(), 1) << "the link has just sent one";
    ASSERT_TRUE(server.FollowLink(server.Mails().last()));
    // The link is followed on the server, so the app is given time to notice it by itself.
    Pass(5s);
    EXPECT_EQ(Message(), "Thank you for verifying your email");
    EXPECT_FALSE(Sees("ConfirmEmailScreen"));

    Press("Profile");
    Press("buttonSettings");
    Pictures("settings");
    Press("buttonChangeName");
    Pictures("change-name");
    // The spaces at both ends have to go: the name is "Ada King" from here on.
    SaveField("inputFieldName", "  Ada King ");
    EXPECT_TRUE(Sees("Ada King sounds nice!"));
    Press("Go back");
    EXPECT_EQ(Value("buttonChangeName"), "Ada King");

    Restart();
    OpenProfile();
    EXPECT_EQ(Text("labelProfileName"), "Ada King");
    EXPECT_FALSE(Sees("buttonLinkAccount"));
    Pictures("profile");
    Press("buttonSettings");
    Press("buttonChangeEmail");
    SaveField("inputFieldEmail", "king@example.org");
    Pictures("change-email-password");
    Type("inputFieldPassword", adasPassword);
    // Sends the form by the Return key, so that this way is tried as well as the button.
    Key(Qt::Key_Return);
    Press("Go to Login");
    SignIn("king@example.org");
    OpenProfile();
    EXPECT_EQ(Text("labelProfileID"), id);
    EXPECT_EQ(Text("labelStatisticTotalScore"), score);
    EXPECT_TRUE(server.Accounts().at(0).document.contains("devices"));

    Press("buttonSettings");
    Press("buttonDeleteAccount");
    Pictures("delete-account");
    // Backs out once, which must leave the account as it is for the second try.
    Back();
    Press("buttonDeleteAccount");
    Press("buttonDelete");
    Press("Log Out");
    WaitFor("LoginScreen");
    EXPECT_THAT(server.Accounts(), IsEmpty());
}

TEST_F(AccountLife, AProviderIsLinkedInThePopupAndItsAddressOfferedOnce) {
    Start();
    Press("Play as a guest");
    Press("LoginPopup > buttonSignInGoogle");
    // A failed provider must leave the popup usable: its button stops loading, and another
    // provider can be pressed.
    Press("buttonFail");
    EXPECT_EQ(Message(), "Oops!\nSomething went wrong");
    EXPECT_FALSE(Property("buttonSignInGoogle", "loading").toBool());
    Press("buttonSignInFacebook");
    Press("buttonAccept");
    EXPECT_EQ(Message(), "You are good to go!");
    Press("Maybe Later");
    // The offer is made once: after Maybe Later neither popup is there.
    EXPECT_FALSE(Sees("GenericPopup"));
    EXPECT_FALSE(Sees("LoginPopup"));
}

TEST_F(AccountLife, ALinkThatTheServiceTookIsASuccessWhateverFailsAfterIt) {
    // In turn, the lookup fails, the reply to the sign-up is lost though the server has acted on
    // it, and the request to /user/login fails.
    const backend::Switches troubles[] = {{.identityError = "INTERNAL", .identityErrorOperation = "lookup"},
                                          {.lostReplies = {"/identity/v1/accounts:signUp"}},
                                          {.failing = {"/user/login"}}};
    Start();
    SetFrameRate(20);
    for (int round = 0; const auto& trouble : troubles) {
        SCOPED_TRACE(++round);
        // Each round has an address of its own, as the accounts of earlier rounds stay on the
        // server.
        const QString email = QString("ada%1@example.org").arg(round);
        Press("Play as a guest");
        OpenProfile();
        Press("buttonLinkAccount");
        Press("buttonLogIn");
        Switch(trouble);
        Submit("buttonLinkToEmail", email);
        // Just the failing /user/login asks for another try. The first press meets the same
        // trouble again; the second comes after it has ended and gets through.
        if (!trouble.failing.isEmpty()) Press("Try Again");
        Switch({});
        if (!trouble.failing.isEmpty()) Press("Try Again");
        EXPECT_EQ(Message(), "You are good to go!");
        Press("Maybe Later");
        EXPECT_EQ(Text("labelProfileName"), email.section('@', 0, 0));
        LogOut();
        // One account per round: the link was not made twice, and the log out did not delete it.
        EXPECT_EQ(server.Accounts().size(), round);
    }
}

TEST_F(AccountLife, ALinkOfWhichNothingWasHeardIsFoundBeforeALogOutAndAtTheNextStart) {
    // Ends back on the profile, with the app not knowing what became of the link. With a lost
    // reply the server has made it; offline, the request did not get there.
    const auto linkUnheard = [this](const QString& email, const backend::Switches& trouble) {
        Press("Play as a guest");
        OpenProfile();
        Press("buttonLinkAccount");
        Press("buttonSignInEmail");
        Switch(trouble);
        Submit("buttonLinkToEmail", email);
        EXPECT_EQ(Message(), "Oops!\nSomething went wrong");
        Back();
    };
    Start();
    SetFrameRate(20);
    linkUnheard(ada, {.lostReplies = {"/identity"}});
    // The replies are still being lost, so the app cannot find out about the link, and the log out
    // has to be refused.
    AskToLogOut();
    EXPECT_EQ(Message(), "Oops!\nSomething went wrong") << "nobody can say whose account it is";
    Switch({});
    Back();
    // Now the app can ask, so the log out goes through and the linked account stays on the server.
    LogOut();
    ASSERT_EQ(server.Accounts().size(), 1);
    EXPECT_EQ(server.Accounts().at(0).email, ada);

    linkUnheard("never@example.org", {.offline = {"/identity"}});
    Switch({});
    LogOut();
    EXPECT_EQ(server.Accounts().size(), 1) << "this one was still a guest";

    // The same loss again, but settled by a restart instead of a log out.
    linkUnheard("king@example.org", {.lostReplies = {"/identity"}});
    Switch({});
    Restart();
    OpenProfile();
    EXPECT_FALSE(Sees("buttonLinkAccount"));
    EXPECT_EQ(Text("labelProfileName"), "king");
}

TEST_F(AccountLife, TheLinkFormAndTheConfirmationSayWhatWentWrong) {
    OpenLinkForm();
    // The address is left empty, so that both fields show their error at one press.
    Type("inputPassword", "short");
    Press("buttonLinkToEmail");
    EXPECT_EQ(ErrorOf("inputEmail"), "Email can't be empty");
    EXPECT_EQ(ErrorOf("inputPassword"), "Password is too weak");
    Switch({.offline = {"/"}});
    Submit("buttonLinkToEmail", ada);
    EXPECT_EQ(Message(), "Oops!\nSomething went wrong");

    // Limited to sendOobCode, so the link itself succeeds and just the mail is refused. The form
    // still holds what was typed while offline.
    Switch({.identityError = "TOO_MANY_ATTEMPTS_TRY_LATER", .identityErrorOperation = "sendOobCode"});
    Press("buttonLinkToEmail");
    Press("GREAT");
    Press("Send Confirmation Email");
    EXPECT_EQ(Text("textError"), "Too Many Requests");
    EXPECT_EQ(Text("buttonResendEmail"), "Resend Confirmation Email");
    Switch({});
    Press("buttonResendEmail");
    // The refused attempt sent nothing, so this is the first mail.
    EXPECT_EQ(server.Mails().size(), 1);
    EXPECT_FALSE(Property("buttonResendEmail", "interactable").toBool());
    Switch({.offline = {"/identity"}});
    // Outlasts the minute's wait while the service is offline. The check of the address fails, and
    // the button has to come back all the same.
    Pass(61s);
    WaitFor("Failed to check email verification.");
    EXPECT_TRUE(Property("buttonResendEmail", "interactable").toBool());
    Back();
    EXPECT_TRUE(Sees("buttonSettings"));
    EXPECT_FALSE(Sees("ConfirmEmailScreen"));
}

TEST_F(AccountLife, TheFormsOfTheSettingsSayWhatIsWrongAndKeepWhatWasTyped) {
    OpenSettingsAsAda();
    Press("buttonChangeName");
    // Nothing has been changed yet, so there is nothing to save.
    EXPECT_FALSE(Property("buttonSave", "interactable").toBool());
    for (auto [name, error] : {std::pair("  ", "Empty value not allowed"), {"Ann--Lee", "Invalid name"}}) {
        SaveField("inputFieldName", name);
        EXPECT_EQ(ErrorOf("inputFieldName"), error);
    }
    // Stays on until the password step, which shows that the address form goes on to the password
    // without an answer from /identity.
    Switch({.failing = {"/identity"}});
    SaveField("inputFieldName", "Ann");
    EXPECT_EQ(Message(), "Oops!\nSomething went wrong");
    EXPECT_EQ(Property("inputFieldName", "text"), "Ann");
    Press("buttonCancel");
    EXPECT_EQ(Value("buttonChangeName"), "ada");

    Press("buttonChangeEmail");
    for (auto [email, error] : {std::pair("", "Enter an email"), {"ada@example", "Invalid email format"}}) {
        SaveField("inputFieldEmail", email);
        EXPECT_EQ(ErrorOf("inputFieldEmail"), error);
    }
    SetKeyboard(keyboard);
    Pictures("change-email-keyboard");
    SetKeyboard(0);
    SaveField("inputFieldEmail", "king@example.org");
    Switch({});
    for (auto [typed, error] : {std::pair("", "Password cannot be empty"), {"difference", "Wrong password"}}) {
        SaveField("inputFieldPassword", typed);
        EXPECT_EQ(ErrorOf("inputFieldPassword"), error);
    }
    Switch({.offline = {"/identity"}});
    SaveField("inputFieldPassword", adasPassword);
    EXPECT_EQ(Message(), "Oops!\nSomething went wrong");
    // A lost connection must not be put down to the password.
    EXPECT_EQ(ErrorOf("inputFieldPassword"), "");
    Type("inputFieldPassword", adasPassword);
    for (auto [code, title] : {std::pair("EMAIL_EXISTS", "This email is already in use"),
                               {"CREDENTIAL_TOO_OLD_LOGIN_AGAIN", "Additional Action Needed"},
                               {"INTERNAL", "Something went wrong"}}) {
        // Cancelling the popup leaves the password in its field, so the next round can save
        // without typing it again.
        Switch({.identityError = code, .identityErrorOperation = "update"});
        Press("buttonSave");
        EXPECT_EQ(Text("GenericPopup > title"), title);
        Press("GenericPopup > Cancel");
    }
    EXPECT_EQ(Value("buttonChangeEmail"), ada);

    Press("buttonChangePassword");
    Pictures("change-password");
    Press("buttonSave");
    // The new password is set through the link in the last mail, and the app then leads to a fresh
    // login.
    ASSERT_TRUE(server.FollowLink(server.Mails().last(), "another one"));
    Press("ForgotPasswordCompleteScreen > buttonSignIn");
    WaitFor("LoginScreen");
}

TEST_F(AccountLife, AGuestsSettingsAndARequestForHelp) {
    OpenProfileAsGuest();
    const QString id = Text("labelProfileID");
    QStringList answers;
    // The taps count from 0, so answers[29] is the thirtieth, with which the texts begin again at
    // "Copied!".
    for (int tap = 0; tap < 30; ++tap) {
        Tap("buttonID");
        answers << Text("labelProfileID");
    }
    EXPECT_THAT((QStringList{answers[0], answers[15], answers[28], answers[29]}),
                ElementsAre("Copied!", "Ultra copy!", "(PLEEEEASE STOOOOP)", "Copied!"));
    // Long enough for the answer to give way to the id.
    Pass(6s);
    EXPECT_EQ(Text("labelProfileID"), id);

    Press("buttonSettings");
    for (QString hidden : {"buttonChangeEmail", "buttonChangePassword", "buttonDevelopersMenu"}) EXPECT_FALSE(Sees(hidden));
    for (QString word : {"light", "dark", "auto"}) {
        Press("buttonTheme");
        EXPECT_EQ(Value("buttonTheme"), word);
    }
    Press("buttonPrivacyPolicy");
    Press("buttonAbout");
    Pictures("about");
    Press("buttonQuorvia");
    EXPECT_THAT(OpenedUrls(), ElementsAre("https://quorvia.example/privacy", "https://quorvia.example"));
    Back();

    Press("buttonSupport");
    // Holds markup on purpose: the request is written as HTML, so these characters have to arrive
    // escaped, as the last check shows.
    Type("inputComment", "1 < 2 & <b>more</b>");
    EXPECT_FALSE(Property("buttonSave", "interactable").toBool());
    // One press shows both faults, the missing option and the address without a domain.
    SaveField("inputEmail", "ada@");
    EXPECT_TRUE(Sees("Select at least one option"));
    EXPECT_EQ(ErrorOf("inputEmail"), "Please enter a valid email address");
    Pictures("support");
    Press("A bug");
    Press("Palaces");
    Switch({.failing = {"/support"}});
    SaveField("inputEmail", ada);
    EXPECT_EQ(Message(), "Something went wrong");
    Switch({});
    // Pressed without typing, so the form must have kept its contents through the failure.
    Press("buttonSave");
    EXPECT_EQ(Message(), "Thanks for caring about the product");
    EXPECT_TRUE(Sees("buttonSupport"));
    // Palaces stands first though A bug was pressed first, so the tags do not follow the order of
    // the taps. The id at the end is left open.
    EXPECT_THAT(server.SupportRequests().at(0).text.toStdString(),
                testing::StartsWith("Support Request<br/><br/>User: Guest<br/>Email: ada@example.org<br/><br/>Tags: Palaces, A bug<br/>"
                                    "<br/>Message:<br/>1 &lt; 2 &amp; &lt;b&gt;more&lt;/b&gt;<br/><br/>--<br/>UID: "));
}

TEST_F(AccountLife, AReviewIsRewardedOnceEvenWhenTheAppIsClosedBeforeThat) {
    OpenProfileAsGuest();
    const int loci = Text("labelStatisticProgressLoci").toInt();
    Press("rateAppButton");
    Press("ReviewPanel > buttonFail");
    EXPECT_TRUE(Sees("rateAppButton"));

    Switch({.configurationPatch = {{"r", QJsonObject{{"a", true}, {"s", 0}, {"o", 600}}}}});
    Restart();
    WaitFor("RateAppPopup");
    Pictures("rate-app");
    Press("rateAppButton");
    Pictures("review-panel");
    // The app is restarted before the reward has shown, so it has to come at the next start.
    Press("buttonFinish");
    WaitFor("LoginPopup");

    Restart();
    WaitFor("You’ve received 10 Loci Coins");
    Pictures("rate-app-reward");
    EXPECT_FALSE(Sees("LoginPopup"));
    Back();
    Restart();
    OpenProfile();
    // Ten more than at the beginning, even after another restart: the reward was not given twice.
    EXPECT_EQ(Text("labelStatisticProgressLoci").toInt(), loci + 10);
    EXPECT_FALSE(Sees("rateAppButton"));
}

class PegLists : public AccountLife {
protected:
    void Open() { Press("buttonGotoNumbersCheatsheet"); }

    // Leaves the edit open, since the tests end it in different ways.
    void Edit(const QString& word, const QString& own) {
        Hold(word);
        FingerUp();
        Type("inputField", own);
    }

    void Replace(const QString& word, const QString& own) {
        Edit(word, own);
        Key(Qt::Key_Return);
    }

    double Position() { return Property("scroller", "scrollPosition").toDouble(); }
    // Looks at the first account, so it suits a test with one user. A guest's list lies on the
    // server too.
    QString Stored() { return server.Accounts().at(0).document.value("peg_list"); }
};

TEST_F(PegLists, OwnWordsGoToTheirListHoweverTheEditEndsAndAreThereAfterARestart) {
    OpenProfileAsGuest();
    Open();
    EXPECT_FALSE(Sees("resetButton"));
    Press("seed");
    EXPECT_FALSE(Sees("inputField")) << "a tap is no hold";
    Edit("seed", "soda");
    // A press on another word ends the edit. Below, a change of list, the back button and Return
    // do so too, and the word has to be kept.
    Press("sofa");
    EXPECT_FALSE(Sees("inputField"));
    Pictures("peg-list");
    Edit("swan", "sun");
    Press("selectItem000");
    EXPECT_FALSE(Sees("sun"));
    EXPECT_FALSE(Sees("resetButton"));
    Edit("sesame", "seesaw ham     ");
    // Of the five spaces at the end two are left.
    EXPECT_EQ(Property("inputField", "text"), "seesaw ham  ");
    Type("inputField", "season");
    Press("back");
    EXPECT_THAT(Stored().toStdString(), HasSubstr("season"));

    Restart();
    OpenProfile();
    Open();
    // A blank word brings the standard one back. The reset button goes too, though the other list
    // still has own words, so it speaks for the list on the screen.
    Replace("season", " ");
    EXPECT_TRUE(Sees("sesame"));
    EXPECT_FALSE(Sees("resetButton"));
    Press("selectItem00");
    EXPECT_TRUE(Sees("soda") && Sees("sun"));
    Press("resetButton");
    Press("GenericPopup > Reset");
    EXPECT_TRUE(Sees("seed") && Sees("swan"));
}

TEST_F(PegLists, ARefusedWordIsEditedAgainInItsOwnListOnly) {
    OpenProfileAsGuest();
    Open();
    Press("selectItem000");
    Press("selectItem00");
    // Sixty characters are the limit: 61 are refused here, and 60 pass at the end.
    Replace("sumo", QString(61, 'x'));
    EXPECT_EQ(Message(), "Validation fail");
    EXPECT_EQ(Property("inputField", "text"), "sumo");
    EXPECT_TRUE(Property("inputField", "selected").toBool());
    Press("cancelButton");
    EXPECT_EQ(Property("inputField", "text"), "");
    Type("inputField", QString(61, 'x'));
    // The change of list ends the edit, so the refused word must not leave a field open in the new
    // list.
    Press("selectItem000");
    EXPECT_EQ(Message(), "Validation fail");
    EXPECT_FALSE(Sees("inputField"));
    Press("selectItem00");
    // The row still reads sumo, so the refused word was not stored.
    Replace("sumo", QString(60, 'x'));
    EXPECT_TRUE(Sees(QString(60, 'x')));
}

TEST_F(PegLists, ScrollingEditsNothingEndsAnEditAndIsRemembered) {
    OpenProfileAsGuest();
    Open();
    SetFrameRate(120);
    FingerDown("soap");
    FingerBy({0, -300});
    // Forty frames at 120 a second are a third of a second with the finger down but moved, which
    // must count as scrolling and not as a hold.
    Frames(40);
    FingerUp();
    EXPECT_FALSE(Sees("inputField"));
    SetFrameRate(20);
    Edit("sushi", "sash");
    for (int swipe = 0; swipe < 3; ++swipe) Drag("scroller", {0, -800});
    Pass(3s); // until the last one has run out
    Settle();
    EXPECT_FALSE(Sees("inputField"));
    EXPECT_FALSE(Sees("sash")) << "its row shows another number now";
    // Noted for the comparison after the list has been changed and the screen left and opened
    // twice.
    const double position = Position();

    Press("selectItem000");
    Back();
    Open(); // and leaves without a look at the hundred list
    Back();
    Open();
    Press("selectItem00");
    EXPECT_NEAR(Position(), position, 1);
    Press("buttonHeader");
    EXPECT_EQ(Position(), 0);
    // The edit that the swipes ended was stored all the same.
    EXPECT_TRUE(Sees("sash"));
}

TEST_F(PegLists, WorkSidewaysWithTheKeyboardUpFromARunningLesson) {
    StartAsGuest();
    SetFrameRate(20);
    OpenLesson(contentLessons().front().info.UserTitle);
    Press("header > menu");
    Press("cheatsheet");
    Edit("soap", "soup");
    SetKeyboard(keyboard);
    Settle();
    EXPECT_GT(Position(), 0) << "the row has come up";
    Pictures("peg-list-keyboard");
    Key(Qt::Key_Return);
    SetKeyboard(0);
    Turn(DeviceOrientation::LandscapeLeft);
    Edit("sofa", "safe");
    SetKeyboard(560);
    Settle();
    Key(Qt::Key_Return);
    EXPECT_TRUE(Sees("safe"));
    SetKeyboard(0);
    // Two steps back, out of the lists and out of the menu, lead to the lesson as it was left.
    Back();
    Back();
    EXPECT_TRUE(IsOnAStep());
}

TEST_F(PegLists, CannotBeEditedUnlessTheConfigurationSaysSo) {
    OpenProfileAsGuest();
    Open();
    Edit("seed", "soda");
    Switch({.configurationPatch = {{"f", QJsonObject{{"p", false}}}}});
    Restart(); // in the middle of the edit
    OpenProfile();
    Open();
    // The same hold as in Edit, which must open no field now.
    Hold("seed");
    FingerUp();
    for (QString hidden : {"inputField", "soda", "tipLabel"}) EXPECT_FALSE(Sees(hidden));
    EXPECT_TRUE(Sees("resetButton"));
}
}
