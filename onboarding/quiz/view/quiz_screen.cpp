/*
 * Moves the user through the quiz step by step. The mediator changes currentIndex, tells the
 * controller, requests the step's pictures under a loading overlay and, once they are in, builds
 * the step's data and has the view show it. The view replaces the content, at once or with a
 * slide, and blocks input meanwhile. Stepping past the last step finishes the quiz, and stepping
 * back before the first cancels it.
 */
#include "onboarding/quiz/view/quiz_screen.h"
#include "onboarding/quiz/view/quiz_step_content.h"
#include "onboarding/quiz/view/quiz_step_kinds.h"
#include "ui/reuse_children.h"

namespace onboarding {

void QuizScreenView::ShowNewStep(const QuizStepContentData& data) {
    using enum QuizStepTransition;
    const QuizStepTransition transition = content ? data.StepTransition : Immediate;
    if (transition == None) throw std::out_of_range("StepTransition");
    // The way the old content travels: for RightToLeft on a screen 400 wide it is -400, so the old
    // goes from 0 to -400 and the new from 400 to 0.
    const double distance = transition == Immediate ? 0 : Rect().Size().width() * (transition == RightToLeft ? -1 : 1);
    UpdateHeader(data, distance);
    UpdateContent(data.StepData.StepType, distance);
}

// A loader has no header: it leaves with the step before, and comes with the step after.
void QuizScreenView::UpdateHeader(const QuizStepContentData& data, double distance) {
    const bool shown = data.StepData.StepType != records::QuizStepType::Loader;
    if (distance == 0) {
        header->SetActive(shown);
    } else if (shown != header->IsActiveSelf()) {
        // Active in both cases, as a header on its way out has to stay visible until its slide is
        // over.
        header->SetActive(true);
        header->SetOffset({shown ? -distance : 0, 0});
        header->MoveOffset({shown ? 0 : distance, 0}, contentTransitionDuration).Ease(contentTransitionEase).OnComplete([this, shown] {
            header->SetActive(shown);
        });
    }
    // Past this point the step itself is counted, so StepsTotal is at least 1 in the division
    // below; a quiz of loaders alone would have 0.
    if (!shown) return;
    buttonBack->SetActive(data.HeaderButtonType == QuizHeaderButtonType::Back);
    textCounter->SetText(Format("{0}/{1}", data.StepVisualIndex, data.StepsTotal));
    textCounter->SetActive(data.StepData.ShowCounter);
    sliderTween.Kill();
    sliderTween = slider->FillTo(double(data.StepVisualIndex) / data.StepsTotal, sliderTransitionDuration);
}

void QuizScreenView::UpdateContent(records::QuizStepType stepType, double distance) {
    Panel* former = std::exchange(content, &ui::makeChild(*containerContents, QuizStepKind::Of(stepType).asset));
    content->GetAwake<QuizStepContentView>(); // its data are bound only now, and this screen may not be active yet
    if (distance == 0) {
        if (former) former->Destroy();
        return;
    }
    sliding = true;
    UpdateBlocker();
    content->SetOffset({-distance, 0});
    // Halfway, with a distance of -400, the old content is at -200 and the new at 200. The content
    // member is read anew on each frame, so no other step may be shown until the slide is over;
    // the mediator sees to that by refusing moves.
    Tween::Run(Node(), contentTransitionDuration,
               [=, this](double f) {
                   former->SetOffset({distance * f, 0});
                   content->SetOffset({distance * (f - 1), 0});
               })
        .Ease(contentTransitionEase)
        .OnComplete([=, this] {
            former->Destroy();
            sliding = false;
            UpdateBlocker();
        });
}

void QuizScreenView::SetLoading(bool on) {
    loadingOverlay->SetActive(on);
    UpdateBlocker();
}

void QuizScreenMediator::PostConstruct() {
    Log.Debug("OnAwake");
    OnContinueImpl(QuizStepTransition::Immediate);
}

// Keys and timers get past the input blocker.
void QuizScreenMediator::OnNextStepRequested() {
    Log.Debug("OnNextStepRequested");
    // HasStep() keeps requests after the end from finishing the quiz a second time.
    if (HasStep() && !View->IsSliding() && !View->IsLoading()) OnContinueImpl(QuizStepTransition::RightToLeft);
}

void QuizScreenMediator::OnBack() {
    if (!OffersBack() || View->IsSliding()) return;
    Log.Debug("OnBack");
    OnBackImpl(QuizStepTransition::LeftToRight);
}

bool QuizScreenMediator::OffersBack() const {
    // Back from the first step cancels the quiz, so there it is offered only if onboarding was
    // started in this session.
    return HasStep() && Steps()[currentIndex].ShowBackButton && (currentIndex > 0 || AppOnboardingController->WasStartedInThisSession());
}

void QuizScreenMediator::OnContinueImpl(QuizStepTransition transition) {
    ++currentIndex;
    ++moves;
    Log.Debug(HasStep() ? "OnContinueImpl: next step" : "OnContinueImpl: finishing quiz");
    HasStep() ? ShowCurrentStep(transition) : QuizController->Finish();
}

void QuizScreenMediator::OnBackImpl(QuizStepTransition transition) {
    --currentIndex;
    ++moves;
    Log.Debug(HasStep() ? "OnBackImpl: previous step" : "OnBackImpl: cancelling quiz");
    HasStep() ? ShowCurrentStep(transition) : QuizController->Cancel(QuizCancelReason::BackFromFirstStep);
}

void QuizScreenMediator::ShowCurrentStep(QuizStepTransition transition) {
    const int move = moves;
    const records::QuizStepData& step = Steps()[currentIndex];
    QuizController->SetCurrentStep(currentIndex, step);
    Log.Debug("ShowCurrentStep: {0}, {1}", currentIndex, step.StepType);
    // Must come before the request: a result that arrives inside the call hides the overlay, and
    // showing it afterwards would leave it up.
    View->ShowLoading();
    auto build = [=, this](const services::StorageRequestResults<Image>& pictures) {
        // If the step was requested at move 3 and the user has gone back since, moves is 4 and
        // these pictures are dropped.
        if (move != moves) return;
        BuildStep(pictures, transition);
        View->HideLoading();
    };
    StorageController->Get<Image>(IQuizController::GetStepAssetsUrls(step), {this, build}); // with nothing to fetch, inside the call
}

void QuizScreenMediator::BuildStep(const services::StorageRequestResults<Image>& pictures, QuizStepTransition transition) {
    // Loaders aren't counted: for question, loader, question, the step at index 2 is shown as 2/2.
    const auto numbered = [](const records::QuizStepData& step) { return step.StepType != records::QuizStepType::Loader; };
    const auto data = std::make_shared<QuizStepContentData>(
        QuizStepContentData{.StepData = Steps()[currentIndex],
                            .StepIndex = currentIndex,
                            .StepVisualIndex = 1 + int(std::count_if(Steps().begin(), Steps().begin() + currentIndex, numbered)),
                            .StepsTotal = int(std::ranges::count_if(Steps(), numbered)),
                            .SpritesRequestResults = pictures,
                            .StepTransition = transition,
                            .HeaderButtonType = OffersBack() ? QuizHeaderButtonType::Back : QuizHeaderButtonType::None});
    if (const QuizAnswers* answers = QuizController->GetAnswers(); answers && answers->Data().contains(currentIndex))
        data->AnswerData = answers->Data().at(currentIndex);

    // The new content finds its data through this binding, which ends with the function, so
    // ShowNewStep must wake the content before it returns.
    const IInjectionBinder::Scoped bound(*InjectionBinder, &typeInfo<QuizStepContentData>, data);
    View->ShowNewStep(*data);
}
}
