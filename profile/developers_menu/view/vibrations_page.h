/*
 * Declares the developers' page for trying out vibrations, with its view and its mediator. Every
 * button of the view ends in the same event, OnAction, which carries an action and a pattern. Most
 * send an empty pattern straight away, while the two that read input fields go through Raise,
 * which may refuse the text. The mediator answers the event and holds the id of the next
 * repetition, the one piece of state that outlasts a press.
 */
#pragma once
#include "engine/device/device_profile.h"
#include "engine_layer/async_resolver.h"
#include "engine_layer/logger.h"
#include "profile/developers_menu/view/developers_page.h"

namespace profile {

// Each entry is raised by one button; the Medium button goes by VibrateISOMedium. A new entry
// needs a binding in BindWidgets and either a row in the mediator's table of effects or a branch
// before the lookup, which throws for an entry it does not have.
enum class DevMenuVibrationAction {
    VibratePop = 2,
    VibratePeek = 3,
    VibrateNope = 4,
    VibrateAndroidMs = 10,
    VibrateAndroidPatter = 11,
    CancelAndroid = 19,
    VibrateIOSLight = 20,
    VibrateISOMedium = 21,
    VibrateIOSHeavy = 22,
    VibrateIOSRigid = 23,
    VibrateIOSSoft = 24,
    VibrateIOSError = 25,
    VibrateIOSSuccess = 26,
    VibrateIOSWarning = 27,
    VibrateIOSSelectionChanged = 28
};

// The pattern starts with a pause, unlike the lists that the device takes, so Play has to convert
// it. An index in repeat counts from 0 and may point at a pause or at a vibration.
struct DevMenuVibrationAndroidPattern {
    std::vector<qint64> pattern; // milliseconds off, on, off, …
    int repeat = -1;             // the index to go on from at the end; -1: none
};

class DevelopersMenuVibrationsScreenView final : public DevelopersPageView {
public:
    static constexpr auto owner = type<DevelopersMenuVibrationsScreenView>;
    inline static constexpr Event<DevMenuVibrationAction, DevMenuVibrationAndroidPattern> OnAction{
        owner, "OnAction"}; // a pattern for the two that take one

    // Shows the buttons of one platform and hides those of the other. On any other platform both
    // groups are hidden.
    void Configure(DevicePlatform platform) {
        itemsAndroid->SetActive(platform == DevicePlatform::Android);
        itemsIOS->SetActive(platform == DevicePlatform::iOS);
    }

private:
    Widget<Button> buttonVibratePop{this, "buttonVibratePop"}, buttonVibratePeek{this, "buttonVibratePeek"},
        buttonVibrateNope{this, "buttonVibrateNope"}, buttonVibrateAndroidMs{this, "buttonVibrateAndroidMs"},
        buttonVibrateAndroidPattern{this, "buttonVibrateAndroidPattern"}, buttonCancelAndroid{this, "buttonCancelAndroid"},
        buttonVibrateIOSLight{this, "buttonVibrateIOSLight"}, buttonVibrateIOSMedium{this, "buttonVibrateIOSMedium"},
        buttonVibrateIOSHeavy{this, "buttonVibrateIOSHeavy"}, buttonVibrateIOSRigid{this, "buttonVibrateIOSRigid"},
        buttonVibrateIOSSoft{this, "buttonVibrateIOSSoft"}, buttonVibrateIOSError{this, "buttonVibrateIOSError"},
        buttonVibrateIOSSuccess{this, "buttonVibrateIOSSuccess"}, buttonVibrateIOSWarning{this, "buttonVibrateIOSWarning"},
        buttonVibrateIOSSelectionChanged{this, "buttonVibrateIOSSelectionChanged"};
    // Free text; nothing is checked until Raise reads it.
    Widget<InputField> inputAndroidMs{this, "inputAndroidMs"}, inputAndroidPattern{this, "inputAndroidPattern"},
        inputAndroidRepeat{this, "inputAndroidRepeat"};
    Widget<Panel> itemsAndroid{this, "itemsAndroid"}, itemsIOS{this, "itemsIOS"};

    // The buttons with {} need no input, so their events go out without a check.
    void BindWidgets() override {
        using enum DevMenuVibrationAction;
        BindTorvikEvent(buttonVibratePop->OnClick, OnAction, VibratePop, {});
        BindTorvikEvent(buttonVibratePeek->OnClick, OnAction, VibratePeek, {});
        BindTorvikEvent(buttonVibrateNope->OnClick, OnAction, VibrateNope, {});
        BindTorvikEvent(buttonCancelAndroid->OnClick, OnAction, CancelAndroid, {});
        BindTorvikEvent(buttonVibrateIOSLight->OnClick, OnAction, VibrateIOSLight, {});
        BindTorvikEvent(buttonVibrateIOSMedium->OnClick, OnAction, VibrateISOMedium, {});
        BindTorvikEvent(buttonVibrateIOSHeavy->OnClick, OnAction, VibrateIOSHeavy, {});
        BindTorvikEvent(buttonVibrateIOSRigid->OnClick, OnAction, VibrateIOSRigid, {});
        BindTorvikEvent(buttonVibrateIOSSoft->OnClick, OnAction, VibrateIOSSoft, {});
        BindTorvikEvent(buttonVibrateIOSError->OnClick, OnAction, VibrateIOSError, {});
        BindTorvikEvent(buttonVibrateIOSSuccess->OnClick, OnAction, VibrateIOSSuccess, {});
        BindTorvikEvent(buttonVibrateIOSWarning->OnClick, OnAction, VibrateIOSWarning, {});
        BindTorvikEvent(buttonVibrateIOSSelectionChanged->OnClick, OnAction, VibrateIOSSelectionChanged, {});
        // A single time is made into a pattern with no pause ahead of it: "250" gives {0, 250},
        // played once.
        BindTorvikEvent(buttonVibrateAndroidMs->OnClick, [this] { Raise(VibrateAndroidMs, {"0", inputAndroidMs->Text()}, "-1"); });
        // Empty parts are kept by split, so "0,200," ends in an empty time and is refused by
        // Raise, as is an empty field.
        BindTorvikEvent(buttonVibrateAndroidPattern->OnClick,
                        [this] { Raise(VibrateAndroidPatter, inputAndroidPattern->Text().split(','), inputAndroidRepeat->Text()); });
    }

    // Dispatches OnAction if all the texts are whole numbers in range; otherwise it logs the first
    // bad one and sends nothing. The pattern must be complete before the dispatch, as the mediator
    // plays it from there.
    void Raise(DevMenuVibrationAction action, const QStringList& times, const QString& repeat);

    Logger Log{this, LogLevel::Warning};
};

// It does not listen to the back key. A pattern that repeats ends with the page.
class DevelopersMenuVibrationsMediator final : public MediatorOf<DevelopersMenuVibrationsScreenView> {
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<ui::IScreensController> ScreensController{this};

    void OnViewEnable() override;
    void OnAction(DevMenuVibrationAction action, const DevMenuVibrationAndroidPattern& given);
    // Plays the pattern from that index to its end, once, and schedules the next round if it
    // repeats. The index must not lie beyond the pattern's end; Raise sees to that for repeat.
    void Play(const DevMenuVibrationAndroidPattern& given, int from);

    // The round that waits to be played. Each action cancels it first, and Play sets it anew for a
    // pattern that repeats.
    IAsyncResolver::CallId repetition = IAsyncResolver::DefaultCallId;
};
}
