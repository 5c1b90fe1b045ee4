/*
 * Declares the popup for a user without hearts: a view with texts, bar and button, and a mediator
 * that decides when to close it. The view reports a tap as OnTakeABreak, and the mediator sends
 * Back down the same path.
 */
#pragma once
#include "learning/hearts/hearts_bar_component.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/hearts/not_enough_hearts_popup_mode.h"
#include "learning/lessons/lesson_controller.h"
#include "ui/popups/generic_popup_data.h"
#include "ui/popups/popup_mediator.h"

namespace learning {

class NotEnoughHeartsPopupView final : public ui::PopupView {
public:
    inline static constexpr Event<> OnTakeABreak{type<NotEnoughHeartsPopupView>, "OnTakeABreak"};
    void SetMode(NotEnoughHeartsPopupMode mode);

    Widget<HeartsBarComponent> heartsBar{this, "hearts"};

private:
    void OnViewEnable() override;
    // Undoes the binding of OnViewEnable, so that a view enabled again doesn't report each tap
    // twice.
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
    void SetTexts(const QString& title, const QString& text);

    Widget<Label> textTitle{this, "title"};
    Widget<Label> textMessage{this, "message"};
    Widget<Button> buttonTakeABreak{this, "takeABreak"};
};

// Stays until a heart has grown back, or the user gives up waiting.
class NotEnoughHeartsPopupMediator final : public ui::PopupMediator<NotEnoughHeartsPopupView> {
    void OnViewEnable() override;
    // Closing directly would skip the question that is due in the middle of a lesson.
    void OnBack() override { OnTakeABreak(); }
    void OnHeartsChanged(int, int);
    void CloseIfRefilled();
    void OnTakeABreak();
    void OnExitAnswered(ui::GenericPopupButton answer);

    Inject<NotEnoughHeartsPopupMode> Mode{this};
    Inject<IHeartsController> HeartsController{this};
    Inject<ILessonController> LessonController{this};
    // True from the opening of the question until its answer. It holds back both CloseIfRefilled
    // and a second question.
    bool isAskingToExit = false;
};
}
