/*
 * Names the palace that is being entered, follows its download and lets the user stop. Both
 * buttons and the mediator's own back handling end in one question, and the engine cancels the
 * entry only after a Yes. Once the player is activated, the view turns to its made state.
 */
#include "palace/visit/view/screens/mind_palace_loading_screen.h"
#include "ui/popups/generic_popup_data.h"

namespace palace {

void MindPalaceLoadingScreenView::PostConstruct() {
    BindTorvikEvent(buttonBack->OnClick, OnCancel);
    BindTorvikEvent(buttonCancel->OnClick, OnCancel);
}

void MindPalaceLoadingScreenMediator::OnViewEnable() {
    // Without a current palace the label keeps its text.
    if (const auto* palace = Engine->CurrentPalaceInfo()) View->textPalaceName->SetText(palace->name);
    EventMap->Map(palace_engine::MemoryPalaceEngineEvent::PalaceEnterProgress, this, [this](const AssetBundleInfo::Ptr& bundle) {
        Log.Debug("OnLoadingProgress: {0}", bundle->LoadingProgress);
        View->progress->UpdateProgress(*bundle);
    });
    EventMap->Map(palace_engine::MemoryPalaceEngineEvent::PlayerActivated, this, [this] { View->SetMade(); });
    EventMap->Map(*View, MindPalaceLoadingScreenView::OnCancel, this, &MindPalaceLoadingScreenMediator::OnBack);
}

void MindPalaceLoadingScreenMediator::OnBack() {
    using ui::GenericPopupButton;
    // An open popup holds this back, so a second press does not stack another question.
    if (PopupController->HasOpenPopups()) return;
    const auto onAnswer = [this](GenericPopupButton button) {
        // An answer other than Yes lets the loading go on.
        if (button == GenericPopupButton::Yes) Engine->CancelEntering();
    };
    PopupController->Open(ui::Popups::Generic, ui::GenericPopupData::New("Do you want to stop loading?", {})
                                                   .SetButtons(GenericPopupButton::Yes | GenericPopupButton::Cancel)
                                                   .SetYesLabel("Yes, stop it")
                                                   .SetCancelLabel("Continue loading")
                                                   .OnClose({this, onAnswer}));
}
}
