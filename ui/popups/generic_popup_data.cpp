/*
 * Builds and reads the description of a message popup. The setters change the object in place and
 * return it, so calls can be chained. The popup then asks it for labels, for the button behind the
 * back key and for the callbacks.
 */
#include "ui/popups/generic_popup_data.h"
#include <stdexcept>

namespace ui {

GenericPopupData GenericPopupData::New(QString title, QString message) { return {std::move(title), std::move(message)}; }

GenericPopupData& GenericPopupData::SetMessage(QString message) {
    Message = std::move(message);
    return *this;
}

GenericPopupData& GenericPopupData::SetButtons(GenericPopupButton buttons) {
    // Replaces the whole set and adds nothing to it: for two buttons pass Yes | No, which is 3.
    Buttons = buttons;
    return *this;
}

GenericPopupData& GenericPopupData::SetButtonLabel(GenericPopupButton button, QString label) {
    labels[button] = std::move(label);
    return *this;
}

GenericPopupData& GenericPopupData::OnOpen(Callback<> callback) {
    OnOpened = std::move(callback);
    return *this;
}

GenericPopupData& GenericPopupData::OnClose(Callback<GenericPopupButton> callback) {
    OnClosed = std::move(callback);
    return *this;
}

void GenericPopupData::Dispose() {
    OnOpened.reset();
    OnClosed.reset();
}

// Expects a single button. A label of its own wins, even for a button that is not shown; a
// combination such as 3 without one matches no case and throws.
QString GenericPopupData::GetButtonLabel(GenericPopupButton button) const {
    if (auto own = labels.find(button); own != labels.end()) return own->second;
    switch (button) {
        case GenericPopupButton::Yes:
            return "Ok";
        case GenericPopupButton::No:
            return "No";
        case GenericPopupButton::Cancel:
            return "Cancel";
        default:
            throw std::out_of_range("button " + std::to_string(int(button)));
    }
}

// The most cautious button present wins: for Yes | No the Cancel bit is missing, so the result is
// No.
GenericPopupButton GenericPopupData::BackButton() const {
    for (auto button : {GenericPopupButton::Cancel, GenericPopupButton::No, GenericPopupButton::Yes})
        if (HasButton(button)) return button;
    return GenericPopupButton::None;
}
}
