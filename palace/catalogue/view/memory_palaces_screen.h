/*
 * Declares the list of palaces: a view with palace cards and the lesson's card, the mediator that
 * decides what is shown, and a small object for the scroll position. The view turns the cards'
 * signals into events, and the mediator answers them. MemoryPalacesPlace is written when the view
 * is disabled and read at a mediator's first draw, so it links one life of the screen to the next.
 */
#pragma once
#include "engine_layer/logger.h"
#include "learning/lessons/lesson_controller.h"
#include "learning/tutorials/tutorials_controller.h"
#include "palace/catalogue/view/palace_cards.h"
#include "palace/catalogue/view/palace_page.h"
#include "services/config/config_controller.h"

namespace palace {

// Pairs a palace, by pointer, with its loci count as it was when the list was drawn; a change in
// the count shows at the next draw.
struct MemoryPalaceComponentInfo {
    const MemoryPalaceData* palace;
    PalaceLociCount loci;
};

// Where the list was left. It outlasts the screen, which makes room for a palace.
struct MemoryPalacesPlace final : Object {
    double scrolled = 0;
};

// The list of palaces, under the card of their introduction.
class MemoryPalacesScreenView final : public PalacePageView {
public:
    inline static constexpr Event<const MemoryPalaceData*> OnPalaceDetails{type<MemoryPalacesScreenView>, "OnPalaceDetails"};
    inline static constexpr Event<const MemoryPalaceData*, bool> OnPalaceExplore{type<MemoryPalacesScreenView>, "OnPalaceExplore"};
    inline static constexpr Event<> OnTutorialRoom{type<MemoryPalacesScreenView>, "OnTutorialRoom"};
    void ShowPalaces(const std::vector<MemoryPalaceComponentInfo>& infos, bool devModeEnabled);
    void ShowMemoryPalaceModule(const records::MemoryPalacesLesson& lessonConfig, const MemoryPalaceRoom& room, bool isCompleted,
                                bool isResume);
    void HideMemoryPalaceModule() { introCard->Node().SetActive(false); }

private:
    void PostConstruct() override { BindTorvikEvent(introCard->OnClick(), OnTutorialRoom); }

    Widget<MemoryPalaceTutorialRoomComponent> introCard{this, "intro"};
    Widget<Panel> itemsContainer{this, "palaces"};
};

class MemoryPalacesScreenMediator final : public PalacePageMediator<MemoryPalacesScreenView> {
    void OnViewEnable() override;
    void OnViewDisable() override;
    void Draw() override;
    void DrawIntro();
    void OnTutorialRoom();

    Logger Log{this, LogLevel::Warning};
    Inject<services::IConfigController> ConfigController{this};
    Inject<learning::ILessonController> LessonController{this};
    Inject<learning::ITutorialsController> TutorialsController{this};
    Inject<MemoryPalacesPlace> Place{this};
    // Turns true at the first Draw that finds the view enabled and stays so. It decides whether
    // enabling fetches pictures, whether the lesson's card may be redrawn alone and whether the
    // scroll position is stored.
    bool iconsLoaded = false;
};
}
