/*
 * Runs the app as a guest who then leaves: by deletion, by log-out, or by signing up over the
 * session. The fixture goes through a launch and a log-in to the lessons list, so each test starts
 * with one saved and one unsaved addition to the loci. The tests then look for leftovers on the
 * server, on disk, on screen and among the notifications.
 */
#include <QPointer>
#include "accounts/auth/auth_controller.h"
#include "accounts/user/user_controller.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine/canvas/input.h"
#include "tests/support/app_fixture.h"

namespace start {
namespace {
using accounts::UserDeletionContext;
using testing::IsEmpty;

// A guest who has a stored document and a change that is not saved yet.
class LeavingUser : public RunningApp {
protected:
    LeavingUser() {
        Launch();
        UntilShown(ui::Screens::Login);
        Auth().LogIn(accounts::AuthMethod::Guest);
        reachLessonsList(*this);
        EarnAndSave();
        // Left unsaved on purpose. With the saved one this makes two more than a new account has.
        Data().Data()->Account.LociAdd(1);
    }

    void EarnAndSave() {
        Data().Data()->Account.LociAdd(1);
        Data().Save();
        AnswerRequests();
    }

    static void Delete(UserDeletionContext context) { Users().Delete(context); }
    static accounts::IUserController& Users() { return *Get<accounts::IUserController>(); }
    static accounts::IAuthController& Auth() { return *Get<accounts::IAuthController>(); }
    static accounts::IUserDataController& Data() { return *Get<accounts::IUserDataController>(); }
};

TEST_F(LeavingUser, ADeletionLeavesNothingAndLogsOutOnceTheUserHasBeenTold) {
    Delete(UserDeletionContext::Delete);
    EXPECT_TRUE(user.Find("Deleting account..."));
    WaitFor("Account deleted");
    EXPECT_TRUE(Auth().IsAuthenticated());
    user.Press("Log Out");
    WaitFor("LoginScreen");
    EXPECT_FALSE(Data().IsLoaded());
    EXPECT_THAT(server.Accounts(), IsEmpty());
    EXPECT_THAT(QDir(Storage::DataPath("Journal")).entryList(QDir::Files), IsEmpty());
}

TEST_F(LeavingUser, ADeletionStopsAtTheStepThatFailsAndTheUserWhoStaysIsSavedAgain) {
    // The steps in the order they run. The flag says whether the server's document still has its
    // content when that step fails: only the last failure comes after the content is gone.
    for (auto [step, keepsDocument] : {std::pair("/curriculum/delete-lessons-data", true), {"/documents", true}, {"/user/delete", false}}) {
        SCOPED_TRACE(step);
        Switch({.failing = {step}});
        Delete(UserDeletionContext::LogOut);
        EXPECT_TRUE(user.Find("Logging out..."));
        WaitFor("Please try again.");
        EXPECT_FALSE(Input::IsBlocked());
        const auto document = server.Accounts().at(0).document;
        EXPECT_EQ(document.contains("account"), keepsDocument);
        user.Press("GenericPopup > yes");
        Until([&] { return !user.Find("GenericPopup"); });
        Frames(2);

        Switch({});
        EarnAndSave();
        // Also holds after the third round, where the document was emptied and the save has to
        // fill it again.
        EXPECT_NE(server.Accounts().at(0).document, document);
    }
    Delete(UserDeletionContext::LogOut);
    WaitFor("LoginScreen");
    EXPECT_THAT(server.Accounts(), IsEmpty());
}

TEST_F(LeavingUser, IsOfferedNothingByAScreenThatWasStillSlidingIn) {
    user.Press("buttonProfile");
    Settle();
    user.Press("buttonSettings");
    Settle();
    user.Press("back");
    // With no Settle before it, the log-out meets a screen in motion.
    Auth().LogOut();
    WaitFor("LoginScreen");
}

TEST_F(LeavingUser, IsRemindedOfNothingAfterwards) {
    SetPermission(PermissionStatus::Allowed);
    Get<learning::ITutorialsController>()->Skip(learning::TutorialId::Hearts);
    Get<learning::IHeartsController>()->DeductHeart();
    // Without a reminder waiting here, the last check would prove nothing.
    Until([&] { return !notifications.Waiting().empty(); });
    Auth().LogOut();
    WaitFor("LoginScreen");
    EXPECT_THAT(notifications.Waiting(), IsEmpty());
}

TEST_F(LeavingUser, LeavesNothingToOneWhoSignsInOverTheSession) {
    const int guestsLoci = Data().Data()->Account.Loci();
    const qint64 guestsId = Users().User()->Id;
    // Turns null when the screen is destroyed, so a new screen at the same address is not taken
    // for the old one.
    const QPointer guestsLessons = &user.Get("MicroLessonsScreen");
    Auth().SignUp(accounts::AuthMethod::EmailPassword, "ada@example.org", "analytical");
    // The address alone is too early: the guest's data may still be the one loaded.
    Until([&] { return Auth().User()->Email == "ada@example.org" && Data().IsLoaded() && Users().IsLoaded() && !Web::InFlight(); });
    // The guest earned two in the constructor: had they 7, a new account would have 5.
    EXPECT_EQ(Data().Data()->Account.Loci(), guestsLoci - 2);
    EXPECT_NE(Users().User()->Id, guestsId);
    reachLessonsList(*this);
    EXPECT_NE(&user.Get("MicroLessonsScreen"), guestsLessons) << "its cards point into a curriculum that is gone";
}
}
}
