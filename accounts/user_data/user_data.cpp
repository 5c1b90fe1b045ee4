#include "accounts/user_data/user_data.h"
#include "accounts/user_data/user_data_serializer.h"
#include "engine_layer/logger.h"

namespace accounts {
namespace {
std::optional<QString> storedTextOf(const UserDataNode& node, const std::map<QString, QString>& fields) {
    const auto field = fields.find(node.DtoKey());
    if (field == fields.end() || field->second.trimmed().isEmpty() || field->second == u"null") return std::nullopt;
    return field->second;
}
}

UserData UserData::New(const records::Config* config, const AuthUser* user) { return {.Account = UserAccount::New(config, user)}; }

// False when the document has nothing for the node.
template <class Node> bool UserData::ReadNode(Node& node, const std::map<QString, QString>& fields) {
    const auto text = storedTextOf(node, fields);
    if (!text) return false;
    try {
        node = UserDataSerializer::Deserialize<Node>(*text);
    } catch (const std::exception& fault) {
        LogProvider::GetLog<UserData>(LogLevel::Warning).Error("\"{0}\" cannot be read, and will not be saved: {1}", node.DtoKey(), fault);
        node.isStandIn = true;
    }
    return true;
}

UserData UserData::FromDictionary(const std::map<QString, QString>& fields, const records::Config* config, const AuthUser* user) {
    UserData data = New(config, user);
    if (const auto text = storedTextOf(data.Account, fields))
        data.Account = UserDataSerializer::Deserialize<UserAccount>(*text).UpdateVerificationForBackwardCompatibility(user);
    ReadNode(data.Devices, fields);
    if (!ReadNode(data.Palaces, fields)) {
        if (auto infos = data.Account.TakePalacesInfos()) data.Palaces.SetInfos(std::move(*infos));
    }
    ReadNode(data.PegList, fields);
    ReadNode(data.RateApp, fields);
    ReadNode(data.Streaks, fields);
    ReadNode(data.Transfer, fields);
    ReadNode(data.Tutorials, fields);
    return data;
}

std::vector<UserDataNode*> UserData::GetDirtyNodes() {
    std::vector<UserDataNode*> dirty;
    for (UserDataNode* node :
         std::initializer_list<UserDataNode*>{&Account, &Devices, &Palaces, &PegList, &RateApp, &Streaks, &Transfer, &Tutorials})
        if (node->IsDirty()) dirty.push_back(node);
    return dirty;
}
}
