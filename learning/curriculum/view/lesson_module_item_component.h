#pragma once
#include "records/lessons/curriculum.h"
#include "ui/widgets/tween_animation.h"
#include "ui/widgets/widget_view.h"

namespace learning {

// A plain button for a lesson. Until it has one, a press only shakes it. The list's rows are ModuleRegularLesson.
class LessonModuleItemComponent final : public ui::WidgetView<Button> {
public:
    void SetModuleItem(const records::Lesson& lesson, int index) {
        lessonId = lesson.Id;
        Item().SetText(lesson.UserTitle);
        Item().SetProperty("number", index);
        Item().SetProperty("locked", false);
        Item().SetProperty("complete", true);
        progressBar->SetValue(0.5);
    }

    Signal<int> OnClick; // the lesson's id

private:
    void PostConstruct() override { BindTorvikEvent(Item().OnClick, &LessonModuleItemComponent::Clicked); }

    void Clicked() {
        if (lessonId)
            OnClick(*lessonId);
        else
            ui::shake(Item());
    }

    Widget<Progress> progressBar{this, "progressBar"};
    std::optional<int> lessonId;
};
}
