/*
 * Turns button clicks and the end of a field's edit into events of the form, which a mediator
 * handles. The save button and the enter key both go through Save, so one check serves both.
 */
#include "profile/view/profile_form.h"

namespace profile {

void ProfileFormView::PostConstruct() {
    BindTorvikEvent(buttonSave->onClick, &ProfileFormView::Save);
    BindTorvikEvent(buttonCancel->OnClick, OnBack);
    BindTorvikEvent(buttonBack->OnClick, OnBack);
}

void ProfileFormView::BindField(ui::InputFieldWithError& field) {
    BindTorvikEvent(field.Item().OnEndEdit, [this](const QString&, EndEditReason reason) {
        Dispatch(OnEmailInputEndEdit);
        if (reason == EndEditReason::Submitted) Save();
    });
}

void ProfileFormView::SetLoadingState(bool loading) {
    buttonSave->SetState(loading ? ui::ButtonState::Loading : ui::ButtonState::Normal);
    overlay->SetActive(loading);
}

void ProfileFormView::Save() {
    // The enter key gets here without a click, so the button's state and the running request are
    // checked here, or one form could be sent twice.
    if (buttonSave->IsInteractable() && !IsLoading()) Dispatch(OnSave);
}
}
