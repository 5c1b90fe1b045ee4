/*
 * Declares the portrait header: a view that adds a back button, a picture, a progress bar, a timer
 * and a countdown sound to the shared one, and a mediator that passes the lesson's data, ticks and
 * pauses on to it.
 */
#pragma once
#include <limits>
#include "learning/curriculum/modules_controller.h"
#include "lesson_screens/view/header/lesson_header.h"
#include "ui/widgets/remote_picture.h"

namespace lesson_screens {

enum class SoundBehaviour { Play, Stop, Pause, Resume };

class LessonHeaderPortraitScreenView final : public LessonHeaderView {
public:
    inline static constexpr Event<> OnBackToPreviousStep{type<LessonHeaderPortraitScreenView>, "OnBackToPreviousStep"};

    static QString PhoneTitle(QString title); // a long one, on two lines
    void SetElements(const QString& title, int lessonNumber, int currentStep, int stepsCount, bool hasTimer);
    void SetPicture(const QString& url) { picture->Show(url); } // the module's
    void SetSeconds(int seconds);
    void SetBackPreviousStepEnabled(bool on) { buttonBackToPreviousStep->SetActive(on); }
    void SetCountdownSound(SoundBehaviour behaviour);
    bool CountdownSoundIsPlaying() const { return isSounding; }

private:
    void PostConstruct() override;
    // The sound plays through Audio and not through a widget of this view, so it has to be stopped
    // here or it could outlast the header.
    void PreDestroy() override { SetCountdownSound(SoundBehaviour::Stop); }

    Widget<Button> buttonBackToPreviousStep{this, "back"};
    Widget<ui::RemotePicture> picture{this, "picture"};
    Widget<Label> textLessonTitlePhone{this, "phoneTitle"};
    Widget<Label> textStepsProgress{this, "steps"};
    Widget<Progress> slider{this, "progress"};
    Widget<Panel> timerObject{this, "timer"};
    Widget<Label> textTimerMinutes{this, "minutes"};
    Widget<Label> textTimerSeconds{this, "seconds"};
    // What SetCountdownSound last asked for; it is not read back from Audio.
    bool isSounding = false;
};

class LessonHeaderPortraitScreenMediator final : public LessonHeaderMediator {
    // The limit is inclusive: the tick with 5 seconds left already starts the sound.
    static constexpr int WarningSeconds = 5;

    LessonHeaderView& Header() const override { return *View; }
    void PostConstruct() override;
    void OnViewEnable() override;
    void OnViewDisable() override;
    void UpdateButtons() override;
    void OnTimerTick(int secondsLeft);
    void OnPause(bool paused);

    Inject<LessonHeaderPortraitScreenView> View{this};
    Inject<learning::IModulesController> ModulesController{this};
    // Starts far above WarningSeconds, so that a pause before the first tick is not taken for one
    // during the warning.
    int lastTimerSeconds = std::numeric_limits<int>::max();
};
}
