/*
 * Copies the stored settings into the widgets when the screen opens, and back into the controller
 * when it is left or the app pauses or quits. In between the widgets hold the user's choices, with
 * the graphics level in a field of its own. Only music and sound act before that, through the
 * audio controller and the engine. Going back stores the changes too; nothing here discards them.
 */
#include "palace/visit/view/screens/mind_palace_settings_screen.h"
#include "engine_layer/app_controller.h"

namespace palace {

void MindPalaceSettingsScreenView::PostConstruct() {
    BindTorvikEvent(buttonBack->OnClick, OnLeave);
    // The value is the toggle's own: true means that the music is on, whatever the event's name
    // suggests.
    BindTorvikEvent(toggleMusic->OnValueChanged, OnMusicMuteChanged);
    BindTorvikEvent(toggleSounds->OnValueChanged, OnSoundMuteChanged);
    // A step past either end does no harm, as ShowGraphicsLevel clamps it: from Low, one to the
    // left gives Low again.
    BindTorvikEvent(buttonGraphicsLeft->OnClick, [this] { ShowGraphicsLevel(int(graphicsLevel) - 1); });
    BindTorvikEvent(buttonGraphicsRight->OnClick, [this] { ShowGraphicsLevel(int(graphicsLevel) + 1); });
}

void MindPalaceSettingsScreenView::Show(const services::ISettingsController& settings) {
    using services::Settings;
    toggleInvertYCamera->SetIsOn(settings.Get(Settings::CameraInversionVertical));
    toggleInvertXCamera->SetIsOn(settings.Get(Settings::CameraInversionHorizontal));
    // One toggle stands for two types: on is stored as Joystick, off as Touch.
    toggleSecondJoystickController->SetIsOn(settings.Get(Settings::CameraControllerType) == services::ControllerType::Joystick);
    sliderRotationSpeed->SetValue(settings.Get(Settings::CameraRotationSpeed));
    sliderMovementSpeed->SetValue(settings.Get(Settings::MovementSpeed));
    ShowGraphicsLevel(int(settings.Get(Settings::GraphicsLevel)));
    toggleMusic->SetIsOn(settings.Get(Settings::MusicEnabled));
    toggleSounds->SetIsOn(settings.Get(Settings::SoundEnabled));
}

void MindPalaceSettingsScreenView::StoreIn(services::ISettingsController& settings) const {
    using services::ControllerType;
    using services::Settings;
    settings.Set(Settings::CameraInversionVertical, toggleInvertYCamera->IsOn());
    settings.Set(Settings::CameraInversionHorizontal, toggleInvertXCamera->IsOn());
    settings.Set(Settings::CameraControllerType, toggleSecondJoystickController->IsOn() ? ControllerType::Joystick : ControllerType::Touch);
    settings.Set(Settings::CameraRotationSpeed, float(sliderRotationSpeed->Value()));
    settings.Set(Settings::MovementSpeed, float(sliderMovementSpeed->Value()));
    settings.Set(Settings::GraphicsLevel, graphicsLevel);
    settings.Set(Settings::MusicEnabled, toggleMusic->IsOn());
    settings.Set(Settings::SoundEnabled, toggleSounds->IsOn());
}

void MindPalaceSettingsScreenView::ShowGraphicsLevel(int level) {
    using enum services::GraphicsLevel;
    // This is the one place that sets the field, so that the buttons, the label and the tip agree
    // with it. At Low the left button is off, at High the right one; at Medium both work.
    graphicsLevel = std::clamp(services::GraphicsLevel(level), Low, High);
    buttonGraphicsLeft->SetInteractable(graphicsLevel != Low);
    buttonGraphicsRight->SetInteractable(graphicsLevel != High);
    textGraphics->SetText(QString::fromStdString(enumName(graphicsLevel)).toUpper());
    textGraphicsTip->SetText(graphicsLevel == Low      ? "Maximum productivity, minimum effects"
                             : graphicsLevel == Medium ? "Productivity and effects in balance"
                                                       : "Maximum effects, minimum productivity");
}

void MindPalaceSettingsScreenMediator::OnViewEnable() {
    using Self = MindPalaceSettingsScreenMediator;
    // The toggles are filled before the mute events are mapped below, so that their first values
    // are not taken for a user's change.
    View->Show(*SettingsController);
    // A popup may wait beneath the menu, and must not hold the button back as it does the key.
    EventMap->Map(*View, MindPalaceSettingsScreenView::OnLeave, this, &Self::OnBack);
    EventMap->Map(AppEvent::Pause, this, [this](bool) { Store(); });
    EventMap->Map(AppEvent::Quitting, this, &Self::Store);
    EventMap->Map(*View, MindPalaceSettingsScreenView::OnMusicMuteChanged, this, [this](bool on) {
        // Told to both, but not written to the settings until Store runs.
        AudioController->SetMusicEnabled(on);
        Engine->SetMusicEnabled(on);
    });
    EventMap->Map(*View, MindPalaceSettingsScreenView::OnSoundMuteChanged, this, [this](bool on) {
        AudioController->SetSoundEnabled(on);
        Engine->SetSoundEnabled(on);
    });
}

void MindPalaceSettingsScreenMediator::OnBack() {
    // While another screen lies above, nothing is stored or hidden.
    if (!ScreensController->CheckScreenIsOnTop(*View)) return;
    Store();
    ScreensController->Hide(ui::Screens::MindPalaceSettings);
}

// Saved at once: at a pause or a quit the settings may have been saved before this screen hears of it.
void MindPalaceSettingsScreenMediator::Store() {
    View->StoreIn(*SettingsController);
    SettingsController->Save(services::SettingType::All);
}
}
