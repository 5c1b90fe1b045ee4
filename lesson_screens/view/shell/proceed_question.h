#pragma once
#include "framework/core/callback.h"
#include "ui/popups/popup_controller.h"

namespace lesson_screens {

// "Proceed to the next step?", for an answer with empty inputs. Its popup keeps it alive, also while that waits its turn.
class ProceedQuestion final : public Object {
public:
    static std::shared_ptr<ProceedQuestion> Ask(ui::IPopupController& popups, const Callback<>& onConfirmed);
    ProceedQuestion(ui::IPopupController& p, Callback<> confirmed) : popups(p), onConfirmed(std::move(confirmed)) {}
    // Closes it as soon as it is open, and no answer counts any more.
    void Withdraw();

private:
    ui::IPopupController& popups;
    Callback<> onConfirmed;
    bool isOpen = false;
    bool isWithdrawn = false;
};
}
