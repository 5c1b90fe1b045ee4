/*
 * Holds what the settings screen shows and how it reaches the stored settings. The view takes a
 * settings controller as an argument only, to read it in Show and to write it in StoreIn; it keeps
 * no reference. The mediator owns the moments: Show on opening, StoreIn followed by a save on
 * leaving.
 */
#pragma once
#include "palace_engine/memory_palace_engine.h"
#include "services/audio/audio_controller.h"
#include "services/settings/settings.h"
#include "services/settings/settings_controller.h"
#include "ui/screens/screen_mediator.h"

namespace palace {

class MindPalaceSettingsScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnLeave{type<MindPalaceSettingsScreenView>, "OnLeave"};
    inline static constexpr Event<bool> OnMusicMuteChanged{type<MindPalaceSettingsScreenView>, "OnMusicMuteChanged"};
    inline static constexpr Event<bool> OnSoundMuteChanged{type<MindPalaceSettingsScreenView>, "OnSoundMuteChanged"};

    void Show(const services::ISettingsController& settings);
    // Must cover the same settings as Show. One that is shown but not stored would lose the user's
    // change; one stored but not shown would be overwritten with the widget's start value.
    void StoreIn(services::ISettingsController& settings) const;

private:
    bool ManageAudioListener() const override { return false; }
    void PostConstruct() override;
    void ShowGraphicsLevel(int level);

    Widget<Toggle> toggleInvertYCamera{this, "invertY"}, toggleInvertXCamera{this, "invertX"};
    Widget<Toggle> toggleSecondJoystickController{this, "secondJoystick"}, toggleMusic{this, "music"}, toggleSounds{this, "sounds"};
    Widget<Slider> sliderRotationSpeed{this, "rotationSpeed"}, sliderMovementSpeed{this, "movementSpeed"};
    Widget<Button> buttonBack{this, "back"}, buttonGraphicsLeft{this, "graphicsLeft"}, buttonGraphicsRight{this, "graphicsRight"};
    Widget<Label> textGraphics{this, "graphics"}, textGraphicsTip{this, "graphicsTip"};
    // No widget holds the level, so it is kept here between a press and the storing.
    services::GraphicsLevel graphicsLevel{};
};

// Music and sound are heard at once; all is stored when the screen or the app is left.
class MindPalaceSettingsScreenMediator final : public ui::ScreenMediator<MindPalaceSettingsScreenView> {
    void OnViewEnable() override;
    void OnBack() override;
    void Store();

    Inject<services::ISettingsController> SettingsController{this};
    Inject<services::IAudioController> AudioController{this};
    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
};
}
