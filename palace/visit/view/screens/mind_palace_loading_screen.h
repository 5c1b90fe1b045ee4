/*
 * Puts a palace's name, its loading progress and two ways to cancel on one screen. The mediator
 * writes to the view's public widgets and listens for its one event, OnCancel. The view itself
 * knows nothing of the engine.
 */
#pragma once
#include "engine_layer/logger.h"
#include "palace/visit/memory_palace_loading_component.h"
#include "palace_engine/memory_palace_engine.h"
#include "ui/screens/screen_mediator.h"

namespace palace {

class MindPalaceLoadingScreenView final : public ui::ScreenViewCanvas {
public:
    inline static constexpr Event<> OnCancel{type<MindPalaceLoadingScreenView>, "OnCancel"};

    void SetMade() { Rect().SetState("made"); } // the window may turn at any moment
    Widget<Label> textPalaceName{this, "palace"};
    Widget<MemoryPalaceLoadingComponent> progress{this, "progress"};

private:
    void PostConstruct() override;

    // Both raise OnCancel, so the mediator cannot tell them apart.
    Widget<Button> buttonBack{this, "back"}, buttonCancel{this, "cancel"};
};

class MindPalaceLoadingScreenMediator final : public ui::ScreenMediator<MindPalaceLoadingScreenView> {
    void OnViewEnable() override;
    void OnBack() override;

    Logger Log{this, LogLevel::Warning};
    Inject<palace_engine::IMemoryPalaceEngine> Engine{this};
};
}
