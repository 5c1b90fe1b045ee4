/*
 * Declares a result screen that shows a lesson's title, score, time and progress within its
 * module, and reports button presses through its own events instead of choosing where to go. The
 * content comes in through Initialize, SetupProgressBar and SetStatistics, while the animations
 * have separate calls so that their start can be timed apart from the filling.
 */
#pragma once
#include "learning/curriculum/module_progress_component.h"
#include "ui/screens/screen_view.h"
#include "ui/widgets/lesson_button_component.h"

namespace lesson_screens {

enum class LessonCompleteScreenType { IntermediateLesson, LastLessonInRegular, SingleLessonComplete };

class LessonCompleteScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnNextLesson{type<LessonCompleteScreenView>, "OnNextLesson"};
    inline static constexpr Event<> OnContinue{type<LessonCompleteScreenView>, "OnContinue"};
    inline static constexpr Event<> OnGoToMenu{type<LessonCompleteScreenView>, "OnGoToMenu"};
    inline static constexpr Event<> OnProgressBarAnimationFinished{type<LessonCompleteScreenView>, "OnProgressBarAnimationFinished"};

    void Initialize(const QString& title, LessonCompleteScreenType type, bool isStarFilled);
    // The callback takes a lesson id, while lastFinishedIndex is an index. Both are plain ints, so
    // the compiler won't notice if they are mixed up.
    void SetupProgressBar(const std::vector<records::Lesson>& lessons, const records::Lesson* awardLesson,
                          const std::function<bool(int lessonId)>& isCompleted, int lastFinishedIndex);
    void SetStatistics(int score, int maxScore, int seconds); // they count up as the screen comes
    // Reads currentLessonIndex at the moment of the call. Until something sets it, that is 0.
    void AnimationProgressBar() { moduleProgress->Animate(currentLessonIndex); }
    void AnimationStar();
    void KillAnimations();

private:
    void OnViewEnable() override;
    // Ends the animations with the screen, so a tween doesn't go on working on widgets that are no
    // longer shown.
    void OnViewDisable() override { KillAnimations(); }

    Widget<ui::LessonButtonComponent> buttonNext{this, "next"};
    Widget<Button> buttonGoToMenu{this, "menu"};
    Widget<Label> textLessonTitle{this, "title"};
    Widget<Label> textCorrectAnswers{this, "score"};
    Widget<Label> textTimeTaken{this, "time"};
    Widget<Label> textProgressBarLabel{this, "reward"};
    Widget<learning::ModuleProgressComponent> moduleProgress{this, "progress"};
    Widget<Panel> objectScoreStatistics{this, "scoreBlock"};
    Widget<Panel> objectLociWon{this, "lociBlock"};
    Widget<Label> textLociWon{this, "lociWon"};
    Widget<Panel> star{this, "star"};
    Tween starTween;
    int currentLessonIndex = 0;
};
}
