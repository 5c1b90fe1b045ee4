/*
 * Declares the feedback step: the view gives access to the inputs and their error labels, and the
 * mediator takes the form through sending, thanks and an optional offer to rate the app. The
 * inputs keep the data until it is sent, so the mediator holds only its phase.
 */
#pragma once
#include "accounts/support/support_controller.h"
#include "learning/rate_app/rate_app_controller.h"
#include "lesson_screens/view/components/stars_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"
#include "records/steps/films_and_words.h"
#include "ui/widgets/tags_selection_component.h"

namespace lesson_screens {

class LessonFeedbackScreenView final : public LessonStepScreenView {
public:
    inline static constexpr Event<int> OnRatingChanged{type<LessonFeedbackScreenView>, "OnRatingChanged"};

    int Rating() const { return componentStars->Rating(); }
    QStringList GetTags() const { return componentTagsSelection->GetTags(); }
    /* Trimmed, so a comment of blanks counts as none. */
    QString GetCommentInput() const { return inputFeedback->Text().trimmed(); }
    void SetVisibleErrorStars(bool visible) { textErrorStars->SetActive(visible); }
    void SetVisibleErrorTags(bool visible) { textErrorTags->SetActive(visible); }
    void SetBlockInput(bool block);

private:
    void OnViewEnable() override { BindTorvikEvent(componentStars->onRatingChanged, OnRatingChanged); }

    Widget<StarsComponent> componentStars{this, "stars"};
    Widget<ui::TagsSelectionComponent> componentTagsSelection{this, "tags"};
    Widget<InputField> inputFeedback{this, "comment"};
    Widget<Label> textErrorStars{this, "starsError"};
    Widget<Label> textErrorTags{this, "tagsError"};
};

class LessonFeedbackScreenMediator final : public LessonStepScreenMediator<LessonFeedbackScreenView, records::LessonStepDataFeedback> {
    bool HasCorrectStatement() const override { return false; }
    void OnAwake() override;
    void OnEnabled() override;
    /* Replaces the usual answering until the feedback is dealt with; GoOn then calls the base
       version. */
    void ProcessAnswer() override;
    void OnSubmitSuccess();
    void OnSubmitFail(const std::exception_ptr&, accounts::SupportFailReason reason);
    void OfferToRateTheApp();
    void GoOn();

    Inject<accounts::ISupportController> SupportController{this};
    Inject<learning::IRateAppController> RateAppController{this};
    Inject<ui::IPopupController> PopupController{this};
    /* The full path is Asking, Sending, Thanking, RatingTheApp, Done. A failed request goes from
       Sending back to Asking, an unavailable offer skips RatingTheApp, and an empty form or "Skip"
       leads straight to Done. */
    enum class Phase { Asking, Sending, Thanking, RatingTheApp, Done } phase = Phase::Asking;
};
}
