#pragma once
#include <QJsonValue>
#include "lesson_screens/view/components/lesson_popup_component.h"
#include "lesson_screens/view/components/shift_component.h"
#include "lesson_screens/view/shell/answer_typing.h"
#include "ui/screens/screen_view.h"
#include "ui/screens/screens_controller.h"

namespace lesson_screens {

using ui::LessonButtonKind;

struct JudgedAnswer {
    QJsonValue value; // what the server is sent
    bool isCorrect = false;
};

// The view of a step; its template is a StepPage. Its OnViewEnable needs to call nothing of this base.
class LessonStepScreenView : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnMainButton{type<LessonStepScreenView>, "OnMainButton"};
    inline static constexpr Event<> OnCorrectStatementButton{type<LessonStepScreenView>, "OnCorrectStatementButton"};

    // A blank one takes no room.
    void SetHeader(const QString& question, const QString& instruction = {});
    // The cover that lies on the content while its pictures are fetched.
    void ShowLoading() { loading->Show(); }
    void HideLoading() { loading->Hide(); }
    // Touches are held back until this, and while a request is under way.
    void Ready();
    virtual void SetLoadingState();
    virtual void SetDefaultState();
    bool IsInLoadingState() const { return isInLoadingState; }

    LessonButtonKind MainButtonKind() const { return mainButtonKind; }
    virtual void SetMainButtonKind(LessonButtonKind kind, const QString& customLabel = {}); // shows when the loading is over
    virtual void SetMainButtonEnabled(bool on);
    virtual void SetMainButtonActive(bool on) { buttonLesson->SetActive(on); }

    void ShowCorrectStatement(const QString& header, const QString& message, const QString& buttonLabel, bool positive);
    void HideCorrectStatement(bool animate);
    bool IsCorrectStatementShown() const { return sheet && sheet->IsShown(); }

    // The back key is first for what the page itself has opened, as a menu. False when there is nothing.
    virtual bool GoBackWithin() const { return false; }

    // Who gets the keys. On the page, Enter presses the button that leads on.
    enum class Keys { Elsewhere, Page, Answer };
    void GiveKeysTo(Keys to);

    // What a step that asks something fills in.
    virtual bool AllInputsFilled() const { return true; } // otherwise the user is asked before the answer is taken
    virtual void FinishGesture() {}                       // the time may run out while something is in the hand
    virtual JudgedAnswer GetAnswer() const { return {true, true}; }
    virtual void ValidateAnswers(bool /*showUnansweredCorrectAnswers*/) {}
    virtual void HideValidation() {}
    virtual void HideWrongAnswersValidation() { HideValidation(); }
    virtual void LockCorrectAnswers() {}
    virtual void BlockInput(bool /*block*/) {}

protected:
    // Where typing is the answer: its fields, usually AllFields(). Asked each time that the user may begin.
    virtual std::vector<InputField*> AnswerFields() const { return {}; }
    std::vector<InputField*> AllFields() const { return AnswerTyping::FieldsBelow(Node()); }
    // From OnViewEnable, for a list among the fields: Enter in the last field opens it while nothing is chosen, and once it has
    // closed on a choice, the keys go on from it.
    void PassKeysOnFrom(DropDown& list);
    // For a main button that is only switched when an edit ends: how it would be switched now. Meanwhile it looks so.
    virtual bool MainButtonEnabledAfterEdit() const { return buttonLesson->IsInteractable(); }

    virtual void OnPopupOpened() {}
    virtual void OnPopupClosed() {}
    void OnViewDisable() override { UnbindAllTorvikEvents(); }
    // A lesson starts with one slide, the loading screen's, and from step to step the header stands still.
    Tween PlayShowTween(ui::Transition transition) override;
    Tween PlayHideTween(ui::Transition transition) override;
    void ResetTweenProperties() override;

private:
    void OnEnable() final;
    void MakeSheet();
    void BindSheet();
    void UpdateMainButton();
    void UpdateMainButtonLook();
    void PressMainButton();
    bool IsNextToAnotherStep() const;
    void HoldHeader();

    Widget<Label> textQuestion{this, "question"};
    Widget<Label> textInstruction{this, "instruction"};
    Widget<ui::LessonButtonComponent> buttonLesson{this, "main"};
    Widget<Panel> statement{this, "statement"};
    Widget<ShiftComponent> loading{this, "loading"};
    Widget<Panel> raycastBlocker{this, "blocker"}, header{this, "header"};
    Inject<ui::IScreensController> StepScreens{this};
    DropDown* listAmongFields = nullptr;
    LessonPopupComponent* sheet = nullptr; // on the statement's panel, once there has been one
    std::shared_ptr<AnswerTyping> typing = Make<AnswerTyping>();
    Keys keys = Keys::Elsewhere;
    LessonButtonKind mainButtonKind = LessonButtonKind::Continue;
    QString mainButtonLabel;
    bool isInLoadingState = false;
    bool isReady = false;
};
}
