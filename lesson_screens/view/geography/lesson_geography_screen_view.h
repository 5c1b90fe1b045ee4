/*
 * Declares the map screen, which knows two ways of working: learning, where places are collected,
 * and asking, where one place is selected and checked. The mediator sets the content once, then
 * alternates between StateCheck and StateNext, and closes with StateAnswered. Selection and tally
 * live here, while the options themselves belong to the map.
 */
#pragma once
#include "engine_layer/logger.h"
#include "lesson_screens/view/geography/fade_text_component.h"
#include "lesson_screens/view/geography/map_component.h"
#include "lesson_screens/view/shell/lesson_step_screen_view.h"

namespace lesson_screens {

class LessonGeographyScreenView final : public LessonStepScreenView {
public:
    void SetContent(const records::LessonStepDataGeography& step, const RegionMap& regionMap);
    bool IsOnMap(int id) const { return map->OptionIsInEnabledRegion(id); }
    QString ItemWord(bool plural) const;

    bool StateCheck(int rightId); // marks the selection, and says whether it was right
    void StateNext() { Reset(true); }
    void StateAnswered() { Reset(false); }

private:
    void OnViewEnable() override;
    void Reset(bool interactable);
    void Zoom(int by);
    void UpdateZoomButtons();
    void OnOptionClick(ButtonBase* option);
    void Learn(ButtonBase& option);
    void UpdateCountLabel();
    void ShowCaption(const ButtonBase& option);

    Logger Log{this, LogLevel::Warning};
    Widget<MapComponent> map{this, "map"};
    Widget<FadeTextComponent> fadeTextComponent{this, "caption"};
    Widget<Button> buttonZoomIn{this, "zoomIn"};
    Widget<Button> buttonZoomOut{this, "zoomOut"};
    std::map<int, records::GeographyCountryOption> countries;
    // Holds countryId too, through which a city's caption finds its country in the map above.
    std::map<int, records::GeographyCityOption> cities;
    QSet<int> clickedOptions;
    // Points to an option owned by the map, or is null when nothing is chosen.
    ButtonBase* selected = nullptr;
    records::Mode mode{};
    records::Region region{};
    bool isLearning = false;
};
}
