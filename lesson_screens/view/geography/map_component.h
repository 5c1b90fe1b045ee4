#pragma once
#include <QSet>
#include "lesson_screens/view/geography/map_buttons.h"
#include "ui/widgets/widget_view.h"

namespace lesson_screens {

// One region of the atlas, to drag, zoom and touch.
class MapComponent final : public ui::WidgetView<ShapeMap> {
public:
    static constexpr int ZoomStepsCount = 4;
    Signal<ButtonBase*> OnOptionClick;

    // Only the places with these ids can be touched; the map opens on them. Throws for a region that the atlas lacks.
    void EnableRegion(records::Region region, records::Mode mode, const QSet<int>& optionIds, bool pictures);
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
