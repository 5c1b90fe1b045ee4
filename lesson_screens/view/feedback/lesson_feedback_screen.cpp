/*
 * Collects a rating, tags and a comment, sends them and then lets the lesson go on. A press of the
 * main button leads to ProcessAnswer, which submits the form; success opens a thank-you popup and
 * perhaps an offer to rate the app, while failure returns to the form. The phase decides which
 * presses, results and popup closings count, and the paths to the end meet in GoOn.
 */
#include "lesson_screens/view/feedback/lesson_feedback_screen.h"
#include "ui/popups/generic_popup_data.h"

namespace lesson_screens {

void LessonFeedbackScreenView::SetBlockInput(bool block) {
    componentStars->SetBlockInput(block);
    componentTagsSelection->SetBlockInput(block);
    inputFeedback->SetInteractable(!block);
}

void LessonFeedbackScreenMediator::OnAwake() {
    View->SetHeader(StepData.feedbackInputQuestion);
    Ready();
}

void LessonFeedbackScreenMediator::OnEnabled() {
    View->SetVisibleErrorStars(false);
    View->SetVisibleErrorTags(false);
    EventMap->Map(*View, LessonFeedbackScreenView::OnRatingChanged, this,
                  [this](int rating) { View->SetVisibleErrorStars(!SupportController->RatingIsValid(rating)); });
    EventMap->Map(accounts::SupportEvent::RequestSubmitSuccess, this, &LessonFeedbackScreenMediator::OnSubmitSuccess);
    EventMap->Map(accounts::SupportEvent::RequestSubmitFail, this, &LessonFeedbackScreenMediator::OnSubmitFail);
    EventMap->Map(ui::PopupEvent::Closed, this, [this](const ui::PopupBase* popup) {
        // The event covers other popups as well, so both the phase and the popup must match.
        if (phase == Phase::RatingTheApp && popup == &ui::Popups::RateAppPopup) GoOn();
    });
}

// Once it is done, a further press only sends the step's answer again.
void LessonFeedbackScreenMediator::ProcessAnswer() {
    // A rating of 1 to 3 is worth sending without a comment. With 0 or 5 stars and no comment
    // nothing is sent, even if tags are chosen.
    const bool isEmpty = (View->Rating() < 1 || View->Rating() > 3) && View->GetCommentInput().isEmpty();
    if (phase == Phase::Done || isEmpty) return GoOn();
    // A filled form is not sent twice while a request or a popup is pending.
    if (phase != Phase::Asking) return;
    // Set before the request, so that a result arriving during the call is accepted.
    phase = Phase::Sending;
    View->SetLoadingState();
    SupportController->SubmitRequest({.Type = accounts::SupportRequestType::Feedback,
                                      .Rating = View->Rating(),
                                      .Tags = View->GetTags(),
                                      .Title = StepData.feedbackInputQuestion,
                                      .Message = View->GetCommentInput()});
}

void LessonFeedbackScreenMediator::OnSubmitSuccess() {
    // Results that this step is not waiting for are ignored.
    if (phase != Phase::Sending) return;
    phase = Phase::Thanking;
    View->SetDefaultState();
    auto thanks = ui::GenericPopupData::New("Feedback sent!", "We are doing our best to make your Quorvia experience better");
    thanks.SetYesLabel("Continue").OnClose({this, [this](ui::GenericPopupButton) { OfferToRateTheApp(); }});
    PopupController->Open(ui::Popups::Generic, thanks);
}

void LessonFeedbackScreenMediator::OnSubmitFail(const std::exception_ptr&, accounts::SupportFailReason reason) {
    using enum ui::GenericPopupButton;
    if (phase != Phase::Sending) return;
    // Back to Asking first, since "Try Again" calls ProcessAnswer, which sends only in that phase.
    phase = Phase::Asking;
    View->SetDefaultState();
    // Errors in the form are shown beside their inputs, with no popup; the user corrects them and
    // presses again.
    if (reason == accounts::SupportFailReason::RatingNotValid) return View->SetVisibleErrorStars(true);
    if (reason == accounts::SupportFailReason::TagsNotValid) return View->SetVisibleErrorTags(true);
    const auto onClosed = [this](ui::GenericPopupButton button) {
        // Sends what the form holds now, not a stored copy of the failed request.
        if (button == Yes) ProcessAnswer();
        if (button == No) GoOn();
    };
    auto failure = ui::GenericPopupData::New("Error...", "Something went wrong while sending your feedback.\nTry again please.");
    failure.SetButtons(Yes | No).SetYesLabel("Try Again").SetNoLabel("Skip").OnClose({this, onClosed});
    PopupController->Open(ui::Popups::Generic, failure);
}

void LessonFeedbackScreenMediator::OfferToRateTheApp() {
    constexpr auto context = learning::RateAppContext::LessonFeedback;
    if (!RateAppController->CheckPopupAvailable(context, View->Rating())) return GoOn();
    // Must be set before the popup opens, because its closing counts only in this phase.
    phase = Phase::RatingTheApp;
    PopupController->Open(ui::Popups::RateAppPopup, context);
}

void LessonFeedbackScreenMediator::GoOn() {
    phase = Phase::Done;
    View->SetBlockInput(true);
    // Names the base class on purpose: a plain call would reach the override, which in phase Done
    // comes back here without end.
    LessonStepScreenMediator::ProcessAnswer();
}
}
