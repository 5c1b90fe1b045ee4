/*
 * Stands between the HUD view and the processors that work on it, and answers the rest of the
 * program through IHUDMediatorBehaviour. Plain questions are answered from state stored here,
 * while mode changes go to the mode switch processor and the mode button goes to the mode menu
 * processor. Both processors are used without a null check, so they have to be set before such a
 * call arrives.
 */
#pragma once
#include "learning/lessons/lesson_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "palace/visit/internal/processors/hud_mode_processors.h"
#include "ui/screens/screens_controller.h"

namespace palace {

// Holds the HUD's processors and their switches, lets one sequence run at a time, and serves the menu button.
class MindPalaceHUDMediator final : public MediatorOf<MindPalaceHUDView>, public IHUDMediatorBehaviour {
    // Hands out a reference, so a caller who keeps it sees later changes made through the setters.
    const HUDSwitches& Switches() const override { return switches; }
    void Set(HUDSwitches::Switch which, bool value) override;
    void SetHUDHints(HUDHints hints) override { switches.HUDHints = hints; }
    void SetRoomToRecreateAlias(const QString& alias) override { switches.RoomToRecreateAlias = alias; }
    // Points into the optional held here: null means there is no step data, and a pointer once
    // obtained ends with the stored value.
    const records::LessonStepDataMemoryPalace* MemoryPalaceStepData() const override { return stepData ? &*stepData : nullptr; }
    bool IsTutorialStep() const override { return isTutorialStep; }
    MemoryPalaceModeInfo GetDefaultModeInfo(MemoryPalaceMode mode) const override { return modeSwitch->GetDefaultModeInfo(mode); }
    void TrySwitchMode(const MemoryPalaceModeInfo& modeInfo) override { modeSwitch->TrySwitchMode(modeInfo); }
    // Fills in the mode's default info first, then takes the processor's SwitchMode, not its
    // TrySwitchMode.
    void SwitchMode(MemoryPalaceMode mode) override { modeSwitch->SwitchMode(GetDefaultModeInfo(mode)); }
    void OnMenu() override;
    void OnModeSelect() override { modeMenu->OnModeSelect(); }
    void BreakHUDSequences() override;
    IEventMap& Events() override { return *EventMap; }

    void PostConstruct() override;
    void OnViewEnable() override;
    void OnViewStart() override;
    void OnViewDisable() override;
    void PreDestroy() override;
    void BuildProcessors();
    // The comma fold builds the processors from left to right, so the order of the template
    // arguments is also their order in the list.
    template <class... Processors> void BuildAll() { (Build<Processors>(), ...); }
    template <class Processor> std::shared_ptr<Processor> Build() {
        auto processor = InjectionBinder->Construct<Processor>();
        // The list shares ownership under the base type, while the caller gets the same object
        // back under its own type.
        processors.push_back(processor);
        return processor;
    }

    Logger Log{this, LogLevel::Warning};
    Inject<IInjectionBinder> InjectionBinder{this};
    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
    Inject<ui::IScreensController> ScreensController{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<learning::ITutorialsController> TutorialsController{this};
    std::optional<IInjectionBinder::Scoped> ownBinding;
    std::vector<std::shared_ptr<HUDProcessorBase>> processors;
    std::shared_ptr<HUDModeSwitchProcessor> modeSwitch; // two of them
    std::shared_ptr<HUDModeMenuProcessor> modeMenu;
    HUDSwitches switches;
    std::optional<records::LessonStepDataMemoryPalace> stepData;
    bool isTutorialStep = false, isAtWork = false;
};
}
