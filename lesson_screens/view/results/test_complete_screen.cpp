/*
 * Shows the score, time and a message for a finished test, then leads on to the comparison with
 * the first test or back to the lessons. The mediator fills the view once when it is enabled. It
 * looks for an earlier attempt only when the button is pressed.
 */
#include "lesson_screens/view/results/test_complete_screen.h"
#include "engine/format.h"
#include "engine/sound/audio.h"
#include "lesson_screens/test_comparison_screen_data.h"
#include "services/utils/date_time_extensions.h"

namespace lesson_screens {

void TestCompleteScreenView::OnViewEnable() {
    BindTorvikEvent(mainButton->onClick, OnMainButton);
    Audio::Now().Play("test-complete");
}

void TestCompleteScreenView::Configure(const QString& title, const records::LessonAttempt& attempt, ui::LessonButtonKind buttonKind) {
    using services::DateTimeExtensions;
    static constexpr const char* messageTitles[] = {"You'll get there!", "Good start!", "Nice going!", "Amazing!", "Sensational!"};
    // A maximum of at least 1 keeps the divisions below from dividing by 0, and the clamp keeps
    // the message index and the bar in range. The 64-bit type leaves room for 5 * score.
    const qint64 most = std::max(1, attempt.ScoreMax), score = std::clamp<qint64>(attempt.Score, 0, most);
    textTitle->SetText(title);
    // With a maximum of 10, a score of 2 gives 9 / 10 = 0, 3 gives 14 / 10 = 1 and 10 gives 49 /
    // 10 = 4. Without the - 1, full marks would give index 5, past the last title.
    textMessageTitle->SetText(messageTitles[std::max<qint64>(0, 5 * score - 1) / most]); // one for each fifth, up to its end
    // The labels show the recorded numbers, not the clamped ones.
    textScoreGained->SetText(QString::number(attempt.Score));
    textScoreMax->SetText(Format("out of {0}", attempt.ScoreMax));
    textTimeTaken->SetText(
        DateTimeExtensions::FormatSeconds(attempt.TimeActive, DateTimeExtensions::SecondsFormat::TimerWithMinifiedHours));
    // 3599 seconds still read as minutes, 3600 as hours.
    textTimeMeasure->SetText(attempt.TimeActive < 3600 ? "minutes" : "hours");
    percentageBar->SetPercentageAnimate(double(score) / most);
    mainButton->SetKind(buttonKind);
}

void TestCompleteScreenMediator::OnViewEnable() {
    EventMap->Map(*View, TestCompleteScreenView::OnMainButton, this, &TestCompleteScreenMediator::OnMainButton);
    const auto* module = ModulesController->TryGetModuleByLesson(Data->lesson);
    // A lesson whose module isn't found is treated like the pre-test, so its button speaks of
    // going to the lessons.
    const bool isFirst = !module || ModulesController->IsPreTest(*module);
    View->Configure(Data->lesson.UserTitle, *Data->attempt, isFirst ? ui::LessonButtonKind::GoToLessons : ui::LessonButtonKind::Continue);
}

void TestCompleteScreenMediator::OnMainButton() {
    const auto* first = ModulesController->GetFirstTestModule();
    const auto before = first && !first->lessons.empty() ? LessonController->GetAttempt(first->lessons.front()) : nullptr;
    // The order matters: a non-null attempt implies that first is set, so first->id can be read
    // last. That last check keeps the first test from being compared with itself.
    if (!before || !before->IsFinished() || first->id == Data->lesson.ModuleId)
        return ScreensController->Show(ui::Screens::MicroLessons, ui::Transition::RightToLeft);
    ScreensController->Show(ui::Screens::TestComparison, {Data->lesson}, ui::Transition::RightToLeft);
}
}
