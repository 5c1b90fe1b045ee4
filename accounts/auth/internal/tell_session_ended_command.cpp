#include "accounts/auth/internal/tell_session_ended_command.h"
#include "ui/screens/main_screens.h"

namespace accounts {

void TellSessionEndedCommand::Execute() {
    run = Retain();
    EventMap->Map(ui::ScreenEvent::Shown, this, [this](const ui::ScreenBase* screen) {
        if (ui::isMainScreen(screen) || screen == &ui::Screens::Login) Tell();
    });
    if (ui::isOnMainScreen(*ScreensController) || ScreensController->CheckScreenIsActive(ui::Screens::Login)) Tell();
}

// Whoever enters a palace closes all messages unread. This one then comes again.
void TellSessionEndedCommand::Tell() {
    if (!message.expired()) return; // it is open, or waits for its turn
    if (!Session->IsOver()) {
        EventMap->UnmapAll();
        return run.Break();
    }
    auto read = [this](ui::GenericPopupButton) {
        EventMap->UnmapAll();
        Session->IsOver() ? run.Release() : run.Break(); // somebody else may have signed in, which closes it too
    };
    const auto next = std::make_shared<ui::GenericPopupData>(
        ui::GenericPopupData::New("Please sign in again", "You have been signed out on this device.").OnClose({this, read}));
    message = next;
    PopupController->Open(ui::Popups::Generic, next);
}
}
