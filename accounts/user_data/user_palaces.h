#pragma once
#include <map>
#include "accounts/user_data/user_data_node.h"

namespace accounts {

struct UserPalaceInfo {
    int PalaceId = 0;
    std::vector<QString> UnlockedRoomsAliases;
    std::map<QString, QString> Notes; // by the item's alias

    // Stores the note trimmed; a blank one removes it. Says whether that changed something.
    bool AdjustNote(const QString& alias, const QString& note);
    void Members(records::Fields& f);
};

class UserPalaces final : public UserDataNode {
public:
    const std::vector<UserPalaceInfo>& Infos() const { return infos; }
    void SetInfos(std::vector<UserPalaceInfo> moved);

    void AddUnlockedRoomAlias(int palaceId, const QString& alias);
    void ClearUnlockedRoomsAliases();
    bool UpdateNote(int palaceId, const QString& alias, const QString& note); // whether it changed
    void ClearNotes();

    const char* DtoKey() const override { return "palaces"; }
    QJsonValue ToJson() const override;
    void Members(records::Fields& f);

private:
    UserPalaceInfo& FindOrAdd(int palaceId);
    std::vector<UserPalaceInfo> infos;
};
}
