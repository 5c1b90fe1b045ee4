/*
 * Wraps a button and sends its click through a virtual method, so a derived button can hold it
 * back or add to it.
 */
#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

class ButtonView : public WidgetView<Button> {
public:
    bool IsInteractable() const { return Item().IsInteractable(); }
    void SetInteractable(bool on) { Item().SetInteractable(on); }
    Signal<> onClick;

protected:
    /* An override has to call this, or clicks are not bound. */
    void PostConstruct() override { BindTorvikEvent(Item().OnClick, &ButtonView::Clicked); }
    virtual void Clicked() { onClick(); }
};
}
