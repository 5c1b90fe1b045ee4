/*
 * Starts, resumes, restarts and quits lessons, and tells of each by an event. The start rules
 * judge a request first, and a refusal goes out with the cancel event. Otherwise the lesson and
 * its context are stored before the event, so that listeners can ask for them. Quit only
 * announces: the lesson remains current until ResetLessonInfo is called with true, and until then
 * Start and Resume throw.
 */
#include "learning/lessons/internal/lesson_controller.h"

namespace learning {
namespace {

// Start and Resume log the title before the rules have judged the lesson, so null must be bearable
// here.
QString userTitleOf(const records::Lesson* lesson) { return lesson ? lesson->UserTitle : QString(); }

// The lists ask what shall become of a lesson that was left half done. "Next lesson" and its like don't.
bool leadsOnUnasked(LessonStartContext context) {
    using enum LessonStartContext;
    return context == LessonComplete || context == ModuleComplete || context == GuidedTour;
}
}

void LessonController::PostConstruct() {
    // Only LessonEvent::Start clears it; a resumed or restarted lesson leaves it standing.
    EventMap->Map(LessonEvent::Start, this, [this] { lastCompleteLesson.reset(); });
    // Kept as a copy, so it outlasts the reset of the current lesson.
    EventMap->Map(LessonEvent::Complete, this, [this](const Lesson& lesson) { lastCompleteLesson = lesson; });
}

void LessonController::Start(const Lesson* lesson, LessonStartContext context) {
    RequireNoLesson();
    // Comes before the rules, so that they judge the request as a Resume. After LessonComplete, a
    // lesson in progress at StepIndex 4 is resumed, while one at StepIndex 0 is started.
    if (lesson && leadsOnUnasked(context) && CheckLessonStartedButNotComplete(*lesson)) return Resume(lesson, context);
    Log.Debug("Starting lesson: \"{0}\"", userTitleOf(lesson));
    if (const auto refusal = StartRules->ValidateLessonStart(lesson, context, LessonStartMode::Start)) {
        Log.Error("Lesson start cancelled");
        return EventMap->Dispatch(LessonEvent::StartCancel, *refusal);
    }
    // Relies on the rules to have refused a null lesson. The same holds in Resume.
    currentLesson = *lesson;
    startContext = context;
    EventMap->Dispatch(LessonEvent::Start);
}

void LessonController::Resume(const Lesson* lesson, LessonStartContext context) {
    RequireNoLesson();
    Log.Debug("Resume. {0}", userTitleOf(lesson));
    if (const auto refusal = StartRules->ValidateLessonStart(lesson, context, LessonStartMode::Resume)) {
        Log.Error("Lesson resume cancelled");
        return EventMap->Dispatch(LessonEvent::ResumeCancel, *refusal);
    }
    Log.Debug("Resuming lesson: {0}", lesson->UserTitle);
    currentLesson = *lesson;
    startContext = context;
    EventMap->Dispatch(LessonEvent::Resume);
}

void LessonController::Restart(LessonStartContext context) {
    // Throws without a current lesson: a restart concerns the one being played, which therefore
    // isn't stored again below.
    const Lesson& lesson = PlayedLesson();
    Log.Debug("Restart. {0}", lesson.UserTitle);
    if (const auto refusal = StartRules->ValidateLessonStart(&lesson, context, LessonStartMode::Restart)) {
        Log.Error("Lesson restart cancelled");
        return EventMap->Dispatch(LessonEvent::RestartCancel, *refusal);
    }
    Log.Debug("Restarting lesson: {0}", lesson.UserTitle);
    startContext = context;
    EventMap->Dispatch(LessonEvent::Restart);
}

void LessonController::Quit() { EventMap->Dispatch(LessonEvent::Quit, PlayedLesson(), startContext); }

// A lesson that stays is being restarted, and must still know where to return to.
void LessonController::ResetLessonInfo(bool resetCurrentLesson) {
    if (resetCurrentLesson) {
        currentLesson.reset();
        startContext = LessonStartContext::None;
    }
    // Ends the player for a restart too, even though the lesson itself stays.
    Player->End();
}

const records::LessonStep* LessonController::CurrentStep() const {
    const auto runtime = CurrentStepRuntime();
    return runtime ? &runtime->Step : nullptr;
}

void LessonController::UpdateLessonInterruptionInfo() {
    // Without a step nothing is written, and what was stored before stays.
    if (const auto* step = CurrentStep()) Interruptions->Update(PlayedLesson(), *step, CurrentLessonStepsCount());
}

records::LessonInterruptionInfo LessonController::GetInterruptedLessonInfo(const Lesson& lesson) const {
    const auto attempt = Attempts->Get(lesson.Id);
    // A lesson without an attempt gets a steps count of 0.
    return records::LessonInterruptionInfo::FromLesson(lesson, attempt ? attempt->StepsCount : 0);
}

void LessonController::RequireNoLesson() const {
    if (currentLesson) throw std::logic_error("Lesson is in progress");
}

const records::Lesson& LessonController::PlayedLesson() const {
    if (!currentLesson) throw std::logic_error("Lesson not started");
    return *currentLesson;
}

StepPlayer& LessonController::Playing() const {
    // Called only for its exception, so that nobody drives the steps without a lesson.
    PlayedLesson();
    return *Player;
}
}
