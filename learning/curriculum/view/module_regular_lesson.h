/*
 * Declares a lesson's row and the mediator that feeds it. The view knows its lesson and its place
 * but not the user's progress, which the mediator passes to Draw from the lesson's state. Two
 * events link them: one says that the row has a lesson, the other that it was pressed.
 */
#pragma once
#include "engine_layer/logger.h"
#include "engine_layer/view.h"
#include "learning/curriculum/internal/lesson_launcher.h"
#include "learning/curriculum/lessons_states_controller.h"

namespace learning {

// One lesson in an open card.
class ModuleRegularLessonView final : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> OnInfoSet{type<ModuleRegularLessonView>, "OnInfoSet"};
    inline static constexpr Event<int> OnLessonStart{type<ModuleRegularLessonView>, "OnStart"};

    const records::Lesson* Lesson() const { return lesson; }
    // Gives -1 before a lesson is set, so a fresh row can be asked for its id without a null
    // check.
    int LessonId() const { return lesson ? lesson->Id : -1; }
    void SetLessonInfo(const records::Lesson& shown, int orderIndex);
    void Draw(const LessonState& state);

private:
    void PostConstruct() override;
    // The template's node must be a Button, or the cast throws std::bad_cast.
    Button& Item() const { return dynamic_cast<Button&>(Node()); }

    Widget<Progress> progressBar{this, "progressBar"};
    // Not owned: it points to the record passed to SetLessonInfo, which must stay in place while
    // the row uses it.
    const records::Lesson* lesson = nullptr;
    int OrderIndex = 0;
};

class ModuleRegularLessonMediator final : public Mediator {
    void PostConstruct() override;
    void OnInfoSet();
    void OnLessonStart(int);

    Logger Log{this, LogLevel::Warning};
    Inject<ModuleRegularLessonView> View{this};
    Inject<IEventMap> EventMap{this};
    Inject<ILessonsStatesController> StatesController{this};
    Inject<LessonLauncher> Launcher{this};
    // Shared ownership keeps the state alive for as long as `updates` listens to its signal.
    std::shared_ptr<const LessonState> state;
    SignalBindings updates;
};
}
