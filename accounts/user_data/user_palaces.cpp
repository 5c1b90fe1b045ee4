#include "accounts/user_data/user_palaces.h"
#include <algorithm>

namespace accounts {

bool UserPalaceInfo::AdjustNote(const QString& alias, const QString& note) {
    const QString text = note.trimmed();
    const auto stored = Notes.find(alias);
    const QString storedText = stored == Notes.end() ? QString() : stored->second;
    if (text.isEmpty()) return !storedText.trimmed().isEmpty() && Notes.erase(alias) > 0;
    if (text == storedText) return false;
    Notes[alias] = text;
    return true;
}

void UserPalaceInfo::Members(records::Fields& f) {
    f("PalaceId", PalaceId, records::Merge::Key);
    f("UnlockedRoomsAliases", UnlockedRoomsAliases);
    f("Notes", Notes);
}

void UserPalaces::SetInfos(std::vector<UserPalaceInfo> moved) {
    infos = std::move(moved);
    SetDirty();
}

void UserPalaces::AddUnlockedRoomAlias(int palaceId, const QString& alias) {
    auto& aliases = FindOrAdd(palaceId).UnlockedRoomsAliases;
    if (std::ranges::count(aliases, alias) > 0) return;
    aliases.push_back(alias);
    SetDirty();
}

void UserPalaces::ClearUnlockedRoomsAliases() {
    for (UserPalaceInfo& info : infos) info.UnlockedRoomsAliases.clear();
    SetDirty();
}

bool UserPalaces::UpdateNote(int palaceId, const QString& alias, const QString& note) {
    const bool changed = FindOrAdd(palaceId).AdjustNote(alias, note);
    if (changed) SetDirty();
    return changed;
}

void UserPalaces::ClearNotes() {
    for (UserPalaceInfo& info : infos) {
        if (!info.Notes.empty()) SetDirty();
        info.Notes.clear();
    }
}

UserPalaceInfo& UserPalaces::FindOrAdd(int palaceId) {
    const auto found = std::ranges::find(infos, palaceId, &UserPalaceInfo::PalaceId);
    return found != infos.end() ? *found : infos.emplace_back(UserPalaceInfo{.PalaceId = palaceId});
}

QJsonValue UserPalaces::ToJson() const { return records::toJson(*this); }

void UserPalaces::Members(records::Fields& f) { f("infos", infos); }
}
