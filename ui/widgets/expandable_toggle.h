#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

// A header that opens and closes what lies below it. A value set before its first frame is shown at once.
class ExpandableToggle : public WidgetView<Toggle> {
public:
    bool IsOn() const { return Item().IsOn(); }
    void SetIsOn(bool on) { Item().SetIsOn(on); }
    void SetIsOnAtOnce(bool on);
    virtual void SetToggleGroup(const ToggleGroup& group) { Item().SetGroup(group); }
    Signal<ExpandableToggle*> OnScaleStart, OnScaleEnd;
    Signal<ExpandableToggle*, double> OnScale; // how far it is open, 0 to 1

protected:
    void OnViewStart() override;
    virtual void OnToggleValueChanged(bool on);

private:
    Tween tween;
};
}
