#include "ui/screens/view/stand_in_screen.h"

namespace ui {

void StandInScreenView::Show(const QString& name, bool canGoBack, bool leadsToProfile) {
    title->SetText(name);
    back->SetActive(canGoBack);
    profile->SetActive(leadsToProfile);
}

void StandInScreenView::OnViewEnable() {
    BindTorvikEvent(back->OnClick, OnBack);
    BindTorvikEvent(profile->OnClick, OnProfile);
}

void StandInScreenMediator::OnViewEnable() {
    EventMap->Map(*View, StandInScreenView::OnProfile, this,
                  [this] { ScreensController->Show(Screens::Profile, Transition::RightToLeft); });
    View->Show(View->Info->Screen->PlainName(), !IsTab(), View->Info->Screen == &Screens::MicroLessons);
}

void StandInScreenMediator::OnBack() {
    if (IsTab()) return;
    if (View->Info->Behavior == ScreenBehavior::OpenOnTop)
        ScreensController->Hide(*View->Info->Screen);
    else
        ScreensController->ShowPrevious();
}

// A tab of the main menu is left through the bottom panel.
bool StandInScreenMediator::IsTab() const {
    auto* screen = View->Info->Screen;
    return screen == &Screens::MicroLessons || screen == &Screens::MemoryPalaces || screen == &Screens::Transfer ||
           screen == &Screens::Profile;
}
}
