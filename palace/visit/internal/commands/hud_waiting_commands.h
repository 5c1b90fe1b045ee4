/*
 * Holds a sequence until something has happened in the view, the engine, the popups or a lesson.
 * Each class only says in Wait what it listens for and what it starts; the base class keeps the
 * run, breaks it on BreakAllWaitCommands and cleans up. Where a condition may already hold, it is
 * also checked at once, since no event would come for it any more.
 */
#pragma once
#include "learning/lessons/lesson_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "palace/visit/internal/commands/hud_command.h"
#include "services/config/config_controller.h"
#include "services/settings/settings_controller.h"
#include "ui/popups/popup_controller.h"

namespace palace {

class HUDFadeInCommand final : public HUDWaitCommand<HUDEvent::View> {
    void Wait(HUDEvent::View view) override;
};

// The flag chooses between holding the sequence until the fade is over and letting it run
// alongside the fade.
class HUDFadeOutCommand final : public HUDWaitCommand<HUDEvent::View, bool> {
    void Wait(HUDEvent::View view, bool waits) override;
};

class HUDCountdownCommand final : public HUDWaitCommand<HUDEvent::View> {
    void Wait(HUDEvent::View view) override;
};

// Under the voice the palace's own sounds are a little softer.
class HUDVoiceoverCommand final : public HUDWaitCommand<HUDEvent::View, HUDVoiceover> {
    void Wait(HUDEvent::View view, HUDVoiceover key) override;
    std::pair<QString, QString> UrlsOf(HUDVoiceover key) const;
    void AdjustVolume();
    void PreDestroy() override {
        // Restoring the volume here covers a finished, a skipped and a broken voiceover alike. The
        // base version has to be called as well, because it cancels the timer.
        Engine->ResetDefaultVolume();
        HUDWaitCommand::PreDestroy();
    }

    Inject<services::IConfigController> ConfigController{this};
    Inject<services::ISettingsController> SettingsController{this};
};

class HUDDelayCommand final : public HUDWaitCommand<double> {
    void Wait(double seconds) override { GoOnAfter(seconds); }
};

// The delay is an upper limit: an item placed earlier ends the wait, and the timer then goes with
// the command.
class HUDDelayOrWaitForItemPlacedCommand final : public HUDWaitCommand<double> {
    void Wait(double seconds) override {
        GoOnAt(EngineEvent::ItemPlaced);
        GoOnAfter(seconds);
    }
};

// Also for the one that is about to open.
class HUDWaitForClosingAllPopupsCommand final : public HUDWaitCommand<> {
    void Wait() override {
        // Asks at once, so with nothing open the sequence does not lose an interval.
        GoOnWhen([this] { return CheckPopupsClosed(); }, 0.5);
    }
    bool CheckPopupsClosed() const;
    void OnBroken() override { Log.Debug("CheckPopupsClosed: waiting command was broken."); }

    Inject<ui::IPopupController> PopupController{this};
};

// Until the step's screen has faded, the palace is not in sight.
class HUDWaitToStartCountdownInSequentialInLessonCommand final : public HUDWaitCommand<> {
    Inject<learning::ILessonController> LessonController{this};

    void Wait() override {
        // The step is looked up once, when the wait begins. Outside a palace lesson, or without a
        // running step, it is null and the condition holds immediately.
        const auto step = Mediator->IsMemoryPalaceLessonStep() ? LessonController->CurrentStepRuntime() : nullptr;
        GoOnWhen([step] { return !step || step->IsReady(); }, 1);
    }
};

class HUDWaitForItemPlacedIfNotAlreadyCommand final : public HUDWaitCommand<> {
    void Wait() override {
        GoOnAt(EngineEvent::ItemPlaced);
        // Fewer items in the inventory than loci in the room means that one has been placed. With
        // 4 loci, 4 items keep waiting and 3 go on at once.
        if (Engine->InventoryItemsCount() < Engine->GetRoomLociCount(Engine->GetActiveRecreateRoomAlias())) GoOn();
    }
};

class HUDWaitForItemSelectionInInventory final : public HUDWaitCommand<> {
    void Wait() override {
        GoOnAt(EngineEvent::InventoryItemsSelected);
        // Closing the inventory without a selection breaks the sequence, so the steps that need a
        // selected item are not reached.
        StopAt(HUDEvent::OnInventoryPopupClosed);
    }
};

class HUDCompleteInventoryTutorialOnItemPlacedOrBreakOnDeselectCommand final : public HUDWaitCommand<> {
    Inject<learning::ITutorialsController> TutorialsController{this};
    void Wait() override;
};

// A mode that cannot start leaves nobody behind the black screen.
class MemoryPalaceEngineSwitchModeCommand final : public HUDWaitCommand<HUDEvent::View, MemoryPalaceModeInfo> {
    void Wait(HUDEvent::View view, const MemoryPalaceModeInfo& info) override;
};

class SequentialShowItemsInTheNextRoomCommand final : public HUDWaitCommand<> {
    void Wait() override {
        // Mapped before the engine is asked, so that a room made ready during the call still ends
        // the wait.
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
    // Relies on the event alone and does not look at where the player is now, unlike the two room
    // waits that follow.
    void Wait() override { GoOnAt(EngineEvent::RecreateSequentialPlayerIsInActiveRoom); }
};

class MemoryPalaceEngineWaitForCurrentSingleRoomEnterCommand final : public HUDWaitCommand<> {
    void Wait() override {
        // The wanted room is copied when the wait begins, so a later change of the mode info does
        // not move the goal. A player who is already there goes on at once.
        GoOnInRoom([wanted = Engine->CurrentPalaceInfo()->CurrentModeInfo.StartRoomAlias](const QString& room) { return room == wanted; });
    }
};

class MemoryPalaceEngineWaitForRecreatableRoomEnterCommand final : public HUDWaitCommand<> {
    void Wait() override {
        // A room without loci has nothing to recreate, so passing through it keeps the wait going.
        GoOnInRoom([this](const QString& room) { return Engine->GetRoomLociCount(room) > 0; });
    }
};

// Only a way over the floor counts: a body that settles on it has not walked.
class MemoryPalaceEngineWaitForPlayerMovementCommand final : public HUDWaitCommand<> {
    void Wait() override;
};

class MemoryPalaceEngineWaitForPlayerRotationCommand final : public HUDWaitCommand<> {
    void Wait() override;
};
}
