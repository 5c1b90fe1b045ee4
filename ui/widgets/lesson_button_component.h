#pragma once
#include "ui/widgets/button_view.h"

namespace ui {

enum class LessonButtonKind { Check, Continue, Next, Submit, GoToLessons, Loading, Custom };

// The main button of a lesson's step or a question of the quiz.
class LessonButtonComponent final : public ButtonView {
public:
    LessonButtonKind Kind() const { return kind; }
    void SetKind(LessonButtonKind to, const QString& customLabel = {});
    void Enable() { SetInteractable(true); }
    void Disable() { SetInteractable(false); }

private:
    LessonButtonKind kind = LessonButtonKind::Check;
};
}
