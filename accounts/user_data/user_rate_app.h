#pragma once
#include "accounts/user_data/user_data_node.h"

namespace accounts {

class UserRateApp final : public UserDataNode {
public:
    qint64 RateTimestamp() const { return rateTimestamp; }
    bool Rated() const { return rateTimestamp != 0; }
    QDateTime RatedAt() const;
    qint64 RewardTimestamp() const { return rewardTimestamp; }
    bool Rewarded() const { return rewardTimestamp != 0; }
    QDateTime RewardedAt() const;
    int RewardLoci() const { return rewardLoci; }

    void RegisterRateApp();
    void RegisterRateAppReward(int loci);
    void Reset();

    const char* DtoKey() const override { return "rate_app"; }
    QJsonValue ToJson() const override;
    void Members(records::Fields& f);

private:
    qint64 rateTimestamp = 0;
    qint64 rewardTimestamp = 0;
    int rewardLoci = 0;
};
}
