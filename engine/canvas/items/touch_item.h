#pragma once
#include "engine/canvas/input.h"
#include "engine/canvas/items/scene_item.h"
#include "engine/canvas/widgets.h"
#include "engine/scene/stage.h"

// What a finger at this point of the window would press, if that is a touch area.
TouchArea* touchAreaAt(const QQuickWindow& window, QPointF point);
// Whether something that is neither part of it nor around it, such as a popup's veil, would take a finger on its middle.
bool isCovered(const QQuickItem& item);
bool isCoveredAt(const QQuickItem& item, QPointF point); // of its own
// What an input method is still composing becomes text of its field: whatever is touched acts on all that is to be seen there.
void finishComposing(const QQuickWindow& window);
// The ring that the tab key has brought follows the finger. A caret stays where it is.
void bringRing(QQuickItem& to);

// An item class for the touchable widget W: hands over what the finger and the keyboard do.
template <class W> class TouchItemOf : public ItemOf<W> {
public:
    void KeepDrag() final {
        if (this->IsPressed()) this->setKeepMouseGrab(true);
    }

    bool contains(const QPointF& point) const final { return this->IsHit(point); }

protected:
    explicit TouchItemOf(QQuickItem* parent) : ItemOf<W>(parent) { this->setAcceptedMouseButtons(Qt::LeftButton); }
    void mousePressEvent(QMouseEvent* e) override {
        this->setKeepMouseGrab(keepsDrag);
        wasFreeAtPress = !isCoveredAt(*this, e->position());
        finishComposing(*this->window());
        this->Press(e->position());
    }
    void mouseMoveEvent(QMouseEvent* e) override { this->Drag(e->position(), touchAreaAt(*this->window(), e->scenePosition())); }
    // No click reaches through a popup or a screen that has come over it while the finger was down.
    void mouseReleaseEvent(QMouseEvent* e) override {
        if (wasFreeAtPress && this->IsHit(e->position()) && isCoveredAt(*this, e->position())) return this->Lose();
        if (this->IsHit(e->position())) bringRing(*this);
        this->Lift(e->position());
    }
    void mouseUngrabEvent() override {
        this->setKeepMouseGrab(false);
        this->Lose();
    }
    // Space presses whatever has the keys. Enter is for buttons: from anything else it goes on to the page.
    void keyPressEvent(QKeyEvent* e) override {
        const bool isEnter = e->key() == Qt::Key_Return || e->key() == Qt::Key_Enter;
        const bool presses = e->key() == Qt::Key_Space || (isEnter && takesEnter);
        if (!presses || !this->IsInteractable()) return e->ignore();
        if (!e->isAutoRepeat()) PressByKey(!isCovered(*this));
    }
    bool PressByKey(bool isInReach) {
        const bool presses = isInReach && this->IsInteractable();
        if (presses) Stage::Guard("key", [&] { this->Clicked(); });
        if (presses && !isButton) Input::IgnoreSecondTap(); // from what is chosen Enter goes on to the page
        return presses;
    }
    bool keepsDrag = false;
    bool takesEnter = isButton;

private:
    static constexpr bool isButton = std::is_same_v<W, Button>;
    bool wasFreeAtPress = false;
};

class TouchAreaItem : public TouchItemOf<TouchArea> {
    Q_OBJECT
    QML_NAMED_ELEMENT(TouchArea)
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY changed)
    Q_PROPERTY(bool down READ IsPressed NOTIFY changed)
    Q_PROPERTY(bool keepsDrag MEMBER keepsDrag)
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
    // For a key that stands for this button. What has faded around it need not keep it from that.
    Q_INVOKABLE bool press(bool evenFaded = false) { return PressByKey(evenFaded ? IsActiveSelf() : isVisible() && !isCovered(*this)); }
};

class ToggleItem : public TouchItemOf<Toggle> {
    Q_OBJECT
    QML_NAMED_ELEMENT(Toggle)
    Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY changed)
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY changed)
    Q_PROPERTY(bool down READ IsPressed NOTIFY changed)
    Q_PROPERTY(bool on READ IsOn WRITE SetIsOnSilent NOTIFY changed)
    Q_PROPERTY(bool takesEnter MEMBER takesEnter) // one that looks like a button
public:
    explicit ToggleItem(QQuickItem* parent = nullptr) : TouchItemOf(parent) {}
    Q_INVOKABLE bool press() { return PressByKey(!isCovered(*this)); }
};

// The kit draws its list, which reports the user's choice.
class DropDownItem : public TouchItemOf<DropDown> {
    Q_OBJECT
    QML_NAMED_ELEMENT(DropDown)
    Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY changed)
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY changed)
    Q_PROPERTY(bool down READ IsPressed NOTIFY changed)
    Q_PROPERTY(QStringList options READ Options WRITE SetOptions NOTIFY changed)
    Q_PROPERTY(int index READ Index NOTIFY changed)
    Q_PROPERTY(QString value READ Value NOTIFY changed)
    Q_PROPERTY(bool open READ IsOpen NOTIFY changed)
    Q_PROPERTY(bool takesEnter MEMBER takesEnter)
public:
    explicit DropDownItem(QQuickItem* parent = nullptr) : TouchItemOf(parent) {}
    Q_INVOKABLE bool press() { return PressByKey(true); } // its own open list covers it
    Q_INVOKABLE void choose(int index) {
        Stage::Guard("touch", [&] { SetIndex(index); });
    }
    Q_INVOKABLE void close() {
        Stage::Guard("touch", [&] { SetOpen(false); });
    }
};

class SliderItem : public TouchItemOf<Slider> {
    Q_OBJECT
    QML_NAMED_ELEMENT(Slider)
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY changed)
    Q_PROPERTY(bool down READ IsPressed NOTIFY changed)
    Q_PROPERTY(double value READ Value WRITE SetValueSilent NOTIFY changed)
public:
    explicit SliderItem(QQuickItem* parent = nullptr) : TouchItemOf(parent) { keepsDrag = true; }
    Q_INVOKABLE void slide(double to) {
        if (IsInteractable()) Stage::Guard("touch", [&] { SetValue(to); });
    }

private:
    void mousePressEvent(QMouseEvent* e) override {
        TouchItemOf::mousePressEvent(e);
        slide(e->position().x() / width());
    }
    void mouseMoveEvent(QMouseEvent* e) override {
        TouchItemOf::mouseMoveEvent(e);
        slide(e->position().x() / width());
    }
};
