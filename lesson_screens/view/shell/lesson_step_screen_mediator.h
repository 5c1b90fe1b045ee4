#pragma once
#include "engine_layer/coroutine_provider.h"
#include "engine_layer/logger.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "lesson_screens/view/shell/lesson_step_screen_view.h"
#include "lesson_screens/view/shell/proceed_question.h"
#include "services/storage/storage_controller.h"
#include "ui/screens/screens_controller.h"

namespace lesson_screens {

struct CorrectStatement {
    QString title, text, buttonLabel; // a blank one stands for the usual
};

// The answer cycle of every step: judge, send, mark, take a heart, explain, go on. A screen belongs for good to the step
// that was current when it woke. Steps derive from LessonStepScreenMediator, below.
class LessonStepScreenMediatorBase : public Mediator {
protected:
    Inject<IEventMap> EventMap{this};
    Inject<learning::ILessonController> LessonController{this};
    Logger Log{this, LogLevel::Warning};

    const records::LessonStep& Step() const { return stepRuntime->Step; }
    records::LessonStepRuntime& StepRuntime() const { return *stepRuntime; }
    bool IsInLiteMode() const { return Step().InLiteMode; }
    bool IsReady() const { return stepRuntime->IsReady(); }
    bool IsFinished() const { return stepRuntime->State() > records::LessonStepState::Ready; }
    bool IsAnswered() const { return stepRuntime->IsAnswered(); }
    bool IsCompleted() const { return stepRuntime->IsCompleted(); }

    void Ready();    // the content is on screen and can be worked on
    void Finished(); // there is nothing left to do but go on
    // Under the loading cover, but not for long on a slow line: a RemotePicture then shows what comes late.
    void LoadPictures(const QStringList& urls, const Callback<>& onLoaded);
    // For more content than a frame has time for: `fill` is a routine that waits for SpareTime between the parts. It runs under
    // the loading cover, and then the step is ready, if not finished.
    template <class F> void FillOverFrames(F fill) {
        StepView().ShowLoading();
        isFilling = true;
        CoroutineProvider->StartCoroutine(this, [this, fill]() -> Routine {
            co_await NextFrame(); // this one has made the screen
            co_await fill();
            isFilling = false;
            if (!IsReady()) Ready();
            StepView().HideLoading();
        });
    }
    void SendAnswer(const JudgedAnswer& answer);
    // For a step that ends by itself, without its main button. That comes if the answer takes long or does not get through.
    void AnswerByItself();

    virtual bool HasCorrectStatement() const = 0;
    virtual bool HideCorrectStatementOnEnabled() const { return true; }
    virtual bool BackButtonEnabled() const { return IsReady(); }
    virtual bool HeartsVisible() const;

    virtual void OnAwake() = 0; // fills the view, and ends in Ready or Finished
    virtual void OnEnabled() {} // what it maps is unmapped when the screen is disabled
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}
    virtual void OnReady() {}
    virtual void OnFinished() {}
    virtual void OnAnswered(); // the main button says "Continue"
    virtual void OnCompleted() {}
    virtual void OnNextStepSet() {}

    virtual void ProcessAnswer();
    virtual JudgedAnswer GetAnswer() const { return StepView().GetAnswer(); }
    virtual CorrectStatement GetCorrectStatement(bool correct, bool lite) const;
    virtual QString GetCorrectStatementTitle(bool /*correct*/) const { return {}; }
    virtual QString GetCorrectStatementText(bool /*correct*/) const { return {}; }
    virtual QString GetCorrectStatementButtonLabel(bool /*correct*/, bool /*lite*/) const { return {}; }

private:
    virtual LessonStepScreenView& StepView() const = 0;
    virtual void ReadStepData() = 0;

    void PostConstruct() final;
    void OnViewEnable() final;
    void OnViewDisable() final;
    void PreDestroy() final;
    void MapLessonEvents();
    template <class... Ts> void MapWhileCurrent(const Event<Ts...>& event, void (LessonStepScreenMediatorBase::*handler)());

    void UpdateKeys();
    void OnMainButton();
    void WithdrawQuestion();
    void OnCorrectStatementButton();
    void OnRequestStart() { StepView().SetLoadingState(); }
    void OnRequestFail() { StepView().SetDefaultState(); }
    void OnSendAnswerSuccess();
    void OnStepStateChanged(const records::LessonStep* step, records::LessonStepState state);
    void OnStepAutoContinueRequested(const records::LessonStep* step);
    bool ShowsCorrectStatement() const { return HasCorrectStatement() && !Step().SkipCorrectStatement; }
    void ShowCorrectStatement();

    Inject<learning::IHeartsController> HeartsController{this};
    Inject<services::IStorageController> StorageController{this};
    Inject<ICoroutineProvider> CoroutineProvider{this};
    Inject<ui::IPopupController> PopupController{this};
    Inject<ui::IScreensController> StepScreens{this};
    SignalBindings frames;
    std::shared_ptr<records::LessonStepRuntime> stepRuntime;
    std::weak_ptr<ProceedQuestion> question;
    bool isCorrectAnswer = false;
    bool isFilling = false;
};

// The mediator of a step with the view V and the content Data.
template <class V, class Data> class LessonStepScreenMediator : public LessonStepScreenMediatorBase {
protected:
    Inject<V> View{this};
    Data StepData;

private:
    LessonStepScreenView& StepView() const final { return *View; }
    void ReadStepData() final { StepData = StepRuntime().template GetData<Data>().value_or(Data()); }
};
}
