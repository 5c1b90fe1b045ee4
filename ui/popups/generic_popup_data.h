#pragma once
#include <QString>
#include <map>
#include <optional>
#include "framework/core/callback.h"

namespace ui {

// One button, or a set of them. None is also the answer of a message that was closed from outside.
enum class GenericPopupButton { None = 0, Yes = 1, Ok = Yes, No = 2, Cancel = 4 };
constexpr GenericPopupButton operator|(GenericPopupButton a, GenericPopupButton b) { return GenericPopupButton(int(a) | int(b)); }

// A message for Popups::Generic:
//   PopupController->Open(Popups::Generic, GenericPopupData::New("Oops", "Try later.").OnClose({this, &Mediator::OnAnswer}));
struct GenericPopupData {
    static GenericPopupData New(QString title, QString message); // with the one button "Ok"
    GenericPopupData& SetMessage(QString message);
    GenericPopupData& SetButtons(GenericPopupButton buttons);
    GenericPopupData& SetNoButtons() { return SetButtons(GenericPopupButton::None); }
    GenericPopupData& SetButtonLabel(GenericPopupButton button, QString label);
    GenericPopupData& SetOkLabel(QString label) { return SetButtonLabel(GenericPopupButton::Ok, std::move(label)); }
    GenericPopupData& SetYesLabel(QString label) { return SetButtonLabel(GenericPopupButton::Yes, std::move(label)); }
    GenericPopupData& SetNoLabel(QString label) { return SetButtonLabel(GenericPopupButton::No, std::move(label)); }
    GenericPopupData& SetCancelLabel(QString label) { return SetButtonLabel(GenericPopupButton::Cancel, std::move(label)); }
    GenericPopupData& SetYesLoses() { return YesLoses = true, *this; } // something that the user has done: it is red
    // Each runs in the frame after its animation, if its owner still lives. An immediate close skips OnClose.
    GenericPopupData& OnOpen(Callback<> callback);
    GenericPopupData& OnClose(Callback<GenericPopupButton> callback);
    void Dispose(); // lets go of both

    bool HasButton(GenericPopupButton button) const { return int(Buttons) & int(button); }
    bool HasOkButton() const { return HasButton(GenericPopupButton::Ok); }
    bool HasNoButton() const { return HasButton(GenericPopupButton::No); }
    bool HasCancelButton() const { return HasButton(GenericPopupButton::Cancel); }
    QString GetButtonLabel(GenericPopupButton button) const;
    GenericPopupButton BackButton() const; // what the back key stands for

    QString Title, Message;
    GenericPopupButton Buttons = GenericPopupButton::Yes;
    bool YesLoses = false;
    std::optional<Callback<>> OnOpened;
    std::optional<Callback<GenericPopupButton>> OnClosed;
    std::map<GenericPopupButton, QString> labels;
};
}
