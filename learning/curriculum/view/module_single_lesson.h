/*
 * Declares the card of a one-lesson module and its mediator, which draws it through the common
 * card logic and adds the launch.
 */
#pragma once
#include "learning/curriculum/internal/lesson_launcher.h"
#include "learning/curriculum/view/module_card_mediator.h"

namespace learning {

// A module of one lesson, which a tap starts.
class ModuleSingleLessonView final : public ModuleViewBase {
public:
    // Carries no id: the mediator takes the lesson from the module when the event arrives.
    inline static constexpr Event<> OnLessonStart{type<ModuleSingleLessonView>, "OnStart"};
    void Draw(bool isComplete, bool isDevMode);

private:
    void PostConstruct() override { BindTorvikEvent(buttonSingleLesson->OnClick, OnLessonStart); }

    Widget<Button> buttonSingleLesson{this, "buttonSingleLesson"};
};

class ModuleSingleLessonMediator final : public ModuleCardMediator {
    // Has to call Watch, since the base class learns of its card, and so of its module, in no
    // other way.
    void PostConstruct() override;
    void Draw() override;
    void OnLessonStart();

    Inject<ModuleSingleLessonView> View{this};
    Inject<LessonLauncher> Launcher{this};
};
}
