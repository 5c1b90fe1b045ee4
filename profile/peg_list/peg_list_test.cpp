/*
 * Checks that a peg word opened for editing but left unchanged does not overwrite a newer one from
 * another device.
 */
#include "accounts/user_data/user_data_controller.h"
#include "services/settings/settings.h"
#include "tests/support/app_fixture.h"

namespace profile {

struct PegWords : start::AppAtRest {};

TEST_F(PegWords, AWordThatWasOnlyLookedAtStaysAsAnotherDeviceHasIt) {
    Configure();
    EnterUser();
    Show(ui::Screens::PegList);
    user.FingerDown("seed");
    Settle();
    user.FingerUp();
    ASSERT_TRUE(user.Find("inputField"));

    Data().PegList.OverrideWord(services::PegList::_00_99, 1, "soda"); // on the other device
    // Return follows at once, with no settling in between, so the unchanged word must be harmless
    // even right after the news.
    Get<IEventDispatcher>()->Dispatch(accounts::UserDataEvent::Overtaken);
    user.Key(Qt::Key_Return);
    Settle();
    EXPECT_TRUE(user.Find("soda"));
}
}
