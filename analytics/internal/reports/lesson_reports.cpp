/*
 * Turns lesson events into analytics events, reading the lesson, step and attempt from the lesson
 * controller at the moment a handler runs. Lessons of the memory palaces introduction also send
 * twins, ahead of the common events. The attempt's counters tell first starts and completions, and
 * the module events build on these. Where a record is missing, Required throws, Listener logs it
 * and the rest of that handler is skipped.
 */
#include "analytics/internal/reports/lesson_reports.h"
#include "learning/curriculum/modules_controller.h"
#include "learning/lessons/lesson_event.h"
#include "lesson_screens/lesson_step_screen_event.h"
#include "records/enum_names.h"

namespace analytics {

void LessonReports::PostConstruct() {
    using learning::LessonEvent;
    // IsFirstStart runs before OnLessonStart is entered, so a missing attempt stops the report
    // before anything is sent.
    On(LessonEvent::StartSuccess, [this] { OnLessonStart("lesson_start", IsFirstStart()); });
    // A resume or a restart is never a first start, whatever the counters say.
    On(LessonEvent::ResumeSuccess, [this] { OnLessonStart("lesson_resume", false); });
    On(LessonEvent::RestartSuccess, [this] { OnLessonStart("lesson_restart", false); });
    // Listeners come before commands: the current step is still the one that is being left.
    On(LessonEvent::NextStep, [this] { SendStep("lesson_step_complete", "mpi_lesson_step_{0}_complete"); });
    On(LessonEvent::NextStepSuccess, [this] {
        // With no lesson in progress SendStep would end in an exception from Required; the test
        // ends the handler quietly.
        if (Lessons()->IsInLesson()) SendStep("lesson_step_start", "mpi_lesson_step_{0}_start");
    });
    On(lesson_screens::LessonStepScreenEvent::IncorrectAnswer, [this] { SendStep("lesson_mistake", "mpi_lesson_mistake"); });
    On(LessonEvent::Complete, [this](const records::Lesson& lesson) { OnLessonComplete(lesson); });
    // The lesson comes with the event, so the report does not depend on the controller still
    // having a current one.
    On(LessonEvent::Quit, [this](const records::Lesson& lesson, learning::LessonStartContext) {
        if (CheckIsMemoryPalacesIntroLesson(lesson)) Send("mpi_lesson_exit");
        Send("lesson_exit", {{"lesson_id", lesson.Id}});
    });
}

void LessonReports::OnLessonStart(const QString& name, bool isFirst) {
    const auto& lesson = CurrentLesson();
    if (CheckIsMemoryPalacesIntroLesson(lesson)) {
        Send("mpi_" + name);
        if (isFirst) Send("mpi_lesson_first_start");
        SendStepTwin("mpi_lesson_step_{0}_start");
    }
    Send(name, {{"lesson_id", lesson.Id}});
    if (isFirst) Send("lesson_first_start", {{"lesson_id", lesson.Id}});
    // A module counts as begun only at the first start of its lesson with index 0; beginning with
    // a later lesson sends no module event.
    if (isFirst && lesson.Index == 0) Send("module_first_start", {{"module_id", lesson.ModuleId}});
    // The step a lesson opens on is reported here, and the steps after it by NextStepSuccess.
    SendStepAlone("lesson_step_start");
}

void LessonReports::OnLessonComplete(const records::Lesson& lesson) {
    const auto& attempt = Required(Lessons()->GetAttempt(lesson).get(), "attempt");
    // Relies on the counters already including this completion. Started twice and completed once
    // is not a first completion.
    const bool isFirst = attempt.StartedTimes == 1 && attempt.CompletedTimes == 1;
    if (CheckIsMemoryPalacesIntroLesson(lesson)) {
        Send("mpi_lesson_complete");
        if (isFirst) Send("mpi_lesson_first_complete");
    }
    Send("lesson_complete", {{"lesson_id", lesson.Id}});
    if (isFirst) Send("lesson_first_complete", {{"lesson_id", lesson.Id}});
    // Asked only at a first completion, so repeating a lesson of a finished module does not report
    // the module again.
    if (isFirst && IsModuleDone(lesson)) Send("module_first_complete", {{"module_id", lesson.ModuleId}});
}

void LessonReports::SendStep(const QString& name, const QString& twinName) const {
    if (CheckIsMemoryPalacesIntroLesson(CurrentLesson())) SendStepTwin(twinName);
    SendStepAlone(name);
}

void LessonReports::SendStepTwin(const QString& twinName) const {
    const auto& step = CurrentStep();
    // With step number 3, "mpi_lesson_step_{0}_start" becomes "mpi_lesson_step_3_start".
    Send(Format(twinName, step.Number), {{"step_id", step.Id}, {"step_type", records::nameOf(step.StepType).toLower()}});
}

void LessonReports::SendStepAlone(const QString& name) const {
    const auto& step = CurrentStep();
    Send(name, {{"lesson_id", CurrentLesson().Id}, {"step_id", step.Id}, {"step_type", records::nameOf(step.StepType).toLower()}});
}

bool LessonReports::IsFirstStart() const {
    const auto& attempt = Required(Lessons()->CurrentLessonAttempt().get(), "attempt");
    // Relies on the counters already including this start: 1 and 0 is a first start, 1 and 1 is
    // not.
    return attempt.StartedTimes == 1 && attempt.CompletedTimes == 0;
}

bool LessonReports::IsModuleDone(const records::Lesson& lesson) const {
    const auto modules = Get<learning::IModulesController>();
    const auto visible = modules->GetVisibleLessons(Required(modules->GetModuleInfo(lesson.ModuleId), "module"));
    // Only visible lessons can hold a module back. For an empty list all_of is true, so a module
    // with no visible lessons counts as done.
    return std::ranges::all_of(visible, [this](const auto* each) { return Lessons()->CheckLessonWasEverComplete(each->Id); });
}
}
