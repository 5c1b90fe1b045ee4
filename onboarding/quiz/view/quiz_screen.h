/*
 * Declares the quiz screen: a view that shows the header, the current step and the transitions,
 * and a mediator that decides which step comes next. Before a move the mediator asks the view
 * whether a slide is under way, and for a requested move forward also whether pictures are
 * loading. The view gets the data of a step after its pictures have been dealt with.
 */
#pragma once
#include "engine_layer/logger.h"
#include "onboarding/app_onboarding/app_onboarding_controller.h"
#include "onboarding/quiz/quiz_controller.h"
#include "onboarding/quiz/quiz_step_content_data.h"
#include "services/storage/storage_controller.h"
#include "ui/screens/screen_mediator.h"

namespace onboarding {

// The header, and under it the steps, of which each slides the one before out.
class QuizScreenView final : public ui::ScreenViewCanvas {
public:
    void ShowNewStep(const QuizStepContentData& data);
    void ShowLoading() { SetLoading(true); }
    void HideLoading() { SetLoading(false); }
    // The overlay itself holds this state, so there is no second flag to keep in step with it.
    bool IsLoading() const { return loadingOverlay->IsActiveSelf(); }
    bool IsSliding() const { return sliding; }

private:
    static constexpr double contentTransitionDuration = 0.25, sliderTransitionDuration = 0.35;
    static constexpr auto contentTransitionEase = QEasingCurve::InOutSine;

    void PostConstruct() override { BindTorvikEvent(buttonBack->OnClick, OnBack); }
    void UpdateHeader(const QuizStepContentData& data, double distance);
    void UpdateContent(records::QuizStepType stepType, double distance);
    void SetLoading(bool on);
    // To be called after each change of sliding or of the overlay, as it reads both.
    void UpdateBlocker() { inputBlocker->SetActive(sliding || IsLoading()); }

    Widget<Panel> header{this, "header"};
    Widget<Button> buttonBack{this, "back"};
    Widget<Progress> slider{this, "progress"};
    Widget<Label> textCounter{this, "textCounter"};
    Widget<Panel> containerContents{this, "containerContents"};
    Widget<Panel> loadingOverlay{this, "loadingOverlay"};
    Widget<Panel> inputBlocker{this, "inputBlocker"};
    // Null until the first step is shown; afterwards the newest content, also while it is still
    // sliding in.
    Panel* content = nullptr;
    Tween sliderTween;
    bool sliding = false;
};

// Walks through the quiz's steps. Beyond either end the run is over, and the screen waits to be closed.
class QuizScreenMediator final : public ui::ScreenMediator<QuizScreenView> {
    Logger Log{this, LogLevel::Warning};
    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<IQuizController> QuizController{this};
    Inject<services::IStorageController> StorageController{this};
    Inject<IAppOnboardingController> AppOnboardingController{this};

    void PostConstruct() override;
    void OnViewEnable() override { EventMap->Map(QuizEvent::NextStepRequested, this, &QuizScreenMediator::OnNextStepRequested); }
    void OnNextStepRequested();
    void OnBack() override;
    void OnContinueImpl(QuizStepTransition transition);
    void OnBackImpl(QuizStepTransition transition);
    void ShowCurrentStep(QuizStepTransition transition);
    void BuildStep(const services::StorageRequestResults<Image>& pictures, QuizStepTransition transition);

    // The controller's list, not the configuration's: a run keeps the steps it began with.
    const std::vector<records::QuizStepData>& Steps() const { return QuizController->Steps(); }
    bool HasStep() const { return currentIndex >= 0 && currentIndex < int(Steps().size()); }
    bool OffersBack() const;

    // Runs from -1, before the first step, to the number of steps, past the last; HasStep() is
    // false at both ends.
    int currentIndex = -1;
    int moves = 0; // tells pictures that are still wanted from those of a step that was left
};
}
