#pragma once
#include "ui/popups/generic_popup_data.h"

namespace accounts {

// The message after a failed request: accountFailureMessage("Sign in").
inline ui::GenericPopupData accountFailureMessage(const QString& what) {
    return ui::GenericPopupData::New("Oops!\nSomething went wrong", what + " failed due to an error.\nPlease try again.");
}
}
