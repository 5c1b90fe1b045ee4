/*
 * Decides when a rating may be asked for and carries a request through to its reward.
 * TryRequestingReview starts the review, its answer is dispatched as Success or Fail, and Success
 * marks the record as rated and schedules the payment. Rated and rewarded are kept apart in the
 * record, so a user who rated but was not paid still qualifies for TryReward.
 */
#include "learning/rate_app/internal/rate_app_controller_base.h"

namespace learning {

void RateAppControllerBase::PostConstruct() {
    EventMap->Map(RateAppEvent::Success, this, &RateAppControllerBase::OnRateAppSuccess);
    EventMap->Map(accounts::UserDataEvent::Unloaded, this, &RateAppControllerBase::OnUserDataUnloaded);
}

// Nothing of this is for the next user. A reward that is due stands in the record, and its owner's next start pays it.
void RateAppControllerBase::OnUserDataUnloaded() {
    review.reset();
    AsyncResolver->CancelCall(rewardCall);
}

bool RateAppControllerBase::IsEnabled(RateAppContext context) const {
    switch (context) {
        case RateAppContext::AppStart:
            return Config().EnabledOnAppStart;
        case RateAppContext::Profile:
            return Config().EnabledOnProfile;
        case RateAppContext::LessonFeedback:
            return Config().EnabledOnLessonFeedback;
        case RateAppContext::DevMenu:
            return true;
    }
    throw std::out_of_range("context " + std::to_string(int(context)));
}

bool RateAppControllerBase::CheckPopupAvailable(RateAppContext context, int stars) const {
    if (!IsEnabled(context)) return false;
    if (context == RateAppContext::DevMenu) return true;
    const int period = Config().ShowOnceInSessions;
    // With a period of 3, sessions 3 and 6 pass while 4 and 5 do not. A period of 0 lifts the
    // limit, and is tested first because the modulo would divide by it.
    if (context == RateAppContext::AppStart && period != 0 && SessionController->LocalSessionNumber() % period != 0) return false;
    if (context == RateAppContext::LessonFeedback && stars < Config().FeedbackMinStarsToRateApp) return false;
    return !Record().Rated() && !Record().Rewarded();
}

bool RateAppControllerBase::TryRequestingReview(RateAppContext context, int stars) {
    if (Record().Rated() || review) {
        Log.Warn("Store review already requested");
        return false;
    }
    if (!IsEnabled(context)) return false;
    if (stars < Config().FeedbackMinStarsToRateApp) {
        Log.Warn("Not enough stars for platform review request");
        return false;
    }
    // Set before the request, so that even an immediate answer finds it in place and clears it.
    review = Make<Object>();
    RequestReviewImpl({review.get(), [this](bool success) { OnReviewEnd(success); }});
    return true;
}

void RateAppControllerBase::OnReviewEnd(bool success) {
    // Cleared before the dispatch, so a listener to Fail can request another review at once.
    review.reset();
    EventMap->Dispatch(success ? RateAppEvent::Success : RateAppEvent::Fail);
}

void RateAppControllerBase::OnRateAppSuccess() {
    Record().RegisterRateApp();
    TryReward(true);
}

bool RateAppControllerBase::TryReward(bool withDelay) {
    if (!Record().Rated() || Record().Rewarded()) {
        Log.Debug(Record().Rated() ? "User already rewarded" : "App not rated");
        return false;
    }
    // Replaces a payment still waiting, so repeated calls leave one timer. The delayed call passes
    // false and checks the record again before paying.
    AsyncResolver->CancelCall(rewardCall);
    if (withDelay) {
        rewardCall = AsyncResolver->DelayedCall({this, [this] { TryReward(false); }}, Config().RewardTimeout);
        return true;
    }
    LociController->AddLoci(Config().RewardLoci);
    // Marked before Rewarded goes out, so a listener calling TryReward gets false.
    Record().RegisterRateAppReward(Config().RewardLoci);
    EventMap->Dispatch(RateAppEvent::Rewarded);
    return true;
}
}
