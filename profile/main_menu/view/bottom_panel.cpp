/*
 * Runs the main menu's tabs: a press opens a screen, and a shown screen marks its tab. The view
 * turns button clicks into events, and the mediator maps each to a screen in MapTab. The selection
 * follows the screen events rather than the press, so it is also right when a screen is opened
 * from elsewhere. The number on the transfer tab is polled while the view is enabled.
 */
#include "profile/main_menu/view/bottom_panel.h"
#include <algorithm>
#include <array>
#include "ui/screens/main_screens.h"

namespace profile {

using ui::Screens;

// The screens that lie inside the palaces' tab without being its main screen.
static std::array<const ui::ScreenBase*, 3> palaceDetails() {
    return {&Screens::MemoryPalaceDetails, &Screens::MemoryPalaceRoomDetails, &Screens::MemoryPalaceLoci};
}

void BottomPanelView::UpdateTransferCounter(bool active, int counter) {
    textTransfersCounter->SetText(QString::number(counter));
    // A count of zero hides the badge, as does a count that is not known.
    objectTransfersCounter->SetActive(active && counter > 0);
}

// With null, or a screen that has no tab, every tab can be pressed.
void BottomPanelView::UpdateActiveScreen(const ui::ScreenBase* screen) {
    buttonMicroLessons->SetInteractable(screen != &Screens::MicroLessons);
    buttonMindPalaces->SetInteractable(screen != &Screens::MemoryPalaces);
    // On a detail screen the palaces' tab is marked but can still be pressed, as it leads back to
    // the list.
    buttonMindPalaces->SetProperty("within", std::ranges::count(palaceDetails(), screen) > 0);
    buttonTransfer->SetInteractable(screen != &Screens::Transfer);
    buttonProfile->SetInteractable(screen != &Screens::Profile);
}

void BottomPanelView::OnViewEnable() {
    BindTorvikEvent(buttonMicroLessons->OnClick, OnMicroLessons);
    BindTorvikEvent(buttonMindPalaces->OnClick, OnMindPalaces);
    BindTorvikEvent(buttonTransfer->OnClick, OnTransfer);
    BindTorvikEvent(buttonProfile->OnClick, OnProfile);
}

void BottomPanelMediator::PostConstruct() {
    View->SetTransferEnabled(TransferController->FeatureEnabled());
    TryUpdateTransferCounter();
}

void BottomPanelMediator::OnViewEnable() {
    EventMap->Map(ui::ScreenEvent::Shown, this, &BottomPanelMediator::OnScreenShown);
    // The old selection has to go before the tabs are mapped, since MapTab selects the tab whose
    // screen is already active.
    View->UpdateActiveScreen(nullptr);
    MapTab(BottomPanelView::OnMicroLessons, Screens::MicroLessons);
    MapTab(BottomPanelView::OnMindPalaces, Screens::MemoryPalaces);
    MapTab(BottomPanelView::OnTransfer, Screens::Transfer);
    MapTab(BottomPanelView::OnProfile, Screens::Profile);
    // Without the feature there is nothing to poll.
    if (TransferController->FeatureEnabled())
        transferCounterIntervalCallId = AsyncResolver->IntervalCall({this, &BottomPanelMediator::TryUpdateTransferCounter}, 1);
}

void BottomPanelMediator::OnViewDisable() {
    // The polling must not go on while the view is disabled; the next enabling starts it again.
    AsyncResolver->CancelCall(transferCounterIntervalCallId);
    MediatorOf::OnViewDisable();
}

void BottomPanelMediator::MapTab(const Event<>& pressed, const ui::Screen<>& screen) {
    // The screen is captured by reference, so MapTab must be given one that outlives the mapping,
    // as the constants in Screens do.
    EventMap->Map(*View, pressed, this, [this, &screen] { TryOpenScreen(screen); });
    // The panel may come up because its screen was shown, too late to hear of that.
    if (ScreensController->CheckScreenIsActive(screen)) View->UpdateActiveScreen(&screen);
}

// A page that lies over the menu for a while leaves the tab selected: that is seen as it slides away.
void BottomPanelMediator::OnScreenShown(const ui::ScreenBase* screen) {
    if (ui::isMainScreen(screen) || std::ranges::count(palaceDetails(), screen)) View->UpdateActiveScreen(screen);
}

// Open counter popups are closed first, even if the screen is already there and nothing else
// happens.
void BottomPanelMediator::TryOpenScreen(const ui::Screen<>& screen) {
    for (const auto* popup : {&ui::Popups::Loci, &ui::Popups::Hearts})
        if (PopupController->CheckPopupOpen(*popup)) PopupController->Close(*popup);

    const auto isActive = [this](const ui::ScreenBase* other) { return ScreensController->CheckScreenIsActive(*other); };
    if (isActive(&screen)) return;
    // From a room's details to the list of palaces is a step back and slides that way; from the
    // same details to the profile there is no animation.
    const bool goesBack = &screen == &Screens::MemoryPalaces && std::ranges::any_of(palaceDetails(), isActive);
    ScreensController->Show(screen, goesBack ? ui::Transition::LeftToRight : ui::Transition::NoAnimation);
}

void BottomPanelMediator::TryUpdateTransferCounter() {
    const bool isKnown = TransferController->FeatureEnabled() && UserDataController->IsLoaded();
    // The count is asked for only once the user's data is loaded. Until then -1 goes along with
    // false, which hides the badge.
    View->UpdateTransferCounter(isKnown, isKnown ? TransferPalacesController->GetUrgentCount() : -1);
}
}
