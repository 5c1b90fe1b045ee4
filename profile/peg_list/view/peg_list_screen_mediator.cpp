/*
 * Carries words between the peg list controller and the screen. Edits and resets go from the view
 * to the controller, and the controller's events bring the result back through ShowWords. Pausing,
 * quitting and closing the screen meet in Save, which ends the open edit first so that its word
 * can reach the controller before the user data is written. The tab and the scroll positions are
 * read from the settings on opening and written back with each settings save.
 */
#include "profile/peg_list/view/peg_list_screen_mediator.h"
#include "engine_layer/app_controller.h"
#include "ui/popups/generic_popup_data.h"

namespace profile {

void PegListScreenMediator::OnViewEnable() {
    using services::Settings;
    using Self = PegListScreenMediator;
    EventMap->Map(AppEvent::Pause, this, [this](bool) { Save(); });
    EventMap->Map(AppEvent::Quitting, this, &Self::Save);
    EventMap->Map(PegListEvent::WordChanged, this, [this](PegList, int) { ShowWords(); });
    EventMap->Map(accounts::UserDataEvent::Overtaken, this, [this](const auto&...) { ShowWords(); });
    EventMap->Map(PegListEvent::ListReset, this, [this](PegList) { ShowWords(); });
    EventMap->Map(PegListEvent::WordValidationError, this, &Self::OnWordValidationError);
    EventMap->Map(*View, PegListScreenView::OnTabSwitch, this, &Self::UpdateResetVisibility);
    EventMap->Map(*View, PegListScreenView::OnReset, this, &Self::OnReset);
    EventMap->Map(*View, PegListScreenView::OnEditedItem, this,
                  [this](PegList list, int number, const QString& word) { PegListController->OverwriteWord(list, number, word); });
    EventMap->Map(*View, PegListScreenView::OnResetItem, this,
                  [this](PegList list, int number) { PegListController->ResetWord(list, number); });

    // The words go in before SetContent, since selecting a tab there can fill its list at once.
    ShowWords();
    // Editing needs both the feature switch and loaded words; with either one missing the lists
    // are shown without it.
    View->SetContent(ConfigController->Config().Features.CustomPegListEnabled && PegListController->IsLoaded(),
                     {SettingsController->Get(Settings::PegListTab), SettingsController->Get(Settings::PegListScroll00),
                      SettingsController->Get(Settings::PegListScroll000)});
}

void PegListScreenMediator::OnViewDisable() {
    ScreenMediator::OnViewDisable();
    Save();
}

void PegListScreenMediator::OnBack() {
    // The edit has to end before the popups are checked: its word goes to OverwriteWord, and a
    // refusal can open the error popup. With the check first, the screen would close over a
    // refused word.
    View->EndWordEditing();
    if (PopupController->HasOpenPopups()) return; // that word was refused
    View->ResetCanvasScaler();
    ScreensController->ShowPrevious();
}

void PegListScreenMediator::ShowWords() {
    if (PegListController->IsLoaded()) View->UpdateData(*PegListController->PegList());
    UpdateResetVisibility(View->GetCurrentPegList());
}

void PegListScreenMediator::UpdateResetVisibility(PegList list) {
    const auto* words = PegListController->PegList();
    // Missing words hide the button just as an empty list does. The answer is for the given list,
    // so it has to be worked out again after a tab switch.
    View->SetResetButtonVisible(words && !(list == PegList::_000_999 ? words->Items000() : words->Items00()).empty());
}

void PegListScreenMediator::OnWordValidationError(PegList list, int number) {
    auto message = ui::GenericPopupData::New("Validation fail", "Your word exceeded 60 letters limit.");
    // The list and number are copied into the handler, because the popup closes long after this
    // method has returned. Closing it reopens the refused item for editing.
    message.OnClose({this, [=, this](ui::GenericPopupButton) { View->StartWordEditing(list, number); }});
    PopupController->Open(ui::Popups::Generic, message, ui::PopupBehavior::OpenOnTop);
}

void PegListScreenMediator::OnReset(PegList list) {
    using enum ui::GenericPopupButton;
    auto answered = [=, this](ui::GenericPopupButton button) {
        // Only Yes resets. The lists and the button are then refreshed by the ListReset event, not
        // from here.
        if (button == Yes) PegListController->Reset(list);
    };
    auto question = ui::GenericPopupData::New(
        "Reset words to default?", "This action will erase all changes in the selected list, causing you to lose your additions.");
    question.SetButtons(Yes | No).SetYesLabel("Reset").SetYesLoses().SetNoLabel("Cancel").OnClose({this, answered});
    PopupController->Open(ui::Popups::Generic, question, ui::PopupBehavior::OpenOnTop);
}

// With the word that is being typed: an app in the background may never come back. The services may have saved before this
// screen hears of a pause or a quit, so it asks again.
void PegListScreenMediator::Save() {
    View->EndWordEditing();
    if (UserDataController->IsLoaded()) UserDataController->Save();
    if (SettingsController->UserSettingsLoaded()) SaveSettings();
}

void PegListScreenMediator::SaveSettings() {
    using services::Settings;
    // A list that was not opened reports the position it was given, so its stored scroll survives
    // the save: 0.5 read on opening is written as 0.5 again, not as 0.
    const auto tabs = View->GetTabsInfo();
    SettingsController->Set(Settings::PegListTab, tabs.current);
    SettingsController->Set(Settings::PegListScroll00, float(tabs.scroll00));
    SettingsController->Set(Settings::PegListScroll000, float(tabs.scroll000));
    SettingsController->Save(services::SettingType::User);
}
}
