#pragma once
#include "lesson_screens/view/geography/map_buttons.h"
#include "ui/widgets/widget_view.h"

namespace lesson_screens {

// A region of the atlas with what a step asks for. Reading it takes longer than a frame has, so it is done beside them.
struct RegionMap {
    static RegionMap Read(const records::LessonStepDataGeography& step); // throws for a region that the atlas lacks

    records::Mode mode{};
    bool hasPictures = false;
    QSizeF size;
    std::vector<records::AtlasPlace> places; // only these can be touched
    std::vector<ShapeMap::Shape> shapes;
    std::vector<int> idsOfShapes;
};

// A region to drag, zoom and touch.
class MapComponent final : public ui::WidgetView<ShapeMap> {
public:
    static constexpr int ZoomStepsCount = 4;
    Signal<ButtonBase*> OnOptionClick;

    void EnableRegion(RegionMap map); // and opens on its places
    bool OptionIsInEnabledRegion(int id) const;
    int EnabledOptionsCount() const { return int(enabledOptions.size()); }
    void UpdateEnabledRegion(bool interactable, bool resetColors);

    int ZoomStep() const { return currentZoomStep; } // from 1
    void ZoomTo(int step);

private:
    void PostConstruct() override;
    double GetScaleFactor(int step) const;
    void CentreOnOptions();
    void OnResize();
    void Move(QPointF centre, double scale);
    void OnDrag(const TouchArea::Touch& touch);
    void OnClick(const TouchArea::Touch& touch);
    ButtonBase* OptionAt(QPointF local) const;

    std::vector<std::unique_ptr<ButtonBase>> enabledOptions;
    std::vector<int> idsOfShapes;
    records::Mode currentMode{};
    int currentZoomStep = (ZoomStepsCount + 1) / 2;
    Tween zooming;
    bool isDragged = false;
    bool wasMovedByUser = false;
};
}
