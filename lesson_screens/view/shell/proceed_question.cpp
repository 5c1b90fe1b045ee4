/*
 * Asks for confirmation in a popup and calls back only on Yes, with two flags that let the
 * question be withdrawn before or after the popup has opened.
 */
#include "lesson_screens/view/shell/proceed_question.h"
#include "ui/popups/generic_popup_data.h"

namespace lesson_screens {

std::shared_ptr<ProceedQuestion> ProceedQuestion::Ask(ui::IPopupController& popups, const Callback<>& onConfirmed) {
    using enum ui::GenericPopupButton;
    const auto question = Make<ProceedQuestion>(popups, onConfirmed);
    const auto opened = [question] {
        question->isOpen = true;
        // Withdrawn while still waiting: Withdraw could only set its flag then, so the closing is
        // made up for here.
        if (question->isWithdrawn) question->Withdraw();
    };
    const auto closed = [question](ui::GenericPopupButton button) {
        question->isOpen = false;
        if (button == Yes && !question->isWithdrawn) question->onConfirmed();
    };
    auto data = ui::GenericPopupData::New("Proceed to the next step?", "You haven't filled all the inputs");
    data.SetButtons(Yes | Cancel).SetYesLabel("Confirm").SetCancelLabel("Cancel");
    popups.Open(ui::Popups::Generic, data.OnOpen({question.get(), opened}).OnClose({question.get(), closed}));
    return question;
}

void ProceedQuestion::Withdraw() {
    // Set before Close, so that a Yes coming in during the closing is ignored.
    isWithdrawn = true;
    if (std::exchange(isOpen, false) && popups.CheckPopupOpen(ui::Popups::Generic)) popups.Close(ui::Popups::Generic);
}
}
