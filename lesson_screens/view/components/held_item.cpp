/*
 * Tells a tap on an item from a drag that has to be preceded by a hold. The gesture goes from
 * Pressed to Held when the hold time is over, to Carried when the drag begins, and back to None
 * through OnUp, which LetGo uses too. The function glide moves panels to new places without a
 * jump.
 */
#include "lesson_screens/view/components/held_item.h"
#include "engine/scene/stage.h"

namespace lesson_screens {

void HeldItem::PostConstruct() {
    BindTorvikEvent(receiver->OnPointerDown, &HeldItem::OnDown);
    BindTorvikEvent(receiver->OnBeginDrag, &HeldItem::OnBeginDrag);
    BindTorvikEvent(receiver->OnDrag, [this](const TouchArea::Touch& touch) {
        if (gesture == Gesture::Carried) OnDragging(touch.canvas);
    });
    BindTorvikEvent(receiver->OnPointerUp, &HeldItem::OnUp);
    BindTorvikEvent(receiver->OnPointerClick, [this](const TouchArea::Touch&) {
        if (std::exchange(isTap, false)) OnTap();
    });
}

void HeldItem::SetBlockRaycasts(bool receivesTouches) {
    if (!receivesTouches) LetGo();
    receiver->SetInteractable(receivesTouches);
}

void HeldItem::SetMark(std::optional<bool> isCorrect) { Rect().SetProperty("mark", !isCorrect ? "" : *isCorrect ? "right" : "wrong"); }

void HeldItem::OnDown(TouchArea::Touch touch) {
    gesture = Gesture::Pressed;
    isTap = true;
    grip = touch.canvas - Rect().ToCanvas({});
    // Without a hold time the gesture stays at Pressed, so the item can be tapped but not carried.
    if (!holdTime) return;
    hold = Tween::Run(*receiver, *holdTime, [this](double share) { Rect().SetProperty("hold", share); });
    hold.HearsTouches().Ease(QEasingCurve::Linear).OnComplete([this] {
        gesture = Gesture::Held;
        receiver->KeepDrag();
    });
}

void HeldItem::OnBeginDrag(TouchArea::Touch) {
    isTap = false;
    if (gesture != Gesture::Held) return OnUp({});
    gesture = Gesture::Carried;
    Stage::Now().tweens.Kill(Rect(), true);
    Rect().SetProperty("carried", true);
    OnDragBegin();
}

void HeldItem::OnUp(TouchArea::Touch) {
    const auto was = std::exchange(gesture, Gesture::None);
    // A release after the gesture has ended does nothing, so OnTouchUp comes once for each
    // gesture.
    if (was == Gesture::None) return;
    hold.Kill();
    Rect().SetProperty("hold", 0);
    Rect().SetProperty("carried", false);
    OnTouchUp();
    if (was == Gesture::Carried) OnDragEnd();
}

void HeldItem::LetGo() {
    isTap = false;
    OnUp({});
}

void HeldItem::Follow(QPointF finger, Qt::Orientations directions) {
    // With an offset of 10, the item at 110, a grip of 5 and the finger at 135, the new offset is
    // 30: the item moves to 130, again 5 from the finger.
    const auto to = Rect().Offset() + finger - grip - Rect().ToCanvas({});
    Rect().SetOffset({directions & Qt::Horizontal ? to.x() : 0, directions & Qt::Vertical ? to.y() : 0});
}

void glide(const std::vector<Panel*>& panels, const std::function<void()>& move) {
    std::vector<QPointF> from;
    for (auto* panel : panels) {
        from.push_back(panel->ToCanvas({}));
        Stage::Now().tweens.Kill(*panel);
        panel->SetOffset({});
    }
    move();
    for (std::size_t i = 0; i < panels.size(); ++i) {
        // A panel that went from 100 to 160 gets an offset of -60, so it still appears at 100, and
        // then glides to 0. The offsets were cleared before the move so that this measures the
        // layout alone.
        panels[i]->SetOffset(from[i] - panels[i]->ToCanvas({}));
        if (!panels[i]->Offset().isNull()) panels[i]->MoveOffset({}, glideSeconds);
    }
}
}
