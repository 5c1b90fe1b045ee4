#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

// A field of a form. Its signals are those of Item().
class InputFieldWithError final : public WidgetView<InputField> {
public:
    const QString& Text() const { return Item().Text(); }
    void SetText(const QString& text) { Item().SetText(text); }
    // Without a message, the outline alone says that something is wrong.
    void ShowError(const QString& message);
    void HideError();
};
}
