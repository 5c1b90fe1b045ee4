#pragma once
#include <optional>
#include "framework/core/event.h"
#include "onboarding/quiz/quiz_answers.h"
#include "records/config/config_quiz.h"
#include "ui/screens/screen_info.h"

namespace onboarding {

enum class QuizCancelReason { None = 0, BackFromFirstStep = 1 };

struct QuizEvent {
    // The first StepSet may come before it or after it.
    inline static constexpr Event<> Started{type<QuizEvent>, "Started"};
    inline static constexpr Event<> Finished{type<QuizEvent>, "Finished"};
    inline static constexpr Event<QuizCancelReason> Cancelled{type<QuizEvent>, "Cancelled"};
    inline static constexpr Event<> NextStepRequested{type<QuizEvent>, "NextStepRequested"};
    // Its place, the step, and the one that was current before: null for the very first.
    inline static constexpr Event<int, const records::QuizStepData*, const records::QuizStepData*> StepSet{type<QuizEvent>, "StepSet"};
    inline static constexpr Event<> AssetsPreloaded{type<QuizEvent>, "AssetsPreloaded"};
};

// The quiz that a new user goes through once on a device. It runs for as long as its screen is active.
class IQuizController {
public:
    virtual ~IQuizController() = default;
    virtual bool Available(records::QuizAppearanceMoment moment) const = 0;
    virtual void Start(ui::ScreenBehavior screenBehavior) = 0;
    virtual void Finish() = 0; // keeps the answers; the screen is the caller's to close
    virtual void Cancel(QuizCancelReason reason) = 0;
    virtual QuizCancelReason LastCancelReason() const = 0;
    virtual void Reset() = 0; // forgets that it was completed

    // Those with which the last quiz has begun, whatever configuration has come since; before it, those on offer.
    virtual const std::vector<records::QuizStepData>& Steps() const = 0;
    virtual void RequestNextStep() = 0;
    virtual void SetCurrentStep(int index, const records::QuizStepData& data) = 0; // one of these

    virtual const QuizAnswers* GetAnswers() const = 0; // null before the first start
    virtual void SetAnswer(int key, const QuizAnswerData& data) = 0;
    virtual std::optional<QString> TryGetName() const = 0;
    virtual std::optional<QString> TryGetEmail() const = 0;

    // The addresses of a step's pictures. Throws for a step of no known type.
    static QStringList GetStepAssetsUrls(const records::QuizStepData& data);
    // Fetches those of all steps, once. QuizEvent::AssetsPreloaded follows however that goes, perhaps inside the call.
    virtual void PreloadAssets() = 0;
    virtual bool AssetsPreloading() const = 0;
    virtual bool AssetsPreloaded() const = 0;
};
}
