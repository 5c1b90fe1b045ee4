#include "accounts/user_data/user_account.h"
#include <algorithm>
#include <limits>
#include "accounts/auth/auth_user.h"
#include "records/config/config.h"

namespace accounts {

UserAccount UserAccount::New(const records::Config* config, const AuthUser* user) {
    UserAccount account;
    if (user && user->EmailVerified) {
        account.verified = true;
        account.verificationTimestamp = Now();
    }
    if (config) {
        account.hearts = config->Resources.HeartsDefault;
        account.loci = config->Resources.LociDefault;
    }
    return account;
}

void UserAccount::SetVerified() {
    if (verified) return;
    verified = true;
    verificationTimestamp = Now();
    lastVerificationMessageTimestamp = 0;
    SetDirty();
}

void UserAccount::UpdateLastVerificationMessageTimestamp() {
    lastVerificationMessageTimestamp = Now();
    SetDirty();
}

UserAccount& UserAccount::UpdateVerificationForBackwardCompatibility(const AuthUser* user) {
    if (user && user->EmailVerified && verificationTimestamp == 0 && lastVerificationMessageTimestamp == 0) SetVerified();
    return *this;
}

void UserAccount::ChangeHearts(int count, qint64 timestamp) {
    if (count == hearts) return;
    hearts = count;
    heartsChangedTimestamp = timestamp;
    SetDirty();
}

void UserAccount::GrowHearts(int count, qint64 timestamp) {
    hearts = count;
    heartsChangedTimestamp = timestamp;
}

void UserAccount::CorrectHeartsTimestamp(qint64 timestamp) {
    heartsChangedTimestamp = timestamp;
    SetDirty();
}

void UserAccount::LociAdd(int amount) {
    loci = int(std::min<qint64>(qint64(loci) + amount, std::numeric_limits<int>::max()));
    SetDirty();
}

void UserAccount::LociSpend(int amount) {
    loci -= amount;
    lociSpent += amount;
    SetDirty();
}

void UserAccount::ResetLociSpent() {
    if (lociSpent <= 0) return;
    lociSpent = 0;
    SetDirty();
}

UserAccount::FrameChange UserAccount::AddFrame(UserProfileFrame frame, bool setAsCurrent) {
    const FrameChange change{.added = std::ranges::count(frames, frame) == 0, .frameChanged = setAsCurrent && frame != currentFrame};
    if (change.added) frames.push_back(frame);
    if (change.frameChanged) currentFrame = frame;
    if (change.added || change.frameChanged) SetDirty();
    return change;
}

std::optional<std::vector<UserPalaceInfo>> UserAccount::TakePalacesInfos() {
    if (palacesInfos) SetDirty();
    return std::exchange(palacesInfos, std::nullopt);
}

QJsonValue UserAccount::ToJson() const { return records::toJson(*this); }

void UserAccount::Members(records::Fields& f) {
    f("verified", verified);
    f("verification_timestamp", verificationTimestamp);
    f("verification_message_timestamp", lastVerificationMessageTimestamp);
    f("hearts", hearts); // no sum: each device has grown back the same ones. They go with their time (mergeUserData)
    f("hearts_timestamp", heartsChangedTimestamp);
    f("loci", loci, records::Merge::Sum);
    f("lociSpent", lociSpent, records::Merge::Sum);
    f("current_frame", currentFrame);
    f("frames", frames);
    f("palaces_infos", palacesInfos);
    f.KeepUnknown(unknownMembers);
}
}
