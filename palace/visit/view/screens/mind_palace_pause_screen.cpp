/*
 * Turns the three buttons of the pause menu into events and answers them by hiding the menu,
 * opening the settings over it or leaving the palace. The answers count only while the menu is the
 * top screen, so once the settings lie above it, a late press does nothing.
 */
#include "palace/visit/view/screens/mind_palace_pause_screen.h"

namespace palace {

void MindPalacePauseScreenView::PostConstruct() {
    BindTorvikEvent(buttonResume->OnClick, OnResume);
    BindTorvikEvent(buttonSettings->OnClick, OnSettings);
    BindTorvikEvent(buttonExit->OnClick, OnExitPalace);
}

void MindPalacePauseScreenMediator::OnViewEnable() {
    EventMap->Map(*View, MindPalacePauseScreenView::OnResume, this, &MindPalacePauseScreenMediator::OnBack);
    EventMap->Map(*View, MindPalacePauseScreenView::OnSettings, this, [this] {
        if (IsInFront())
            ScreensController->Show(ui::Screens::MindPalaceSettings, ui::Transition::BottomToTop, ui::ScreenBehavior::OpenOnTop);
    });
    EventMap->Map(*View, MindPalacePauseScreenView::OnExitPalace, this, [this] {
        if (IsInFront()) Engine->Exit();
    });
}

void MindPalacePauseScreenMediator::OnBack() {
    if (IsInFront()) ScreensController->Hide(ui::Screens::MindPalacePause, ui::Transition::BottomToTop);
}
}
