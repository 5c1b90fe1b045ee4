/*
 * Keeps the state shared by the rating rules and the payment. The user's record and the
 * configuration are looked up at each use, so nothing here goes stale when they change, while the
 * running review and the delayed payment are held as members. A derived class supplies the review
 * itself through RequestReviewImpl, whose answer leads to OnReviewEnd.
 */
#pragma once
#include "accounts/user_data/user_data_controller.h"
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "learning/loci/loci_controller.h"
#include "learning/rate_app/rate_app_controller.h"
#include "services/config/config_controller.h"
#include "services/session/session_controller.h"

namespace learning {

// The rules and the reward, whatever the marketplace.
class RateAppControllerBase : public Object, public IRateAppController {
public:
    const accounts::UserRateApp& RateApp() const override { return Record(); }
    bool CheckPopupAvailable(RateAppContext context, int stars) const override;
    // A rating alone hides the block; the session period, stars and reward flag play no part.
    bool CheckProfileBlockAvailable() const override { return Config().EnabledOnProfile && !Record().Rated(); }
    bool TryRequestingReview(RateAppContext context, int stars) override;
    bool TryReward(bool withDelay) override;
    void Reset() override { Record().Reset(); }

protected:
    // Answers once, with whether the review went through.
    virtual void RequestReviewImpl(const Callback<bool>& onEnd) = 0;

private:
    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<services::ISessionController> SessionController{this};
    Inject<accounts::IUserDataController> UserDataController{this};
    Inject<ILociController> LociController{this};

    void PostConstruct() override;
    void OnUserDataUnloaded();
    void OnReviewEnd(bool success);
    void OnRateAppSuccess();
    bool IsEnabled(RateAppContext context) const;
    // Returns a mutable reference even from const methods, so changes land directly in the loaded
    // user's data.
    accounts::UserRateApp& Record() const { return UserDataController->LoadedData().RateApp; }
    const records::ConfigRateApp& Config() const { return ConfigController->Config().RateApp; }

    // Non-null while a review runs, which is what turns a second request away.
    std::shared_ptr<Object> review; // owns the answer of the one that runs
    // Lets a later TryReward or an unload cancel the waiting payment; it may still be the default
    // id when cancelled.
    IAsyncResolver::CallId rewardCall = IAsyncResolver::DefaultCallId;
};
}
