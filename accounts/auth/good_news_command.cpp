#include "accounts/auth/good_news_command.h"
#include "ui/popups/generic_popup_data.h"

namespace accounts {

void GoodNewsCommand::Tell(const QString& title, const QString& message) {
    auto closed = [run = Retain()](ui::GenericPopupButton) { run.Release(); };
    PopupController->Open(ui::Popups::Generic, ui::GenericPopupData::New(title, message).SetYesLabel("GREAT").OnClose({this, closed}));
}
}
