/*
 * Tells the user that the hearts have run out, and closes when one comes back or the user takes a
 * break. The mode picks the texts and the meaning of a break: in the middle of a lesson a question
 * comes first, and only "Exit" quits the lesson. While that question is open a new heart doesn't
 * close the popup; the answer catches up on it.
 */
#include "learning/hearts/view/not_enough_hearts_popup.h"
#include "engine/sound/audio.h"

namespace learning {

void NotEnoughHeartsPopupView::OnViewEnable() {
    // Passes the click on as the view's own event, which is what the mediator listens to.
    BindTorvikEvent(buttonTakeABreak->OnClick, OnTakeABreak);
    Audio::Now().Play("no-hearts");
}

void NotEnoughHeartsPopupView::SetMode(NotEnoughHeartsPopupMode mode) {
    switch (mode) {
        case NotEnoughHeartsPopupMode::StartingLesson:
            return SetTexts("Looks like you’ve ran out of hearts", "You can refill your hearts or take a break");
        case NotEnoughHeartsPopupMode::InTheMiddleOfLesson:
            return SetTexts("Oops, you've lost all your hearts", "You can restore your hearts or take a break");
        case NotEnoughHeartsPopupMode::StartingTransfer:
            return SetTexts("Looks like you’ve ran out of hearts", "You can restore your hearts or take a break");
    }
    // Reached by a number cast to the enum that matches no case, such as 0.
    throw std::out_of_range("mode " + std::to_string(int(mode)));
}

void NotEnoughHeartsPopupView::SetTexts(const QString& title, const QString& text) {
    textTitle->SetText(title);
    textMessage->SetText(text);
}

void NotEnoughHeartsPopupMediator::OnViewEnable() {
    EventMap->Map(*View, NotEnoughHeartsPopupView::OnTakeABreak, this, &NotEnoughHeartsPopupMediator::OnTakeABreak);
    // Ticks leave the row of hearts alone; OnHeartsChanged redraws it.
    EventMap->Map(HeartsEvent::Tick, this, [this](qint64 seconds) { View->heartsBar->UpdateTimer(seconds); });
    EventMap->Map(HeartsEvent::Changed, this, &NotEnoughHeartsPopupMediator::OnHeartsChanged);
    // A heart may have come while the popup waited for its turn.
    EventMap->Map(*View, ui::PopupView::OnShown, this, &NotEnoughHeartsPopupMediator::CloseIfRefilled);
    View->SetMode(*Mode);
    View->heartsBar->Show(*HeartsController);
}

void NotEnoughHeartsPopupMediator::OnHeartsChanged(int, int) {
    View->heartsBar->Show(*HeartsController);
    CloseIfRefilled();
}

// Not from under the question, whose "Exit" would then reach nobody.
void NotEnoughHeartsPopupMediator::CloseIfRefilled() {
    if (HeartsController->HasHearts() && !isAskingToExit) View->Close();
}

void NotEnoughHeartsPopupMediator::OnTakeABreak() {
    // In the two starting modes there is no lesson to quit, so closing is enough.
    if (*Mode != NotEnoughHeartsPopupMode::InTheMiddleOfLesson) return View->Close();
    // Sets the flag and reads its former value in one step. A second tap, or Back, while the
    // question is open finds true and opens no second question.
    if (std::exchange(isAskingToExit, true)) return;
    const auto question = ui::GenericPopupData::New("Do you want to exit this lesson?", "You haven't finished this lesson yet.")
                              .SetButtons(ui::GenericPopupButton::Yes | ui::GenericPopupButton::Cancel)
                              .SetYesLabel("Exit")
                              .SetCancelLabel("Cancel")
                              .OnClose({this, &NotEnoughHeartsPopupMediator::OnExitAnswered});
    // On top, since after "Cancel" the user is back at this popup.
    PopupController->Open(ui::Popups::Generic, question, ui::PopupBehavior::OpenOnTop);
}

void NotEnoughHeartsPopupMediator::OnExitAnswered(ui::GenericPopupButton answer) {
    // Must be cleared before CloseIfRefilled, which does nothing while it is set.
    isAskingToExit = false;
    // With a heart gained during the question, "Cancel" closes this popup as well; with none it
    // stays.
    if (answer != ui::GenericPopupButton::Yes) return CloseIfRefilled();
    // Needs a current lesson: without one Quit throws, and the line below is not reached.
    LessonController->Quit();
    PopupController->Close(*View->Popup(), true); // at once: the question has hidden its card, which would jump up again
}
}
