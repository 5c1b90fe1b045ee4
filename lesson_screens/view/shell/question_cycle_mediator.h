#pragma once
#include "engine/canvas/input.h"
#include "learning/hearts/not_enough_hearts_popup_mode.h"
#include "lesson_screens/view/shell/lesson_step_screen_mediator.h"

namespace lesson_screens {

// The mediator of a step that asks several questions: the main button checks one, goes to the next, and at last answers.
template <class V, class Data> class QuestionCycleMediator : public LessonStepScreenMediator<V, Data> {
protected:
    Inject<learning::IHeartsController> HeartsController{this};

    virtual void OnCheck() = 0; // with nothing chosen, too, when the time has run out
    virtual void OnNext() = 0;
    virtual void OnAnswer() { LessonStepScreenMediator<V, Data>::ProcessAnswer(); }

    void SetMainButton(LessonButtonKind kind, bool enabled) {
        this->View->SetMainButtonKind(kind);
        this->View->SetMainButtonEnabled(enabled);
    }

    void ShowQuestion(int index, int count, const QString& name) {
        this->View->SetHeader(Format("({0}/{1}) Click on {2}", index + 1, count, name));
        SetMainButton(LessonButtonKind::Check, false);
    }

    void OpenNotEnoughHearts() {
        PopupController->Open(ui::Popups::NotEnoughHearts, learning::NotEnoughHeartsPopupMode::InTheMiddleOfLesson,
                              ui::PopupBehavior::OpenOnTop);
    }

    // For a mistake. Without a heart the user waits for the next one, and that is taken.
    void TakeHeart() {
        if (HeartsController->HasHearts()) return HeartsController->DeductHeart();
        OpenNotEnoughHearts();
        OweHeart();
    }

private:
    // Last of all who hear of the next one, so that the popup has seen it.
    void OweHeart() { this->EventMap->MapOnce(learning::HeartsEvent::Changed, this, &QuestionCycleMediator::TakeOwedHeart); }

    void ProcessAnswer() final {
        const auto kind = this->View->MainButtonKind();
        if (kind == LessonButtonKind::Check) {
            OnCheck();
            return Input::IgnoreSecondTap(); // the verdict is to be seen
        }
        kind == LessonButtonKind::Next ? OnNext() : OnAnswer();
    }

    // The popup does not close by itself from under its question whether to exit.
    void TakeOwedHeart(int hearts, int) {
        if (hearts < 1) return OweHeart(); // the news was another device's
        if (PopupController->CheckPopupOpen(ui::Popups::Generic)) {
            PopupController->Close(ui::Popups::Generic, true);
            if (PopupController->CheckPopupOpen(ui::Popups::NotEnoughHearts)) PopupController->Close(ui::Popups::NotEnoughHearts);
        }
        HeartsController->DeductHeart();
    }

    Inject<ui::IPopupController> PopupController{this};
};
}
