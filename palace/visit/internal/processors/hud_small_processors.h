/*
 * Small processors that turn events of the engine, screens, popups and settings into calls on the
 * view. Each maps its events in OnEnable and works on its own, without calls between them. The one
 * link is HUDEvent::OnItemRemoved, which the hold slider dispatches when an item leaves its spot
 * and for which the sound processor plays a clip.
 */
#pragma once
#include "palace/visit/internal/hud_controls.h"
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "ui/screens/screens_controller.h"

namespace palace {

class HUDWrongItemProcessor final : public HUDProcessorBase {
    void OnEnable() override {
        EventMap->Map(EngineEvent::WrongItemNotPlaced, this, [this](const auto&...) { View->GlimpseWrongItemMessage("Wrong item!"); });
        EventMap->Map(EngineEvent::TooBigItemNotPlaced, this,
                      [this](const auto&...) { View->GlimpseWrongItemMessage("Item is too big!"); });
    }
};

class HUDRoomChangeHeaderProcessor final : public HUDProcessorBase {
    void OnEnable() override {
        EventMap->Map(EngineEvent::RoomChanged, this, &HUDRoomChangeHeaderProcessor::OnRoomChanged);
        // RoomChanged tells only of later moves, so the room the visit starts in is shown here.
        OnRoomChanged(Engine->GetCurrentRoomAlias());
    }

    void OnRoomChanged(const QString& alias) {
        const auto* room = FindRoom(alias);
        if (!room || room->Items.empty()) return View->CancelRoomTitleGlimpse();
        // Index counts from 0, so the first room is shown as 1.
        View->GlimpseRoomTitle(room->Title, room->Index + 1, int(room->Items.size()));
    }
};

// The voice waits while a menu or any popup lies over the palace.
class HUDVoiceoverPauseProcessor final : public HUDProcessorBase {
    void OnEnable() override {
        EventMap->Map(ui::ScreenEvent::Shown, this, [this](const ui::ScreenBase* screen) { OnScreen("OnScreenShown", *screen); });
        EventMap->Map(ui::ScreenEvent::Hidden, this, [this](const ui::ScreenBase* screen) { OnScreen("OnScreenHidden", *screen); });
        EventMap->Map(ui::PopupEvent::Open, this, [this](const ui::PopupBase*) { Follow(); });
        EventMap->Map(ui::PopupEvent::Closed, this, [this](const ui::PopupBase*) { Follow(); });
    }

    void OnScreen(const char* what, const ui::ScreenBase& screen) {
        Log.Debug("{0}: {1}, {2}", what, screen.name, ScreensController->ScreensOnSceneCount());
        Follow();
    }

    // Works out the pause afresh at each event instead of counting openings and closings, so their
    // order does not matter. In a lesson the lesson's own screen is no menu, so its absence
    // pauses; elsewhere one screen on the scene is enough.
    void Follow() {
        const bool isInMenu = Mediator->IsMemoryPalaceLessonStep()
                                  ? !ScreensController->CheckScreenIsActive(ui::Screens::LessonMemoryPalace)
                                  : ScreensController->ScreensOnSceneCount() > 0;
        // || binds tighter than ?:, so an open popup pauses even with no menu.
        isInMenu || PopupController->HasOpenPopups() ? View->PauseVoiceover() : View->ResumeVoiceover();
    }

    Inject<ui::IScreensController> ScreensController{this};
};

class HUDSettingsProcessor final : public HUDProcessorBase {
    void OnEnable() override {
        EventMap->Map(services::SettingsEvent::Changed, this, [this](const services::SettingBase* setting) {
            using services::Settings;
            // Settings are told apart by address, not by value; a change to any other is ignored.
            if (setting == &Settings::CameraControllerType || setting == &Settings::CameraInversionVertical ||
                setting == &Settings::CameraInversionHorizontal)
                applyCameraSettings(*View, *SettingsController);
        });
    }

    Inject<services::ISettingsController> SettingsController{this};
};

class HUDSoundProcessor final : public HUDProcessorBase {
    void PostConstruct() override { Engine->SetPuzzleMusic(MindPalaceHUDView::ClipPuzzleMusic()); }

    void OnEnable() override {
        PlayAt(EngineEvent::WrongItemNotPlaced, HUDSound::WrongItem);
        PlayAt(EngineEvent::TooBigItemNotPlaced, HUDSound::WrongItem);
        PlayAt(EngineEvent::InventoryItemsSelected, HUDSound::ItemSelected);
        PlayAt(HUDEvent::OnTrySwitchMode, HUDSound::SelectMode);
        PlayAt(HUDEvent::OnItemRemoved, HUDSound::ItemRemoved);
        EventMap->Map(EngineEvent::InventoryItemsDeselected, this, [this](const auto&, palace_engine::ItemDeselectReason reason) {
            if (reason == palace_engine::ItemDeselectReason::Manual) View->PlaySound(HUDSound::ItemDeselected);
        });
    }

    // Ts is deduced from the event, so one handler fits events with different arguments; sound is
    // copied into it, as the handler outlives this call.
    template <class... Ts> void PlayAt(const Event<Ts...>& event, HUDSound sound) {
        EventMap->Map(event, this, [this, sound](const Ts&...) { View->PlaySound(sound); });
    }
};

// While creating, holding an item takes it off its spot.
class HUDHoldSliderProcessor final : public HUDProcessorBase {
    using Spot = palace_engine::IItemSpot::Ptr;
    static constexpr double HoldDuration = 0.4;

    void OnEnable() override {
        EventMap->Map(EngineEvent::ItemHoldStart, this, [this](const Spot&) {
            View->SetHoldProgressEnabled(IsCreating());
            View->SetHoldProgressValue(0);
        });
        EventMap->Map(EngineEvent::ItemHolding, this, [this](const Spot& spot, double seconds) {
            // Half way, 0.2 of 0.4, gives 0.5. The value can pass 1, since outside creation the
            // hold is not cancelled here.
            View->SetHoldProgressValue(seconds / HoldDuration);
            // Only ends the hold; the item is removed in OnItemHoldCancelled, which gets the
            // seconds reached.
            if (IsCreating() && seconds >= HoldDuration) spot->CancelItemHold();
        });
        EventMap->Map(EngineEvent::ItemHoldCancelled, this, &HUDHoldSliderProcessor::OnItemHoldCancelled);
    }

    // In creation 0.2 counts as a click and is only logged, while 0.4 removes the item. Moving out
    // or having no item cancels without either, whatever the time. The progress goes off before
    // these checks, so no early return leaves it showing.
    void OnItemHoldCancelled(const Spot& spot, double seconds, palace_engine::HoldCancelReason reason) {
        using enum palace_engine::HoldCancelReason;
        View->SetHoldProgressEnabled(false);
        if (!IsCreating() || reason == MoveOut || reason == NoItem) return;
        if (seconds < HoldDuration) return Log.Debug("OnItemClicked: {0}", spot->VisibleItemId());
        Log.Debug("OnItemHeld: {0}", spot->VisibleItemId());
        EventMap->Dispatch(HUDEvent::OnItemRemoved);
        Engine->CleanSpotAndUpdateInventory(spot);
    }

    bool IsCreating() const { return Engine->CurrentMode() == MemoryPalaceMode::Creation; }
};
}
