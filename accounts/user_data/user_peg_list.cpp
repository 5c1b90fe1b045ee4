#include "accounts/user_data/user_peg_list.h"
#include "ui/settings/settings.h"

namespace accounts {

void UserPegList::OverrideWord(ui::PegList peg, int index, const QString& word) {
    Words& words = WordsOf(peg);
    if (words.contains(index) && words[index] == word) return;
    words[index] = word;
    SetDirty();
}

bool UserPegList::TryResetWord(ui::PegList peg, int index) {
    if (WordsOf(peg).erase(index) == 0) return false;
    SetDirty();
    return true;
}

bool UserPegList::TryReset(ui::PegList peg) {
    if (WordsOf(peg).empty()) return false;
    WordsOf(peg).clear();
    SetDirty();
    return true;
}

UserPegList::Words& UserPegList::WordsOf(ui::PegList peg) { return peg == ui::PegList::_000_999 ? items000 : items00; }

QJsonValue UserPegList::ToJson() const { return records::toJson(*this); }

void UserPegList::Members(records::Fields& f) {
    f("items", items00);
    f("items000", items000);
}
}
