/*
 * Shows a popup with a sound and ties a tutorial's progress to it: started when the view is
 * enabled, complete when it is closed. The mediator records completion first and closes the view
 * after that.
 */
#pragma once
#include "engine/sound/audio.h"
#include "learning/tutorials/tutorials_controller.h"
#include "ui/popups/popup_mediator.h"

namespace lesson_screens {

// Explains loci when the first ones are earned.
class LociPalaceTutorialPopupView final : public ui::PopupView {
    void OnViewEnable() override {
        BindTorvikEvent(closeButton->OnClick, OnClose);
        Audio::Now().Play("reward");
    }

    // Undoes the binding made on enabling, so that a view enabled again does not answer one click
    // twice.
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

    Widget<Button> closeButton{this, "close"};
};

class LociPalaceTutorialPopupMediator final : public ui::PopupMediator<LociPalaceTutorialPopupView> {
    void OnViewEnable() override { TutorialsController->Start(accounts::TutorialId::Loci); }

    void OnClose() override {
        TutorialsController->Complete(accounts::TutorialId::Loci);
        View->Close();
    }

    Inject<learning::ITutorialsController> TutorialsController{this};
};
}
