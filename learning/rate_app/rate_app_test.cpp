/*
 * Tests the rating feature through its controller and through the popup, with user data held in
 * memory. The first fixture starts only the modules that the rules and the reward need, while the
 * second runs the app with a user entered, to watch the card on screen.
 */
#include "accounts/account/account_module.h"
#include "learning/loci/loci_controller.h"
#include "learning/loci/loci_module.h"
#include "learning/rate_app/rate_app_controller.h"
#include "learning/rate_app/rate_app_module.h"
#include "services/session/session_module.h"
#include "tests/support/app_fixture.h"
#include "tests/support/config_fixture.h"
#include "tests/support/data_in_memory.h"

namespace learning::rate_app_test {
using enum RateAppContext;

struct AccountLifeRating : ConfigTest {
    AccountLifeRating() {
        AddOwnTemplates({"ReviewPanel", "RateAppSuccessPopup"});
        Start<services::ConfigModule, services::SessionModule, DataInMemoryModule, accounts::AccountModule, LociModule, RateAppModule>();
        Configure(R"({"r": {"p": true, "r": 10, "o": 60}})");
    }

    void FinishReview() {
        Settle();
        user.Press("buttonFinish");
        Settle();
    }

    static IRateAppController& Rating() { return *Get<IRateAppController>(); }
    static int Loci() { return Get<ILociController>()->Loci(); }
};

TEST_F(AccountLifeRating, IsOfferedByTheRulesOfItsContext) {
    // With "m": 4 three stars are refused and four are enough, so that bound is inclusive.
    const struct {
        const char* rules;
        RateAppContext context;
        int stars;
        bool offered;
    } cases[] = {
        {R"("a": true)", AppStart, 0, true},
        {R"("a": true, "s": 3)", AppStart, 0, false}, // this is the first session
        {R"("a": true, "s": -1)", AppStart, 0, true},
        {R"("p": true, "f": true)", AppStart, 5, false},
        {R"("p": true)", Profile, 0, true},
        {R"("f": true, "m": 4)", LessonFeedback, 3, false},
        {R"("f": true, "m": 4)", LessonFeedback, 4, true},
        {"", DevMenu, 0, true},
    };
    for (const auto& c : cases) {
        Configure(QString(R"({"r": {%1}})").arg(c.rules));
        // The case before has left a rating registered, which would turn down the next one.
        Rating().Reset();
        EXPECT_EQ(Rating().CheckPopupAvailable(c.context, c.stars), c.offered) << c.rules;
        DataInMemory::Now().data->RateApp.RegisterRateApp();
        // Once a rating is registered only DevMenu still offers the popup, and even there no
        // review can be requested.
        EXPECT_EQ(Rating().CheckPopupAvailable(c.context, c.stars), c.context == DevMenu) << c.rules;
        EXPECT_FALSE(Rating().TryRequestingReview(c.context));
    }
    EXPECT_THROW(Rating().CheckPopupAvailable(RateAppContext(5)), std::out_of_range);
}

TEST_F(AccountLifeRating, TwoPressesMakeOneReviewAndOneReward) {
    EXPECT_TRUE(Rating().TryRequestingReview(Profile));
    // The first request is still waiting for its panel, so a second must not open another.
    EXPECT_FALSE(Rating().TryRequestingReview(Profile));
    FinishReview();
    EXPECT_EQ(Loci(), 0);
    EXPECT_TRUE(Rating().TryReward(true));
    // The end of the review alone pays nothing: the balance is still 0 then, and reaches 10, the
    // "r" of the fixture's configuration, in the frames after the reward was asked for.
    Frames(3, 60);
    EXPECT_EQ(Loci(), 10);
    EXPECT_FALSE(Rating().TryReward(false));
}

TEST_F(AccountLifeRating, ARewardThatIsDueDoesNotGoToTheNextUser) {
    Rating().TryRequestingReview(Profile);
    FinishReview();
    DataInMemory::Now().Unload();
    DataInMemory::Now().data = std::make_unique<accounts::UserData>();
    // The next user has rated as well, so a balance of 0 shows that the pending reward was
    // dropped, and not just that this user had none to expect.
    DataInMemory::Now().data->RateApp.RegisterRateApp();
    Frames(3, 60);
    EXPECT_EQ(Loci(), 0);
}

struct RateAppCard : start::AppAtRest {
    RateAppCard() { EnterUser(); }
};

TEST_F(RateAppCard, GoesUnseenOnceAReviewHasHiddenIt) {
    // Offline the press brings no review panel, so there is no finish button to press and the
    // popup closes by itself.
    for (const bool online : {false, true}) {
        device.Change([&](DeviceProfile& profile) { profile.online = online; });
        Popup().Open(ui::Popups::RateAppPopup, DevMenu);
        Settle();
        user.Press("rateAppButton");
        if (online) {
            Settle();
            user.Press("buttonFinish");
        }
        // Counts the frames in which the card can still be found while it closes. The steps are
        // short, as a single long one could skip the whole closing animation.
        int framesInSight = 0;
        for (int frame = 0; frame < 60; ++frame) {
            Frames(1, 0.01);
            framesInSight += user.Find("rateAppButton") != nullptr;
        }
        EXPECT_EQ(framesInSight > 0, !online) << "without a review it leaves as any card does";
        EXPECT_FALSE(Popup().CheckPopupOpen(ui::Popups::RateAppPopup));
    }
}
}
