/*
 * Declares the HUD's surface: events going out to listeners, and setters coming in that mostly
 * forward to one widget. Listeners learn what the user pressed and how an activity finished from
 * the events, then answer through the setters. The widgets stay private, with one exception, so
 * the rules that tie several of them together are kept in the methods here. Input blocking, the
 * hiding of controls and the state of single buttons are separate switches.
 */
#pragma once
#include "engine_layer/device_controller.h"
#include "palace/visit/view/hud/hud_countdown.h"
#include "palace/visit/view/hud/hud_room_title.h"
#include "palace/visit/view/hud/hud_silent_mode_notification_component.h"
#include "palace/visit/view/hud/hud_voiceover_player.h"
#include "palace/visit/view/hud/mind_palace_hearts_component.h"
#include "palace/visit/view/inventory/inventory_slot_component.h"
#include "palace_engine/controls/joystick.h"
#include "palace_engine/controls/swipe_zone.h"
#include "services/settings/settings.h"

namespace palace {

// What lies over a palace. Its fade, countdown and voice-over each finish with an end, a skip or a break.
class MindPalaceHUDView final : public TorvikViewDispatcher {
    // Shared by the events below, so that each is identified by this class along with its name.
    static constexpr auto owner = type<MindPalaceHUDView>;

public:
    // The events are static constants, so a listener can name one without an instance at hand.
    inline static constexpr Event<> OnMenu{owner, "OnMenu"}, OnModeSelect{owner, "OnModeSelect"}, OnUnlock{owner, "OnUnlock"};
    inline static constexpr Event<> OnSkipCountdown{owner, "OnSkipCountdown"}, OnRecreateSingleRoom{owner, "OnRecreateSingleRoom"};
    inline static constexpr Event<> OnInventory{owner, "OnInventory"};
    inline static constexpr Event<palace_engine::IItemData::Ptr> OnInventoryItem{owner, "OnInventoryItem"};
    // End and skip are passed on from the player, while the break is sent by BreakVoiceover after
    // it has stopped the clip.
    inline static constexpr Event<> OnVoiceoverEnd{owner, "OnVoiceoverEnd"}, OnVoiceoverSkip{owner, "OnVoiceoverSkip"},
        OnVoiceoverBreak{owner, "OnVoiceoverBreak"};
    // The end comes from the fade itself; SkipFade and BreakFade send the other two, and only
    // while a fade is running.
    inline static constexpr Event<> OnFadeEnd{owner, "OnFadeEnd"}, OnFadeSkip{owner, "OnFadeSkip"}, OnFadeBreak{owner, "OnFadeBreak"};
    // A skip is a request in two steps: the button raises OnSkipCountdown, and OnCountdownSkip
    // follows when SkipCountdown is called.
    inline static constexpr Event<> OnCountdownEnd{owner, "OnCountdownEnd"}, OnCountdownSkip{owner, "OnCountdownSkip"},
        OnCountdownBreak{owner, "OnCountdownBreak"};

    void EmptyState();
    // Sequences block touches with the first, popups with the second: neither undoes the other.
    void SetInputEnabled(bool active) { inputBlocker->SetActive(!active); }
    void SetHUDEnabled(bool visible);

    // Works on the moving joystick alone; looking around is governed by SetCameraController.
    void SetMovementEnabled(bool on) { joystickMove->SetActive(on); }
    // Turns on one way of looking at most, the swipe zone or the look joystick, and throws
    // std::out_of_range for an unknown type.
    void SetCameraController(services::ControllerType type);
    void SetCameraControllerInversion(bool horizontal, bool vertical);
    void SetJoystickMoveDynamic(bool dynamic, bool rememberPosition) { joystickMove->SetIsDynamic(dynamic, rememberPosition); }
    void SetJoystickLookDynamic(bool dynamic, bool rememberPosition) { joystickLook->SetIsDynamic(dynamic, rememberPosition); }

    void SetButtonModeSelection(bool active) { buttonModeMenu->SetActive(active); }
    void SetButtonMenuActive(bool active) { buttonMenu->SetActive(active); }
    void SetButtonUnlock(bool active) { buttonUnlock->SetActive(active); }
    void SetButtonRecreateSingleRoom(bool active) { buttonRecreate->SetActive(active); }
    void SetButtonRecreateSingleRoomSize(bool big) { buttonRecreate->SetProperty("big", big); }
    // The count is written even when the button is being hidden.
    void SetButtonInventory(bool active, int itemsCount);
    void SetButtonSkip(bool active, const QString& label); // an empty label keeps the old one
    // A null item clears the selection, and the hint shows only when there is an item too.
    void SetSelectedItem(const palace_engine::IItemData::Ptr& item, palace_engine::MemoryPalaceMode currentMode, bool showHint);
    void SetHoldProgressEnabled(bool on) { holdProgress->SetActive(on); }
    void SetHoldProgressValue(double value) { holdProgress->SetValue(value); }

    // This text and the two other messages belong to the fade widget; setting them starts no fade
    // by itself.
    void SetMessageCenter(const QString& text) { fade->messageCenter->SetText(text); }
    bool ShowsMessageCenter() const { return fade->ShowsMessage(); }
    void SetMessageTop(const QString& text) { fade->messageTop->SetText(text); }
    void SetBlackScreenMessage(const QString& text) { fade->blackScreenMessage->SetText(text); }
    void AddFadeElements(HUDViewFadeElements elements) { fade->Add(elements); }
    void FadeIn() { fade->In(); }
    void FadeOut() { fade->Out(); }
    void SkipFade();
    void BreakFade();

    // Takes whole seconds and only sets the time; starting is left to TryStartCountdown.
    void SetCountdown(int timeoutSeconds) { countdown->Set(timeoutSeconds); }
    void TryStartCountdown() { countdown->TryStart(); }
    void SkipCountdown();
    void BreakCountdown();
    // The fade is not told of the pause, so a caller can't hold it this way.
    void SetPaused(bool on) { // countdown and voice-over
        countdown->SetPaused(on);
        voiceover->SetPaused(on);
    }

    void StartVoiceover(const QString& clipUrl, const QString& subtitlesUrl) { voiceover->Start(clipUrl, subtitlesUrl); }
    void BreakVoiceover();
    void BreakActivities(); // all three

    // EmptyState passes false and true here, to have the hearts gone at once.
    void SetHeartsEnabled(bool state, bool immediate) { hearts->SetShown(state, immediate); }
    void ConfigureHearts(int maxHeartsOnScreen, int regenerationSeconds) { hearts->Configure(maxHeartsOnScreen, regenerationSeconds); }
    void UpdateHearts(int amount) { hearts->SetAmount(amount); }
    void UpdateHeartsTimer(qint64 seconds) { hearts->UpdateTimer(seconds); }
    void UpdateHeartsTimerVisible(bool visible) { hearts->UpdateTimerVisible(visible); }

    // Fills in the title before it is glimpsed, so the room's own data is what appears.
    void GlimpseRoomTitle(const QString& roomName, int roomNumber, int loci);
    void CancelRoomTitleGlimpse() { roomTitle->Cancel(); }
    void GlimpseWrongItemMessage(const QString& text);
    // Cuts off the sound it played before, and throws std::out_of_range for a value without a
    // name.
    void PlaySound(HUDSound sound);
    // Belongs to the class and not to an instance, so the reference outlives the view.
    static const AudioClip& ClipPuzzleMusic();

    // Public because the view has no methods for it: whoever needs the notification works on the
    // widget directly.
    Widget<HUDSilentModeNotificationComponent> silentModeNotification{this, "silentMode"};

private:
    void PostConstruct() override;
    void OnViewEnable() override;
    // A view that goes away turns whatever is running into a break, so listeners waiting for an
    // end still get an answer.
    void OnViewDisable() override { BreakActivities(); }

    Logger Log{this, LogLevel::Warning};
    Inject<IAsyncResolver> AsyncResolver{this};
    Inject<IDeviceController> DeviceController{this};
    Widget<HUDVoiceoverPlayer> voiceover{this, "voiceover"};
    Widget<HUDRoomTitle> roomTitle{this, "roomTitle"};
    Widget<MindPalaceHeartsComponent> hearts{this, "hearts"};
    Widget<HUDFade> fade{this, "fade"};
    // The string names the widget and need not match the field: this one goes by "timer".
    Widget<HUDCountdown> countdown{this, "timer"};
    // The second joystick and the swipe zone below are alternatives for the camera.
    Widget<palace_engine::Joystick> joystickMove{this, "move"}, joystickLook{this, "look"};
    Widget<palace_engine::SwipeZone> swipeZone{this, "swipe"};
    Widget<Button> buttonMenu{this, "menu"}, buttonModeMenu{this, "mode"}, buttonUnlock{this, "unlock"}, buttonSkip{this, "skip"};
    Widget<Button> buttonRecreate{this, "recreate"}, buttonInventory{this, "inventory"};
    Widget<InventorySlotComponent> selectedItem{this, "selected"};
    // The blocker works in reverse: while it is active, input is off.
    Widget<Panel> selectedItemHint{this, "selectedHint"}, inputBlocker{this, "blocker"}, controls{this, "controls"};
    Widget<Progress> holdProgress{this, "hold"};
    Widget<Label> wrongItemMessage{this, "wrongItem"};
    // Kept so that the next message can cancel the pending hide; it holds the default id until a
    // first message is shown.
    IAsyncResolver::CallId wrongItemCall = IAsyncResolver::DefaultCallId;
    // Empty until PlaySound has run once, which is how it knows there is nothing to stop.
    QString lastSound;
};
}
