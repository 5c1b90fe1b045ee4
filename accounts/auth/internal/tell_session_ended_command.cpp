#include "accounts/auth/internal/tell_session_ended_command.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/screens/main_screens.h"

namespace accounts {

void TellSessionEndedCommand::Execute() {
    run = Retain();
    EventMap->Map(ui::ScreenEvent::Shown, this, [this](const ui::ScreenBase* screen) {
        if (ui::isMainScreen(screen) || screen == &ui::Screens::Login) Tell();
    });
    // In the next frame, whoever went on from that popup into a lesson is on the way there. And whoever enters a palace closes
    // all messages unread: this one then comes again.
    EventMap->Map(ui::PopupEvent::Closed, this, [this](const ui::PopupBase*) {
        AsyncResolver->Resolve({this, &TellSessionEndedCommand::TellWhereTheyAre}, true);
    });
    TellWhereTheyAre();
}

void TellSessionEndedCommand::TellWhereTheyAre() {
    if (ui::isMainScreenOnTop(*ScreensController) || ScreensController->CheckScreenIsOnTop(ui::Screens::Login)) Tell();
}

void TellSessionEndedCommand::Tell() {
    if (!run) return;
    if (!Session->IsOver()) return End();
    if (PopupController->HasOpenPopups()) return;
    auto message = ui::GenericPopupData::New("Please sign in again", "You have been signed out on this device.");
    PopupController->Open(ui::Popups::Generic, message.OnClose({this, [this](ui::GenericPopupButton) { End(); }}));
}

// Somebody else may have signed in meanwhile.
void TellSessionEndedCommand::End() {
    EventMap->UnmapAll();
    const RunHandle ending = std::exchange(run, {});
    Session->IsOver() ? ending.Release() : ending.Break();
}
}
