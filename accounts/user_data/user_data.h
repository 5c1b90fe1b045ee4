#pragma once
#include <map>
#include <tuple>
#include "accounts/user_data/user_account.h"
#include "accounts/user_data/user_closing_lessons.h"
#include "accounts/user_data/user_devices.h"
#include "accounts/user_data/user_palaces.h"
#include "accounts/user_data/user_peg_list.h"
#include "accounts/user_data/user_rate_app.h"
#include "accounts/user_data/user_streaks.h"
#include "accounts/user_data/user_transfer.h"
#include "accounts/user_data/user_tutorials.h"

namespace accounts {

// All of a user's state. A node stays where it is; what it holds is replaced when another device has written it.
struct UserData {
    UserAccount Account;
    UserDevices Devices;
    UserPalaces Palaces;
    UserPegList PegList;
    UserRateApp RateApp;
    UserStreaks Streaks;
    UserTransfer Transfer;
    UserTutorials Tutorials;
    UserClosingLessons ClosingLessons;

    // Both do without a configuration or a user.
    static UserData New(const records::Config* config, const AuthUser* user);
    // Throws when the account cannot be read. Any other such node starts from its defaults, and is never dirty.
    static UserData FromDictionary(const std::map<QString, QString>& fields, const records::Config* config, const AuthUser* user);

    // The nodes of these fields become what they say. False when that changed none.
    bool TakeOver(const std::map<QString, QString>& fields);

    bool CheckHasDirtyNodes() { return !GetDirtyNodes().empty(); }
    std::vector<UserDataNode*> GetDirtyNodes();
    auto Nodes() { return std::tie(Account, Devices, Palaces, PegList, RateApp, Streaks, Transfer, Tutorials, ClosingLessons); }

private:
    template <class Node> static bool TakeOverNode(Node& node, const std::map<QString, QString>& fields);
    template <class Node> static bool ReadNode(Node& node, const std::map<QString, QString>& fields);
};
}
