/*
 * Joins touchable widgets to Qt Quick. TouchItemOf passes mouse and key events on to the widget W,
 * and the classes derived from it add the QML name and the properties, which read the widget's
 * state and share the signal changed. The slider also turns the finger's place into a share of its
 * width, so a press alone already moves it.
 */
#pragma once
#include "engine/items/scene_item.h"
#include "engine/stage.h"
#include "engine/widgets.h"

// An item class for the touchable widget W: hands over what the finger and the keyboard do.
template <class W> class TouchItemOf : public ItemOf<W> {
protected:
    // A Qt Quick item accepts no mouse buttons until told to, and would get no press.
    explicit TouchItemOf(QQuickItem* parent) : ItemOf<W>(parent) { this->setAcceptedMouseButtons(Qt::LeftButton); }
    void mousePressEvent(QMouseEvent* e) override { this->Press(e->position()); }
    void mouseMoveEvent(QMouseEvent* e) override { this->Drag(e->position()); }
    void mouseReleaseEvent(QMouseEvent* e) override { this->Lift(e->position()); }
    // Another item, such as a scroll view, has taken the grab; no release will follow, so the
    // press must end here.
    void mouseUngrabEvent() override { this->Lose(); }
    void keyPressEvent(QKeyEvent* e) override {
        bool presses = e->key() == Qt::Key_Space || e->key() == Qt::Key_Return || e->key() == Qt::Key_Enter;
        // A key that is not used is ignored, so that Qt offers it to the parent item.
        if (presses && this->IsInteractable())
            Stage::Guard("key", [&] { this->Clicked(); });
        else
            e->ignore();
    }
};

// Qt's moc takes no class templates, so the properties stand in each concrete class and not once
// in TouchItemOf.
class TouchAreaItem : public TouchItemOf<TouchArea> {
    Q_OBJECT
    QML_NAMED_ELEMENT(TouchArea)
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY changed)
    Q_PROPERTY(bool down READ IsPressed NOTIFY changed)
    // Whether its drags stay its own inside a scroll view, which otherwise takes them over.
    Q_PROPERTY(bool keepsDrag READ keepMouseGrab WRITE setKeepMouseGrab)
public:
    explicit TouchAreaItem(QQuickItem* parent = nullptr) : TouchItemOf(parent) {}
};

class ButtonItem : public TouchItemOf<Button> {
    Q_OBJECT
    QML_NAMED_ELEMENT(Button)
    Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY changed)
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY changed)
    Q_PROPERTY(bool down READ IsPressed NOTIFY changed)
public:
    explicit ButtonItem(QQuickItem* parent = nullptr) : TouchItemOf(parent) {}
};

class ToggleItem : public TouchItemOf<Toggle> {
    Q_OBJECT
    QML_NAMED_ELEMENT(Toggle)
    Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY changed)
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY changed)
    Q_PROPERTY(bool down READ IsPressed NOTIFY changed)
    Q_PROPERTY(bool on READ IsOn WRITE SetIsOnSilent NOTIFY changed)
public:
    explicit ToggleItem(QQuickItem* parent = nullptr) : TouchItemOf(parent) {}
};

// QML can set value but only read share; to move the slider by its share it calls slide.
class SliderItem : public TouchItemOf<Slider> {
    Q_OBJECT
    QML_NAMED_ELEMENT(Slider)
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY changed)
    Q_PROPERTY(bool down READ IsPressed NOTIFY changed)
    Q_PROPERTY(double value READ Value WRITE SetValueSilent NOTIFY changed)
    Q_PROPERTY(double share READ Share NOTIFY changed)
public:
    // Otherwise a scroll view around the slider could take over the drag halfway.
    explicit SliderItem(QQuickItem* parent = nullptr) : TouchItemOf(parent) { setKeepMouseGrab(true); }
    // At x = 50 of a width of 200 the share is 0.25. A drag past the edge hands on less than 0 or
    // more than 1.
    Q_INVOKABLE void slide(double share) {
        if (IsInteractable()) Stage::Guard("touch", [&] { SetShare(share); });
    }

private:
    // The widget learns of the press before its value moves.
    void mousePressEvent(QMouseEvent* e) override {
        TouchItemOf::mousePressEvent(e);
        slide(e->position().x() / width());
    }
    void mouseMoveEvent(QMouseEvent* e) override {
        TouchItemOf::mouseMoveEvent(e);
        slide(e->position().x() / width());
    }
};
