/*
 * Wraps one toggle of a choice question: it passes texts, pictures and touch blocking on to the
 * widgets and keeps the option's number and correctness beside them, so that whoever holds the
 * items can set IsOn against CorrectAnswer.
 */
#pragma once
#include "engine_layer/logger.h"
#include "ui/widgets/widget_view.h"

namespace lesson_screens {

enum class MultipleChoiceItemVisualState { Default, Selected, CorrectSelected, WrongSelected, Correct };

// One option. Its template is a ChoiceTile with the one label or picture that its kind needs.
class MultipleChoiceItemComponent final : public ui::WidgetView<Toggle> {
public:
    int ID = 0;
    bool CorrectAnswer = false;

    bool IsOn() const { return Item().IsOn(); }
    void SetLabelLeft(const QString& text) { SetLabel("labelLeft", text, "Left label is not assigned!"); }
    void SetLabelCenter(const QString& text) { SetLabel("labelCenter", text, "Center label is not assigned!"); }
    void SetImage(const QString& url);
    // Despite its name, true lets touches in and false shuts them out, as the value goes straight
    // to SetInteractable.
    void SetBlockRaycasts(bool takesTouches) { Item().SetInteractable(takesTouches); }
    void SetState(MultipleChoiceItemVisualState state);

private:
    void SetLabel(const char* name, const QString& text, const char* warning);

    Logger Log{this, LogLevel::Warning};
};
}
