#pragma once
#include "engine_layer/view.h"

namespace lesson_screens {

// Something that is picked up by holding it. A drag that begins sooner belongs to the list or the pages around it.
// Its template has a TouchArea "receiver", and shows `hold` (0 to 1), `carried` and `mark`.
class HeldItem : public TorvikViewDispatcher {
public:
    Signal<> OnTouchUp, OnTap, OnDragBegin, OnDragEnd;
    Signal<QPointF> OnDragging; // where the finger is on the canvas

    Panel& Rect() const { return dynamic_cast<Panel&>(Node()); }
    void SetHoldTime(std::optional<double> seconds) { holdTime = seconds; } // none: it cannot be picked up
    void SetBlockRaycasts(bool receivesTouches);
    void SetMark(std::optional<bool> isCorrect);
    // Ends the gesture as if the finger had lifted. What the finger goes on to do counts for nothing.
    void LetGo();
    // Keeps it under the finger that carries it.
    void Follow(QPointF finger, Qt::Orientations directions = Qt::Horizontal | Qt::Vertical);

protected:
    void PostConstruct() override;

private:
    enum class Gesture { None, Pressed, Held, Carried };
    void OnDown(TouchArea::Touch touch);
    void OnBeginDrag(TouchArea::Touch);
    void OnUp(TouchArea::Touch);

    Widget<TouchArea> receiver{this, "receiver"};
    std::optional<double> holdTime;
    Gesture gesture = Gesture::None;
    bool isTap = false;
    QPointF grip; // from its corner to the finger
    Tween hold;
};

constexpr double glideSeconds = 0.15;

// Moves panels at once, while they are seen to glide there.
void glide(const std::vector<Panel*>& panels, const std::function<void()>& move);
}
