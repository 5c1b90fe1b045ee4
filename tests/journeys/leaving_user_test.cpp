/*
 * Ends a guest's session by deletion, by logging out or by signing up over it, and then checks
 * what is left on the server, on the device and on the stage. The fixture's constructor does the
 * shared part: it brings the guest to the lessons list with one change saved and a second one
 * pending. The tests then act through the controllers or the buttons and let frames pass until the
 * awaited screen or text is there.
 */
#include <QPointer>
#include "accounts/auth/auth_controller.h"
#include "accounts/user/user_controller.h"
#include "accounts/user_data/user_data_controller.h"
#include "engine/canvas/input.h"
#include "framework/core/event_dispatcher.h"
#include "services/app_event.h"
#include "start/root.h"
#include "tests/support/cloud_fixture.h"
#include "tests/support/offers.h"
#include "tests/support/user.h"

namespace start {
namespace {
using accounts::UserDeletionContext;
using testing::IsEmpty;

// The whole app, with a guest who has a stored document and a change that is not saved yet.
class LeavingUser : public WithCloud<StageTest> {
public:
    LeavingUser() {
        makeRoot()->Start();
        bool signedOut = false;
        const auto listener = Make<Object>();
        Corvane::Get<IEventDispatcher>()->AddListener(services::AppEvent::StartFTUE, {listener.get(), [&] { signedOut = true; }});
        Until([&] { return signedOut; });
        Auth().LogIn(accounts::AuthMethod::Guest);
        reachLessonsList(*this);
        EarnAndSave();
        Data().Data()->Account.LociAdd(1);
    }

    // Checked here so that errors from the frames of the test body count as well.
    ~LeavingUser() override { EXPECT_THAT(errors, IsEmpty()); }

    // While a request is in flight a frame gets 0 instead of 0.05, so waiting for a reply uses up
    // no time in the app.
    void Until(const std::function<bool()>& done) {
        FramesUntil([&] {
            Frames(1, Web::InFlight() ? 0 : 0.05);
            return done();
        });
    }

    void WaitFor(const QString& what) {
        Until([&] { return user.Find(what) && !stage.tweens.IsAnyEnding(); });
    }

    bool Sees(const QString& what) const { return user.Find(what); }
    void Press(const QString& what) { user.Press(what); }

    // The frames come first, so that a transition which a press has just set off is running before
    // the wait looks for endings.
    void Settle() {
        Frames(5);
        WaitFor({});
    }

    void EarnAndSave() {
        Data().Data()->Account.LociAdd(1);
        Data().Save();
        AnswerRequests();
    }

    static void Delete(UserDeletionContext context) { Users().Delete(context); }
    static accounts::IUserController& Users() { return *Corvane::Get<accounts::IUserController>(); }
    static accounts::IAuthController& Auth() { return *Corvane::Get<accounts::IAuthController>(); }
    static accounts::IUserDataController& Data() { return *Corvane::Get<accounts::IUserDataController>(); }
    User user{window.Surface()};
};

TEST_F(LeavingUser, ADeletionLeavesNothingAndLogsOutOnceTheUserHasBeenTold) {
    Delete(UserDeletionContext::Delete);
    EXPECT_TRUE(user.Find("Deleting account..."));
    WaitFor("Account deleted");
    // The session lasts until the button is pressed; the deletion alone must not log out.
    EXPECT_TRUE(Auth().IsAuthenticated());
    user.Press("Log Out");
    WaitFor("LoginScreen");
    EXPECT_FALSE(Data().IsLoaded());
    EXPECT_THAT(server.Accounts(), IsEmpty());
    EXPECT_THAT(QDir(Storage::DataPath("Journal")).entryList(QDir::Files), IsEmpty());
}

TEST_F(LeavingUser, ADeletionStopsAtTheStepThatFailsAndTheUserWhoStaysIsSavedAgain) {
    // The pairs follow the order of the deletion. A failure at one of the first two leaves the
    // account in the document, but by /user/delete it has been wiped, hence false.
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

        // Requests must succeed again before the guest earns, or the save would meet the same
        // failure.
        Switch({});
        EarnAndSave();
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
    // There is no Settle after "back", so the session ends in the middle of the transition.
    // Besides the wait, the check is the one in the destructor.
    Auth().LogOut();
    WaitFor("LoginScreen");
}

TEST_F(LeavingUser, LeavesNothingToOneWhoSignsInOverTheSession) {
    const int guestsLoci = Data().Data()->Account.Loci();
    const qint64 guestsId = Users().User()->Id;
    // A QPointer turns null when the old screen is destroyed, so a new screen that happens to get
    // the same address still counts as another one.
    const QPointer guestsLessons = &user.Get("MicroLessonsScreen");
    Auth().SignUp(accounts::AuthMethod::EmailPassword, "ada@example.org", "analytical");
    Until([&] { return Auth().User()->Email == "ada@example.org" && Data().IsLoaded() && Users().IsLoaded() && !Web::InFlight(); });
    // The constructor gave the guest two loci: where a new account starts with n, the guest had n
    // + 2.
    EXPECT_EQ(Data().Data()->Account.Loci(), guestsLoci - 2);
    EXPECT_NE(Users().User()->Id, guestsId);
    reachLessonsList(*this);
    EXPECT_NE(&user.Get("MicroLessonsScreen"), guestsLessons) << "its cards point into a curriculum that is gone";
}
}
}
