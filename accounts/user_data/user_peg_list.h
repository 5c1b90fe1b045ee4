#pragma once
#include <map>
#include "accounts/user_data/user_data_node.h"

namespace services {
enum class PegList;
}

namespace accounts {

// The words that the user has put in place of the usual ones.
class UserPegList final : public UserDataNode {
public:
    using Words = std::map<int, QString>; // by the peg's number
    const Words& Items00() const { return items00; }
    const Words& Items000() const { return items000; }

    void OverrideWord(services::PegList peg, int index, const QString& word);
    // These say whether there was something to remove.
    bool TryResetWord(services::PegList peg, int index);
    bool TryReset(services::PegList peg);

    const char* DtoKey() const override { return "peg_list"; }
    QJsonValue ToJson() const override;
    void Members(records::Fields& f);

private:
    Words& WordsOf(services::PegList peg);
    Words items00;
    Words items000;
};
}
