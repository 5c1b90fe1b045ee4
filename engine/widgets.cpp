/*
 * Turns what an item reports of a finger into the signals of one touch, and keeps widget state so
 * that Changed() runs just when a value really differs. Press opens a touch, Drag and Lift pass
 * each point through Next, and Lift and Lose both finish in End. Handlers run inside Stage::Guard,
 * after the state they may ask for has been set.
 */
#include "engine/widgets.h"
#include <QLineF>
#include "engine/stage.h"

// Stores a new value and says whether it was new.
template <class T> static bool change(T& value, const T& to) {
    if (value == to) return false;
    value = to;
    return true;
}
void TouchArea::SetInteractable(bool on) {
    if (change(interactable, on)) Changed();
}
TouchArea::Touch TouchArea::Next(QPointF at) {
    QPointF canvas = ToCanvas(at);
    // The delta is worked out before the assignment replaces last: from canvas x 100 to 130 it is
    // 30.
    return last = {at, canvas, canvas - last.canvas};
}
void TouchArea::Press(QPointF at) {
    if (pressed || !interactable) return;
    // Without this the first delta would reach back to where the previous touch ended.
    last.canvas = start = ToCanvas(at);
    pressed = true;
    dragging = false;
    Changed();
    Stage::Guard("touch", [&] { OnPointerEnter(); });
    Stage::Guard("touch", [&] { OnPointerDown(Next(at)); });
}
void TouchArea::Drag(QPointF to) {
    if (!pressed) return;
    constexpr double threshold = 30; // a finger is never quite still
    auto touch = Next(to);
    // Measured from the start, not from the last point, so slow moves add up: 20 units and then 15
    // the same way make 35 and begin the drag.
    if (!dragging && QLineF(start, touch.canvas).length() >= threshold) {
        dragging = true;
        Stage::Guard("touch", [&] { OnBeginDrag(touch); });
    }
    if (dragging) Stage::Guard("touch", [&] { OnDrag(touch); });
}
void TouchArea::Lift(QPointF at) {
    if (!pressed) return;
    Next(at);
    // Having dragged does not rule out a click; leaving the panel does.
    End(interactable && QRectF(QPointF(), Size()).contains(at));
}
void TouchArea::Lose() {
    if (pressed) End(false);
}
void TouchArea::End(bool click) {
    auto life = Weak(); // a click may close the window it is in
    pressed = false;
    Changed();
    Stage::Guard("touch", [&] { OnPointerUp(last); });
    if (click && !life.expired()) Stage::Guard("touch", [&] { OnPointerClick(last); });
    if (click && !life.expired()) Stage::Guard("touch", [&] { Clicked(); });
    if (!life.expired() && std::exchange(dragging, false)) Stage::Guard("touch", [&] { OnEndDrag(last); });
    if (!life.expired()) Stage::Guard("touch", [&] { OnPointerExit(); });
}
void Label::SetText(const QString& t) {
    if (change(text, t)) Changed();
}
void Label::SetColorName(const QString& name) {
    if (change(colorName, name)) Changed();
}
void Button::SetText(const QString& t) {
    if (change(text, t)) Changed();
}
void Toggle::SetIsOnSilent(bool on) {
    if (change(isOn, on)) Changed();
}
void Toggle::SetIsOn(bool on) {
    if (!change(isOn, on)) return;
    Changed();
    OnValueChanged(on);
}
void Toggle::Clicked() {
    Button::Clicked();
    SetIsOn(!isOn);
}
