/*
 * Decides whether the quiz may be offered, opens its screen, and keeps the answers, the current
 * step and the state of the picture preload. Whether a quiz is running is read from the screen
 * itself, and Start, Finish and Cancel check it before they change anything. What happens is told
 * to others through QuizEvent, after the state here has been updated. Completion goes into the
 * preferences, while the answers live only in memory.
 */
#include "onboarding/quiz/internal/quiz_controller.h"
#include <algorithm>
#include "accounts/auth/auth_event.h"
#include "engine/files/preferences.h"
#include "learning/lessons/lesson_event.h"
#include "onboarding/quiz/view/quiz_step_kinds.h"

namespace onboarding {

// Written by Finish, read by WasEverCompleted and deleted by Reset. Under another key, devices
// that have completed the quiz would count as new.
constexpr char QuizWasCompletedPrefsKey[] = "Quiz_Completed";

void QuizController::PostConstruct() {
    EventMap->Map(learning::LessonEvent::Start, this, [this] { lastCompleteLessonModuleId.reset(); });
    EventMap->Map(learning::LessonEvent::Complete, this,
                  [this](const records::Lesson& lesson) { lastCompleteLessonModuleId = lesson.ModuleId; });
    // The next user has their own answers. A guest doesn't keep the name, and may still create an account.
    EventMap->Map(accounts::AuthEvent::LoginMethodChanged, this, [this](const accounts::AuthMethodBase* method) {
        // Tests the former owner, so it must come before the next line. From guest to account the
        // flag is still false and the answers stay; on the next change it is true and they go.
        if (ownerHasAccount && answers) answers->Clear();
        ownerHasAccount = method && method != &accounts::AuthMethod::Guest;
    });
}

// None when there is a kind among them that only a later version of the app knows.
const std::vector<records::QuizStepData>& QuizController::Offered() const {
    // Static because a reference to it is returned.
    static const std::vector<records::QuizStepData> none;
    const auto& steps = ConfigController->Config().Quiz.Steps;
    const auto isKnown = [](records::QuizStepType type) { return std::ranges::count(QuizStepKind::All(), type, &QuizStepKind::type) > 0; };
    return std::ranges::all_of(steps, isKnown, &records::QuizStepData::StepType) ? steps : none;
}

// An empty reason means available; otherwise the reason is only logged.
bool QuizController::Available(records::QuizAppearanceMoment moment) const {
    Log.Debug("Available: {0}, (in config: {1})", moment, ConfigController->Config().Quiz.AppearanceMoment);
    const QString reason = WhyUnavailable(moment);
    if (!reason.isEmpty()) Log.Debug(reason);
    return reason.isEmpty();
}

QString QuizController::WhyUnavailable(records::QuizAppearanceMoment moment) const {
    using enum records::QuizAppearanceMoment;
    const records::Config& config = ConfigController->Config();
    // None is refused even when the configuration says None as well.
    if (moment == None || moment != config.Quiz.AppearanceMoment) return Format("Quiz is unavailable for moment: {0}", moment);
    if (Offered().empty()) return "Quiz doesn't have steps configured";
    if (WasEverCompleted()) return "Quiz already complete";
    // Only the moment after the intro lesson has further conditions.
    if (moment != AfterIntroLesson) return {};
    if (!lastCompleteLessonModuleId) return "There was no complete lesson to show quiz after intro lesson";
    const auto& intro = config.MemoryPalaces.LessonIntro;
    if (!intro.Enabled || intro.ModuleId != lastCompleteLessonModuleId) return "Last lesson was not the Intro one";
    return {};
}

bool QuizController::WasEverCompleted() const {
    const int stored = Preferences::GetInt(QuizWasCompletedPrefsKey);
    Log.Debug("WasEverCompleted: {0}", stored);
    return stored == 1;
}

void QuizController::Start(ui::ScreenBehavior screenBehavior) {
    if (IsRunning()) return Log.Error("Start: quiz is ongoing. Cannot start!");
    if (Offered().empty()) return Log.Error("Start: no quiz steps provided in the config!");
    Log.Debug("Start");
    // Pinned before the screen opens, so that Steps() gives the screen the list this run began
    // with. Offered() was found not empty, so this points into the configuration.
    begun = &Offered();
    // Answers left from a finished run are kept for the next one.
    if (!answers) answers.emplace();
    ScreensController->Show(ui::Screens::QuizScreen, ui::Transition::RightToLeft, screenBehavior);
    EventMap->Dispatch(QuizEvent::Started);
}

void QuizController::Finish() {
    if (!IsRunning()) return Log.Error("Finish: not in quiz!");
    Log.Debug("Finish");
    // Stored before the event, so a listener that asks Available is already told the quiz is
    // complete.
    Preferences::SetInt(QuizWasCompletedPrefsKey, 1);
    EventMap->Dispatch(QuizEvent::Finished);
}

void QuizController::Cancel(QuizCancelReason reason) {
    if (!IsRunning()) return Log.Error("Cancel: not in quiz!");
    Log.Debug("Cancel");
    lastCancelReason = reason;
    // Listeners to Cancelled find the answers empty. Nothing is written to the preferences, so the
    // quiz can be offered again.
    if (answers) answers->Clear();
    EventMap->Dispatch(QuizEvent::Cancelled, reason);
}

void QuizController::Reset() {
    Log.Debug("Reset");
    Preferences::DeleteKey(QuizWasCompletedPrefsKey);
}

void QuizController::RequestNextStep() {
    Log.Debug("RequestNextStep");
    EventMap->Dispatch(QuizEvent::NextStepRequested);
}

void QuizController::SetCurrentStep(int index, const records::QuizStepData& data) {
    Log.Debug("SetCurrentStep: {0}, {1}", index, data.StepType);
    // Only the address is kept, so data must be an element of Steps() and not a temporary copy.
    const records::QuizStepData* former = std::exchange(currentStep, &data);
    EventMap->Dispatch(QuizEvent::StepSet, index, &data, former);
}

void QuizController::PreloadAssets() {
    if (pictures != Pictures::Untouched) return;
    QStringList urls;
    for (const records::QuizStepData& step : Offered()) urls += GetStepAssetsUrls(step);
    // Must precede the request: an answer that comes inside the call sets Preloaded, which this
    // line would otherwise overwrite.
    pictures = Pictures::Preloading;
    auto answered = [this](const services::StorageRequestResults<Image>&) {
        pictures = Pictures::Preloaded;
        EventMap->Dispatch(QuizEvent::AssetsPreloaded);
    };
    StorageController->Get<Image>(urls, {this, answered});
}

std::optional<QString> QuizController::TryGetInput(records::QuizStepInputType inputType) const {
    // The step's position is also the key of its answer: if the name is asked for in the second
    // step, the answer is looked up under 1. Of several steps with the same input type the first
    // counts.
    auto step = std::ranges::find_if(Steps(), [&](const records::QuizStepData& candidate) {
        return candidate.StepType == records::QuizStepType::InputStep && candidate.InputType == inputType;
    });
    if (!answers || step == Steps().end()) return {};
    auto answer = answers->Data().find(int(step - Steps().begin()));
    if (answer == answers->Data().end()) return {};
    // Can be an empty string, if that is what was stored; no value means that there is no answer.
    return answer->second.Input;
}
}
