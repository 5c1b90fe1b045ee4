/*
 * Declares the lesson menu's view and the struct that fills it. The view asks no controller for
 * anything: presses go out as events, while content, picture and orientation come in through
 * setters. The picture has a setter of its own because it is loaded apart from the texts.
 */
#pragma once
#include "engine/device/device_profile.h"
#include "ui/screens/screen_view.h"

namespace lesson_screens {

// Where the user is.
struct LessonsMenuContent {
    QString moduleTitle;
    QString lessonTitle;
    // A value below 1 hides the number's label.
    int lessonNumber = 0;
    // Shown over stepsCount and divided by it for the progress bar, which is full when the two are
    // equal.
    int currentStep = 0;
    int stepsCount = 0;
    // The lesson's title is shown only when this is above 1.
    int lessonsInModule = 0;
    // Decides whether the timer label is visible.
    bool isTimed = false;
};

class LessonsMenuScreenView final : public ui::ScreenViewCanvas {
public:
    // The events are static, one key each for the whole class; a listener names the view instance
    // along with the key when it maps one.
    inline static constexpr Event<> OnResume{type<LessonsMenuScreenView>, "OnResume"};
    inline static constexpr Event<> OnBackToPreviousStep{type<LessonsMenuScreenView>, "OnBackToPreviousStep"};
    inline static constexpr Event<> OnNumbersCheatsheet{type<LessonsMenuScreenView>, "OnNumbersCheatsheet"};
    inline static constexpr Event<> OnRestartLesson{type<LessonsMenuScreenView>, "OnRestartLesson"};
    inline static constexpr Event<> OnSettings{type<LessonsMenuScreenView>, "OnSettings"};
    inline static constexpr Event<> OnSupport{type<LessonsMenuScreenView>, "OnSupport"};
    inline static constexpr Event<> OnExitLesson{type<LessonsMenuScreenView>, "OnExitLesson"};

    void SetContent(const LessonsMenuContent& content);
    void SetModuleImage(const Image& image) { imageModule->SetImage(image); }
    // This button stays in its place and merely can't be pressed, whereas the settings button
    // below disappears altogether.
    void SetBackPreviousStepEnabled(bool on) { buttonBackToPreviousStep->SetInteractable(on); }
    void SetSettingsAvailable(bool on) { buttonSettings->SetActive(on); }
    void UpdateOrientation(DeviceScreenOrientation orientation);
    // Reads back the property that UpdateOrientation sets, so there is no second copy that could
    // differ from it.
    bool IsHorizontal() const { return Rect().Property("horizontal").toBool(); }

private:
    bool ManageAudioListener() const override { return false; }
    void OnViewEnable() override;
    // Matches the bindings made in OnViewEnable, which runs again each time the view is enabled.
    void OnViewDisable() override { UnbindAllTorvikEvents(); }

    Widget<Button> buttonResume{this, "resume"};
    Widget<Button> buttonBackToPreviousStep{this, "previous"};
    Widget<Button> buttonNumbersCheatsheet{this, "cheatsheet"};
    Widget<Button> buttonRestartLesson{this, "restart"};
    Widget<Button> buttonSettings{this, "settings"};
    Widget<Button> buttonSupport{this, "support"};
    Widget<Button> buttonExitLesson{this, "exit"};
    Widget<Picture> imageModule{this, "image"};
    Widget<Label> textModuleTitle{this, "module"};
    Widget<Label> textLessonTitle{this, "title"};
    Widget<Label> textLessonNumber{this, "number"};
    Widget<Label> textStepsProgress{this, "steps"};
    Widget<Label> textTimer{this, "timer"};
    Widget<Progress> slider{this, "progress"};
};
}
