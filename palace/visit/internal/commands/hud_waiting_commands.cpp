/*
 * Starts fades, countdowns, voiceovers and mode switches and holds the sequence until they end, or
 * until the player or the popups reach a wanted state. Each Wait maps its listeners before it
 * starts the action, because an end reported during the start would otherwise be missed. GoOn
 * continues the sequence and Stop breaks it; whichever comes first uses up the run, and later
 * calls do nothing.
 */
#include "palace/visit/internal/commands/hud_waiting_commands.h"

namespace palace {

void HUDFadeInCommand::Wait(HUDEvent::View view) {
    GoOnAt(view, MindPalaceHUDView::OnFadeEnd);
    // A skipped fade counts as a finished one, whereas a broken fade breaks the sequence too.
    GoOnAt(view, MindPalaceHUDView::OnFadeSkip);
    StopAt(view, MindPalaceHUDView::OnFadeBreak);
    view->FadeIn();
}

void HUDFadeOutCommand::Wait(HUDEvent::View view, bool waits) {
    GoOnAt(view, MindPalaceHUDView::OnFadeEnd);
    GoOnAt(view, MindPalaceHUDView::OnFadeSkip);
    StopAt(view, MindPalaceHUDView::OnFadeBreak);
    view->FadeOut();
    // Without waiting the fade still plays, but the run is already released, so its later end,
    // skip or break no longer touches the sequence.
    if (!waits) GoOn();
}

void HUDCountdownCommand::Wait(HUDEvent::View view) {
    GoOnAt(view, MindPalaceHUDView::OnCountdownEnd);
    GoOnAt(view, MindPalaceHUDView::OnCountdownSkip);
    StopAt(view, MindPalaceHUDView::OnCountdownBreak);
    view->TryStartCountdown();
}

void HUDVoiceoverCommand::Wait(HUDEvent::View view, HUDVoiceover key) {
    const auto [audio, subtitles] = UrlsOf(key);
    // Either url missing is enough to leave the voiceover out. The sequence goes on, so a gap in
    // the configuration does not hold the player up.
    if (audio.isEmpty() || subtitles.isEmpty()) {
        Log.Warn("Unable to get urls for the '{0}' voiceover", key);
        return GoOn();
    }
    GoOnAt(view, MindPalaceHUDView::OnVoiceoverEnd);
    GoOnAt(view, MindPalaceHUDView::OnVoiceoverSkip);
    StopAt(view, MindPalaceHUDView::OnVoiceoverBreak);
    // Music or sound may be toggled while the voice plays, so the volume is worked out again on a
    // settings change.
    EventMap->Map(services::SettingsEvent::Changed, this, [this](const services::SettingBase*) { AdjustVolume(); });
    AdjustVolume();
    view->StartVoiceover(audio, subtitles);
}

std::pair<QString, QString> HUDVoiceoverCommand::UrlsOf(HUDVoiceover key) const {
    const auto& urls = ConfigController->Config().MemoryPalaces.LessonIntroVoiceover;
    if (key == HUDVoiceover::TutorialRecreationInTheHall) return {urls.InTheHallAudioUrl, urls.InTheHallSubtitlesUrl};
    if (key == HUDVoiceover::TutorialRecreationInTheRoom) return {urls.InTheRoomAudioUrl, urls.InTheRoomSubtitlesUrl};
    // Any key other than the two above gets the completion voiceover.
    return {urls.OnCompleteAudioUrl, urls.OnCompleteSubtitlesUrl};
}

void HUDVoiceoverCommand::AdjustVolume() {
    // Both settings must be on for the softer 0.85. With music on and sound off, the default
    // volume is restored.
    const bool hearsAll =
        SettingsController->Get(services::Settings::MusicEnabled) && SettingsController->Get(services::Settings::SoundEnabled);
    hearsAll ? Engine->OverrideDefaultVolume(0.85) : Engine->ResetDefaultVolume();
}

bool HUDWaitForClosingAllPopupsCommand::CheckPopupsClosed() const {
    // A reward card still owed counts as an open popup, which bridges the time before it appears.
    const bool isOpen = Mediator->Switches().OwesRewardCard || PopupController->HasOpenPopups();
    Log.Debug(isOpen ? "CheckPopupsClosed: a popup is still open." : "CheckPopupsClosed: no open popups!");
    return !isOpen;
}

void HUDCompleteInventoryTutorialOnItemPlacedOrBreakOnDeselectCommand::Wait() {
    EventMap->Map(EngineEvent::ItemPlaced, this, [this](const auto&, const auto&) {
        TutorialsController->Complete(learning::TutorialId::Inventory);
        GoOn();
    });
    EventMap->Map(EngineEvent::InventoryItemsDeselected, this, [this](const auto&, palace_engine::ItemDeselectReason reason) {
        // Only a deselection by the player breaks the wait; one for another reason leaves it
        // running.
        if (reason == palace_engine::ItemDeselectReason::Manual) Stop();
    });
}

void MemoryPalaceEngineSwitchModeCommand::Wait(HUDEvent::View view, const MemoryPalaceModeInfo& info) {
    GoOnAt(EngineEvent::ModeSwitchComplete);
    try {
        Engine->SwitchMode(info);
    } catch (const std::exception& error) {
        Log.Error("The mode could not start: {0}", QString(error.what()));
        view->FadeOut();
        view->SetInputEnabled(true);
        Stop();
    }
}

void MemoryPalaceEngineWaitForPlayerMovementCommand::Wait() {
    // Without a player there is no start position to compare with, so the sequence is broken.
    if (!Engine->PlayerExists()) return Stop();
    GoOnWhen(
        [this, start = Engine->GetPlayerPosition()] {
            // Height is masked out and the distance is measured from the start. Falling from (0,
            // 1, 0) to (0, 0, 0) gives 0 and keeps waiting; a step of 0.02 along x is enough.
            return ((Engine->GetPlayerPosition() - start) * Vector3{1, 0, 1}).Length() >= 1e-5;
        },
        0.5);
}

void MemoryPalaceEngineWaitForPlayerRotationCommand::Wait() {
    if (!Engine->PlayerExists()) return Stop();
    const auto hasTurned = [this, start = Engine->GetPlayerRotation()] {
        const auto now = Engine->GetPlayerRotation();
        // The dot product of two unit quaternions is 1 for equal rotations and falls as they part.
        // The limit 0.999999 corresponds to a turn of about 0.16 degrees, which filters out
        // rounding noise.
        return now.x * start.x + now.y * start.y + now.z * start.z + now.w * start.w <= 0.999999;
    };
    GoOnWhen(hasTurned, 0.5);
}
}
