#pragma once
#include "ui/widgets/widget_view.h"

namespace ui {

// Lifts what stands in it, so that the field being edited stays above the keyboard. It observes the fields that it has
// when it is made, and those that it is given.
class ScreenKeyboardOffsetComponent final : public WidgetView<Panel> {
public:
    void AddObservingInputField(InputField& field);
    void ManualShift(double keyboardHeight); // in canvas units

private:
    void PostConstruct() override;
    void OnViewDisable() override;
    void ObserveFieldsIn(SceneNode& node);
    void FollowKeyboard();
    void ShiftTo(double lift);
    std::vector<std::weak_ptr<SceneNode>> fields;
    Tween shift;
};
}
