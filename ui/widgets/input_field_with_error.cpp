#include "ui/widgets/input_field_with_error.h"

namespace ui {

void InputFieldWithError::ShowError(const QString& message) {
    HideError(); // the same again is one more wrong try
    Item().SetProperty("error", message);
    Item().SetProperty("faulty", true);
}

void InputFieldWithError::HideError() {
    Item().SetProperty("error", QString());
    Item().SetProperty("faulty", false);
}
}
