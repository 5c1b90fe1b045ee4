#pragma once
#include "learning/tutorials/tutorials_controller.h"
#include "palace/visit/internal/processors/hud_processor_base.h"
#include "ui/screens/screens_controller.h"

namespace palace {

// Notes are explained after the first free recall and what it has earned; from then on captions open them.
class HUDNotesProcessor final : public HUDProcessorBase {
    using TutorialId = learning::TutorialId;

    void OnEnable() override;
    void OnDisable() override;
    void MarkNotes();
    void ExplainOnceUndisturbed();
    bool IsExploring() const { return Engine->CurrentMode() == MemoryPalaceMode::Exploration; }
    bool KnowsNotes() const { return TutorialsController->CheckCompleteOrSkipped(TutorialId::Notes); }

    Inject<learning::ITutorialsController> TutorialsController{this};
    Inject<ui::IScreensController> ScreensController{this};
    Inject<IAsyncResolver> AsyncResolver{this};
    IAsyncResolver::CallId explainCall = IAsyncResolver::DefaultCallId;
};
}
