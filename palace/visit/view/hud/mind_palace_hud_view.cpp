/*
 * Passes widget signals on as the view's events and puts the HUD's parts into the states asked
 * for. The fade, countdown and voice-over report their natural end through the bindings made in
 * PostConstruct. Breaks, and the skips of fade and countdown, are made here instead: the activity
 * is stopped first and the event is dispatched after. The voice-over's skip comes from its player.
 */
#include "palace/visit/view/hud/mind_palace_hud_view.h"
#include "engine/files/storage.h"
#include "engine/sound/audio.h"

namespace palace {

void MindPalaceHUDView::PostConstruct() {
    BindTorvikEvent(buttonMenu->OnClick, OnMenu);
    BindTorvikEvent(buttonModeMenu->OnClick, OnModeSelect);
    BindTorvikEvent(buttonUnlock->OnClick, OnUnlock);
    BindTorvikEvent(buttonSkip->OnClick, OnSkipCountdown);
    BindTorvikEvent(buttonRecreate->OnClick, OnRecreateSingleRoom);
    BindTorvikEvent(buttonInventory->OnClick, OnInventory);
    BindTorvikEvent(selectedItem->onClick, OnInventoryItem);
    BindTorvikEvent(fade->OnEnd, OnFadeEnd);
    BindTorvikEvent(countdown->OnEnd, OnCountdownEnd);
    BindTorvikEvent(voiceover->OnEnd, OnVoiceoverEnd);
    BindTorvikEvent(voiceover->OnSkip, OnVoiceoverSkip);
}

void MindPalaceHUDView::OnViewEnable() {
    Log.Debug("SetSubtitlesShift: {0}", DeviceController->DeviceType());
    // The cast is to a reference, so a root node that is no Panel throws std::bad_cast.
    dynamic_cast<Panel&>(Node()).SetProperty("phone", DeviceController->IsPhone());
}

// Leaves the menu button as it is and does not stop the countdown or the voice-over;
// BreakActivities does that.
void MindPalaceHUDView::EmptyState() {
    SetMovementEnabled(false);
    SetCameraController(services::ControllerType::None);
    for (auto* button : {&buttonModeMenu, &buttonUnlock, &buttonRecreate, &buttonInventory, &buttonSkip}) (*button)->SetActive(false);
    // With a null item the slot and its hint are hidden and the mode goes unused, so a default one
    // will do.
    SetSelectedItem(nullptr, {}, false);
    SetHoldProgressEnabled(false);
    SetInputEnabled(false);
    wrongItemMessage->SetActive(false);
    fade->Clear();
    roomTitle->Item().SetAlpha(0);
    SetHeartsEnabled(false, true);
}

void MindPalaceHUDView::SetHUDEnabled(bool visible) {
    controls->SetActive(visible);
    // The property is the inverse of the argument: hiding the controls marks the panel as lying
    // behind a popup.
    dynamic_cast<Panel&>(Node()).SetProperty("behindPopup", !visible);
}

void MindPalaceHUDView::SetCameraController(services::ControllerType type) {
    // The check relies on None being the lowest value and Touch the highest, so a type added
    // outside them would throw. None passes and matches neither line below, which turns both
    // controls off.
    if (type < services::ControllerType::None || type > services::ControllerType::Touch) throw std::out_of_range("type");
    swipeZone->SetActive(type == services::ControllerType::Touch);
    joystickLook->SetActive(type == services::ControllerType::Joystick);
}

void MindPalaceHUDView::SetCameraControllerInversion(bool horizontal, bool vertical) {
    // Both controls get the inversion, whichever is active, so it still holds after
    // SetCameraController changes from one to the other.
    swipeZone->SetXInversion(horizontal);
    swipeZone->SetYInversion(vertical);
    joystickLook->SetXInversion(horizontal);
    joystickLook->SetYInversion(vertical);
}

void MindPalaceHUDView::SetButtonInventory(bool active, int itemsCount) {
    buttonInventory->SetActive(active);
    buttonInventory->SetProperty("count", itemsCount);
}

void MindPalaceHUDView::SetButtonSkip(bool active, const QString& label) {
    buttonSkip->SetActive(active);
    if (!label.isEmpty()) buttonSkip->SetText(label);
}

void MindPalaceHUDView::SetSelectedItem(const palace_engine::IItemData::Ptr& item, palace_engine::MemoryPalaceMode currentMode,
                                        bool showHint) {
    selectedItem->SetActive(item != nullptr);
    selectedItemHint->SetActive(item && showHint);
    // A null item leaves the hidden slot with its last contents. The final argument keeps a shown
    // slot choosable, so a tap on it can reach OnInventoryItem.
    if (item) selectedItem->Configure(item, currentMode, true);
}

void MindPalaceHUDView::SkipFade() {
    // An idle fade sends no skip. Stopping comes before the dispatch, so a listener may start the
    // next fade without this call stopping it.
    if (!fade->IsFading()) return;
    Log.Debug("SkipFade");
    fade->Stop();
    Dispatch(OnFadeSkip);
}

void MindPalaceHUDView::BreakFade() {
    if (!fade->IsFading()) return;
    Log.Debug("BreakFade");
    fade->Stop();
    Dispatch(OnFadeBreak);
}

void MindPalaceHUDView::SkipCountdown() {
    Log.Debug("SkipCountdown");
    countdown->Stop();
    // Goes out whether or not the countdown was running, unlike the break below.
    Dispatch(OnCountdownSkip);
}

void MindPalaceHUDView::BreakCountdown() {
    // Stop both ends the countdown and decides by its result whether a break is reported.
    if (!countdown->Stop()) return;
    Log.Debug("BreakCountdown");
    Dispatch(OnCountdownBreak);
}

void MindPalaceHUDView::BreakVoiceover() {
    if (!voiceover->IsPlaying()) return;
    Log.Debug("BreakVoiceover");
    voiceover->Stop();
    Dispatch(OnVoiceoverBreak);
}

void MindPalaceHUDView::BreakActivities() {
    // Each call checks its own activity, so an idle one sends nothing. Listeners hear the breaks
    // in this order.
    BreakFade();
    BreakCountdown();
    BreakVoiceover();
}

void MindPalaceHUDView::GlimpseRoomTitle(const QString& roomName, int roomNumber, int loci) {
    roomTitle->Adjust(roomName, roomNumber, loci);
    roomTitle->Glimpse();
}

void MindPalaceHUDView::GlimpseWrongItemMessage(const QString& text) {
    wrongItemMessage->SetText(text);
    wrongItemMessage->SetActive(true);
    // Drops the hide still pending from an earlier message, which would cut the new one short.
    // With messages at 0 and 0.5 the text is hidden at 1.2, not at 0.7.
    AsyncResolver->CancelCall(wrongItemCall);
    wrongItemCall = AsyncResolver->DelayedCall({this, [this] { wrongItemMessage->SetActive(false); }}, 0.7);
}

void MindPalaceHUDView::PlaySound(HUDSound sound) {
    // Indexed by the value of HUDSound, so names and enumerators have to keep the same order.
    static constexpr std::array names{"item-wrong", "item-selected", "item-deselected", "item-removed", "mode"};
    // Five names let 0 to 4 through. A negative value becomes a huge one in the cast and is
    // refused as well.
    if (std::size_t(sound) >= names.size()) throw std::out_of_range("sound");
    // Stops the sound this view played last, so that its sounds do not overlap; before the first
    // one there is nothing to stop.
    if (!lastSound.isEmpty()) Audio::Now().Stop(lastSound);
    Audio::Now().Play(lastSound = names[std::size_t(sound)]);
}

const AudioClip& MindPalaceHUDView::ClipPuzzleMusic() {
    // The static local reads and decodes the file on the first call, and later calls return the
    // same clip. If the file can't be read, Decode gets an empty array.
    static const auto clip = AudioClip::Decode(Storage::Read(":/sounds/placing.mp3").value_or(QByteArray()));
    return clip;
}
}
