#pragma once
#include "accounts/user_data/user_peg_list.h"
#include "framework/core/event.h"
#include "services/settings/settings.h"

namespace profile {

struct PegListEvent {
    // With the peg's number.
    inline static constexpr Event<services::PegList, int> WordChanged{type<PegListEvent>, "WordChanged"};
    inline static constexpr Event<services::PegList, int> WordValidationError{type<PegListEvent>, "WordValidationError"};
    inline static constexpr Event<services::PegList> ListReset{type<PegListEvent>, "ListReset"};
};

// The words that the user has put in place of the usual ones. Without a user's data every change is ignored.
class IPegListController {
public:
    virtual ~IPegListController() = default;
    virtual const accounts::UserPegList* PegList() const = 0; // null unless loaded
    bool IsLoaded() const { return PegList(); }
    virtual void OverwriteWord(services::PegList peg, int index, const QString& word) = 0;
    virtual void ResetWord(services::PegList peg, int index) = 0;
    virtual void Reset(services::PegList peg) = 0;
};
}
