#include "accounts/user_data/user_rate_app.h"
#include "services/utils/date_time_extensions.h"

namespace accounts {

QDateTime UserRateApp::RatedAt() const { return services::DateTimeExtensions::FromUnixTimestamp(rateTimestamp); }

QDateTime UserRateApp::RewardedAt() const { return services::DateTimeExtensions::FromUnixTimestamp(rewardTimestamp); }

void UserRateApp::RegisterRateApp() {
    rateTimestamp = Now();
    SetDirty();
}

void UserRateApp::RegisterRateAppReward(int loci) {
    rewardTimestamp = Now();
    rewardLoci = loci;
    SetDirty();
}

void UserRateApp::Reset() {
    rateTimestamp = 0;
    rewardTimestamp = 0;
    rewardLoci = 0;
    SetDirty();
}

QJsonValue UserRateApp::ToJson() const { return records::toJson(*this); }

void UserRateApp::Members(records::Fields& f) {
    f("rate_timestamp", rateTimestamp);
    f("reward_timestamp", rewardTimestamp);
    f("reward_loci", rewardLoci);
}
}
