/*
 * Presents a lesson's results: title, star, module progress, score and time. Initialize sets the
 * buttons for the kind of ending and binds them to the events that the mediator listens to;
 * SetupProgressBar and SetStatistics fill in the rest. The numbers count up by a tween of their
 * own, while the star waits for AnimationStar.
 */
#include "lesson_screens/view/results/lesson_complete_screen_view.h"
#include "engine/format.h"
#include "engine/sound/audio.h"
#include "services/utils/date_time_extensions.h"
#include "ui/widgets/tween_animation.h"

namespace lesson_screens {

void LessonCompleteScreenView::OnViewEnable() {
    star->SetProperty("fill", 0);
    Audio::Now().Play("lesson-complete");
}

void LessonCompleteScreenView::KillAnimations() {
    starTween.Kill();
    moduleProgress->Dispose();
    // This takes the buttons' bindings too, so they send nothing until Initialize is called again.
    UnbindAllTorvikEvents();
}

void LessonCompleteScreenView::Initialize(const QString& title, LessonCompleteScreenType type, bool isStarFilled) {
    const bool endsModule = type == LessonCompleteScreenType::LastLessonInRegular;
    textLessonTitle->SetText(title + " results");
    star->SetProperty("fill", isStarFilled ? 1 : 0);
    buttonGoToMenu->SetActive(!endsModule);
    buttonNext->SetActive(type != LessonCompleteScreenType::SingleLessonComplete);
    buttonNext->SetKind(endsModule ? ui::LessonButtonKind::Continue : ui::LessonButtonKind::Custom, "Next lesson");
    // Without this, a second Initialize would bind the buttons again and one click would dispatch
    // twice.
    UnbindAllTorvikEvents();
    BindTorvikEvent(moduleProgress->onAnimationComplete, OnProgressBarAnimationFinished);
    BindTorvikEvent(buttonGoToMenu->OnClick, OnGoToMenu);
    // The same button serves both endings: after a module's last lesson it continues to the
    // module's result, otherwise it starts the next lesson.
    BindTorvikEvent(buttonNext->onClick, endsModule ? OnContinue : OnNextLesson);
}

void LessonCompleteScreenView::SetupProgressBar(const std::vector<records::Lesson>& lessons, const records::Lesson* awardLesson,
                                                const std::function<bool(int)>& isCompleted, int lastFinishedIndex) {
    moduleProgress->Setup(lessons, isCompleted, lastFinishedIndex, awardLesson);
    moduleProgress->SetExtraElementsEnabled(true);
    // No award lesson means nothing won, which hides the Loci object and chooses the plain label.
    const int won = awardLesson ? awardLesson->LociBonus : 0;
    objectLociWon->SetActive(won > 0);
    textLociWon->SetText(Format("+{0}", won));
    textProgressBarLabel->SetText(won > 0 ? "Congrats, You’ve earned Loci coins!" : "Lesson completed!");
    currentLessonIndex = lastFinishedIndex + 1;
}

void LessonCompleteScreenView::SetStatistics(int score, int maxScore, int seconds) {
    // The numbers are captured by value because the tween calls this after SetStatistics has
    // returned. A score of 8 out of 10 reads 4/10 at a share of 0.5.
    const auto show = [=, this](double share) {
        using Time = services::DateTimeExtensions;
        textCorrectAnswers->SetText(Format("{0}/{1}", qRound(score * share), maxScore));
        textTimeTaken->SetText(Time::FormatSeconds(qRound(seconds * share), Time::SecondsFormat::TimerWithMinifiedHours));
    };
    // A lesson without any points to score has no score to show.
    objectScoreStatistics->SetActive(maxScore > 0);
    // Puts up zeros at once, since the tween waits for the screen's transition before its first
    // step.
    show(0);
    Tween::Run(Node(), 0.8, show).Delay(showTransitionDurationSeconds);
}

void LessonCompleteScreenView::AnimationStar() {
    constexpr double AnimationDurationStar = 1;
    // A star still filling would otherwise compete with the new tween for the same property.
    starTween.Kill();
    starTween = Tween::Run(Node(), AnimationDurationStar, [this](double fill) { star->SetProperty("fill", fill); });
    starTween.Ease(QEasingCurve::InExpo).OnComplete([this] { ui::bounce(*star); });
}
}
