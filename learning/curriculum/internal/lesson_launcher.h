#pragma once
#include "framework/core/injection.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "ui/popups/popup_controller.h"

namespace learning {

// What a tap on a lesson of the list does. Whether it is the lesson's turn is for the runtime to say.
class LessonLauncher final : public Object {
public:
    void Launch(const records::Lesson& lesson);

private:
    Inject<IHeartsController> HeartsController{this};
    Inject<ILessonController> LessonController{this};
    Inject<ui::IPopupController> PopupController{this};
};
}
