#pragma once
#include "learning/lessons/lesson_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "palace/visit/internal/commands/hud_command.h"
#include "services/config/config_controller.h"
#include "services/settings/settings_controller.h"
#include "ui/popups/popup_controller.h"

namespace palace {

class HUDFadeInCommand final : public HUDWaitCommand<HUDEvent::View> {
    void Wait(HUDEvent::View view) override {
        GoOnAt(view, MindPalaceHUDView::OnFadeEnd);
        GoOnAt(view, MindPalaceHUDView::OnFadeSkip);
        StopAt(view, MindPalaceHUDView::OnFadeBreak);
        view->FadeIn();
    }
};

class HUDFadeOutCommand final : public HUDWaitCommand<HUDEvent::View, bool> {
    void Wait(HUDEvent::View view, bool waits) override {
        GoOnAt(view, MindPalaceHUDView::OnFadeEnd);
        GoOnAt(view, MindPalaceHUDView::OnFadeSkip);
        StopAt(view, MindPalaceHUDView::OnFadeBreak);
        view->FadeOut();
        if (!waits) GoOn();
    }
};

class HUDCountdownCommand final : public HUDWaitCommand<HUDEvent::View> {
    void Wait(HUDEvent::View view) override {
        GoOnAt(view, MindPalaceHUDView::OnCountdownEnd);
        GoOnAt(view, MindPalaceHUDView::OnCountdownSkip);
        StopAt(view, MindPalaceHUDView::OnCountdownBreak);
        view->TryStartCountdown();
    }
};

// Under the voice the palace's own sounds are a little softer.
class HUDVoiceoverCommand final : public HUDWaitCommand<HUDEvent::View, HUDVoiceover> {
    void Wait(HUDEvent::View view, HUDVoiceover key) override {
        const auto [audio, subtitles] = UrlsOf(key);
        if (audio.isEmpty() || subtitles.isEmpty()) {
            Log.Warn("Unable to get urls for the '{0}' voiceover", key);
            return GoOn();
        }
        GoOnAt(view, MindPalaceHUDView::OnVoiceoverEnd);
        GoOnAt(view, MindPalaceHUDView::OnVoiceoverSkip);
        StopAt(view, MindPalaceHUDView::OnVoiceoverBreak);
        EventMap->Map(services::SettingsEvent::Changed, this, [this](const services::SettingBase*) { AdjustVolume(); });
        AdjustVolume();
        view->StartVoiceover(audio, subtitles);
    }

    std::pair<QString, QString> UrlsOf(HUDVoiceover key) const {
        const auto& urls = ConfigController->Config().MemoryPalaces.LessonIntroVoiceover;
        if (key == HUDVoiceover::TutorialRecreationInTheHall) return {urls.InTheHallAudioUrl, urls.InTheHallSubtitlesUrl};
        if (key == HUDVoiceover::TutorialRecreationInTheRoom) return {urls.InTheRoomAudioUrl, urls.InTheRoomSubtitlesUrl};
        return {urls.OnCompleteAudioUrl, urls.OnCompleteSubtitlesUrl};
    }

    void AdjustVolume() {
        const bool hearsAll =
            SettingsController->Get(services::Settings::MusicEnabled) && SettingsController->Get(services::Settings::SoundEnabled);
        hearsAll ? Engine->OverrideDefaultVolume(0.85) : Engine->ResetDefaultVolume();
    }

    void PreDestroy() override {
        Engine->ResetDefaultVolume();
        HUDWaitCommand::PreDestroy();
    }

    Inject<services::IConfigController> ConfigController{this};
    Inject<services::ISettingsController> SettingsController{this};
};

class HUDDelayCommand final : public HUDWaitCommand<double> {
    void Wait(double seconds) override { GoOnAfter(seconds); }
};

class HUDDelayOrWaitForItemPlacedCommand final : public HUDWaitCommand<double> {
    void Wait(double seconds) override {
        GoOnAt(EngineEvent::ItemPlaced);
        GoOnAfter(seconds);
    }
};

class HUDWaitForClosingAllPopupsCommand final : public HUDWaitCommand<> {
    void Wait() override {
        const bool waits = PopupController->HasOpenPopups();
        Log.Debug(waits ? "Execute: starting interval checks." : "Execute: no open popups");
        waits ? GoOnWhen([this] { return CheckPopupsClosed(); }, 0.5) : GoOn();
    }

    bool CheckPopupsClosed() const {
        const bool isOpen = PopupController->HasOpenPopups();
        Log.Debug(isOpen ? "CheckPopupsClosed: a popup is still open." : "CheckPopupsClosed: no open popups!");
        return !isOpen;
    }

    void OnBroken() override { Log.Debug("CheckPopupsClosed: waiting command was broken."); }

    Inject<ui::IPopupController> PopupController{this};
};

// Until the step's screen has faded, the palace is not in sight.
class HUDWaitToStartCountdownInSequentialInLessonCommand final : public HUDWaitCommand<> {
    Inject<learning::ILessonController> LessonController{this};

    void Wait() override {
        const auto step = Mediator->IsMemoryPalaceLessonStep() ? LessonController->CurrentStepRuntime() : nullptr;
        GoOnWhen([step] { return !step || step->IsReady(); }, 1);
    }
};

class HUDWaitForItemPlacedIfNotAlreadyCommand final : public HUDWaitCommand<> {
    void Wait() override {
        GoOnAt(EngineEvent::ItemPlaced);
        if (Engine->InventoryItemsCount() < Engine->GetRoomLociCount(Engine->GetActiveRecreateRoomAlias())) GoOn();
    }
};

class HUDWaitForItemSelectionInInventory final : public HUDWaitCommand<> {
    void Wait() override {
        GoOnAt(EngineEvent::InventoryItemsSelected);
        StopAt(HUDEvent::OnInventoryPopupClosed);
    }
};

class HUDCompleteInventoryTutorialOnItemPlacedOrBreakOnDeselectCommand final : public HUDWaitCommand<> {
    Inject<learning::ITutorialsController> TutorialsController{this};

    void Wait() override {
        EventMap->Map(EngineEvent::ItemPlaced, this, [this](const auto&, const auto&) {
            TutorialsController->Complete(learning::TutorialId::Inventory);
            GoOn();
        });
        EventMap->Map(EngineEvent::InventoryItemsDeselected, this, [this](const auto&, palace_engine::ItemDeselectReason reason) {
            if (reason == palace_engine::ItemDeselectReason::Manual) Stop();
        });
    }
};

// A mode that cannot start leaves nobody behind the black screen.
class MemoryPalaceEngineSwitchModeCommand final : public HUDWaitCommand<HUDEvent::View, MemoryPalaceModeInfo> {
    void Wait(HUDEvent::View view, const MemoryPalaceModeInfo& info) override {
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
};

class SequentialShowItemsInTheNextRoomCommand final : public HUDWaitCommand<> {
    void Wait() override {
        GoOnAt(EngineEvent::RecreateSequentialNextRoomWithItemsReady);
        Engine->SequentialShowItemsInTheNextRoom();
    }
};

class SequentialStartRecreationInTheNextRoomCommand final : public HUDWaitCommand<> {
    void Wait() override {
        GoOnAt(EngineEvent::RecreateSequentialNextRoomRecreationReady);
        Engine->SequentialStartRecreationInTheNextRoom();
    }
};

class SequentialWaitForPlayerToEnterActiveRoomCommand final : public HUDWaitCommand<> {
    void Wait() override { GoOnAt(EngineEvent::RecreateSequentialPlayerIsInActiveRoom); }
};

class MemoryPalaceEngineWaitForCurrentSingleRoomEnterCommand final : public HUDWaitCommand<> {
    void Wait() override {
        GoOnInRoom([wanted = Engine->CurrentPalaceInfo()->CurrentModeInfo.StartRoomAlias](const QString& room) { return room == wanted; });
    }
};

class MemoryPalaceEngineWaitForRecreatableRoomEnterCommand final : public HUDWaitCommand<> {
    void Wait() override {
        GoOnInRoom([this](const QString& room) { return Engine->GetRoomLociCount(room) > 0; });
    }
};

// Only a way over the floor counts: a body that settles on it has not walked.
class MemoryPalaceEngineWaitForPlayerMovementCommand final : public HUDWaitCommand<> {
    void Wait() override {
        if (!Engine->PlayerExists()) return Stop();
        GoOnWhen(
            [this, start = Engine->GetPlayerPosition()] {
                return ((Engine->GetPlayerPosition() - start) * Vector3{1, 0, 1}).Length() >= 1e-5;
            },
            0.5);
    }
};

class MemoryPalaceEngineWaitForPlayerRotationCommand final : public HUDWaitCommand<> {
    void Wait() override {
        if (!Engine->PlayerExists()) return Stop();
        const auto hasTurned = [this, start = Engine->GetPlayerRotation()] {
            const auto now = Engine->GetPlayerRotation();
            return now.x * start.x + now.y * start.y + now.z * start.z + now.w * start.w <= 0.999999;
        };
        GoOnWhen(hasTurned, 0.5);
    }
};
}
