#include "engine/canvas/widgets.h"
#include <QLineF>
#include <cmath>
#include "engine/canvas/input.h"
#include "engine/scene/stage.h"

TouchArea::Touch TouchArea::Next(QPointF at) {
    QPointF canvas = ToCanvas(at);
    return last = {at, canvas, canvas - last.canvas};
}

void TouchArea::Press(QPointF at) {
    if (pressed || !interactable) return;
    last.canvas = start = ToCanvas(at);
    dragging = false;
    Store(pressed, true);
    Hover(this);
    OnPointerDown.Announce("touch", Next(at));
}

void TouchArea::Drag(QPointF to, TouchArea* under) {
    if (!pressed) return;
    Hover(under);
    constexpr double threshold = 30; // a finger is never quite still
    auto touch = Next(to);
    if (!dragging && QLineF(start, touch.canvas).length() >= threshold) {
        dragging = true;
        OnBeginDrag.Announce("touch", touch);
    }
    if (dragging) OnDrag.Announce("touch", touch);
}

void TouchArea::Lift(QPointF at) {
    if (!pressed) return;
    Next(at);
    End(interactable && IsHit(at));
}

void TouchArea::Lose() {
    if (pressed) End(false);
}

void TouchArea::End(bool click) {
    Store(pressed, false);
    OnPointerUp.Announce("touch", last);
    if (click) OnPointerClick.Announce("touch", last);
    if (click) Stage::Guard("touch", [&] { Clicked(); });
    if (std::exchange(dragging, false)) OnEndDrag.Announce("touch", last);
    Hover(nullptr);
}

void TouchArea::Hover(TouchArea* under) {
    auto* left = static_cast<TouchArea*>(hovered.lock().get());
    if (left == under) return;
    hovered = under ? under->Weak() : std::weak_ptr<SceneNode>();
    if (left) left->OnPointerExit.Announce("touch");
    if (under) under->OnPointerEnter.Announce("touch");
}

bool TouchArea::IsHit(QPointF at) const {
    auto size = Size();
    return at.x() >= 0 && at.y() >= 0 && at.x() < size.width() && at.y() < size.height();
}

void Progress::SetValue(double v) { Store(value, std::isnan(v) ? 0. : std::clamp(v, 0., 1.)); }

Tween Progress::FillTo(double to, double seconds) {
    return Tween::To(
        *this, seconds, [this] { return value; }, [this](double v) { SetValue(v); }, to);
}

void Toggle::SetGroup(const ToggleGroup& to) {
    group = to.shared;
    if (isOn) SetIsOn(true);
}

void Toggle::Switch(bool on, bool tell) {
    bool changed = Store(isOn, on);
    if (on && group) {
        auto* other = static_cast<Toggle*>(std::exchange(group->chosen, Weak()).lock().get());
        if (other && other != this && other->group == group) other->Switch(false, tell);
    }
    if (changed && tell) OnValueChanged(on);
}

void Toggle::Clicked() {
    Button::Clicked();
    if (!isOn || !group || group->allowSwitchOff) SetIsOn(!isOn);
}

void DropDown::SetOptions(const QStringList& texts) {
    options = texts;
    index = -1;
    Changed();
}

void DropDown::SetIndex(int i) {
    if (Store(index, Fit(i))) OnValueChanged(index);
}

void DropDown::SetOpen(bool on) {
    if (!Store(open, on)) return;
    Input::IgnoreSecondTap();
    on ? OnShow() : OnHide();
}

void DropDown::Clicked() {
    Button::Clicked();
    SetOpen(!open && !options.isEmpty());
}

void Slider::SetValue(double v) {
    if (Store(value, std::clamp(v, 0., 1.))) OnValueChanged(value);
}

void InputField::SetText(const QString& t) {
    if (Store(text, t)) OnValueChanged(QString(text)); // a listener may set another
}

void InputField::SetInteractable(bool on) {
    if (!on) Deselect();
    Store(interactable, on);
}

void InputField::Select() {
    if (interactable && Store(selected, true)) OnBeginEdit();
}

void InputField::Deselect(EndEditReason reason) {
    if (Store(selected, false)) OnEndEdit(QString(text), reason);
}

void ScrollView::SetScrollPosition(double to) { Scrolled(std::clamp(to, 0., extent)); }

void ScrollView::Scrolled(double to) {
    if (Store(position, to)) OnScroll(to);
}

Tween ScrollView::ScrollTo(double to, double seconds) {
    return Tween::To(
        *this, seconds, [this] { return position; }, [this](double v) { SetScrollPosition(v); }, to);
}

double ScrollView::PositionToShow(const Panel& panel, double margin) {
    LayOut();
    return PositionToShow(panel.CanvasRect(), margin);
}

double ScrollView::PositionToShow(const QRectF& rect, double margin) const {
    auto along = [&](QPointF canvas) { return position + (horizontal ? FromCanvas(canvas).x() : FromCanvas(canvas).y()); };
    double length = horizontal ? Size().width() : Size().height();
    double showsEnd = along(rect.bottomRight()) + margin - length;
    double showsStart = along(rect.topLeft()) - margin;
    return std::clamp(std::min(std::max(position, showsEnd), showsStart), 0., extent);
}
