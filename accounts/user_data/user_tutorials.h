#pragma once
#include "accounts/user_data/user_data_node.h"

namespace accounts {

enum class TutorialId {
    None = 0,
    AppOnboarding = 10, // comes before the sign-in, so its state is kept on the device and never here
    GuidedTour = 12,
    MemoryPalacesIntroLesson = 13,
    Hearts = 100,
    Loci = 101,
    Recreation = 200,
    Inventory = 201,
    Notes = 202
};
enum class TutorialState { None = 0, Started = 10, Complete = 20, Skipped = 30 };

struct UserTutorialInfo {
    TutorialId Id{};
    TutorialState State{};
    qint64 ChangeTimestamp = 0;
    void Members(records::Fields& f);
};

class UserTutorials final : public UserDataNode {
public:
    const UserTutorialInfo* GetInfo(TutorialId id) const; // null without a record; good until the next change
    void SetState(TutorialId id, TutorialState state);
    void ResetState(TutorialId id);
    void ResetAll();

    const char* DtoKey() const override { return "tutorials"; }
    QJsonValue ToJson() const override;
    void Members(records::Fields& f);

private:
    std::vector<UserTutorialInfo> infos;
};
}
