/*
 * Opens the login popup for a guest and holds the command until the popup reports an opt-out or
 * its own closing. The early returns come before Retain, so in those cases nothing is opened,
 * mapped or held.
 */
#include "onboarding/account_forms/suggest_account_linking_command.h"
#include "onboarding/account_forms/login_popup_event.h"

namespace onboarding {

void SuggestAccountLinkingCommand::Execute(bool dismissIfLastCompleteLessonIsMissing) {
    if (AuthController->Method() != &accounts::AuthMethod::Guest) return;
    if (dismissIfLastCompleteLessonIsMissing && !LessonController->LastCompleteLesson()) return;
    if (ConfigController->Config().Features.SuggestAccountLinkingOncePerSession && suggestionShown) return;

    auto run = Retain();
    EventMap->Map(LoginPopupEvent::OptOut, this, [this, run] {
        // LoginPopupMediator dispatches OptOut and then closes the popup, so without this the
        // Closed handler would end the same run again.
        EventMap->UnmapAll();
        run.Break();
    });
    EventMap->Map(ui::PopupEvent::Closed, this, [this, run](const ui::PopupBase* popup) {
        if (popup != &ui::Popups::Login) return;
        EventMap->UnmapAll();
        AuthController->Method() == &accounts::AuthMethod::Guest ? run.Release() : run.Break();
    });
    PopupController->Open(ui::Popups::Login);
    suggestionShown = true;
}
}
