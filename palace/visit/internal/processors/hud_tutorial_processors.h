#pragma once
#include "learning/tutorials/tutorials_controller.h"
#include "palace/visit/internal/processors/hud_processor_base.h"

namespace palace {

// Teaches choosing the item first, each time that the inventory's button is pressed, until one has been placed so.
class HUDInventoryTutorialProcessor final : public HUDProcessorBase {
    void PostConstruct() override;
    void OnEnable() override;
    void OnDisable() override;

    Inject<learning::ITutorialsController> TutorialsController{this};
    ICommandBinding lesson;
};

// The script of the first visit: look, walk, find a room, recall it.
class HUDRecreationTutorialProcessor final : public HUDProcessorBase {
    void PostConstruct() override;
    void OnEnable() override;
    void OnDisable() override;
    void BindTheWayToTheRoom();
    void BindTheRecall();

    Inject<learning::ITutorialsController> TutorialsController{this};
};
}
