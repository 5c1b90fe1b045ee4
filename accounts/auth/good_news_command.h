#pragma once
#include "framework/commands/command.h"
#include "ui/popups/popup_controller.h"

namespace accounts {

// A command that may tell the user of a success, and then holds its binding until the message is closed.
class GoodNewsCommand : public Command<> {
protected:
    void Tell(const QString& title, const QString& message);
    void ThankForVerifying() { Tell("Thank you for verifying your email", "Your account is now verified."); }

private:
    Inject<ui::IPopupController> PopupController{this};
};
}
