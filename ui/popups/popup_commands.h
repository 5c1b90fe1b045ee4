/*
 * Lets command chains open, close and check popups: each command injects the popup controller and
 * makes its call there. The popup arrives as a pointer and is dereferenced unchecked, so a chain
 * must pass one that is not null.
 */
#pragma once
#include "framework/commands/command.h"
#include "ui/popups/popup_controller.h"

namespace ui {

class PopupOpenCommand final : public Command<const Popup<>*> {
    Inject<IPopupController> PopupController{this};
    void Execute(const Popup<>* popup) override { PopupController->Open(*popup); }
};

template <class T> class PopupOpenWith1ParamCommand final : public Command<const Popup<T>*, T> {
    Inject<IPopupController> PopupController{this};
    // Open takes the data by value and moves that copy into a shared T, so the popup does not see
    // later changes to the argument.
    void Execute(const Popup<T>* popup, Arg<T> data) override { PopupController->Open(*popup, data); }
};

class PopupCloseCommand final : public Command<const PopupBase*> {
    Inject<IPopupController> PopupController{this};
    void Execute(const PopupBase* popup) override { PopupController->Close(*popup); }
};

class PopupCloseImmediateCommand final : public Command<const PopupBase*> {
    Inject<IPopupController> PopupController{this};
    void Execute(const PopupBase* popup) override { PopupController->Close(*popup, true); }
};

class PopupTryCloseCommand final : public Command<const PopupBase*> {
    Inject<IPopupController> PopupController{this};
    void Execute(const PopupBase* popup) override {
        // A popup that is not open is passed over, so this may follow a command that has closed it
        // already.
        if (PopupController->CheckPopupOpen(*popup)) PopupController->Close(*popup);
    }
};

class PopupTryCloseImmediateCommand final : public Command<const PopupBase*> {
    Inject<IPopupController> PopupController{this};
    void Execute(const PopupBase* popup) override {
        if (PopupController->CheckPopupOpen(*popup)) PopupController->Close(*popup, true);
    }
};

class PopupCloseAllCommand final : public Command<> {
    Inject<IPopupController> PopupController{this};
    void Execute() override { PopupController->CloseAll(); }
};

class PopupCloseAllImmediateCommand final : public Command<> {
    Inject<IPopupController> PopupController{this};
    void Execute() override { PopupController->CloseAll(true); }
};

// For chains on PopupEvent::Closed that go on only when the last popup has gone.
class BreakIfHasOpenPopupsCommand final : public Command<> {
    Inject<IPopupController> PopupController{this};
    void Execute() override {
        // With A and B open, the Closed of the first to go breaks the chain here, and that of the
        // last lets it run to its end.
        if (PopupController->HasOpenPopups()) Break();
    }
};
}
