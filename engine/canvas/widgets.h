#pragma once
#include <QStringList>
#include <algorithm>
#include "engine/canvas/image.h"
#include "engine/canvas/panel.h"
#include "framework/core/listeners.h"

// Widgets as the app sees them: state and signals. Their items are in items/, their looks in the kit. Setting a value
// that is already there does nothing; the silent setters set one without telling.

// Hears touches. One touch comes as enter, down, begin drag, drag, up, click, end drag, exit; losing it, or being hidden
// under it, still brings up and end drag. Enter and exit also come to whatever a finger that is down moves over.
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
    // One that is not still keeps touches from what lies under it.
    void SetInteractable(bool on) { Store(interactable, on); }
    bool IsPressed() const { return pressed; }
    // A scroll view around it takes over a drag, unless this is called while the finger is down, as after a hold. For
    // all its drags a template says `keepsDrag`.
    virtual void KeepDrag() = 0;
    bool IsHit(QPointF at) const;

    // What the item reports of a finger.
    void Press(QPointF at);
    void Drag(QPointF to, TouchArea* under);
    void Lift(QPointF at);
    void Lose(); // somebody took the touch, or the item went

protected:
    using Panel::Panel;
    virtual void Clicked() {}

private:
    Touch Next(QPointF at);
    void End(bool click);
    void Hover(TouchArea* under);
    std::weak_ptr<SceneNode> hovered;
    Touch last;
    QPointF start;
    bool interactable = true, pressed = false, dragging = false;
};

class Label : public Panel {
public:
    const QString& Text() const { return text; }
    void SetText(const QString& t) { Store(text, t); }
    // A theme's colour by its name; empty: the template's own.
    const QString& ColorName() const { return colorName; }
    void SetColorName(const QString& name) { Store(colorName, name); }
    Signal<QString> OnLink;

protected:
    using Panel::Panel;

private:
    QString text, colorName;
};

// Shows what its template says until it is given an image.
class Picture : public Panel {
public:
    const Image& GetImage() const { return image; }
    void SetImage(const Image& i) { Store(image, i); }

protected:
    using Panel::Panel;

private:
    Image image;
};

class Progress : public Panel {
public:
    double Value() const { return value; }
    void SetValue(double v); // 0 to 1; what is not a number counts as 0
    Tween FillTo(double to, double seconds);

protected:
    using Panel::Panel;

private:
    double value = 0;
};

class Button : public TouchArea {
public:
    const QString& Text() const { return text; }
    void SetText(const QString& t) { Store(text, t); }
    Signal<> OnClick;

protected:
    using TouchArea::TouchArea;
    void Clicked() override { OnClick(); }

private:
    QString text;
};

// Toggles of which at most one is on. The old one reports that it is off before the new one reports.
// A handle: copies are the same group.
class ToggleGroup {
public:
    // allowSwitchOff: whether pressing the one that is on switches it off.
    explicit ToggleGroup(bool allowSwitchOff = false) : shared(std::make_shared<Shared>(Shared{allowSwitchOff})) {}

private:
    friend class Toggle;
    struct Shared {
        bool allowSwitchOff;
        std::weak_ptr<SceneNode> chosen;
    };
    std::shared_ptr<Shared> shared;
};

class Toggle : public Button {
public:
    bool IsOn() const { return isOn; }
    void SetIsOn(bool on) { Switch(on, true); }
    void SetIsOnSilent(bool on) { Switch(on, false); }
    void SetGroup(const ToggleGroup& to);
    Signal<bool> OnValueChanged;

protected:
    using Button::Button;
    void Clicked() override;

private:
    void Switch(bool on, bool tell);
    std::shared_ptr<ToggleGroup::Shared> group;
    bool isOn = false;
};

// A button that opens a list to choose from. Its text is its title.
class DropDown : public Button {
public:
    const QStringList& Options() const { return options; }
    void SetOptions(const QStringList& texts); // none of them is chosen
    int Index() const { return index; }        // -1: none
    QString Value() const { return options.value(index); }
    void SetIndex(int i);
    void SetIndexSilent(int i) { Store(index, Fit(i)); }
    bool IsOpen() const { return open; }
    void SetOpen(bool on);
    Signal<int> OnValueChanged;
    Signal<> OnShow, OnHide;

protected:
    using Button::Button;
    void Clicked() override;

private:
    int Fit(int i) const { return i >= 0 && i < options.size() ? i : -1; }
    QStringList options;
    int index = -1;
    bool open = false;
};

class Slider : public TouchArea {
public:
    double Value() const { return value; } // 0 to 1
    void SetValue(double v);
    void SetValueSilent(double v) { Store(value, std::clamp(v, 0., 1.)); }
    Signal<double> OnValueChanged;

protected:
    using TouchArea::TouchArea;

private:
    double value = 0;
};

enum class EndEditReason { Deselected, Submitted };

class InputField : public Panel {
public:
    const QString& Text() const { return text; }
    void SetText(const QString& t);
    void SetTextSilent(const QString& t) { Store(text, t); } // both put the caret at the end of a new text
    const QString& Placeholder() const { return placeholder; }
    void SetPlaceholder(const QString& t) { Store(placeholder, t); }
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on);
    // Dots in place of characters.
    bool IsMasked() const { return masked; }
    void SetMasked(bool on) { Store(masked, on); }
    // The longest text that can be typed; 0: any.
    int CharacterLimit() const { return characterLimit; }
    void SetCharacterLimit(int count) { Store(characterLimit, count); }

    // Whether it has the keyboard.
    bool IsSelected() const { return selected; }
    void Select();
    void Deselect(EndEditReason reason = EndEditReason::Deselected);

    Signal<> OnBeginEdit, OnBackspaceWhenEmpty;
    Signal<QString> OnValueChanged;
    Signal<QString, EndEditReason> OnEndEdit;

protected:
    using Panel::Panel;

private:
    QString text, placeholder;
    int characterLimit = 0;
    bool interactable = true, masked = false, selected = false;
};

// Scrolls along one direction. Positions run from 0 to Extent(), in canvas units.
class ScrollView : public Panel {
public:
    double ScrollPosition() const { return position; }
    void SetScrollPosition(double to);
    double Extent() const { return extent; }
    bool IsHorizontal() const { return horizontal; }
    Tween ScrollTo(double to, double seconds);
    // The nearest position at which this descendant is in sight, with a margin; its start when it is too long for that.
    double PositionToShow(const Panel& panel, double margin = 0);
    double PositionToShow(const QRectF& onCanvas, double margin) const;
    Signal<double> OnScroll; // also beyond the ends, while the finger pulls
    Signal<> OnBeginDrag, OnEndDrag;

protected:
    using Panel::Panel;
    void Scrolled(double to);
    double position = 0, extent = 0;
    bool horizontal = false;
};
