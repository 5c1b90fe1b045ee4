#pragma once
#include "accounts/developers/developers_controller.h"
#include "learning/hearts/hearts_controller.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "services/config/config_controller.h"
#include "ui/screens/screens_controller.h"

namespace palace {

// Holds the HUD's processors and their switches, lets one sequence run at a time, and serves the menu and the mode button.
class MindPalaceHUDMediator final : public MediatorOf<MindPalaceHUDView>, public IHUDMediatorBehaviour {
    const HUDSwitches& Switches() const override { return switches; }
    void Set(HUDSwitches::Switch which, bool value) override;
    void SetHUDHints(HUDHints hints) override { switches.HUDHints = hints; }
    void SetRoomToRecreateAlias(const QString& alias) override { switches.RoomToRecreateAlias = alias; }
    const records::LessonStepDataMemoryPalace* MemoryPalaceStepData() const override { return stepData ? &*stepData : nullptr; }
    bool IsTutorialStep() const override { return isTutorialStep; }
    MemoryPalaceModeInfo GetDefaultModeInfo(MemoryPalaceMode mode) const override;
    void TrySwitchMode(const MemoryPalaceModeInfo& modeInfo) override;
    void SwitchMode(MemoryPalaceMode mode) override { Switch(GetDefaultModeInfo(mode)); }
    void OnMenu() override;
    void OnModeSelect() override;
    void BreakHUDSequences() override;
    IEventMap& Events() override { return *EventMap; }

    void PostConstruct() override;
    void OnViewEnable() override;
    void OnViewStart() override;
    void OnViewDisable() override;
    void PreDestroy() override;
    void BuildProcessors();
    template <class... Processors> void Build() { (processors.push_back(InjectionBinder->Construct<Processors>()), ...); }
    void Switch(const MemoryPalaceModeInfo& modeInfo);
    void FollowWhatCoversTheVoice();

    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<ICommandBinder> CommandBinder{this};
    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
    Inject<IMemoryPalacesController> MemoryPalacesController{this};
    Inject<ui::IScreensController> ScreensController{this};
    Inject<ui::IPopupController> PopupController{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<learning::IHeartsController> HeartsController{this};
    Inject<learning::ITutorialsController> TutorialsController{this};
    Inject<accounts::IDevelopersController> DevelopersController{this};
    Inject<services::IConfigController> ConfigController{this};
    std::optional<IInjectionBinder::Scoped> ownBinding;
    std::vector<std::shared_ptr<HUDProcessorBase>> processors;
    HUDSwitches switches;
    std::optional<records::LessonStepDataMemoryPalace> stepData;
    bool isTutorialStep = false, isAtWork = false;
};
}
