/*
 * Fills a plain screen with its name and a back button, which is active only where the screen is
 * no tab. Going back hides a screen that was opened on top, and otherwise asks for the previous
 * one.
 */
#include "ui/screens/view/stand_in_screen.h"

namespace ui {

void StandInScreenView::Show(const QString& name, bool canGoBack) {
    title->SetText(name);
    back->SetActive(canGoBack);
}

void StandInScreenMediator::OnViewEnable() { View->Show(View->Info->Screen->PlainName(), !IsTab()); }

void StandInScreenMediator::OnBack() {
    if (IsTab()) return;
    if (View->Info->Behavior == ScreenBehavior::OpenOnTop)
        ScreensController->Hide(*View->Info->Screen);
    else
        ScreensController->ShowPrevious();
}

// A tab of the main menu is left through the bottom panel.
bool StandInScreenMediator::IsTab() const {
    // Compared by address, so this must point to the very object in Screens, not to a copy.
    auto* screen = View->Info->Screen;
    return screen == &Screens::MicroLessons || screen == &Screens::MemoryPalaces || screen == &Screens::Transfer ||
           screen == &Screens::Profile;
}
}
