/*
 * Raises a panel by what the keyboard covers of the selected field. A change of the device or the
 * start of an edit leads to FollowKeyboard, which either lifts the panel through ManualShift or,
 * without a keyboard, brings it back to 0. Fields are held weakly, so one that is gone is passed
 * over.
 */
#include "ui/widgets/screen_keyboard_offset_component.h"
#include "engine/device/device.h"

namespace ui {

void ScreenKeyboardOffsetComponent::PostConstruct() {
    BindTorvikEvent(Device::Now().OnChanged, &ScreenKeyboardOffsetComponent::FollowKeyboard);
    ObserveFieldsIn(Node());
}

void ScreenKeyboardOffsetComponent::OnViewDisable() {
    shift.Kill();
    Item().SetOffset({});
}

void ScreenKeyboardOffsetComponent::ObserveFieldsIn(SceneNode& node) {
    if (auto* field = dynamic_cast<InputField*>(&node)) AddObservingInputField(*field);
    for (auto* child : node.Children()) ObserveFieldsIn(*child);
}

void ScreenKeyboardOffsetComponent::AddObservingInputField(InputField& field) {
    std::erase_if(fields, [](auto& known) { return known.expired(); });
    // A field that is known already is not bound again, or one edit would call FollowKeyboard
    // twice.
    if (std::ranges::any_of(fields, [&](auto& known) { return known.lock().get() == &field; })) return;
    fields.push_back(field.Weak());
    field.OnBeginEdit.Add({this, &ScreenKeyboardOffsetComponent::FollowKeyboard});
}

void ScreenKeyboardOffsetComponent::FollowKeyboard() {
    if (!Enabled()) return;
    if (double height = Device::Now().Profile().keyboardHeight; height > 0)
        ManualShift(height);
    else
        ShiftTo(0);
}

void ScreenKeyboardOffsetComponent::ManualShift(double keyboardHeight) {
    double keyboardTop = Device::Now().Profile().CanvasSize().height() - keyboardHeight;
    for (auto& known : fields) {
        auto* field = static_cast<InputField*>(known.lock().get());
        if (!field || !field->IsSelected()) continue;
        double covered = field->CanvasRect().bottom() - keyboardTop;
        // The field is measured where it stands now, so the present lift is added: 200 lifted, 30
        // still covered and an offsetY of 10 give 240.
        double lifted = -Item().Offset().y();
        if (covered > 0) ShiftTo(lifted + covered + Number("offsetY"));
    }
}

void ScreenKeyboardOffsetComponent::ShiftTo(double lift) {
    shift.Kill();
    if (Item().Offset().y() != -lift) shift = Item().MoveOffset({0, -lift}, Number("animationDuration")).Ease(QEasingCurve::Linear);
}
}
