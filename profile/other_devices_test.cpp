/*
 * Checks that open pages take in what the same user did on another device. Most tests change the
 * user's data directly, behind the page's back, and then dispatch Overtaken to announce it. What
 * matters is that a page neither keeps showing the old state nor writes it back.
 */
#include "accounts/user_data/user_data_controller.h"
#include "learning/rate_app/rate_app_controller.h"
#include "services/settings/settings.h"
#include "tests/support/app_fixture.h"

namespace profile {

// What the user does on another device while a page is open here.
struct OtherDevices : start::AppAtRest {
    OtherDevices() {
        Configure();
        EnterUser();
    }

    // The data has to be changed before this call, as the event carries none.
    void TellNews() {
        Get<IEventDispatcher>()->Dispatch(accounts::UserDataEvent::Overtaken);
        Settle();
    }
};

TEST_F(OtherDevices, APegWordThatWasOnlyLookedAtStaysAsTheyHaveIt) {
    Show(ui::Screens::PegList);
    // Settling with the finger down makes the touch a hold, which opens the input field.
    user.FingerDown("seed");
    Settle();
    user.FingerUp();
    ASSERT_TRUE(user.Find("inputField"));

    Data().PegList.OverrideWord(services::PegList::_00_99, 1, "soda");
    TellNews();
    // Return ends the editing of a word that was not touched; the old word must not overwrite
    // "soda".
    user.Key(Qt::Key_Return);
    Settle();
    EXPECT_TRUE(user.Find("soda"));
}

TEST_F(OtherDevices, APegWordThatWasOnlyLookedAtIsNotClearedByASlowDoubleClick) {
    Data().PegList.OverrideWord(services::PegList::_00_99, 1, "soda");
    Show(ui::Screens::PegList);
    const QPoint pencil(user.Get("touchImage#1").width() - 66, 78);
    const QPoint place = user.PointOf("touchImage#1", pencil);
    user.FingerDown("touchImage#1", pencil);
    // One frame of a third of a second is longer than the whole hold of 0.14 s, yet it ends just
    // the first of its two halves. The next frame of 0.1 s covers the second half of 0.07 s.
    Frames(1, 1. / 3);
    ASSERT_FALSE(user.Find("cancelButton")); // on a slow device it may be a tap, whose end is told next
    Frames(1, 0.1);
    ASSERT_TRUE(user.Find("cancelButton"));
    user.FingerUp();
    // The second click falls on the spot where the finger was, now that editing has changed what
    // lies there.
    QTest::mouseClick(&window.Surface(), Qt::LeftButton, {}, place);
    user.Key(Qt::Key_Return);
    Settle();
    EXPECT_TRUE(user.Find("soda"));
}

TEST_F(OtherDevices, TheProfileCountsTheirLessons) {
    using namespace start::lessons_list;
    // One module with two lessons, neither of them done, hence "0 / 2".
    loadCurriculum({moduleOf(1, {0, 0})}, {});
    Show(ui::Screens::Profile);
    EXPECT_TRUE(user.Find("0 / 2"));
    Get<learning::ILessonController>()->UpdateAttempt(completed(101));
    EXPECT_TRUE(user.Find("1 / 2"));
}

TEST_F(OtherDevices, NobodyIsAskedForAReviewThatTheyHaveGivenThere) {
    Show(ui::Screens::Profile);
    Popup().Open(ui::Popups::RateAppPopup, learning::RateAppContext::AppStart);
    Settle();
    EXPECT_TRUE(user.Find("RateAppPopup"));
    // Both the open popup and the block on the profile page have to go once the news is told.
    Data().RateApp.RegisterRateApp();
    TellNews();
    EXPECT_FALSE(user.Find("RateAppPopup"));
    EXPECT_FALSE(user.Find("rateAppBlock"));
}
}
