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

void MindPalaceHUDView::EmptyState() {
    SetMovementEnabled(false);
    SetCameraController(services::ControllerType::None);
    for (auto* button : {&buttonModeMenu, &buttonUnlock, &buttonRecreate, &buttonInventory, &buttonSkip}) (*button)->SetActive(false);
    SetSelectedItem(nullptr, {}, false);
    SetHoldProgressEnabled(false);
    SetInputEnabled(false);
    wrongItemMessage->SetActive(false);
    fade->Clear();
}

void MindPalaceHUDView::SetHUDEnabled(bool visible) {
    controls->SetActive(visible);
    dynamic_cast<Panel&>(Node()).SetProperty("behindPopup", !visible);
}

void MindPalaceHUDView::SetCameraController(services::ControllerType type) {
    swipeZone->SetActive(type == services::ControllerType::Touch);
    joystickLook->SetActive(type == services::ControllerType::Joystick);
}

void MindPalaceHUDView::SetCameraControllerInversion(bool horizontal, bool vertical) {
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
    if (item) selectedItem->Configure(item, currentMode, true);
}

void MindPalaceHUDView::SkipCountdown() {
    countdown->Stop();
    Dispatch(OnCountdownSkip);
}

void MindPalaceHUDView::BreakActivities() {
    if (fade->Stop()) Dispatch(OnFadeBreak);
    if (countdown->Stop()) Dispatch(OnCountdownBreak);
    if (voiceover->Stop()) Dispatch(OnVoiceoverBreak);
}

void MindPalaceHUDView::GlimpseWrongItemMessage(const QString& text) {
    wrongItemMessage->SetText(text);
    wrongItemMessage->SetActive(true);
    AsyncResolver->CancelCall(wrongItemCall);
    wrongItemCall = AsyncResolver->DelayedCall({this, [this] { wrongItemMessage->SetActive(false); }}, 0.7);
}

void MindPalaceHUDView::PlaySound(HUDSound sound) {
    static constexpr std::array names{"item-wrong", "item-selected", "item-deselected", "item-removed", "mode"};
    if (!lastSound.isEmpty()) Audio::Now().Stop(lastSound);
    Audio::Now().Play(lastSound = names.at(std::size_t(sound)));
}

AudioClip MindPalaceHUDView::ClipPuzzleMusic() { return AudioClip::Decode(Storage::Read(":/sounds/placing.mp3").value_or(QByteArray())); }
}
