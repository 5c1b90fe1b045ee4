/*
 * Holds the state of the quiz behind its public interface, for the screen that runs it and the
 * commands that start it. The list of steps is pinned at Start, so step indices and answer keys
 * keep their meaning during a run. Answers and current step outlast the run, and the preload state
 * is independent of it.
 */
#pragma once
#include "engine_layer/logger.h"
#include "framework/core/event_map.h"
#include "framework/core/injection.h"
#include "onboarding/quiz/quiz_controller.h"
#include "services/config/config_controller.h"
#include "services/storage/storage_controller.h"
#include "ui/screens/screens_controller.h"

namespace onboarding {

class QuizController final : public Object, public IQuizController {
    Logger Log{this, LogLevel::Debug};
    Inject<IEventMap> EventMap{this};
    Inject<services::IConfigController> ConfigController{this};
    Inject<ui::IScreensController> ScreensController{this};
    Inject<services::IStorageController> StorageController{this};

    bool Available(records::QuizAppearanceMoment moment) const override;
    void Start(ui::ScreenBehavior screenBehavior) override;
    void Finish() override;
    void Cancel(QuizCancelReason reason) override;
    QuizCancelReason LastCancelReason() const override { return lastCancelReason; }
    void Reset() override;
    const std::vector<records::QuizStepData>& Steps() const override { return begun ? *begun : Offered(); }
    void RequestNextStep() override;
    void SetCurrentStep(int index, const records::QuizStepData& data) override;
    // The pointer stays good once given, because the set is emptied and not replaced. After Cancel
    // it is an empty set, not null.
    const QuizAnswers* GetAnswers() const override { return answers ? &*answers : nullptr; }
    // Throws before the first Start, when there is no set of answers yet.
    void SetAnswer(int key, const QuizAnswerData& data) override { answers.value().SetAnswer(key, data); }
    std::optional<QString> TryGetName() const override { return TryGetInput(records::QuizStepInputType::Name); }
    std::optional<QString> TryGetEmail() const override { return TryGetInput(records::QuizStepInputType::Email); }
    void PreloadAssets() override;
    bool AssetsPreloading() const override { return pictures == Pictures::Preloading; }
    bool AssetsPreloaded() const override { return pictures == Pictures::Preloaded; }

    void PostConstruct() override;
    const std::vector<records::QuizStepData>& Offered() const;
    // With no flag of its own, it needs no resetting when the screen closes some other way.
    bool IsRunning() const { return ScreensController->CheckScreenIsActive(ui::Screens::QuizScreen); }
    QString WhyUnavailable(records::QuizAppearanceMoment moment) const;
    bool WasEverCompleted() const;
    std::optional<QString> TryGetInput(records::QuizStepInputType inputType) const;

    // Moves only forward, which is why the assets are requested once at most.
    enum class Pictures { Untouched, Preloading, Preloaded };
    Pictures pictures = Pictures::Untouched;
    QuizCancelReason lastCancelReason = QuizCancelReason::None;
    const std::vector<records::QuizStepData>* begun = nullptr; // a configuration stays where it is when another comes
    std::optional<QuizAnswers> answers;
    bool ownerHasAccount = false; // whoever signs in next is another
    // Kept to give StepSet the former step. It isn't cleared between runs, so a second run's first
    // StepSet names the last step of the one before.
    const records::QuizStepData* currentStep = nullptr;
    std::optional<int> lastCompleteLessonModuleId; // none once another lesson has started
};
}
