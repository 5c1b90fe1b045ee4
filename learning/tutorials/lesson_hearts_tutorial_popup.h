/*
 * Declares the hearts tutorial popup of a lesson. The view passes counts and times straight on to
 * its hearts bar and writes the message, while the mediator decides what to pass and when to
 * close. The view may be derived from, and its enable and disable steps are protected for that.
 */
#pragma once
#include "learning/hearts/hearts_bar_component.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "ui/popups/popup_mediator.h"

namespace learning {

// Explains hearts when the first one is lost.
class LessonHeartsTutorialPopupView : public ui::PopupView {
public:
    void SetContent(int heartsMax);
    void UpdateHearts(int count) { heartsBarComponent->UpdateHearts(count); }
    void UpdateTimer(qint64 seconds) { heartsBarComponent->UpdateTimer(seconds); }
    void UpdateTimerVisibility(bool visible) { heartsBarComponent->UpdateTimerVisibility(visible); }

protected:
    void OnViewEnable() override;
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

private:
    Widget<HeartsBarComponent> heartsBarComponent{this, "hearts"};
    Widget<Label> textMessage{this, "message"};
    Widget<Button> closeButton{this, "close"};
};

class LessonHeartsTutorialPopupMediator final : public ui::PopupMediator<LessonHeartsTutorialPopupView> {
    void OnViewEnable() override;
    void OnClose() override;
    void UpdateHearts();
    // Does nothing unless the hearts are full and the view takes input, so it can be called after
    // any change.
    void CloseWhenFull();

    Inject<IHeartsController> HeartsController{this};
    Inject<ITutorialsController> TutorialsController{this};
};
}
