#pragma once
#include "engine/panel.h"
#include "framework/core/listeners.h"

// Widgets as the app sees them: state and signals. Their items are in items/, their looks in the kit. Setting a value
// that is already there does nothing; Silent() sets one without telling.

// Hears touches. One touch comes as down, begin drag, drag, up, click, end drag, exit; losing it, or being hidden
// under it, still brings up and end drag.
class TouchArea : public Panel {
public:
    struct Touch {
        QPointF position; // in this panel
        QPointF canvas;
        QPointF delta; // since the last one, on the canvas
    };
    Signal<Touch> OnPointerDown, OnBeginDrag, OnDrag, OnPointerUp, OnPointerClick, OnEndDrag;
    Signal<> OnPointerEnter, OnPointerExit;
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on);
    bool IsPressed() const { return pressed; }

    // What the item reports of a finger.
    void Press(QPointF at);
    void Drag(QPointF to);
    void Lift(QPointF at);
    void Lose(); // somebody took the touch, or the item went

protected:
    using Panel::Panel;
    virtual void Clicked() {}
    virtual void Changed() = 0; // what the item shows
    bool interactable = true, pressed = false;

private:
    Touch Next(QPointF at);
    void End(bool click);
    Touch last;
    QPointF start;
    bool dragging = false;
};

class Label : public Panel {
public:
    const QString& Text() const { return text; }
    void SetText(const QString& t);
    // A theme's colour by its name; empty: the template's own.
    const QString& ColorName() const { return colorName; }
    void SetColorName(const QString& name);
    Signal<QString> OnLink;

protected:
    using Panel::Panel;
    virtual void Changed() = 0;
    QString text, colorName;
};

class Button : public TouchArea {
public:
    const QString& Text() const { return text; }
    void SetText(const QString& t);
    Signal<> OnClick;

protected:
    using TouchArea::TouchArea;
    void Clicked() override { OnClick(); }
    QString text;
};

class Toggle : public Button {
public:
    bool IsOn() const { return isOn; }
    void SetIsOn(bool on);
    void SetIsOnSilent(bool on);
    Signal<bool> OnValueChanged;

protected:
    using Button::Button;
    void Clicked() override;
    bool isOn = false;
};
