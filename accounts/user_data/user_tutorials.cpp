#include "accounts/user_data/user_tutorials.h"
#include <algorithm>

namespace accounts {

void UserTutorialInfo::Members(records::Fields& f) {
    f("i", Id, records::Merge::Key);
    f("s", State);
    f("t", ChangeTimestamp);
}

const UserTutorialInfo* UserTutorials::GetInfo(TutorialId id) const {
    const auto found = std::ranges::find(infos, id, &UserTutorialInfo::Id);
    return found == infos.end() ? nullptr : &*found;
}

void UserTutorials::SetState(TutorialId id, TutorialState state) {
    const auto found = std::ranges::find(infos, id, &UserTutorialInfo::Id);
    if (found != infos.end() && found->State == state) return;
    UserTutorialInfo& info = found != infos.end() ? *found : infos.emplace_back();
    info = {id, state, Now()};
    SetDirty();
}

void UserTutorials::ResetState(TutorialId id) {
    if (std::erase_if(infos, [id](const UserTutorialInfo& info) { return info.Id == id; }) > 0) SetDirty();
}

void UserTutorials::ResetAll() {
    infos.clear();
    SetDirty();
}

QJsonValue UserTutorials::ToJson() const { return records::toJson(*this); }

void UserTutorials::Members(records::Fields& f) { f("i", infos); }
}
