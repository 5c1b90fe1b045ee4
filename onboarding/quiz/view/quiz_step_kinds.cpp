/*
 * Keeps the table that ties each step type to its template, its picture list and the binding of
 * its view to its mediator. Callers look a type up with Of, or walk All to handle the whole set.
 */
#include "onboarding/quiz/view/quiz_step_kinds.h"
#include <algorithm>
#include "onboarding/quiz/view/quiz_input_step.h"
#include "onboarding/quiz/view/quiz_loader_step.h"
#include "onboarding/quiz/view/quiz_select_steps.h"
#include "onboarding/quiz/view/quiz_telling_steps.h"

namespace onboarding {

// The mediator's static GetImagesUrls is stored as a plain pointer, so pictures can be listed
// before a mediator exists. The lambda captures nothing and therefore converts to the plain
// function pointer in bind.
template <class View, class Mediator> static QuizStepKind quizStepKind(records::QuizStepType type, const char* asset) {
    return {type, asset, &Mediator::GetImagesUrls, [](IMediationBinder& binder) { binder.Bind<View>().template To<Mediator>(); }};
}

const std::vector<QuizStepKind>& QuizStepKind::All() {
    using enum records::QuizStepType;
    // Built on the first call and then kept, so references to its entries stay good. A new step
    // type needs a row here, or Of throws for it.
    static const std::vector<QuizStepKind> all{
        quizStepKind<QuizContentContentView, QuizContentContentMediator>(Content, "QuizContentStep"),
        quizStepKind<QuizSingleSelectContentView, QuizSingleSelectContentMediator>(SingleSelect, "QuizSingleSelectStep"),
        quizStepKind<QuizMultiSelectContentView, QuizMultiSelectContentMediator>(MultiSelect, "QuizMultiSelectStep"),
        quizStepKind<QuizScaleSelectContentView, QuizScaleSelectContentMediator>(ScaleSelect, "QuizScaleSelectStep"),
        quizStepKind<QuizInputContentView, QuizInputContentMediator>(InputStep, "QuizInputStep"),
        quizStepKind<QuizVideoContentView, QuizVideoContentMediator>(Video, "QuizVideoStep"),
        quizStepKind<QuizVideoPellamContentView, QuizVideoPellamContentMediator>(VideoPellam, "QuizVideoPellamStep"),
        quizStepKind<QuizSummaryContentView, QuizSummaryContentMediator>(Summary, "QuizSummaryStep"),
        quizStepKind<QuizLoaderContentView, QuizLoaderContentMediator>(Loader, "QuizLoaderStep"),
        quizStepKind<QuizThemeSelectContentView, QuizThemeSelectContentMediator>(ThemeSelect, "QuizThemeSelectStep"),
    };
    return all;
}

const QuizStepKind& QuizStepKind::Of(records::QuizStepType type) {
    const auto found = std::ranges::find(All(), type, &QuizStepKind::type);
    // The throw branch has no value, so the expression stays a reference to the table's entry and
    // nothing is copied.
    return found == All().end() ? throw std::out_of_range("StepType") : *found;
}
}
