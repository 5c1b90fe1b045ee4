#pragma once
#include "engine_layer/logger.h"
#include "onboarding/pictures.h"
#include "onboarding/quiz/quiz_controller.h"
#include "onboarding/quiz/quiz_step_content_data.h"
#include "ui/widgets/lesson_button_component.h"

namespace onboarding {

// What all steps share (QuizStep.qml): heading, subheading and one button.
class QuizStepContentView : public TorvikViewDispatcher {
public:
    inline static constexpr Event<> OnContinue{type<QuizStepContentView>, "OnContinue"};

    Panel& Rect() const { return dynamic_cast<Panel&>(Node()); }
    void SetTexts(const records::QuizStepData& step);

protected:
    void PostConstruct() override { BindTorvikEvent(buttonContinue->onClick, OnContinue); }

    Widget<Label> textHeading{this, "textHeading"};
    Widget<Label> textSubheading{this, "textSubheading"};
    Widget<ui::LessonButtonComponent> buttonContinue{this, "buttonContinue"};
};

// Fills the step's view T when it is made. Unless OnContinue is overridden, the button moves on without an answer.
template <class T> class QuizStepContentMediator : public MediatorOf<T> {
public:
    // The pictures that must be there before the step is shown; a kind that has some hides this one. Blank ones are left out later.
    static QStringList GetImagesUrls(const records::QuizStepData&) { return {}; }

protected:
    Logger Log{this, LogLevel::Warning};
    Inject<QuizStepContentData> Data{this};
    Inject<IQuizController> QuizController{this};

    // The texts are set by then.
    virtual void SetView(const records::QuizStepData& stepData) = 0;
    virtual void SetViewAnswered(const records::QuizStepData& stepData, const QuizAnswerData&) { SetView(stepData); }
    virtual void OnContinue() { NextStep(); }
    void OnViewEnable() override { ContinueOn(QuizStepContentView::OnContinue); }

    template <class... Ts> void ContinueOn(const Event<Ts...>& event) {
        this->EventMap->Map(*this->View, event, this, [this](Arg<Ts>...) {
            Log.Debug("OnContinue");
            OnContinue();
        });
    }

    Image PictureAt(const QString& url) const { return pictureAt(Data->SpritesRequestResults, url); }

    void NextStep() {
        Log.Debug("NextStep");
        QuizController->RequestNextStep();
    }
    void NextStepWithAnswer(const QuizAnswerData& answer) {
        Log.Debug("NextStepWithAnswer");
        QuizController->SetAnswer(Data->StepIndex, answer);
        QuizController->RequestNextStep();
    }

private:
    void PostConstruct() final {
        Log.Debug("OnAwakeHandler");
        this->View->SetTexts(Data->StepData);
        Data->AnswerData ? SetViewAnswered(Data->StepData, *Data->AnswerData) : SetView(Data->StepData);
    }
};
}
