#include "accounts/user_data/user_peg_list.h"
#include "services/settings/settings.h"

namespace accounts {

void UserPegList::OverrideWord(services::PegList peg, int index, const QString& word) {
    Words& words = WordsOf(peg);
    if (words.contains(index) && words[index] == word) return;
    words[index] = word;
    SetDirty();
}

bool UserPegList::TryResetWord(services::PegList peg, int index) {
    if (WordsOf(peg).erase(index) == 0) return false;
    SetDirty();
    return true;
}

bool UserPegList::TryReset(services::PegList peg) {
    if (WordsOf(peg).empty()) return false;
    WordsOf(peg).clear();
    SetDirty();
    return true;
}

UserPegList::Words& UserPegList::WordsOf(services::PegList peg) { return peg == services::PegList::_000_999 ? items000 : items00; }

QJsonValue UserPegList::ToJson() const { return records::toJson(*this); }

void UserPegList::Members(records::Fields& f) {
    f("items", items00);
    f("items000", items000);
}
}
