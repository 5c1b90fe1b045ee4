/*
 * Shows a sign-in panel for one provider and hands back the choice, name and email. The view turns
 * its buttons into events, and the mediator writes the answer into the shared object.
 */
#include "accounts/auth/view/provider_panel.h"
#include "engine/canvas/input.h"
#include "engine/cloud/identity/credential.h"

namespace accounts {

void ProviderPanelView::SetProvider(const QString& providerId) {
    // Any id but Google's gets the Facebook look.
    const QString provider = providerId == ProviderId::Google ? "Google" : "Facebook";
    dynamic_cast<Panel&>(Node()).SetProperty("provider", provider);
    inputName->SetText("Ada Lovelace");
    inputEmail->SetText("ada@" + provider.toLower() + ".example");
}

void ProviderPanelView::OnViewEnable() {
    BindTorvikEvent(buttonAccept->OnClick, OnChoice, ProviderPanelData::Choice::Accept);
    BindTorvikEvent(buttonFail->OnClick, OnChoice, ProviderPanelData::Choice::Fail);
    // Writes no answer, so the default choice of a fresh Answer, Cancel, stands.
    BindTorvikEvent(buttonCancel->OnClick, OnClose);
    Input::SetSystemDialogOpen(true); // the app blocks its touches for as long as a sign-in runs
}

void ProviderPanelView::OnViewDisable() {
    UnbindAllTorvikEvents();
    Input::SetSystemDialogOpen(false);
}

void ProviderPanelMediator::OnViewEnable() {
    EventMap->Map(*View, ProviderPanelView::OnChoice, this, &ProviderPanelMediator::OnChoice);
    View->SetProvider(Data->providerId);
}

void ProviderPanelMediator::OnChoice(ProviderPanelData::Choice choice) {
    if (View->InputBlocked()) return;
    *Data->answer = {choice, View->Name(), View->Email()};
    // Comes after the answer is written, since that is read once the panel has closed.
    View->Close();
}
}
