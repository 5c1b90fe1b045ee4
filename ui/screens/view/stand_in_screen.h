/*
 * Pairs a view, which owns the title and the back button and passes the click on as OnBack, with a
 * mediator that decides what to show and where back leads.
 */
#pragma once
#include "ui/screens/screen_mediator.h"

namespace ui {

// Serves every screen that has no template yet.
class StandInScreenView final : public ScreenViewCanvas {
public:
    void Show(const QString& name, bool canGoBack);

private:
    Widget<Label> title{this, "title"};
    Widget<Button> back{this, "back"};
    void OnViewEnable() override { BindTorvikEvent(back->OnClick, OnBack); }
    // Undoes the binding of OnViewEnable, so that a view enabled again does not answer one click
    // twice.
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
};

class StandInScreenMediator final : public ScreenMediator<StandInScreenView> {
    void OnViewEnable() override;
    void OnBack() override;
    bool IsTab() const;
};
}
