/*
 * Declares the support form on top of the shared profile form, which brings the save and back
 * buttons and the loading overlay. The view hands out cleaned input, and the mediator decides what
 * is required and when to submit.
 */
#pragma once
#include "accounts/auth/auth_controller.h"
#include "accounts/support/support_controller.h"
#include "profile/view/profile_form.h"
#include "services/validation/validation_controller.h"
#include "ui/widgets/tags_selection_component.h"

namespace profile {

class SupportScreenView final : public ProfileFormView {
public:
    inline static constexpr Event<> OnChoiceChanged{type<SupportScreenView>, "OnChoiceChanged"};
    /* Carries the text of whichever field changed, without telling which one it was. */
    inline static constexpr Event<QString> OnInputChanged{type<SupportScreenView>, "OnInputChanged"};

    QStringList Tags() const { return componentTagsSelection->GetTags(); }
    int SelectionCount() const { return int(Tags().size()); }
    /* Trimmed, so an input of spaces counts as empty in the mediator's checks. */
    QString Email() const { return inputEmail->Text().trimmed(); }
    QString Comment() const { return inputComment->Text().trimmed(); }
    /* Hides the whole field when no email is needed. */
    void SetEmailRequired(bool required) { inputEmail->SetActive(required); }
    void SetSelectionError(const QString& text);
    void SetEmailErrorVisibility(bool visible);

private:
    Widget<ui::TagsSelectionComponent> componentTagsSelection{this, "componentTagsSelection"};
    Widget<Label> textErrorSelection{this, "textErrorSelection"};
    Widget<ui::InputFieldWithError> inputEmail{this, "inputEmail"};
    Widget<InputField> inputComment{this, "inputComment"};
    void PostConstruct() override;
};

class SupportScreenMediator final : public ProfileFormMediator<SupportScreenView> {
    Inject<accounts::IAuthController> AuthController{this};
    Inject<accounts::ISupportController> SupportController{this};
    Inject<services::IValidationController> ValidationController{this};

    void OnViewEnable() override;
    /* Worked out anew at each call, so a change of account counts from the next check on. */
    bool EmailRequired() const;
    /* Decides only whether the button can be pressed; tags and the form of the email are left to
       OnSubmit. */
    bool CheckSubmitAvailable() const;
    void OnChoiceChanged();
    void OnSubmit();
    void OnSubmitted();
    void OnSubmitFail(const std::exception_ptr&, accounts::SupportFailReason);
};
}
