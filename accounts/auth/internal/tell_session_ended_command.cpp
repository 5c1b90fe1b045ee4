#include "accounts/auth/internal/tell_session_ended_command.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/screens/main_screens.h"

namespace accounts {

void TellSessionEndedCommand::Execute() {
    run = Retain();
    if (ui::isOnMainScreen(*ScreensController) || ScreensController->CheckScreenIsActive(ui::Screens::Login)) return Tell();
    EventMap->Map(ui::ScreenEvent::Shown, this, [this](const ui::ScreenBase* screen) {
        if (ui::isMainScreen(screen) || screen == &ui::Screens::Login) Tell();
    });
}

void TellSessionEndedCommand::Tell() {
    EventMap->UnmapAll();
    if (!Session->IsOver()) return run.Break();
    auto message = ui::GenericPopupData::New("Please sign in again", "You have been signed out on this device.");
    PopupController->Open(ui::Popups::Generic, message.OnClose({this, [this](ui::GenericPopupButton) { run.Release(); }}));
}
}
