#include "accounts/user_data/user_data.h"
#include "accounts/user_data/user_data_serializer.h"
#include "engine_layer/logger.h"

namespace accounts {

UserData UserData::New(const records::Config* config, const AuthUser* user) { return {.Account = UserAccount::New(config, user)}; }

// False when the document has nothing for the node.
template <class Node> bool UserData::ReadNode(Node& node, const std::map<QString, QString>& fields) {
    const auto text = node.TextIn(fields);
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
    if (const auto text = data.Account.TextIn(fields))
        data.Account = UserDataSerializer::Deserialize<UserAccount>(*text).UpdateVerificationForBackwardCompatibility(user);
    std::apply([&](UserAccount&, auto&... others) { (ReadNode(others, fields), ...); }, data.Nodes());
    if (!data.Palaces.TextIn(fields))
        if (auto infos = data.Account.TakePalacesInfos()) data.Palaces.SetInfos(std::move(*infos));
    return data;
}

template <class Node> bool UserData::TakeOverNode(Node& node, const std::map<QString, QString>& fields) {
    Node theirs;
    if (!ReadNode(theirs, fields)) return false;
    if (theirs.isStandIn) return node.isStandIn = true, false;
    static_cast<UserDataNode&>(theirs).changes = node.Changes(); // a write that is under way counts on it to grow only
    static_cast<UserDataNode&>(theirs).savedChanges = static_cast<UserDataNode&>(node).savedChanges;
    node = std::move(theirs);
    return true;
}

bool UserData::TakeOver(const std::map<QString, QString>& fields) {
    return std::apply([&](auto&... nodes) { return (int(TakeOverNode(nodes, fields)) + ...) > 0; }, Nodes());
}

std::vector<UserDataNode*> UserData::GetDirtyNodes() {
    auto dirty = std::apply([](auto&... nodes) { return std::vector<UserDataNode*>{&nodes...}; }, Nodes());
    std::erase_if(dirty, [](const UserDataNode* node) { return !node->IsDirty(); });
    return dirty;
}
}
