#pragma once
#include <QJsonObject>
#include "accounts/user_data/user_palaces.h"

namespace records {
struct Config;
}

namespace accounts {
struct AuthUser;

enum class UserProfileFrame { None = 0, Founder = 1 };

class UserAccount final : public UserDataNode {
public:
    static UserAccount New(const records::Config* config, const AuthUser* user);

    bool Verified() const { return verified; }
    qint64 VerificationTimestamp() const { return verificationTimestamp; }
    qint64 LastVerificationMessageTimestamp() const { return lastVerificationMessageTimestamp; }
    void SetVerified();
    void UpdateLastVerificationMessageTimestamp();
    // For accounts that were stored before they kept track of the verification.
    UserAccount& UpdateVerificationForBackwardCompatibility(const AuthUser* user);

    int Hearts() const { return hearts; }
    qint64 HeartsChangedTimestamp() const { return heartsChangedTimestamp; }
    void ChangeHearts(int count, qint64 timestamp); // with the same count, the time stays too
    // For hearts that only grew back. It asks for no write: every load works them out from the stored time.
    void GrowHearts(int count, qint64 timestamp);
    void CorrectHeartsTimestamp(qint64 timestamp);

    int Loci() const { return loci; }
    int LociSpent() const { return lociSpent; }
    void LociAdd(int amount);
    void LociSpend(int amount); // also below zero: check the balance first
    void ResetLociSpent();

    struct FrameChange {
        bool added = false;
        bool frameChanged = false;
    };
    UserProfileFrame CurrentFrame() const { return currentFrame; }
    const std::vector<UserProfileFrame>& Frames() const { return frames; }
    FrameChange AddFrame(UserProfileFrame frame, bool setAsCurrent);

    // Older documents kept the palaces here.
    std::optional<std::vector<UserPalaceInfo>> TakePalacesInfos();

    const char* DtoKey() const override { return "account"; }
    QJsonValue ToJson() const override;
    void Members(records::Fields& f);

private:
    bool verified = false;
    qint64 verificationTimestamp = 0;
    qint64 lastVerificationMessageTimestamp = 0;
    int hearts = 0;
    qint64 heartsChangedTimestamp = 0;
    int loci = 0;
    int lociSpent = 0;
    UserProfileFrame currentFrame{};
    std::vector<UserProfileFrame> frames;
    std::optional<std::vector<UserPalaceInfo>> palacesInfos;
    QJsonObject unknownMembers;
};
}
