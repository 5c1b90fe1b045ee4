/*
 * Makes the start of the app go wrong in one way after another: no network, a slow server, a
 * broken configuration, a local server that cannot start, maintenance, a version too old. A test
 * sets the fault before Start(), reads the popup or screen it leads to, and then mostly changes
 * the switches and tries again without restarting the app. That last step matters most, since a
 * retry has to ask the server afresh.
 */
#include <QDir>
#include "tests/support/journey.h"

using namespace std::chrono_literals;
using testing::ElementsAre;

struct StartFailures : Journey {
    using Form = backend::Switches::ConfigurationForm;

    void ExpectPopup(const QString& title, const QString& message) {
        WaitFor("GenericPopup");
        // Compares all the texts in order, so an extra line or button in the popup fails too.
        EXPECT_THAT(Texts("GenericPopup"), ElementsAre(title, message, "Try Again"));
    }

    // Fits a start without an account, as it waits for the login screen. The returning guest goes
    // on to the lessons list instead.
    void MendAndTryAgain() {
        Switch({});
        Press("Try Again");
        WaitFor("LoginScreen");
        EXPECT_FALSE(Sees("GenericPopup"));
    }

    // Until the maintenance screen has asked again.
    void Recheck() {
        Pass(10s);
        Settle();
    }

    const QString oops = "Oops!\nSomething went wrong";
};

TEST_F(StartFailures, NoNetworkAtTheFirstStart) {
    Switch({.offline = {"/"}});
    Start();
    ExpectPopup("No internet connection", "Please check your internet connection \nand try again.");
    Press("Try Again");
    ExpectPopup("No internet connection", "Please check your internet connection \nand try again.");
    MendAndTryAgain();
}

TEST_F(StartFailures, NoNetworkForAReturningUser) {
    StartAsGuest();
    Quit();

    // Time passes between the starts, so the guest comes back later and not at once.
    Pass(2h);
    Switch({.offline = {"/"}});
    Start();
    ExpectPopup("No internet connection", "Please check your internet connection \nand try again.");
    Pictures("start-no-internet");
    Switch({});
    Press("Try Again");
    ReachLessonsList();
}

TEST_F(StartFailures, ASlowServerBringsASpinnerThenAHint) {
    Switch({.slow = {"/user/cid"}, .delay = 10min, .configurationPatch = {{"f", QJsonObject{{"o", 3}, {"n", 10}, {"g", "Still there?"}}}}});
    Start();
    WaitFor("SplashScreen");
    EXPECT_FALSE(Sees("smallLoadingAnimation"));
    // The times follow the numbers in the patch: 3 s bring the spinner, and 3 + 7 = 10 s the hint.
    // The absence of each is checked one step earlier.
    Pass(3s);
    WaitFor("smallLoadingAnimation");
    EXPECT_FALSE(Sees("Still there?"));
    Pass(7s);
    WaitFor("Still there?");
    Pictures("splash"); // last: they may take longer than a request is waited for
    Switch({});
}

TEST_F(StartFailures, AConfigurationThatNeverComesGivesWayToTheAppsOwnCopy) {
    // Maintenance is on as a proof: had the server's configuration come through, the app would
    // stand on the maintenance screen instead.
    Switch({.slow = {"/configuration"}, .delay = 10min, .maintenance = true});
    Start();
    WaitFor("AppOnboardingScreen");
}

TEST_F(StartFailures, ABrokenConfiguration) {
    Switch({.configurationForm = Form::Broken});
    Start();
    ExpectPopup(oops, "Unable to load app configuration.\nPlease try again.");
    Pictures("start-broken-configuration");
    // A configuration that is missing has words of its own, so the retry has to show the second
    // popup and not the first again.
    Switch({.configurationForm = Form::Missing});
    Press("Try Again");
    ExpectPopup("Config loading error", "Config data not found.\nPlease try again.");
    MendAndTryAgain();
}

TEST_F(StartFailures, ALocalServerThatCannotStart) {
    // Without these variables the app does not learn of the test's server and has to start its
    // own.
    for (auto& name : server.Settings().Environment().keys()) environment.remove(name);
    // The app has not run yet, and opening a file does not create the folder it lies in.
    QDir().mkpath(dataFolder);
    // A plain file in this place keeps the server from starting. Once it is removed, trying again
    // is enough.
    QFile inTheWay(dataFolder + "/server");
    ASSERT_TRUE(inTheWay.open(QFile::WriteOnly));
    Start();
    ExpectPopup(oops, "Unable to enter the app.\nPlease try again.");
    inTheWay.remove();
    Press("Try Again");
    WaitFor("AppOnboardingScreen"); // the app's own server has the first run on
}

TEST_F(StartFailures, MaintenanceHoldsTheAppUntilItIsOver) {
    Switch({.maintenance = true});
    Start();
    WaitFor("MaintenanceModeScreen");
    Pictures("maintenance");
    Press("buttonEmail");
    EXPECT_THAT(OpenedUrls(), ElementsAre("mailto:support@quorvia.example?subject=Quorvia%3A%20Support%20Request"));

    // Neither a lost network nor a failing server may end the maintenance or put a popup in its
    // place.
    for (auto& switches : {backend::Switches{.maintenance = true}, {.offline = {"/"}}, {.failing = {"/"}}}) {
        Switch(switches);
        Recheck();
        EXPECT_TRUE(Sees("MaintenanceModeScreen"));
    }

    Switch({});
    // No Settle() as in Recheck(), because the next line waits for the screen anyway.
    Pass(10s);
    WaitFor("LoginScreen");
    Back();
    EXPECT_TRUE(Sees("LoginScreen") && !Sees("back"));
}

TEST_F(StartFailures, TryingAgainFetchesAMendedMinimumVersion) {
    // Not a version at all, which ends in a popup rather than in the update screen.
    Switch({.minimumVersion = "one"});
    Start();
    ExpectPopup(oops, "Unable to enter the app.\nPlease try again.");
    MendAndTryAgain();
}

// The retry must go through the same checks as a first start, and leaving maintenance must still
// check the version.
TEST_F(StartFailures, WhoStartedWithoutANetworkMeetsMaintenanceAndUpdateAllTheSame) {
    StartAsGuest();
    Quit();
    Switch({.offline = {"/"}});
    Start();
    WaitFor("GenericPopup");
    Switch({.maintenance = true});
    Press("Try Again");
    WaitFor("MaintenanceModeScreen");
    Switch({.minimumVersion = "99.0.0"});
    Pass(10s);
    WaitFor("ForceUpdateScreen");
}

TEST_F(StartFailures, AnOldVersionGetsNoFurtherThanTheUpdate) {
    Switch({.minimumVersion = "99.0.0"});
    Start();
    WaitFor("ForceUpdateScreen");
    Pictures("force-update");
    Press("Update");
    // Going back must not lead past the screen: the second press opens the same page again, hence
    // two equal entries.
    Back();
    Press("Update");
    EXPECT_THAT(OpenedUrls(), ElementsAre("https://quorvia.example/get/android", "https://quorvia.example/get/android"));
}
