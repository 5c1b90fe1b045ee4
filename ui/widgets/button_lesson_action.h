#pragma once
#include "ui/widgets/button_view.h"

namespace ui {

// A step's side button, such as "next card". It looks disabled while it is not interactable.
class ButtonLessonAction final : public ButtonView {};
}
