/*
 * Joins the QML text editor to the InputField widget. The widget's state reaches the editor
 * through properties, and typing, focus, submitting and an idle backspace come back through
 * invokable functions, which call the widget inside Stage::Guard. What the user types goes through
 * SetText, while a write to the text property goes through SetTextSilent.
 */
#pragma once
#include "engine/canvas/items/scene_item.h"
#include "engine/canvas/widgets.h"
#include "engine/scene/stage.h"

// The kit puts a text editor into it, which shows these properties and reports what the user does.
class InputFieldItem : public ItemOf<InputField> {
    Q_OBJECT
    QML_NAMED_ELEMENT(InputField)
    Q_PROPERTY(QString text READ Text WRITE SetTextSilent NOTIFY changed)
    Q_PROPERTY(QString placeholder READ Placeholder WRITE SetPlaceholder NOTIFY changed)
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY changed)
    Q_PROPERTY(bool masked READ IsMasked WRITE SetMasked NOTIFY changed)
    Q_PROPERTY(int characterLimit READ CharacterLimit WRITE SetCharacterLimit NOTIFY changed)
    Q_PROPERTY(bool selected READ IsSelected NOTIFY changed)
public:
    explicit InputFieldItem(QQuickItem* parent = nullptr) : ItemOf(parent) {}
    Q_INVOKABLE void typed(const QString& text) {
        Stage::Guard("typing", [&] { SetText(text); });
    }
    Q_INVOKABLE void focused(bool on) {
        Stage::Guard("typing", [&] { on ? Select() : Deselect(); });
    }
    // Gives its own reason, by which a submitted text differs from one that merely lost the focus.
    Q_INVOKABLE void submitted() {
        Stage::Guard("typing", [&] { Deselect(EndEditReason::Submitted); });
    }
    Q_INVOKABLE void erasedNothing() {
        Stage::Guard("typing", [&] { OnBackspaceWhenEmpty(); });
    }
};
