/*
 * Runs the start-up chain against the fixture's local server, from the launch through splash,
 * maintenance, version check, onboarding and log-in to the lessons list, and back out by log-outs.
 * Most tests set the server's switches, launch, wait for a screen, and then press buttons or call
 * controllers. Note writes down events, and Heard gives what has come since it was last asked.
 * Switch replaces the whole set of switches, so a test that wants to keep a patch has to pass it
 * again. The test of LoadingFailure and the last one need no running app.
 */
#include <QCoreApplication>
#include <QDir>
#include <QJsonArray>
#include "accounts/auth/auth_controller.h"
#include "accounts/developers/developers_controller.h"
#include "backend/local_server.h"
#include "engine/canvas/input.h"
#include "engine/cloud/documents/documents.h"
#include "engine/device/clock.h"
#include "engine/files/preferences.h"
#include "engine/sound/audio.h"
#include "engine_layer/assets_controller.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "onboarding/account_forms/login_popup_event.h"
#include "onboarding/account_forms/suggest_account_linking_command.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "onboarding/quiz/quiz_controller.h"
#include "onboarding/quiz/quiz_step_content_data.h"
#include "onboarding/start_screens/splash_screen_event.h"
#include "services/app_event.h"
#include "services/config/config_exception.h"
#include "services/no_internet_exception.h"
#include "services/user_exception.h"
#include "start/internal/app_loading_fail_command.h"
#include "start/local_cloud.h"
#include "start/root.h"
#include "start/root_module.h"
#include "tests/support/app_fixture.h"
#include "ui/popups/popups.h"
#include "ui/screens/screens_controller.h"

namespace start::chain_test {
using accounts::AuthMethod;
using accounts::IAuthController;
using onboarding::IAppOnboardingController;
using services::AppEvent;
using testing::ElementsAre;
using testing::IsEmpty;
using ui::Screens;

struct StartUpChain : RunningApp {
    // Starts at the log-in and ends on the lessons list with no popup open. A test that is still
    // in the onboarding has to leave it first.
    void SignUp(const QString& email) {
        UntilShown(Screens::Login);
        Get<IAuthController>()->SignUp(AuthMethod::EmailPassword, email, "secret1");
        UntilShown(Screens::MicroLessons);
        Press("Maybe Later"); // the offer to verify the address
        Settle();
    }

    void LaunchIntoTheOnboarding() {
        // Set before the launch, because the chain reads the configuration on its way up. The
        // patch stays on the server for later launches in the same test.
        Switch({.configurationPatch = {{"o", QJsonObject{{"e", true}}}, {"f", QJsonObject{{"ga", true}}}}});
        Launch();
        UntilShown(Screens::AppOnboarding);
    }
};

TEST_F(StartUpChain, RunsEachPhaseOnceAndLoadsAgainAfterALogOut) {
    Launch();
    // Noted right after the launch, which is early enough to hear even the first phase.
    Note(AppEvent::InitializeComplete, "initialized");
    Note(AppEvent::PreloadComplete, "preloaded");
    Note(AppEvent::StartFTUE, "first time");
    Note(AppEvent::LoadComplete, "loaded");
    Note(AppEvent::MainSequenceComplete, "entered");
    Note(AppEvent::UnloadComplete, "unloaded");
    Note(AppEvent::Dispose, "disposed");
    SignUp("ada@example.org");
    // A further screen, so that the count after the log-out shows that it was cleared as well.
    Get<ui::IScreensController>()->Show(Screens::Transfer, ui::Transition::NoAnimation);
    EXPECT_THAT(Heard(), ElementsAre("initialized", "preloaded", "first time", "loaded", "entered"));

    Get<IAuthController>()->LogOut();
    UntilShown(Screens::Login);
    EXPECT_EQ(Get<ui::IScreensController>()->ScreensOnSceneCount(), 1);
    SignUp("bob@example.org");
    Stop();
    // The second user causes a load and an entry only: the phases up to "first time" belong to the
    // launch and do not come again.
    EXPECT_THAT(Heard(), ElementsAre("unloaded", "loaded", "entered", "disposed"));
}

TEST_F(StartUpChain, ASessionThatEndedElsewhereLeadsToTheLogInAndSaysSo) {
    LaunchIntoTheOnboarding();
    Get<IAppOnboardingController>()->Skip(true);
    SignUp("ada@example.org");
    // A copy of the current switches, so that the onboarding stays switched on beside the error.
    auto switches = server.CurrentSwitches();
    switches.identityError = "TOKEN_EXPIRED";
    switches.identityErrorOperation = "token";
    Switch(switches);
    Get<IAuthController>()->RefreshAccessToken(false, true);
    Until([&] { return user.Find("Please sign in again"); });
    Press("GenericPopup > yes");
    UntilShown(Screens::Login);

    // Adds the quiz to the onboarding that is still in the patch. The next launch could show
    // either, so reaching the log-in means that both were passed over.
    switches.configurationPatch["b"] = QJsonObject{{"a", 1}, {"s", QJsonArray{QJsonObject{{"t", 5}, {"j", 2}}}}};
    Switch(switches);
    Launch();
    UntilShown(Screens::Login); // and neither the onboarding nor the quiz
}

TEST_F(StartUpChain, WhoIsSignedOutWhileTheyEnterIsOfferedNothingOverTheLogIn) {
    const auto endSession = [this] {
        Switch({.identityError = "TOKEN_EXPIRED", .identityErrorOperation = "token"});
        Get<IAuthController>()->RefreshAccessToken(false, true);
    };
    Launch();
    UntilShown(Screens::Login);
    // LoadComplete comes after the sign-up but before the lessons list, so the session ends while
    // the user is on the way in. Listening once keeps the second sign-up below out of it.
    Get<IEventDispatcher>()->AddListenerOnce(AppEvent::LoadComplete, {owner.get(), endSession});
    Get<IAuthController>()->SignUp(AuthMethod::EmailPassword, "ada@example.org", "secret1");
    WaitFor("Please sign in again");
    // 40 frames of 0.1 make 4 in all, time enough for a second popup to push in if it were going
    // to.
    Frames(40, 0.1); // the offer to verify the address is due, and waits
    Press("GenericPopup > yes");
    UntilShown(Screens::Login);
    Settle();
    EXPECT_FALSE(Sees("GenericPopup"));

    // Takes the error away for the next user. SignUp presses "Maybe Later" and so fails if the
    // offer, held back above, does not come now.
    Switch({});
    SignUp("bob@example.org"); // who gets that offer
}

TEST_F(StartUpChain, WhoIsSignedOutOnTheirWayIntoALessonIsToldOnceTheyAreBack) {
    Launch();
    SignUp("ada@example.org");
    const auto lessons = Get<learning::ILessonController>();
    // While this popup is open the message about the session has to wait, which leaves time to
    // begin a lesson before it.
    Get<ui::IPopupController>()->Open(ui::Popups::Loci);
    Switch({.identityError = "TOKEN_EXPIRED", .identityErrorOperation = "token"});
    Get<IAuthController>()->RefreshAccessToken(false, true);
    Settle();
    lessons->Start(Get<learning::IModulesController>()->GetVisibleLessons().front(), learning::LessonStartContext::MicroLessonsList);
    Get<ui::IPopupController>()->Close(ui::Popups::Loci); // as one does whose button has begun the lesson
    // Only with a current step is the user really inside the lesson; a check made earlier would
    // not test the case.
    Until([&] { return lessons->CurrentStep(); });
    Settle();
    EXPECT_FALSE(Sees("Please sign in again")) << "the log-out would leave a lesson that lets the next user begin no other";
    // Leaving the lesson is what lets the message through: it was put off, not dropped.
    lessons->Quit();
    WaitFor("Please sign in again");
    Press("GenericPopup > yes");
    UntilShown(Screens::Login);
}

TEST_F(StartUpChain, ARefreshThatHangsBlocksNoTouchButALogOutDoes) {
    Launch();
    SignUp("ada@example.org");
    const auto auth = Get<IAuthController>();
    // Requests to this path now hang for 10 minutes, far longer than the test waits, so the
    // refresh below stays unanswered.
    Switch({.slow = {"/token"}, .delay = std::chrono::minutes(10), .configurationPatch = withoutFirstRun()});
    Clock::SetNow(Clock::Now().addSecs(3600));
    auth->RefreshAccessToken(false, false);
    // The refresh runs in the background, and the user can go on meanwhile. The log-out below is
    // different: nothing may be pressed while the session is being taken down.
    EXPECT_FALSE(Input::IsBlocked());
    auth->LogOut();
    EXPECT_TRUE(Input::IsBlocked());
    // Lifts the delay but passes the patch again, since it would otherwise be lost. The log-out
    // can now finish, and has to give the input back.
    Switch({.configurationPatch = withoutFirstRun()});
    UntilShown(Screens::Login);
    EXPECT_FALSE(Input::IsBlocked());
}

TEST_F(StartUpChain, EveryServiceCommandViewAndMediatorFindsWhatItInjects) {
    // These types are bound only while their screen, popup or quiz step is showing, so at the
    // log-in they would count as missing. Naming them leaves just the real gaps in the result.
    std::vector<TypeKey> boundWhileShowing{&typeInfo<onboarding::QuizStepContentData>};
    for (auto* screen : ui::ScreenBase::All()) boundWhileShowing.push_back(screen->dataType);
    for (auto* popup : ui::PopupBase::All()) boundWhileShowing.push_back(popup->dataType);
    Launch();
    UntilShown(Screens::Login);
    EXPECT_THAT(Corvane::Check(boundWhileShowing), IsEmpty());
    // The counter-check: without the exceptions something has to be reported. An empty result
    // above could otherwise mean that nothing was examined.
    EXPECT_THAT(Corvane::Check(), testing::Contains(testing::HasSubstr("StreakScreenData"))) << "the mediators were not looked at";
}

TEST_F(StartUpChain, MaintenanceAndThenAnOldVersionEachStopTheAppWithASound) {
    // One list for both launches, so the count at the end covers the whole test.
    QStringList sounds;
    SignalBindings listening;
    listening.Add(audio.OnPlay, {owner.get(), [&](const QString& sound) { sounds << sound; }});
    Switch({.maintenance = true});
    Launch();
    UntilShown(Screens::MaintenanceMode);
    EXPECT_THAT(sounds, ElementsAre("popup"));
    // Ends maintenance and raises the lowest version in one go. There is no new launch: the
    // repeated check of the configuration notices it, and the chain goes on to the version check.
    Switch({.minimumVersion = "99.0.0"});
    UntilShown(Screens::ForceUpdate);
    EXPECT_THAT(sounds, ElementsAre("popup", "popup"));

    // Written before the launch, so that the new run finds the sound switched off from the start.
    Storage::Write(Storage::DataPath("settings.json"), R"({"sound": false})");
    Launch();
    UntilShown(Screens::ForceUpdate);
    // The screen was shown a third time, but the list still has the two sounds of the first run.
    EXPECT_EQ(sounds.size(), 2) << "they are switched off";
}

TEST_F(StartUpChain, AFinishedOnboardingLeadsToAGuestAndIsNotShownAgain) {
    LaunchIntoTheOnboarding();
    // Holds back the guest's log-in, so that the loading screen stays long enough to be seen. The
    // patch is read back from the server and passed again to keep the onboarding switched on.
    Switch({.slow = {"/identity"}, .delay = std::chrono::minutes(10), .configurationPatch = server.CurrentSwitches().configurationPatch});
    Get<IAppOnboardingController>()->Complete();
    FramesUntil([&] { return Sees("LoadingScreen"); }); // the templates take as many frames as they need
    Frames(10, 0.1);                                    // Settle would wait for the answer
    Switch({.configurationPatch = server.CurrentSwitches().configurationPatch});
    UntilShown(Screens::MicroLessons);
    // Method() gives a pointer, so this compares the address with that of the one Guest object.
    EXPECT_EQ(Get<IAuthController>()->Method(), &AuthMethod::Guest);
    EXPECT_EQ(Preferences::GetInt("Onboarding_State"), 20);

    Get<IAuthController>()->LogOut();
    UntilShown(Screens::Login);
    // The patch still asks for the onboarding, so only what the first run stored can keep it away.
    Launch();
    UntilShown(Screens::Login);
    // Stricter than looking at the screen: it must not have been started even for a moment.
    EXPECT_FALSE(Get<IAppOnboardingController>()->WasStartedInThisSession());
}

TEST_F(StartUpChain, ASkippedOnboardingIsNotStoredAndLeadsWhereTheUserWanted) {
    LaunchIntoTheOnboarding();
    Get<IAppOnboardingController>()->Skip(true);
    UntilShown(Screens::Login);
    EXPECT_FALSE(Get<IAuthController>()->IsAuthenticated());

    // Waits for the onboarding itself, and so proves that the skip was not stored. The argument of
    // Skip picks the way out: true led to the log-in, false leads in as a guest.
    LaunchIntoTheOnboarding();
    Get<IAppOnboardingController>()->Skip(false);
    UntilShown(Screens::MicroLessons);
}

TEST_F(StartUpChain, GoingBackFromTheQuizReturnsToTheOnboardingsLastStep) {
    LaunchIntoTheOnboarding();
    Get<IAppOnboardingController>()->Skip(true);
    UntilShown(Screens::Login);
    Get<IAppOnboardingController>()->Reset(false);

    Note(onboarding::AppOnboardingEvent::Started, "starts at");
    Get<onboarding::IQuizController>()->Start(ui::ScreenBehavior::Replace);
    UntilShown(Screens::QuizScreen);
    Get<onboarding::IQuizController>()->Cancel(onboarding::QuizCancelReason::BackFromFirstStep);
    // The quiz was started by the test and not by the chain, so the test has to send the chain's
    // event itself.
    Dispatch(AppEvent::OnboardingBroke);
    // LastStep, because the user comes back from what follows the onboarding. From the log-in the
    // next test gets DefaultReturn.
    EXPECT_THAT(Heard(), ElementsAre("starts at LastStep"));
}

TEST_F(StartUpChain, TheLogInLeadsBackIntoASkippedOnboarding) {
    LaunchIntoTheOnboarding();
    Get<IAppOnboardingController>()->Skip(true);
    UntilShown(Screens::Login);
    Note(onboarding::AppOnboardingEvent::Started, "starts at");
    // Goes by the button rather than by a dispatched event, so the screen's own wiring is tested
    // too.
    Press("LoginScreen > back");
    EXPECT_THAT(Heard(), ElementsAre("starts at DefaultReturn"));
}

TEST_F(StartUpChain, TheFormsKnowTheAddressThatTheQuizWasToldUntilAnotherIsTyped) {
    const QJsonArray askForAddress{QJsonObject{{"t", 5}, {"j", 2}}};
    Switch({.configurationPatch = {{"b", QJsonObject{{"s", askForAddress}}}}});
    Launch();
    UntilShown(Screens::Login);
    // Started by hand from the log-in, so the test does not depend on the chain to offer the quiz.
    Get<onboarding::IQuizController>()->Start(ui::ScreenBehavior::Replace);
    // Index 0 is the one step that the patch asks for.
    Get<onboarding::IQuizController>()->SetAnswer(0, {.Input = "ada@example.org"});
    for (const auto* form : {&Screens::SignIn, &Screens::SignUp, &Screens::ForgotPassword}) {
        Get<ui::IScreensController>()->Show(*form, ui::Transition::NoAnimation);
        Settle();
        EXPECT_TRUE(user.Find(form->ToString() + " > ada@example.org"));
    }
    // The loop ends on this form, so it is the one on screen and can be typed into.
    user.Type("ForgotPasswordScreen > inputEmail", "lovelace@example.org");
    Get<ui::IScreensController>()->Show(Screens::SignIn, ui::Transition::NoAnimation);
    Settle();
    // Typing on one form has to change what another shows: the address is shared, and the last one
    // given wins.
    EXPECT_TRUE(user.Find("SignInScreen > lovelace@example.org"));
}

TEST_F(StartUpChain, AGuestIsOfferedARealSignInAsOftenAsTheConfigurationSays) {
    using onboarding::SuggestAccountLinkingCommand;
    Switch({.configurationPatch = {{"f", QJsonObject{{"al", false}}}}});
    Launch();
    Press("buttonSignInGuest");
    UntilShown(Screens::MicroLessons);
    // Ends at once and opens nothing, so the chain is not held up.
    Run<SuggestAccountLinkingCommand>(true); // no lesson has been completed
    EXPECT_THAT(Heard(), ElementsAre("done"));

    // Each round opens the popup and finds the command still running, hence the empty list.
    // Closing the popup ends it with "done", but after an opt-out with "broke", which stops the
    // sequence.
    for (bool optOut : {false, true}) {
        Run<SuggestAccountLinkingCommand>(false);
        Settle();
        EXPECT_THAT(Heard(), IsEmpty());
        if (optOut) Dispatch(onboarding::LoginPopupEvent::OptOut);
        Get<ui::IPopupController>()->Close(ui::Popups::Login, true);
        EXPECT_THAT(Heard(), ElementsAre(optOut ? "broke" : "done"));
    }

    Switch({.configurationPatch = {{"f", QJsonObject{{"al", true}}}}});
    // The running app has the configuration of its launch, so the new switch counts only after
    // another load.
    Get<services::IConfigController>()->Load();
    AnswerRequests();
    Settle();
    Run<SuggestAccountLinkingCommand>(false);
    // The same call that opened the popup in the loop now ends at once.
    EXPECT_THAT(Heard(), ElementsAre("done"));
}

TEST_F(StartUpChain, AUIBundleThatFailsIsLoadedAgain) {
    const QDir bundle(files.filePath("bundles/ui"));
    // The built-in bundle cannot be altered, so a copy is made in the test's own folder and broken
    // there.
    for (auto& file : QDir(":/bundles/ui").entryInfoList())
        Storage::Write(bundle.filePath(file.fileName()), *Storage::Read(file.filePath()));
    // Moved away rather than deleted, because the end of the test puts it back. Without it the
    // bundle fails to load.
    QFile::rename(bundle.filePath("manifest.json"), files.filePath("manifest.json"));
    // Has to come before the launch, which starts loading from the folders that are set by then.
    Storage::SetFolders({.data = files.filePath("data"), .bundles = files.filePath("bundles")});
    Launch();
    UntilShown(Screens::Splash);
    // The bundle is still broken, so this try has to fail as well and offer the button once more
    // instead of getting stuck.
    Press("Try Again");
    Frames(40, 0.1);
    EXPECT_TRUE(Sees("SplashScreen") && Sees("Try Again"));

    QFile::rename(files.filePath("manifest.json"), bundle.filePath("manifest.json"));
    // The bundle is whole again, and the same run goes on to the log-in without a new launch.
    Press("Try Again");
    UntilShown(Screens::Login);
}

TEST_F(StartUpChain, TheSplashShowsItsStatusLineAndSaysWhenItIsThere) {
    // One request that does not come back keeps the chain on the splash for the length of the
    // test.
    Switch({.slow = {"/user/cid"}, .delay = std::chrono::minutes(10)});
    Launch();
    Note(onboarding::SplashScreenEvent::Shown, "shown");
    FramesUntil([&] { return Sees("SplashScreen"); });
    Run<onboarding::ShowSplashScreenMessage>(QString("Fetching lessons"));
    Frames(4, 0.1);
    // After 4 frames of 0.1 the message command is done, but the splash has not yet said that it
    // is shown. The two must not be taken for one another.
    EXPECT_THAT(Heard(), ElementsAre("done"));
    Frames(40, 0.1);
    // Heard was emptied above, so this is the one event of the 40 frames since.
    EXPECT_THAT(Heard(), ElementsAre("shown"));
    EXPECT_TRUE(user.Find("Fetching lessons"));
}

TEST_F(StartUpChain, ADeveloperIsKnownByAVerifiedAddressOnly) {
    // One developer with two addresses. The user signs up with the second, so the match does not
    // hang on the first in the list.
    const QJsonObject ada{{"n", "Ada"}, {"e", QJsonArray{"BOB@example.org", "ada@example.org"}}};
    Switch({.configurationPatch = {{"d", QJsonObject{{"d", QJsonArray{ada}}}}}});
    Launch();
    SignUp("ada@example.org");
    // The address is in the list, yet this is false: nobody has shown that it belongs to the user.
    EXPECT_FALSE(Get<accounts::IDevelopersController>()->CheckCurrentUserIsDeveloper());

    Get<IAuthController>()->SendVerificationMessage();
    Until([&] { return !server.Mails().isEmpty(); });
    // Verifies the address on the server only; the app learns of it when it asks below.
    server.FollowLink(server.Mails().last());
    // Not settled on purpose, so that the answer arrives while the screen is still sliding in.
    Get<ui::IScreensController>()->Show(Screens::ConfirmEmail, ui::Transition::RightToLeft, ui::ScreenBehavior::OpenOnTop);
    Get<IAuthController>()->RefreshUserVerifiedStatus();
    WaitFor("Thank you for verifying your email");
    EXPECT_FALSE(Sees("ConfirmEmailScreen")) << "the news came while it slid in";
    // The session is kept, so this launch goes past the log-in straight to the lessons.
    Launch();
    UntilShown(Screens::MicroLessons);
    ASSERT_TRUE(Get<accounts::IDevelopersController>()->CheckCurrentUserIsDeveloper());
    EXPECT_EQ(Get<accounts::IDevelopersController>()->GetCurrentDeveloperInfo()->Name, "Ada");
    // A developer gets more than SetLogging gives a sandbox: everything is recorded, and each line
    // is flushed.
    EXPECT_EQ(std::pair(Logging.RecordLevel, Logging.FlushThreshold), std::pair(LogLevel::All, 1));

    Get<IAuthController>()->LogOut();
    UntilShown(Screens::Login);
    // Back to the value outside a sandbox, so the next user does not inherit the developer's
    // logging.
    EXPECT_EQ(Logging.FlushThreshold, 32);
}

TEST(LoadingFailure, IsToldByTheErrorsExactClass) {
    // Adds nothing to its base but a class of its own. A plain catch of AssetsException would take
    // it too, and that is the difference to be tested.
    struct OddAssetsException : AssetsException {
        using AssetsException::AssetsException;
    };
    // Takes the error by value as auto, so the exception_ptr holds the exact class and nothing is
    // cut down to a base.
    auto message = [](auto error, bool sandbox = false) { return LoadingFailure::Of(std::make_exception_ptr(error), sandbox).message; };
    // Compared with each other and not with a text: a lost connection has to read the same
    // whichever layer reports it.
    EXPECT_EQ(message(services::ConfigException(services::ConfigError::NetworkError)), message(services::NoInternetException()));
    EXPECT_EQ(message(DocumentException(DocumentException::Reason::Unavailable, {})), message(services::NoInternetException()));
    EXPECT_EQ(message(services::UserException(services::UserExceptionType::LoginFail, {})),
              "Unable to log into the app.\nPlease try again.");
    EXPECT_EQ(message(AssetsException(AssetsExceptionType::BundleNotFound), true), "Unable to load app assets.\nPlease try again.");
    // The derived class gets the general text, not the one about assets that its base gets above.
    EXPECT_EQ(message(OddAssetsException(AssetsExceptionType::BundleNotFound)), "Unable to enter the app.\nPlease try again.");
    // A sandbox shows the class and the text of the error. Only the end is compared, as the class
    // name may have its namespace in front.
    EXPECT_THAT(message(std::logic_error("odd"), true).toStdString(), testing::EndsWith("logic_error: odd"));

    const auto unexpected = std::make_exception_ptr(std::logic_error("odd"));
    // The same error is reported outside a sandbox and left unreported inside one.
    EXPECT_TRUE(LoadingFailure::Of(unexpected, false).isToBeReported);
    EXPECT_FALSE(LoadingFailure::Of(unexpected, true).isToBeReported);
}

TEST_F(StartUpChain, AnUnknownFaultLeavesItsClassAndItsCallsInTheLog) {
    Launch();
    UntilShown(Screens::Login);
    // Makes even a release log everything and print it, since the checks below read what was
    // printed.
    Logging.ForceAll = Logging.Print = true;
    // Drops the lines of the launch, so that a match can only come from the fault.
    printed.clear();
    try {
        // Really thrown, not made with make_exception_ptr, because the log is expected to name the
        // calls that led to the throw.
        throw std::logic_error("odd");
    } catch (...) { Run<AppLoadingFailCommand>(std::current_exception(), AppEvent::Preload); }
    WaitFor("Try Again");
    EXPECT_THAT(printed, testing::Contains(testing::HasSubstr("logic_error: odd")));
    // The class has to be followed on the next line by a call from this very test, whose name is
    // part of the function that googletest makes of it.
    EXPECT_THAT(printed, testing::Contains(testing::ContainsRegex("std::logic_error\n  at .*AnUnknownFault")));
}

TEST_F(StartUpChain, AReleasePrintsNothingAndASandboxFlushesEveryLine) {
    // Called directly, as the outcome depends on the two flags alone.
    RootModule::SetLogging(false, false);
    EXPECT_EQ(std::tuple(Logging.Print, Logging.RecordLevel, Logging.FlushThreshold), std::tuple(false, LogLevel::Warning, 32));
    RootModule::SetLogging(true, false);
    // The sandbox flag is enough for all three, even though the debug flag stays false.
    EXPECT_EQ(std::tuple(Logging.Print, Logging.RecordLevel, Logging.FlushThreshold), std::tuple(true, LogLevel::Debug, 1));
}
}
