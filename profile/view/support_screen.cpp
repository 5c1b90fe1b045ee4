/*
 * Collects tags, a comment and, where needed, an email, and sends them as a support request.
 * Typing only decides whether the save button can be pressed; the full check runs on submit. The
 * loading state marks that this form has a request under way, and the handlers of the result rely
 * on it to know whether the result is theirs. A success leaves the screen once the popup is
 * closed, and a failure leaves the form open.
 */
#include "profile/view/support_screen.h"
#include "ui/popups/generic_popup_data.h"

namespace profile {

void SupportScreenView::PostConstruct() {
    BindTorvikEvent(componentTagsSelection->onChoiceChanged, OnChoiceChanged);
    // Both inputs raise the same event, because the button's state depends on the two together.
    BindTorvikEvent(inputEmail->Item().OnValueChanged, OnInputChanged);
    BindTorvikEvent(inputComment->OnValueChanged, OnInputChanged);
    // Enter in the email field moves on to the comment. BindField is not used here, as it would
    // submit the form instead.
    BindTorvikEvent(inputEmail->Item().OnEndEdit, [this](const QString&, EndEditReason reason) {
        if (reason == EndEditReason::Submitted) inputComment->Select();
    });
    // This override replaces the form's own, so without the call the save, cancel and back buttons
    // would do nothing.
    ProfileFormView::PostConstruct();
}

void SupportScreenView::SetSelectionError(const QString& text) {
    textErrorSelection->SetText(text);
    // An empty text hides the label, so clearing the error and setting it use one method.
    textErrorSelection->SetActive(!text.isEmpty());
}

void SupportScreenView::SetEmailErrorVisibility(bool visible) {
    visible ? inputEmail->ShowError("Please enter a valid email address") : inputEmail->HideError();
}

void SupportScreenMediator::OnViewEnable() {
    using Self = SupportScreenMediator;
    EventMap->Map(accounts::SupportEvent::RequestSubmitSuccess, this, &Self::OnSubmitted);
    EventMap->Map(accounts::SupportEvent::RequestSubmitFail, this, &Self::OnSubmitFail);
    EventMap->Map(*View, SupportScreenView::OnChoiceChanged, this, &Self::OnChoiceChanged);
    // The typed text is ignored, and both fields are read again from the view.
    EventMap->Map(*View, SupportScreenView::OnInputChanged, this, [this](const QString&) { View->SetSaveActive(CheckSubmitAvailable()); });
    EventMap->Map(*View, ProfileFormView::OnSave, this, &Self::OnSubmit);
    View->SetEmailRequired(EmailRequired());
    View->SetSaveActive(CheckSubmitAvailable());
}

bool SupportScreenMediator::EmailRequired() const {
    // The order matters: the user's email is read only after the first test has shown that someone
    // is signed in. An email of spaces counts as missing.
    return !AuthController->IsAuthenticated() || AuthController->Method() == &accounts::AuthMethod::Guest ||
           AuthController->User()->Email.trimmed().isEmpty();
}

bool SupportScreenMediator::CheckSubmitAvailable() const {
    // Looks only for presence, not validity: "abc" as email and any comment enable the button, and
    // OnSubmit then validates the address.
    return !View->Comment().isEmpty() && !(EmailRequired() && View->Email().isEmpty());
}

void SupportScreenMediator::OnChoiceChanged() {
    // Only clears the error. Removing the last tag does not bring it up until the next submit.
    if (View->SelectionCount() > 0) View->SetSelectionError({});
}

void SupportScreenMediator::OnSubmit() {
    const bool hasTags = View->SelectionCount() > 0;
    const bool hasEmail = !EmailRequired() || ValidationController->ValidateEmail(View->Email());
    // Both errors are set before the return, so the user sees everything that is missing at once,
    // and errors from the last try go away.
    View->SetSelectionError(hasTags ? "" : "Select at least one option");
    View->SetEmailErrorVisibility(!hasEmail);
    if (!hasTags || !hasEmail) return;
    // Set before the request is sent, since the handlers ignore a result that arrives while the
    // form is not loading.
    View->SetLoadingState(true);
    SupportController->SubmitRequest(
        {.Type = accounts::SupportRequestType::SupportRequest, .Tags = View->Tags(), .Message = View->Comment(), .Email = View->Email()});
}

void SupportScreenMediator::OnSubmitted() {
    if (!View->IsLoading()) return; // a lesson's feedback, sent before the user came here
    View->SetLoadingState(false);
    auto thanks =
        ui::GenericPopupData::New("Thanks for caring about the product", "Your feedback is well-received and will be reviewed shortly.");
    PopupController->Open(ui::Popups::Generic,
                          thanks.OnClose({this, [this](ui::GenericPopupButton) { ScreensController->ShowPrevious(); }}));
}

void SupportScreenMediator::OnSubmitFail(const std::exception_ptr&, accounts::SupportFailReason) {
    // The same guard as for success: a failure of a request sent from elsewhere must not open a
    // popup here.
    if (!View->IsLoading()) return;
    // Frees the form, so the user can send it again or go back.
    View->SetLoadingState(false);
    PopupController->Open(ui::Popups::Generic, ui::GenericPopupData::New("Something went wrong", "Try again later."));
}
}
